/** A frame that has taken so long already gives each kind of work only the least, in milliseconds. */
const [LATE, LEAST] = [12, 4];
/** Where drawing is slow, frames are few, so each gives more: this share of the last one's length. One hitch is nothing. */
const [SHARE, MOST] = [0.25, 100];

let frame = 0;
/** Between two frames nothing is late. */
let began = Infinity;
let beganLast = Infinity;
let lastLength = 0;
/** What this frame gives at least. */
let fair = 0;

/** A frame's allowance for one kind of work that can wait for the next frames, such as the texts of a new screen. */
export class FrameBudget {
	/** On in the game's own loop. Off, nothing waits: tests and still pictures don't depend on the machine. */
	static enabled = false;

	#frame = -1;
	#spent = 0;

	constructor(private readonly milliseconds: number) {}

	/** @internal */
	static beginFrame() {
		began = performance.now();
		const length = began - beganLast;
		fair = Math.min(MOST, SHARE * Math.min(length, lastLength));
		[beganLast, lastLength] = [began, length];
	}

	/** @internal After the drawing: what is done between two frames holds up the second, and counts for it. */
	static endFrame() {
		frame++;
		began = Infinity;
	}

	/** The first piece of each frame always finds time. */
	get hasTime() {
		if (!FrameBudget.enabled || this.#frame !== frame) return true;
		return this.#spent < Math.max(fair, performance.now() - began > LATE ? LEAST : this.milliseconds);
	}

	run<Result>(work: () => Result) {
		if (this.#frame !== frame) [this.#frame, this.#spent] = [frame, 0];
		const began = performance.now();
		const result = work();
		this.#spent += performance.now() - began;
		return result;
	}
}
