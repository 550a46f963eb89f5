import { combat, type EquipItem, type Pairs, type RuneItem, skills } from "../../../catalogue";
import { drawDistinct } from "../../random";

type Random = () => number;

/**
 * The lowest quality of equipment with random attributes. `combat.rolls` has a range for this quality and for each
 * higher one.
 */
const BLUE = 2;

const between = ([low, high]: number[], share: number) => Math.round(low + share * (high - low));

/**
 * Draws the random attributes of a piece of equipment. With a `floor` of 0.5, no value is in the lower half of its
 * range.
 */
export const equipAttrs = (row: EquipItem, random: Random, floor = 0): Pairs =>
	drawDistinct(combat.rolls, random, row.rolls).map(({ key, range }) => [
		key,
		between(range[row.quality - BLUE], floor + random() * (1 - floor)),
	]);

/** Draws random attributes for a rune, other than those that it already `has`. */
export function runeAttrs(row: RuneItem, random: Random, count = row.attrs, has: Pairs = []): Pairs {
	const left = combat.rolls.filter(({ key }) => !has.some(([own]) => own === key));
	return drawDistinct(left, random, count).map(({ key }) => [key, between(row.roll, random())]);
}

export const skillsOfTier = (tier: number) =>
	skills.all.filter((skill) => skill.kind === "rune" && skill.tier === tier).map(({ id }) => id);

export function runeSkills(row: RuneItem, random: Random, count = row.skills, has: number[] = []) {
	const left = skillsOfTier(row.tier).filter((id) => !has.includes(id));
	return drawDistinct(left, random, count);
}

export const rollPiece = (row: EquipItem | RuneItem, random: Random) =>
	row.kind === "equip"
		? { attrs: equipAttrs(row, random), skills: [] }
		: { attrs: runeAttrs(row, random), skills: runeSkills(row, random) };
