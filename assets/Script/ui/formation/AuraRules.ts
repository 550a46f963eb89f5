import { Attr, type CombatPosAttrNet, type HeroSimple } from "../../net/NetData";
import { ALL_CAMPS, ofCamp } from "../HeroListPanel/HeroOrderRules";

/** The highest step that these heroes reach. The row of no camp counts how many camps they come from. */
export function reachedStep({ camp, list }: CombatPosAttrNet, heroes: readonly HeroSimple[]) {
	const count = camp === ALL_CAMPS ? new Set(heroes.map((hero) => hero.camp)).size : ofCamp(heroes, camp).length;
	return list.findLast(({ cnt }) => cnt <= count);
}

export function auraSum(rows: readonly CombatPosAttrNet[], heroes: readonly HeroSimple[]) {
	const sums = new Map<number, number>();
	for (const { key, value } of rows.flatMap((row) => reachedStep(row, heroes)?.attrs ?? []))
		sums.set(key, (sums.get(key) ?? 0) + value);
	return [...sums].map(([key, value]) => Attr.of({ key, value }));
}
