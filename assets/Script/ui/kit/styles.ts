import type { TextLook } from "#engine";

export const fonts = {
	text: "font/SourceHanSansCN_Medium",
	heavy: "font/SourceHanSerifCN_Heavy_4",
	title: "font/Title",
};

export const colors = {
	white: "#ffffff",
	ink: "#141a40",
	pale: "#c9d3ff",
	faint: "#8b99d9",
	hi: "#ffd86b",
	good: "#9dff8a",
	bad: "#ff8f80",
	/** Text on gold and on paper. */
	brown: "#6a3205",
};

/** The smallest font size: 10 pixels on a phone that is 390 pixels high. */
export const SMALLEST = 18.5;

const outlined = (outlineWidth: number) => ({ outlineColor: "#1a1740", outlineWidth });

export const styles = {
	title: { font: fonts.heavy, fontSize: 32, lineHeight: 40, ...outlined(3) },
	head: { font: fonts.heavy, fontSize: 24, lineHeight: 32, ...outlined(2) },
	letterhead: { font: fonts.heavy, fontSize: 28, lineHeight: 40, color: colors.brown },
	text: { font: fonts.text, fontSize: 20, lineHeight: 28 },
	small: { font: fonts.text, fontSize: 19, lineHeight: 24, color: colors.pale },
	tiny: { font: fonts.text, fontSize: SMALLEST, lineHeight: 24, color: colors.pale },
	number: { font: fonts.heavy, fontSize: 20, lineHeight: 26, ...outlined(2) },
	gold: { font: fonts.heavy, fontSize: 22, lineHeight: 28, color: colors.hi, ...outlined(2) },
	button: { font: fonts.heavy, fontSize: 22, lineHeight: 28, shadowOffset: 2, shadowColor: "#2a3f9e" },
	count: { font: fonts.heavy, fontSize: SMALLEST, lineHeight: 22, ...outlined(2) },
	tag: { font: fonts.heavy, fontSize: SMALLEST, lineHeight: 22, shadowOffset: 1, shadowColor: "#00000066" },
	icon: { font: fonts.heavy, fontSize: 19, lineHeight: 22, ...outlined(2.5) },
} satisfies Record<string, Partial<TextLook>>;
