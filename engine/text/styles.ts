import { BitmapFont, type BitmapText, DynamicBitmapFont, TextStyle, type TextStyleOptions } from "pixi.js";
import type { Tint } from "../scene/Visual";
import { Fonts, familiesOf } from "./fonts";

export type TextAlign = "left" | "center" | "right";

export const acrossOf = { left: "start", center: undefined, right: "end" } as const;
export const shareOf = { left: 0, center: 0.5, right: 1 };

/** The font, colours, outline, shadow and alignment of a text. */
export interface TextLook {
	/** A resource path; "" is the standard font. */
	font: string;
	fontSize: number;
	/** In pixels. With 0, the line height follows from the font size. */
	lineHeight: number;
	color: Tint;
	outlineColor: Tint;
	/** In pixels, outside the letters. 0 is no outline. */
	outlineWidth: number;
	shadowColor: Tint;
	/** In pixels: how far the shadow lies below the letters. 0 is no shadow. */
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

/** In pixels. `counter` labels with a larger font size get a larger texture for their characters. */
const SMALL_GLYPHS = 36;

const styles = new Map<string, TextStyle>();
const glyphStyles = new Map<string, TextStyle>();
/** The PixiJS texts of `counter` labels. `sweepGlyphs` removes the destroyed ones. */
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

/** Caches the style of each look object, because texts are drawn far more often than their look changes. */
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

/** Returns PixiJS's style object for a look. Equal looks share one. */
export const styleOf = memoized((look) =>
	shared(styles, Object.values(look).join(), () => new TextStyle(optionsOf(look))),
);

/**
 * Returns the style of a `counter` label. Its digits are drawn in advance as pictures, so that a new number needs no
 * new drawing.
 */
export const glyphStyleOf = memoized((look) => {
	const name = `glyphs ${Fonts.generation} ${Object.values(look).join(" ")}`;
	return shared(glyphStyles, name, () => {
		// Keep the textures small, because each look has its own, and each new character uploads the whole texture
		// again.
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

// PixiJS doesn't notice that letters of a font have loaded. Clear the cached styles, because a text with a new style
// object is drawn again.
Fonts.on("letters", () => {
	styles.clear();
	styleOf.forget();
});
Fonts.on("arrived", glyphStyleOf.forget);

/**
 * Frees the character pictures of a look when two calls in a row find no `counter` label that uses it. PixiJS would
 * keep them in memory.
 */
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
