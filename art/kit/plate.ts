import type { PictureOptions, Svg } from "../Recipe";
import { blurred, clipped, linear, masked, type Paint, path, rect } from "../svg";

/** A rounded surface, such as a button, a card or a cell. */
export interface Plate {
	radius: number;
	/** A list of colours is a gradient from top to bottom. */
	fill: Paint | readonly string[];
	border?: [width: number, colour: string];
	/** A bright line inside the upper edge. */
	light?: [height: number, colour: string];
	/** A thick lower edge. */
	edge?: [height: number, colour: string];
	shadow?: [down: number, blur: number, colour: string];
	/** A shadow inside the upper edge, for a surface that looks sunken. */
	hollow?: [down: number, blur: number, colour: string];
}

const isList = (fill: Plate["fill"]): fill is readonly string[] => Array.isArray(fill);

function roundedPath(x: number, y: number, width: number, height: number, radius: number): string {
	const r = Math.min(radius, width / 2, height / 2);
	const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
	const [across, down] = [width - 2 * r, height - 2 * r];
	return `M${x + r} ${y}h${across}${corner(r, r)}v${down}${corner(-r, r)}h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}z`;
}

export function plate(
	width: number,
	height: number,
	{ radius, fill, border, light, edge, shadow, hollow }: Plate,
): Svg {
	const line = border?.[0] ?? 0;
	const shape = (inset: number, down = 0) =>
		roundedPath(inset, inset + down, width - 2 * inset, height - 2 * inset, Math.max(0, radius - inset));
	const outside = (inner: string, colour: string, reach = 8) =>
		path(`M${-reach} ${-reach}H${width + reach}V${height + reach}H${-reach}z${inner}`, colour, {
			"fill-rule": "evenodd",
		});
	const inside = (part: Svg) => clipped(path(shape(line), "#fff"), part);
	const cast = ([down, blur, colour]: [number, number, string]) =>
		masked(
			outside(shape(1), "#fff", 40),
			blurred(blur / 2, rect(-blur, 0, width + 2 * blur, height + blur, 0, "#0000"), path(shape(0, down), colour)),
		);
	return [
		shadow && cast(shadow),
		edge && path(shape(0, edge[0]), edge[1]),
		path(shape(line / 2), isList(fill) ? linear(fill) : fill),
		hollow && inside(blurred(hollow[1] / 2, outside(shape(line, hollow[0]), hollow[2]))),
		light && inside(outside(shape(line, light[0]), light[1])),
		border && path(shape(line / 2), "none", { stroke: border[1], "stroke-width": line }),
	].join("");
}

/** Returns the space that a plate's shadow and edge need around it, and the borders that must not stretch. */
export function plateOptions(width: number, height: number, { radius, shadow, edge }: Plate): PictureOptions {
	const [down, blur] = shadow ?? [0, 0];
	// A wide shadow needs a larger corner than the plate itself.
	const corner = radius + Math.max(2, blur - 10);
	const [across, upright] = [width, height].map((side) => Math.min(corner, side / 2 - 1));
	return { bleed: Math.max(down + blur, edge?.[0] ?? 0) || undefined, slice: [upright, across, upright, across] };
}
