import { Ease, Handler, Scheduler, Tween, timer } from "#engine/time";

export const Ticker = {
	/** For ordinary screens. */
	timer,
	/** For battle playback: its clock follows `playSpeed`. */
	gameTimer: new Scheduler(),
	/** For work that is spread over frames. */
	timerLimited: new Scheduler(),
	Tween,
	Handler,
	Ease,
};
