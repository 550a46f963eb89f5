import { Pages } from "../../core/Pages";
import { Questions } from "../../core/Questions";
import { store } from "../../core/Store";
import type { MessageName, MessageValues } from "../../net/wire/protocol";

export type Answer<Name extends MessageName> = MessageValues<Name>;

/** The last answer of each event page. Several pages may share a message, so it is kept under the panel that asked. */
export const PageData = store(() => ({
	answers: new Map<string, unknown>(),
	/** By panel. */
	asked: new Map<MessageName, Questions<number>>(),
	lastAsker: new Map<MessageName, number>(),
	/** What brings each answer. */
	questions: new Map<string, string>(),

	of<Name extends MessageName>(name: Name, panel: number) {
		return this.answers.get(`${name}/${panel}`) as Answer<Name> | undefined;
	},

	/** Call it with each question. */
	expect(name: MessageName, panel: number, question: string) {
		const asked = this.asked.get(name) ?? new Questions();
		this.asked.set(name, asked);
		asked.ask(panel);
		this.lastAsker.set(name, panel);
		this.questions.set(`${name}/${panel}`, question);
	},

	/** `panel` is for a message that names its own. What follows a claim or a purchase goes to who asked last. */
	keep<Name extends MessageName>(name: Name, values: Answer<Name>, panel?: number) {
		const about = this.asked.get(name)?.answered(panel ? [panel] : []) ?? panel ?? this.lastAsker.get(name);
		const key = `${name}/${about}`;
		this.answers.set(key, values);
		const question = this.questions.get(key);
		if (question) Pages.tell(question);
		this.changed.emit();
	},
}));

/** Handlers for messages that only fill a page. */
export const keptPages = <Name extends MessageName>(...names: Name[]) =>
	Object.fromEntries(names.map((name) => [name, (...values: Answer<Name>) => PageData.keep(name, values)]));
