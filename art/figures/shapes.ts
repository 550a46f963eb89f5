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
	/** Only these of its elements: a hand of its own would be a third beside the fist. */
	elements?: string;
	/** A face without a body wears the clothes of this bust. */
	costume?: readonly [drawing: string, look?: Look];
	/** The colour of its fist. People have their skin's; whoever has none needs a row in `holds`. */
	paw?: string;
	sleeve?: string;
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
const CAPE = "man-superhero-light";
const ARMOUR = "man-supervillain-light";
const UNIFORM = "prince-light";
const SUIT = "man-in-tuxedo-light";
const ROBE = "person-with-skullcap-light";
const blues = (hue: number): Look => ({ hue, of: [180, 245] });
const violets = (hue: number): Look => ({ hue, of: [235, 305] });
const reds = (hue: number): Look => ({ hue, of: [320, 361] });

/** By drawing. What is not named is a person's bust. */
export const shapes: Record<string, Shape> = {
	wolf: dressed(ARMOUR, "#a9a9b4", violets(-50), { size: 0.8 }),
	"jack-o-lantern": dressed(SUIT, "#f08a3c", violets(15)),
	skull: dressed(CLOAK, "#e9e0f0", blues(70), { size: 0.7 }),
	robot: dressed("man-astronaut-light", "#cdc4d6", {}, { size: 0.72 }),
	hamster: dressed("man-student-light", "#f6b27a", violets(-60)),
	fox: dressed(ROBE, "#f5892e"),
	bear: dressed(
		"construction-worker-light",
		"#a5705a",
		{ hue: 150, of: [10, 60], saturation: 0.55, lightness: 0.8 },
		{ size: 0.8 },
	),
	frog: dressed(SUIT, "#5fd88c", violets(-50)),
	"child-medium-light": dressed(CAPE, "#e8b896", blues(170), { size: 0.6 }),
	lion: dressed(UNIFORM, "#e89a4c", { hue: -35, of: [15, 42] }, { size: 0.8 }),
	ogre: dressed(ARMOUR, "#c02850", violets(0), { size: 0.82 }),
	goblin: dressed(ROBE, "#f0304c", reds(-110), { size: 0.7, flip: true }),
	"boy-light": dressed(CAPE, "#f0304c", blues(150), { size: 0.56 }),
	"boy-medium": dressed(SUIT, "#8a48c0", violets(75), { size: 0.56 }),
	"mouse-face": dressed(CLOAK, "#d5cddd", blues(-170), { size: 0.8 }),
	raccoon: dressed("man-in-tuxedo-light", "#8f8a96", {}, { size: 0.84 }),
	"polar-bear": dressed("man-pilot-light", "#eeeaf4", violets(-50), { size: 0.8 }),
	alien: dressed("man-astronaut-light", "#6fe070", {}, { size: 0.72 }),
	"monkey-face": dressed("man-genie", "#a5705a", {}, { size: 0.78 }),
	"skull-and-crossbones": dressed(UNIFORM, "#e9e0f0", { hue: 190, of: [15, 42] }, { size: 0.82 }),
	"baby-angel-light": dressed(CAPE, "#ffd0bc", { ...blues(-160), lightness: 1.3 }, { size: 0.8 }),

	"man-zombie": bust({ paw: "#5fa3a0", elements: "0-30,47-" }),
	"woman-zombie": bust({ paw: "#5fa3a0", elements: "0-13,30-" }),
	"man-genie": bust({ paw: "#3fb0f0" }),
	"woman-genie": bust({ paw: "#8a5cf0" }),
	troll: bust({ paw: "#9cc04a" }),
	unicorn: bust({ size: 0.92, face: [0.46, 0.48, 0.95] }),
	"dragon-face": bust({ size: 0.92, face: [0.5, 0.5, 0.98] }),
	boar: bust({ size: 0.88, face: [0.48, 0.5, 0.95] }),
	"wind-face": bust({ size: 0.9, flip: true, face: [0.5, 0.5, 0.95] }),
	moai: bust({ size: 0.92, face: [0.5, 0.5, 0.98] }),
	"statue-of-liberty": bust({ paw: "#5cc0a8", size: 1.05, face: [0.5, 0.5, 0.75] }),

	"woman-merpeople-light": stands({ size: 1.02, face: [0.54, 0.3, 0.54] }),
	"man-merpeople-medium-dark": stands({ size: 1.02, face: [0.46, 0.28, 0.54] }),
	"woman-fairy-light": stands({ size: 1.06, face: [0.5, 0.27, 0.5] }),
	"black-cat": stands({ dark: true, eyes: [0.19, 0.36, 0.2] }),
	spider: stands({ dark: true, eyes: [0.49, 0.52, 0.28] }),
	ant: stands({ dark: true, eyes: [0.21, 0.385, 0.2] }),
	scorpion: stands({ dark: true }),
	gorilla: stands({ dark: true }),
	mushroom: stands({ eyes: [0.46, 0.42, 0.36] }),
	"brown-mushroom": stands({ eyes: [0.46, 0.42, 0.36] }),
	cactus: stands({ size: 0.95, eyes: [0.5, 0.3, 0.3] }),
	rock: stands({ eyes: [0.46, 0.46, 0.4] }),
	tornado: stands({ eyes: [0.46, 0.3, 0.38] }),
	gear: stands({ eyes: [0.5, 0.5, 0.42] }),
	microbe: stands({ foot: 0.88, eyes: [0.36, 0.42, 0.36] }),
	coffin: stands({ eyes: [0.42, 0.36, 0.34] }),
	"deciduous-tree": stands({ size: 1, eyes: [0.48, 0.48, 0.34] }),
	deer: stands({ size: 0.98, face: [0.34, 0.36, 0.62] }),
	hedgehog: stands({ size: 0.92, face: [0.46, 0.6, 0.86] }),
	turtle: stands({ size: 1, face: [0.48, 0.66, 0.9] }),
	hippopotamus: stands({ size: 0.98, foot: 0.8 }),
	blackbird: stands({ dark: true, flip: true }),
	"snowman-without-snow": stands({ size: 0.95, flip: true }),
	...Object.fromEntries(
		[
			...["owl", "snail", "beetle", "crab", "snake", "ram", "two-hump-camel"],
			...["lobster", "squid", "penguin", "lizard", "rooster", "octopus", "whale", "mammoth", "t-rex"],
			...["peacock", "dragon", "teddy-bear", "nesting-dolls", "flying-saucer"],
		].map((name) => [name, stands()]),
	),

	bat: flies({ size: 0.92, foot: 0.86 }),
	eagle: flies({ size: 0.92, foot: 0.8 }),
	"phoenix-bird": flies({ size: 0.9 }),
	"alien-monster": flies({ dark: true }),
	eye: flies({ size: 0.74 }),
	...Object.fromEntries(
		["honeybee", "dove", "blowfish", "jellyfish", "shark", "performing-arts"].map((name) => [name, flies()]),
	),
};

