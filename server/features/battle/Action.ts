import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { buffs, type SkillEffect, type Target } from "../../../catalogue";
import { Cmd, Flag, FrameDraft } from "./FrameDraft";
import * as formula from "./formulas";
import { targets } from "./targets";
import { type Buff, effectsOf, isControl, type Skill, type Unit } from "./Unit";

export interface Field {
	/** The units that have entered the fight, dead ones included. */
	readonly units: Unit[];
	random(): number;
}

/** One step of a fight, such as a skill, with its immediate effects. `frame` collects what the client shows of it. */
export class Action {
	readonly frame = new FrameDraft();
	/** The units that were hit and did not dodge, with the life that they lost. */
	readonly #struck = new Map<Unit, number>();
	/** The targets of buffs. `perform` lists them in the frame if there are no hits. */
	readonly #touched: Unit[] = [];

	constructor(
		private readonly field: Field,
		readonly actor: Unit,
	) {}

	/**
	 * Casts an attack or a skill. Then applies what follows from it, such as life steal, thorns and the passives of the
	 * units that were hit.
	 */
	perform(skill: Skill) {
		const { actor, frame } = this;
		this.cast(actor, skill);
		if (skill.row.kind === "normal") for (const passive of actor.passives("attack")) this.cast(actor, passive);
		const lost = [...this.#struck.values()].reduce((sum, life) => sum + life, 0);
		frame.extra(actor, this.#heal(actor, actor, lost * rateOf([...effectsOf(skill), ...actor.lasting], "drain")));
		for (const [target, life] of this.#struck) {
			const thorns = rateOf(target.lasting, "thorns") + target.buffRate("thorns");
			if (this.field.units.includes(actor)) frame.extra(actor, -this.#wound(target, actor, life * thorns).shown);
			if (target.isAlive) for (const passive of target.passives("hurt")) this.cast(target, passive, actor);
		}
		// If there are no hits, list the targets of the buffs, because a skill without targets isn't shown.
		if (frame.hits.length === 0) for (const unit of this.#touched) frame.hit(unit, 0, Flag.none, Cmd.number);
	}

	cast(caster: Unit, skill: Skill, source?: Unit) {
		const { row, factor } = skill;
		const { field, frame } = this;
		const strikes = row.effects.some((effect) => effect.do === "hurt");
		const more = [...effectsOf(skill), ...caster.lasting];
		const showHealing = (target: Unit, healed: number) => {
			if (strikes && target === caster) frame.extra(target, healed);
			else if (healed > 0 || row.kind !== "passive")
				frame.hit(target, healed, Flag.none, healed ? Cmd.hit : Cmd.number);
		};
		/**
		 * The targets of this skill, by kind, such as the weakest ally. They are chosen once, because another ally may
		 * be the weakest after the first effect. Only `hit` is determined again for each effect.
		 */
		const aims = new Map<Target, Unit[]>();
		for (const effect of row.effects) {
			const rate = ((effect.rate ?? 0) / 100) * factor;
			if (effect.do === "attr") caster.gainAttrs(effect, factor);
			if (effect.do === "revive")
				this.revive(
					field.units.find((unit) => !unit.isAlive && mayRaise(caster, unit, effect, field)),
					rate,
				);
			if (!effect.to || effect.do === "revive") continue;
			const living = field.units.filter((unit) => unit.isAlive);
			const sight = {
				self: caster,
				source,
				foes: living.filter(({ side }) => side !== caster.side),
				allies: living.filter(({ side }) => side === caster.side),
				hit: [...this.#struck.keys()],
				random: field.random,
			};
			const aimed = (effect.to !== "hit" && aims.get(effect.to)) || targets[effect.to](sight);
			aims.set(effect.to, aimed);
			for (const target of aimed.filter((unit) => living.includes(unit))) {
				if (effect.do === "hurt") this.#strike(caster, target, rate, more, row);
				else if (effect.do === "heal")
					showHealing(target, this.#heal(caster, target, formula.healingGiven(caster, rate)));
				else if (effect.do === "mend") showHealing(target, this.#heal(caster, target, target.hpMax * rate));
				else if (effect.do === "buff") this.#giveBuff(caster, target, effect, factor);
				else
					this.#takeBuffs(
						target,
						target.buffs.filter((buff) => buff.row.good === Number(effect.do === "strip")).slice(0, effect.count),
					);
			}
		}
	}

	revive(unit: Unit | undefined, share: number) {
		if (!unit) return;
		unit.buffs = [];
		unit.hp = Math.max(1, Math.round(unit.hpMax * Math.min(share, 1)));
		this.actor.healed += unit.hp;
		this.frame.hit(unit, unit.hp, Flag.none, Cmd.revive);
	}

	/**
	 * Applies the damage and healing of the buffs that the actor had when its turn began, then removes expired buffs.
	 */
	tickBuffs(held: readonly Buff[]) {
		const { actor, frame } = this;
		frame.watchBuffs(actor);
		for (const buff of actor.buffs.filter((one) => held.includes(one))) {
			const { row, from, amount, stacks } = buff;
			if (!actor.isAlive || (row.kind !== "dot" && row.kind !== "hot")) continue;
			const change =
				row.kind === "hot"
					? this.#heal(from, actor, amount * stacks)
					: -this.#wound(from, actor, amount * stacks).shown;
			if (change) frame.tick(actor, buff, change);
		}
		if (actor.isAlive)
			this.#takeBuffs(
				actor,
				actor.buffs.filter(({ rounds }) => rounds <= 0),
			);
	}

	#strike(attacker: Unit, target: Unit, rate: number, effects: Unit["lasting"], skill: Skill["row"]) {
		const { random } = this.field;
		if (random() < formula.dodgeChance(attacker, target)) return this.frame.hit(target, 0, Flag.dodged);
		const isCritical = random() < formula.criticalChance(attacker, target);
		const luck = (0.95 + 0.1 * random()) * (isCritical ? formula.criticalFactor(attacker, target) : 1);
		const more = rateOf(
			effects.filter(({ effect }) => formula.applies(effect, target)),
			"more",
		);
		const { shown, lost } = this.#wound(
			attacker,
			target,
			Math.max(1, formula.damage(attacker, target, rate, more) * luck),
		);
		this.#struck.set(target, (this.#struck.get(target) ?? 0) + lost);
		this.frame.hit(target, -shown, isCritical ? Flag.critical : Flag.none);
		target.applyAffixes({ is: "blow", by: attacker, skill });
		for (const { onCritical } of target.affixes)
			if (isCritical && onCritical) this.#giveBuff(target, target, onCritical, 1);
	}

	/**
	 * Damages the target. `shown` is the damage without what its shield has absorbed. `lost` is at most the life that
	 * the target had, unless it can't die.
	 */
	#wound(attacker: Unit, target: Unit, amount: number) {
		let shown = target.isAlive ? Math.round(amount) : 0;
		const shield = target.buff("shield");
		if (shield) {
			const held = Math.min(shield.amount, shown);
			shield.amount -= held;
			shown -= held;
			if (shield.amount === 0) this.#takeBuffs(target, [shield]);
		}
		const { isUndying } = target.fighter;
		const lost = isUndying ? shown : Math.min(shown, target.hp);
		target.hp = Math.max(target.hp - shown, isUndying ? 1 : 0);
		target.taken += shown;
		attacker.dealt += shown;
		return { shown, lost };
	}

	#heal(healer: Unit, target: Unit, amount: number) {
		const healed = target.isAlive
			? Math.min(Math.round(amount * formula.healingFactor(target)), target.hpMax - target.hp)
			: 0;
		target.hp += healed;
		healer.healed += healed;
		return healed;
	}

	#giveBuff(caster: Unit, target: Unit, { buff = 0, chance = 100, rounds = 1 }: SkillEffect, factor: number) {
		const row = buffs.get(buff);
		this.#touched.push(target);
		if (target.affixes.some(({ immuneTo }) => immuneTo?.includes(row.kind))) return;
		if (this.field.random() * 100 >= chance * (isControl(row) ? formula.controlFactor(caster, target) : 1)) return;
		this.frame.watchBuffs(target);
		const rate = (row.value / 100) * factor;
		const amount = Math.round(
			row.kind === "hot" ? formula.healingGiven(caster, rate) : caster.value(RoleAttr.ATK) * rate,
		);
		const held = target.buffs.find((other) => other.row === row);
		const given = { amount, strength: factor, from: caster };
		if (!held) return target.buffs.push({ row, stacks: 1, rounds, ...given });
		held.stacks = Math.min(held.stacks + 1, row.stack);
		held.rounds = Math.max(held.rounds, rounds);
		// If the unit has this buff already, keep the stronger of both.
		if (row.attr ? factor > held.strength : amount > held.amount) Object.assign(held, given);
	}

	#takeBuffs(target: Unit, gone: Buff[]) {
		this.frame.watchBuffs(target);
		target.buffs = target.buffs.filter((buff) => !gone.includes(buff));
	}
}

const rateOf = (effects: Unit["lasting"], kind: SkillEffect["do"]) =>
	effects.reduce((sum, { effect, factor }) => sum + (effect.do === kind ? ((effect.rate ?? 0) / 100) * factor : 0), 0);

/**
 * Whether this effect lets the caster revive the unit. An ally can't return if another living unit stands in its cell.
 */
function mayRaise(caster: Unit, unit: Unit, { to }: SkillEffect, { units }: Field) {
	if (to === "self") return unit === caster;
	return (
		unit.side === caster.side &&
		!units.some((other) => other !== unit && other.side === unit.side && other.cell === unit.cell && other.isAlive)
	);
}
