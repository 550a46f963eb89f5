import type { Keys } from "../../keys";
import { type PictureRecipe, picture, type Recipe, type Svg } from "../../Recipe";
import { loop, type Part, skeleton } from "../../skeleton";
import { circle, linear, path, rect, starPath } from "../../svg";
import type { Area } from "./chance";
import { ball, glow } from "./light";
import { centred, type Placed } from "./pieces";

// The moving parts of a scene. Their places are measured from the picture's upper left, like those of the painted ones.

/** In seconds: the time after which a scene repeats. It must be a multiple of the `period` of each moving part. */
const ROUND = 24;

/**
 * Repeats keyframes every `period` seconds until the scene itself repeats. `at` converts a share of the period to
 * seconds.
 */
const every = (period: number, keys: (at: (share: number) => number) => Keys): Keys =>
	Array.from({ length: ROUND / period }, (_, turn) => keys((share) => (turn + share) * period)).join(", ");

export const toAndFro = (period: number, from: number, to: number) =>
	`0 ${from}, ${every(period, (at) => `${at(0.5)} ${to}, ${at(1)} ${from}`)}`;
const onward = (period: number, from: number, to: number) =>
	every(period, (at) => `${at(0)} ${from}, ${at(1)} ${to} line`);
const passing = (period: number) => every(period, (at) => `${at(0)} 0, ${at(0.15)} 1, ${at(0.8)} 1, ${at(1)} 0`);

export const prop = (name: string, size: [number, number], draw: () => Svg, density = 1.5) =>
	picture(name, size, draw, { density });

/** A picture of a scenery piece, with room for its glow. */
function sprite(name: string, size: number): PictureRecipe {
	const side = Math.ceil(Math.abs(size) * 1.6);
	return prop(`${name.replace("#", "_")}_${size}`, [side, side], () => centred(name, side / 2, side / 2, size));
}

const string = prop("thread", [4, 64], () => rect(1.2, 0, 1.6, 64, 0, linear(["#ffffff30", "#ffffffc0"])), 2);
const halo = prop("halo", [128, 128], () => glow(64, 64, 64, 64, "#ffffff"), 1);
export const spark = prop(
	"spark",
	[32, 32],
	() => glow(16, 16, 16, 16, "#ffffff", 0.6) + path(starPath(16, 16, 4, 13, 2.6), "#fff"),
);
export const speck = prop("speck", [24, 24], () => glow(12, 12, 12, 12, "#ffffff", 0.7) + circle(12, 12, 4, "#fff"));
const petal = prop("petal", [24, 24], () => path("M3 14Q8 2 21 7Q18 21 3 14Z", ball("#ffffff", "#d8d0e0")));
export const bubble = prop(
	"bubble",
	[24, 24],
	() => circle(12, 12, 10, "#ffffff28", { stroke: "#ffffffb0" }) + circle(15, 8, 2.4, "#fff"),
);
const pennant = prop("pennant", [32, 20], () =>
	path("M0 1Q10-1 17 5T32 9Q22 17 14 15T0 19Z", ball("#ffffff", "#c8c0d8")),
);
const wing = prop("wing", [24, 12], () => path("M0 9Q9-3 24 5Q11 4 1 12Z", "#fff"));

const lag = (x: number) => Math.abs(x * 0.37) % 6;

/** Something that hangs on a thread from far above, its middle at x, y. */
export function swinging(...[name, x, y, size]: Placed): Part[] {
	const [pivot, length] = [`${name}@${x}`, y + 480];
	const period = size > 110 ? 8 : 6;
	return [
		{ name: pivot, at: [x, 480], angle: toAndFro(period, -1, 1), delay: lag(x) },
		{ parent: pivot, picture: string, size: [4, length], pivot: [0.5, 0] },
		{ parent: pivot, picture: sprite(name, size), at: [0, -length], angle: toAndFro(period, -3, 3), delay: lag(x) + 1 },
	];
}

/** Something that floats on water or in the air, its middle at x, y. */
export const bobbing = (...[name, x, y, size]: Placed): Part => riding(sprite(name, size), x, y);

export const riding = (picture: PictureRecipe, x: number, y: number): Part => ({
	picture,
	at: [x, -y],
	x: toAndFro(12, -10, 10),
	y: toAndFro(4, -3, 3),
	angle: toAndFro(6, -2, 2),
	delay: lag(x),
});

export const turning = ([name, x, y, size]: Placed, period: number): Part => ({
	picture: sprite(name, size),
	at: [x, -y],
	angle: onward(period, 0, -360),
});

/** Something rooted at x, y that leans with the wind or the tide. */
export const leaning = (...[name, x, y, size]: Placed): Part => ({
	picture: sprite(name, size),
	at: [x, -y],
	pivot: [0.5, 0.775],
	angle: toAndFro(4, -4, 4),
	scaleY: toAndFro(2, 1, 1.03),
	delay: lag(x),
});

