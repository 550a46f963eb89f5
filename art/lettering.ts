import type { Font } from "fontkit";
import { loadOnce, requirePackage } from "./project";
import type { Svg } from "./Recipe";
import { group, linear, moved, type Paint, path, stroke } from "./svg";

export const typefaces = {
	text: "@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-700-normal.woff2",
	heavy: "@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-900-normal.woff2",
	title: "@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2",
};
export type Typeface = keyof typeof typefaces;

const open = (typeface: Typeface): Font =>
	loadOnce(typefaces[typeface], () => requirePackage("fontkit").openSync(requirePackage.resolve(typefaces[typeface])));

/** A letter's outline, with its baseline at y 0 and its left side at x 0, and its width. */
function letter(character: string, size: number, typeface: Typeface) {
	const font = open(typeface);
	const glyph = font.glyphForCodePoint(character.codePointAt(0) ?? 0);
	if (glyph.id === 0) throw new Error(`the ${typeface} font has no "${character}"`);
	const scale = size / font.unitsPerEm;
	return { outline: glyph.path.scale(scale, -scale), width: glyph.advanceWidth * scale };
}

export interface TextStyle {
	/** "heavy" unless stated. */
	typeface?: Typeface;
	fill?: Paint;
	/** Colour and width of edges around the letters, the outermost first. */
	edges?: [string, number][];
	align?: "start" | "middle" | "end";
	spacing?: number;
	italic?: boolean;
}

export const textWidth = (words: string, size: number, { typeface = "heavy", spacing = 0 }: TextStyle = {}) =>
	[...words].reduce((sum, character) => sum + letter(character, size, typeface).width + spacing, -spacing);

/** One line of text as outlines. y is its middle, and x its start, middle or end, depending on `align`. */
export function text(words: string, x: number, y: number, size: number, style: TextStyle = {}): Svg {
	const { typeface = "heavy", fill = "#fff", edges = [], align = "middle", spacing = 0 } = style;
	let left = -textWidth(words, size, style) * { start: 0, middle: 0.5, end: 1 }[align];
	let outlines = "";
	for (const character of words) {
		const { outline, width } = letter(character, size, typeface);
		outlines += outline.translate(left, size * 0.37).toSVG();
		left += width + spacing;
	}
	return group(
		{ transform: `translate(${x} ${y}) skewX(${style.italic ? -12 : 0})` },
		...edges.map(([colour, width]) => path(outlines, colour, stroke(colour, width * 2))),
		path(outlines, fill),
	);
}

/** The colours of a letter's top, middle and bottom, and of its dark edge. */
export const wordColours = {
	gold: ["#fffbe0", "#ffd957", "#ff9a26", "#6b2a10"],
	violet: ["#fbefff", "#dca6ff", "#a25df5", "#3a1470"],
	blue: ["#f2fbff", "#9fd6ff", "#4c8df2", "#1c2f7a"],
	green: ["#f6ffe6", "#b4f27a", "#45bd45", "#14501f"],
	red: ["#fff0e6", "#ffa184", "#f04a44", "#661226"],
	grey: ["#ffffff", "#ccd5ee", "#8f9dc8", "#2a3158"],
} as const;
export type WordColour = keyof typeof wordColours;

const TILTS = [-5, 4, -3, 5, -4, 3];

/**
 * A title with its middle at x, y. Its letters are tilted a little and have a dark and a white edge. `arc` lowers the
 * outer letters.
 */
export function word(words: string, x: number, y: number, size: number, colour: WordColour = "gold", arc = 0): Svg {
	const [top, middle, foot, dark] = wordColours[colour];
	const style = { typeface: "title", spacing: size * 0.08 } as const;
	let left = -textWidth(words, size, style) / 2;
	const letters = [...words].map((character, i) => {
		const { outline, width } = letter(character, size, "title");
		const centre = left + width / 2;
		left += width + style.spacing;
		return outline
			.translate(-width / 2, size * 0.35)
			.rotate((TILTS[i % TILTS.length] * Math.PI) / 180)
			.translate(centre, arc * (centre / size) ** 2)
			.toSVG();
	});
	const layer = (paint: Paint, width: number) => path(letters.join(""), paint, stroke(paint, size * width));
	const face = linear([
		[0.15, top],
		[0.55, middle],
		[1, foot],
	]);
	return moved(
		x,
		y,
		group({ opacity: 0.4 }, moved(0, size * 0.09, layer("#0a0d2a", 0.32))),
		layer("#fff", 0.32),
		moved(0, size * 0.045, layer(dark, 0.2)),
		layer(dark, 0.2),
		layer(face, 0.012),
	);
}
