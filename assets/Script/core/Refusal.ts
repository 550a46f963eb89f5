import { Timer } from "#engine/time";
import { Fence, LOST, type Question } from "./Fence";

/** How many questions there had been at the latest refusal. */
let refused = 0;

/** The server refuses by a word to the player, which does not say what it refuses. */
export const Refusal = {
	/** Or the line is lost, and with it all answers. */
	note() {
		refused = Fence.asked;
	},

	/**
	 * For who pays and waits for his very own answer, and forgets the question when it comes. A server may hand such a
	 * request to another service, and answer the fence behind it first; and a word may be about something else. So only
	 * both together are a refusal.
	 */
	isAwaited(question?: Question) {
		if (!question || Timer.now() >= question.askedAt + LOST) return false;
		return question.number > refused || Fence.isOpen(question);
	},
};
