import { steady, sway } from "../keys";
import type { PictureRecipe } from "../Recipe";
import type { Part } from "../skeleton";
import { confetto, glow, rays, ring, streak, twinkle } from "./pieces";

/** Keyframes for a scale that pops up, stays, and is 0 after `seconds`. */
export const pop = (seconds: number) => `0 0, ${seconds * 0.25} 1 backOut, ${seconds * 0.6} 1, ${seconds} 0 quadIn`;

/** Keyframes for an alpha that rises, stays, and is 0 after `seconds`. */
export const comeAndGo = (seconds: number, most = 1) =>
	`0 0, ${seconds * 0.15} ${most}, ${seconds * 0.6} ${most}, ${seconds} 0`;

export const flash = (tint: string, size: number, seconds: number, more?: Part): Part => ({
	picture: glow,
	tint,
	size,
	scale: `0 .4, ${seconds * 0.3} 1 quadOut`,
	alpha: `${seconds * 0.25} 1, ${seconds} 0`,
	...more,
});

export const wave = (tint: string, size: number, seconds: number, more?: Part): Part => ({
	picture: ring,
	tint,
	size,
	scale: `0 .15, ${seconds} 1 cubicOut`,
	alpha: `${seconds * 0.3} 1, ${seconds} 0`,
	...more,
});

/** Small things that fly out on all sides. */
export const shower = (
	picture: PictureRecipe,
	n: number,
	size: number,
	reach: number,
	seconds: number,
	more?: Part,
): Part => ({
	picture,
	size,
	n,
	uneven: 0.4,
	fan: [15, 375 - 360 / n],
	out: `0 ${reach * 0.2}, ${seconds} ${reach} cubicOut`,
	scale: `0 .6, ${seconds * 0.3} 1, ${seconds} 0 quadIn`,
	angle: steady(seconds, 0, 140),
	...more,
});

export const spokes = (tint: string, n: number, reach: number, seconds: number, more?: Part): Part => ({
	picture: streak,
	tint,
	size: reach * 0.55,
	n,
	fan: [0, 360 - 360 / n],
	aim: true,
	uneven: 0.25,
	out: `0 ${reach * 0.3}, ${seconds} ${reach} cubicOut`,
	scale: `${seconds * 0.3} 1, ${seconds} 0`,
	...more,
});

/** Sparkles in different places, one after the other within `seconds`. */
export const glitter = (tint: string, n: number, spread: [number, number], seconds: number, more?: Part): Part => ({
	picture: twinkle,
	tint,
	size: 34,
	n,
	every: seconds / n,
	spread,
	scale: "0 0, .25 1, .6 0",
	y: steady(0.6, 0, 16),
	...more,
});

/** Turning rays. They look the same after a seventh of a turn, so they repeat without a seam after `seconds`. */
export const sunburst = (tint: string, size: number, seconds: number, more?: Part): Part => ({
	picture: rays,
	add: true,
	tint,
	size,
	angle: steady(seconds, 0, -360 / 7),
	...more,
});

/** A burst of light: a flash, a ring, rays and sparkles. */
export const blast = (tint: string, size: number, seconds: number, more?: Part): Part[] => [
	flash(tint, size * 1.3, seconds * 0.8, { add: true, ...more }),
	wave(tint, size, seconds, more),
	spokes("#ffffff", 8, size * 0.5, seconds * 0.7, more),
	shower(twinkle, 7, 20 + size * 0.06, size * 0.55, seconds, { tint: "#fff6d0", ...more }),
];

/** Confetti that flies up from the origin and tumbles down. */
export const confetti = (reach: number, seconds: number, more?: Part): Part[] =>
	["#ff6f70", "#ffd86b", "#62c8ff", "#8dec78", "#d79bff"].map((tint, i) => ({
		picture: confetto,
		tint,
		size: 15 + (i % 2) * 4,
		uneven: 0.5,
		n: 6,
		every: 0.02,
		fan: [-25 + i * 9, 170 + i * 7],
		out: `0 0, ${seconds * 0.7} ${reach * (0.55 + ((i * 2) % 5) * 0.12)} cubicOut`,
		y: `${seconds * 0.25} 30 quadOut, ${seconds} ${-reach * 0.5} quadIn`,
		angle: steady(seconds, i * 40, i % 2 ? 620 : -480),
		scaleX: `${sway(seconds / 2, 1, 0.4)}, ${seconds * 0.75} .4, ${seconds} 1`,
		scale: `${seconds * 0.7} 1, ${seconds} 0`,
		...more,
	}));
