import { REINFORCEMENT_SKILL } from "../../configs/sharedNumbers";
import type { CombatBufferNet, CombatFrameNet, CombatHeroNet, CombatHitNet, CombatSkillData } from "../../net/NetData";
import { lastingEffectOf } from "../../role/effectTexts";
import { RoleAttr } from "../../role/RoleAttr";
import { confs } from "./confs";
import { isCell } from "./places";

export const Op = { added: 1, ticks: 2, removed: 3 } as const;
/** The `cmd` of a hit that revives its target. */
export const REVIVE = 19;

export interface UnitState {
	hp: number;
	/** The number of stacks of each buff, by the buff's id. */
	buffs: ReadonlyMap<number, number>;
	/** All damage taken. */
	hurt: number;
	/**
	 * The number of the cell on which the unit stands. It equals the unit's position, except for a reinforcement that
	 * has joined the fight.
	 */
	cell: number;
	/** Whether the unit is dead and another one has taken its cell. */
	isGone: boolean;
}

/** The units by position. */
export type BattleState = ReadonlyMap<number, UnitState>;

interface Entry {
	hpNow: number;
	attrs: readonly { key: number; value: number }[];
}

export const valuesOf = ({ attrs }: Entry, key: number) =>
	attrs.filter((attr) => attr.key === key).map(({ value }) => value);

/** Returns how much the entry changes the unit's life. Negative is damage. */
export const hpChangeOf = (entry: Entry) => valuesOf(entry, RoleAttr.HP_COMBAT).reduce((sum, value) => sum + value, 0);

/**
 * Returns the cell that a reinforcement takes, or undefined for other skills. The server sends the arrival of a
 * reinforcement as a skill.
 */
export function cellTakenBy({ skillID, extraList }: CombatSkillData) {
	const cell = extraList.at(0)?.attrs.at(0)?.value ?? 0;
	return skillID === REINFORCEMENT_SKILL && isCell(cell) ? cell : undefined;
}

const startState = (heros: readonly CombatHeroNet[]): BattleState =>
	new Map(heros.map(({ pos, hpNow }) => [pos, { hp: hpNow, buffs: new Map(), hurt: 0, cell: pos, isGone: false }]));

/** Returns the unit's life and total damage after the entry. `hpNow` only counts if the entry changes the life. */
function afterEntry(unit: UnitState, entry: Entry) {
	const [change, total] = [hpChangeOf(entry), valuesOf(entry, RoleAttr.HT_COUNT).at(-1)];
	return { hp: change ? entry.hpNow : unit.hp, hurt: total ?? unit.hurt + Math.max(0, -change) };
}

function afterHit(unit: UnitState, hit: CombatHitNet): Partial<UnitState> {
	const after = afterEntry(unit, hit);
	return hit.cmd === REVIVE ? { ...after, hp: hit.hpNow } : after;
}

export const isRevival = ({ bufferID }: CombatBufferNet) => confs.buffs.get(bufferID)?.cmd === "revive";

/**
 * Returns how many stacks the entry adds or, if negative, removes. A stun, freezing or petrification ends completely,
 * however often it was renewed.
 */
export function stacksOf({ op, bufferID, cnt }: CombatBufferNet) {
	if (op === Op.added) return cnt;
	if (op !== Op.removed) return 0;
	const conf = confs.buffs.get(bufferID);
	return conf && lastingEffectOf(conf).state ? -Infinity : -cnt;
}

/** A buff can't give life to a dead unit, unless it is one that revives. When such a buff ends, the unit dies again. */
function afterBuff(unit: UnitState, entry: CombatBufferNet): Partial<UnitState> {
	const { hp, hurt } = afterEntry(unit, entry);
	const buffs = withStacks(unit.buffs, entry.bufferID, stacksOf(entry));
	if (isRevival(entry) && entry.op !== Op.ticks) return { hp: entry.op === Op.added ? entry.hpNow : 0, hurt, buffs };
	return { hp: unit.hp > 0 ? hp : unit.hp, hurt, buffs };
}

function withStacks(buffs: UnitState["buffs"], id: number, more: number) {
	const stacks = (buffs.get(id) ?? 0) + more;
	return new Map([...new Map(buffs).set(id, stacks)].filter(([, left]) => left > 0));
}

/** Returns the state after a frame. Entries for missing units are ignored. */
export function applyFrame(state: BattleState, { skillList, bufferList }: CombatFrameNet): BattleState {
	const next = new Map(state);
	const change = (pos: number, how: (unit: UnitState) => Partial<UnitState>) => {
		const unit = next.get(pos);
		if (unit) next.set(pos, { ...unit, ...how(unit) });
	};
	for (const skill of skillList) {
		if (skill.skillID === REINFORCEMENT_SKILL)
			change(skill.attackPos, ({ cell }) => ({ cell: cellTakenBy(skill) ?? cell }));
		else for (const hit of [...skill.hitList, ...skill.extraList]) change(hit.pos, (unit) => afterHit(unit, hit));
	}
	for (const { pos, list } of bufferList) for (const entry of list) change(pos, (unit) => afterBuff(unit, entry));
	const taken = new Set([...next.values()].filter(({ hp }) => hp > 0).map(({ cell }) => cell));
	for (const [pos, { hp, cell, isGone }] of next)
		change(pos, () => (hp > 0 ? { isGone: false } : { buffs: new Map(), isGone: isGone || taken.has(cell) }));
	return next;
}

export const stateAfter = (heros: readonly CombatHeroNet[], frames: readonly CombatFrameNet[]) =>
	frames.reduce(applyFrame, startState(heros));
