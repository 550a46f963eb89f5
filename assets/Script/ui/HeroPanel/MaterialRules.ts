import type { HeroSimple, UpStarCond } from "../../net/NetData";
import { leastFirst } from "../HeroListPanel/HeroOrderRules";

export interface MaterialSlot {
	condition: UpStarCond;
	chosen: HeroSimple[];
	/** Whether the slot isn't full although enough heroes are left for it in the bag. */
	hasDot: boolean;
}

interface Stock {
	/** The heroes to choose from, without the one that gets a new star. */
	heroes: readonly HeroSimple[];
	/** Whether the player may pick the hero. */
	isFree(hero: HeroSimple): boolean;
	/** Whether the hero may be chosen without asking the player. */
	isSpare(hero: HeroSimple): boolean;
	/** By slot: the uuids of the heroes that the player has picked. An empty array if he has emptied the slot. */
	byHand?: readonly (readonly string[] | undefined)[];
}

/** Heroes with these numbers of stars are chosen without asking the player, but only if they fill the whole slot. */
const PLAIN_STARS = [3, 4];

/**
 * Whether the hero has the condition's stars and is of the right kind. A condition with a name accepts only the hero
 * with its `id`. Others accept all heroes of their camp; camp 0 stands for all camps.
 */
export const meets = (hero: HeroSimple, { id, name, camp, star }: UpStarCond) =>
	hero.star === star && (name ? hero.id === id : camp === 0 || hero.camp === camp);

export const isFull = ({ chosen, condition }: MaterialSlot) => chosen.length === condition.cnt;

/**
 * Keeps the player's picks as long as they are free. A slot that he hasn't changed gets the least valuable heroes for
 * which `isSpare` returns true, if it needs a certain hero or `PLAIN_STARS`.
 */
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
