import { Timer } from "#engine/time";

/**
 * In seconds. A smaller difference from the expected server time counts as a slow connection, and `steady` doesn't
 * jump.
 */
const LEAP = 60;

let ahead = 0;
let leapt = 0;

/** The server's time, even if the device's clock is wrong. `now` is in epoch seconds. */
export const ServerClock = {
	get now() {
		return Timer.now() / 1000 + ahead;
	},

	/**
	 * In milliseconds, for measuring durations. It jumps only if the server's time differs from the expected time by
	 * more than `LEAP`.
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
