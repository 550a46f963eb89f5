import { type Point, Tween } from "#engine";
import { DisplayUtils } from "../../core/display/DisplayUtils";
import type { Script } from "../../core/Script";
import { Ticker } from "../../core/ticker/Ticker";
import { MySoundManager } from "../../manager/MySoundManager";
import { CombatHitNet, type CombatSkillConf, type CombatSkillData } from "../../net/NetData";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { Blow } from "./Blow";
import { battleSpeed } from "./battleSpeed";
import { entriesOf, numbersOf } from "./confs";
import { addBigEffects, addPair } from "./effects";
import { frightUtils, toRealTime } from "./frightUtils";
import { CUT_IN_SOUND, HeroFrightShow } from "./HeroFrightShow";
import { skillDebug } from "./skillDebug";
import { onField, type Turn } from "./Turn";

/** An entry of `extraList` with this command belongs to the hit on the same unit. */
const JOINS_HIT = 12;
/**
 * With this fire type, the skill's text only appears over the units of those entries of `extraList` that have this
 * command.
 */
const SPEAKS_ASIDE = { fireType: 9, cmd: 2 };
const EXTRAS_APART = 350;
const PORTRAIT_SPEED = 0.2;
const MOVIE_SPEED = 0.1;
const UNTIL_THE_END = 10_000;
/** The shortest run of an attacker, in milliseconds at normal speed. The player wouldn't notice a shorter one. */
const MIN_RUN = 180;
/** In milliseconds. A big effect starts at most this long before the skill fires. */
const BIG_LEAD = 400;

const maskOfAction: Record<string, number | undefined> = { [Action.SKILL1]: 0.85, [Action.SKILL2]: 0.95 };

/**
 * Shows one unit's use of a skill. `playAttack` and `fireTypes` call its functions in the order that the skill needs.
 */
export class Attack {
	/** The hits in order, without those on units that aren't on the field. */
	readonly blows: Blow[];
	/** The units over which the skill's text may appear. */
	readonly textTargets: ReadonlySet<Fighter>;
	#extras: Blow[];

	constructor(
		readonly turn: Turn,
		readonly attacker: Fighter,
		readonly conf: CombatSkillConf,
		{ hitList, extraList }: CombatSkillData,
	) {
		const hitOf = ({ pos, cmd }: CombatHitNet) => (cmd === JOINS_HIT ? hitList.find((hit) => hit.pos === pos) : null);
		const joined = (hit: CombatHitNet) => {
			const more = extraList.filter((extra) => hitOf(extra) === hit).flatMap(({ attrs }) => attrs);
			return CombatHitNet.of({ ...hit, attrs: [...hit.attrs, ...more] });
		};
		const blowsOf = (entries: CombatHitNet[], shown?: CombatSkillConf) =>
			entries
				.flatMap((entry) => [onField(entry.pos) ?? []].flat().map((target) => ({ entry, target })))
				.map(({ entry, target }, index) => new Blow(turn, target, entry, shown, index));
		this.blows = blowsOf(hitList.map(joined), conf);
		this.#extras = blowsOf(extraList.filter((extra) => !hitOf(extra)));
		const asides = extraList.filter(({ cmd }) => cmd === SPEAKS_ASIDE.cmd);
		const shownOver = conf.fireType === SPEAKS_ASIDE.fireType ? asides : [...hitList, ...extraList];
		this.textTargets = new Set(shownOver.flatMap(({ pos }) => onField(pos) ?? []));
		for (const blow of this.blows) {
			blow.isOneOfMany = this.blows.length > 2;
			blow.isHostile = blow.target.side !== attacker.side;
			blow.onLanded = (isLast) => isLast && this.showOtherEffects(blow.target);
		}
	}

	get side() {
		return this.attacker.side;
	}

	/**
	 * When the hits happen, in milliseconds from the start of the animation. The sign isn't part of the time: a
	 * negative value is usually a hit without an effect.
	 */
	get moments() {
		const stated = numbersOf(this.conf.attackPart);
		return stated.length > 0
			? stated
			: this.#events.map(({ name, time }) => Math.round(time * (name.endsWith("_tx") ? 1000 : -1000)));
	}

	/** The times of the animation's events in milliseconds, counted from the first event. */
	get eventTimes() {
		return this.#events.map(({ time }, _, [first]) => (time - first.time) * 1000);
	}

