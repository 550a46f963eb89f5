export type SortKey<Item> = (item: Item) => number | boolean;

/**
 * Returns a comparator for `sort`. The first key that differs decides: lower values come first, and false before true.
 * Negate a key to reverse its order.
 */
export const byKeys =
	<Item>(...keys: SortKey<Item>[]) =>
	(a: Item, b: Item) => {
		for (const key of keys) {
			const difference = Number(key(a)) - Number(key(b));
			if (difference !== 0) return difference;
		}
		return 0;
	};
