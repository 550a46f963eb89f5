// The records that describe a hero to the client's hero screens.
import { BuffNet, HeroDynamic, HeroStatic, SkillNet } from "../../../assets/Script/net/NetData";
import { buffs, heroes, skills } from "../../../catalogue";
import type { Role } from "../../Role";
import { scienceLevel } from "../guild/scienceLevels";
import { attrList } from "../items/itemData";
import {
	type Attrs,
	buffText,
	finalValue,
	heroAttrs,
	powerOf,
	SHOWN_KEYS,
	skillFactor,
	skillLevels,
	skillText,
} from "./attributes";
import { gradeCap, levelStep, maxGrade } from "./costs";
import { gradeAt, type OwnHero } from "./heroes";

const SkillType = { active: 1, passive: 2 };

/** Creates a hero that is in no player's bag, for example to show it in the book. */
export const sampleHero = (id: number, star = heroes.get(id).star, level = 1): OwnHero => ({
	id,
	star,
	level,
	grade: gradeAt(level),
	index: 0,
	uuid: `h${id}`,
	isLocked: false,
});

/** The records of the hero's skills. Grade n unlocks skill n. */
export const skillNets = (id: number, star: number) =>
	skillLevels(id, star).map(([skill, lv], at) => {
		const row = skills.get(skill);
		// A buff that several effects of the skill give is listed once, and effects without a buff
		// add nothing.
		const given = [...new Set(row.effects.flatMap(({ buff }) => buff ?? []))].map(buffs.get);
		// Leaves out a buff whose description already stands in the skill's own text, so the
		// client doesn't show it twice.
		const unexplained = given.filter(({ desc }) => !row.desc.includes(desc));
		// `need` is the skill's place in the full list, counted from 1. `cd` is empty unless the
		// skill has `every`. If `first` is missing, it counts as 1, so `every` 3 gives [1, 3].
		return SkillNet.of({
			id: skill,
			lv,
			icon: String(skill),
			name: row.name,
			type: row.kind === "active" ? SkillType.active : SkillType.passive,
			desc: skillText(row, skillFactor(lv)),
			need: at + 1,
			cd: row.every ? [row.first ?? 1, row.every] : [],
			buff: unexplained.map((one) => BuffNet.of({ name: one.name, desc: buffText(one, skillFactor(lv)) })),
		});
	});

function skillLists(id: number, star: number) {
	// `need` must be set before the split: a passive skill in third place keeps grade 3, even if
	// it is the first in `beSkill`.
	const all = skillNets(id, star);
	const of = (type: number) => all.filter((skill) => skill.type === type);
	return { skillList: of(SkillType.active), beSkill: of(SkillType.passive) };
}

/**
 * Uses the hero's natural stars from the catalogue, so the skill levels here can differ from those
 * that `heroDynamic` sends for a raised hero.
 */
export function heroStatic(id: number) {
	const { name, job, attack, rarity, star } = heroes.get(id);
	return HeroStatic.of({ id, name, job, body: id, normalAtkID: attack, weightLv: rarity, ...skillLists(id, star) });
}

/** The final values of all `SHOWN_KEYS`, in their order. */
export const shownAttrs = (attrs: Attrs) => attrList(SHOWN_KEYS.map((key) => [key, finalValue(attrs, key)]));

/**
 * `owner` can be left out for a sample hero. The science level is then 0, and attributes and level
 * costs are worked out without a player.
 */
export function heroDynamic(hero: OwnHero, owner?: Role) {
	const { id, uuid, level, grade, star } = hero;
	const attrs = heroAttrs(hero, owner);
	const { levels, gold, exp } = levelStep(hero, owner);
	return HeroDynamic.of({
		id,
		uuid,
		star,
		head: id,
		lv: level,
		maxLv: gradeCap(hero),
		quality: grade,
		maxQuality: maxGrade(hero),
		zhandouli: powerOf(attrs),
		attrs: shownAttrs(attrs),
		upLv: levels,
		upLvJinbi: gold,
		upLvSoul: exp,
		techLv: owner ? scienceLevel(owner, heroes.get(id).job) : 0,
		...skillLists(id, star),
	});
}
