/**
 * For work of which only the latest run counts. `begin` returns the signal of a new run and aborts that of the previous
 * one.
 */
export class LatestOnly {
	#work = new AbortController();

	begin() {
		this.#work.abort();
		this.#work = new AbortController();
		return this.#work.signal;
	}
}
