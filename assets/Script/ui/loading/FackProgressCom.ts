import { Component, Ease } from "#engine";

const CREEP = { seconds: 3, to: 0.95 };
const FINISH = { seconds: 0.2, to: 1 };

/**
 * The progress of a wait whose length is unknown: it moves slowly towards the end, and reaches it when the wait is
 * over.
 */
export class FackProgressCom extends Component {
	#draw?: (share: number) => void;
	#share = 0;
	#run?: { from: number; to: number; seconds: number; elapsed: number; done?: () => void };

	get isShowing() {
		return !!this.#run;
	}

	show(draw: (share: number) => void) {
		this.#draw = draw;
		this.#run = { ...CREEP, from: 0, elapsed: 0 };
		this.update(0);
	}

	hide(done: () => void) {
		if (!this.#run?.done) this.#run = { ...FINISH, from: this.#share, elapsed: 0, done };
	}

	override update(seconds: number) {
		const run = this.#run;
		if (!run) return;
		run.elapsed += seconds;
		const played = Math.min(1, run.elapsed / run.seconds);
		this.#share = played < 1 ? run.from + (run.to - run.from) * Ease.quadOut(played) : run.to;
		this.#draw?.(this.#share);
		if (played < 1 || !run.done) return;
		this.#run = undefined;
		run.done();
	}

	override onDisable() {
		this.#run = undefined;
	}
}
