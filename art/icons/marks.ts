/*
 * Makes the small pictures of the interface: buttons, tabs, tags, rings, chests and signs. Helpers
 * build rows, each with a size, a drawing callback and options. `bySheet` groups these rows by
 * sheet under their file names, and `marks` sends each group through `sheetOf` with the common
 * prefix `image/`. The names in the tables are the paths under which the pictures are made, so
 * they have to keep their exact spelling. `chestParts` and `chest` can also be used outside these
 * tables.
 */
import combat from "../../catalogue/combat.json";
import { darker, lighter, qualityColours } from "../colour";
import type { Look } from "../drawing";
import { type ButtonColour, button, buttonColours, glyph, surfaces } from "../kit/kit";
import { type Plate, plate } from "../kit/plate";
import type { Recipe, Svg } from "../Recipe";
import { circle, ellipse, linear, path, radial, rect, shadowed, stroke, times, turned } from "../svg";
import {
	caption,
	disc,
	each,
	edged,
	edgedRow,
	enamel,
	GREY,
	halo,
	plateRow,
	type Rows,
	sheetOf,
	star,
	starColours,
	twinkle,
} from "./parts";

/**
 * A size, a function that draws the picture, and options. One number as the size means a square,
 * and a pair gives width and height.
 */
type Row = Rows[string];

/**
 * The third entry of a surface is its plate look, the part that `plateRow` needs.
 */
const surface = (name: keyof typeof surfaces, width: number, height: number) =>
	plateRow(width, height, surfaces[name][2]);
/**
 * The second argument of `button` grows with the height, about 18 for a height of 56 and 23 for
 * 72, so that tall and low buttons keep the same shape.
 */
const buttonRow = (colour: ButtonColour, width = 180, height = 56) =>
	plateRow(width, height, button(colour, height * 0.32, 3));

/** A button with words in its picture, so it can't stretch. */
function lettered(colour: ButtonColour, words: string): Row {
	// Takes the size, drawing and bleed from an ordinary button but leaves out its slices. If
	// these were kept, the words would be stretched along with the button.
	const [size, draw, options] = buttonRow(colour, 220, 72);
	return [size, () => draw() + caption(words, 110, 35, 28, buttonColours[colour][2]), { bleed: options?.bleed }];
}

/**
 * A round seal with one character, tilted by 10 degrees and written in a dark shade of the seal's
 * own colour.
 */
const sealed = (character: string, colour: string): Row => [
	64,
	() =>
		shadowed(2, 1.5, "#0a0d2a80", disc(32, 32, 62, colour)) +
		turned(-10, 32, 32, caption(character, 32, 32, 34, darker(colour, 0.6))),
	{ bleed: 4 },
];

/**
 * A tag is shaded from its base colour, so callers give one colour and a size. The radius is a
 * third of the height, which keeps the corners from meeting on a low tag.
 */
const tagRow = (colour: string, width: number, height: number) =>
	plateRow(width, height, {
		radius: height / 3,
		fill: [lighter(colour, 0.2), darker(colour, 0.2)],
		border: [2, lighter(colour, 0.7)],
	});

/**
 * Clear at both ends and strong in the middle. The last two hex digits are the transparency, so
 * `colour` must have the form `#rrggbb`.
 */
const streak = (colour: string, height: number): Row => [
	[160, height],
	() =>
		rect(0, 0, 160, height, 0, linear([`${colour}00`, `${colour}d0`, `${colour}d0`, `${colour}00`], { x2: 1, y2: 0 })),
];

/**
 * A glowing ring uses the shadow without an offset as a yellow light. The stroke already touches
 * the edge of the 56 square, since 26 + 2 is 28, so the glow needs the bleed of 8.
 */
const ring = (colour: string, glows: boolean): Row => [
	56,
	() => shadowed(0, glows ? 3 : 0.5, glows ? "#ffe27a" : "#0a0d2a", circle(28, 28, 26, "none", stroke(colour, 4))),
	{ bleed: 8 },
];

/** The board of a formation: three by three holes, with pegs in some of them. Its front is on the right. */
function formation(cells: number[]): Svg {
	const hole = (i: number) => {
		// Counts down each column and then moves one column to the left. Index 0 is at 58, 18 in
		// the front column, and index 8 is at 18, 58 in the rear one.
		const [x, y] = [58 - Math.floor(i / 3) * 20, 18 + (i % 3) * 20];
		// The dark circle, slightly larger and 2 lower, gives the peg its thickness.
		const peg =
			circle(x, y + 1.5, 8.5, "#4a2610") +
			circle(x, y - 0.5, 8, radial(["#e8f4ff", "#5ea6ff", "#2f66d6"], { cx: 0.4, cy: 0.3, r: 0.8 }), stroke("#fff", 1));
		// `cells` counts from 1 and `i` from 0. Without the + 1 the pegs would sit one hole too
		// early, and cell 9 would never appear.
		return cells.includes(i + 1) ? peg : circle(x, y, 5, "#6a3a1a90");
	};
	return (
		plate(76, 76, { radius: 16, fill: ["#f0c088", "#c88a4c"], border: [2.5, "#ffe9c4"], edge: [4, "#7a4620"] }) +
		times(9, hole)
	);
}

