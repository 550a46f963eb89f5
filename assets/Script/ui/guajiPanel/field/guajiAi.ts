import type { CombatSkillConf } from "../../../net/NetData";
import { Action } from "../../../role/Action";
import type { Slot } from "./SlotRules";
import { type FieldClock, WaitTimer } from "./WaitTimer";

/** In pixels per second. */
export const GuaJI_MOVE_SPEED = 600;
export const ATTACK_SPEED = 1.25;
const SHOT_SPEED = 1400;
const FOES_SIGHT = 1500;
const SKILL_EVERY = 4;
/** A unit doesn't walk closer to its target than this share of its attack range. */
const CLOSEST = 0.8;

export interface Blow {
	by: guajiAi;
	target: guajiAi;
	conf: CombatSkillConf;
	isSkill: boolean;
}

/** What a unit needs from the fight that it belongs to. */
export interface Arena {
	readonly clock: FieldClock;
	/**
	 * Returns how long an animation lasts and when it hits, in milliseconds at normal speed. Returns undefined until
	 * the unit's figure has loaded.
	 */
	timing(unit: guajiAi, action: string): { length: number; hit: number } | undefined;
	swing(blow: Blow): void;
	shoot(blow: Blow, milliseconds: number): void;
	hit(blow: Blow, damage: number): void;
}

/** A unit of the idle fight. The player's units never lose life, and each enemy dies after a few hits. */
export class guajiAi {
	readonly isMy: boolean;
	readonly y: number;
	x: number;
	hp: number;
	/** The direction in which the unit faces: -1 is right, and 1 is left. */
	side: number;
	action: string;

	readonly #arena: Arena;
	readonly #attackTimer: WaitTimer;
	/** An enemy dies after about this many hits of the unit. */
	readonly #hits: number;
	#attackIndex: number;
	#swingEnds = 0;

	constructor(
		readonly slot: Slot,
		arena: Arena,
	) {
		const { clock } = arena;
		this.x = slot.x;
		this.y = slot.y;
		this.hp = slot.body.hp;
		this.isMy = slot.camp === "own";
		this.side = this.isMy ? -1 : 1;
		this.action = this.isMy ? Action.STAND : Action.RUN;
		this.#arena = arena;
		this.#attackIndex = clock.between(0, 2);
		this.#hits = clock.between(4, 6);
		this.#attackTimer = new WaitTimer(clock);
		this.#attackTimer.setTimerOver(clock.between(500, 2000));
	}

	get isDead() {
		return this.hp <= 0;
	}

	step(milliseconds: number, others: readonly guajiAi[]) {
		const { clock } = this.#arena;
		if (this.isDead || clock.now < this.#swingEnds) return;
		const target = this.#bestOf(others);
		const distance = target ? Math.abs(target.x - this.x) : Infinity;
		if (!target || target.isDead || (!this.isMy && distance > FOES_SIGHT)) {
			this.action = Action.STAND;
			return;
		}
		const { attackRange } = this.slot;
		this.side = target.x > this.x ? -1 : 1;
		if (distance >= attackRange) {
			this.action = Action.RUN;
			this.x -= this.side * Math.min((GuaJI_MOVE_SPEED * milliseconds) / 1000, distance - CLOSEST * attackRange);
			return;
		}
		if (this.action === Action.RUN && !this.isMy) this.#attackTimer.setTimerOver(clock.between(300, 1000));
		this.action = Action.STAND;
		if (this.#attackTimer.isTimerOver(800, this.isMy ? 800 : 1300)) this.#attack(target);
	}

	/** Returns the nearest unit. Those in other rows count as further away, and those in rows above even more so. */
	#bestOf(others: readonly guajiAi[]) {
		let best: guajiAi | undefined;
		let lowest = Infinity;
		for (const other of others) {
			const rows = other.slot.row - this.slot.row;
			const score = Math.abs(other.x - this.x) * (2 + Math.abs(rows) + (rows > 0 ? 0 : 0.3));
			if (score > lowest) continue;
			best = other;
			lowest = score;
		}
		return best;
	}

	#attack(target: guajiAi) {
		const arena = this.#arena;
		const { clock } = arena;
		const { atkId, skill } = this.slot.body;
		const isSkill = this.isMy && !!skill.attackAction && (this.#attackIndex + 1) % SKILL_EVERY === 0;
		const blow = { by: this, target, conf: isSkill ? skill : atkId, isSkill };
		const timing = arena.timing(this, blow.conf.attackAction);
		if (!timing) return;
		const length = timing.length / ATTACK_SPEED;
		this.#attackIndex++;
		this.action = blow.conf.attackAction;
		this.#swingEnds = clock.now + length;
		this.#attackTimer.setTimerOver(length + (this.isMy ? 0 : clock.between(0, 500)));
		arena.swing(blow);
		if (this.isMy) clock.later(timing.hit / ATTACK_SPEED, () => this.#release(blow));
	}

	#release(blow: Blow) {
		if (!this.slot.isShooter) return this.#land(blow);
		const flight = (Math.abs(blow.target.x - this.x) / SHOT_SPEED) * 1000;
		this.#arena.shoot(blow, flight);
		this.#arena.clock.later(flight, () => this.#land(blow));
	}

	#land(blow: Blow) {
		const { target } = blow;
		if (target.isDead) return;
		const damage = Math.floor((target.slot.body.hp * (1 + 0.2 * this.#arena.clock.random())) / this.#hits);
		target.hp -= damage;
		if (target.isDead) target.action = Action.DEAD;
		this.#arena.hit(blow, damage);
	}
}
