export type Scalar = "int8" | "int16" | "int32" | "uint32" | "float64" | "string";

export interface Field {
	readonly name: string;
	readonly kind: Kind;
}

export interface RecordClass {
	new (): object;
	readonly fields: readonly Field[];
}

/** What one value is on the wire. `[K]` is an int16 count and that many K. */
export type Kind = Scalar | RecordClass | readonly [Scalar | RecordClass];

/** A request or a server message: its id, then its values in wire order. */
export type Row = readonly [id: number, ...kinds: Kind[]];

type Single<K> = K extends "string" ? string : K extends new () => infer Instance ? Instance : number;
type Value<K> = K extends readonly [infer Item] ? Single<Item>[] : Single<K>;
export type Values<Kinds> = { -readonly [At in keyof Kinds]: Value<Kinds[At]> };

/** A frame starts with two int16: the length of its body and its id. */
export const HEAD_BYTES = 4;

export function emptyValue(kind: Kind): unknown {
	if (typeof kind === "string") return kind === "string" ? "" : 0;
	return typeof kind === "function" ? new kind() : [];
}
