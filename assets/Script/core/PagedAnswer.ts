let connection = 0;

/** Joins the pages of a list that the server sends in several messages. */
export class PagedAnswer<Row> {
	#rows: Row[] = [];
	#connection = connection;

	/** The rest of a list never comes over a new connection. */
	static dropUnfinished() {
		connection++;
	}

	/** Gives the whole list with its last page, and nothing before. Without `first`, a list begins after a last page. */
	add(rows: readonly Row[], { first, last }: { first?: number | boolean; last: number | boolean }) {
		const joined = first || this.#connection !== connection ? [...rows] : this.#rows.concat(rows);
		this.#connection = connection;
		this.#rows = last ? [] : joined;
		return last ? joined : undefined;
	}
}
