/**
 * In milliseconds. Once a frame has taken longer than LATE, the limit of each `FrameBudget` is LEAST, unless SHARE
 * gives more.
 */
const [LATE, LEAST] = [12, 4];
/**
 * Each `FrameBudget` gets at least this share of a frame's length, up to MOST milliseconds. The length is that of the
 * shorter one of the last two frames, so that a single slow frame doesn't count.
 */
const [SHARE, MOST] = [0.25, 100];

let frame = 0;
/**
 * The `performance.now()` at which the current frame began. Infinity between two frames, so that LATE doesn't apply
 * there.
 */
let began = Infinity;
let beganLast = Infinity;
/** The `performance.now()` at which the last frame ended. -Infinity during a frame. */
let ended = -Infinity;
let lastLength = 0;
/** In milliseconds. The least that each `FrameBudget` gets in this frame, computed from SHARE. */
let guaranteed = 0;

/**
 * Limits how long one kind of work takes in each frame. It is for work that can wait for the next frames, such as
 * drawing the texts of a new screen.
 */
export class FrameBudget {
	/**
	 * If false, nothing is delayed, so that tests and screenshots don't depend on the machine's speed. `openPage` sets
	 * it to true, unless its option `loop` is false.
	 */
	static enabled = false;

	#frame = -1;
	#spent = 0;

	constructor(private readonly milliseconds: number) {}

	/** @internal */
	static beginFrame() {
		began = performance.now();
		const length = began - beganLast;
		guaranteed = Math.min(MOST, SHARE * Math.min(length, lastLength));
		[beganLast, lastLength] = [began, length];
		ended = -Infinity;
	}

	/** @internal Called after the drawing. Later work counts for the next frame, because it delays that one. */
	static endFrame() {
		frame++;
		began = Infinity;
		ended = performance.now();
	}

	/** @internal In milliseconds: the time since the last frame ended. Infinity during a frame. */
	static get sinceFrame() {
		return performance.now() - ended;
	}

	/**
	 * Whether the next piece of work may run in this frame. Always true for the first one, so that some of the work
	 * gets done in each frame.
	 */
	get hasTime() {
		if (!FrameBudget.enabled || this.#frame !== frame) return true;
		return this.#spent < Math.max(guaranteed, performance.now() - began > LATE ? LEAST : this.milliseconds);
	}

	run<Result>(work: () => Result) {
		if (this.#frame !== frame) [this.#frame, this.#spent] = [frame, 0];
		const began = performance.now();
		const result = work();
		this.#spent += performance.now() - began;
		return result;
	}
}
