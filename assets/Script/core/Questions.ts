import { Fence, type Question } from "./Fence";
import { Refusal } from "./Refusal";

/** For answers that do not say what was asked: they come in the order of the questions. */
export class Questions<Subject> {
	#asked: { subject: Subject; question: Question; isSure: boolean }[] = [];

	/** Where no fence tells that an answer which is not sure stays out, any message does. */
	ask(subject: Subject, { isSure = true } = {}) {
		this.#asked = [...this.#open, { subject, question: Fence.ask(), isSure }];
	}

	/** Gives what an answer is about. `named` is what its contents tell of that, if anything. */
	answered(named: Subject[] = []): Subject | undefined {
		const open = this.#open;
		const at = named.length > 0 ? open.findIndex(({ subject }) => named.includes(subject)) : 0;
		// Those before it have been passed over.
		this.#asked = open.slice(at + 1);
		return open[at]?.subject ?? named[0];
	}

	/** What waits for its answer, the oldest first. One that was refused does no longer. */
	get subjects(): Subject[] {
		return this.#open.map(({ subject }) => subject);
	}

	/** Over with the fence behind it; where the server answers none, a word refuses all. */
	get #open() {
		return this.#asked.filter(
			({ question, isSure }) =>
				(isSure ? Fence.mayBeAnswered(question) : Fence.isOpen(question)) && Refusal.isAwaited(question),
		);
	}
}
