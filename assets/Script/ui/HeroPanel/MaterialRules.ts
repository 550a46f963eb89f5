import type { HeroSimple, UpStarCond } from "../../net/NetData";
import { leastFirst } from "../HeroListPanel/HeroOrderRules";

export interface MaterialSlot {
	condition: UpStarCond;
	chosen: HeroSimple[];
	/** It is not full, but the bag holds enough for it. */
	hasDot: boolean;
}

interface Stock {
	/** The bag without the hero that is raised. */
	heroes: readonly HeroSimple[];
	/** The player may pick it. */
	isFree(hero: HeroSimple): boolean;
	/** It may be chosen without asking. */
	isSpare(hero: HeroSimple): boolean;
	/** By slot: the uuids that the player has picked, which may be none. */
	byHand?: readonly (readonly string[] | undefined)[];
}

/** Heroes of these stars are chosen without asking, but only a whole slot of them. */
const PLAIN_STARS = [3, 4];

/** A condition names its hero, or else a camp; camp 0 is any. */
export const meets = (hero: HeroSimple, { id, name, camp, star }: UpStarCond) =>
	hero.star === star && (name ? hero.id === id : camp === 0 || hero.camp === camp);

export const isFull = ({ chosen, condition }: MaterialSlot) => chosen.length === condition.cnt;

/** The player's picks stand while they are free; the other slots take the least of what is left, in their order. */
export function fillSlots(
	conditions: readonly UpStarCond[],
	{ heroes, isFree, isSpare, byHand = [] }: Stock,
): MaterialSlot[] {
	const pool = new Set(heroes.toSorted(leastFirst));
	const take = (condition: UpStarCond, most: number, suits: (hero: HeroSimple) => boolean) => {
		const taken = [...pool].filter((hero) => meets(hero, condition) && suits(hero)).slice(0, most);
		for (const hero of taken) pool.delete(hero);
		return taken;
	};
	const picked = conditions.map((condition, at) => {
		const uuids = byHand[at];
		return uuids && take(condition, condition.cnt, (hero) => uuids.includes(hero.uuid) && isFree(hero));
	});
	return conditions.map((condition, at) => {
		const { cnt, name, star } = condition;
		const kept = picked[at]?.length ?? 0;
		const free = take(condition, cnt - kept, isSpare);
		const bound = take(condition, cnt - kept - free.length, () => true);
		const choosesItself = PLAIN_STARS.includes(star) ? free.length === cnt : name !== "";
		const chosen = picked[at] ?? (choosesItself ? free : []);
		return { condition, chosen, hasDot: chosen.length < cnt && kept + free.length + bound.length === cnt };
	});
}
