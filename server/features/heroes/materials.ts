// Heroes that are used up to raise or make other heroes.

import { RARE_CAMPS } from "../../../assets/Script/configs/sharedNumbers";
import { UpStarCond } from "../../../assets/Script/net/NetData";
import { growth, heroes, type Pairs } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { summed } from "../../summed";
import { freeBondSlots } from "../editor/bonds";
import { lineUpsOf } from "../editor/formations";
import { storePiece } from "../items/bag";
import { kindOfPiece } from "../items/itemData";
import { wornPieces } from "./attributes";
import { isPuppet, paidAbove } from "./costs";
import { heroesOf, type OwnHero } from "./heroes";

/**
 * A row of `need` in the catalogue: `count` heroes with `star` stars. With `same`, they must be copies of the hero that
 * is raised. `camp` can be `OWN_CAMP`, or 0 for any camp.
 */
interface Need {
	same?: number;
	camp?: number;
	star: number;
	count: number;
}

/**
 * Requires `count` heroes with `star` stars: copies of the hero `id`, or any heroes of `camp`. If both are 0, any hero
 * will do.
 */
export interface Condition {
	id: number;
	camp: number;
	star: number;
	count: number;
}

const OWN_CAMP = -1;

export const starStep = (hero: OwnHero) =>
	isPuppet(hero) ? undefined : growth.stars.find(({ from }) => from === hero.star);

export function conditionsOf(heroId: number, needs: readonly Need[]): Condition[] {
	const own = heroes.get(heroId).camp;
	return needs.map(({ same, camp = own, star, count }) => {
		// Where other heroes need material of their own camp, gods and demons accept any camp, because they are rare.
		const wanted = camp !== OWN_CAMP ? camp : RARE_CAMPS.includes(own) ? 0 : own;
		return { id: same ? heroId : 0, camp: wanted, star, count };
	});
}

/**
 * The heroes that are used up to make this hero by evolution. They must be of its own camp, so that gods and demons
 * stay rare. Undefined if evolution can't make this hero.
 */
export function evolveConditions(heroId: number): Condition[] | undefined {
	const row = heroes.find(heroId);
	if (row?.kind !== "hero") return undefined;
	const recipe = growth.evolve.find(({ star }) => star === row.star);
	return recipe?.need.map(({ star, count }) => ({ id: 0, camp: row.camp, star, count }));
}

export function conditionNet({ id, camp, star, count }: Condition) {
	const row = heroes.find(id);
	return UpStarCond.of({
		type: row ? 1 : 2,
		id,
		camp,
		star,
		cnt: count,
		icon: id,
		name: row?.name ?? "",
		grade: row?.rarity ?? 0,
	});
}

const meets = (hero: OwnHero, { id, camp, star }: Condition) =>
	hero.star === star && (id ? hero.id === id : camp === 0 || heroes.get(hero.id).camp === camp);

/** Chooses the heroes that meet all conditions. Returns undefined if the offered ones can't. */
export function fill(conditions: Condition[], offered: OwnHero[]) {
	const breadth = ({ id, camp }: Condition) => (id ? 0 : camp ? 1 : 2);
	const taken: OwnHero[] = [];
	// Fill the narrow conditions first. Otherwise a broad one could take the only heroes that a narrow one accepts.
	for (const condition of [...conditions].sort((a, b) => breadth(a) - breadth(b))) {
		const fitting = offered.filter((hero) => meets(hero, condition) && !taken.includes(hero)).slice(0, condition.count);
		if (fitting.length < condition.count) return undefined;
		taken.push(...fitting);
	}
	return taken;
}

/** The bag indexes of the heroes in any line-up. */
const fightersOf = (role: Role) =>
	new Set(Object.values(lineUpsOf(role)).flatMap((lineUp) => lineUp?.cells.map(({ bagIndex }) => bagIndex) ?? []));

export function freeHeroes(role: Role) {
	const fighters = fightersOf(role);
	return heroesOf(role).bag.filter((hero) => !hero.isLocked && !hero.own && !fighters.has(hero.index));
}

export function demandIdle(role: Role, hero: OwnHero) {
	demand(!hero.isLocked, "英雄已锁定");
	demand(!fightersOf(role).has(hero.index), "英雄正在出战");
}

export function demandUsable(role: Role, spent: OwnHero[]) {
	demand(new Set(spent).size === spent.length, "不能重复选择同一个英雄");
	for (const hero of spent) {
		demandIdle(role, hero);
		demand(!hero.own, "英雄正在共鸣中");
	}
}

/**
 * Removes heroes from the bag, and puts their equipment and runes back into the bags. Returns what their levels and
 * grades had cost.
 */
export function useUp(player: Player, spent: OwnHero[]): Pairs {
	const own = heroesOf(player.role);
	demandUsable(player.role, spent);
	for (const hero of spent) {
		for (const piece of wornPieces(hero)) storePiece(player, kindOfPiece(piece), piece);
		player.send(message("GC_HERO_BAG_DELETE", hero.index));
	}
	freeBondSlots(player, spent);
	own.bag = own.bag.filter((hero) => !spent.includes(hero));
	return summed(spent.flatMap((hero) => paidAbove(hero)));
}
