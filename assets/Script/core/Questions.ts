import { Fence, type Question } from "./Fence";

/** For answers that do not say what was asked: they come in the order of the questions. */
export class Questions<Subject> {
	#asked: { subject: Subject; question: Question }[] = [];

	ask(subject: Subject) {
		this.#asked = [...this.#open, { subject, question: Fence.ask() }];
	}

	/** Gives what an answer is about. `named` is what its contents tell of that, if anything. */
	answered(named: Subject[] = []): Subject | undefined {
		const open = this.#open;
		const at = named.length > 0 ? open.findIndex(({ subject }) => named.includes(subject)) : 0;
		// Those before it have been passed over.
		this.#asked = open.slice(at + 1);
		return open[at]?.subject ?? named[0];
	}

	/** What waits for its answer, the oldest first. One that was refused does no longer, once the fence behind it says so. */
	get subjects(): Subject[] {
		return this.#open.map(({ subject }) => subject);
	}

	get #open() {
		return this.#asked.filter(({ question }) => Fence.mayBeAnswered(question));
	}
}
