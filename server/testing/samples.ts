import type { Kind, Scalar } from "../../assets/Script/net/wire/kinds";

/** The same seed gives the same numbers in [0, 1). */
export function seeded(seed: number) {
	let state = seed;
	return () => {
		state = (state + 0x6d2b79f5) | 0;
		let mixed = Math.imul(state ^ (state >>> 15), state | 1);
		mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
		return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
	};
}

export interface Filler {
	scalar(kind: Scalar): number | string;
	listLength(depth: number): number;
}

/** A value of any kind, with every field filled. */
export function sample(kind: Kind, filler: Filler, depth = 0): unknown {
	if (typeof kind === "string") return filler.scalar(kind);
	if (typeof kind === "object") {
		return Array.from({ length: filler.listLength(depth) }, () => sample(kind[0], filler, depth + 1));
	}
	const fields = kind.fields.map((field) => [field.name, sample(field.kind, filler, depth)]);
	return Object.assign(new kind(), Object.fromEntries(fields));
}
