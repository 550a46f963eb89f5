/** In milliseconds. In a frame that has already taken longer than LATE, each kind of work gets only LEAST. */
const [LATE, LEAST] = [12, 4];
/**
 * If all frames are slow, each kind of work gets more: this share of a frame's length, but at most MOST milliseconds. A
 * single slow frame doesn't count.
 */
const [SHARE, MOST] = [0.25, 100];

let frame = 0;
/** When the current frame began. Infinity between two frames, where nothing is late. */
let began = Infinity;
let beganLast = Infinity;
let lastLength = 0;
/** In milliseconds: what each kind of work gets at least in this frame. */
let guaranteed = 0;

/**
 * Limits how long one kind of work takes in each frame. It is for work that can wait for the next frames, such as
 * drawing the texts of a new screen.
 */
export class FrameBudget {
	/**
	 * True in the game's own loop. If false, nothing is delayed, so that tests and screenshots don't depend on the
	 * machine's speed.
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
	}

	/**
	 * @internal Called after the drawing. Work between two frames counts for the second, because it delays that one.
	 */
	static endFrame() {
		frame++;
		began = Infinity;
	}

	/** Always true for the first work in a frame, so that the work gets done in the end. */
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
