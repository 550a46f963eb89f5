import { Tween } from "#engine";
import { MathUtils } from "../../core/MathUtils";
import { Ticker } from "../../core/ticker/Ticker";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { CombatHitNet, CombatSkillConf } from "../../net/NetData";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { RoleAttr } from "../../role/RoleAttr";
import { hitStop, quakeOf } from "./camerawork";
import { confs } from "./confs";
import { addHitEffect } from "./effects";
import { hpChangeOf, REVIVE, valuesOf } from "./FrameRules";
import { frightUtils, toRealTime } from "./frightUtils";
import { showBufferName, showNumber } from "./overhead";
import type { Turn } from "./Turn";

const Flag = { critical: 2, dodged: 8 };
const HIT = 0;
const UNEVEN = 0.15;
const DODGE = 60;

/**
 * `shake` is how far the camera shakes, in pixels, unless the skill says otherwise. `stop` is how long the units nearly
 * stand still, in milliseconds.
 */
const weights = {
	plain: { shake: 3, stop: 35 },
	critical: { shake: 11, stop: 80 },
	deadly: { shake: 13, stop: 100 },
};

/**
 * `hitBack` is the kind of push: 0 is none, after 1 the unit springs back to its place, and after 2 it walks back. It
 * can also be the kind × 10000 + the distance in pixels.
 */
function knockBackOf(hitBack: number) {
	if (Math.abs(hitBack) > 10) return { kind: Math.floor(hitBack / 10_000), distance: hitBack % 10_000 };
	return { kind: hitBack, distance: hitBack === 1 ? 30 : 50 };
}

function bump(unit: Fighter, distance: number) {
	Tween.stopMoves(unit);
	Tween.to<Fighter>(unit, { x: unit.home.x + unit.side * distance }, 50, "quadOut");
	Tween.to<Fighter>(unit, { x: unit.home.x }, toRealTime(140), "quadInOut", null, toRealTime(300));
}

function knockBack(unit: Fighter, hitBack: number) {
	const { kind, distance } = knockBackOf(hitBack);
	if (kind === 1) bump(unit, distance);
	if (kind !== 2) return;
	Tween.stopMoves(unit);
	Tween.to<Fighter>(unit, { x: unit.x + unit.side * distance }, 90, "quadOut");
	Ticker.gameTimer.once(500, unit, unit.moveBack);
}

/** The effect of a skill on one unit. It may land in several parts, whose damage adds up to the total. */
export class Blow {
	/** Called after each part. */
	onLanded?: (isLast: boolean) => void;
	isOneOfMany = false;
	isHostile = false;
	readonly change: number;
	#parts: number[] = [];
	#landed = 0;

	constructor(
		private readonly turn: Turn,
		readonly target: Fighter,
		private readonly entry: CombatHitNet,
		/**
		 * The skill's configuration. Entries of `extraList` have none, so they have no hit effect, no sound and no
		 * recoil.
		 */
		private readonly conf?: CombatSkillConf,
		readonly index = 0,
	) {
		this.change = hpChangeOf(entry);
		this.split(1);
	}

	get parts() {
		return this.#parts.length;
	}

	/** Splits the damage or healing into this number of roughly equal parts. */
	split(count: number) {
		const share = () => Math.trunc((this.change / count) * MathUtils.getRamdomFloat(1 - UNEVEN, 1 + UNEVEN));
		let left = this.change;
		this.#parts = Array.from({ length: Math.max(1, count) }, (_, at) => {
			const part = at >= count - 1 ? left : Math.sign(left) * Math.min(Math.abs(share()), Math.abs(left));
			left -= part;
			return part;
		});
	}

	/** Splits the damage or healing into the values that the entry lists. */
	splitAsListed() {
		const values = valuesOf(this.entry, RoleAttr.HP_COMBAT);
		if (values.length > 0) this.#parts = values;
	}

	/** Applies and shows the next part. */
	land(effect = "", hitBack = this.conf?.hitBack ?? 0) {
		const { target, entry, conf } = this;
		const segment = this.#landed++;
		const isLast = this.#landed >= this.#parts.length;
		if (target.destroyed) return;
		const isDodged = !!(entry.flag & Flag.dodged);
		if (isDodged && segment === 0) this.#dodge();
		// If a dodged hit contains a change of life, apply it, too.
		if (!isDodged || this.change) {
			if (entry.cmd === REVIVE && confs.cmds.has(REVIVE)) target.revive();
			const dies = this.#count(this.#parts[segment] ?? 0, isLast);
			if (dies) this.turn.kill(target);
			if (conf) {
				addHitEffect(effect, target, this.isOneOfMany);
				const sound = conf.hitSound.split(",")[conf.cuoZhen ? this.index : 0] ?? "";
				MySoundManager.playHeroskillSound(sound, Ticker.gameTimer.playSpeed);
			}
			if (conf && segment === 0 && this.#isAbsorbed) showBufferName(target, LangManager.getLang("吸收"), "dodge");
			if (conf && this.change < 0) {
				this.#recoil(hitBack);
				this.#shake(conf, segment, dies ? "deadly" : isLast && entry.flag & Flag.critical ? "critical" : "plain");
			}
		}
		this.onLanded?.(isLast);
	}

	/**
	 * Whether the hit changes nothing. A text then says that it was absorbed, so that it doesn't look like an error.
	 */
	get #isAbsorbed() {
		const { entry, target, turn } = this;
		const isPlain = this.isHostile && entry.cmd === HIT && entry.attrs.length === 0;
		return isPlain && !turn.frame.bufferList.some(({ pos }) => pos === target.id);
	}

	get #isFree() {
		const { target, turn } = this;
		return !target.isDead && !target.isRigid && !turn.run.acting.has(target);
	}

	#dodge() {
		showBufferName(this.target, LangManager.getLang("闪避"), "dodge");
		if (!this.change && this.#isFree) bump(this.target, DODGE);
	}

	/** Shows the damage or healing of a part, and changes the unit's life. Returns whether the unit dies. */
	#count(part: number, isLast: boolean) {
		const { target, entry, turn, change } = this;
		if (part) showNumber(target, part, !!(entry.flag & Flag.critical), false, turn.index);
		const total = isLast ? valuesOf(entry, RoleAttr.HT_COUNT).at(-1) : undefined;
		if (part < 0 || total !== undefined) target.totleHurt = total ?? target.totleHurt - part;
		if (!change || !turn.mayWrite(target)) return false;
		const towardsEnd = change < 0 ? Math.max : Math.min;
		target.setHp(isLast ? entry.hpNow : towardsEnd(target.hp + part, entry.hpNow));
		return isLast && change < 0 && entry.hpNow <= 0;
	}

	#recoil(hitBack: number) {
		const { target } = this;
		if (!this.#isFree) return target.isDead ? undefined : target.blink();
		target.play(Action.HIT, false);
		target.flatten();
		knockBack(target, hitBack);
	}

	#shake({ quake }: CombatSkillConf, segment: number, weight: keyof typeof weights) {
		const { target, turn } = this;
		if (turn.slowMotion) return;
		const { shake, stop } = weights[weight];
		const { x, y, lasts } = quakeOf(quake, segment) ?? { x: shake, y: shake / 2, lasts: 120 + shake * 12 };
		frightUtils.snakeScreen(x * target.side, y, lasts);
		turn.run.script.branch((script) => hitStop(script, stop));
	}
}
