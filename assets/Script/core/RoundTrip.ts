import { Timer } from "#engine/time";

/** So many are remembered: after a hiccup nobody waits for long. */
const KEPT = 3;

let beats: number[] = [];
let trips: number[] = [];

/** How long the way to the server and back takes just now, in milliseconds. The heart beats measure it. */
export const RoundTrip = {
	get time() {
		return trips.length > 0 ? Math.min(...trips) : 0;
	},

	beat() {
		beats.push(Timer.now());
	},

	echo() {
		const sentAt = beats.shift();
		if (sentAt !== undefined) trips = [...trips, Timer.now() - sentAt].slice(-KEPT);
	},

	/** For another line. */
	reset() {
		beats = [];
		trips = [];
	},
};
