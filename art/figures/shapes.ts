import { toHsl, toRgb } from "../colour";
import type { Look } from "../drawing";

/** How a drawing becomes a figurine. Places are shares of the drawing from its upper left. */
export interface Shape {
	/** A bust sinks into the base; the others stand on it or fly on a peg. */
	stance: "bust" | "stands" | "flies";
	/** 1 fills the figure's height. */
	size?: number;
	/** Where it ends below; `FOOT` unless stated. */
	foot?: number;
	/** It looks to the right as drawn. */
	flip?: boolean;
	/** A face without a body wears the clothes of this bust. */
	costume?: readonly [drawing: string, look?: Look];
	/** The colour of its fist. Whoever has none needs a row in `holds`. */
	paw?: string;

	/** A thing without a face gets a pair of eyes: x, y, size. */
	eyes?: readonly [number, number, number];
	/** What its head picture shows: x, y, size. */
	face?: readonly [number, number, number];
	/** It would vanish on the indigo ground: it is lightened and gets a pale edge. */
	dark?: boolean;
}

export const FOOT = 0.9375;

const bust = (more?: Partial<Shape>): Shape => ({ stance: "bust", ...more });
const stands = (more?: Partial<Shape>): Shape => ({ stance: "stands", size: 0.88, ...more });
const flies = (more?: Partial<Shape>): Shape => ({ stance: "flies", size: 0.82, ...more });
const dressed = (costume: string, paw: string, look?: Look, more?: Partial<Shape>) =>
	bust({ costume: [costume, look], paw, size: 0.76, ...more });

const CLOAK = "man-elf-light";
const ARMOUR = "man-supervillain-light";
const UNIFORM = "prince-light";
const SUIT = "man-in-tuxedo-light";
const blues = (hue: number): Look => ({ hue, of: [180, 245] });
const violets = (hue: number): Look => ({ hue, of: [235, 305] });

/** By drawing. What is not named is a person's bust. */
export const shapes: Record<string, Shape> = {
	robot: dressed("man-astronaut-light", "#cdc4d6", {}, { size: 0.72 }),
	ogre: dressed(ARMOUR, "#c02850", violets(0), { size: 0.82 }),
	"boy-medium": dressed(SUIT, "#8a48c0", violets(75), { size: 0.56 }),
	"mouse-face": dressed(CLOAK, "#d5cddd", blues(-170), { size: 0.8 }),
	raccoon: dressed("man-in-tuxedo-light", "#8f8a96", {}, { size: 0.84 }),
	"polar-bear": dressed("man-pilot-light", "#eeeaf4", violets(-50), { size: 0.8 }),
	alien: dressed("man-astronaut-light", "#6fe070", {}, { size: 0.72 }),
	"monkey-face": dressed("man-genie", "#a5705a", {}, { size: 0.78 }),
	"skull-and-crossbones": dressed(UNIFORM, "#e9e0f0", { hue: 190, of: [15, 42] }, { size: 0.82 }),

	"man-vampire-medium-dark": bust({ paw: "#b07858" }),
	"woman-genie": bust({ paw: "#8a5cf0" }),
	boar: bust({ size: 0.88, face: [0.48, 0.5, 0.95] }),
	"wind-face": bust({ size: 0.9, flip: true, face: [0.5, 0.5, 0.95] }),
	moai: bust({ size: 0.92, face: [0.5, 0.5, 0.98] }),
	"statue-of-liberty": bust({ paw: "#5cc0a8", size: 1.05, face: [0.5, 0.5, 0.75] }),

	ant: stands({ dark: true, eyes: [0.21, 0.385, 0.2] }),
	scorpion: stands({ dark: true }),
	gorilla: stands({ dark: true }),
	"brown-mushroom": stands({ eyes: [0.46, 0.42, 0.36] }),
	cactus: stands({ size: 0.95, eyes: [0.5, 0.3, 0.3] }),
	rock: stands({ eyes: [0.46, 0.46, 0.4] }),
	tornado: stands({ eyes: [0.46, 0.3, 0.38] }),
	gear: stands({ eyes: [0.5, 0.5, 0.42] }),
	microbe: stands({ foot: 0.88, eyes: [0.36, 0.42, 0.36] }),
	coffin: stands({ eyes: [0.42, 0.36, 0.34] }),
	"deciduous-tree": stands({ size: 1, eyes: [0.48, 0.48, 0.34] }),
	turtle: stands({ size: 1, face: [0.48, 0.66, 0.9] }),
	hippopotamus: stands({ size: 0.98, foot: 0.8 }),
	blackbird: stands({ dark: true, flip: true }),
	"snowman-without-snow": stands({ size: 0.95, flip: true }),
	...Object.fromEntries(
		[
			...["beetle", "crab", "snake", "ram", "two-hump-camel"],
			...["lobster", "squid", "penguin", "lizard", "rooster", "octopus", "whale", "mammoth", "t-rex"],
			...["peacock", "dragon", "flying-saucer"],
		].map((name) => [name, stands()]),
	),

	eagle: flies({ size: 0.92, foot: 0.8 }),
	"alien-monster": flies({ dark: true }),
	eye: flies({ size: 0.74 }),
	...Object.fromEntries(["blowfish", "jellyfish", "shark", "performing-arts"].map((name) => [name, flies()])),
};

export const shapeOf = (drawing: string): Shape => shapes[drawing] ?? bust();

/** What sets a foe apart beyond its row. */
export interface Touch {
	/** Dyes dark hair: hue, saturation, and how much lighter. */
	hair?: readonly [number, number, number];
	look?: Look;
	/** A halo or a hood behind the head: drawing, y, size, and its look. */
	behind?: readonly [string, number, number, Look?];
}

/** An imp's head as a hood: the whites of its eyes would look out beside the face. */
const hood = (tint: string): Touch["behind"] => [
	"smiling-face-with-horns",
	0.43,
	0.76,
	{ tint, recolour: (colour) => (toHsl(colour)[2] > 0.8 ? toRgb(tint) : colour) },
];

export const touches: Record<number, Touch> = {
	601003: { look: { tint: "#e0603c", lightness: 2 } },
	602201: { behind: hood("#8a48c0") },
	602206: { hair: [250, 0.2, 4.6], behind: ["waning-crescent-moon", 0.4, 0.92] },
	602015: { look: { hue: -150, saturation: 1.6 } },
	602101: { look: { hue: 40, saturation: 1.7, lightness: 1.35 } },
};
