/*
 * Compares the texts of skills with the catalogue and with small simulated battles. A text is a
 * template, followed by its values, with `||` between them. `starUps` pairs a skill that a star
 * raises with its state before that star, and the later tests work on these pairs. The last test
 * plays each skill level through `fought` and looks for the values of its text among the measured
 * effects.
 */
import { expect, test } from "vitest";
import type { CombatFrameNet } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { growth, skills } from "../../../catalogue";
import { Action } from "../battle/Action";
import { FULL, LOW } from "../battle/formulas";
import { skillOf, Unit } from "../battle/Unit";
import { buffConf } from "../battle/views";
import { dragonSkillFactor, SHOWN_KEYS, skillText, WHOLE } from "./attributes";
import { MAX_STAR, ownableHeroes } from "./heroes";
import { skillNets } from "./records";

test("every skill's text has a value for each placeholder", () => {
	const texts = skills.all.map((row) => skillText(row, 1).split("||"));
	// With two values, the pattern is `\{[3-9]`, so a template that contains {3} is reported.
	expect(texts.filter(([text, ...values]) => new RegExp(`\\{[${values.length + 1}-9]`).test(text))).toEqual([]);
});

test("the text of a dragon's skill changes with each level", () => {
	const textAt = (id: number, level: number) => skillText(skills.get(id), dragonSkillFactor(level));
	expect(growth.dragon.skills.filter(({ id }) => textAt(id, 1) === textAt(id, 2))).toEqual([]);
});

/**
 * A hero that starts two stars below `MAX_STAR` gives two comparisons of neighbouring stars.
 * Skills are matched by their position in the list, so `skillNets` must keep the same order at
 * both stars. Skills whose level stays the same are dropped.
 */
const starUps = ownableHeroes.flatMap(({ id, star }) =>
	Array.from({ length: MAX_STAR - star }, (_, at) => [skillNets(id, star + at), skillNets(id, star + at + 1)]).flatMap(
		([before, after]) => after.flatMap((skill, at) => (skill.lv > before[at].lv ? { skill, before: before[at] } : [])),
	),
);

test("each star changes the text of the skill that it raises, except for three skills", () => {
	const alike = starUps.filter(({ skill, before }) => skill.desc === before.desc);
	// Equality of sets works both ways: the test also fails if one of these three skills starts to
	// change its text.
	expect(new Set(alike.map(({ skill }) => skill.name))).toEqual(new Set(["寒意", "震荡", "细心"]));
});

test("a skill's card shows no value twice", () => {
	const valuesOf = ({ desc }: { desc: string }) => desc.split("||").slice(1);
	const twice = starUps.filter(({ skill }) =>
		skill.buff.flatMap(valuesOf).some((value) => valuesOf(skill).includes(value)),
	);
	expect(twice).toEqual([]);
});

const { ATK, DEF, HP, SPEED, HP_COMBAT, ANTI_BAOJI } = RoleAttr;
/**
 * Life is 10,000 times the attack, so a blow of a few times the attack hardly moves a unit's share
 * of life.
 */
const SIZE: Record<number, number> = { [ATK]: 10_000, [DEF]: 10_000, [HP]: 100_000_000, [SPEED]: 10_000 };
/** The damage of an attack against equal defence, with the lowest random factor. */
const A_BLOW = 0.95 * (SIZE[ATK] / 2);
/**
 * Absolute values let damage and healing be compared with texts in the same way.
 */
const changesIn = (entries: { attrs: { key: number; value: number }[] }[]) =>
	entries.flatMap(({ attrs }) => attrs.flatMap(({ key, value }) => (key === HP_COMBAT ? Math.abs(value) : [])));

/**
 * Plays the skill in a small battle whose living units have this share of their life. `shares` contains the sizes of
 * its effects, relative to attributes and damage. `given` contains the texts of its buffs, and `blow` is its highest
 * damage.
 */
