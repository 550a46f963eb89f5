import { Queries } from "../../core/Queries";
import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import type { MessageName, MessageValues } from "../../net/wire/protocol";

export type Answer<Name extends MessageName> = MessageValues<Name>;

/** The last answer of each event page. */
export const PageData = store(() => ({
	/**
	 * Several pages may use the same message, so the key contains the panel id of the page, too. `named` is the panel
	 * that the message has named.
	 */
	answers: new Map<string, { values: unknown; named?: number }>(),
	/** The last query of each page, and earlier ones that are still pending, in the order in which they were sent. */
	queries: [] as { name: MessageName; panel: number; request: PendingRequest }[],

	of<Name extends MessageName>(name: Name, panel: number) {
		return this.answers.get(`${name}/${panel}`)?.values as Answer<Name> | undefined;
	},

	/** Remembers which page has sent the query, so that `keep` can assign the answer to that page. */
	querySent(name: MessageName, panel: number, request: PendingRequest) {
		const others = this.queries.filter((old) => old.name !== name || old.panel !== panel || old.request.isPending);
		this.queries = [...others, { name, panel, request }];
	},

	/**
	 * Stores the values of an answer. It belongs to the oldest query without an answer, or else to the latest one.
	 *
	 * Pass `named` if the message names a panel. The answer then can't belong to a page whose last answer has named
	 * another one, nor to a page that has had no answer and waits for none. That is all it says about the page, because
	 * a server may name the same panel for several pages.
	 */
	keep<Name extends MessageName>(name: Name, values: Answer<Name>, named?: number) {
		const queries = this.queries.filter((query) => {
			const last = this.answers.get(`${name}/${query.panel}`);
			return query.name === name && (!last || last.named === named) && RequestTracker.mayBeDone(query.request);
		});
		const { unanswered } = RequestTracker;
		const query =
			queries.find(({ request }) => unanswered.includes(request)) ??
			queries.findLast(({ panel }) => !named || this.answers.has(`${name}/${panel}`));
		if (query) {
			query.request.isAnswered = true;
			Queries.received(query.request.key);
		}
		this.answers.set(`${name}/${query?.panel ?? named}`, { values, named });
		this.changed.emit();
	},
}));

/** Returns message handlers that only store the answer, for the page that shows it. */
export const keptPages = <Name extends MessageName>(...names: Name[]) =>
	Object.fromEntries(names.map((name) => [name, (...values: Answer<Name>) => PageData.keep(name, values)]));
