import { Timer } from "#engine/time";

/** In seconds; a smaller difference is the line's delay. */
const LEAP = 60;

let ahead = 0;
let leapt = 0;

/** The server's time, whatever the device's clock says. In epoch seconds. */
export const ServerClock = {
	get now() {
		return Timer.now() / 1000 + ahead;
	},

	/** Milliseconds to measure spans by: they leap when the server's clock does, or the device has slept. */
	get steady() {
		return Timer.now() + leapt;
	},

	set(seconds: number) {
		const gap = seconds - ServerClock.now;
		if (Math.abs(gap) > LEAP) leapt += Math.round(gap * 1000);
		ahead = seconds - Timer.now() / 1000;
	},
};
