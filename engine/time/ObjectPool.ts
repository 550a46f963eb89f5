const pools = new Map<string, ObjectPool<object>>();

/** Reuses the objects that were given back with `put`, except for destroyed ones. */
export class ObjectPool<Item extends object> {
	readonly #free = new Set<Item>();

	constructor(
		private readonly make: () => Item,
		private readonly reset?: (this: Item, item: Item) => void,
	) {}

	/**
	 * Returns the pool with this name, and creates it if there is none. Pools have no limit, so `_size` and `_most` are
	 * ignored.
	 */
	static getObjectPool<Item extends object>(
		name: string,
		type: new () => Item,
		_size?: number,
		_most?: number,
		factory?: (() => Item) | null,
		reset?: (this: Item, item: Item) => void,
	) {
		if (!pools.has(name)) pools.set(name, new ObjectPool(factory ?? (() => new type()), reset) as never);
		return pools.get(name) as unknown as ObjectPool<Item>;
	}

	get size() {
		return this.#free.size;
	}

	getNew(): Item {
		for (const item of this.#free) {
			this.#free.delete(item);
			if ("destroyed" in item && item.destroyed) continue;
			this.reset?.call(item, item);
			return item;
		}
		return this.make();
	}

	put(item: Item) {
		this.#free.add(item);
	}

	clearAll() {
		this.#free.clear();
	}
}
