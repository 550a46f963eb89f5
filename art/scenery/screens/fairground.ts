// Backgrounds of event pages. Each shows a small scene, and a part of it can stretch.
import { darker, lighter } from "../../colour";
import { drawing } from "../../drawing";
import { figure, fist } from "../../figures/stills";
import { picture, type Recipe, type Svg } from "../../Recipe";
import {
	circle,
	clipped,
	ellipse,
	group,
	linear,
	moved,
	path,
	rect,
	type Stops,
	stroke,
	times,
	turned,
} from "../../svg";
import { arch, bunting, column, crystals, fairyLights } from "../parts/buildings";
import { peak, plaza } from "../parts/land";
import { ball, barrel, glow } from "../parts/light";
import { centred, hanging, standing } from "../parts/pieces";
import { cloudBank, rainbow, rays, stars } from "../parts/sky";

const [WIDTH, HEIGHT] = [1020, 608];
const GOLD = "#ffc93c";

/**
 * In pixels: the widths of a poster's left and right border, by the place of its scenery. The part between them
 * stretches, so only draw things there that run across the whole poster.
 */
const slices = { left: [600, 60], right: [60, 600], both: [490, 490], sky: [580, 420] } as const;

/**
 * Scales a part around its own origin and then moves that origin to x, y. The part should
 * therefore be drawn with its foot at 0, 0, otherwise the scale shifts it as well.
 */
const sized = (x: number, y: number, scale: number, part: Svg) =>
	group({ transform: `translate(${x} ${y}) scale(${scale})` }, part);
/**
 * Reflects parts about the vertical middle: x becomes 1020 - x, so a glow at 250 appears at 770.
 * Anything with a direction is reversed too.
 */
const mirrored = (...parts: Svg[]) => group({ transform: `translate(${WIDTH} 0) scale(-1 1)` }, ...parts);
/**
 * Give it only the parts for the left half. The copies are painted after all the originals, so
 * they lie on top where the two halves meet.
 */
const bothSides = (...parts: Svg[]) => parts.join("") + mirrored(...parts);
/**
 * Runs across the whole poster and changes only from top to bottom, so it can pass through the
 * stretching part without looking distorted.
 */
const band = (top: number, height: number, stops: Stops) => rect(0, top, WIDTH, height, 0, linear(stops));
/**
 * Fills everything from `top` down to the bottom edge. The light strip of 4 is painted second,
 * because it overlaps the start of the floor and forms its edge.
 */
const floor = (top: number, colour: string) =>
	band(top, HEIGHT - top, [colour, darker(colour, 0.45)]) + band(top, 4, [lighter(colour, 0.5), colour]);
const shine = (x: number, y: number, colour: string) =>
	glow(x, y, 320, 320, colour, 0.8) + rays(x, y, 380, 18, "#ffffff48");
/**
 * Each fold is 31 wide but only 30 from the next, so that no gap shows between them. A curtain may
 * begin or end outside the poster, as at x -20, because `framed` clips it.
 */
const curtain = (x: number, folds: number) =>
	times(folds, (i) => rect(x + 30 * i, 0, 31, HEIGHT, 0, barrel("#d92c4c", "#7d0f30")));
/**
 * Divides the full width into `count` pieces, each a rectangle down to `y` with a rounded end that
 * reaches 26 lower. With 12 pieces, each is 85 wide. Both shapes ask for the colour with the same
 * index, and the extra 0.5 closes the seam to the next piece. With 18 pieces, six take up exactly
 * 340, the width to which the gift shop clips its awning.
 */
const scallops = (count: number, colour: (i: number) => string, y = 34) =>
	times(
		count,
		(i) =>
			ellipse((WIDTH * (i + 0.5)) / count, y, WIDTH / count / 2, 26, colour(i)) +
			rect((WIDTH * i) / count, 0, WIDTH / count + 0.5, y, 0, colour(i)),
	);
