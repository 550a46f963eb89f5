import { Timer } from "#engine/time";

let beats: number[] = [];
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
		if (unheardSince !== undefined) RoundTrip.time = Math.max(RoundTrip.time, Timer.now() - unheardSince);
		unheardSince = undefined;
	},

	/** Each heart beat has its echo, and measures the way exactly. */
	beat() {
		beats.push(Timer.now());
	},

	echo() {
		const sentAt = beats.shift();
		if (sentAt !== undefined) RoundTrip.time = Timer.now() - sentAt;
	},

	/** For another line. */
	reset() {
		RoundTrip.time = 0;
		unheardSince = undefined;
		beats = [];
	},
};
