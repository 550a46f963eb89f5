// Shapes and colours that look like vinyl toys.

import { darker, fromHsl, mix, toHex, toHsl, toRgb } from "../../colour";
import type { Svg } from "../../Recipe";
import {
	circle,
	clipped,
	filteredWithin,
	group,
	linear,
	moved,
	path,
	radial,
	shadowed,
	starPath,
	stroke,
	turned,
} from "../../svg";
import { blade, puffy } from "./outlines";

export type Tones = readonly [light: string, middle: string, dark: string];
/** Three tones, or a single colour from which `tones` calculates them. */
export type Dye = Tones | string;

export const GOLD: Tones = ["#fff3b8", "#ffc94a", "#d9821a"];
export const LACE: Tones = ["#ffffff", "#fdf6ff", "#cdbde8"];
export const SKIN: Tones = ["#fff6ee", "#ffe6d8", "#f5b4a4"];
export const TAN: Tones = ["#ffe2c0", "#f5c49a", "#d88c68"];
export const BROWN: Tones = ["#e8b488", "#cc8e60", "#9c5a40"];
export const STEEL: Tones = ["#ffffff", "#cfdcf2", "#7484b8"];
export const WOOD: Tones = ["#e0a870", "#b0703c", "#6c3c24"];
export const BONE: Tones = ["#fffef6", "#f8eed8", "#bca490"];
export const RUBY: Tones = ["#ff8a9c", "#f82c58", "#a80e3c"];
export const LEAF: Tones = ["#a6ec7c", "#48b858", "#1f7a41"];
export const INK = "#2c1a40";

/**
 * Returns the three tones of a dye. For a single colour, the light tone is shifted towards yellow and the dark one
 * towards violet, so that neither looks grey.
 */
export function tones(dye: Dye): Tones {
	if (typeof dye !== "string") return dye;
	const [hue, saturation, lightness] = toHsl(toRgb(dye));
	const toward = (goal: number, most: number) =>
		hue + Math.max(-most, Math.min(most, ((goal - hue + 540) % 360) - 180));
	return [
		toHex(fromHsl([toward(60, 7), saturation, lightness + Math.min(0.19, (1 - lightness) * 0.62)])),
		dye,
		toHex(fromHsl([toward(260, 11), saturation * 0.86, lightness - Math.min(0.22, lightness * 0.42)])),
	];
}

/** Returns darker tones, for parts that lie in the shade. */
export function shade(dye: Dye): Tones {
	const [, middle, dark] = tones(dye);
	return [middle, mix(middle, dark, 0.42), darker(dark, 0.18)];
}

/** A shape that looks like soft vinyl, lit from the upper right. `marks` are drawn on it. */
export function moulded(outline: string, dye: Dye, depth = 2, ...marks: Svg[]): Svg {
	const [light, middle, dark] = tones(dye);
	const blur = `<feGaussianBlur stdDeviation="${depth * 0.45}"/>`;
	const rim = filteredWithin(12, blur, moved(depth * 0.25, -depth * 0.3, path(outline, "none", stroke(dark, depth))));
	return (
		path(outline, linear([light, [0.45, middle], middle], { x1: 0.7, x2: 0.35 })) +
		clipped(path(outline, "#fff"), ...marks, rim)
	);
}

const cast = (outline: string) => moved(0, 0.6, path(outline, "#28104c26")) + moved(0, 1.2, path(outline, "#28104c1c"));

/** A `moulded` shape that casts a shadow on what is below. */
export const raised = (outline: string, dye: Dye, depth = 2, ...marks: Svg[]) =>
	cast(outline) + moulded(outline, dye, depth, ...marks);

/** A simpler `moulded` shape for small or numerous parts. It needs no filter, so it is fast to draw. */
export function chip(outline: string, dye: Dye): Svg {
	const [light, middle, dark] = tones(dye);
	return path(
		outline,
		linear([light, [0.45, middle], mix(middle, dark, 0.7)], { x1: 0.7, x2: 0.3 }),
		stroke(`${dark}90`, 0.35),
	);
}

