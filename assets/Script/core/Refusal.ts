import { Timer } from "#engine/time";
import { RoundTrip } from "./RoundTrip";

let toldAt = -Infinity;

/** The server refuses by a word to the player, which does not say what it refuses. */
export const Refusal = {
	note() {
		toldAt = Timer.now();
	},

	/**
	 * For who waits for his own answer and not just any, and forgets `askedAt` when it comes. A word that was on its way
	 * already when this was asked refuses something else.
	 */
	isAwaited: (askedAt: number, patience: number) =>
		Timer.now() < askedAt + patience && toldAt < askedAt + RoundTrip.time,
};