/** Something that moves `way` pixels to the right while the scene plays once, or to the left if `way` is negative. */
export const crossing = ([name, x, y, size]: Placed, way: number): Part => ({
	picture: sprite(name, size),
	at: [x, -y],
	x: onward(ROUND, -way / 2, way / 2),
	y: toAndFro(3, -7, 7),
	angle: toAndFro(2, -4, 4),
	alpha: passing(ROUND),
	delay: lag(x + y) * 4,
});

export const flag = (x: number, y: number, size: number, tint: string): Part => ({
	picture: pennant,
	size,
	tint,
	at: [x, -y],
	pivot: [0, 0.5],
	scaleX: toAndFro(1, 1, 0.78),
	angle: toAndFro(1.5, -7, 5),
	delay: lag(x),
});

export const shining = (x: number, y: number, size: number, tint: string, period = 4): Part => ({
	picture: halo,
	size,
	tint,
	at: [x, -y],
	alpha: toAndFro(period, 0.7, 0.35),
	scale: toAndFro(period, 1, 0.9),
	delay: lag(x),
});

const over = ([x, y, width, height]: Area, n: number): Part => ({
	at: [x + width / 2, -y - height / 2],
	spread: [width, height],
	n,
	every: 1.37,
});

export const twinkling = (area: Area, count: number, size: number, tint?: string): Part => ({
	...over(area, count),
	picture: spark,
	size,
	tint,
	scale: toAndFro(3, 1, 0.15),
});

export interface Drift {
	/** A picture, or the name of a drawing or of a model in `pieces.ts`. */
	of: PictureRecipe | string;
	size: number;
	tint?: string;
	/** In pixels: how far each thing moves to the right and down in a period. */
	way: readonly [number, number];
	period: number;
}

/** Many small things that move through an area, such as snow, leaves, bubbles or sparks. */
export const drifting = (area: Area, count: number, { of, size, tint, way, period }: Drift): Part => ({
	...over(area, count),
	...(typeof of === "string" ? { picture: sprite(of, size) } : { picture: of, size }),
	tint,
	x: onward(period, -way[0] / 2, way[0] / 2),
	y: onward(period, way[1] / 2, -way[1] / 2),
	alpha: passing(period),
	angle: of === speck || of === bubble ? 0 : toAndFro(4, -50, 50),
});

export const airs = {
	petals: { of: petal, size: 15, tint: "#ffc4dc", way: [-220, 300], period: 12 },
	leaves: { of: petal, size: 17, tint: "#b8e878", way: [-220, 300], period: 12 },
	snow: { of: speck, size: 18, way: [-70, 320], period: 8 },
	dust: { of: speck, size: 11, tint: "#fff0c0", way: [-260, -30], period: 12 },
	fireflies: { of: speck, size: 18, tint: "#e8ff9a", way: [50, -70], period: 6 },
	wisps: { of: speck, size: 20, tint: "#c8a8ff", way: [-30, -140], period: 8 },
	embers: { of: speck, size: 14, tint: "#ffb04a", way: [70, -280], period: 6 },
	bubbles: { of: bubble, size: 17, way: [24, -340], period: 8 },
	sparkles: { of: spark, size: 20, tint: "#fff0b0", way: [0, -60], period: 4 },
} satisfies Record<string, Drift>;

/** Birds that cross the sky from right to left. */
export function flock(x: number, y: number, tint: string): Part[] {
	const name = `flock@${x}`;
	const birds = [
		[0, 0],
		[34, 16],
		[44, -14],
		[76, 28],
		[92, -22],
	] as const;
	return [
		{ name, at: [x, -y], x: onward(ROUND, 600, -600), y: toAndFro(8, -14, 14), alpha: passing(ROUND) },
		...birds.flatMap((at, i) =>
			[1, -1].map(
				(side): Part => ({
					parent: name,
					picture: wing,
					size: 17 - i,
					tint,
					at,
					pivot: [0, 0.85],
					scaleX: side,
					angle: toAndFro(1, 26 * side, -22 * side),
					delay: i * 0.17,
				}),
			),
		),
	];
}

/**
 * Returns the recipes of a skeleton that repeats its animation. Its origin is the middle of the scene. Its pictures get
 * paths below `path`, and the small ones share a sheet, so that a scene loads no pictures of another.
 */
export function living(path: string, [width, height]: readonly [number, number], parts: readonly Part[]): Recipe[] {
	const own = new Map<string, PictureRecipe>();
	const adopt = (picture: PictureRecipe) => {
		const sheet = picture.size[0] < width / 2 ? path : undefined;
		if (!own.has(picture.path)) own.set(picture.path, { ...picture, path: `${path}/${picture.path}`, sheet });
		return own.get(picture.path);
	};
	return skeleton(path, loop(ROUND), [
		{ name: "corner", at: [-width / 2, height / 2] },
		...parts.map((part) => ({ parent: "corner", ...part, picture: part.picture && adopt(part.picture) })),
	]);
}
