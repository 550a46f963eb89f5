/*
 * Builds small scenes for single screens: boxes that jolt and burst, a pyramid of parcels, chests
 * that spring open, a flock of birds, and sparkles for buttons and values. `carton` and `cover`
 * draw a box in two pieces, which three of the scenes reuse with their own motion. A scene is a
 * list of parts, often hung from a named parent that carries the movement. `toyEffects` gives each
 * list its name and timings, and the animations named there have to match those in the parts'
 * `during` and `only`.
 */
import { darker, lighter } from "../colour";
import { chest } from "../icons/marks";
import { steady, sway } from "../keys";
import { text } from "../lettering";
import type { Recipe } from "../Recipe";
import { loop, type Motion, type Part, skeleton } from "../skeleton";
import { circle, ellipse, linear, path, radial, rect, stroke, times } from "../svg";
import { blast, comeAndGo, flash, glitter, pop, shower, sunburst } from "./parts";
import { drawn, GOLD, glow, piece, puff, star, twinkle } from "./pieces";

// Skeletons that belong to one or a few screens. Most have the name of the node that plays them.

const paper = (colour: string) => linear([lighter(colour, 0.25), darker(colour, 0.2)]);

/**
 * The colour without its "#" is part of the name, so each colour gets one picture that the scenes
 * share. The box ends at y 184 of 200, which is why its users set the pivot to 0.92: that puts the
 * origin at the foot.
 */
export const carton = (colour: string) =>
	piece("toys", `carton${colour.slice(1)}`, [220, 200], () =>
		[
			ellipse(110, 184, 108, 15, radial(["#0a0d2a90", "#0a0d2a00"])),
			rect(20, 4, 180, 180, 16, paper(colour), stroke("#ffffff", 4)),
			times(4, (i) => circle(i % 2 ? 178 : 42, i < 2 ? 60 : 162, 6, "#ffffff90")),
			circle(110, 108, 54, darker(colour, 0.35), stroke(GOLD, 5)),
			text("?", 110, 106, 88, { fill: linear(["#fffbe0", "#ffc23c"]) }),
		].join(""),
	);
/**
 * Placed 172 above the carton's foot, it reaches from about 150 to 196 and so hides the carton's
 * top edge at 180.
 */
export const cover = (colour: string) =>
	piece("toys", `cover${colour.slice(1)}`, [220, 56], () =>
		[
			rect(8, 4, 204, 46, 14, paper(lighter(colour, 0.15)), stroke("#ffffff", 4)),
			rect(92, 6, 36, 42, 0, paper(GOLD)),
			rect(22, 12, 56, 7, 3.5, "#ffffff80"),
		].join(""),
	);

/**
 * The box crouches until 0.1 seconds, is in the air until 0.42, and flattens at 0.47 from the
 * landing. `height` changes only the leap, so both hits keep the same rhythm.
 */
const jolt = (height: number): Motion => ({
	y: `.1 0, .26 ${height} quadOut, .42 0 quadIn`,
	scaleY: ".1 .8 quadOut, .22 1.12, .42 1, .47 .86 quadOut, .8 1 wobble",
	scaleX: ".1 1.14 quadOut, .22 .92, .42 1, .47 1.1 quadOut, .8 1 wobble",
});

/** The mystery box, with the origin at its foot. */
const blindBox: Part[] = [
	{ picture: glow, tint: GOLD, size: 460, at: [0, 110], alpha: 0.6 },
	{
		name: "box",
		picture: carton("#a25df5"),
		pivot: [0.5, 0.92],
		during: { hit1: jolt(30), hit2: jolt(64), idle: { angle: "1.6 0, 1.7 -3, 1.85 3, 2 -2, 2.15 0" } },
	},
	{
		name: "cover",
		picture: cover("#a25df5"),
		parent: "box",
		at: [0, 172],
		during: {
			hit1: { y: ".2 0, .38 30 quadOut, .7 0 bounceOut" },
			hit2: { y: ".2 0, .4 64 quadOut, .8 0 bounceOut", angle: ".2 0, .4 12, .7 0" },
			idle: { y: "2 0, 2.15 12 quadOut, 2.5 0 bounceOut" },
		},
	},
	{ picture: drawn("toys", "ribbon", 110, { tint: "#ffc23c", lightness: 1.3 }), parent: "cover", at: [0, 44] },
	shower(star, 8, 38, 210, 0.55, { at: [0, 190], fan: [10, 170], delay: 0.22, only: ["hit2"] }),
	glitter("#fff3c4", 5, [300, 220], 3, { at: [0, 130], only: ["idle"] }),
];

