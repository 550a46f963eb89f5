import { steady, sway } from "../../keys";
import type { Part } from "../../skeleton";
import { confetti, pop } from "../parts";
import { glow, puff, streak } from "../pieces";
import { card, chain, element, whirlwind } from "./shapes";
import {
	air,
	BEAT,
	CHEST,
	clash,
	type DrawPicture,
	drifting,
	FLOOR,
	grows,
	halo,
	huge,
	ripples,
	type SkillEffect,
	STRIKE,
	sparkles,
	tossed,
} from "./skillParts";

/** One skill animation for each of the demons' best heroes, by the effect's name. */
export const demons: Record<string, (own: DrawPicture) => SkillEffect> = {
	// A volcano erupts, and an axe strikes.
	"Great/eruption": (own) => ({
		behind: [
			...air("#ff3a1e"),
			{
				picture: own("volcano", 360, {}, "#ff9a4a"),
				size: 620,
				pivot: [0.5, 0.9],
				at: [0, -20],
				scale: "0 .3, .26 1 backOut, 1.05 1, 1.3 1.1",
				alpha: "0 0, .1 1, 1.05 1, 1.3 0",
				x: `${STRIKE} 0, .44 -9, .48 9, .52 -9, .56 9, .6 -7, .66 5, .72 0`,
			},
			{
				picture: element.fireball,
				size: 96,
				n: 14,
				every: 0.03,
				fan: [40, 140],
				uneven: 0.4,
				at: [0, 330],
				delay: STRIKE - 0.1,
				out: "0 0, .6 640 quadOut",
				y: "0 0, .6 -420 quadIn",
				angle: steady(0.6, 0, 300),
				scale: "0 .4, .1 1, .5 1, .6 0",
			},
		],
		before: [
			...clash("#ff8a3c", 420),
			{
				picture: own("axe", 320, { flip: true }, "#ffb060"),
				size: 540,
				pivot: [0.2, 0.95],
				at: [-290, FLOOR - 60],
				angle: `0 10, .2 86 quadOut, .3 92, ${STRIKE} -44 cubicIn, .5 -38, .62 -40, .72 -20`,
				scale: "0 0, .14 1 backOut, .62 1, .74 0 backIn",
			},
			{ ...grows(element.flame, 11, 130), delay: STRIKE + 0.1 },
			tossed(element.rock, 12, 66),
			...clash("#ff3a1e", 300, STRIKE + 2 * BEAT),
		],
	}),
	// Cards fan out, and more of them fall on the targets.
	"Great/perfectPlan": () => {
		return {
			behind: [
				...air("#7a3ae0"),
				...[-2, -1, 0, 1, 2].map(
					(i): Part => ({
						picture: card,
						size: 250,
						pivot: [0.5, 1.25],
						at: [0, -90],
						angle: `0 0, .12 0, .34 ${-i * 27} backOut, 1.1 ${-i * 29}`,
						scale: `0 .3, .14 1 backOut, ${STRIKE} .95, .46 1.12 quadOut, .62 1, 1.1 1.04, 1.35 1.3`,
						alpha: "0 0, .08 1, 1.05 1, 1.35 0",
					}),
				),
			],
			before: [
				...Array.from(
					{ length: 12 },
					(_, i): Part => ({
						picture: card,
						size: 84,
						at: [-270 + i * 49, FLOOR + ((i * 5) % 7) * 34 - 90],
						delay: STRIKE - 0.2 + i * 0.035,
						x: `0 ${270 - i * 49}, .2 0 quadIn`,
						y: "0 330, .2 40 quadIn",
						angle: steady(0.2, i * 30, i * 30 + 420),
						scaleX: "0 1, .05 .2, .1 1, .15 .2, .2 1",
						scale: ".2 1, .22 0",
					}),
				),
				{ ...grows(element.darkTalon, 10, 66), angle: 10 },
				{
					picture: element.voidOrb,
					size: 170,
					n: 7,
					every: 0.05,
					spread: [560, 210],
					at: [0, FLOOR + 40],
					delay: STRIKE,
					scale: "0 .2, .1 1.1 quadOut, .3 .9, .42 0 backIn",
					angle: steady(0.42, 0, 300),
				},
				ripples("#8d6bd8"),
				sparkles("#e0b0ff"),
			],
		};
	},
	// A hand fan waves once and sends three whirlwinds.
	"Great/mountainWind": (own) => ({
		behind: [
			...air("#3fb89a"),
			{
				picture: streak,
				tint: "#c8fff0",
				size: [420, 12],
				n: 26,
				every: 0.035,
				spread: [300, 620],
				at: [0, 70],
				x: "0 -1000, .4 900 line",
				alpha: "0 0, .1 .8, .3 .8, .4 0",
			},
		],
		before: [
			{
				picture: own("folding-hand-fan", 340, { flip: true }, "#ffd0c0"),
				size: 560,
				pivot: [0.5, 0.5],
				at: [-430, 60],
				angle: `0 60, .24 96 quadOut, .3 100, ${STRIKE} -50 cubicIn, .6 -40, .8 -50`,
				scale: "0 0, .16 1 backOut, .7 1, .84 0 backIn",
			},
			...[
				[-60, 380, 0],
				[80, 470, 0.08],
				[-190, 420, 0.14],
			].map(
				([y, size, late]): Part => ({
					picture: whirlwind,
					size,
					pivot: [0.5, 0.95],
					at: [0, y - 150],
					delay: STRIKE - 0.1 + late,
					x: "0 -520, .16 -120 quadOut, .6 180, .85 700 quadIn",
					angle: "0 -10, .12 10, .24 -10, .36 10, .48 -10, .6 10, .72 -10",
					scale: "0 .3, .16 1, .75 1, .85 0",
					scaleX: "0 1, .1 .8, .2 1.1, .3 .8, .4 1.1, .5 .8, .6 1.1, .7 .8",
				}),
			),
			{
				...drifting(own("maple-leaf", 90, {}, "#ffd0c0"), 18, 70),
				delay: STRIKE - 0.1,
				x: "0 -700, .9 760 line",
				angle: steady(0.9, 0, 700),
			},
		],
	}),
	// A dragon breathes dark fire over the targets.
	"Great/blackBreath": (own) => ({
		behind: [
			...air("#7a1ee0"),
			{
				picture: glow,
				add: true,
				tint: "#b03aff",
				size: [1300, 360],
				at: [60, FLOOR + 30],
				delay: STRIKE - 0.05,
				alpha: "0 0, .1 1, .5 .9, .8 0",
			},
		],
		before: [
			{
				picture: own("doll-505006", 360, { hue: 8 }, "#d080ff"),
				size: 560,
				at: [-520, 110],
				x: `0 -500, .24 0 backOut, .32 -40, ${STRIKE} 50 quadIn, .9 30, 1.1 -500 quadIn`,
				angle: `0 0, .32 12, ${STRIKE} -10, .9 -8`,
				scale: "0 .6, .3 1.05, .42 1.15, .9 1.1",
				alpha: ".9 1, 1.1 0",
			},
			...["#2a0a4c", "#8a2cf0", "#ff4a8c"].map(
				(tint, i): Part => ({
					picture: puff,
					tint,
					size: 230 - i * 55,
					n: 22,
					every: 0.022,
					fan: [-13 + i * 3, 9 - i * 3],
					uneven: 0.12,
					at: [-400, 50],
					delay: STRIKE - 0.08,
					out: "0 0, .34 1050 line",
					scale: "0 .3, .2 1, .34 1.5",
					alpha: "0 0, .03 1, .24 .95, .34 0",
				}),
			),
			{
				picture: own("fire", 150, { tint: "#a040ff", lightness: 0.9 }, "#ff80d0"),
				size: 150,
				n: 11,
				every: 0.035,
				pivot: [0.5, 0.95],
				spread: [640, 200],
				at: [20, FLOOR],
				delay: STRIKE + 0.04,
				scaleY: "0 0, .1 1.2, .22 .9, .34 1.2, .46 .9, .6 0",
				scaleX: "0 .5, .1 1",
			},
			tossed(own("gem-stone", 80, { hue: 130 }, "#ffb0e0"), 9, 62),
		],
	}),
	// Chains cross over the targets, and a lock appears where they meet.
	"Great/longNight": (own) => ({
		behind: [
			...air("#4a2ac0"),
			{
				picture: element.voidOrb,
				size: 700,
				at: [0, FLOOR],
				scaleY: 0.42,
				alpha: "0 0, .2 .9, 1 .9, 1.3 0",
				scale: "0 .2, .35 1 quadOut, 1.1 1, 1.35 .2",
			},
			huge(own("locked", 300, { tint: "#a070ff", lightness: 1.1 }, "#e0c8ff"), 420),
		],
		before: [
			...[
				[24, 0],
				[-22, 0.05],
				[62, 0.1],
				[-58, 0.15],
				[4, 0.2],
			].flatMap(([angle, late], i): Part[] => [
				{ name: `pull${i}`, at: [0, FLOOR + 60], angle },
				{
					picture: chain,
					parent: `pull${i}`,
					size: [1500, 100],
					delay: STRIKE - 0.22 + late,
					x: `0 ${i % 2 ? 1600 : -1600}, .18 0 quadOut, .62 0, .82 ${i % 2 ? -2400 : 2400} quadIn`,
					y: "0 0, .18 -10, .22 10, .26 -8, .3 6, .36 0",
					scaleY: ".18 1, .22 .7, .3 1",
				},
			]),
			...clash("#8d6bd8", 340, STRIKE + BEAT),
			{
				picture: own("locked", 240, {}, "#ffe9a0"),
				size: 280,
				at: CHEST,
				delay: STRIKE + BEAT,
				scale: "0 2.4, .1 1 quadIn, .16 1.14, .2 1, .38 1, .46 0 backIn",
				alpha: "0 0, .05 1",
			},
			...clash("#b070ff", 260, STRIKE + 2 * BEAT),
		],
	}),
	// Presents appear near the targets, and a genie pulls them to himself.
	"Great/wishBack": (own) => ({
		behind: [
			...air("#3a6cff"),
			...["#5a2cc0", "#b050ff"].map(
				(tint, i): Part => ({
					picture: puff,
					tint,
					size: 250 - i * 70,
					n: 14,
					every: 0.03,
					fan: [-70, -20],
					uneven: 0.5,
					at: [-420, 330],
					out: "0 60, .5 720 quadOut",
					scale: "0 .3, .4 1.1, .8 1.4",
					alpha: "0 0, .1 .9, .6 .8, .8 0",
				}),
			),
			...halo("#ffd06a", 330, { at: [-300, 210] }),
			huge(own("doll-505008", 340, {}, "#ffe9a0"), 430, { at: [-300, 190], angle: sway(1.4, -8, 8) }),
		],
		before: [
			...[
				own("wrapped-gift", 100, {}, "#ffe9a0"),
				own("coin", 100, {}, "#ffe9a0"),
				own("heart-suit", 100, {}, "#ffd0e0"),
				own("gem-stone", 100, {}, "#d0f0ff"),
			].map(
				(picture, i): Part => ({
					picture,
					size: 104,
					n: 5,
					every: 0.05,
					fan: [-64 + i * 4, -16 + i * 4],
					uneven: 0.35,
					at: [-300, 210],
					delay: STRIKE - 0.08 + i * 0.04,
					out: "0 640, .12 700 quadOut, .46 40 quadIn",
					angle: steady(0.46, 0, 360),
					scale: "0 0, .1 1.1 backOut, .3 1, .46 .1",
				}),
			),
			...clash("#b060ff", 300),
			{
				picture: streak,
				add: true,
				tint: "#d8a0ff",
				size: [300, 14],
				n: 16,
				fan: [-74, -6],
				aim: true,
				uneven: 0.3,
				at: [-300, 210],
				delay: STRIKE,
				every: 0.02,
				out: "0 760, .3 80 quadIn",
				scaleX: -1,
				alpha: "0 0, .05 .9, .28 .9, .3 0",
			},
			{
				picture: element.runes,
				size: 170,
				n: 6,
				every: 0.04,
				spread: [560, 210],
				at: [0, FLOOR + 30],
				delay: STRIKE,
				scale: pop(0.4),
				angle: steady(0.4, 0, 160),
			},
		],
	}),
	// A laughing and a weeping mask, which change places after the strike.
	"Great/comedy": (own) => ({
		behind: [
			...air("#3fb070"),
			...halo("#c8ff7a", 420),
			huge(own("performing-arts", 360, {}, "#ffffff"), 540, {
				scaleX: `0 1, ${STRIKE} 1, .47 0 quadIn, .54 -1 quadOut, .8 -1, .87 0 quadIn, .94 1 quadOut`,
				angle: "0 -10, .2 10, .4 -6, .6 8, .8 -8, 1 6",
			}),
			{
				picture: own("balloon", 130, {}, "#ffd0d8"),
				size: 120,
				n: 7,
				every: 0.04,
				spread: [1000, 60],
				at: [0, 0],
				y: "0 -60, 1.1 420 quadOut",
				x: sway(1.2, -24, 24),
				scale: pop(1.15),
			},
		],
		before: [
			...confetti(620, 0.95, { delay: STRIKE, at: [-160, FLOOR] }),
			...confetti(620, 0.95, { delay: STRIKE + BEAT, at: [160, FLOOR] }),
			ripples("#c8ff7a"),
			{
				picture: element.blister,
				size: 84,
				n: 10,
				every: 0.03,
				spread: [640, 180],
				at: [0, FLOOR],
				delay: STRIKE,
				y: "0 0, .5 280 quadOut",
				scale: "0 .2, .4 1, .49 1.4, .5 0",
			},
		],
	}),
};
