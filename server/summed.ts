import type { Pairs } from "../catalogue";

/** One pair for each id, and none with nothing. */
export function summed(goods: Pairs): Pairs {
	const sums = new Map<number, number>();
	for (const [id, count] of goods) if (count) sums.set(id, (sums.get(id) ?? 0) + count);
	return [...sums];
}
