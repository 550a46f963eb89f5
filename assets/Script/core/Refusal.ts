import { Timer } from "#engine/time";
import { RoundTrip } from "./RoundTrip";

let toldAt = -Infinity;

/** The server refuses by a word to the player, which does not say what it refuses. */
export const Refusal = {
	note() {
		toldAt = Timer.now();
	},

	/** Such a word has come, and too late for one that was on its way already when this was asked. */
	hasFollowed: (askedAt: number) => toldAt >= askedAt + RoundTrip.time,
};
