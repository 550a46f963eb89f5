let line = 0;

/** Joins the pages of a list that the server sends in several messages. */
export class PagedAnswer<Row> {
	#rows: Row[] = [];
	#line = line;

	/** The rest of a list never comes over a new connection. */
	static dropUnfinished() {
		line++;
	}

	/** Gives the whole list with its last page, and nothing before. Without `first`, a list begins after a last page. */
	add(rows: readonly Row[], { first, last }: { first?: number | boolean; last: number | boolean }) {
		const joined = first || this.#line !== line ? [...rows] : this.#rows.concat(rows);
		this.#line = line;
		this.#rows = last ? [] : joined;
		return last ? joined : undefined;
	}
}
