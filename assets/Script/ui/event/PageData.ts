import { Timer } from "#engine/time";
import { Pages } from "../../core/Pages";
import { store } from "../../core/Store";
import type { MessageName, MessageValues } from "../../net/wire/protocol";

/** In milliseconds: a refused question has no answer. */
const PATIENCE = 3000;

export type Answer<Name extends MessageName> = MessageValues<Name>;

/** The last answer of each event page. Several pages may share a message, so it is kept under the panel that asked. */
export const PageData = store(() => ({
	answers: new Map<string, unknown>(),
	awaited: [] as { name: MessageName; panel: number; at: number }[],
	lastAsker: new Map<MessageName, number>(),
	/** The panel that has asked last. */
	shown: 0,

	of<Name extends MessageName>(name: Name, panel: number) {
		return this.answers.get(`${name}/${panel}`) as Answer<Name> | undefined;
	},

	/** Call it with each question. Answers come in the order of their questions. */
	expect(name: MessageName, panel: number) {
		this.awaited.push({ name, panel, at: Timer.currentTime });
		this.lastAsker.set(name, panel);
		this.shown = panel;
	},

	/** `panel` is for a message that names its own. What follows a claim or a purchase goes to who asked last. */
	keep<Name extends MessageName>(name: Name, values: Answer<Name>, panel?: number) {
		const awaited = this.awaited.filter(({ at }) => Timer.currentTime - at < PATIENCE);
		const question = awaited.find((one) => one.name === name);
		this.awaited = awaited.filter((one) => one !== question);
		const about = panel ?? question?.panel ?? this.lastAsker.get(name);
		this.answers.set(`${name}/${about}`, values);
		if (about === this.shown) Pages.tell("GC_ABS_ACT_DETAIL_QUERY");
		this.changed.emit();
	},
}));

/** Handlers for messages that only fill a page. */
export const keptPages = <Name extends MessageName>(...names: Name[]) =>
	Object.fromEntries(names.map((name) => [name, (...values: Answer<Name>) => PageData.keep(name, values)]));
