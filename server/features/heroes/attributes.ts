// The attributes and power of heroes, and the levels, strength and texts of skills. Screens and battles use the same
// calculations.
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { type BuffRow, buffs, combat, growth, heroes, items, type Pairs, type SkillRow } from "../../../catalogue";
import type { Role } from "../../Role";
import { ownerOf } from "../../world/state";
import type { OwnHero } from "./heroes";

/**
 * The value of each attribute, by its key. Attack, defence, life and speed don't include their percent bonuses yet:
 * `finalValue` adds them.
 */
export type Attrs = Record<number, number | undefined>;

/** The value of a percent attribute that means 100 %. */
export const WHOLE = 10_000;
const STAR_BONUS = 0.12;
const BASE_SPEED = 80;
const { ATK, DEF, HP, SPEED, ATK_RATE } = RoleAttr;
const MAIN_KEYS = [ATK, DEF, HP, SPEED];

/** The keys of the twenty attributes that are sent with a hero, in this order. */
export const SHOWN_KEYS = combat.attributes.map(({ key }) => key).filter((key) => key >= ATK && key < ATK_RATE);

export function addAttrs(attrs: Attrs, pairs: Pairs, times = 1) {
	for (const [key, value] of pairs) attrs[key] = (attrs[key] ?? 0) + value * times;
	return attrs;
}

/** Adds up the values of equal keys. The result is sorted by key. */
export const summedAttrs = (pairs: Pairs): Pairs =>
	Object.entries(addAttrs({}, pairs)).map(([key, value = 0]) => [Number(key), value]);

export function finalValue(attrs: Attrs, key: number) {
	const bonus = key <= SPEED ? (attrs[key - ATK + ATK_RATE] ?? 0) : 0;
	return Math.round((attrs[key] ?? 0) * (1 + bonus / WHOLE));
}

/** The attributes of a hero in the catalogue, with attack, defence and life multiplied by the factor. */
export function grownAttrs(id: number, factor: number): Attrs {
	const { atk, def, hp, speed } = heroes.get(id);
	return { [ATK]: atk * factor, [DEF]: def * factor, [HP]: hp * factor, [SPEED]: speed };
}

export const wornPieces = ({ worn = {} }: OwnHero) => Object.values(worn).flatMap((piece) => piece ?? []);

/**
 * The factor for the hero's attack, defence and life. It grows with each star beyond those that the hero starts with.
 */
const starFactor = ({ id, star }: { id: number; star: number }) => 1 + STAR_BONUS * (star - heroes.get(id).star);

/**
 * The attributes of the hero with its equipment and runes. With an `owner`, includes that role's bonuses, such as those
 * of its seals, dragon, title and guild.
 */
export function heroAttrs(hero: OwnHero, owner?: Role) {
	const { id, level, grade } = hero;
	const attrs = grownAttrs(id, growth.levels[level - 1].factor * growth.grades[grade - 1].factor * starFactor(hero));
	for (const piece of wornPieces(hero)) {
		const row = items.get(piece.id);
		if (row.kind === "equip") addAttrs(attrs, row.attrs);
		addAttrs(attrs, piece.attrs);
	}
	if (!owner) return attrs;
	for (const { bonus } of ownerOf(owner).world.features) if (bonus) addAttrs(attrs, bonus(owner, hero));
	return attrs;
}

export function powerOf(attrs: Attrs) {
	let [power, percents] = [0, 0];
	for (const { key, power: weight } of combat.attributes) {
		if (MAIN_KEYS.includes(key)) power += weight * (finalValue(attrs, key) - (key === SPEED ? BASE_SPEED : 0));
		else if (key > SPEED && key < ATK_RATE) percents += attrs[key] ?? 0;
	}
	return Math.round(power * (1 + percents / WHOLE / 2));
}

export const heroPower = (hero: OwnHero, owner?: Role) => powerOf(heroAttrs(hero, owner));

/**
 * All skills of the hero as `[id, level]`. Grade n unlocks skill n. Each star above the fifth raises one skill by a
 * level.
 */
export const skillLevels = (id: number, star: number) =>
	heroes
		.get(id)
		.skills.map((skill, at) => [
			skill,
			1 + growth.stars.filter((step) => step.to <= star && step.skill === at + 1).length,
		]);

/** The factor for the strength of a skill's effects at this level. */
export const skillFactor = (level: number) => 1 + 0.08 * (level - 1);

/** The percentage for the buff's text. If the buff changes an attribute, `value` is in hundredths of a percent. */
const strengthOf = ({ value, attr }: BuffRow) => Math.abs(attr ? value / 100 : value);

/**
 * Returns the text with its values: these percentages, multiplied by the factor. Values below 100 keep one decimal, so
 * that small improvements are visible.
 */
function filled(desc: string, percents: number[], factor: number) {
	const values = percents.map((percent) => percent * factor);
	const rounded = values.map((value) => (value < 100 ? Math.round(value * 10) / 10 : Math.round(value)));
	return desc.includes("{1}") ? [desc, ...rounded].join("||") : desc;
}

/**
 * The skill's text. Its values are all rates and attributes of the effects, in their order. If the effects have none,
 * the values are the strengths of their buffs.
 */
export function skillText({ desc, effects }: SkillRow, factor: number) {
	const own = effects.flatMap(({ rate, attrs = [] }) => [rate ?? [], attrs.map(([, value]) => value / 100)].flat());
	const given = effects.flatMap(({ buff }) => (buff ? strengthOf(buffs.get(buff)) : []));
	return filled(desc, own.length > 0 ? own : given, factor);
}

export const buffText = (row: BuffRow, factor: number) => filled(row.desc, [strengthOf(row)], factor);

export const dragonSkillFactor = (level: number) => 1 + (growth.dragon.skillUp.perLevel / 100) * (level - 1);
