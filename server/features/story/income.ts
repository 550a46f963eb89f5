// What a role earns over time. The idle stage, sweeps, wins, and boxes with idle minutes all use this calculation.
import { EQUIP_SLOTS } from "../../../assets/Script/configs/sharedNumbers";
import { type Pairs, story } from "../../../catalogue";
import { HOUR, MINUTE } from "../../calendar";
import type { Role } from "../../Role";
import { summed } from "../../summed";
import { Item } from "../items/itemData";
import { plainestOf } from "../items/ways";
import { vipLevel, vipLevels } from "../player/vip";
import { stageReached } from "./story";

const PLAIN_KINDS = 2;

const { income: rates, materials } = story;

export const vipBonus = (role: Role) => vipLevels[vipLevel(role)].idle;

/** Gold, hero experience and role experience by the minute, fruits by the hour; before the VIP's bonus. */
export function ratesAt(level: number) {
	const at = ([base, step]: number[]) => base + step * level;
	return {
		gold: at(rates.gold),
		heroExp: at(rates.heroExp),
		roleExp: at(rates.roleExp),
		fruit: at(rates.fruitPerHour),
	};
}

/**
 * What the next claim needs from earlier ones: the fractions of items that were left over, and the number of pieces of
 * equipment that have dropped.
 */
export interface Remainder {
	shares: Record<string, number | undefined>;
	pieces: number;
}

/** The goods that the role earns in this time. Nothing is random, so that a claim pays exactly what was offered. */
export function income(role: Role, seconds: number, before: Remainder = { shares: {}, pieces: 0 }) {
	const { id, lv } = stageReached(role);
	const hours = (seconds / HOUR) * (1 + vipBonus(role) / 100);
	const shares: Remainder["shares"] = {};
	function whole(kind: string, anHour: number) {
		// The tiny extra amount makes sure that three thirds add up to a whole.
		const earned = anHour * hours + (before.shares[kind] ?? 0) + 1e-9;
		shares[kind] = earned % 1;
		return Math.floor(earned);
	}
	const { gold, heroExp, roleExp, fruit } = ratesAt(lv);
	const kind = materials.findIndex(({ to }) => id <= to);
	const material = materials[kind].item;
	const counted = [
		[Item.gold, whole("gold", gold * MINUTE)],
		[Item.heroExp, whole("heroExp", heroExp * MINUTE)],
		[Item.exp, whole("roleExp", roleExp * MINUTE)],
		[Item.fruit, whole("fruit", fruit)],
		[material, whole("material", rates.materialPerHour)],
		...(kind > 0 ? [[materials[kind - 1].item, whole("olderMaterial", rates.materialPerHour / 2)]] : []),
	];
	// In the first chapters, the dropped equipment is made of the stage's own material. In later ones, it is made of
	// the previous material, so that forging remains useful.
	const drops = plainestOf(kind < PLAIN_KINDS ? material : materials[kind - 1].item);
	const dropped = Array.from({ length: whole("equipment", rates.equipmentPerHour) }, (_, at) => {
		const slot = EQUIP_SLOTS[(before.pieces + at) % EQUIP_SLOTS.length];
		return drops.find((row) => row.slot === slot)?.id ?? [];
	}).flat();
	const goods = summed([...counted, ...dropped.map((piece) => [piece, 1])]);
	return { goods, remainder: { shares, pieces: before.pieces + dropped.length } };
}

export const amountIn = (goods: Pairs, id: number) => goods.find(([other]) => other === id)?.[1] ?? 0;

/** What the role earns of one item in this many idle minutes. */
export const idleMinutes = (role: Role, id: number, minutes: number) =>
	amountIn(income(role, minutes * MINUTE).goods, id);
