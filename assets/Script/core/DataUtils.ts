const remembered = new WeakMap<object, Map<PropertyKey, unknown>>();

export const DataUtils = {
	EmptyArray: Object.freeze([]) as readonly never[],

	/** The value at the last mark; without one, the present value. */
	getLastValue<Holder extends object, Key extends keyof Holder>(holder: Holder, key: Key) {
		return (remembered.get(holder)?.get(key) ?? holder[key]) as Holder[Key];
	},

	/** With `replace` false an earlier mark stays. */
	markLastValue<Holder extends object>(holder: Holder, key: keyof Holder, replace = true) {
		const values = remembered.get(holder) ?? new Map();
		if (replace || !values.has(key)) remembered.set(holder, values.set(key, holder[key]));
	},

	copyData: <From extends object, To extends object>(from: From, to: To) => Object.assign(to, from),

	/** The first of equals; none of an empty list. */
	getMaxItem<Key extends string, Item extends Record<Key, number>>(list: readonly Item[], key: Key) {
		return list.reduce<Item | undefined>((most, item) => (most && most[key] >= item[key] ? most : item), undefined);
	},
};
