import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { type BuffRow, combat, heroes, type Pairs, type SkillEffect, type SkillRow, skills } from "../../../catalogue";
import { type Attrs, addAttrs, finalValue, skillFactor } from "../heroes/attributes";
import { type Affix, affixes, type Moment } from "./affixes";
import type { Fighter, Team } from "./Fight";

export interface Skill {
	row: SkillRow;
	factor: number;
	/** An active skill can't be used before this round. The first round is 1. */
	readyIn: number;
}

export interface Buff {
	row: BuffRow;
	stacks: number;
	rounds: number;
	/**
	 * For damage or healing over time: the amount for each stack on each turn. For a shield: the damage that it can
	 * still absorb.
	 */
	amount: number;
	/** The `factor` of the skill that gave the buff, or 1 if an affix gave it. */
	strength: number;
	from: Unit;
}

const CONTROL = ["stun", "freeze", "petrify"];

export const isControl = ({ kind }: BuffRow) => CONTROL.includes(kind) || kind === "silence";

export function skillOf(id: number, factor = 1): Skill {
	const row = skills.get(id);
	return { row, factor, readyIn: row.first ?? 1 };
}

export const effectsOf = ({ row, factor }: Skill) => row.effects.map((effect) => ({ effect, factor }));

/** A fighter or a dragon during a fight. */
export class Unit {
	readonly row;
	readonly skills: Skill[];
	/** The effects of the unit's passive skills and special abilities (affixes) that last for the whole fight. */
	readonly lasting: { effect: SkillEffect; factor: number }[];
	readonly affixes: Affix[];
	readonly hpMax: number;
	readonly hpStart: number;
	hp: number;
	/** The cell in which the unit stands. A reinforcement takes over the cell of the unit that it replaces. */
	cell: number;
	buffs: Buff[] = [];
	/** Passives that trigger once a battle and have already done so. */
	readonly usedPassives = new Set<Skill>();
	dealt = 0;
	taken = 0;
	healed = 0;
	readonly #attrs: Attrs;
	/** The attributes that each special ability (affix) of a boss currently adds. */
	readonly #affixAttrs = new Map<Affix, Pairs>();

	constructor(
		readonly fighter: Fighter,
		readonly side: 0 | 1,
		/** The number by which the client knows the unit in this battle. */
		readonly pos: number,
		team?: Team,
	) {
		this.row = heroes.get(fighter.id);
		this.cell = fighter.cell;
		this.skills = fighter.skills.map(([id, level]) => skillOf(id, skillFactor(level)));
		this.lasting = this.passives("always").flatMap(effectsOf);
		this.affixes = fighter.affixes?.map((id) => affixes[id]) ?? [];
		for (const { lasting } of this.affixes) if (lasting) this.lasting.push({ effect: lasting, factor: 1 });
		this.#attrs = addAttrs({ ...fighter.attrs }, team?.attrs ?? []);
		for (const { id, attrs } of combat.formations) if (id === team?.formation) addAttrs(this.#attrs, attrs);
		for (const { id, attrs } of combat.bonds) if (team?.bonds?.includes(id)) addAttrs(this.#attrs, attrs);
		for (const { effect, factor } of this.lasting) this.gainAttrs(effect, factor);
		this.hpMax = Math.max(1, this.value(RoleAttr.HP));
		this.hp = this.hpStart = Math.max(1, Math.round(this.hpMax * (fighter.life ?? 1)));
	}

	get isAlive() {
		return this.hp > 0;
	}

	get share() {
		return this.hp / this.hpMax;
	}

	get canAct() {
		return this.isAlive && !this.buffs.some(({ row }) => CONTROL.includes(row.kind));
	}

	/** The unit's column, from 0 at the front. */
	get column() {
		return Math.floor((this.cell - 1) / 3);
	}

	get line() {
		return (this.cell - 1) % 3;
	}

	gainAttrs({ attrs }: SkillEffect, factor: number) {
		if (attrs) addAttrs(this.#attrs, attrs, factor);
	}

	/** Updates the attributes that the unit's affixes add. */
	applyAffixes(moment: Moment) {
		for (const affix of this.affixes) {
			const attrs = affix.attrs?.(this, moment);
			if (!attrs) continue;
			addAttrs(addAttrs(this.#attrs, this.#affixAttrs.get(affix) ?? [], -1), attrs);
			this.#affixAttrs.set(affix, attrs);
		}
	}

	passives(when: SkillRow["when"]) {
		return this.skills.filter(({ row }) => row.when === when);
	}

	buff(kind: string) {
		return this.buffs.find(({ row }) => row.kind === kind);
	}

	/** The value of the unit's buff of that kind, as a share. 0 without such a buff. */
	buffRate(kind: string) {
		const { row, strength } = this.buff(kind) ?? {};
		return row && strength ? (row.value / 100) * strength : 0;
	}

	/** The value of an attribute, including buffs. */
	value(key: number) {
		let attrs = this.#attrs;
		for (const { row, stacks, strength } of this.buffs) {
			if (row.attr)
				attrs = addAttrs(attrs === this.#attrs ? { ...attrs } : attrs, [[row.attr, row.value]], stacks * strength);
		}
		return finalValue(attrs, key);
	}
}
