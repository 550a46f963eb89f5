import { RoleAttr as A } from "../../../assets/Script/role/RoleAttr";
import { combat, type SkillEffect } from "../../../catalogue";
import { WHOLE } from "../heroes/attributes";
import type { Unit } from "./Unit";

/** As shares of life: below `LOW` a unit's life counts as low, and above `FULL` as full. */
export const [LOW, FULL] = [0.4, 0.6];
const LAST_PHYSICAL_JOB = 2;

const share = (unit: Unit, key: number) => unit.value(key) / WHOLE;

/** The bonuses of the attacker if his camp has an advantage over the target's camp. */
const advantage = ({ row }: Unit, target: Unit) =>
	combat.camps.find(({ id, beats }) => id === row.camp && beats === target.row.camp);

export function dodgeChance(attacker: Unit, target: Unit) {
	const aim = share(attacker, A.JINGZHUN) + (advantage(attacker, target)?.aim ?? 0) / WHOLE;
	return Math.min(share(target, A.SHANBI) - aim, 0.5);
}

export const criticalChance = (attacker: Unit, target: Unit) =>
	0.05 + share(attacker, A.BAOJI) - share(target, A.ANTI_BAOJI);

export const criticalFactor = (attacker: Unit, target: Unit) =>
	Math.max(1.2, 1.5 + share(attacker, A.BAOJI_HURT_RATE) - share(target, A.RENXING_RATE));

export const controlFactor = (caster: Unit, target: Unit) =>
	Math.max(0.1, 1 + share(caster, A.KONG_RATE) - share(target, A.MIANKONG_RATE));

export const applies = ({ if: condition }: SkillEffect, target: Unit) =>
	condition === "low" ? target.share < LOW : target.share > FULL;

/**
 * Returns the damage before random changes and critical hits. `rate` is the strength of the skill, and `more` an extra
 * bonus. Both are shares: 0.1 is 10 %.
 */
export function damage(attacker: Unit, target: Unit, rate: number, more: number) {
	const isPhysical = attacker.row.job <= LAST_PHYSICAL_JOB;
	const attack = attacker.value(A.ATK);
	const bonus =
		share(attacker, A.HURT_RATE) + share(attacker, isPhysical ? A.PHY_HURT_ADD_RATE : A.MAGIC_HURT_ADD_RATE);
	const reduction =
		share(target, A.JIANSHANG_RATE) +
		share(target, isPhysical ? A.JIANSHANG_PHY_RATE : A.JIANSHANG_MAGIC_RATE) +
		(target.buff("petrify")?.row.value ?? 0) / WHOLE;
	const camp = 1 + (advantage(attacker, target)?.bonus ?? 0) / WHOLE;
	const base = (attack * attack * rate) / Math.max(1, attack + target.value(A.DEF));
	return base * (1 + bonus + more) * Math.max(0.2, 1 - reduction) * camp;
}

export const healingGiven = (healer: Unit, rate: number) =>
	healer.value(A.ATK) * rate * (1 + share(healer, A.ZAOCHENG_HP_ADD_RATE));

export const healingFactor = (target: Unit) => Math.max(0, 1 + share(target, A.HP_ADD_RATE));