/** The parts of a toy treasure chest, in a square of 80. */
export function chestParts(colour: string) {
	const line = stroke(darker(colour, 0.7), 1.5);
	const paint = linear([lighter(colour, 0.25), darker(colour, 0.25)]);
	const gold = linear(["#fff3b0", "#f0a028"]);
	// The two straps lie 15 from the left and right edges of the square of 80. The lid and the box
	// use the same x, so the straps line up when the chest is closed.
	const straps = (y: number, height: number) =>
		rect(15, y, 8, height, 2, gold, line) + rect(57, y, 8, height, 2, gold, line);
	// The lock starts at y = 35, above the seam at 40, so it overlaps a closed lid. It belongs to
	// the box and is also there when the chest is open.
	const lock = rect(33, 35, 14, 18, 5, gold, line) + circle(40, 44, 2.6, "#5a2c08");
	// The parts are returned separately because their order matters. The box has to be painted
	// after the lid or the inside, as its gold rim and lock overlap them.
	return {
		lid:
			path("M7 40V32Q7 14 24 14H56Q73 14 73 32V40Z", paint, line) +
			straps(14, 26) +
			rect(27, 18, 26, 4, 2, "#ffffff70"),
		raisedLid: rect(10, 8, 60, 28, 9, paint, line) + rect(15, 13, 50, 22, 5, darker(colour, 0.55)),
		inside: path("M11 31H69L74 41H6Z", darker(colour, 0.8), line),
		box: rect(8, 40, 64, 31, 6, paint, line) + straps(40, 31) + rect(5, 37, 70, 7, 3, gold, line) + lock,
	};
}

/** A toy treasure chest: closed if it is `full`, and open if it is empty. */
export function chest(colour: string, full: boolean): Svg {
	const { lid, raisedLid, inside, box } = chestParts(colour);
	// An open chest is built from the back: the raised lid, the dark inside, then the box in
	// front. The twinkle is for a full chest.
	return shadowed(3, 2, "#0a0d2a80", full ? lid : raisedLid + inside, box) + (full ? twinkle(68, 16, 9) : "");
}

/**
 * The order sets the colours. The callers use `qualityColours[i + 1]`, so `putong` takes the
 * colour of quality 1 and `shishi` that of quality 4.
 */
const BONDS = ["putong", "youxiu", "xiyou", "shishi"];
/**
 * `look` changes just the handshake, not the disc. The entry for no bond passes `GREY` here and a
 * grey-blue colour for the disc.
 */
const bondButton = (colour: string, look?: Look): Row => [
	72,
	() => shadowed(3, 2, "#0a0d2a80", disc(36, 36, 72, colour)) + edged("handshake-light", 36, 36, 50, look),
	{ bleed: 8 },
];

/** The digits in the pictures' names, for the formations 1 to 6. */
const FORMATION_DIGITS = [4, 3, 5, 2, 1, 0];
/**
 * The key ends the picture's file name, and the value is the drawing shown in it.
 */
const ATTRIBUTES = { GongJi: "crossed-swords", FangYu: "shield", ShengMing: "red-heart", SuDu: "high-voltage" };
/**
 * Starts from the paper surface and replaces its colours. The spread must stay first, or the
 * paper's own fill and borders would win.
 */
const SOLD_OUT: Plate = {
	...surfaces.paper[2],
	fill: ["#c3cbe4", "#98a2c4"],
	border: [3, "#dfe4f5"],
	edge: [4, "#646e96"],
};
/**
 * A line that enters at the left edge, bends between x = 48 and 60, and leaves through the bottom
 * edge. Its straight ends have no caps of their own, so the picture can join on to others.
 */
const LINE = (colour: string, width: number): Row => [
	[64, 48],
	() => path("M0 4H48a12 12 0 0 1 12 12V48", "none", stroke(colour, width)),
	{ bleed: 4, slice: [18, 18, 2, 2] },
];
/**
 * The switch for off has a grey disc, and a red stroke painted last so that it crosses the
 * character.
 */
const danmaku = (on: boolean): Row => [
	56,
	() =>
		disc(28, 28, 56, on ? "#45b84a" : "#6a749f") +
		caption("弹", 28, 28, 28) +
		(on ? "" : path("M12 44L44 12", "none", stroke("#ff7a70", 5))),
];
/**
 * Ten dots stand 36 degrees apart. From the first to the last the radius grows from 2.5 to 5.65
 * and the opacity from 0.15 to 0.96, which gives the circle a head and a tail. The opacity would
 * pass 1 with more than ten dots at this step.
 */