/** A round rod, rope or tail along a line. */
export function tube(outline: string, dye: Dye, width: number): Svg {
	const [light, middle, dark] = tones(dye);
	const layer = (colour: string, share: number) =>
		moved(width * 0.2 * (1 - share), -width * 0.2 * (1 - share), line(outline, colour, width * share));
	return (
		layer(mix(middle, dark, 0.75), 1) +
		layer(mix(middle, dark, 0.3), 0.82) +
		layer(middle, 0.6) +
		layer(`${light}90`, 0.24)
	);
}

export const ball = (x: number, y: number, radius: number, dye: Dye) =>
	circle(x, y, radius, radial(tones(dye), { cx: 0.62, cy: 0.3, r: 0.8 })) +
	circle(x + radius * 0.3, y - radius * 0.42, radius * 0.2, "#ffffffb0");

/** Draws parts of the right half, and their mirror image on the left. The axis is at x 50. */
export const paired = (...half: Svg[]) => half.join("") + flipped(...half);
export const flipped = (...parts: Svg[]) => group({ transform: "matrix(-1 0 0 1 100 0)" }, ...parts);
/** Like `paired`, but with the axis at x 0. */
export const twinned = (...half: Svg[]) => half.join("") + group({ transform: "scale(-1 1)" }, ...half);

/** Moves parts that are drawn around 0, 0 to x, y, and also scales and turns them. `degrees` count clockwise. */
export const put = (x: number, y: number, scale: number, degrees: number, ...parts: Svg[]) =>
	group({ transform: `translate(${x} ${y}) rotate(${degrees}) scale(${scale})` }, ...parts);

export const line = (outline: string, colour: string, width: number) => path(outline, "none", stroke(colour, width));
export const gloss = (outline: string, width = 1.2) => line(outline, "#ffffffb0", width);
export const seam = (outline: string, width = 0.6) => line(outline, "#28104c48", width);
export const dotted = (outline: string, colour: string, width: number, step: number) =>
	path(outline, "none", { ...stroke(colour, width), "stroke-dasharray": `0 ${step}` });
export const lifted = (colour: string, ...parts: Svg[]) => shadowed(0.9, 0.7, colour, ...parts);

export const jewel = (x: number, y: number, radius: number, dye: Dye) =>
	circle(x, y, radius * 1.35, linear(GOLD)) +
	circle(x, y, radius, radial(tones(dye), { cy: 0.75, r: 0.75 })) +
	circle(x + radius * 0.3, y - radius * 0.38, radius * 0.3, "#ffffffe0");

export const aura = (x: number, y: number, radius: number, colour: string) =>
	circle(x, y, radius, radial([`${colour}c0`, [0.5, `${colour}58`], `${colour}00`]));

export const sparkle = (x: number, y: number, radius: number, colour = "#fff8d0") =>
	path(starPath(x, y, 4, radius, radius * 0.3), colour);

const FLAME = "M0 0C-7 0 -9 -7 -6 -12Q-5 -9 -3.5 -9C-5 -15 -1 -20 3 -22C1 -16 8 -14 8 -7C8 -2 4 0 0 0Z";

/** A flame that stands on x, y. */
export const flame = (
	x: number,
	y: number,
	height: number,
	[core, middle, edge]: Tones = ["#fff8c0", "#ffb52e", "#ff5a2c"],
) =>
	put(
		x,
		y,
		height / 22,
		0,
		path(FLAME, linear([edge, middle])),
		put(0.3, -0.6, 0.55, 0, path(FLAME, linear([middle, [0.5, core], "#fff"]))),
	);

export const flower = (x: number, y: number, radius: number, dye: Dye, petals = 5) =>
	chip(puffy(x, y, radius * 0.4, radius * 0.4, petals, radius * 0.72), dye) + ball(x, y, radius * 0.28, GOLD);

export const leaf = (x: number, y: number, length: number, degrees: number, dye: Dye = LEAF) =>
	chip(blade(x, y, length, length * 0.48, degrees), dye) +
	turned(degrees, x, y, seam(`M${x} ${y}v${-length * 0.75}`, length / 26));
