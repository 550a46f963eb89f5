let connection = 0;

/** Joins the pages of a list that the server sends in several messages. */
export class PagedAnswer<Row> {
	#rows: Row[] = [];
	#connection = connection;

	/** Call it before a reconnect: the missing pages of a list won't arrive on the new connection. */
	static dropUnfinished() {
		connection++;
	}

	/**
	 * Adds a page. Returns the whole list if it was the last page, otherwise undefined. `first` starts a new list.
	 * Without it, a new list starts after the last page of the previous one.
	 */
	add(rows: readonly Row[], { first, last }: { first?: number | boolean; last: number | boolean }) {
		const joined = first || this.#connection !== connection ? [...rows] : this.#rows.concat(rows);
		this.#connection = connection;
		this.#rows = last ? [] : joined;
		return last ? joined : undefined;
	}
}
