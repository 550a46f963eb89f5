/*
 * Computes a fight from two teams and a seed, as a list of frames for the client. `play` builds
 * the units, runs rounds until a side is dead or the round limit is reached, and returns the same
 * unit objects as they are at the end. In a round, dragons act first, then the units in order of
 * speed. An `Action` gathers what happens, and `#record` turns it into a frame. `#aftermath`
 * handles deaths after that, so a revival or a reinforcement follows the frame of the kill.
 */
import { REINFORCEMENT_CELL, REINFORCEMENT_SKILL } from "../../../assets/Script/configs/sharedNumbers";
import type { CombatFrameNet } from "../../../assets/Script/net/NetData";
import { RoleAttr, RolePos } from "../../../assets/Script/role/RoleAttr";
import { growth } from "../../../catalogue";
import { seeded } from "../../random";
import { dragonSkillFactor } from "../heroes/attributes";
import { Action, type Field } from "./Action";
import type { Fight, Team } from "./Fight";
import { LOW } from "./formulas";
import { type Skill, skillOf, Unit } from "./Unit";

/** The id of the skill that the client shows when a buff revives a unit. */
const RISING_SKILL = 226;
/** In the messages to the client, a fighter's position is its cell. This number is added for the defender's side. */
const SIDE_OFFSET = 10;

export interface Outcome {
	frames: CombatFrameNet[];
	/** Whether the attacker has won. */
	isWon: boolean;
	/** The number of normal attacks and active skills, including the skills of dragons. */
	actions: number;
	/** All fighters after the fight, the attacker's first. */
	units: Unit[];
	dragons: Unit[];
}

function dragonOf({ dragon }: Team, side: 0 | 1, team: Unit[]) {
	if (!dragon) return [];
	// At half of the highest level, the dragon has the attack of the team's strongest fighter, and
	// at the highest level 1.5 times as much. The reinforcement counts too.
	const attack =
		Math.max(...team.map((unit) => unit.value(RoleAttr.ATK))) * (0.5 + dragon.level / growth.dragon.level.max);
	const fighter = {
		id: growth.dragon.id,
		cell: 5,
		level: dragon.level,
		star: 0,
		attrs: { [RoleAttr.ATK]: attack },
		skills: [],
	};
	const unit = new Unit(fighter, side, side ? RolePos.MOSHOU_ENEMY : RolePos.MOSHOU_OWN);
	unit.skills.push(skillOf(dragon.skill, dragonSkillFactor(dragon.skillLevel)));
	return [unit];
}

class Playing implements Field {
	readonly frames: CombatFrameNet[] = [];
	readonly all: Unit[];
	readonly units: Unit[];
	readonly dragons: Unit[];
	readonly random: () => number;
	actions = 0;
	#round = 1;
	readonly #waiting: Unit[];
	/**
	 * Units whose death has been dealt with. A unit that revives is taken out again, so that its
	 * next death counts.
	 */
	readonly #handledDeaths = new Set<Unit>();

	constructor({ teams, seed }: Fight) {
		this.random = seeded(seed);
		const sides = ([0, 1] as const).map((side) =>
			teams[side].fighters
				.map((fighter) => new Unit(fighter, side, fighter.cell + side * SIDE_OFFSET, teams[side]))
				.sort((a, b) => a.pos - b.pos),
		);
		this.all = sides.flat();
		// A reinforcement isn't in `units` until it enters, so it takes no turns and doesn't keep
		// its side standing. `all` has it from the start, for the outcome.
		this.units = this.all.filter(({ cell }) => cell !== REINFORCEMENT_CELL);
		this.#waiting = this.all.filter(({ cell }) => cell === REINFORCEMENT_CELL);
		this.dragons = ([0, 1] as const).flatMap((side) => dragonOf(teams[side], side, sides[side]));
	}

	get isWon() {
		// If both sides are dead, or both still stand at the round limit, the attacker hasn't won.
		return this.#stands(0) && !this.#stands(1);
	}

