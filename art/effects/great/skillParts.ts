// The building blocks for the effects of great skills, the special skills of the best heroes. The first hit lands
// STRIKE seconds after the start, and further hits follow at intervals of BEAT seconds. The origin is near the middle
// of the targets, a little above the ground. If the targets are opponents, the attacker stands to their left.
import { darker, lighter } from "../../colour";
import type { Look } from "../../drawing";
import { drawing } from "../../drawing";
import { type Keys, rounded, steady } from "../../keys";
import type { PictureRecipe } from "../../Recipe";
import type { Part } from "../../skeleton";
import { shadowed } from "../../svg";
import { shower, wave } from "../parts";
import { beam, glow, piece, rays, streak, twinkle } from "../pieces";
import { impact } from "../strikes";
import { slit } from "./shapes";

export const STRIKE = 0.4;
export const BEAT = 0.2;
export const LENGTH = 1.5;
export const FLOOR = -110;
/** Where large pictures appear: above the middle of the targets. */
const SKY = [0, 175] as const;
/** Where many hits appear: in the middle of the targets, at the height of a figure's chest. */
export const CHEST = [0, FLOOR + 80] as const;

export interface SkillEffect {
	/** Drawn behind the figures. */
	behind?: Part[];
	/** Drawn over the figures. Keep these parts thin or brief, so that the figures stay visible. */
	before: Part[];
}

/** Returns a drawing as a picture that only this skill uses, with a soft glow around it. */
export type DrawPicture = (drawing: string, size: number, look?: Look, light?: string) => PictureRecipe;

const LIGHT = 0.05;
/** The density of pictures that only one skill uses. It is high, because many are shown larger than they are drawn. */
const SHARP = 2;

export const picturesOf =
	(skill: string): DrawPicture =>
	(name, size, look = {}, light = "#ffffff") => {
		const id = [name, size, ...Object.entries(look).flat(2), light].join("_").replace(/[^\w-]/g, "");
		const shown = size * (1 - 4 * LIGHT);
		const draw = () => shadowed(0, size * LIGHT * 0.6, light, drawing(name, size / 2, size / 2, shown, look));
		return piece(`skill-${skill}`, id, size, draw, SHARP);
	};

/** Keyframes that follow a curve. `curve` returns the value for a share of the time, from 0 to 1. */
export const along = (seconds: number, curve: (share: number) => number, steps = 12): Keys =>
	Array.from({ length: steps + 1 }, (_, i) => {
		const share = i / steps;
		return `${rounded(seconds * share)} ${rounded(curve(share))} line`;
	}).join(", ");

/** Colours the darkened scene and lights up the ground. */
export const air = (colour: string): Part[] => [
	{
		picture: glow,
		tint: darker(colour, 0.45),
		size: [1900, 1150],
		at: [0, 30],
		alpha: "0 0, .2 .8, .95 .8, 1.25 0",
	},
	{
		picture: glow,
		add: true,
		tint: colour,
		size: [1150, 460],
		at: [0, FLOOR],
		alpha: `0 0, .3 .3, ${STRIKE} .3, .43 1, .9 .55, 1.25 0`,
	},
];

export const halo = (tint: string, size: number, more?: Part): Part[] => [
	{
		picture: rays,
		add: true,
		tint,
		size: size * 1.9,
		at: SKY,
		angle: steady(LENGTH, 0, 50),
		scale: `0 .2, .3 .8 quadOut, ${STRIKE} .8, .46 1.1 quadOut, 1.3 1.2`,
		alpha: "0 0, .2 .8, .95 .6, 1.2 0",
		...more,
	},
	{
		picture: glow,
		add: true,
		tint,
		size: size * 1.7,
		at: SKY,
		alpha: `0 0, .2 .7, ${STRIKE} .7, .44 1, .6 .7, .95 .6, 1.2 0`,
		...more,
	},
];

/** A huge picture behind the figures. It appears, grows at the strike and fades out. */
export const huge = (picture: PictureRecipe, size: number, more?: Part): Part => ({
	picture,
	size,
	at: SKY,
	scale: `0 .2, .26 1 backOut, ${STRIKE} .92, .46 1.16 quadOut, .62 1.04, .95 1.08, 1.2 1.35 quadIn`,
	alpha: "0 0, .1 1, .95 1, 1.2 0",
	...more,
});

/** Rings that spread over the ground. */
export const ripples = (tint: string, more?: Part): Part =>
	wave(tint, 900, 0.6, { at: [0, FLOOR], scaleY: 0.36, n: 2, every: BEAT, delay: STRIKE, ...more });

/** A short flash at the strike, with rays that fly out. */
export const blaze = (tint: string, more?: Part): Part[] => [
	{
		picture: glow,
		add: true,
		tint: lighter(tint, 0.5),
		size: [1700, 1200],
		delay: STRIKE,
		alpha: "0 .75, .03 .75, .22 0 quadOut",
		...more,
	},
	{
		picture: streak,
		add: true,
		tint: lighter(tint, 0.6),
		size: [330, 16],
		n: 14,
		fan: [0, 334],
		aim: true,
		uneven: 0.3,
		delay: STRIKE,
		at: [0, FLOOR / 2],
		out: "0 60, .4 620 cubicOut",
		scale: "0 .5, .12 1, .4 0",
		...more,
	},
];

