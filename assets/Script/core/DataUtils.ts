const remembered = new WeakMap<object, Map<PropertyKey, unknown>>();

export const DataUtils = {
	EmptyArray: Object.freeze([]) as readonly never[],

	/** Returns the value that `markLastValue` has remembered for this field, or else the field's current value. */
	getLastValue<Holder extends object, Key extends keyof Holder>(holder: Holder, key: Key) {
		return (remembered.get(holder)?.get(key) ?? holder[key]) as Holder[Key];
	},

	/** Remembers the current value. If `replace` is false, a value that was remembered before is kept. */
	markLastValue<Holder extends object>(holder: Holder, key: keyof Holder, replace = true) {
		const values = remembered.get(holder) ?? new Map();
		if (replace || !values.has(key)) remembered.set(holder, values.set(key, holder[key]));
	},

	copyData: <From extends object, To extends object>(from: From, to: To) => Object.assign(to, from),

	/**
	 * Returns the item with the highest value of `key`, or the first of several. Returns undefined for an empty list.
	 */
	getMaxItem<Key extends string, Item extends Record<Key, number>>(list: readonly Item[], key: Key) {
		return list.reduce<Item | undefined>((most, item) => (most && most[key] >= item[key] ? most : item), undefined);
	},
};
