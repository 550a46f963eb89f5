/*
 * Makes the pictures that contain lettering: headings for ceremonies and panels, the "VS" sign,
 * the digits of battle numbers, and banners. Headings and digits come from the tables here, while
 * banners come from the catalogues of looks and heroes. Sizes follow from the length of the text,
 * so a changed wording needs no new layout. `words` collects everything as recipes, and a banner's
 * showpiece is drawn when the banner itself is.
 */
import heroes from "../../catalogue/heroes.json";
import looks from "../../catalogue/looks.json";
import { darker, lighter } from "../colour";
import { figurine } from "../figures/stills";
import { rays } from "../kit/kit";
import { plate } from "../kit/plate";
import { text, type WordColour, word, wordColours } from "../lettering";
import { picture, type Recipe, type Svg } from "../Recipe";
import { clipped, ellipse, group, linear, rect, shadowed, times, turned } from "../svg";
import { motif } from "./items";
import { caption, halo, twinkle } from "./parts";
import { motifOf } from "./systems";

// biome-ignore format: a table
const ceremonies: Record<string, [words: string, size: number, colour?: WordColour]> = {
	reward: ["恭喜获得", 72], levelUp: ["升级", 96], victory: ["胜利", 112], defeat: ["失败", 112, "grey"],
	draw: ["平局", 112, "blue"], battle: ["战斗开始", 88], battleOver: ["战斗结束", 80, "blue"], 
	boss: ["首领来袭", 88, "red"], unlocked: ["新功能开启", 64], newHero: ["新英雄", 72, "violet"], starUp: ["升星成功", 72],
	gradeUp: ["进阶成功", 72], newSkill: ["技能解锁", 64, "violet"], bond: ["羁绊激活", 64, "violet"], cleared: ["通关", 96],
	newRecord: ["新纪录", 64, "red"], powerUp: ["战力提升", 56], forged: ["锻造成功", 72], idleReward: ["挂机收益", 64],
	dailyTasks: ["日常任务", 72], taskTrials: ["历练之路", 72], signIn: ["每日签到", 72], levelGifts: ["等级礼包", 72],
	welfareGifts: ["福利礼包", 72], giftCode: ["激活码", 72], welfareDay: ["福利日", 88],
	openSummon: ["招募豪礼", 72], summonRace: ["招募排行", 72], singleRecharge: ["单笔充值", 72], spending: ["累计消费", 72],
	rechargeRace: ["充值排行", 72], cycleSummon: ["累计召唤", 72], cycleRecharge: ["累计充值", 72], cycleFate: ["天命召唤", 72],
	confetti: ["彩带庆典", 72],
	unsealed: ["解封成功", 72],
	loginDays: ["登录有礼", 72], festivalDays: ["七日狂欢", 72], carnival: ["举国欢庆", 72], customGift: ["私人定制", 72],
	prayer: ["每日祈福", 72], heroDescent: ["英雄降临", 72], wishGifts: ["夙愿礼盒", 72], exclusiveTasks: ["专属任务", 72],
	starChests: ["星辰宝藏", 72], mergeReward: ["合服奖励", 72], mergeSale: ["限时秒杀", 72], mergeRebate: ["消费返利", 72],
	mergeGifts: ["合服礼盒", 72], mergeGrail: ["许愿圣杯", 72],
	league: ["冠军联赛", 64], king: ["王者争霸", 64, "violet"], thrones: ["战神殿", 64, "blue"],
	descent: ["战神降临", 72], sevenDays: ["七天登录", 72], newcomer: ["萌新福利", 72], firstRecharge: ["首充大礼", 72],
	cards: ["钻石月卡", 72, "blue"], noble: ["贵族之证", 72], fund: ["超值基金", 72], unlimited: ["无限召唤", 72, "violet"],
	weekCard: ["铂金周卡", 72, "blue"], kingCard: ["365王卡", 72], augury: ["占卜轮盘", 72, "violet"],
	exchange: ["英雄兑换", 72], giftShop: ["特惠礼盒", 72],
	rebate: ["充值返利", 72], tipRebate: ["打赏返利", 72], levelFund: ["成长基金", 72],
	diamondPacks: ["钻石宝库", 56], dailyGifts: ["每日礼包", 72], weeklyGifts: ["每周礼包", 72], monthlyGifts: ["每月礼包", 72],
	dailyDeals: ["每日特惠", 72], blindBox: ["限量盲盒", 60],
	eliteSummon: ["精英召唤", 72], heroLog: ["英灵传说", 72], heroGifts: ["英雄礼盒", 72], heroLink: ["命运链接", 72],
	dragonField: ["龙族战场", 72],
};

/** The colours of the digits' top, bottom and edge, for healing, critical hits, damage by a buff, and other damage. */
const digitColours = {
	LvSe: ["#f2ffd0", "#8fee5a", "#1f6b2c"],
	HongSe: ["#fff27a", "#ff7a2e", "#8a1212"],
	ZSe: ["#fbe6ff", "#c98aff", "#46187f"],
	huise: ["#ffffff", "#ffe9a8", "#5a2a1a"],
};

/**
 * Centred in a cell of 45 by 64. The top colour holds for the first fifth of the height before it
 * starts to blend into the lower one.
 */