	get #events() {
		return DisplayUtils.getSkeEvents(this.attacker.skeleton?.data, this.attacker.action);
	}

	/** In milliseconds, from the start of the animation until the skill fires. */
	fireDelay(otherwise = 100) {
		return Math.abs(this.moments.at(0) ?? otherwise);
	}

	/** In milliseconds: how long the attacker usually waits after the skill has fired. */
	get length() {
		const { conf, attacker } = this;
		const moments = this.moments.map(Math.abs);
		const span = (moments.at(-1) ?? 0) - (moments.at(0) ?? 0);
		const whole = DisplayUtils.getSkeAniDuration(attacker.skeleton?.data, attacker.action);
		const rest =
			whole && this.#events.length > 0 && (whole - this.#events[0].time) * 1000 - skillDebug.attackDurationLoss;
		return conf.effectTime || span || Math.max(0, rest || 500);
	}

	/**
	 * Called when a hit has landed, or if the skill hits nobody. Shows the new buffs of the hit unit and of all units
	 * that aren't hit, and the first time also the rest of `extraList`.
	 */
	showOtherEffects(hit?: Fighter) {
		const { turn, blows } = this;
		const waits = (unit: Fighter) => hit && unit !== hit && blows.some(({ target }) => target === unit);
		turn.showBuffs(({ unit, lands }) => lands && !waits(unit));
		const extras = this.#extras.splice(0);
		for (const [at, extra] of extras.entries()) {
			const before = extras.slice(0, at).filter(({ target }) => target === extra.target).length;
			turn.send(extra.target, async (script) => {
				if (before) await script.gameWait(before * EXTRAS_APART);
				extra.land();
			});
		}
	}

	/**
	 * Lands all parts of a blow, one for each moment. If there are several, those with a negative moment show no hit
	 * effect. With `direct`, only those show one.
	 */
	async landAll(script: Script, blow: Blow, moments: number[], direct = false) {
		const effects = entriesOf(this.conf.hitEffect);
		let shown = 0;
		blow.split(moments.length);
		if (moments.length < 2) return blow.land(effects[0]);
		for (const [at, moment] of moments.entries()) {
			if (at > 0) await script.gameWait(Math.abs(moment) - Math.abs(moments[at - 1]));
			blow.land(moment < 0 === direct ? effects.slice(0, ++shown).findLast(Boolean) : "");
		}
	}

	async runTo(script: Script, to: Point, milliseconds = Math.max(MIN_RUN, this.attacker.timeTo(to))) {
		if (this.attacker.timeTo(to) > 0) await script.tween(this.attacker.moveToAttack(to, milliseconds));
	}

	fadeTo(opacity: number, milliseconds: number) {
		Tween.to<Fighter>(this.attacker, { opacity }, toRealTime(milliseconds));
	}

	raise() {
		GameUnitManager.raise([this.attacker, ...[...this.blows, ...this.#extras].map(({ target }) => target)]);
	}

	get #mask() {
		const { screenMask, attackAction } = this.conf;
		const [delay = 0, percent = 0, lasts = 0] = numbersOf(screenMask);
		return { delay, lasts, opacity: screenMask ? percent / 100 : (maskOfAction[attackAction] ?? 0) };
	}

	openMask(lasts = this.#mask.lasts) {
		const { opacity } = this.#mask;
		if (opacity <= 0) return;
		frightUtils.addScreenMask(opacity, lasts || UNTIL_THE_END);
		this.raise();
	}

	/** Slows down all other units until the skill has fired. */
	startMovie() {
		for (const unit of GameUnitManager.sortList)
			if (unit !== this.attacker) unit.setRate(Ticker.gameTimer.playSpeed * MOVIE_SPEED);
		this.attacker.addMagic("tongyongshifa,middle");
	}

	async showPortrait(script: Script) {
		const { attacker, conf } = this;
		MySoundManager.playHeroSound(attacker.bodyID, conf.cvSound);
		const [isShown, delay = 0, speed = PORTRAIT_SPEED] = numbersOf(conf.lie);
		if (isShown !== 1) return;
		attacker.rest();
		if (delay > 0) await script.gameWait(delay);
		this.openMask(UNTIL_THE_END);
		MySoundManager.playHeroskillSound(CUT_IN_SOUND);
		await script.all(async (portrait) => {
			const shown = new HeroFrightShow().show(portrait, attacker, conf.content);
			if (delay > 0) battleSpeed.limit(portrait, Math.max(MOVIE_SPEED, speed));
			await shown;
		});
	}

	/** Plays the animation until the skill fires. `lasting` is a script that ends with the attack. */
	async windUp(script: Script, lasting: Script) {
		const { attacker, conf, side } = this;
		const action = conf.attackAction;
		lasting.branch(async (later) => {
			if (this.#mask.delay > 0) await later.gameWait(this.#mask.delay);
			this.openMask();
		});
		if (conf.movieEffect) this.startMovie();
		attacker.play(action || Action.ATTACT, false);
		MySoundManager.playHeroskillSound(conf.fireSound, Ticker.gameTimer.playSpeed);
		if (!conf.screenCam && action !== Action.ATTACT) frightUtils.scaleCamre(action === Action.SKILL3 ? 0.75 : 0.9);
		addPair(conf.attackEffect, attacker.position, side);

		const lead = Math.min(BIG_LEAD, this.fireDelay());
		await script.gameWait(this.fireDelay() - lead);
		const targets = this.blows.map(({ target }) => target);
		addBigEffects(conf.largeEffect, side, targets, () => this.raise());
		await script.gameWait(lead);
	}

	async jumpHome(script: Script) {
		const { attacker } = this;
		const { home } = attacker;
		if (attacker.timeTo(home) === 0) return;
		const [start, over] = attacker.jumpTimes(Action.JUMP2, 0.2, 0.5).map((time) => time * 1000);
		attacker.side = this.side;
		attacker.play(Action.JUMP2, false);
		await script.gameWait(start);
		await script.tween(Tween.to<Fighter>(attacker, { ...home }, toRealTime(over - start)));
	}
}