/**
 * Stacks coins upwards from `y`. Each is 12 high but only 11 above the last, so they overlap by 1;
 * seven coins reach 78. The remainder shifts them sideways by 0, 2, 4, 1 and 3 in turn, which
 * makes the pile slightly uneven.
 */
const coins = (x: number, y: number, count: number) =>
	times(count, (i) =>
		rect(x - 26 + ((i * 7) % 5), y - 11 * i - 12, 52, 12, 5, barrel(GOLD, "#c47a12"), stroke("#a8620c", 1)),
	);

/**
 * The 16 bolts are one circle turned in steps of 22.5 degrees. It lies 152 from the centre,
 * halfway between the door's edge at 168 and the golden disc at 134. The disc has to follow the
 * door, which would otherwise cover it.
 */
const vault = () =>
	circle(200, 320, 168, ball("#5f8f96"), stroke("#2c4a58", 6)) +
	times(16, (i) => turned(i * 22.5, 200, 320, circle(200, 168, 7, ball("#dfeef0")))) +
	circle(200, 320, 134, linear(["#fff6c8", "#ffb92e"]), stroke("#2c4a58", 8)) +
	rays(200, 330, 134, 14, "#ffffffc0");

/**
 * The card turns around a point 168 below its lower edge, so several cards spread like a fan in a
 * hand. The king's card poster draws the angles -15 and 15 first, so that the inner cards lie on
 * top.
 */
const playingCard = (degrees: number) =>
	turned(degrees, 200, 600, rect(110, 170, 180, 262, 16, linear(["#fffaf0", "#e2d2b4"]), stroke("#b08a3c", 3)));

/** A balloon on a long string that is held at x, y. `turn` tilts it, in degrees. */
const balloon = (x: number, y: number, length: number, turn: number) =>
	turned(
		turn,
		x,
		y,
		path(`M${x} ${y}v${9 - length}`, "none", stroke("#ffffffc0", 1.4)),
		drawing("balloon#0,4-10", x, y - length, 44, { turn: -25 }),
	);

/**
 * `stands` selects the borders in `slices`, so it must fit the place where `draw` puts its
 * scenery. Scenery in the stretching part would be distorted. `draw` is a function, so the parts
 * are made only when the poster is drawn, not when the module loads.
 */
type Poster = [wall: Stops, stands: keyof typeof slices, draw: () => Svg[]];

/**
 * Two paths in `posters` use this same scene. It must be declared before that table, which reads
 * it as soon as the module loads.
 */
const platinum: Poster = [
	["#1d3570", "#4f86c8", "#b6dcf4"],
	"left",
	() => [
		shine(200, 270, "#e6f6ff"),
		stars([10, 20, 560, 420], 50),
		cloudBank([-40, 470, 600, 40], 60, "#eaf5ff", "#6f9cd8"),
		band(520, 88, ["#3f6cb800", "#2b4f98"]),
		figure(403001, 440, 104, 100, { holds: drawing("love-letter", 0, -26, 80) }),
	],
];

