import { Timer } from "#engine/time";

/** In milliseconds. Whatever took longer was no answer, or the page has slept. */
const LONGEST = 5000;

let beatAt = -Infinity;
let isMeasured = false;
/** The latest request, until a message has come. */
let askedAt = Infinity;

/** How long the way to the server and back takes just now. */
export const RoundTrip = {
	/** In milliseconds. */
	time: 0,

	asked() {
		askedAt = Timer.now();
	},

	/** Until the first echo, a message tells the least that an answer takes. Not later: some requests have none. */
	heard() {
		const waited = Timer.now() - askedAt;
		if (!isMeasured && waited <= LONGEST) RoundTrip.time = Math.max(RoundTrip.time, waited);
		askedAt = Infinity;
	},

	/** The heart beats measure it. Should an echo be lost, the next one is the next beat's. */
	beat() {
		beatAt = Timer.now();
	},

	echo() {
		const trip = Timer.now() - beatAt;
		if (trip > LONGEST) return;
		RoundTrip.time = trip;
		isMeasured = true;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		isMeasured = false;
		askedAt = Infinity;
		beatAt = -Infinity;
	},
};
