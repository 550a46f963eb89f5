import { Timer } from "#engine/time";

/** In milliseconds. Whatever took longer was no answer, or the page has slept. */
const LONGEST = 5000;

let beats: number[] = [];
let isMeasured = false;
/** The first request after the last message. */
let unheardSince: number | undefined;

/** How long the way to the server and back takes just now. */
export const RoundTrip = {
	/** In milliseconds. */
	time: 0,

	asked() {
		unheardSince ??= Timer.now();
	},

	/** Until the first echo, the way is as long as the longest wait for a message. */
	heard() {
		const waited = Timer.now() - (unheardSince ?? Infinity);
		if (!isMeasured && waited <= LONGEST) RoundTrip.time = Math.max(RoundTrip.time, waited);
		unheardSince = undefined;
	},

	/** Each heart beat has its echo, and measures the way exactly. */
	beat() {
		beats.push(Timer.now());
	},

	echo() {
		const trip = Timer.now() - (beats.shift() ?? -Infinity);
		if (trip > LONGEST) return;
		RoundTrip.time = trip;
		isMeasured = true;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		isMeasured = false;
		unheardSince = undefined;
		beats = [];
	},
};