// biome-ignore format: a table
const posters: Record<string, Poster> = {
	"com/ActivityPanel/sc_image_bg": [["#5c0f38", "#a8244e", "#6a123c"], "left", () => [
		glow(280, 330, 280, 330, "#ffb8b0", 0.9),
		path("M230 0h100L480 560H80Z", linear(["#fff4d070", "#fff4d010"])),
		floor(470, "#d8a060"), plaza(280, 516, 160, "#ffd880"),
		standing(["wrapped-gift", 128, 560, 84], ["bouquet", 440, 560, 84]),
		curtain(-20, 4), curtain(984, 2),
		scallops(12, () => "#b81c44"), band(0, 40, ["#a01838", "#e8405c"]), band(36, 7, ["#ffe08a", "#e89a2a"]),
	]],
	"cn/ActivityPanel/bjzk_image_bg": platinum,
	"cn/ActivityPanel/bjzk_image_bg2": platinum,
	"poster/descent": [["#1a1440", "#6a2a6e", "#f0784a"], "left", () => [
		stars([10, 10, 560, 260], 40), shine(200, 320, "#ffc070"),
		peak(40, 500, 300, 250, "#4a2c68"), peak(400, 500, 340, 200, "#553070"),
		floor(490, "#4c3468"), plaza(200, 512, 170, "#8a78a8", GOLD),
		standing(["shield", 44, 566, 76], ["dagger", 356, 566, 76]),
	]],
	"poster/sevenDays": [["#2f8fe8", "#8fd8ff", "#e4f8ff"], "sky", () => [
		rainbow(230, 520, 250), glow(900, 70, 290, 290, "#fff4b0", 0.8), rays(900, 70, 290, 18, "#ffffff48"),
		// The lower part is almost empty, because the steps with the rewards of the seven days are shown in front of
		// it.
		times(3, (i) => balloon(506, 148, i % 2 ? 108 : 90, 11 * (i - 1))),
		figure(304001, 506, 160, 78, { mood: "glad" }),
		cloudBank([-30, 440, 500, 30], 56, "#ffffff", "#b4dcf8"),
		floor(540, "#6cc850"),
	]],
	"poster/newcomer": [["#1f9c9c", "#5fd4b8", "#c8f4d0"], "right", () => [
		shine(820, 330, "#fffbd0"), floor(486, "#f0b878"), plaza(820, 506, 160, "#ffe8f0", "#ff9ab8"),
		centred("balloon", 680, 262, 110), centred("kite", 960, 256, 100),
		figure(910001, 820, 430, 250, { seated: true, mood: "glad" }), drawing("hatching-chick#14,26", 820, 392, 290),
		standing(["teddy-bear", 676, 530, 96], ["baby-bottle", 962, 530, 84]),
	]],
	"poster/cards": [["#101c58", "#2450b0", "#142466"], "both", () => [
		bothSides(glow(250, 250, 240, 240, "#7ad8ff", 0.6), stars([10, 10, 440, 400], 30)),
		floor(520, "#28409a"),
		bothSides(sized(50, 590, 1.7, crystals("#6ad8ff"))), figure(204003, 84, 580, 130, { holds: drawing("pick", 0, -26, 96) }),
		figure(203003, 936, 580, -130), bothSides(hanging(["gem-stone", 90, 60, 56], ["gem-stone", 230, 44, 40])),
	]],
	"poster/noble": [["#2c1650", "#5c3494", "#3a2068"], "both", () => [
		bothSides(arch(250, 540, 300, 470, linear(["#8c64c8", "#4c2c84"])), glow(250, 240, 200, 220, "#ffd8a0", 0.35)),
		floor(530, "#a8284c"),
		bothSides(sized(56, 570, 5.2, column("#f4e8ff", 110)), fairyLights([100, 10], [470, 0], 26)),
		figure(405006, 72, 576, -160), figure(303001, 948, 576, 160),
	]],
	"poster/fund": [["#0e3c48", "#1c7470", "#12484c"], "left", () => [
		glow(200, 320, 320, 320, "#9ff0c8", 0.5), floor(486, "#2c6868"), vault(),
		coins(60, 520, 7), coins(340, 520, 9), coins(110, 500, 4),
		figure(201002, 200, 440, 270, { seated: true, mood: "glad" }), standing(["money-bag", 200, 500, 170], ["gem-stone", 312, 500, 70]),
		fist(201002, 138, 420, 250), fist(201002, 262, 420, -250),
	]],
	"poster/unlimited": [["#160e48", "#4c24a0", "#9c48c8"], "right", () => [
		stars([460, 10, 540, 440], 60), shine(820, 330, "#e0a8ff"),
		floor(486, "#3a2480"), plaza(820, 494, 170, "#8a68e0", "#f0d0ff"),
		figure(103002, 820, 470, 260, { holds: null }), standing(["crystal-ball", 820, 516, 140]),
		times(7, (i) => turned(-78 + 26 * i, 820, 350, centred("ticket", 820, 184, 66))),
	]],
	"poster/kingCard": [["#0c4028", "#1c8a50", "#0e4c30"], "left", () => [
		shine(200, 310, "#c8ffb0"), [-15, 15, -8, 8].map(playingCard).join(""),
		floor(560, "#8a4c28"), coins(36, 590, 5), figure(505004, 356, 576, 150, { mood: "glad" }),
	]],
	"poster/augury": [["#0e1240", "#34288c", "#1a1858"], "left", () => [
		stars([10, 10, 570, 580], 80), glow(290, 304, 310, 330, "#b08cff", 0.8),
		floor(548, "#3c2c80"), hanging(["crescent-moon", 56, 66, 76], ["glowing-star", 524, 56, 52]),
		standing(["candle", 50, 590, 84]), figure(505004, 516, 578, 116),
	]],
	"poster/rebate": [["#8c2c14", "#e07828", "#a84418"], "left", () => [
		shine(200, 330, "#ffe890"), floor(486, "#8a4c28"),
		times(9, (i) => turned(i * 50, 30 + i * 44, 170 + ((i * 53) % 110), centred("coin", 30 + i * 44, 170 + ((i * 53) % 110), 40))),
		times(7, (i) => coins(44 + 52 * i, 500, 3 + 3 * i)),
		figure(503001, 156, 440, 210, { seated: true, mood: "glad" }), standing(["pig", 140, 540, 200]), fist(503001, 96, 424, 210),
	]],
	"poster/exchange": [["#6a3418", "#a8642c", "#5a2c18"], "both", () => [
		glow(200, 80, 280, 160, "#ffd890", 0.7),
		times(6, (i) => band(130 + 80 * i, 2, ["#3a1c1060", "#3a1c1060"])),
		band(362, 12, ["#f0b878", "#8a4c28"]), floor(586, "#d89858"),
		bothSides(fairyLights([-10, 4], [490, 4], 14)),
	]],
	"poster/giftShop": [["#e8508c", "#ff9cb8", "#ffd8d8"], "both", () => [
		bothSides(rays(200, 250, 280, 16, "#ffffff70"), bunting([-10, 70], [330, 40], 24, 20)),
		figure(304002, 76, 306, -150, { mood: "glad" }), figure(204001, 944, 306, 150, { mood: "glad" }),
		floor(296, "#b83c6c"), band(292, 16, ["#fff4e0", "#e8b890"]),
		bothSides(moved(0, -6, clipped(rect(0, 0, 340, 90, 0, "#fff"), scallops(18, (i) => (i % 2 ? "#fff6f0" : "#e8305c"))))),
	]],
};

