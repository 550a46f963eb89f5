import { emptyValue, type Field, type Kind, type Values } from "./kinds";

interface WireRecord<Fields> {
	/** A record of zeros, empty texts and empty lists. */
	new (): Fields;
	readonly fields: readonly Field[];
	/** An empty record with some of its fields set. */
	of<Instance>(this: new () => Instance, values: Partial<Fields>): Instance;
}

/** The base class of one wire record, made from its fields. */
export function record<const Kinds extends Record<string, Kind>>(kinds: Kinds) {
	const fields = Object.entries(kinds).map(([name, kind]) => ({ name, kind }));
	class Base {
		[field: string]: unknown;
		static readonly fields = fields;

		static of(values: object) {
			return Object.assign(new this(), values);
		}

		constructor() {
			for (const { name, kind } of fields) this[name] = emptyValue(kind);
		}
	}
	return Base as unknown as WireRecord<Values<Kinds>>;
}
