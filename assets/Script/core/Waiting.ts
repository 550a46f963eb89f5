import { Timer } from "#engine/time";

/** In milliseconds: a refusal has no answer. */
const PATIENCE = 3000;

/** The request whose answer is on its way. No other may be sent meanwhile. */
export class Waiting<Kind extends string> {
	#kind?: Kind;
	#since = 0;

	get kind() {
		return Timer.currentTime - this.#since < PATIENCE ? this.#kind : undefined;
	}

	begin(kind: Kind) {
		this.#kind = kind;
		this.#since = Timer.currentTime;
	}

	/** Whether this is what was waited for. Without a kind, it ends any. */
	end(kind = this.#kind) {
		if (!kind || kind !== this.#kind) return false;
		this.#kind = undefined;
		return true;
	}
}
