import { Timer } from "#engine/time";

/** In milliseconds. Whatever took longer was no answer, or the page has slept. */
const LONGEST = 5000;

let beatAt = -Infinity;
/** The first request after the last message. */
let unheardSince: number | undefined;

/** How long the way to the server and back takes just now. */
export const RoundTrip = {
	/** In milliseconds. */
	time: 0,

	asked() {
		unheardSince ??= Timer.now();
	},

	/** A message has come. Whether or not it is an answer, an answer takes at least as long. */
	heard() {
		const waited = Timer.now() - (unheardSince ?? Infinity);
		if (waited <= LONGEST) RoundTrip.time = Math.max(RoundTrip.time, waited);
		unheardSince = undefined;
	},

	/** The heart beats measure it. Should an echo be lost, the next one is the next beat's. */
	beat() {
		beatAt = Timer.now();
	},

	echo() {
		const trip = Timer.now() - beatAt;
		if (trip <= LONGEST) RoundTrip.time = trip;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		unheardSince = undefined;
		beatAt = -Infinity;
	},
};
