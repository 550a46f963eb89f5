const FPS_WINDOW = 500;
/** In milliseconds. A longer frame doesn't count for `fps`, because the tab was probably hidden. */
const MAX_FRAME = 1000;

let windowTime = 0;
let windowFrames = 0;

/** Knows when one frame was drawn. */
export class Frame {
	#drawnAt?: number;

	/** In epoch milliseconds. Until the frame has been drawn, this is the current time. */
	get drawnAt() {
		return this.#drawnAt ?? Timer.now();
	}

	end() {
		this.#drawnAt = Timer.now();
	}
}

/** The frame clock. Times are epoch milliseconds and never run backwards. */
export const Timer = {
	/** The current time, even while no frames run in a hidden tab. Tests replace it. */
	now: () => performance.timeOrigin + performance.now(),
	/** `now()` as read at the start of this frame. */
	currentTime: performance.timeOrigin + performance.now(),
	/** Milliseconds since the frame before. */
	delta: 0,
	currentFrame: 0,
	/** The frame that will be drawn next. It shows what changes now. */
	nextDrawn: new Frame(),
	/** Frames per second. NaN until it has been measured. */
	fps: Number.NaN,
	/** Replaces the measured `fps`, so that tests and screenshots don't depend on the machine's speed. */
	forcedFps: undefined as number | undefined,

	/** Call it when a frame has been drawn. */
	frameDrawn() {
		Timer.nextDrawn.end();
		Timer.nextDrawn = new Frame();
	},

	advance() {
		const time = Math.max(Timer.now(), Timer.currentTime);
		Timer.delta = time - Timer.currentTime;
		Timer.currentTime = time;
		Timer.currentFrame++;
		if (Timer.delta < MAX_FRAME) {
			windowTime += Timer.delta;
			windowFrames++;
		}
		if (windowTime >= FPS_WINDOW) {
			Timer.fps = (windowFrames * 1000) / windowTime;
			windowTime = windowFrames = 0;
		}
		Timer.fps = Timer.forcedFps ?? Timer.fps;
	},
};

/** The browser's own timeouts, even if the game replaces the global functions. They go on in a hidden tab. */
export const realTime = {
	setTimeout: globalThis.setTimeout.bind(globalThis),
	clearTimeout: globalThis.clearTimeout.bind(globalThis),
};
