import { Timer } from "#engine/time";
import { Reply } from "./Reply";

/** In milliseconds. */
const GAP = 350;

/** The second tap of a double tap comes before the server's answer, and must not ask again. */
export class DoubleTap {
	#tappedAt = -Infinity;

	/** Asked at each tap. */
	isSecond() {
		if (Timer.currentTime - this.#tappedAt < GAP || Reply.isAwaited(this.#tappedAt)) return true;
		this.#tappedAt = Timer.currentTime;
		return false;
	}
}
