/*
 * Maps effect names to functions that describe an animation as two lists of parts. `great` in
 * great.ts looks a name up, passes in `own` to make the pictures, and builds one skeleton from
 * `behind` and another from `before`, so a part and its `parent` belong in the same list. In
 * `before`, parts that are additive or have no picture are moved to the front, so list order
 * decides the layers just within each of those two groups. Key times count from a part's `delay`.
 * Hits are timed by `STRIKE` and `BEAT`, but times written as plain numbers don't follow when
 * those constants change.
 */
import { steady, sway } from "../../keys";
import type { Part } from "../../skeleton";
import { pop, wave } from "../parts";
import { glow, streak, twinkle } from "../pieces";
import { billow, element, paw, petal, splat, tail, trail } from "./shapes";
import {
	air,
	along,
	BEAT,
	blaze,
	CHEST,
	circles,
	clash,
	crosses,
	type DrawPicture,
	drifting,
	FLOOR,
	falls,
	grows,
	halo,
	huge,
	pillars,
	ripples,
	type SkillEffect,
	STRIKE,
	sparkles,
	tossed,
} from "./skillParts";

/**
 * Returns the parts of an arrow that flies to the target on a curved path. Its number `i` decides the curve and the
 * delay.
 */
function bent(i: number, arrow: Part): Part[] {
	// Even arrows bend to the positive side and odd ones to the negative side, so neighbours in
	// the sequence come from opposite sides.
	const side = i % 2 ? -1 : 1;
	// The height of the bend is 220, 330 or 440. Together with the side this gives six curves: `i`
	// 0 to 5 yield 220, -330, 440, -220, 330 and -440. With nine arrows, numbers 6 to 8 repeat the
	// curves of 0 to 2 and differ in their delay alone.
	const high = side * (220 + (i % 3) * 110);
	// Gives the offset from the target for a share of the flight from 0 to 1. It starts at x -1100
	// and ends at 0, and y is 0 at both ends and `high` in the middle. At share 0.5, x is about
	// -479, because the exponent 1.2 makes the arrow slow down as it comes near. Outside 0 to 1 a
	// negative base meets a fractional exponent and the result is NaN.
	const at = (share: number) => [-1100 * (1 - share) ** 1.2, high * Math.sin(share * Math.PI) ** 1.3];
	// Takes the direction of flight from two points just before and just after `share`, so the
	// arrow keeps pointing along its curve even if the formula in `at` changes.
	const course = (share: number) => {
		// The limits keep both points inside 0 to 1, where `at` gives real numbers. At the ends
		// the distance shrinks from 0.04 to 0.02 but never to zero, so there is still a direction
		// to measure.
		const [[x, y], [onX, onY]] = [at(Math.max(0, share - 0.02)), at(Math.min(1, share + 0.02))];
		// For a bend of 220 the angle begins near 13 degrees, is 0 at the top of the curve and
		// ends near -31. The end is steeper because x has almost stopped while y still falls.
		return (Math.atan2(onY - y, onX - x) * 180) / Math.PI;
	};
	// The flight takes 0.3, so arrow 0 arrives exactly at `STRIKE`, and each later one 0.055 after
	// the one before. Arrow 8 arrives at `STRIKE + 0.44`. If the flight time in `along` changes,
	// the 0.3 here must change with it.
	const delay = STRIKE - 0.3 + i * 0.055;
	// The first part has no picture. It carries the motion, and the streak and the arrow follow it
	// as children, so its name must be different for each arrow. The streak's pivot near its right
	// end makes it trail behind. `lightFirst` later puts the streaks under all the arrow drawings
	// but keeps each carrier ahead of its children.
	return [
		{
			name: `arrow${i}`,
			at: CHEST,
			delay,
			x: along(0.3, (share) => at(share)[0]),
			y: along(0.3, (share) => at(share)[1]),
			angle: along(0.3, course),
			alpha: ".3 1, .42 0",
		},
		{ picture: streak, add: true, tint: "#5affb0", parent: `arrow${i}`, size: [560, 64], pivot: [0.95, 0.5] },
		{ parent: `arrow${i}`, ...arrow },
	];
}

