export type Scalar = "int8" | "int16" | "int32" | "uint32" | "float64" | "string";

export interface Field {
	readonly name: string;
	readonly kind: Kind;
}

export interface RecordClass {
	new (): object;
	readonly fields: readonly Field[];
}

/** The type of a value in a frame. `[K]` is a list: its length as an int16, and then the items. */
export type Kind = Scalar | RecordClass | readonly [Scalar | RecordClass];

/** Declares a request or a message of the server: its id, and then the types of its values in order. */
export type Row = readonly [id: number, ...kinds: Kind[]];

type Single<K> = K extends "string" ? string : K extends new () => infer Instance ? Instance : number;
type Value<K> = K extends readonly [infer Item] ? Single<Item>[] : Single<K>;
export type Values<Kinds> = { -readonly [At in keyof Kinds]: Value<Kinds[At]> };

/** A frame starts with two int16: the length of its body, and the id of its request or message. */
export const HEAD_BYTES = 4;

export function emptyValue(kind: Kind): unknown {
	if (typeof kind === "string") return kind === "string" ? "" : 0;
	return typeof kind === "function" ? new kind() : [];
}