function fought(id: number, level: number, life: number) {
	const { kind, when } = skills.get(id);
	const attrs = { ...SIZE, [ANTI_BAOJI]: WHOLE };
	// The last argument differs for each unit: 1 to 3 on side 0, and 11 to 13 on side 1.
	const unit = (side: 0 | 1, cell: number, own: number[][] = []) =>
		new Unit({ id: 105005, cell, level: 1, star: 5, attrs, skills: own, life }, side, cell + 10 * side);
	const caster = unit(0, 2, [[id, level]]);
	const fallen = unit(0, 3);
	const foe = unit(1, 2);
	// A constant random source makes each run give the same numbers.
	const field = { units: [caster, unit(0, 1), fallen, unit(1, 1), unit(1, 3), foe], random: () => 0 };
	fallen.hp = 0;

	const [attack, answer] = [new Action(field, caster), new Action(field, foe)];
	const [own] = caster.skills;
	// A passive skill can't be performed by itself, so the caster performs skill 101 and the
	// passive can join in.
	attack.perform(kind === "active" ? own : skillOf(101));
	if (when === "dead") caster.hp = 0;
	// Passives with other triggers are cast directly, as this attack alone need not set them off.
	if (kind === "passive" && when !== "always" && when !== "attack") attack.cast(caster, own, foe);
	// Measured before the foe answers, which could change the values. An attack of 12,000 gives
	// 12,000 / 10,000 - 1 = 0.2, and buffs on either side count.
	const shares = field.units.flatMap((one) => [
		...SHOWN_KEYS.map((key) => (SIZE[key] ? one.value(key) / SIZE[key] - 1 : one.value(key) / WHOLE)),
		...one.buffs.map(({ amount }) => amount / SIZE[ATK]),
		one.buffRate("revive"),
	]);
	answer.perform(skillOf(101));
	const frames = [attack, answer].map((one) =>
		one.frame.close(1, { attackPos: 0, skillID: id, isNamed: false }),
	) as CombatFrameNet[];
	const hits = frames.map(({ skillList }) => changesIn(skillList[0].hitList));
	for (const [at, { skillList }] of frames.entries()) {
		const total = hits[at].reduce((sum, change) => sum + change, 0);
		// An extra change of 950 after hits of 4,750 in total gives 0.2. Without hits the division
		// gives Infinity or NaN, which matches no value in a text.
		shares.push(...changesIn(skillList[0].extraList).flatMap((change) => [change / total, change / SIZE[HP]]));
	}
	// A text can relate damage to different bases, so each hit is divided by all four. A hit of
	// 9,500 is 2 blows, for instance.
	shares.push(
		...hits[0].flatMap((change) => [A_BLOW, SIZE[ATK], caster.value(ATK), SIZE[HP]].map((one) => change / one)),
	);
	const given = frames[0].bufferList.flatMap(({ list }) => list.map(({ bufferID }) => buffConf(bufferID).desc));
	return { shares, given, blow: Math.max(...hits[0]) };
}

test("texts of skills and buffs show the values that battles use, at each level that a star gives", () => {
	// The state after one star is the state before a later one, and heroes can share skills. The
	// key makes each skill level play only once.
	const raised = new Map(
		starUps.flatMap(({ skill, before }) => [before, skill].map((one) => [`${one.id} ${one.lv}`, one])),
	);
	const wrong = [...raised.values()].flatMap(({ id, lv, name, desc, buff }) => {
		const [usual, low, full] = [0.5, 0.3, 0.9].map((life) => fought(id, lv, life));
		// The last two shares are the extra damage at low and at high life: 6,175 against the
		// usual 4,750 gives 0.3.
		const shares = [...usual.shares, low.blow / usual.blow - 1, full.blow / usual.blow - 1].map(Math.abs);
		const chances = skills.get(id).effects.map(({ chance = 0 }) => chance / 100);
		const [texts, values] = [0, 1].map((at) =>
			[desc, ...buff.map((one) => one.desc)].flatMap((text) => (at ? text.split("||").slice(1) : text.split("||")[0])),
		);
		// The tolerance allows for rounding: 12.34 matches a text with 12.3, and from 100 upwards
		// a whole number is enough.
		const untrue = [
			...values.filter(
				(value) => !shares.some((share) => Math.abs(100 * share - Number(value)) < (Number(value) < 100 ? 0.06 : 0.6)),
			),
			// Percentages in the text itself must be thresholds or chances, which are the same at all levels.
			...texts
				.flatMap((text) => text.match(/\d+(?=%)/g) ?? [])
				.filter((fixed) => ![LOW, FULL, ...chances].includes(Number(fixed) / 100)),
			...buff.map((one) => one.desc).filter((text) => !usual.given.includes(text)),
		];
		return untrue.length > 0 ? { name, lv, desc, untrue } : [];
	});
	// Without this, an empty `starUps` would let the test pass with nothing checked.
	expect(raised.size).toBeGreaterThan(200);
	expect(wrong).toEqual([]);
});
