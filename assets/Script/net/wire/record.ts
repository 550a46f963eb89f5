import { emptyValue, type Field, type Kind, type Values } from "./kinds";

interface WireRecord<Fields> {
	/** Creates a record of zeros, empty texts and empty lists. */
	new (): Fields;
	readonly fields: readonly Field[];
	/** Creates a record with these values. All other fields are empty. */
	of<Instance>(this: new () => Instance, values: Partial<Fields>): Instance;
}

/** Creates the base class of a record from the names and types of its fields. */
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
