/** Cancels the previous run of some work when a new one begins. `begin` returns the abort signal of the new run. */
export class LatestOnly {
	#work = new AbortController();

	begin() {
		this.#work.abort();
		this.#work = new AbortController();
		return this.#work.signal;
	}
}
