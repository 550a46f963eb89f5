/*
 * Describes animations in which one large drawing usually stands behind the figures while the hits
 * play in front of them. The functions only return data, and `great` in great.ts turns the two
 * lists into skeletons and fades both out at the end. It merges this map after the one in elves.ts
 * and before the one in demons.ts, and a later entry with the same name silently replaces an
 * earlier one, so names must be unique across all the maps. Effects with several hits place them
 * at `STRIKE` plus multiples of `BEAT`, and the matching parts have to keep the same delay.
 */
import { steady, sway } from "../../keys";
import type { Part } from "../../skeleton";
import { pop, spokes, wave } from "../parts";
import { glow } from "../pieces";
import { element, gavel, greatsword, wing } from "./shapes";
import {
	air,
	BEAT,
	blaze,
	CHEST,
	clash,
	type DrawPicture,
	drifting,
	FLOOR,
	gash,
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

/** One skill animation for each of the gods' best heroes, by the effect's name. */
export const gods: Record<string, (own: DrawPicture) => SkillEffect> = {
	// A huge sun that puts on sunglasses.
	"Great/noon": (own) => ({
		behind: [
			...air("#ff8a2c"),
			...halo("#ffc23c", 620),
			huge(own("sun", 340, {}, "#fff0a0"), 560, { angle: steady(1.4, 0, 40) }),
			{
				picture: own("sunglasses", 280, {}, "#ffe9a0"),
				size: 380,
				at: [0, 205],
				delay: 0.12,
				y: "0 420, .22 -16 quadIn, .3 0",
				angle: "0 50, .22 -4, .3 0",
				alpha: "0 0, .02 1, .92 1, 1.1 0",
				scale: `.28 1, .34 1.16 quadOut, .5 1.04, .94 1.1, 1.2 1.3`,
			},
		],
		before: [
			pillars("#ff9a1e", 6, { size: [130, 1000], every: 0.03 }),
			...blaze("#ffb020"),
			{ ...grows(element.flame, 11, 92), delay: STRIKE + BEAT },
			{
				picture: glow,
				add: true,
				tint: "#ff8a3c",
				size: [1300, 420],
				at: [0, FLOOR],
				delay: STRIKE,
				alpha: "0 0, .1 .9, .9 0",
				scaleY: sway(0.3, 1, 1.2),
			},
		],
	}),
	// A judge's hammer strikes once.
	"Great/verdict": (own) => ({
		behind: [
			...air("#d8a02c"),
			...halo("#ffe27a", 420),
			huge(own("balance-scale", 340, {}, "#fff6d0"), 540, { angle: `0 -14, .2 12, ${STRIKE} -10, .5 6, .7 -3, .9 0` }),
		],
		before: [
			...clash("#ffb020", 420, STRIKE, [40, FLOOR + 50]),
			{
				picture: gavel,
				size: 520,
				pivot: [0.06, 0.94],
				at: [-330, FLOOR - 60],
				angle: `0 20, .22 74 quadOut, .3 78, ${STRIKE} -26 cubicIn, .5 -20, .8 -24, .95 0`,
				scale: "0 0, .14 1 backOut, .82 1, .95 0 backIn",
			},
			wave("#fff0a0", 1300, 0.5, { at: [40, FLOOR], scaleY: 0.4, n: 3, every: 0.1, delay: STRIKE }),
			spokes("#fff6d0", 16, 620, 0.4, { at: [40, FLOOR + 30], delay: STRIKE }),
			tossed(element.spark, 12, 70),
		],
	}),
	// A phoenix rises from flames.
	"Great/rebirth": (own) => ({
		behind: [
			...air("#ff5a2c"),
			{ name: "ring", at: [0, FLOOR], scaleY: 0.45 },
			...["#ff5a1e", "#ffd23f"].map(
				(tint, i): Part => ({
					picture: glow,
					add: true,
					parent: "ring",
					tint,
					size: 1000 - i * 360,
					scale: "0 .1, .35 1 quadOut, 1.1 1.1",
					alpha: "0 0, .1 .9, 1 .8, 1.3 0",
				}),
			),
			{
				picture: element.flame,
				size: 150,
				n: 12,
				every: 0.02,
				spread: [1000, 60],
				at: [0, 0],
				pivot: [0.5, 0.95],
				scaleY: "0 0, .16 1.2, .3 .85, .44 1.25, .6 .9, .76 1.2, .92 .9, 1.1 1, 1.3 0",
			},
		],
		before: [
			{
				picture: own("phoenix-bird", 360, {}, "#ffe27a"),
				size: 620,
				x: "0 -300, .3 -60 quadOut, .5 20, 1.1 260 quadIn",
				y: `0 -420, .3 90 quadOut, .5 130, 1.1 620 quadIn`,
				scale: "0 .2, .3 1 quadOut, .42 1.12, 1.1 1.2",
				scaleX: "0 1, .1 .7, .2 1.1, .3 .75, .42 1.15 quadOut, .54 .8, .66 1.1, .78 .8, .9 1.1",
				alpha: "0 0, .06 1, .6 1, 1 .0",
			},
			...blaze("#ff9a2c"),
			{
				...drifting(own("feather", 110, { tint: "#ff6a1e", lightness: 1.2 }, "#ffe27a"), 14, 90),
				angle: sway(0.9, -60, 60),
			},
			{ ...grows(element.flame, 13, 110), delay: STRIKE },
			ripples("#ff8a3c"),
		],
	}),
	// A golden shield comes down. Behind it, a lion roars.
	"Great/pride": (own) => ({
		behind: [
			...air("#d8902c"),
			...halo("#ffc84a", 460),
			huge(own("doll-405006", 340, { tint: "#ffb020", lightness: 1.1 }, "#fff0a0"), 540, {
				x: `${STRIKE + BEAT} 0, .64 -12, .68 12, .72 -12, .76 12, .8 -10, .84 8, .9 0`,
			}),
		],
		before: [
			{
				picture: own("shield", 300, { hue: 195 }, "#fff0a0"),
				size: 380,
				at: [-40, FLOOR + 60],
				delay: 0.12,
				y: "0 700, .26 0 quadIn",
				scaleY: ".26 1, .3 .85 quadOut, .36 1",
				scale: ".4 1, .5 1.4, .56 1.7",
				alpha: ".4 1, .56 0",
			},
			{ ...grows(element.crag, 8, 170), delay: STRIKE },
			spokes("#ffe9a0", 18, 760, 0.36, { at: [0, 120], delay: STRIKE + BEAT }),
			spokes("#ffffff", 18, 820, 0.36, { at: [0, 120], delay: STRIKE + 2 * BEAT }),
			...clash("#ffb020", 320, STRIKE, [-40, FLOOR + 40]),
			tossed(element.rock, 14, 62, { delay: STRIKE + BEAT }),
		],
	}),
	// Lightning strikes the targets three times.
	"Great/throne": (own) => ({
		behind: [
			...air("#5a6cff"),
			...halo("#a0b8ff", 400),
			huge(own("crown", 300, {}, "#fff0a0"), 400),
			{
				picture: element.stormCloud,
				size: 330,
				n: 7,
				every: 0.02,
				spread: [1100, 80],
				at: [0, 390],
				x: sway(1.4, -40, 40),
				scale: "0 .2, .2 1 backOut, 1.1 1, 1.35 0",
			},
		],
		before: [-170, 190, 0].flatMap((x, i): Part[] => {
			// The array gives the places in the order in which they are struck: left at `STRIKE`,
			// right one `BEAT` later, and the middle after two. Reordering it changes the timing
			// and also which bolt is the big one.
			const delay = STRIKE + i * BEAT;
			// The last bolt, in the middle, is the heaviest. The number sets the width of the bolt
			// and the size of its clash, while the height stays 860 for all three.
			const size = i === 2 ? 300 : 210;
			// The flash drops to .1 and jumps back to .4 before it ends, which reads as a flicker.
			// The bolt is mirrored between .07 and .071, and again at .131. The keys lie so close
			// together that it seems to jump, where a longer gap would show it being squeezed
			// flat. Its pivot near the lower end keeps the foot on the same spot when it flips.
			// `lightFirst` draws the flashes of all three strikes before the bolts, so a later
			// flash doesn't cover an earlier bolt.
			return [
				{
					picture: glow,
					add: true,
					tint: "#a0b8ff",
					size: [1900, 1300],
					delay,
					alpha: "0 .55, .03 .55, .06 .1, .08 .4, .16 0",
				},
				{
					picture: element.bolt,
					size: [size, 860],
					pivot: [0.28, 0.98],
					at: [x, FLOOR - 20],
					delay,
					scaleX: "0 1, .07 1, .071 -1, .13 -1, .131 1",
					alpha: "0 1, .19 1, .2 0",
				},
				...clash("#ffd23f", size, delay, [x, FLOOR + 10]),
				tossed(element.bolt, 6, 30, { at: [x, FLOOR], delay }),
			];
		}),
	}),
	// Lanterns rise into the sky.
	"Great/lanterns": (own) => {
		// Made once and used by both groups, which differ just in size, number and motion.
		const lantern = own("red-paper-lantern", 150, {}, "#ffd06a");
		// Returns a glow and a lantern for each place. Both get the same `n`, `spread` and motion,
		// since otherwise the lights would drift away from their lanterns. The glow is 2.4 times
		// as large, so a lantern of 130 has a light of 312. `more` is spread last and overrides
		// the rest: a `size` in it would make both parts equally large.
		const rising = (n: number, size: number, more: Part): Part[] => [
			{ picture: glow, add: true, tint: "#ffa03c", size: size * 2.4, n, spread: [960, 240], ...more },
			{ picture: lantern, size, n, spread: [960, 240], ...more },
		];
		// Two layers give depth. Twelve small lanterns climb 390 behind the figures, and nine of
		// about twice the size climb 540 in front, swaying the opposite way. The copies start one
		// after another: the last small one at 11 * 0.03 = 0.33, the last large one at 0.06 + 8 *
		// 0.05 = 0.46. Lengthening a rise therefore moves the end of the whole group, and the time
		// in `pop` has to grow with it.
		return {
			behind: [
				...air("#e0702c"),
				...halo("#ffb060", 360),
				huge(own("lotus", 320, {}, "#ffe0f0"), 420),
				...rising(12, 66, {
					at: [0, 60],
					every: 0.03,
					y: "0 -60, 1.1 330 quadOut",
					x: sway(1.2, -16, 16),
					scale: pop(1.15),
				}),
			],
			before: [
				...rising(9, 130, {
					at: [0, FLOOR - 60],
					every: 0.05,
					delay: 0.06,
					y: "0 -120, .95 420 quadOut",
					x: sway(1, 20, -20),
					scale: pop(0.95),
				}),
				ripples("#ffd06a"),
				sparkles("#fff0c0", 14),
			],
		};
	},
	// Two cuts form a cross of light, and a sword falls on it.
	"Great/dawnCross": (own) => ({
		behind: [
			...air("#ffb04a"),
			...halo("#ffe9b0", 520),
			...[-1, 1].map(
				(side): Part => ({
					picture: wing,
					size: 420,
					pivot: [0.1, 0.9],
					at: [side * 30, 40],
					scaleX: side,
					angle: `0 ${side * -70}, .3 ${side * 6} backOut, .42 ${side * -12}, .56 ${side * 8} quadOut, 1 0`,
					scale: "0 .2, .3 1 backOut, .95 1, 1.2 1.2",
					alpha: "0 0, .1 1, .95 1, 1.2 0",
				}),
			),
		],
		before: [
			...gash("#ffc23c", 0, STRIKE - 0.04, { at: CHEST, scaleX: 1.6, scaleY: 1.8 }),
			...gash("#ffc23c", -90, STRIKE + BEAT - 0.04, { at: CHEST, scaleX: 1.6, scaleY: 1.8 }),
			{
				picture: element.spark,
				size: 620,
				at: CHEST,
				delay: STRIKE + BEAT,
				scale: "0 .1, .08 1 quadOut, .2 .85, .3 0 quadIn",
			},
			{
				picture: greatsword,
				size: [200, 646],
				pivot: [0.5, 0.96],
				at: [0, FLOOR],
				delay: STRIKE + BEAT,
				y: "0 900, .2 0 quadIn",
				scaleX: ".2 1, .5 1, .6 0",
			},
			...clash("#ffb020", 380, STRIKE + 2 * BEAT, [0, FLOOR + 20]),
			{
				...drifting(own("feather", 90, { tint: "#fff0c0", lightness: 1.5 }, "#ffffff"), 12, 74),
				angle: sway(0.9, -50, 50),
			},
		],
	}),
};