/** One skill animation for each of the elves' best heroes, by the effect's name. */
export const elves: Record<string, (own: DrawPicture) => SkillEffect> = {
	// Nine arrows fly to the target on curved paths.
	"Great/bentArrows": (own) => ({
		behind: [
			...air("#3fd890"),
			...halo("#6affc0", 420),
			huge(own("bow-and-arrow", 340, { turn: -45 }, "#d0ffe8"), 500, {
				scaleX: `0 1, .3 .82, ${STRIKE} .8, .43 1.12 quadOut, .6 1`,
			}),
			{
				picture: streak,
				tint: "#c8ffe8",
				size: [380, 10],
				n: 16,
				every: 0.05,
				spread: [300, 560],
				at: [0, 80],
				x: "0 -900, .4 800 line",
				alpha: "0 0, .1 .7, .3 .7, .4 0",
			},
		],
		before: [
			...Array.from({ length: 9 }, (_, i) =>
				bent(i, { picture: own("bow-and-arrow#0,5,6,9,10", 150, {}, "#d0ffe8"), size: 270, angle: -45 }),
			).flat(),
			...clash("#3fe0a0", 280, STRIKE + 2 * BEAT),
			{ ...drifting(own("leaf-fluttering-in-wind", 80, {}, "#d0ffe8"), 14, 74), x: steady(0.9, -260, 300) },
		],
	}),
	// Gentle waves, with a shell and musical notes.
	"Great/lullaby": (own) => ({
		behind: [
			...air("#2fb0d8"),
			...halo("#7ae0ff", 400),
			huge(own("spiral-shell", 320, { tint: "#ff9ac0", lightness: 1.12 }, "#ffe0f0"), 430, {
				angle: sway(1.4, -10, 10),
			}),
			...[0, 1].map(
				(row): Part => ({
					picture: billow("lullaby"),
					size: 270,
					n: 7,
					every: 0.02,
					spread: [1080, 0],
					at: [row * 70, FLOOR + 90 - row * 80],
					pivot: [0.5, 0.9],
					x: sway(1.4, -60 + row * 90, 50 - row * 90),
					y: "0 -40, .35 20, .7 -12, 1.05 16, 1.4 -40",
					scaleY: "0 0, .3 1 backOut, 1.1 1, 1.35 0",
					alpha: 0.85,
				}),
			),
		],
		before: [
			ripples("#a0f0ff"),
			...["#ff9ac0", "#ffffff", "#7ae0ff"].map(
				(tint, i): Part => ({
					picture: own("musical-notes", 100, { silhouette: tint }),
					size: 96,
					n: 5,
					every: 0.13,
					spread: [700, 140],
					at: [0, FLOOR + 30],
					delay: 0.2 + i * 0.06,
					x: sway(0.7, -24, 24),
					y: "0 0, .7 300 quadOut",
					scale: pop(0.7),
				}),
			),
			{
				picture: element.drop,
				size: 40,
				n: 14,
				every: 0.03,
				spread: [640, 160],
				at: [0, FLOOR],
				delay: STRIKE,
				y: "0 0, .25 190 quadOut, .55 0 quadIn",
				scale: "0 .4, .1 1, .5 1, .55 0",
			},
		],
	}),
	// Moonlight falls on the targets, and ice grows there.
	"Great/moonDew": (own) => ({
		behind: [
			...air("#6f9cff"),
			...halo("#4a78e0", 420),
			huge(own("crescent-moon", 340, {}, "#fff0b0"), 560, { at: [-20, 200], angle: "0 60, .3 0 backOut, 1.3 -8" }),
		],
		before: [
			pillars("#a8d0ff", 8),
			{ ...grows(element.shard, 6, 88), delay: STRIKE },
			{ ...grows(element.shard, 8, 50), delay: STRIKE + BEAT, angle: 14 },
			drifting(own("snowflake", 90, {}, "#c8f4ff"), 18, 64),
			...blaze("#8fe3ff"),
		],
	}),
	// Nine fires, one for each tail of a fox.
	"Great/foxfire": (own) => {
		// One picture serves both rings of fire below, so the flames that rush inward and those
		// that burst out again look the same.
		const fire = own("fire", 130, { hue: 165, lightness: 1.1 }, "#a0fff0");
		// The first ring hangs on `wheel`, which turns it and flattens it to an ellipse. Its fires
		// fly out to 440 and are back in the centre at `STRIKE`. The second ring starts 0.02 later
		// from radius 40, without the wheel, so the two read as one movement. Nine fires over 320
		// degrees stand 40 apart. A full 360 would put the last on top of the first.
		return {
			behind: [
				...air("#ff6a3c"),
				{
					picture: tail,
					size: [150, 400],
					pivot: [0.5, 1],
					n: 9,
					fan: [8, 172],
					aim: true,
					angle: `0 -90, ${STRIKE} -90, .5 -78, .7 -100, .9 -84, 1.1 -94`,
					at: [0, 60],
					scale: "0 0, .3 1.05 backOut, 1 1, 1.3 0 quadIn",
				},
				huge(own("doll-305007", 300, {}, "#ffe0b0"), 330, { at: [0, 160] }),
			],
			before: [
				{
					name: "wheel",
					at: [0, FLOOR + 70],
					angle: `0 0, .24 120 quadOut, .34 150, ${STRIKE + 0.02} 220 quadIn`,
					scaleY: 0.7,
				},
				{
					picture: fire,
					parent: "wheel",
					size: 150,
					n: 9,
					fan: [0, 320],
					out: `0 0, .16 420 backOut, .3 440, ${STRIKE} 0 quadIn`,
					scale: `0 0, .1 1, .38 1, .42 0`,
				},
				...clash("#2fe0c0", 460),
				{
					picture: fire,
					size: 130,
					n: 9,
					fan: [0, 320],
					uneven: 0.3,
					at: [0, FLOOR + 50],
					delay: STRIKE + 0.02,
					out: "0 40, .3 380 cubicOut, .62 420",
					scale: "0 .4, .12 1.2, .4 .9, .62 0",
					y: steady(0.62, 0, 70),
				},
				{ ...grows(element.flame, 9, 96), delay: STRIKE + BEAT },
				sparkles("#a0fff0"),
			],
		};
	},
	// Three waves roll over the targets, in front of a huge trident.
	"Great/breaker": (own) => ({
		behind: [...air("#2f7cff"), ...halo("#5ab8ff", 380), huge(own("trident-emblem", 320, {}, "#fff0a0"), 440)],
		before: [
			...[
				[560, 190, 0.06],
				[470, 20, 0],
				[600, -170, 0.1],
			].map(
				([size, y, delay]): Part => ({
					...crosses(billow("breaker"), size),
					at: [0, y],
					delay,
					x: "0 -1250, .34 -150 line, .5 160 line, .8 900 quadIn",
					y: "0 0, .1 24, .2 0, .3 24, .4 0, .5 20, .6 0",
					scaleY: "0 .7, .36 1.15, .8 .8",
					scale: ".7 1, .8 0",
					alpha: 0.92,
				}),
			),
			{ ...grows(element.splash, 7, 170), delay: STRIKE },
			tossed(element.drop, 18, 46, { angle: 0 }),
			ripples("#4fb3ff"),
		],
	}),
	// A bear's paw strikes, and honey splashes.
	"Great/honey": (own) => {
		// Both halves of the swarm come from this one call, so that they belong to the same
		// circling movement. They go at the start and the end of `before`, which lets the bees
		// pass behind the paw and then in front of it. Putting `bees.behind` into the outer
		// `behind` list would move it to the other skeleton, behind the figures.
		const bees = circles(own("honeybee", 110, {}, "#fff0a0"), 7, 92, { wide: 280, deep: 90, turns: 1.6 });
		// The paw lands at 0.14 + 0.24 = 0.38. The pot then drops and has turned to 175 degrees,
		// almost upside down, at the moment its fall ends. The clash, the splat and the flying
		// drops share the delay `STRIKE + BEAT * 2`, so they should be moved together.
		return {
			behind: [
				...air("#e09a2c"),
				...halo("#ffc84a", 420),
				huge(own("doll-305009", 340, { tint: "#e8941c", lightness: 1.08 }, "#ffe9a0"), 480),
			],
			before: [
				...bees.behind,
				{
					picture: paw,
					size: 400,
					at: [0, FLOOR + 74],
					delay: 0.14,
					y: "0 620, .24 0 quadIn",
					scale: "0 1.3, .24 1, .3 1.12 quadOut, .46 1, .56 0 quadIn",
					angle: "0 16, .24 0",
				},
				...clash("#ffb020", 330, STRIKE + BEAT * 2),
				{
					picture: splat,
					tint: "#ffb020",
					size: 480,
					at: [0, FLOOR],
					delay: STRIKE + BEAT * 2,
					scaleY: 0.6,
					scale: "0 .2, .1 1.05 quadOut, .4 1, .6 .9",
					alpha: ".35 .9, .6 0",
				},
				{
					picture: own("honey-pot", 200, {}, "#fff0a0"),
					size: 240,
					at: [0, FLOOR + 110],
					delay: STRIKE + BEAT + 0.06,
					y: "0 560, .16 0 quadIn",
					angle: "0 30, .16 175",
					scale: ".16 1, .34 1, .44 0 backIn",
				},
				tossed(element.drop, 12, 44, { picture: splat, tint: "#ffc23c", delay: STRIKE + BEAT * 2 }),
				...bees.before,
			],
		};
	},
	// Unicorns gallop across the field, and stars appear.
	"Great/gallop": (own) => ({
		behind: [...air("#b06aff"), sparkles("#ffffff", 26, { delay: 0, every: 0.035, spread: [1200, 420], at: [0, 150] })],
		before: [
			...[
				[-40, 460, 0.02],
				[190, 300, 0.16],
				[-210, 330, 0.24],
			].flatMap(([y, size, delay], i): Part[] => [
				{
					name: `run${i}`,
					at: [0, y],
					delay,
					x: "0 -1350, .72 1250 line",
					y: "0 0, .12 60 quadOut, .24 0 quadIn, .36 60 quadOut, .48 0 quadIn, .6 60 quadOut, .72 0 quadIn",
					angle: "0 10, .12 -8, .24 10, .36 -8, .48 10, .6 -8",
				},
				{
					picture: trail,
					parent: `run${i}`,
					size: [size * 2.6, size * 0.42],
					pivot: [1, 0.5],
					at: [-size * 0.1, -size * 0.1],
					alpha: 0.95,
				},
				{ picture: own("unicorn", 320, { flip: true }, "#ffffff"), parent: `run${i}`, size },
			]),
			{
				picture: own("glowing-star", 120, {}, "#fff0a0"),
				size: 120,
				n: 12,
				every: 0.035,
				spread: [680, 240],
				at: [0, FLOOR + 30],
				delay: STRIKE,
				y: "0 -30, .14 60 quadOut, .5 30",
				scale: "0 0, .12 1.2 backOut, .36 1, .5 0",
				angle: sway(0.5, -20, 20),
			},
			...clash("#d07bff", 300, STRIKE + 0.02),
			sparkles("#fff0c0", 12),
		],
	}),
	// Light and drops of dew fall in front of a huge drop and a row of flowers.
	"Great/dew": (own) => ({
		behind: [
			...air("#4fc070"),
			...halo("#ffe9a0", 400),
			huge(own("droplet", 320, {}, "#e0ffff"), 440),
			{
				picture: own("blossom", 150, {}, "#ffffff"),
				size: 170,
				n: 8,
				every: 0.03,
				spread: [900, 60],
				at: [0, 30],
				pivot: [0.5, 0.95],
				scaleY: "0 0, .2 1.1 backOut, 1.1 1, 1.3 0",
				angle: sway(1.4, -8, 8),
			},
		],
		before: [
			pillars("#ffe27a", 6, { size: [90, 900] }),
			{ ...falls(element.drop, 12, 54), x: 0, delay: STRIKE - 0.2, angle: 0 },
			{
				picture: twinkle,
				tint: "#ffffff",
				size: 110,
				n: 12,
				every: 0.06,
				spread: [540, 230],
				at: [0, FLOOR + 20],
				delay: STRIKE,
				scale: pop(0.35),
				angle: steady(0.35, 0, 60),
			},
			drifting(petal, 18, 32, { tint: "#ff9ac8" }),
			wave("#a0ffb8", 900, 0.7, { at: [0, FLOOR], scaleY: 0.36, n: 3, every: 0.14, delay: STRIKE }),
			{
				picture: glow,
				add: true,
				tint: "#a0ffb8",
				size: [900, 300],
				at: [0, FLOOR],
				delay: STRIKE,
				alpha: "0 0, .1 .8, .8 0",
			},
		],
	}),
};
