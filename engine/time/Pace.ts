let frame = 0;

/** A frame's allowance for one kind of work that can wait for the next frames, such as the texts of a new screen. */
export class Pace {
	/** On in the game's own loop. Off, nothing waits: tests and still pictures don't depend on the machine. */
	static enabled = false;

	#frame = -1;
	#spent = 0;

	constructor(private readonly milliseconds: number) {}

	/** @internal After the drawing: what is done between two frames holds up the second, and counts for it. */
	static endFrame() {
		frame++;
	}

	/** The first piece of each frame always finds time. */
	get hasTime() {
		return !Pace.enabled || this.#frame !== frame || this.#spent < this.milliseconds;
	}

	spend<Result>(work: () => Result) {
		if (this.#frame !== frame) [this.#frame, this.#spent] = [frame, 0];
		const began = performance.now();
		const result = work();
		this.#spent += performance.now() - began;
		return result;
	}
}
