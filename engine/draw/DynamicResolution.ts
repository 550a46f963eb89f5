/** Of the canvas's width and height. */
const STEPS = [1, 0.8, 0.65, 0.5];
/** In milliseconds. A longer frame counts as slow. */
const SLOW = 30;
/** In milliseconds. How long frames are counted before each decision. */
const WATCHED = 3000;
/** In milliseconds. A longer pause between two frames is ignored: the tab was hidden, or something was loaded. */
const BREAK = 500;
/** The share of slow frames from which the canvas loses pixels. */
const SLOW_SHARE = 0.8;
/** The share of a frame's time that fewer pixels must save, or it is not they that cost it. */
const GAIN = 0.15;

/** How much of its pixels the canvas keeps: less, step by step, while frames stay slow. */
export class DynamicResolution {
	#step = 0;
	#isSettled = false;
	/** A frame's length before the first step. */
	#initialFrameTime = 0;
	#last = Number.NaN;
	#frames = 0;
	#slow = 0;
	#time = 0;

	get scale() {
		return STEPS[this.#step];
	}

	/** Told of each frame; gives whether the share has changed. */
	update(now: number) {
		const length = now - this.#last;
		this.#last = now;
		if (this.#isSettled || !(length < BREAK)) return false;
		this.#frames++;
		this.#time += length;
		if (length > SLOW) this.#slow++;
		if (this.#time < WATCHED) return false;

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
		// A phone that saves its battery shows 30 frames a second, however easy they are.
		const isInVain = length > (1 - GAIN) * this.#initialFrameTime;
		if (isInVain) this.#step = 0;
		return isInVain;
	}
}
