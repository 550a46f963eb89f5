import { ServerClock } from "./ServerClock";

/** A countdown that goes on while the page is hidden. It can be paused. */
export class Countdown {
	private resting = 0;
	private end?: number;

	/** Call it when the message arrives, because the number of seconds is out of date later. */
	static in(seconds: number) {
		const countdown = new Countdown();
		countdown.set(seconds);
		return countdown;
	}

	/** Counts down to a time of the server, in epoch seconds. */
	static until(time: number) {
		return Countdown.in(time - ServerClock.now);
	}

	/** Milliseconds until `left` changes, or 1000 while the countdown is paused. */
	get untilChange() {
		return this.end === undefined ? 1000 : this.end - ServerClock.steady - (this.left - 1) * 1000;
	}

	/** Whole seconds, rounded up. 0 or less once it has run out. */
	get left() {
		return this.end === undefined ? this.resting : Math.ceil((this.end - ServerClock.steady) / 1000);
	}

	set(seconds: number, runs = true) {
		this.resting = seconds;
		this.end = runs ? ServerClock.steady + seconds * 1000 : undefined;
	}

	runIf(mayRun: boolean) {
		if (mayRun !== (this.end !== undefined)) this.set(this.left, mayRun);
		return mayRun;
	}
}
