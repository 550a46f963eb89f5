/** Returns a generator of random numbers in [0, 1). The same seed gives the same numbers. */
export function seeded(seed: number) {
	let state = seed;
	return () => {
		state = (state + 0x6d2b79f5) | 0;
		let mixed = Math.imul(state ^ (state >>> 15), state | 1);
		mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
		return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
	};
}

export const pick = <Item>(choices: readonly Item[], random: () => number) =>
	choices[Math.floor(random() * choices.length)];

/** Draws up to `count` items in random order, each at most once. By default, draws all. */
export function drawDistinct<Item>(choices: readonly Item[], random: () => number, count = choices.length) {
	const left = [...choices];
	return Array.from({ length: Math.min(count, left.length) }, () => left.splice(random() * left.length, 1)[0]);
}

export function pickWeighted<Item>(choices: readonly Item[], weightOf: (item: Item) => number, random: () => number) {
	let left = random() * choices.reduce((sum, item) => sum + weightOf(item), 0);
	for (const item of choices) {
		left -= weightOf(item);
		if (left < 0) return item;
	}
	return choices[choices.length - 1];
}
