import { Attr, type CombatPosAttrNet, type HeroSimple } from "../../net/NetData";
import { ALL_CAMPS, ofCamp } from "../HeroListPanel/HeroOrderRules";

/**
 * Returns how many heroes count for this camp bonus. For the bonus of all camps, it returns how many different camps
 * the heroes come from.
 */
export const auraCount = ({ camp }: CombatPosAttrNet, heroes: readonly HeroSimple[]) =>
	camp === ALL_CAMPS ? new Set(heroes.map((hero) => hero.camp)).size : ofCamp(heroes, camp).length;

/** Returns the highest step of the camp bonus that these heroes reach. */
export function reachedStep(aura: CombatPosAttrNet, heroes: readonly HeroSimple[]) {
	const count = auraCount(aura, heroes);
	return aura.list.findLast(({ cnt }) => cnt <= count);
}

export function auraSum(rows: readonly CombatPosAttrNet[], heroes: readonly HeroSimple[]) {
	const sums = new Map<number, number>();
	for (const { key, value } of rows.flatMap((row) => reachedStep(row, heroes)?.attrs ?? []))
		sums.set(key, (sums.get(key) ?? 0) + value);
	return [...sums].map(([key, value]) => Attr.of({ key, value }));
}
