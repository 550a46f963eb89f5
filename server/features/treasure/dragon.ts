// The guard dragon: its state, its attributes, and what its next steps cost.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { growth, type Pairs } from "../../../catalogue";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { ownerOf, roleState } from "../../world/state";
import { demandOpen } from "../town/systems";
import { isDragonAwake } from "./seals";

const { level, skills, skillUp, finery, baptism } = growth.dragon;

/**
 * A part of the dragon's body. A baptism rolls a new `value` for its attribute, which the player can save. `value` is 0
 * until he has saved one.
 */
interface Part {
	value: number;
	unsaved?: { value: number };
}

const stateOf = roleState("dragon", () => ({
	level: 1,
	/** Steps towards the next level. */
	steps: 0,
	skillLevel: 1,
	finery: 0,
	parts: baptism.open.map((): Part => ({ value: 0 })),
	/** The part that was baptised last, from 1. */
	part: 1,
}));

export type Dragon = ReturnType<typeof stateOf.peek>;

/** The role's dragon, read-only. Undefined while it is sealed. */
export const dragonOf = (role: Role) => (isDragonAwake(role) ? stateOf.peek(ownerOf(role)) : undefined);

/** Returns the dragon for a player's request. Refuses while it is sealed. */
export function ownDragon(player: Player, id = growth.dragon.id) {
	demandOpen(player, System.dragon);
	demand(id === growth.dragon.id);
	demand(isDragonAwake(player.role), "守护之龙尚未解封");
	return stateOf(player.role);
}

/** The ids of the unlocked skills. A line-up stores the number of a skill in this list, from 1. */
export const openSkills = (dragon?: Dragon) =>
	skills.filter(({ open }) => open <= (dragon?.level ?? 0)).map(({ id }) => id);

/** The value of the catalogue's `[a, b]` for `n`: a + b × n, rounded. */
const at = ([base, slope]: readonly number[], n: number) => Math.round(base + slope * n);
const priceAt = (need: (number | number[])[][], n: number): Pairs =>
	need.map(([id, line]) => [id as number, at(line as number[], n)]);
const times = (attrs: Pairs, n: number) => attrs.map(([key, value]) => [key, Math.round(10 * value * n) / 10]);

export const levelAttrs = (lv: number) => times(level.attrs, lv);
export const fineryAttrs = (lv: number) => times(finery.attrs, lv);
export const baptismAttrs = ({ parts }: Dragon) =>
	parts.flatMap(({ value }, place) => (value > 0 ? [[baptism.rolls[place][0], value]] : []));

export const stepsOf = (lv: number) => at(level.steps, lv);

/** The highest level of finery that the dragon's level allows. */
export const fineryCap = (dragon: Dragon) =>
	Math.min(finery.max, Math.floor((dragon.level - finery.dragonLevel[0]) / finery.dragonLevel[1]) + 1);

function nextStep(n: number, row: { max: number; need: (number | number[])[][]; dragonLevel?: number[] }, lv: number) {
	if (n >= row.max) return { price: [], refusal: "已达到最高等级" };
	const need = at(row.dragonLevel ?? [0, 0], n);
	return { price: priceAt(row.need, n), refusal: lv < need ? `守护之龙{1}级可继续提升||${need}` : "" };
}

/** The next step of each track: its price, and in `refusal` why it can't be taken now, or an empty text if it can. */
export const tracks = {
	level: (dragon) => nextStep(dragon.level, level, dragon.level),
	skill: (dragon) => nextStep(dragon.skillLevel, skillUp, dragon.level),
	finery: (dragon) => nextStep(dragon.finery, finery, dragon.level),
} satisfies Record<string, (dragon: Dragon) => { price: Pairs; refusal: string }>;

export type Track = keyof typeof tracks;

export const setDragonLevel = (role: Role, lv: number) => Object.assign(stateOf(role), { level: lv, steps: 0 });
