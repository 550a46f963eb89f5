export type SortKey<Item> = (item: Item) => number | boolean;

/** A comparator: the first key that differs decides. Lower comes first, and false before true; negate a key to turn it. */
export const byKeys =
	<Item>(...keys: SortKey<Item>[]) =>
	(a: Item, b: Item) => {
		for (const key of keys) {
			const difference = Number(key(a)) - Number(key(b));
			if (difference !== 0) return difference;
		}
		return 0;
	};