export const shapeOf = (drawing: string): Shape => shapes[drawing] ?? bust();

/** What sets a hero apart beyond its row. */
export interface Touch {
	/** Dyes dark hair: hue, saturation, and how much lighter. */
	hair?: readonly [number, number, number];
	look?: Look;
	/** Drawing, x, y, size, and degrees clockwise. */
	wears?: readonly (readonly [string, number, number, number, number])[];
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
	// Its row turns the reds, and would turn lips and chin with them.
	104003: { look: { hue: 0 } },
	101002: { look: { tint: "#a868f0", lightness: 2.1 } },
	601003: { look: { tint: "#e0603c", lightness: 2 } },
	105010: { hair: [345, 0.6, 1.9], wears: [["top-hat", 0.6, 0.09, 0.3, 16]] },
	105006: { wears: [["crown", 0.5, 0.13, 0.26, 0]] },
	105009: { wears: [["top-hat", 0.58, 0.1, 0.36, 14]] },
	205005: { hair: [14, 0.75, 2.4] },
	205010: { hair: [285, 0.55, 2.4] },
	305006: { hair: [200, 0.6, 3.8] },
	305005: { hair: [345, 0.75, 2.8] },
	305011: { hair: [335, 0.65, 3.2] },
	405003: { behind: ["sun", 0.44, 0.98] },
	503001: { behind: hood("#d81f3c") },
	602201: { behind: hood("#8a48c0") },
	602206: { hair: [250, 0.2, 4.6], behind: ["waning-crescent-moon", 0.4, 0.92] },
	505006: { look: { hue: -150, saturation: 1.7 } },
	602015: { look: { hue: -150, saturation: 1.6 } },
	602101: { look: { hue: 40, saturation: 1.7, lightness: 1.35 } },
};
