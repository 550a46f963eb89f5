/** For work of which only the newest counts: whatever begins ends the one before, whose signal aborts. */
export class LatestOnly {
	#work = new AbortController();

	begin() {
		this.#work.abort();
		this.#work = new AbortController();
		return this.#work.signal;
	}
}
