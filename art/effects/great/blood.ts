import { steady, sway } from "../../keys";
import type { Part } from "../../skeleton";
import { wave } from "../parts";
import { glow, puff } from "../pieces";
import { element, petal, shuriken } from "./shapes";
import {
	air,
	BEAT,
	blaze,
	CHEST,
	circles,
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

/** One skill animation for each of the blood camp's best heroes, by the effect's name. */
export const blood: Record<string, (own: DrawPicture) => SkillEffect> = {
	// Roses circle around the targets, below a red moon.
	"Great/waltz": (own) => {
		const roses = circles(own("rose", 150), 9, 128, { turns: 1.1 });
		return {
			behind: [
				...air("#ff4d6d"),
				...halo("#ff3b5c", 430),
				huge(own("full-moon", 300, { tint: "#ff2448", lightness: 0.95 }, "#ff8098"), 440),
				...roses.behind,
			],
			before: [
				ripples("#ff8098"),
				...roses.before,
				...[-1, 1].map((side) => ({ ...grows(element.redTalon, 6, 74), x: side * 46, angle: side * -18 })),
				drifting(petal, 18, 34, { tint: "#ff3458" }),
				...blaze("#ff4d6d"),
			],
		};
	},
	// Five fast thrusts with a dagger.
	"Great/duel": (own) => ({
		behind: [
			...air("#ff4d6d"),
			...halo("#ff3b5c", 380),
			huge(own("crossed-swords", 300, { tint: "#d0203c", lightness: 1.1 }, "#ff8098"), 400),
		],
		before: [
			...[14, -16, 34, -36, 0].flatMap((angle, i): Part[] => {
				const delay = STRIKE - 0.1 + i * 0.1;
				return [
					{ name: `thrust${i}`, at: CHEST, angle },
					{
						picture: own("dagger", 190, { turn: -135 }, "#ff5a78"),
						parent: `thrust${i}`,
						size: 230,
						delay,
						x: "0 -760, .1 -60 quadIn, .16 130, .26 420 quadIn",
						scale: ".16 1, .28 0",
						alpha: "0 0, .03 1",
					},
					...gash(i === 4 ? "#ff2448" : "#ff8098", 0, delay + 0.07, { parent: `thrust${i}` }),
				];
			}),
			...clash("#ff4d6d", 330, STRIKE + 0.42),
			tossed(petal, 16, 34, { tint: "#ff3458", delay: STRIKE + 0.3 }),
		],
	}),
	// A wolf leaps at the target, in front of a full moon.
	"Great/hunt": (own) => ({
		behind: [
			...air("#5fd8c8"),
			...halo("#bdf5ff", 420),
			huge(own("full-moon", 300, { tint: "#b8e8ff", lightness: 1.12 }), 430),
		],
		before: [
			{
				picture: own("doll-105006", 300, { tint: "#3fa8c8", lightness: 1.1 }, "#e0ffff"),
				size: 430,
				delay: 0.12,
				x: "0 -620, .26 -70 quadIn, .34 20, .6 60",
				y: "0 120, .14 210 quadOut, .28 0 quadIn",
				scale: "0 .4, .26 1.1 quadIn, .34 1.25 quadOut, .44 1.2, .62 1.5 quadIn",
				alpha: "0 0, .08 1, .4 1, .6 0",
				angle: "0 14, .28 -12",
			},
			...[-1, 0, 1].flatMap((i) => gash("#18d8b0", -58, STRIKE + 0.03 + (i + 1) * 0.015, { at: [i * 92, FLOOR + 80] })),
			...[-1, 0, 1].flatMap((i) => gash("#1890f0", 58, STRIKE + BEAT + (i + 1) * 0.015, { at: [i * 92, FLOOR + 80] })),
			...clash("#3fd8c0", 260, STRIKE),
			tossed(element.gust, 7, 64),
		],
	}),
	// Shadowy figures appear around the target, one after the other, and throwing stars hit it.
	"Great/shades": (own) => ({
		behind: [
			...air("#5a3ad0"),
			{
				picture: puff,
				tint: "#4a34a0",
				size: 300,
				n: 9,
				every: 0.03,
				spread: [760, 240],
				at: [0, FLOOR + 60],
				scale: "0 .2, .25 1 quadOut, 1 1.2, 1.35 1.5",
				alpha: "0 0, .15 .9, .75 .8, 1 0",
			},
		],
		before: [
			...[
				[-230, 40, 0],
				[220, 10, 0.1],
				[-60, 190, 0.2],
				[90, -170, 0.3],
			].map(
				([x, y, delay]): Part => ({
					picture: own("doll-105007", 260, { tint: "#5a34d8", lightness: 0.8 }, "#b890ff"),
					size: 250,
					at: [x, FLOOR + 60 + y],
					delay: delay + 0.1,
					x: `0 ${x * 0.8}, .1 0 quadOut, .3 ${-x * 0.7} quadIn`,
					scale: "0 .7, .1 1.05",
					alpha: "0 0, .05 1, .22 .9, .32 0",
					scaleX: x > 0 ? -1 : 1,
				}),
			),
			{
				picture: shuriken,
				size: 104,
				n: 12,
				every: 0.035,
				fan: [0, 330],
				at: CHEST,
				delay: STRIKE - 0.18,
				out: "0 760, .18 0 quadIn",
				angle: steady(0.18, 0, 500),
				scale: ".17 1, .2 0",
			},
			...gash("#a070ff", 82, STRIKE + BEAT, { at: CHEST }),
			...gash("#a070ff", -6, STRIKE + 2 * BEAT, { at: CHEST }),
			...clash("#8a4cf0", 300, STRIKE + 2 * BEAT),
		],
	}),
	// A huge ghost screams.
	"Great/scream": (own) => ({
		behind: [
			...air("#6fb8ff"),
			huge(own("doll-105008", 340, { lightness: 1.05 }, "#a8e4ff"), 500, {
				angle: `0 -4, ${STRIKE} -6, .44 5, .52 -5, .6 5, .68 -4, .76 3, .9 0`,
			}),
		],
		before: [
			wave("#c8f4ff", 1250, 0.5, { n: 5, every: 0.09, delay: STRIKE, at: [0, 90] }),
			...blaze("#8fe3ff"),
			{ ...tossed(own("ghost", 110, {}, "#a8e4ff"), 8, 110), angle: sway(0.7, -14, 14), y: "0 0, .7 150 quadOut" },
			grows(element.shard, 9, 66),
			{
				picture: glow,
				add: true,
				tint: "#a8e4ff",
				size: [900, 200],
				at: [0, FLOOR],
				delay: STRIKE,
				alpha: ".3 .8, .8 0",
			},
		],
	}),
	// A huge pumpkin falls in front of a row of candles and bursts into flames.
	"Great/candles": (own) => ({
		behind: [
			...air("#ff8a3c"),
			{
				picture: own("candle", 130, {}, "#ffb040"),
				size: 150,
				n: 9,
				every: 0.03,
				spread: [900, 40],
				at: [0, 60],
				pivot: [0.5, 1],
				scaleY: "0 0, .12 1.1 backOut, 1 1, 1.2 0",
				alpha: "0 0, .05 1",
			},
			{
				picture: glow,
				add: true,
				tint: "#ffb040",
				size: 190,
				n: 9,
				every: 0.03,
				spread: [900, 40],
				at: [0, 190],
				delay: 0.1,
				scale: "0 0, .1 1, .2 .8, .3 1.1, .4 .85, .5 1.1, .6 .8, .7 1, 1 0",
			},
		],
		before: [
			{
				picture: own("jack-o-lantern", 300, {}, "#ffd060"),
				size: 400,
				pivot: [0.5, 0.92],
				at: [-20, FLOOR - 60],
				delay: 0.14,
				y: "0 760, .26 0 quadIn",
				scaleY: "0 1.15, .26 1.15, .3 .7 quadOut, .38 1.12, .46 1",
				scaleX: ".26 .92, .3 1.25 quadOut, .38 .92, .46 1",
				scale: ".46 1, .54 1.14, .6 0 quadIn",
			},
			ripples("#ffb040"),
			{ ...grows(element.flame, 12, 120), delay: STRIKE + BEAT + 0.12 },
			...clash("#ff8a3c", 460, STRIKE + 2 * BEAT - 0.06, [-20, FLOOR + 80]),
			tossed(element.flame, 12, 60, { delay: STRIKE + 2 * BEAT }),
		],
	}),
	// Hearts circle around the targets, below a huge wine glass.
	"Great/toast": (own) => {
		const hearts = circles(own("heart-suit", 100, {}, "#ffb0c8"), 8, 78, { turns: 1, wide: 320 });
		return {
			behind: [
				...air("#ff5a9c"),
				...halo("#ff8ab8", 420),
				huge(own("wine-glass", 320, {}, "#ffc0d8"), 470, {
					angle: `0 -26, .3 12 quadOut, ${STRIKE} 10, .5 -14, .7 6, .9 0`,
				}),
				...hearts.behind,
			],
			before: [
				pillars("#ff7aa8", 6),
				ripples("#ffb0c8"),
				...hearts.before,
				{ ...drifting(petal, 16, 34, { tint: "#ff6a98" }), y: steady(0.9, -260, 60) },
				sparkles("#ffe0ee"),
			],
		};
	},
};
