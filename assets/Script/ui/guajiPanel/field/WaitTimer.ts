/**
 * The time and the random numbers of the idle fight. Time only passes in `step`, so nothing has to catch up after the
 * page was hidden.
 */
export class FieldClock {
	now = 0;
	#agenda: { at: number; act: () => void }[] = [];

	constructor(readonly random: () => number) {}

	/** Returns a random integer from `min` to `max`, both included. */
	between(min: number, max: number) {
		return min + Math.floor(this.random() * (max - min + 1));
	}

	later(milliseconds: number, act: () => void) {
		this.#agenda.push({ at: this.now + milliseconds, act });
		this.#agenda.sort((a, b) => a.at - b.at);
	}

	step(milliseconds: number) {
		this.now += milliseconds;
		while (this.#agenda[0]?.at <= this.now) this.#agenda.shift()?.act();
	}
}

export class WaitTimer {
	#end = 0;

	constructor(private readonly clock: FieldClock) {}

	/**
	 * Returns whether the wait is over. If so, a new wait of `min` to `max` milliseconds starts, so call this last in a
	 * condition.
	 */
	isTimerOver(min: number, max: number) {
		if (this.clock.now < this.#end) return false;
		this.setTimerOver(this.clock.between(min, max));
		return true;
	}

	setTimerOver(milliseconds = 0) {
		this.#end = this.clock.now + milliseconds;
	}
}
