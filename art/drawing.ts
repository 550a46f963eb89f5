import { fromHsl, type Hsl, type Rgb, toHex, toHsl, toRgb } from "./colour";
import { DRAWING_SIDE, drawingBody } from "./drawingFamily";
import { figureDrawing, isFigureDrawing } from "./figures/figureDrawings";
import { digest } from "./project";
import type { Svg } from "./Recipe";
import { group, silhouette } from "./svg";

/** Changes to a drawing. `hue` and `of` mean the same in the rows of the catalogue. */
export interface Look {
	/** Degrees by which the hue of the colours is turned. Greys stay as they are. */
	hue?: number;
	/** Two hues in degrees. `hue`, `saturation`, `lightness` and `tint` then change only the colours between them. */
	of?: readonly number[];
	/** `saturation` and `lightness` are factors. */
	saturation?: number;
	lightness?: number;
	/** Gives the drawing the hue and saturation of this colour, and keeps light and shade. */
	tint?: string;
	/** Draws only the shape, in this colour. */
	silhouette?: string;
	/** Any other change of the colours, made after `hue`, `saturation`, `lightness` and `tint`. */
	recolour?: (colour: Rgb) => Rgb;
	flip?: boolean;
	/** Degrees clockwise, around the drawing's middle. */
	turn?: number;
	opacity?: number;
}

const GREY_BELOW = 0.08;
const DARK_BELOW = 0.55;

/** Recolours and brightens the dark parts, which would hardly show on the game's dark backgrounds. */
const lit =
	(hue: number, saturation: number, light: number) =>
	(colour: Hsl): Hsl =>
		colour[2] < DARK_BELOW ? [hue, saturation, colour[2] + light] : colour;

/** New colours for some drawings, by the drawing's name. `drawing` applies them first, and then its argument `look`. */
const repainted: Record<string, ((colour: Hsl) => Hsl) | undefined> = {
	"crystal-ball": lit(268, 0.62, 0.26),
	briefcase: lit(24, 0.58, 0.1),
	"handshake-light": ([hue, saturation, light]) => [12 + (hue - 12) * 0.35, saturation * 0.7, light * 1.25 + 0.08],
};

function ownLook(name: string): Look {
	const repaint = repainted[name];
	return repaint ? { recolour: (colour) => fromHsl(repaint(toHsl(colour))) } : {};
}

function recoloured(colour: Rgb, look: Look): Rgb {
	const [hue, saturation, lightness] = toHsl(colour);
	if (look.of) {
		const [from, to] = look.of;
		const inside = from <= to ? hue >= from && hue <= to : hue >= from || hue <= to;
		if (!inside || saturation < GREY_BELOW) return colour;
	}
	const light = lightness * (look.lightness ?? 1);
	if (look.tint) {
		const [tintHue, tintSaturation] = toHsl(toRgb(look.tint));
		return fromHsl([tintHue, tintSaturation, light]);
	}
	const turn = saturation < GREY_BELOW ? 0 : (look.hue ?? 0);
	return fromHsl([hue + turn, saturation * (look.saturation ?? 1), light]);
}

function painted(body: Svg, look: Look): Svg {
	if (!(look.hue || look.tint || look.recolour) && look.saturation === undefined && !look.lightness) return body;
	const change = (colour: Rgb) => (look.recolour ?? ((same) => same))(recoloured(colour, look));
	// The colour of an inner shadow is in the last column of its filter's matrix.
	const shadow = /values="0 0 0 0 ([\d.]+) 0 0 0 0 ([\d.]+) 0 0 0 0 ([\d.]+) /g;
	return body
		.replace(/="(#[0-9a-f]{6}|#[0-9a-f]{3})"/gi, (_, colour) => `="${toHex(change(toRgb(colour)))}"`)
		.replace(shadow, (_, r, g, b) => {
			const rows = change([Number(r), Number(g), Number(b)]).map((part) => `0 0 0 0 ${part.toFixed(3)} `);
			return `values="${rows.join("")}`;
		});
}

/** Returns the elements of a drawing, back to front, and the definitions that they use, such as gradients. */
export function elementsOf(name: string): { elements: Svg[]; definitions: Svg } {
	const body = drawingBody(name);
	const definitions = /<defs>.*<\/defs>/s.exec(body)?.[0] ?? "";
	const inner = body.replace(definitions, "").replace(/^<g fill="none">(.*)<\/g>$/s, "$1");
	const elements: Svg[] = [];
	let depth = 0;
	let start = 0;
	for (const { 0: text, index } of inner.matchAll(/<[^>]+>/g)) {
		if (!text.endsWith("/>")) depth += text.startsWith("</") ? -1 : 1;
		if (depth > 0) continue;
		elements.push(inner.slice(start, index + text.length));
		start = index + text.length;
	}
	return { elements, definitions };
}

function cut(name: string, ranges: string): Svg {
	const { elements, definitions } = elementsOf(name);
	const kept = ranges.split(",").flatMap((range) => {
		const [from, to = from] = range.split("-");
		return elements.slice(Number(from), to === "" ? undefined : Number(to) + 1);
	});
	if (kept.length === 0) throw new Error(`"${name}" has no elements ${ranges}`);
	return group({ fill: "none" }, ...kept, definitions);
}

/**
 * A drawing in a square of `size` whose middle is x, y. "name#0,5-9,12-" draws only the elements with these numbers,
 * counted from 0 at the back.
 */
export function drawing(name: string, x: number, y: number, size: number, look: Look = {}): Svg {
	const [whole, ranges] = name.split("#");
	const source = isFigureDrawing(whole) ? figureDrawing : drawingBody;
	const body = painted(painted(ranges ? cut(whole, ranges) : source(whole), ownLook(whole)), look);
	// Makes the ids unique, because a picture may contain the same drawing in two colours.
	const unique = body.replace(/ id="|url\(#|href="#/g, `$&u${digest(body).slice(0, 6)}`);
	const scale = size / DRAWING_SIDE;
	const place = `translate(${x} ${y}) rotate(${look.turn ?? 0}) scale(${look.flip ? -scale : scale} ${scale})`;
	const transform = `${place} translate(${-DRAWING_SIDE / 2} ${-DRAWING_SIDE / 2})`;
	const placed = group({ transform, opacity: look.opacity }, unique);
	return look.silhouette ? silhouette(look.silhouette, placed) : placed;
}
