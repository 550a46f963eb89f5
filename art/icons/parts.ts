import { darker, lighter } from "../colour";
import { drawing, type Look } from "../drawing";
import { type Plate, plate, plateOptions } from "../kit/plate";
import { text } from "../lettering";
import { type PictureOptions, picture, type Recipe, type Svg } from "../Recipe";
import {
	circle,
	clipped,
	ellipse,
	filtered,
	group,
	linear,
	moved,
	outline,
	path,
	radial,
	starPath,
	stroke,
	tag,
} from "../svg";

export const INK = "#231a52";
export const GREY: Look = { saturation: 0, lightness: 0.85 };

/** A drawing with a thin dark edge and a shadow, so that it stands out from its background. */
export function edged(name: string, x: number, y: number, size: number, look?: Look): Svg {
	const edge = tag("feDropShadow", { dx: 0, dy: 0, stdDeviation: size * 0.008, "flood-color": "#1a1740c0" });
	const shadow = tag("feDropShadow", {
		dx: 0,
		dy: size * 0.03,
		stdDeviation: size * 0.022,
		"flood-color": "#0a0d2a80",
	});
	return filtered(edge + shadow, drawing(name, x, y, size, look));
}

/** A drawing with an edge in the colour `edge`, so that it also stands out from a background of its own colour. */
export function sticker(name: string, x: number, y: number, size: number, edge: string, look?: Look): Svg {
	const shadow = tag("feDropShadow", { dx: 0, dy: size * 0.028, stdDeviation: 1.6, "flood-color": "#0a0d2a90" });
	return filtered(outline(1.9, edge) + shadow, drawing(name, x, y, size, look));
}

export const halo = (x: number, y: number, radius: number, colour = "#ffffff"): Svg =>
	circle(x, y, radius, radial([`${colour}d0`, `${colour}60`, `${colour}00`]));

export const twinkle = (x: number, y: number, size: number): Svg =>
	halo(x, y, size * 0.8, "#fff6c8") + path(starPath(x, y, 4, size, size * 0.26), "#fff");

export const caption = (words: string, x: number, y: number, size: number, edge = INK): Svg =>
	text(words, x, y, size, { edges: [[edge, size * 0.13]] });

/** A glossy surface made from one colour. */
export const enamel = (colour: string, radius: number, line = 3): Plate => ({
	radius,
	fill: radial([lighter(colour, 0.3), colour, darker(colour, 0.42)], { cy: 0.3, r: 0.85 }),
	border: [line, lighter(colour, 0.72)],
	light: [line * 0.7, "#ffffff70"],
});

export function disc(x: number, y: number, side: number, colour: string): Svg {
	return moved(x - side / 2, y - side / 2, plate(side, side, enamel(colour, side, Math.max(1.5, side / 24))));
}

/** A star with rounded points and a dark edge. */
export function star(x: number, y: number, side: number, [top, foot, edge]: readonly string[]): Svg {
	const shape = starPath(x, y + side * 0.04, 5, side * 0.4, side * 0.21);
	const face = linear([top, foot]);
	const shine = ellipse(x - side * 0.08, y - side * 0.12, side * 0.2, side * 0.16, "#ffffff70");
	return group(
		{},
		path(shape, edge, stroke(edge, side * 0.22)),
		path(shape, face, stroke(face, side * 0.1)),
		clipped(path(shape, "#fff"), shine),
	);
}

export const starColours = {
	gold: ["#fff3a0", "#ffab24", "#7a3a08"],
	red: ["#ffe0ec", "#ff4d8d", "#6d0f2e"],
	ice: ["#f0ffff", "#7cc4ff", "#2a2a8a"],
	lost: ["#6a749f", "#4c5580", "#232a52"],
};

type Row = [size: number | [number, number], draw: () => Svg, options?: PictureOptions];
export type Rows = Record<string, Row>;

/**
 * Makes a picture from each row. Its path is `folder` followed by the row's key. Without `sheet`, each picture is a
 * file of its own.
 */
export const sheetOf = (sheet: string | undefined, folder: string, rows: Rows): Recipe[] =>
	Object.entries(rows).map(([name, [size, draw, options]]) =>
		picture(folder + name, size, draw, { sheet, ...options }),
	);

/** One row for each of `keys`. */
export const each = <K>(keys: readonly K[], row: (key: K, index: number) => [name: string, Row]): Rows =>
	Object.fromEntries(keys.map(row));

export const edgedRow = (name: string, side: number, look?: Look): Row => [
	side,
	() => edged(name, side / 2, side / 2, side, look),
	{ bleed: Math.ceil(side / 16) },
];

/** A plate that can be stretched, with `over` drawn on it. */
export const plateRow = (width: number, height: number, look: Plate, over: () => Svg = () => ""): Row => [
	[width, height],
	() => plate(width, height, look) + over(),
	plateOptions(width, height, look),
];
