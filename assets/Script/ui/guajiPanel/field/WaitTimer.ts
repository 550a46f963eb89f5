/** The field's own time and dice. It stands still while nobody steps it, so a hidden tab has nothing to catch up. */
export class FieldClock {
	now = 0;
	#agenda: { at: number; act: () => void }[] = [];

	constructor(readonly random: () => number) {}

	/** A whole number; both ends included. */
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

	/** Answering true starts a new wait: ask it last in a condition. */
	isTimerOver(min: number, max: number) {
		if (this.clock.now < this.#end) return false;
		this.setTimerOver(this.clock.between(min, max));
		return true;
	}

	setTimerOver(milliseconds = 0) {
		this.#end = this.clock.now + milliseconds;
	}
}
