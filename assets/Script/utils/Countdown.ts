import { Timer } from "#engine/time";

/** Keeps the end, not a number to lower once a second: so it stays right through a hidden tab. */
export class Countdown {
	private end = 0;

	constructor(seconds = 0) {
		this.left = seconds;
	}

	/** Whole seconds, never below 0. Writing it starts the countdown anew. */
	get left() {
		return Math.max(0, Math.ceil((this.end - Timer.now()) / 1000));
	}
	set left(seconds: number) {
		this.end = Timer.now() + seconds * 1000;
	}

	get isOver() {
		return this.left === 0;
	}
}
