/*
 * Builds the animations of the user interface, from tab icons and head frames to rewards and
 * level-ups. Small functions return lists of parts, and `skeleton` turns each list into recipes
 * under a name, with one length or several named motions. `interfaceEffects` joins them all,
 * taking ids and colours of frames and titles from the catalogue. In a looping motion, the times
 * of the parts have to fit the length of the loop, or the picture jumps when it starts again.
 */
import looks from "../../catalogue/looks.json";
import { lighter } from "../colour";
import { steady, sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { blurred, rect, stroke } from "../svg";
import { comeAndGo, confetti, flash, glitter, pop, shower, sunburst, wave } from "./parts";
import { beam, dot, drawn, GOLD, glow, piece, ring, star, twinkle } from "./pieces";
import { present } from "./present";

/**
 * Drawn in white, so that `tint` decides the colour. The margin of 16 leaves room for half the
 * broad line and its blur.
 */
const cellEdge = piece(
	"sparks",
	"cellEdge",
	140,
	() =>
		blurred(4, rect(16, 16, 108, 108, 19, "none", stroke("#fff", 8))) +
		rect(16, 16, 108, 108, 19, "none", stroke("#fff", 2.5)),
);

/** Two sparks with tails that run around a square of 110 pixels. */
function roundCell(tint: string, seconds: number): Part[] {
	// The path runs 53 from the middle, and its straight sides end at 38, so each corner is cut by
	// a slant of 15 by 15.
	const [edge, straight] = [53, 38];
	// The x values of the eight points, clockwise from the upper left. Read two places further on,
	// the same list gives y: the first point is -38, 53 and the third is 53, 38.
	const corners = [-straight, straight, edge, edge, straight, -straight, -edge, -edge];
	// The ninth key repeats the first point at the time `seconds`, which closes the lap.
	const keys = (from: number) =>
		Array.from({ length: 9 }, (_, i) => {
			// A side with its corner takes a quarter of the lap. The straight is 76 long and the
			// slant about 21, so a share of 0.78 for the straight keeps the speed even. For 2
			// seconds the times are 0, 0.39, 0.5, 0.89 and so on.
			const time = (seconds * (Math.floor(i / 2) + (i % 2) * 0.78)) / 4;
			return `${time} ${corners[(i + from) % 8]} line`;
		}).join(", ");
	// The second spark follows half a lap later, on the opposite side. The tail shares this way
	// and lags by its delays.
	const way: Part = { x: keys(0), y: keys(2), n: 2, every: seconds / 2 };
	return [
		{ picture: cellEdge, tint, alpha: sway(seconds, 0.8, 1) },
		...[4, 3, 2, 1].map((back) => ({
			picture: glow,
			tint: "#fff6d0",
			size: 30 - back * 4,
			delay: back * 0.028,
			...way,
		})),
		{ picture: twinkle, size: 32, ...way },
	];
}

/** From this index of `looks.frames` on, the frames around players' heads are animated. */
const FIRST_RARE_FRAME = 4;

/** A spark with a tail that runs around a head 100 pixels wide. */
function roundHead(tint: string): Part[] {
	// Number 0 is the white head of the spark. Higher numbers lie 0.14 radians further back each
	// and shrink from 27 to 15.
	const spark = (back: number): Part => ({
		picture: back ? glow : twinkle,
		parent: "orbit",
		tint: back ? tint : "#ffffff",
		size: back ? 30 - back * 3 : 30,
		at: [48 * Math.cos(back * 0.14), 48 * Math.sin(back * 0.14)],
	});
	// Only the orbit turns, and the others follow as its children. The head comes last, to lie
	// over its tail.
	return [{ name: "orbit", angle: steady(3, 0, -360) }, ...[5, 4, 3, 2, 1, 0].map(spark)];
}

/**
 * The order matters: the position in this list, counted from 1, becomes the number in the recipe's
 * name.
 */
const tabIcons = ["castle", "doll-105004", "backpack", "crossed-swords", "dragon-face", "shield", "trident-emblem"];

/**
 * The pivot is near the icon's lower edge, so it squashes against its foot. Moving it down by 0.42
 * of the size puts the icon's middle back on the origin, because 0.92 - 0.5 = 0.42.
 */
function tab(name: string, index: number): Recipe[] {
	const main = name === "crossed-swords";
	const size = main ? 92 : 76;
	return skeleton(`uispine/tab/${index + 1}`, { idle: loop(2.4), hit: 0.6 }, [
		flash(GOLD, size * 2, 0.5, { only: ["hit"] }),
		{
			picture: drawn("sparks", name, 120),
			size,
			pivot: [0.5, 0.92],
			at: [0, -size * 0.42],
			during: {
				idle: { scaleY: sway(2.4, 1, 1.04), angle: sway(2.4, -1.5, 1.5) },
				hit: {
					y: ".06 0, .19 16 quadOut, .32 0 quadIn",
					angle: ".19 -8, .32 5, .6 0 wobble",
					scaleY: ".05 .78 quadOut, .16 1.16, .31 1.04, .36 .84 quadOut, .6 1 wobble",
					scaleX: ".05 1.18 quadOut, .16 .9, .31 .98, .36 1.14 quadOut, .6 1 wobble",
				},
			},
		},
		shower(twinkle, 5, 22, size * 0.75, 0.45, { tint: "#fff3c4", fan: [10, 170], delay: 0.1, only: ["hit"] }),
		...(main ? [glitter("#ffffff", 2, [52, 20], 2.4, { at: [0, 22], size: 26, y: 0, only: ["idle"] })] : []),
	]);
}

/** The effect of a level-up, for a figure 200 high with its foot at the origin. */
const levelUp: Part[] = [
	{
		picture: beam,
		tint: "#ffb030",
		add: true,
		size: [340, 340],
		pivot: [0.5, 0.9],
		scaleY: "0 .3, .3 1 quadOut",
		alpha: comeAndGo(1, 0.55),
	},
	{
		picture: ring,
		tint: "#ffe9a8",
		size: [250, 80],
		n: 3,
		every: 0.16,
		y: "0 0, .6 190 quadOut",
		scale: "0 .5, .2 1.1 backOut, .6 .7",
		alpha: ".35 1, .6 0",
	},
	{
		picture: star,
		size: 40,
		n: 6,
		every: 0.08,
		spread: [200, 30],
		y: "0 10, .6 200 quadOut",
		scale: pop(0.6),
		angle: steady(0.6, -30, 60),
	},
];

export const interfaceEffects = (): Recipe[] => [
	...tabIcons.flatMap(tab),
	...looks.frames
		.slice(FIRST_RARE_FRAME)
		.flatMap(({ id, colour }) => skeleton(`uispine/headFrame/${id}`, loop(3), roundHead(lighter(colour, 0.5)))),
	...looks.titles.flatMap(({ id }) =>
		skeleton(`uispine/title/${id}`, loop(2.4), [glitter("#fff3c4", 4, [160, 26], 2.4, { size: 22, y: 0 })]),
	),
	...present(),
	...skeleton("uispine/twinkle", loop(3.6), [glitter("#fff3c4", 6, [230, 190], 3.6, { size: 22 })]),
	...skeleton("uispine/touch", 0.4, [
		flash("#cfe0ff", 80, 0.25),
		wave("#ffffff", 84, 0.35),
		shower(twinkle, 5, 22, 48, 0.4, { tint: "#ffe9a8" }),
	]),
	...skeleton("uispine/hand", loop(1.1), [
		wave(GOLD, 130, 0.55, { n: 2, every: 0.14, delay: 0.4 }),
		{
			picture: drawn("sparks", "backhand-index-pointing-up-light", 112),
			size: 104,
			pivot: [0.43, 0.07],
			x: "0 16, .2 20, .4 0 quadIn, .6 0, 1.1 16",
			y: "0 -22, .2 -28, .4 0 quadIn, .6 0, 1.1 -22",
			angle: "0 24, .2 20, .4 30, .6 30, 1.1 24",
			scale: ".2 1.05, .4 .9 quadIn, .6 .92, 1.1 1",
		},
	]),
	// The light is still visible at the end of "animation" and "common". "idle" keeps its rays turning.
	...skeleton("uispine/reward", { animation: 1.6, idle: loop(4), common: 0.5 }, [
		{
			picture: glow,
			tint: "#ff9a26",
			add: true,
			size: 640,
			alpha: 0.55,
			during: { animation: { scale: "0 .2, .3 1 backOut" }, common: { scale: "0 .4, .25 1 backOut" } },
		},
		sunburst("#ffc24a", 760, 4, {
			alpha: 0.55,
			only: ["animation", "idle"],
			during: { animation: { scale: "0 0, .4 1 backOut", angle: "0 51.43, 1.6 0 quadOut" } },
		}),
		wave("#fff3c4", 720, 0.6, { only: ["animation"] }),
		shower(star, 9, 46, 380, 0.9, { only: ["animation"] }),
		...confetti(560, 1.45, { only: ["animation"] }),
		glitter("#fff3c4", 8, [640, 320], 4, { only: ["idle"] }),
	]),
	...["levelup", "levelUpAnim"].flatMap((name) => skeleton(`uispine/${name}`, 1.1, levelUp)),
	...skeleton("uispine/cellGlow", loop(2), roundCell(GOLD, 2)),
	...skeleton("uispine/hero/yinxiongtb", loop(2.4), [
		...roundCell("#ff7ad0", 2.4),
		{
			picture: dot,
			tint: "#ffd0f0",
			size: 6,
			n: 5,
			every: 0.48,
			spread: [90, 10],
			y: steady(1.2, -48, 10),
			scale: pop(1.2),
		},
	]),
];
