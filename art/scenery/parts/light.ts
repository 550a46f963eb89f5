import { darker, lighter, toRgb } from "../../colour";
import type { Svg } from "../../Recipe";
import { ellipse, group, linear, type Paint, radial, rect, tag } from "../../svg";

/** The width of a scene that fills the widest stage. `HIGH` is its height. */
export const WIDE = 1600;
export const HIGH = 720;

export function faded(colour: string, opacity: number): string {
	const alpha = Math.round(opacity * 255).toString(16);
	return colour + alpha.padStart(2, "0");
}

/** A soft patch of light or shadow. */
export function glow(x: number, y: number, rx: number, ry: number, colour: string, strength = 1): Svg {
	const falloff = [1, 0.8, 0.45, 0.18, 0.05, 0].map((share) => faded(colour, share * strength));
	return ellipse(x, y, rx, ry, radial(falloff));
}

export const footShadow = (x: number, y: number, width: number) =>
	glow(x - width * 0.06, y, width * 0.72, width * 0.15, "#12204a", 0.55);

/** The paint of a round surface, which is lit from the upper right like the drawings. */
export const ball = (colour: string, shade = darker(colour, 0.3)): Paint =>
	radial([lighter(colour, 0.35), [0.45, colour], shade], { cx: 0.64, cy: 0.26, r: 0.82 });

export const barrel = (colour: string, shade = darker(colour, 0.3)): Paint =>
	linear([shade, [0.42, colour], [0.74, lighter(colour, 0.36)], colour], { x2: 1, y2: 0 });

/** Mixes a share of the colour into the parts. With the colour of the air, for example, they look distant. */
export function hazed(colour: string, share: number, ...parts: Svg[]): Svg {
	const rows = toRgb(colour).map((part, i) => [0, 1, 2, 3].map((j) => (i === j ? 1 - share : 0)).concat(part * share));
	const id = `haze${colour.slice(1)}${Math.round(share * 100)}`;
	const region = { id, x: "-2%", y: "-2%", width: "104%", height: "104%", "color-interpolation-filters": "sRGB" };
	const definition = tag("filter", region, tag("feColorMatrix", { values: `${rows.flat().join(" ")} 0 0 0 1 0` }));
	return group({ filter: { id, definition } }, ...parts);
}

/** Mist that gets denser from `top` to `bottom`. */
export const mist = (top: number, bottom: number, colour: string, strength: number, width = WIDE) =>
	rect(0, top, width, bottom - top, 0, linear([faded(colour, 0), faded(colour, strength)]));

/** Darkens the edges of the stage, where buttons and counters are. */
export const vignette = (strength: number, colour = "#141a40") =>
	rect(0, 0, WIDE, HIGH, 0, radial([[0.5, faded(colour, 0)], faded(colour, strength)], { cy: 0.45, r: 0.75 }));
