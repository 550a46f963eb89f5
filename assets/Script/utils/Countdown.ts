import { Timer } from "#engine/time";

/** Runs against the clock, so that a hidden tab does not stop it, or rests with its seconds. */
export class Countdown {
	private resting = 0;
	private end?: number;

	/** Whole seconds; below 0 once it has run out. */
	get left() {
		return this.end === undefined ? this.resting : Math.ceil((this.end - Timer.now()) / 1000);
	}

	set(seconds: number, runs = true) {
		this.resting = seconds;
		this.end = runs ? Timer.now() + seconds * 1000 : undefined;
	}

	runIf(mayRun: boolean) {
		if (mayRun !== (this.end !== undefined)) this.set(this.left, mayRun);
		return mayRun;
	}
}
