import { Timer } from "#engine/time";

let ahead = 0;

/** The server's time, whatever the device's clock says. In epoch seconds. */
export const ServerClock = {
	get now() {
		return Timer.now() / 1000 + ahead;
	},

	set(seconds: number) {
		ahead = seconds - Timer.now() / 1000;
	},
};
