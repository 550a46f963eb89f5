const FPS_WINDOW = 500;
/** A longer gap is a hidden tab, not a slow frame. */
const MAX_FRAME = 1000;

let windowTime = 0;
let windowFrames = 0;

/** The frame clock. Times are epoch milliseconds and never run backwards. */
export const Timer = {
	/** The time right now, also while frames rest in a hidden tab. Tests replace it. */
	now: () => performance.timeOrigin + performance.now(),
	/** `now()` as read at the start of this frame. */
	currentTime: performance.timeOrigin + performance.now(),
	/** Milliseconds since the frame before. */
	delta: 0,
	currentFrame: 0,
	/** NaN until measured. */
	fps: Number.NaN,
	/** Stands in for the measured rate, for tests and pictures on slow machines. */
	forcedFps: undefined as number | undefined,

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

/** The page's own time-outs, taken before anybody replaces them. They run on in a hidden tab. */
export const realTime = {
	setTimeout: globalThis.setTimeout.bind(globalThis),
	clearTimeout: globalThis.clearTimeout.bind(globalThis),
};