const PARCELS = ["#f0564a", "#3f8cf0", "#22b09a", "#f08a24"];

/** The places in a pyramid of ten boxes, with the origin at its foot. */
const order = [4, 3, 2, 1].flatMap((count, row) =>
	Array.from({ length: count }, (_, column) => [(column - (count - 1) / 2) * 68, row * 62] as const),
);
/**
 * Index 0 is the single parcel of `hit1` and `idle1`; 1 to 10 are the pyramid of `hit2` and
 * `idle2`. `order` lists the bottom row first, at x -102, -34, 34 and 102, so the pile is built
 * upwards and later boxes are drawn over earlier ones.
 */
const parcels = [[0, 0] as const, ...order].flatMap((at, i): Part[] => {
	const colour = PARCELS[i % PARCELS.length];
	const [hit, idle] = i === 0 ? ["hit1", "idle1"] : ["hit2", "idle2"];
	// Parcel 0 lands at 0.3 seconds, within the 0.4 of `hit1`, and parcel 10 at 0.75, within the
	// 0.8 of `hit2`. More parcels or a longer step would need a longer `hit2`.
	const lands = 0.3 + i * 0.045;
	// The idle wobbles run one after the other too: the last starts at 2 seconds and ends at 2.9,
	// just inside the 3-second loop.
	return [
		{
			name: `parcel${i}`,
			at,
			scale: i === 0 ? 0.5 : 0.32,
			only: [hit, idle],
			during: {
				[hit]: {
					y: `0 160, ${lands - 0.3} 160, ${lands} 0 bounceOut`,
					alpha: `0 0, ${lands - 0.3} 0, ${lands - 0.24} 1`,
				},
				[idle]: { angle: `${i * 0.2} 0, ${i * 0.2 + 0.12} 5, ${i * 0.2 + 0.9} 0 wobble` },
			},
		},
		{ picture: carton(colour), parent: `parcel${i}`, pivot: [0.5, 0.92] },
		{ picture: cover(colour), parent: `parcel${i}`, at: [0, 172] },
	];
});

/** A parcel drops, rattles, and bursts after 0.55 seconds. The origin is its middle. */
const unpacking: Part[] = [
	{
		name: "parcel",
		at: [0, -46],
		scale: 0.5,
		y: "0 120, .2 0 bounceOut",
		angle: ".2 0, .27 9, .34 -9, .41 11, .48 -11, .55 0",
	},
	{ picture: carton("#a25df5"), parent: "parcel", pivot: [0.5, 0.92], alpha: "0 0, .06 1, .55 1, .62 0" },
	{
		picture: cover("#a25df5"),
		parent: "parcel",
		at: [0, 172],
		y: ".53 0, .9 170 quadOut",
		angle: ".53 0, .9 50",
		alpha: "0 0, .06 1, .7 1, .9 0",
	},
	...blast(GOLD, 190, 0.5, { delay: 0.55 }),
];

/** A chest rattles and springs open after 0.7 seconds. The origin is at its foot. */
function opening(colour: string, light: string): Part[] {
	// `full` is true for the shut chest and false for the open one. It is part of the name because
	// `piece` would otherwise return the first recipe for both.
	const [shut, open] = [true, false].map((full) =>
		piece("toys", `chest${colour.slice(1)}${full}`, 80, () => chest(colour, full), 3),
	);
	// The delay is the moment of the swap: the shut chest vanishes at 0.7 seconds, when the open
	// one and the light appear. That chest has its own copies of this number, so they have to
	// change together.
	const above: Part = { at: [0, 44], delay: 0.7 };
	// The sunburst and the open chest's fade take 1.1 seconds after the delay of 0.7, which adds
	// up to the 1.8 seconds that `toyEffects` gives this skeleton.
	return [
		sunburst(light, 360, 1.1, { ...above, scale: "0 0, .3 1 backOut", alpha: comeAndGo(1.1) }),
		{
			picture: shut,
			size: 100,
			pivot: [0.5, 0.86],
			angle: ".08 10, .18 -10, .28 12, .38 -12, .48 0",
			scaleY: ".48 1, .68 .72",
			alpha: ".69 1, .7 0",
		},
		{ picture: open, size: 100, pivot: [0.5, 0.86], delay: 0.7, scaleY: "0 1.3, .6 1 wobble", alpha: ".8 1, 1.1 0" },
		...blast(light, 260, 0.6, above),
		shower(drawn("toys", "coin", 48), 9, 30, 130, 0.9, { ...above, fan: [30, 150], y: ".3 30 quadOut, .9 -70 quadIn" }),
	];
}

