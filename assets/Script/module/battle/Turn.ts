import type { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import type { CombatBufferNet, CombatFrameNet } from "../../net/NetData";
import { parseEffect } from "../../role/effectTexts";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { applyState } from "./applyState";
import { showSlowMotion } from "./camerawork";
import { confs } from "./confs";
import { addMagicToMap } from "./effects";
import { type BattleState, hpChangeOf, isRevival, Op, stacksOf } from "./FrameRules";
import { showBufferName, showNumber } from "./overhead";
import { isPet } from "./places";

const OVER_THE_SPEAKER = 2;

/** The data that all turns of a playback share. */
export class Run {
	/** The target of each blow that is on its way. */
	readonly awaited: Fighter[] = [];
	/** The units that are performing a skill. Blows don't push them back. */
	readonly acting = new Set<Fighter>();
	/** For each unit, the index of the last frame that has changed its life. */
	readonly writtenIn = new Map<Fighter, number>();

	/** The pause after the latest skill, in milliseconds. A frame without a skill has this pause, too. */
	skillDelay = 0;

	constructor(readonly script: Script) {}
}

/**
 * Returns the unit with this position number. Returns undefined if there is none or if it is inactive, such as a
 * reinforcement that hasn't joined the fight.
 */
export function onField(pos: number) {
	const unit = GameUnitManager.find(pos);
	return unit?.active ? unit : undefined;
}

interface DueBuff {
	unit: Fighter;
	entry: CombatBufferNet;
	/**
	 * Whether the change waits for the hit of the frame's skill, if there is one. True for a new buff and for an old
	 * one that it replaces, so that a shield doesn't disappear before the new one comes.
	 */
	lands: boolean;
}

const iconOf = ({ bufferID }: CombatBufferNet) => confs.buffs.get(bufferID)?.icon;

/** The playback of one frame. It never changes the frame's data. */
export class Turn {
	slowMotion?: Script;
	#dueBuffs: DueBuff[];

	constructor(
		readonly run: Run,
		readonly frame: CombatFrameNet,
		readonly index: number,
		/** The state after the frame. */
		readonly after: BattleState,
		readonly framesLeft: number,
	) {
		this.#dueBuffs = frame.bufferList.flatMap(({ pos, list }) => {
			const unit = onField(pos);
			const added = list.filter(({ op }) => op === Op.added).map(iconOf);
			const lands = (entry: CombatBufferNet) => entry.op !== Op.ticks && added.includes(iconOf(entry));
			return unit ? list.map((entry) => ({ unit, entry, lands: lands(entry) })) : [];
		});
	}

	/** Runs the script of a blow that is on its way to a unit. It may land after the end of the frame. */
	send(unit: Fighter, body: (script: Script) => Promise<unknown>) {
		const { awaited, script } = this.run;
		awaited.push(unit);
		script.branch(body).own(() => awaited.splice(awaited.indexOf(unit), 1));
	}

	/** Call it before changing the unit's life. Returns false if a later frame has changed it already. */
	mayWrite(unit: Fighter) {
		const { writtenIn } = this.run;
		if ((writtenIn.get(unit) ?? 0) > this.index) return false;
		writtenIn.set(unit, this.index);
		return true;
	}

	/** Shows the changes of buffs for which `isDue` returns true. Each is shown only once. */
	showBuffs(isDue: (buff: DueBuff) => boolean) {
		const due = this.#dueBuffs.filter(isDue);
		this.#dueBuffs = this.#dueBuffs.filter((buff) => !due.includes(buff));
		for (const { unit, entry } of due) this.#showBuff(unit, entry);
	}

	showWords(isDue: (pos: number) => boolean) {
		for (const { pos, skillID } of this.frame.sayList) {
			const [unit, conf] = [onField(pos), confs.skills.get(skillID)];
			if (unit && isDue(pos) && conf?.contentType === OVER_THE_SPEAKER) showBufferName(unit, conf.content, "skill");
		}
	}

	/** Lets a unit die. The last death of a battle is usually in slow motion. */
	kill(unit: Fighter) {
		if (unit.isDead) return;
		unit.dead();
		const living = GameUnitManager.fighters.filter((other) => other.active && !other.isDead && !isPet(other.id));
		const isLastToFall = living.every(({ id }) => (this.after.get(id)?.hp ?? 1) > 0);
		const isWipedOut = living.every(({ side }) => side !== unit.side);
		if (this.framesLeft === 0 ? isLastToFall : this.framesLeft === 1 && isWipedOut)
			this.slowMotion ??= this.run.script.branch((script) => showSlowMotion(script, unit));
	}

	/** Applies the state after the frame to all units that no blow is on its way to. */
	settleAll() {
		for (const [pos, state] of this.after) {
			const unit = GameUnitManager.find(pos);
			if (unit && !this.run.awaited.includes(unit)) applyState(unit, state, false);
		}
	}

	#showBuff(unit: Fighter, entry: CombatBufferNet) {
		const conf = confs.buffs.get(entry.bufferID);
		if (!conf) return;
		const revives = isRevival(entry);
		if (entry.op === Op.removed) {
			unit.changeBuff(conf, stacksOf(entry));
			if (!revives) return;
			addMagicToMap(parseEffect(conf.dieEffect).name, unit.position, { facing: unit.side });
			unit.setHp(0);
			return this.kill(unit);
		}

		const isNew = entry.op === Op.added;
		if (isNew && revives) unit.revive();
		if (unit.isDead) return;
		if (isNew) unit.changeBuff(conf, stacksOf(entry));
		showBufferName(unit, conf.name);
		const effect = isNew ? conf.hitEffect : conf.validateEffect;
		if (effect !== conf.keepEffect) unit.addMagic(effect);
		MySoundManager.playHeroskillSound(conf.hitSound);

		// Only use `hpNow` if this buff changes the life. It is the life at the end of the frame, so it could reveal
		// the result of a later blow.
		const change = hpChangeOf(entry);
		if (change) showNumber(unit, change, false, true, this.index);
		if (change < 0) unit.totleHurt -= change;
		if (change < 0) unit.blink();
		if (!(change || revives) || !this.mayWrite(unit)) return;
		unit.setHp(entry.hpNow);
		if (entry.hpNow <= 0) this.kill(unit);
	}
}
