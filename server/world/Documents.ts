/** The new JSON text of each changed document by its key, or `undefined` for a deleted one. */
export type Changes = Map<string, string | undefined>;

/** Stores the documents permanently, so that they survive a restart. */
export interface Storage {
	loadAll(): Iterable<[key: string, json: string]>;
	/** Writes all changes durably, or throws and writes none. */
	save(changes: Changes): void;
}

/** Documents whose key starts with this are rolled back like others, but never saved. */
export const UNSAVED = "visit/";

const SAVED_AT = "saved at";

/** Thrown for NaN and Infinity, because JSON would write them as null. */
export class NonNumber extends Error {}

function refuseNonNumbers(key: string, value?: object) {
	JSON.stringify(value, (field, held) => {
		if (typeof held === "number" && !Number.isFinite(held)) throw new NonNumber(`"${field}" of ${key} is ${held}`);
		return held;
	});
}

/**
 * All state of the world, as small JSON documents. Each opened document counts as touched: `commit` compares it with
 * its saved text, and `undo` discards it, so that it is read from that text again.
 */
export class Documents {
	readonly #saved: Map<string, string>;
	readonly #live = new Map<string, object | undefined>();
	readonly #touched = new Set<string>();

	constructor(private readonly storage?: Storage) {
		this.#saved = new Map(storage?.loadAll());
	}

	get touched(): ReadonlySet<string> {
		return this.#touched;
	}

	/** The world's time at the last write. */
	get savedAt() {
		return Number(this.#saved.get(SAVED_AT) ?? 0);
	}

	keys() {
		return this.#saved.keys();
	}

	/** For reading only. `revive` runs when a document is parsed from its text, and may correct it. */
	peek<Value extends object>(key: string, revive?: (value: Value) => void) {
		const live = this.#live.get(key);
		if (live) return live as Value;
		const json = this.#saved.get(key);
		if (json !== undefined && !this.#live.has(key)) {
			const value = JSON.parse(json);
			this.put(key, value);
			revive?.(value);
		}
		return this.#live.get(key) as Value | undefined;
	}

	open<Value extends object>(key: string, start: () => Value, revive?: (value: Value) => void) {
		return this.put(key, this.peek(key, revive) ?? start());
	}

	put<Value extends object | undefined>(key: string, value: Value) {
		this.#live.set(key, value);
		this.#touched.add(key);
		return value;
	}

	remove(key: string) {
		if (this.#saved.has(key) || this.#live.has(key)) this.put(key, undefined);
	}

	/** Removes a document at once: `undo` can't restore it. */
	drop(key: string) {
		for (const held of [this.#saved, this.#live, this.#touched]) held.delete(key);
	}

	hasChanged(key: string) {
		return this.#touched.has(key) && JSON.stringify(this.#live.get(key)) !== this.#saved.get(key);
	}

	/** Throws if a touched document contains a number that can't be saved. */
	check() {
		for (const key of this.#touched) refuseNonNumbers(key, this.#live.get(key));
	}

	commit(now: number) {
		const changes: Changes = new Map();
		for (const key of this.#touched) {
			const value = this.#live.get(key);
			const json = value && JSON.stringify(value);
			if (json === this.#saved.get(key)) continue;
			if (json?.includes("null")) refuseNonNumbers(key, value);
			changes.set(key, json);
		}
		const isLasting = (key: string) => !key.startsWith(UNSAVED);
		if ([...changes.keys()].some(isLasting)) {
			if (now > this.savedAt) changes.set(SAVED_AT, String(now));
			this.storage?.save(new Map([...changes].filter(([key]) => isLasting(key))));
		}
		for (const [key, json] of changes) {
			if (json === undefined) this.drop(key);
			else this.#keep(key, json);
		}
		this.#touched.clear();
	}

	#keep(key: string, json: string) {
		this.#saved.set(key, json);
		// Replace the values by copies, because a rule may have stored objects that also belong to another document or
		// to the catalogue.
		Object.assign(this.#live.get(key) ?? {}, JSON.parse(json));
	}

	undo() {
		for (const key of this.#touched) this.#live.delete(key);
		this.#touched.clear();
	}
}