const spinner = () =>
	times(10, (i) => turned(i * 36, 32, 32, circle(32, 7, 2.5 + i * 0.35, "#fff", { opacity: 0.15 + i * 0.09 })));

/**
 * The rows for the sheet of the same name in `bySheet`. In `caidan1` the gradient's transform
 * sends y to 2y - 1. Its centre at y = 1 therefore stays on the bottom edge, while the glow
 * becomes twice as tall. The tabs come in pairs of equal size, so switching one on or off doesn't
 * move what is around it.
 */
const everywhere: Rows = {
	"com/mainpanel/caidan": [[132, 100], () => ellipse(66, 88, 44, 10, radial(["#0a0d2a70", "#0a0d2a00"]))],
	"com/mainpanel/caidan1": [
		[132, 100],
		() =>
			rect(
				0,
				0,
				132,
				100,
				0,
				radial(["#ffe27ae0", "#ffe27a00"], { cy: 1, gradientTransform: "translate(0 -1) scale(1 2)" }),
			),
	],
	"common/cm_frame_HuoBi2": plateRow(150, 34, { radius: 17, fill: "#eef1ffe8", border: [2, "#fff"] }),
	"common/cm_frame_HuoBi3": surface("counter", 150, 34),
	"common/cm_btn_LvSe2": buttonRow("green"),
	"common/cm_btn_huangse2": buttonRow("gold"),
	"common/cm_btn_BanTou4": surface("counter", 125, 40),
	"common/cm_icon_TiaoGuo2": [32, () => glyph("M4 6L10 12L4 18M13 6L19 12L13 18", 16, 16, 32)],
	"common/cm_icon_SuoDing": edgedRow("locked", 48),
	"common/cm_icon_jiazaiquan": [64, spinner],
	"common/cm_tab1_off": surface("tab", 150, 50),
	"common/cm_tab1_on": surface("tab_on", 150, 50),
	"common/cm_tab2_off": surface("tab", 110, 48),
	"common/cm_tab2_on": surface("tab_on", 110, 48),
	"common/yaheidise": streak("#141a40", 24),
};

