import type { CombatBufferNet, CombatFrameNet, CombatHitNet } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import type { Buff, Unit } from "./Unit";

export const Flag = { none: 0, critical: 2, dodged: 8 } as const;
export const Cmd = { hit: 0, number: 2, revive: 19 } as const;
export const Op = { added: 1, ticks: 2, removed: 3 } as const;

/**
 * If a buff's text names a value, this number is added to the buff's id for each percent by which the buff is stronger
 * than usual. The client looks up the text by that id.
 */
export const STRONGER = 1000;
const idOf = ({ row, strength }: Buff) =>
	row.desc.includes("{1}") ? row.id + STRONGER * Math.round(100 * (strength - 1)) : row.id;

interface Entry {
	unit: Unit;
	change: number;
	flag: number;
	cmd: number;
}

const hpChange = (value: number) => (value ? [{ key: RoleAttr.HP_COMBAT, value }] : []);

function hitNet({ unit, change, flag, cmd }: Entry): CombatHitNet {
	const total = unit.fighter.isUndying && change < 0 ? [{ key: RoleAttr.HT_COUNT, value: unit.taken }] : [];
	return { pos: unit.pos, flag, cmd, hpNow: unit.hp, attrs: [...hpChange(change), ...total] };
}

/**
 * Collects the effects of one action. `close` reads the life and buffs of the units, because a frame contains their
 * state after the action.
 */
export class FrameDraft {
	readonly hits: Entry[] = [];
	readonly #extras: Entry[] = [];
	readonly #ticks: { unit: Unit; bufferID: number; change: number; round: number }[] = [];
	readonly #stacksBefore = new Map<Unit, Map<number, number>>();

	/** Several hits on a unit become one entry. */
	hit(unit: Unit, change: number, flag: number = Flag.none, cmd: number = Cmd.hit) {
		const entry = this.hits.find((other) => other.unit === unit);
		if (!entry) this.hits.push({ unit, change, flag, cmd });
		else if (flag !== Flag.dodged) {
			entry.change += change;
			if (flag === Flag.critical || entry.flag === Flag.dodged) entry.flag = flag;
		}
	}

	/** Adds a change of life that isn't a hit, such as by life steal or thorns. */
	extra(unit: Unit, change: number) {
		const entry = this.#extras.find((other) => other.unit === unit && other.change * change > 0);
		if (entry) entry.change += change;
		else if (change) this.#extras.push({ unit, change, flag: Flag.none, cmd: Cmd.number });
	}

	tick(unit: Unit, buff: Buff, change: number) {
		this.#ticks.push({ unit, bufferID: idOf(buff), change, round: buff.rounds });
	}

	/** Call this before you change the unit's buffs, because the frame contains what has changed since then. */
	watchBuffs(unit: Unit) {
		if (this.#stacksBefore.has(unit)) return;
		this.#stacksBefore.set(unit, new Map(unit.buffs.map((buff) => [idOf(buff), buff.stacks])));
	}

	/**
	 * Returns the finished frame, or nothing if it would be empty. Without `action` or without hits, the frame only
	 * contains the entries about buffs.
	 */
	close(round: number, action?: { attackPos: number; skillID: number; isNamed: boolean }): CombatFrameNet | undefined {
		const bufferList = [...this.#stacksBefore.keys()]
			.map((unit) => ({ pos: unit.pos, list: this.#buffChanges(unit) }))
			.filter(({ list }) => list.length > 0);
		const frame = { round, petCD: 0, skillList: [], bufferList, sayList: [] };
		if (!action || this.hits.length === 0) return bufferList.length > 0 ? frame : undefined;
		const { attackPos, skillID, isNamed } = action;
		const extraList = this.#extras.filter(({ unit, change }) => unit.isAlive || change < 0).map(hitNet);
		return {
			...frame,
			skillList: [{ attackPos, skillID, hitList: this.hits.map(hitNet), extraList, helpList: [] }],
			sayList: isNamed ? [{ pos: attackPos, skillID }] : [],
		};
	}

	#buffChanges(unit: Unit) {
		const hpNow = unit.hp;
		const list: CombatBufferNet[] = this.#ticks
			.filter((tick) => tick.unit === unit && (unit.isAlive || tick.change < 0))
			.map(({ bufferID, change, round }) => ({
				op: Op.ticks,
				bufferID,
				cnt: 1,
				round,
				hpNow,
				attrs: hpChange(change),
			}));
		// Don't list the buffs that a dead unit has lost, because the client removes them itself.
		if (!unit.isAlive) return list;
		const before = this.#stacksBefore.get(unit) ?? new Map<number, number>();
		for (const bufferID of new Set([...before.keys(), ...unit.buffs.map(idOf)])) {
			const { stacks = 0, rounds = 0 } = unit.buffs.find((buff) => idOf(buff) === bufferID) ?? {};
			const more = stacks - (before.get(bufferID) ?? 0);
			const op = more > 0 ? Op.added : Op.removed;
			if (more) list.push({ op, bufferID, cnt: Math.abs(more), round: rounds, hpNow, attrs: [] });
		}
		return list;
	}
}
