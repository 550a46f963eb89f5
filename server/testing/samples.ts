import type { Kind, Scalar } from "../../assets/Script/net/wire/kinds";

export interface Filler {
	scalar(kind: Scalar): number | string;
	listLength(depth: number): number;
}

/** Returns a value of this type of the protocol. `filler` chooses its numbers, texts and the lengths of its lists. */
export function sample(kind: Kind, filler: Filler, depth = 0): unknown {
	if (typeof kind === "string") return filler.scalar(kind);
	if (typeof kind === "object") {
		return Array.from({ length: filler.listLength(depth) }, () => sample(kind[0], filler, depth + 1));
	}
	const fields = kind.fields.map((field) => [field.name, sample(field.kind, filler, depth)]);
	return Object.assign(new kind(), Object.fromEntries(fields));
}
