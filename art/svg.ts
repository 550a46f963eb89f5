import { digest } from "./project";
import type { Svg } from "./Recipe";

/** A colour (#rgb, #rrggbb, #rrggbbaa), "none", or a gradient from `linear` or `radial`. */
export type Paint = string | { id: string; definition: Svg };
/** SVG attributes by their own names: `{ fill: linear(["#fff", "#00f"]), "stroke-width": 2 }`. */
export type Attributes = Record<string, Paint | number | undefined>;
/** Colours spread evenly, or each with its place from 0 to 1. */
export type Stops = readonly (string | readonly [number, string])[];

/** Uses a hash of the content as the id, because the same recipe must always return the same text. */
function define(name: string, attributes: Attributes, inner: Svg) {
	const id = `d${digest(tag(name, attributes, inner)).slice(0, 10)}`;
	return { id, definition: tag(name, { id, ...attributes }, inner) };
}

export function tag(name: string, attributes: Attributes, inner: Svg = ""): Svg {
	let definitions = "";
	let text = "";
	for (const [key, value] of Object.entries(attributes)) {
		if (value === undefined) continue;
		if (typeof value === "object") definitions += value.definition;
		text += ` ${key}="${typeof value === "object" ? `url(#${value.id})` : value}"`;
	}
	return `${definitions}<${name}${text}>${inner}</${name}>`;
}

const stopTags = (stops: Stops) =>
	stops
		.map((stop, i) => (typeof stop === "string" ? ([i / (stops.length - 1), stop] as const) : stop))
		.map(([offset, colour]) => tag("stop", { offset, "stop-color": colour }))
		.join("");

/** A gradient from the top to the bottom of the shape, unless `attributes` give other x1, y1, x2, y2. */
export const linear = (stops: Stops, attributes: Attributes = {}): Paint =>
	define("linearGradient", { x1: 0, y1: 0, x2: 0, y2: 1, ...attributes }, stopTags(stops));

/** A gradient from the middle of the shape to its edge, unless `attributes` give other cx, cy, r. */
export const radial = (stops: Stops, attributes: Attributes = {}): Paint =>
	define("radialGradient", attributes, stopTags(stops));

export const rect = (x: number, y: number, width: number, height: number, rx: number, fill: Paint, more?: Attributes) =>
	tag("rect", { x, y, width, height, rx: Math.min(rx, width / 2, height / 2), fill, ...more });

export const ellipse = (cx: number, cy: number, rx: number, ry: number, fill: Paint, more?: Attributes) =>
	tag("ellipse", { cx, cy, rx, ry, fill, ...more });

export const circle = (cx: number, cy: number, r: number, fill: Paint, more?: Attributes) =>
	tag("circle", { cx, cy, r, fill, ...more });

export const path = (d: string, fill: Paint, more?: Attributes) => tag("path", { d, fill, ...more });

/** The attributes of a line with round ends and corners. */
export const stroke = (paint: Paint, width: number): Attributes => ({
	stroke: paint,
	"stroke-width": width,
	"stroke-linecap": "round",
	"stroke-linejoin": "round",
});

export const group = (attributes: Attributes, ...parts: Svg[]) => tag("g", attributes, parts.join(""));

export const moved = (x: number, y: number, ...parts: Svg[]) => group({ transform: `translate(${x} ${y})` }, ...parts);

export const turned = (degrees: number, x: number, y: number, ...parts: Svg[]) =>
	group({ transform: `rotate(${degrees} ${x} ${y})` }, ...parts);

/** Shows only what lies inside `shape`. */
export const clipped = (shape: Svg, ...parts: Svg[]) => group({ "clip-path": define("clipPath", {}, shape) }, ...parts);

/** Shows the parts where `mask` is white, and hides them where it is black. */
export const masked = (mask: Svg, ...parts: Svg[]) => group({ mask: define("mask", {}, mask) }, ...parts);

/**
 * Applies filter primitives to the parts and an area around them, which is `percent` of their size wide on every side.
 * A larger area takes longer to draw.
 */
export function filteredWithin(percent: number, primitives: Svg, ...parts: Svg[]): Svg {
	const [start, side] = [`${-percent}%`, `${100 + 2 * percent}%`];
	const region = { x: start, y: start, width: side, height: side, "color-interpolation-filters": "sRGB" };
	return group({ filter: define("filter", region, primitives) }, ...parts);
}

export const filtered = (primitives: Svg, ...parts: Svg[]) => filteredWithin(50, primitives, ...parts);

export const blurred = (deviation: number, ...parts: Svg[]) =>
	filtered(tag("feGaussianBlur", { stdDeviation: deviation }), ...parts);

export const dropShadow = (dy: number, deviation: number, colour: string) =>
	tag("feDropShadow", { dx: 0, dy, stdDeviation: deviation, "flood-color": colour });

/** A soft shadow below the parts, or with `dy` 0 and a light colour a glow around them. */
export const shadowed = (dy: number, deviation: number, colour: string, ...parts: Svg[]) =>
	filtered(dropShadow(dy, deviation, colour), ...parts);

/** Fills the shape of the parts with one colour. */
export const silhouette = (colour: string, ...parts: Svg[]) =>
	filtered(`<feFlood flood-color="${colour}"/><feComposite in2="SourceAlpha" operator="in"/>`, ...parts);

/** The filter primitives of `outlined`, to be combined with others. */
export const outline = (width: number, colour: string): Svg =>
	`<feGaussianBlur in="SourceAlpha" stdDeviation="${width * 0.7}"/>` +
	`<feComponentTransfer result="wide"><feFuncA type="linear" slope="9" intercept="-0.3"/></feComponentTransfer>` +
	`<feFlood flood-color="${colour}"/><feComposite in2="wide" operator="in"/><feComposite in="SourceGraphic"/>`;

/** An edge around the parts, like that of a sticker. */
export const outlined = (width: number, colour: string, ...parts: Svg[]) => filtered(outline(width, colour), ...parts);

/** The outline of a star around x, y with its first point up. */
export function starPath(x: number, y: number, points: number, outer: number, inner: number): string {
	const corners = Array.from({ length: points * 2 }, (_, i) => {
		const [angle, reach] = [(i * Math.PI) / points, i % 2 ? inner : outer];
		return `${(x + Math.sin(angle) * reach).toFixed(2)} ${(y - Math.cos(angle) * reach).toFixed(2)}`;
	});
	return `M${corners.join("L")}Z`;
}

export const times = (count: number, part: (index: number) => Svg) =>
	Array.from({ length: count }, (_, index) => part(index)).join("");