	run(maxRound: number) {
		if (this.#isOver) return;
		const opening = new Action(this, this.units[0]);
		for (const unit of this.units) for (const passive of unit.passives("start")) opening.cast(unit, passive);
		this.#record(opening);
		for (; this.#round <= maxRound && !this.#isOver; this.#round++) {
			for (const unit of this.units) this.#openRound(unit);
			// The order is fixed before anyone acts, so a change of speed or a reinforcement
			// during this round affects it only from the next round on. At equal speed, the
			// attacker's side comes first, then the lower cell.
			const speeds = new Map(this.units.map((unit) => [unit, unit.value(RoleAttr.SPEED)]));
			const order = [...speeds]
				.sort(([a, fast], [b, faster]) => faster - fast || a.side - b.side || a.cell - b.cell)
				.map(([unit]) => unit);
			for (const dragon of this.dragons) if (!this.#isOver) this.#act(dragon, this.#readySkill(dragon));
			for (const unit of order) if (unit.isAlive && !this.#isOver) this.#turn(unit);
		}
	}

	#stands(side: number) {
		return this.units.some((unit) => unit.side === side && unit.isAlive);
	}

	get #isOver() {
		return !this.#stands(0) || !this.#stands(1);
	}

	#openRound(unit: Unit) {
		unit.applyAffixes({ is: "round" });
		for (const affix of unit.affixes) {
			const skill = affix.opens?.(this.#round);
			if (!skill || this.#isOver) continue;
			if (skill.row.kind === "active") this.#act(unit, skill);
			else {
				const action = new Action(this, unit);
				action.cast(unit, skill);
				this.#record(action);
			}
		}
	}

	#turn(unit: Unit) {
		// Only the buffs from before this turn lose a round. Those that the unit gets or renews now keep all their
		// rounds.
		const held = [...unit.buffs];
		// A buff with one round left is at 0 during this turn but still holds, because it is
		// removed only in `tickBuffs`, after the action.
		for (const buff of held) buff.rounds--;
		if (unit.canAct && !unit.affixes.some(({ sleepsIn }) => sleepsIn === this.#round)) {
			unit.applyAffixes({ is: "turn", foes: this.units.filter((one) => one.side !== unit.side && one.isAlive).length });
			this.#trigger(unit, "round");
			this.#act(unit, (!unit.buff("silence") && this.#readySkill(unit)) || skillOf(unit.row.attack));
		}
		if (!unit.isAlive || this.#isOver || unit.buffs.length === 0) return;
		const ticking = new Action(this, unit);
		ticking.tickBuffs(held);
		this.#record(ticking);
		this.#aftermath();
	}

	#readySkill({ skills }: Unit) {
		return skills.find(({ row, readyIn }) => row.every && readyIn <= this.#round);
	}

	#act(unit: Unit, skill?: Skill) {
		if (!skill) return;
		// A skill with an `every` of 3 that is used in round 2 is ready again in round 5.
		skill.readyIn = this.#round + (skill.row.every ?? 0);
		const action = new Action(this, unit);
		action.perform(skill);
		this.actions++;
		this.#record(action, skill.row.id, skill.row.kind !== "normal");
		// This must be read before `#aftermath`, which may revive the target.
		const hasKilled = action.frame.hits.some((hit) => !hit.unit.isAlive);
		this.#aftermath();
		if (hasKilled && unit.isAlive && !this.#isOver) this.#trigger(unit, "kill");
	}

	/** Casts the unit's passives for this event, each in a frame of its own. */
	#trigger(unit: Unit, when: Skill["row"]["when"]) {
		for (const passive of unit.passives(when)) {
			if (unit.usedPassives.has(passive)) continue;
			if (when === "low" || when === "dead") unit.usedPassives.add(passive);
			const action = new Action(this, unit);
			action.cast(unit, passive);
			this.#record(action, passive.row.id);
		}
	}

	#aftermath() {
		const fallen = this.units.filter((unit) => !unit.isAlive && !this.#handledDeaths.has(unit));
		for (const unit of fallen) this.#fall(unit);
		// Reinforcements wait until all these units had their chance to revive, because
		// `#reinforce` depends on which sides still stand.
		for (const unit of fallen) if (!unit.isAlive) this.#reinforce(unit);
		for (const unit of this.units) {
			if (unit.isAlive) this.#handledDeaths.delete(unit);
			if (unit.canAct && unit.share < LOW && !this.#isOver) this.#trigger(unit, "low");
		}
	}

	#fall(unit: Unit) {
		// The rate must be read before the buffs are cleared, since it comes from them. A unit
		// that revives doesn't cast its passives for death.
		const risesWith = unit.buffRate("revive");
		unit.buffs = [];
		this.#handledDeaths.add(unit);
		if (risesWith) {
			const rising = new Action(this, unit);
			rising.revive(unit, risesWith);
			this.#record(rising, RISING_SKILL);
		} else this.#trigger(unit, "dead");
	}

	#reinforce({ side, cell }: Unit) {
		const at = this.#waiting.findIndex((unit) => unit.side === side);
		const hasFoes = this.#stands(1 - side) || this.#waiting.some((unit) => unit.side !== side);
		// Nobody enters for a side that has already won. If nobody on the side stands, its
		// reinforcement enters even without foes, and so wins the fight when the last units of
		// both sides die at once.
		if (at < 0 || (this.#stands(side) && !hasFoes)) return;
		const [unit] = this.#waiting.splice(at, 1);
		unit.cell = cell;
		this.units.push(unit);
		// `pos` names the unit that enters, and `attrs` holds the position that it takes: cell 2
		// on the defender's side is 12.
		const entry = {
			pos: unit.pos,
			flag: 0,
			cmd: 0,
			hpNow: unit.hp,
			attrs: [{ key: 0, value: cell + side * SIDE_OFFSET }],
		};
		const skill = { attackPos: unit.pos, skillID: REINFORCEMENT_SKILL, hitList: [], extraList: [entry], helpList: [] };
		this.frames.push({ round: this.#round, petCD: 0, skillList: [skill], bufferList: [], sayList: [] });
	}

	#record({ frame, actor }: Action, skillID?: number, isNamed = false) {
		const closed = frame.close(this.#round, skillID ? { attackPos: actor.pos, skillID, isNamed } : undefined);
		if (closed) this.frames.push(closed);
	}
}

/** Computes a fight. The same fight always has the same outcome. */
export function play(fight: Fight): Outcome {
	const playing = new Playing(fight);
	playing.run(fight.maxRound);
	const { frames, isWon, actions, all, dragons } = playing;
	return { frames, isWon, actions, units: all, dragons };
}
