/*
 * Paints what lies behind and above a scene: the sky itself, stars, rays, rainbows, clouds and
 * northern lights. Each function returns a piece of SVG that callers join from back to front.
 * Scattered things get their places from `scatter`, and soft edges come from gradients that end in
 * a transparent form of the same colour.
 */
import { mix } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, ellipse, linear, path, radial, rect, type Stops, starPath, stroke, times } from "../../svg";
import { type Area, dice, scatter } from "./chance";
import { faded, glow, HIGH, WIDE } from "./light";

export const sky = (stops: Stops) => rect(0, 0, WIDE, HIGH, 0, linear(stops));

/**
 * Each ninth star, starting with the first, is a glowing four-pointed one; the others are dots.
 */
export const stars = (area: Area, count: number, colour = "#ffffff") =>
	scatter(area, count, (x, y, roll, i) =>
		i % 9 === 0
			? glow(x, y, 14, 14, colour, 0.5) + path(starPath(x, y, 4, roll(5, 8), 1.4), colour)
			: circle(x, y, roll(0.7, 1.8), faded(colour, roll(0.35, 0.95))),
	);

/**
 * Rays that fade outwards, between two directions in degrees, clockwise from the right. The default starts at -7,
 * because a horizontal edge would look like a cut.
 */
export function rays(x: number, y: number, reach: number, count: number, colour: string, [from, to] = [-7, 353]): Svg {
	// Steps may be fractions: a ray runs from step i to i + 0.45 and leaves the rest of its slot
	// open. With 12 rays by default, a slot is 30 degrees and the first ray spans -7 to 6.5.
	const tip = (step: number) => {
		const angle = ((from + ((to - from) * step) / count) * Math.PI) / 180;
		return `${Math.round(x + Math.cos(angle) * reach)} ${Math.round(y + Math.sin(angle) * reach)}`;
	};
	// Measured in scene units, so that the fade starts at x, y even if the rays fill only part of
	// a circle. Slicing removes an alpha that the colour may carry, because `faded` appends its
	// own.
	const fade = radial([colour, faded(colour.slice(0, 7), 0)], {
		gradientUnits: "userSpaceOnUse",
		cx: x,
		cy: y,
		r: reach,
	});
	return path(
		times(count, (i) => `M${x} ${y}L${tip(i)}L${tip(i + 0.45)}Z`),
		fade,
	);
}

export function rainbow(x: number, y: number, radius: number, strength = 0.75): Svg {
	// Also the step between radii, so that neighbouring bands touch. A radius of 500 gives bands
	// of 17, the innermost at 415.
	const band = radius * 0.034;
	return ["#ff8f9c", "#ffb877", "#ffe98a", "#9cea9a", "#86cdff", "#b9a0ff"]
		.map((colour, i) => {
			const r = radius - i * band;
			const paint = linear([faded(colour, strength), [0.45, faded(colour, strength * 0.7)], faded(colour, 0)]);
			return path(`M${x - r} ${y}a${r} ${r} 0 0 1 ${2 * r} 0`, "none", stroke(paint, band));
		})
		.join("");
}

export const puff = (x: number, y: number, radius: number, light: string, shade: string) =>
	circle(
		x,
		y,
		radius,
		radial([light, [0.25, light], [0.62, mix(light, shade, 0.7)], shade], { cx: 0.62, cy: 0.1, r: 0.7 }),
	);

/** A heap of round clouds whose tops lie in the area. */
export function cloudBank(area: Area, size: number, light: string, shade: string): Svg {
	const [left, top, width, height] = area;
	// One gradient for all clouds, so that they merge.
	const body = linear([light, shade], { gradientUnits: "userSpaceOnUse", y1: top, y2: top + height + size * 1.3 });
	// Without scene units, this gradient fits itself to each cloud and lights its top.
	const crown = radial([light, [0.3, faded(light, 0.6)], faded(light, 0)], { cx: 0.6, cy: 0, r: 0.55 });
	const puffs = scatter(area, Math.round((width / size) * 1.9), (x, y, roll) => {
		const radius = size * roll(0.45, 1.1);
		// The centre is one radius below y, which puts the top of the cloud exactly at y.
		return [body, crown].map((paint) => ellipse(x, y + radius, radius * 1.2, radius, paint)).join("");
	});
	// Fills the gaps below the clouds and is painted before them, so that its straight upper edge
	// is hidden behind them.
	return rect(left, top + height + size * 0.4, width, size * 1.4, 0, body) + puffs;
}

/** Thin streaks of high cloud. */
export const veils = (area: Area, count: number, colour = "#ffffff", strength = 0.4) =>
	scatter(area, count, (x, y, roll) => glow(x, y, roll(140, 280), roll(10, 22), colour, strength));

export function aurora(y: number, colour: string, seed: number): Svg {
	const phase = dice(seed)(0, 6);
	// 130 patches at steps of 12.5 reach 1612.5, just past `WIDE`. They overlap strongly, so each
	// one is faint.
	return times(130, (i) => {
		const height = 70 + 30 * Math.sin(i * 0.9) * Math.sin(i * 0.23);
		return glow(i * 12.5, y + 46 * Math.sin(i / 11 + phase) - height / 2, 26, height, colour, 0.13);
	});
}

export const thread = (x: number, top: number, bottom: number) =>
	rect(x - 0.8, top, 1.6, bottom - top, 0, linear(["#ffffff30", "#ffffffc0"]));
