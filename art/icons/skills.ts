/*
 * Draws round icons for skills and small square ones for buffs, both from catalogue rows. A
 * skill's picture grows out of one ground colour, picked by tier, kind or the element of the hero
 * who owns the skill; its rim, disc and backing are shades of that colour or fixed gold. Buffs get
 * a green or red plate instead. `skills` pairs each row with a drawing function and the sheet it
 * goes on.
 */
import buffs from "../../catalogue/buffs.json";
import heroes from "../../catalogue/heroes.json";
import catalogue from "../../catalogue/skills.json";
import { darker, lighter, qualityColours } from "../colour";
import { rays } from "../kit/kit";
import { plate } from "../kit/plate";
import { picture, type Recipe, type Svg } from "../Recipe";
import { circle, clipped, group, linear, path, radial, stroke } from "../svg";
import { enamel, halo, sticker } from "./parts";

interface Skill {
	id: number;
	kind: string;
	drawing: string;
	hue?: number;
	tier?: number;
}

const SIDE = 88;
const MIDDLE = SIDE / 2;

const elementColours: Record<string, string | undefined> = {
	fire: "#f0602e",
	blood: "#d42f5c",
	ice: "#4cb8f0",
	water: "#2f7fe0",
	wind: "#2fbf9a",
	earth: "#c08440",
	light: "#f0ae2e",
	dark: "#6b45c8",
	thunder: "#5a66f0",
	poison: "#62b030",
	arcane: "#b450e0",
};

/**
 * The first test that matches wins, so a tier outranks the kind. A tier of 0 counts as no tier.
 */
function groundOf({ id, kind, tier }: Skill): string {
	if (tier) return qualityColours[tier][1];
	if (kind === "passive") return "#4a68d0";
	if (kind === "dragon") return "#22a8a0";
	// A skill belongs to the first hero who has it as basic attack or in the skill list. With no
	// owner, or an element that has no colour above, the last colour is used.
	const owner = heroes.find(({ attack, skills }) => attack === id || skills.some((skill) => skill === id));
	return elementColours[owner?.element ?? ""] ?? "#7a66d8";
}

/** The icon of a skill. Only active skills and those of the guard dragon have rays and a golden rim. */
function skillIcon(skill: Skill): Svg {
	const colour = groundOf(skill);
	const cast = skill.kind === "active" || skill.kind === "dragon";
	const rim = linear(
		cast ? ["#fff6c8", "#ffc84a", "#d07a18"] : ["#ffffff", lighter(colour, 0.6), lighter(colour, 0.2)],
	);
	// Painted from back to front. The rim is 4 wide on a radius of 41, so it covers 39 to 43: it
	// hides the clipped edge at 41 and leaves one unit of the dark disc visible outside.
	return [
		circle(MIDDLE, MIDDLE, 44, darker(colour, 0.75)),
		clipped(
			circle(MIDDLE, MIDDLE, 41, "#fff"),
			circle(MIDDLE, MIDDLE, 41, radial([lighter(colour, 0.25), colour, darker(colour, 0.5)])),
			group({ opacity: 0.55 }, cast ? rays(MIDDLE, MIDDLE, 56) : halo(MIDDLE, MIDDLE, 38)),
			sticker(skill.drawing, MIDDLE, MIDDLE, 60, "#fff", { hue: skill.hue }),
		),
		circle(MIDDLE, MIDDLE, 41, "none", stroke(rim, 4)),
	].join("");
}

/** Good and bad buffs also differ by their arrow, not only by their colour. */
function buffIcon(name: string, good: boolean): Svg {
	const colour = good ? "#2f9c46" : "#c42f44";
	// Up, the tip is at y 56 above a base at 76; down, it is at 82 below a base at 62. Painting
	// the stroke first keeps its inner half from eating into the white.
	const arrow = path(good ? "M62 76l13-20l13 20z" : "M62 62l13 20l13-20z", "#fff", {
		...stroke(darker(colour, 0.6), 7),
		"paint-order": "stroke",
	});
	// Drawn in a square of 88 and then scaled to 20, so the border of 6 ends up about 1.4 wide.
	// The later `border` replaces the one from `enamel`.
	const ground = plate(88, 88, { ...enamel(darker(colour, 0.45), 22, 6), border: [6, lighter(colour, 0.3)] });
	return group({ transform: `scale(${20 / 88})` }, ground, sticker(name, 43, 43, 68, "#fff"), arrow);
}

export function skills(): Recipe[] {
	const rows: readonly Skill[] = catalogue;
	// Runes and dragon skills get sheets of their own; the other kinds share one.
	const sheet = ({ kind }: Skill) => (kind === "rune" || kind === "dragon" ? `skills-${kind}` : "skills");
	return [
		...rows.map((skill) =>
			picture(`image/skill/${skill.id}`, SIDE, () => skillIcon(skill), { sheet: sheet(skill), density: 1.5 }),
		),
		...buffs.map(({ id, drawing, good }) =>
			picture(`image/buffers/${id}`, 20, () => buffIcon(drawing, good === 1), { sheet: "buffs", density: 3 }),
		),
	];
}
