import { Timer } from "#engine/time";

/**
 * In seconds. If the server's time differs from the expected time by less, the connection was only slow, and `steady`
 * doesn't jump.
 */
const LEAP = 60;

let ahead = 0;
let leapt = 0;

/** The server's time, whatever the device's clock says. In epoch seconds. */
export const ServerClock = {
	get now() {
		return Timer.now() / 1000 + ahead;
	},

	/**
	 * In milliseconds, for measuring durations. It jumps only when the server's clock jumps or the device was asleep.
	 */
	get steady() {
		return Timer.now() + leapt;
	},

	set(seconds: number) {
		const gap = seconds - ServerClock.now;
		if (Math.abs(gap) > LEAP) leapt += Math.round(gap * 1000);
		ahead = seconds - Timer.now() / 1000;
	},
};