function digit(character: string, [top, foot, edge]: string[]): Svg {
	return shadowed(
		3,
		0,
		"#00000066",
		text(character, 22.5, 32, 70, {
			fill: linear([
				[0.2, top],
				[1, foot],
			]),
			edges: [[edge, 6]],
		}),
	);
}

function versus(): Svg {
	// The first three colours fill the letters from top to bottom; the fourth is kept for the dark
	// edge.
	const [top, middle, foot, dark] = wordColours.gold;
	const edges: [string, number][] = [
		["#fff", 15],
		[dark, 9],
	];
	return shadowed(
		6,
		2,
		"#0a0d2a70",
		text("VS", 95, 66, 112, { italic: true, spacing: -4, fill: linear([top, middle, foot]), edges }),
	);
}

const BANNER: [number, number] = [292, 115];
const BANNER_COLOURS = ["#f0564a", "#3f8cf0", "#a25df5", "#22b09a", "#f08a24", "#ec5a9c"];

/**
 * The scene is clipped one unit inside the picture, so that its cut edge lies under the white
 * border, which is drawn last. The name and the line of text stay outside the clipping, centred at
 * x 96, while the showpiece belongs around x 232.
 */
function banner(name: string, line: string, colour: string, showpiece: Svg): Svg {
	const [width, height] = BANNER;
	const confetti = (i: number) => {
		// Scatters the pieces by arithmetic instead of chance, so the picture is the same each
		// time it is made. Odd pieces lie along the top and even ones along the bottom, clear of
		// the name: piece 3 is at x 14 + 201 % 180 = 35, y 10 + 15 % 12 = 13, and piece 4 at x
		// 102, y 98.
		const [x, y] = [14 + ((i * 67) % 180), i % 2 ? 10 + ((i * 5) % 12) : 96 + ((i * 3) % 10)];
		return turned(i * 50, x, y, rect(x, y, 8, 4, 1.5, ["#ffe27a", "#ffffff", "#9dffe0"][i % 3], { opacity: 0.75 }));
	};
	// Names of up to four characters are written at size 38. Longer ones shrink to share 152
	// units: five characters get 30.4 and eight get 19.
	return (
		clipped(
			rect(1, 1, width - 2, height - 2, 17, "#fff"),
			rect(0, 0, width, height, 0, linear([darker(colour, 0.35), colour, lighter(colour, 0.3)], { x2: 1, y2: 0 })),
			group({ opacity: 0.6 }, rays(232, 60, 190, "#ffffff", 16)),
			ellipse(200, 142, 190, 46, `${darker(colour, 0.4)}90`),
			times(10, confetti),
			halo(232, 58, 62, "#fff6c8"),
			showpiece,
			twinkle(274, 22, 9),
		) +
		word(name, 96, 46, Math.min(38, 152 / name.length)) +
		caption(line, 96, 85, 15, darker(colour, 0.6)) +
		plate(width, height, { radius: 18, fill: "none", border: [3, "#fff"], light: [2, "#ffffff60"] })
	);
}

function ceremony([name, [words, size, colour]]: [string, (typeof ceremonies)[string]]): Recipe {
	// Leaves 0.6 of a character's width as room for the edges. Four characters at size 72 need 72
	// * 4.6 = 331.2, so the picture is 332 wide and 108 high.
	const [width, height] = [Math.ceil(size * (words.length + 0.6)), Math.ceil(size * 1.5)];
	return picture(`image/cn/words/${name}`, [width, height], () => word(words, width / 2, height * 0.48, size, colour), {
		density: 1.5,
	});
}

/** Pictures with text in them. */
export function words(): Recipe[] {
	// Banner 1 takes colour (1 + 5) % 6 = 0, the first, and banner 7 takes it again. The 6 is the
	// length of BANNER_COLOURS and has to change with it.
	const bannerOf = (id: number, name: string, line: string, showpiece: () => Svg) =>
		picture(`image/cn/banner/${id}`, BANNER, () => banner(name, line, BANNER_COLOURS[(id + 5) % 6], showpiece()));
	// The plus sign exists just for the healing digits. Both kinds of banner are stored under
	// their id in the same folder, so a banner in `looks` must not share its id with a hero in
	// `heroBanners`. Hero banners follow the order of the heroes, not that of `heroBanners`, and
	// an id without a hero gives no banner.
	return [
		...Object.entries(ceremonies).map(ceremony),
		picture("image/cn/words/versus", [190, 140], versus, { density: 1.5 }),
		...Object.entries(digitColours).flatMap(([name, colours]) =>
			[...(name === "LvSe" ? "0123456789+" : "0123456789")].map((character) =>
				picture(`image/imageNumber/zd_artT_${name}${character}`, [45, 64], () => digit(character, colours), {
					sheet: "digits",
					narrowShadows: true,
					bleed: 6,
					density: 1.5,
				}),
			),
		),
		...looks.banners.map(({ id, name, ...row }) =>
			bannerOf(id, name, "点击前往 >", () => turned(8, 232, 58, motif(motifOf(row), 232, 58, 88))),
		),
		...heroes
			.filter(({ id }) => looks.heroBanners.includes(id))
			.map(({ id, name, title }) => bannerOf(id, name, `${title} · 概率提升`, () => figurine(id, 238, 97, 88))),
	];
}
