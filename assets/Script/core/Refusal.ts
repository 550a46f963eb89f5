import { Timer } from "#engine/time";
import { LOST } from "./Fence";

let toldAt = -Infinity;

/** The server refuses by a word to the player, which does not say what it refuses. */
export const Refusal = {
	/** Or the line is lost, and with it all answers. */
	note() {
		toldAt = Timer.now();
	},

	/**
	 * For who pays and waits for his very own answer, and forgets `askedAt` when it comes: a server may hand such a request
	 * to another service, and answer a fence behind it first.
	 */
	isAwaited: (askedAt: number) => Timer.now() < askedAt + LOST && toldAt < askedAt,
};
