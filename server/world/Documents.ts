/** By key: the new JSON text, or nothing for a document that is gone. */
export type Changes = Map<string, string | undefined>;

/** Where the world outlives the server. */
export interface Storage {
	loadAll(): Iterable<[key: string, json: string]>;
	/** Writes all of them durably, or none and throws. */
	save(changes: Changes): void;
}

/** Documents under this prefix take part in changes, but are never saved. */
export const UNSAVED = "visit/";

const SAVED_AT = "saved at";

/** JSON would write NaN and Infinity as null. */
export class NonNumber extends Error {}

function refuseNonNumbers(key: string, value?: object) {
	JSON.stringify(value, (field, held) => {
		if (typeof held === "number" && !Number.isFinite(held)) throw new NonNumber(`"${field}" of ${key} is ${held}`);
		return held;
	});
}

/**
 * All state of the world, as small JSON documents. Whatever is opened counts as touched: a commit compares it with
 * its saved text, and an undo throws it away, to be read from that text again.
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

	/** For reading only. `revive` sees a document once, when it is read from its text, and may mend it. */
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

	/** Drops a passing document for good: no undo brings it back. */
	drop(key: string) {
		for (const held of [this.#saved, this.#live, this.#touched]) held.delete(key);
	}

	hasChanged(key: string) {
		return this.#touched.has(key) && JSON.stringify(this.#live.get(key)) !== this.#saved.get(key);
	}

	/** Throws now what a commit would not take. */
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
		// What a rule has put in may also be part of another document, or of the catalogue. From here on it is a copy.
		Object.assign(this.#live.get(key) ?? {}, JSON.parse(json));
	}

	undo() {
		for (const key of this.#touched) this.#live.delete(key);
		this.#touched.clear();
	}
}
