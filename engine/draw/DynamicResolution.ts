/** The values of `scale`: factors for the canvas's width and height. */
const STEPS = [1, 0.8, 0.65, 0.5];
/** In milliseconds. A longer frame counts as slow. */
const SLOW_FRAME = 30;
/** In milliseconds. How long frames are counted before each decision. */
const DECISION_INTERVAL = 3000;
/** In milliseconds. A longer pause between two frames is ignored: the tab was hidden, or something was loaded. */
const MAX_PAUSE = 500;
/** If more than this share of the frames is slow, the resolution goes down a step. */
const SLOW_SHARE = 0.8;
/**
 * If the lowest resolution saves less than this share of a frame's time, something else is slow, and the full
 * resolution returns.
 */
const MIN_SAVING = 0.15;

/** Lowers the canvas's resolution step by step while frames stay slow. */
export class DynamicResolution {
	#step = 0;
	#isSettled = false;
	/** In milliseconds: how long a frame took at full resolution, on average. */
	#initialFrameTime = 0;
	#last = Number.NaN;
	#frames = 0;
	#slow = 0;
	#time = 0;

	get scale() {
		return STEPS[this.#step];
	}

	/** Call it each frame, with the time in milliseconds. Returns whether `scale` has changed. */
	update(now: number) {
		const length = now - this.#last;
		this.#last = now;
		if (this.#isSettled || !(length < MAX_PAUSE)) return false;
		this.#frames++;
		this.#time += length;
		if (length > SLOW_FRAME) this.#slow++;
		if (this.#time < DECISION_INTERVAL) return false;

		const changes = this.#slow > SLOW_SHARE * this.#frames && this.#lower(this.#time / this.#frames);
		this.#frames = this.#slow = this.#time = 0;
		return changes;
	}

	#lower(length: number) {
		if (this.#step === 0) this.#initialFrameTime = length;
		if (this.#step < STEPS.length - 1) {
			this.#step++;
			return true;
		}
		this.#isSettled = true;
		// Return to the full resolution if the lowest one saves no time. For example, a phone in battery saver mode shows
		// 30 frames a second at any resolution.
		const isInVain = length > (1 - MIN_SAVING) * this.#initialFrameTime;
		if (isInVain) this.#step = 0;
		return isInVain;
	}
}
