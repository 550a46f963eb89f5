import { CanvasTextMetrics, DOMAdapter } from "pixi.js";
import { Emitter } from "../scene/events";

const MEASURE_SIZE = 100;
const HAN = /\p{sc=Han}/u;
const systemFonts = ["PingFang SC", "Microsoft YaHei", "sans-serif"];
const advances = new Map<string, Map<string, number>>();
let context: Pick<CanvasRenderingContext2D, "font" | "measureText"> | null | undefined;

/**
 * Emits "arrived" when a font has loaded and all texts must be redrawn. Emits "letters" when texts whose letters were
 * missing should check for them again.
 */
export const Fonts = Object.assign(new Emitter(), {
	/** The path of the font for texts that name none, and for characters that their own font lacks. */
	standard: "",
	/** Increases with each font that has loaded. */
	generation: 0,
	/**
	 * Whether something must still load before the text can be shown in this font. `slices.ts` replaces this function.
	 */
	lacks: (_text: string, _font: string): boolean => false,
});

export const fontFamily = (path: string) => path.replace(/\W/g, "_");

export function familiesOf(font: string) {
	return [...new Set([font, Fonts.standard].filter(Boolean).map(fontFamily)), ...systemFonts];
}

export function lettersArrived(letters = "") {
	for (const known of advances.values()) for (const letter of letters) known.delete(letter);
	Fonts.emit("letters");
}

export function fontArrived() {
	advances.clear();
	CanvasTextMetrics.clearMetrics();
	lettersArrived();
	Fonts.generation++;
	Fonts.emit("arrived");
}

/** Returns the width of one line, from the widths of its characters. */
export function textWidth(text: string, font: string, fontSize: number) {
	const known = advances.get(font) ?? new Map<string, number>();
	advances.set(font, known);
	let width = 0;
	for (const character of text) {
		// Until a Chinese character has loaded, assume that it is as wide as high, because measuring it in a system
		// font is slow.
		const isKnownOrSquare = known.has(character) || (HAN.test(character) && Fonts.lacks(character, font));
		if (!isKnownOrSquare) known.set(character, measure(character, font));
		width += known.get(character) ?? MEASURE_SIZE;
	}
	return (width * fontSize) / MEASURE_SIZE;
}

function measure(character: string, font: string) {
	context ??= DOMAdapter.get().createCanvas(1, 1).getContext("2d");
	if (!context) throw new Error("no canvas to measure text with");
	const families = familiesOf(font).map((family) => (family.includes(" ") ? `"${family}"` : family));
	context.font = `bold ${MEASURE_SIZE}px ${families.join(",")}`;
	return context.measureText(character).width;
}
