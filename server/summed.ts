import type { Pairs } from "../catalogue";

/** Returns one pair for each id, with the sum of its counts. Ignores pairs whose count is 0. */
export function summed(goods: Pairs): Pairs {
	const sums = new Map<number, number>();
	for (const [id, count] of goods) if (count) sums.set(id, (sums.get(id) ?? 0) + count);
	return [...sums];
}
