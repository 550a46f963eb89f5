import { BitmapFont, type BitmapText, DynamicBitmapFont, TextStyle, type TextStyleOptions } from "pixi.js";
import type { Tint } from "../scene/Visual";
import { Fonts, familiesOf } from "./fonts";

export type TextAlign = "left" | "center" | "right";

export const acrossOf = { left: "start", center: undefined, right: "end" } as const;
export const shareOf = { left: 0, center: 0.5, right: 1 };

/** How a text looks. */
export interface TextLook {
	/** A resource path; "" is the standard font. */
	font: string;
	fontSize: number;
	/** 0 takes it from the size. */
	lineHeight: number;
	color: Tint;
	outlineColor: Tint;
	/** Outside the letters; 0 is none. */
	outlineWidth: number;
	shadowColor: Tint;
	/** A hard shadow this far below; 0 is none. */
	shadowOffset: number;
	textAlign: TextAlign;
}

export const plainLook: TextLook = {
	font: "",
	fontSize: 20,
	lineHeight: 0,
	color: "#ffffff",
	outlineColor: "#000000",
	outlineWidth: 0,
	shadowColor: "#000000",
	shadowOffset: 0,
	textAlign: "center",
};

export const lineHeightOf = (look: TextLook) => look.lineHeight || Math.round(look.fontSize * 1.3);

/** Up to this size, the digits of a look fit on a small page. */
const SMALL_GLYPHS = 36;

const styles = new Map<string, TextStyle>();
const glyphStyles = new Map<string, TextStyle>();
/** What is drawn from glyph pictures, until the sweep after its end. */
export const glyphTexts = new Set<BitmapText>();
let unusedLately: string[] = [];

function optionsOf(look: TextLook): TextStyleOptions {
	const { outlineWidth, shadowOffset } = look;
	return {
		fontFamily: familiesOf(look.font),
		fontWeight: "bold",
		fontSize: look.fontSize,
		lineHeight: lineHeightOf(look),
		fill: look.color,
		align: look.textAlign,
		padding: 2 + shadowOffset,
		...(outlineWidth > 0 && { stroke: { color: look.outlineColor, width: 2 * outlineWidth, join: "round" } }),
		...(shadowOffset > 0 && {
			dropShadow: { color: look.shadowColor, distance: shadowOffset, angle: Math.PI / 2, blur: 0, alpha: 1 },
		}),
	};
}

function shared(known: Map<string, TextStyle>, key: string, make: () => TextStyle) {
	const style = known.get(key) ?? make();
	known.set(key, style);
	return style;
}

/** Texts are drawn far more often than they change their look. */
function memoized(styleFor: (look: TextLook) => TextStyle) {
	let known = new WeakMap<TextLook, TextStyle>();
	const find = (look: TextLook) => {
		const style = known.get(look) ?? styleFor(look);
		known.set(look, style);
		return style;
	};
	const forget = () => {
		known = new WeakMap();
	};
	return Object.assign(find, { forget });
}

/** One style object for each look. */
export const styleOf = memoized((look) =>
	shared(styles, Object.values(look).join(), () => new TextStyle(optionsOf(look))),
);

/** The same look as an installed font of glyph pictures: changing such a text draws and uploads nothing. */
export const glyphStyleOf = memoized((look) => {
	const name = `glyphs ${Fonts.generation} ${Object.values(look).join(" ")}`;
	return shared(glyphStyles, name, () => {
		// Each look has pages of its own, and each new glyph sends its whole page again.
		DynamicBitmapFont.defaultOptions.textureSize = look.fontSize > SMALL_GLYPHS ? 512 : 256;
		BitmapFont.install({
			name,
			style: { ...optionsOf(look), lineHeight: 0 },
			chars: "0123456789:.,+-/%",
			resolution: 2,
			skipKerning: true,
		});
		return new TextStyle({ fontFamily: name, fontSize: look.fontSize, align: look.textAlign });
	});
});

// PixiJS draws a text anew only for another style.
Fonts.on("letters", () => {
	styles.clear();
	styleOf.forget();
});
Fonts.on("arrived", glyphStyleOf.forget);

/** PixiJS keeps the glyphs of each look for ever, a megabyte or more. They go when two sweeps in a row find no text in it. */
export function sweepGlyphs() {
	for (const text of glyphTexts) if (text.destroyed) glyphTexts.delete(text);
	const used = new Set([...glyphTexts].map(({ style }) => style));
	const unused = [...glyphStyles].flatMap(([name, style]) => (used.has(style) ? [] : name));
	for (const name of unused.filter((one) => unusedLately.includes(one))) {
		BitmapFont.uninstall(name);
		glyphStyles.delete(name);
	}
	unusedLately = unused;
	glyphStyleOf.forget();
}