// biome-ignore format: a table
const bySheet: Record<string, Rows> = {
	everywhere,
	hero: {
		...each(["PeiYang", "ShengXing", "ZhanYi", "ZhuangBei"], (page) => [`cn/HeroPanel/yx_img_${page}`, surface("card", 112, 280)]),
		...each(["#e2402f", "#f08a24", "#3f8cf0"], (colour, i) => [`cn/HeroPanel/yxpl_tag_${i + 1}`, tagRow(colour, 56, 26)]),
		"cn/HeroPanel/yx_btn_ShengXing": buttonRow("gold", 260),
		"cn/HeroPanel/yx_btn_ShengXing2": buttonRow("gold"),
		"cn/HeroPanel/yx_switch_suooff": edgedRow("unlocked", 44, GREY),
		"cn/HeroPanel/yx_switch_suoon": edgedRow("locked", 44),
		"cn/HeroPanel/yxpl_toggle_LaJiOn": edgedRow("thumbs-down-light", 36),
		"cn/HeroPanel/yxpl_toggle_ZanOn": edgedRow("thumbs-up-light", 36),
		"cn/HeroPanel/yxpl_toggle_XiHuanOff": edgedRow("grey-heart", 44),
		"cn/HeroPanel/yxpl_toggle_XiHuanOn": edgedRow("red-heart", 44),
	},
	formation: {
		...each(BONDS, (name, i) => [`cn/embattlepanel/bz_icon_${name}`, bondButton(qualityColours[i + 1][1])]),
		...each(BONDS, (name, i) => [`com/JiBan/jb_tag_${name}`, tagRow(qualityColours[i + 1][2], 88, 32)]),
		...each(combat.formations, ({ cells }, i) => [`cn/embattlepanel/zdbz_icon_ZhenXing${FORMATION_DIGITS[i]}`, [76, () => formation(cells), { bleed: 4 }]]),
		"cn/embattlepanel/bz_icon_wu": bondButton("#6a749f", GREY),
	},
	arena: {
		"com/Jingji/ghz_icon_sheng": sealed("胜", "#ffa52e"),
		"com/Jingji/jj_icon_bai": sealed("败", "#7f8ab0"),
		"com/Jingji/jj_icon_touzhu": sealed("注", "#e0443c"),
		"com/Jingji/wzzb_icon_zan1": edgedRow("grey-heart", 40),
		"com/Jingji/wzzb_icon_zan2": edgedRow("red-heart", 40),
		"com/Jingji/wzzb_line_zhuan1": LINE("#7f92ea", 3),
		"com/Jingji/wzzb_line_zhuan2": LINE("#ffd86b", 6),
		"com/Jingji/wzzb_switch_danoff": danmaku(false),
		"com/Jingji/wzzb_switch_danon": danmaku(true),
		"common/jj_icon_dianzan_off1": edgedRow("thumbs-up-light", 36, GREY),
		"common/jj_icon_dianzan_on2": edgedRow("thumbs-up-light", 36),
	},
	adventure: {
		"cn/jwsy/jwsy_btn_kaishitiaozhan": lettered("gold", "开始挑战"),
		"cn/jwsy/jwsy_btn_chongxinkaishi": lettered("blue", "重新开始"),
		"com/guajiPanel/sjdt_frame_name": surface("sign", 150, 40),
		"com/guajiPanel/sjdt_frame_name_a": plateRow(150, 40, button("gold", 20, 3)),
		"com/guajiPanel/zd_btn_zhandou": buttonRow("gold", 220, 72),
		"com/guajiPanel/zd_btn_zhandou2": buttonRow("off", 220, 72),
		"common/map_Text_YiTongGuan": streak("#6fdc78", 4),
		"common/map_Text_weiiTongGuan": streak("#ff8f80", 4),
		"guajiPanel/GuajizhanbaoItemPre": surface("row", 64, 88),
	},
	guild: {
		"com/Guild/war/ghtzxx_frame_judian1": surface("card", 112, 280),
		"com/Guild/war/ghtzxx_frame_judian2": plateRow(112, 280, { ...surfaces.card[2], fill: ["#5a6088", "#2f3356"], border: [3, "#98a2cc"] }),
		"com/Guild/war/ghz_icon_xingxing1": [36, () => star(18, 18, 36, starColours.gold), { bleed: 1 }],
		"com/Guild/war/ghz_icon_xingxing2": [36, () => star(18, 18, 36, starColours.lost), { bleed: 1 }],
		"com/GuildBoss/ghboss_frame_biaotidi1": tagRow("#6a749f", 240, 44),
		"com/GuildBoss/ghboss_frame_biaotidi2": tagRow("#d63a4a", 240, 44),
	},
	dragon: {
		...each(Object.entries(ATTRIBUTES), ([name, drawing]) => [`common/cm_icon_${name}`, edgedRow(drawing, 32)]),
		"com/TreasurePanel/guard/shzl_frame_jineng1": ring("#aebcff", false),
		"com/TreasurePanel/guard/shzl_frame_jineng2": ring("#fff3b0", true),
	},
	forge: {
		"com/ForgePanel/dz_frame_zhuangei": plateRow(80, 80, enamel("#755742", 18, 2)),
		"com/ForgePanel/dz_select_zhuangbei": plateRow(80, 80, button("gold", 18, 3)),
	},
	shop: {
		"common/cm_frame_TanChuangRongQi2": surface("paper", 64, 160),
		"cn/shop/sc_frame9_yishouwan": plateRow(64, 160, SOLD_OUT),
	},
	events: {
		...each(["djlb1", "kfyl1", "mxfl1", "zsjl1"], (name) => [`com/ActivityPanel/kfhd_btn_${name}`, surface("tab_on", 200, 64)]),
		...each(["#b9773c", "#4a8cf0", "#b05cf0"], (colour, i) => [`com/DrawCard/bx_icon_0${i + 2}`, [80, () => chest(colour, false), { bleed: 2 }]]),
		...each(["#b9773c", "#4a8cf0", "#b05cf0"], (colour, i) => [`com/DrawCard/bx_icon_0${i + 2}a`, [80, () => chest(colour, true), { bleed: 2 }]]),
		"com/ActivityPanel/kfhd_btn_djlb2": surface("tab", 200, 64),
		"com/ActivityPanel/ZhouKa/bjzk_btn_goumai": buttonRow("gold", 220, 72),
		"com/ActivityPanel/ZhouKa/bjzk_frame_yigoumai": buttonRow("off", 220, 72),
		"com/ActivityPanel/blindbox/mh_progressline_yulan": [[4, 20], () => rect(0, 0, 4, 20, 2, "#ffffffb0")],
		"com/ZVkaifu/zqczb_icon_chognzhi": [120, () => halo(60, 60, 60, "#fff0b8") + edged("trophy", 60, 56, 100) + edged("gem-stone", 92, 92, 46)],
		"com/ZVkaifu/zqzhb_icon_zhaohuanbang": [120, () => halo(60, 60, 60, "#fff0b8") + edged("trophy", 60, 56, 100) + edged("crystal-ball", 92, 92, 46)],
	},
};

/** Small pictures for many screens, such as tabs, buttons and signs. */
export const marks = (): Recipe[] => Object.entries(bySheet).flatMap(([sheet, rows]) => sheetOf(sheet, "image/", rows));