/** Columns of light that stand on the ground. */
export const pillars = (tint: string, n: number, more?: Part): Part => ({
	picture: beam,
	add: true,
	tint,
	size: [120, 900],
	pivot: [0.5, 0.95],
	n,
	every: 0.05,
	spread: [560, 200],
	at: [0, FLOOR],
	delay: STRIKE - 0.1,
	scaleX: "0 0, .1 1.3 quadOut, .2 .9, .6 1, .8 0",
	alpha: "0 0, .06 .65, .4 .5, .7 0",
	...more,
});

/** Pictures that drift down over the field after the strike. */
export const drifting = (picture: PictureRecipe, n: number, size: number, more?: Part): Part => ({
	picture,
	size,
	n,
	every: 0.03,
	uneven: 0.3,
	delay: STRIKE,
	spread: [760, 260],
	at: [0, 190],
	x: "0 0, .3 34, .6 -14, .9 20",
	y: steady(0.9, 40, -190),
	angle: steady(0.9, 0, 220),
	scale: "0 0, .1 1 backOut, .65 1, .9 0",
	...more,
});

/** Pictures that are thrown up from the ground by the strike. */
export const tossed = (picture: PictureRecipe, n: number, size: number, more?: Part): Part =>
	shower(picture, n, size, 480, 0.7, {
		delay: STRIKE,
		fan: [10, 170],
		at: [0, FLOOR],
		y: "0 0, .25 90 quadOut, .7 -180 quadIn",
		...more,
	});

/** Pictures that fall from the sky and land one after the other. The first one lands at the strike. */
export const falls = (picture: PictureRecipe, n: number, size: number, more?: Part): Part => ({
	picture,
	size,
	n,
	every: 0.06,
	spread: [540, 230],
	at: [0, FLOOR],
	delay: STRIKE - 0.26,
	x: "0 -300, .26 0 quadIn",
	y: "0 620, .26 36 quadIn",
	scale: ".26 1, .32 0",
	...more,
});

/** Pictures that grow out of the ground, one after the other. */
export const grows = (picture: PictureRecipe, n: number, size: number, more?: Part): Part => ({
	picture,
	size,
	n,
	every: 0.045,
	pivot: [0.5, 0.95],
	spread: [580, 230],
	at: [0, FLOOR],
	delay: STRIKE - 0.04,
	scaleY: "0 0, .1 1.15 backOut, .55 1, .75 0 quadIn",
	scaleX: "0 .4, .1 1, .55 1, .75 .5",
	...more,
});

/** A picture that crosses the field from the attacker's side. */
export const crosses = (picture: PictureRecipe, size: number, more?: Part): Part => ({
	picture,
	size,
	x: "0 -1300, .62 900 quadIn",
	scale: ".55 1, .66 0",
	...more,
});

/**
 * `n` pictures that circle around the targets. Each is split into two parts, because it passes in front of the figures
 * and behind them.
 */
export const circles = (
	picture: PictureRecipe,
	n: number,
	size: number,
	{ wide = 330, deep = 110, seconds = 1.3, turns = 1, more = {} as Part } = {},
) => {
	const way = (from: number) => (share: number) => (from + share * turns) * 2 * Math.PI;
	const half = (i: number, isNear: boolean): Part => {
		const at = way(i / n);
		const nearness = (share: number) => -Math.sin(at(share));
		return {
			picture,
			size,
			at: [0, FLOOR + 40],
			x: along(seconds, (share) => wide * Math.cos(at(share)) * Math.min(1, share * 5 + 0.2), 24),
			y: along(seconds, (share) => -deep * nearness(share), 24),
			scale: along(seconds, (share) => (0.85 + 0.3 * nearness(share)) * Math.min(1, share * 6, (1 - share) * 5), 24),
			alpha: along(seconds, (share) => (nearness(share) > 0 === isNear ? 1 : 0), 48),
			...more,
		};
	};
	const all = Array.from({ length: n }, (_, i) => i);
	return { behind: all.map((i) => half(i, false)), before: all.map((i) => half(i, true)) };
};

/** A cut: a line of light that appears from one end to the other. */
export const gash = (tint: string, angle: number, delay: number, more?: Part): Part[] => [
	{ name: `cut${angle}at${delay}`, ...more, angle },
	...[tint, "#ffffff"].map(
		(colour, i): Part => ({
			picture: slit,
			parent: `cut${angle}at${delay}`,
			add: i === 0,
			tint: colour,
			size: [1100, i === 0 ? 50 : 11],
			delay,
			x: "0 -380, .08 0 quadOut",
			scaleX: "0 0, .08 1 quadOut",
			scaleY: "0 1.4, .16 1, .36 0 quadIn",
		}),
	),
];

export const burst = (colour: string, size: number, delay = STRIKE, at: Part["at"] = CHEST): Part[] =>
	impact(colour, size, 0.3).map((part) => ({ ...part, at, delay }));

/** A `burst` with a bright glow behind it. */
export const clash = (colour: string, size: number, delay = STRIKE, at: Part["at"] = CHEST): Part[] => [
	{
		picture: glow,
		add: true,
		tint: colour,
		size: size * 2.2,
		at,
		delay,
		alpha: "0 1, .34 0",
		scale: "0 .5, .1 1 quadOut",
	},
	...burst(colour, size, delay, at),
];

export const sparkles = (tint: string, n = 12, more?: Part): Part => ({
	picture: twinkle,
	add: true,
	tint,
	size: 62,
	n,
	every: 0.05,
	spread: [720, 460],
	at: [0, 20],
	delay: STRIKE,
	scale: "0 0, .14 1, .4 0",
	...more,
});