/**
 * The wing's root is at 2 17, which is the pivot of 0.05 and 0.85 in `birds`, so it flaps from the
 * root. The other wing is the same picture with `scaleX` -1, and its angles change sign to keep
 * both beating together.
 */
const wing = piece("toys", "wing", [40, 20], () => path("M2 17Q14 -2 38 8Q18 6 2 17Z", "#fff", stroke("#fff", 3)));

/** Five birds fly 1700 pixels. The origin is in the middle of their way. */
const birds: Part[] = [
	{
		name: "flock",
		y: sway(8, -30, 40),
		alpha: "0 0, .5 1, 7.5 1, 8 0",
		during: { bird1: { x: steady(8, 850, -850) }, bird2: { x: steady(8, -850, 850), scaleX: "0 -1" } },
	},
	...[0, 1, -1, 2, -2].flatMap((place, i) =>
		[1, -1].map(
			(side): Part => ({
				picture: wing,
				parent: "flock",
				size: 30 - i * 2,
				at: [Math.abs(place) * 58, place * 26],
				pivot: [0.05, 0.85],
				scaleX: side,
				angle: Array.from({ length: 21 }, (_, beat) => `${beat * 0.4} ${((beat + i) % 2 ? 26 : -22) * side}`).join(),
			}),
		),
	),
];

/** A pulsing glow with sparkles, for a button. */
const beckoning: Part[] = [
	{ picture: glow, tint: GOLD, add: true, size: [250, 120], alpha: sway(1.6, 0.15, 0.5) },
	glitter("#ffffff", 4, [150, 50], 1.6, { size: 28 }),
];

/**
 * `unpacking` needs its 1.05 seconds: the burst starts at 0.55 and takes 0.5.
 */
export const toyEffects = (): Recipe[] => [
	...skeleton("uispine/skNode", { idle: loop(3), hit1: 0.8, hit2: 0.8 }, blindBox),
	...skeleton("uispine/sk1Node", { idle1: loop(3), idle2: loop(3), hit1: 0.4, hit2: 0.8 }, parcels),
	...skeleton("uispine/MangHe_Open", 1.05, unpacking),
	...["skSelect1Node", "skSelect10Node", "aniNode"].flatMap((name) =>
		skeleton(`uispine/${name}`, loop(1.6), beckoning),
	),
	...skeleton("uispine/lianminAnim", 1.8, opening("#4a8cf0", "#8fe3ff")),
	...skeleton("uispine/juanguAnim", 1.8, opening("#b05cf0", GOLD)),
	...skeleton("uispine/birdAnim", { bird1: 8, bird2: 8 }, birds),
	// Sparkles on a value that has increased.
	...skeleton("uispine/skAnim", 0.6, [
		flash(GOLD, 240, 0.45, { add: true, scaleY: 0.45 }),
		{ picture: twinkle, size: 30, n: 6, every: 0.04, spread: [150, 24], y: "0 0, .4 40 quadOut", scale: pop(0.4) },
	]),
	// The dust when the ladder's new opponents appear. It is played at double speed.
	...skeleton("uispine/anim", 2.6, [
		{
			picture: puff,
			size: 110,
			n: 10,
			every: 0.16,
			spread: [260, 30],
			x: "0 0, 1.1 90 quadOut",
			y: "0 0, 1.1 60 quadOut",
			scale: "0 .2, .5 1 quadOut, 1.1 1.2",
			alpha: comeAndGo(1.1, 0.85),
		},
	]),
];
