import { Timer } from "#engine/time";

/** In milliseconds. A message that came later was no answer. */
const LONGEST = 5000;
/** After a heart beat, so long without a word is a dead line. */
const SILENCE = 15_000;

/** When the beats were sent that have no echo yet, the oldest first. */
let beats: number[] = [];
/** A server may leave beats out. Then an echo is the latest beat's. */
let isEachEchoed = true;
let isMeasured = false;
/** The latest request, until a message has come. */
let askedAt = Infinity;
/** The first beat after the latest message. */
let silentSince = Infinity;

/** How long the way to the server and back takes just now, and whether it is still there. */
export const RoundTrip = {
	/** In milliseconds. */
	time: 0,

	/** Only a server that has answered beats is known by its silence. */
	get isDead() {
		return isMeasured && Timer.now() - silentSince >= SILENCE;
	},

	asked() {
		askedAt = Timer.now();
	},

	/** Until the first echo, a message tells the least that an answer takes. Not later: some requests have none. */
	heard() {
		const waited = Timer.now() - askedAt;
		if (!isMeasured && waited <= LONGEST) RoundTrip.time = Math.max(RoundTrip.time, waited);
		askedAt = silentSince = Infinity;
	},

	/** The heart beats measure it. On a slow line, several are under way. */
	beat() {
		const now = Timer.now();
		if (now - beats[0] > SILENCE) isEachEchoed = false;
		beats = isEachEchoed ? [...beats, now] : [now];
		silentSince = Math.min(silentSince, now);
	},

	echo() {
		const trip = Timer.now() - (beats.shift() ?? -Infinity);
		if (trip > SILENCE) return;
		RoundTrip.time = trip;
		isMeasured = true;
	},

	/** The page has rested, so its silence proves nothing. */
	woke() {
		silentSince = Infinity;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		beats = [];
		isEachEchoed = true;
		isMeasured = false;
		askedAt = silentSince = Infinity;
	},
};
