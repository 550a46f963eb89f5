import { Ease, Handler, Scheduler, Tween, timer } from "#engine/time";

export const Ticker = {
	/** The timer for ordinary screens. */
	timer,
	/** The timer for battle playback. Its clock follows `playSpeed`. */
	gameTimer: new Scheduler(),
	/** The timer for work that is spread over frames. */
	timerLimited: new Scheduler(),
	Tween,
	Handler,
	Ease,
};
