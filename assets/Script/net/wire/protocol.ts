/*
 * Derives the names and value types of requests and messages from their tables, and builds a
 * decoder for each direction. A decoder reads the id from the head, finds the row and reads one
 * value per kind.
 */
import type { Kind, Row, Values } from "./kinds";
import { messages } from "./messages";
import { MalformedFrame, Reader } from "./Reader";
import { requests } from "./requests";

export type RequestName = keyof typeof requests;
export type MessageName = keyof typeof messages;

type RowValues<R> = R extends readonly [number, ...infer Kinds] ? Values<Kinds> : never;
export type RequestValues<Name extends RequestName> = RowValues<(typeof requests)[Name]>;
export type MessageValues<Name extends MessageName> = RowValues<(typeof messages)[Name]>;

/** The longest frame of a request, head included. */
export const MAX_REQUEST_BYTES = 512;

export const DisconetCode = {
	DISCONNECT_NORMAL: 0,
	LOGGED_IN_ELSEWHERE: 1,
	MAINTENANCE: 2,
	REFUSED: 3,
} as const;

export interface Decoded<Name> {
	name: Name;
	values: unknown[];
}

/**
 * Drops the id; the remaining kinds are in wire order.
 */
export const kindsOf = (row: Row) => row.slice(1) as Kind[];

function decoder<Name extends string>(table: Record<Name, Row>) {
	const names = Object.keys(table) as Name[];
	// Ids must be unique within a table, as a later row would replace an earlier one.
	const byId = new Map(names.map((name) => [table[name][0], { name, kinds: kindsOf(table[name]) }]));
	return (frame: Uint8Array, localise?: (text: string) => string): Decoded<Name> => {
		const reader = new Reader(frame, localise);
		const id = reader.readHead();
		const entry = byId.get(id);
		if (!entry) throw new MalformedFrame(`no message has the id ${id}`);
		// The frame carries no field names, so the kinds must be read in the row's order.
		return { name: entry.name, values: entry.kinds.map((kind) => reader.read(kind)) };
	};
}

export const decodeRequest = decoder<RequestName>(requests);
export const decodeMessage = decoder<MessageName>(messages);
