/**
 * A value that says what the running code belongs to, such as the tap that has caused it. What runs later, after an
 * `await` or in a timer, no longer gets this value.
 */
export class Current<Value> {
	#value: Value;

	constructor(outermost: Value) {
		this.#value = outermost;
	}

	get value() {
		return this.#value;
	}

	/** Runs `act` with another value. */
	during<Result>(value: Value, act: () => Result) {
		const outer = this.#value;
		this.#value = value;
		try {
			return act();
		} finally {
			this.#value = outer;
		}
	}
}
