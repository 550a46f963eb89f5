/** A collection in the order of insertion, which also finds the items of an owner without a search. */
export class ByOwner<Item> {
	readonly all = new Set<Item>();
	readonly #owned = new Map<unknown, Set<Item>>();

	add(owner: unknown, item: Item) {
		this.all.add(item);
		this.#owned.set(owner, (this.#owned.get(owner) ?? new Set<Item>()).add(item));
	}

	delete(owner: unknown, item: Item) {
		this.all.delete(item);
		const items = this.#owned.get(owner);
		if (items?.delete(item) && items.size === 0) this.#owned.delete(owner);
	}

	of(owner: unknown): Iterable<Item> {
		return this.#owned.get(owner) ?? [];
	}
}
