import { Timer } from "./Timer";

/** A frame's allowance for one kind of work that can wait for the next frames, such as the texts of a new screen. */
export class Pace {
	/** On in the game's own loop. Off, nothing waits: tests and still pictures don't depend on the machine. */
	static enabled = false;

	#frame = -1;
	#spent = 0;

	constructor(private readonly milliseconds: number) {}

	/** The first piece of each frame always finds time. */
	get hasTime() {
		return !Pace.enabled || this.#frame !== Timer.currentFrame || this.#spent < this.milliseconds;
	}

	spend<Result>(work: () => Result) {
		if (this.#frame !== Timer.currentFrame) [this.#frame, this.#spent] = [Timer.currentFrame, 0];
		const began = performance.now();
		const result = work();
		this.#spent += performance.now() - began;
		return result;
	}
}