function framed(wall: Stops, parts: Svg[]) {
	// Serves both as the clip shape and as the first thing painted inside it, so the wall and the
	// scenery end at the same rounded corners.
	const page = rect(2, 2, WIDTH - 4, HEIGHT - 4, 24, linear(wall));
	// The border is added after the clip, which would cut off the outer half of its stroke. With
	// an inset of 2 and a stroke of 4, it reaches exactly to the edge of the picture.
	return clipped(page, page, ...parts) + rect(2, 2, WIDTH - 4, HEIGHT - 4, 24, "none", stroke("#ffffff", 4));
}

export const fairground = (): Recipe[] =>
	Object.entries(posters).map(([name, [wall, stands, draw]]) => {
		// The first width belongs to the left border. For "both", 490 + 490 leaves 40 of the 1020
		// to stretch; for "left", 600 + 60 leaves 360.
		const [left, right] = slices[stands];
		// The slice runs clockwise from the top: top, right, bottom, left. That is why `right`
		// stands before `left` here, unlike in `slices`. The 40 at top and bottom keeps the
		// rounded corners of 24 out of the stretching part.
		return picture(`image/${name}`, [WIDTH, HEIGHT], () => framed(wall, draw()), {
			density: 1.5,
			slice: [40, right, 40, left],
		});
	});
