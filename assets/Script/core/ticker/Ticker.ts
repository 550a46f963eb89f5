import { Ease, Handler, Scheduler, Tween, timer } from "#engine/time";

export const Ticker = {
	/** The ordinary timer, in real time. */
	timer,
	/** The timer for battle playback. It runs at the speed of the battle. */
	gameTimer: new Scheduler(),
	/** For work that is spread over frames. The client doesn't use this timer. */
	timerLimited: new Scheduler(),
	Tween,
	Handler,
	Ease,
};
