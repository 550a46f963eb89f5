import { Timer } from "#engine/time";

/** In milliseconds. Some questions are never answered. */
const PATIENCE = 10_000;

/** For answers that do not say what was asked: they come in the order of the questions. */
export class Questions<Subject> {
	#open: { subject: Subject; askedAt: number }[] = [];

	ask(subject: Subject) {
		this.#open.push({ subject, askedAt: Timer.currentTime });
	}

	/** Gives what an answer is about. `named` is what its contents tell of that, if anything. */
	answered(named: Subject[]): Subject | undefined {
		this.#open = this.#open.filter(({ askedAt }) => Timer.currentTime < askedAt + PATIENCE);
		const at = named.length > 0 ? this.#open.findIndex(({ subject }) => named.includes(subject)) : 0;
		// Those before it have been passed over.
		return this.#open.splice(0, at + 1).at(-1)?.subject ?? named[0];
	}
}
