import type { Node } from "#engine";
import { Current } from "#engine/time";
import { type Pending, type PendingRequest, RequestTracker } from "./RequestTracker";

/** A screen's name, or a node on a screen that loads its own data, like a tab's page. */
type Place = string | Node;

interface Query {
	place: Place;
	/** The message that brings the data. */
	answer: string;
	send(): PendingRequest;
	request: PendingRequest;
	hasData: boolean;
	isRefetch: boolean;
	onSend?: (request: PendingRequest) => void;
	/** Set if the data must be requested again: the action or other change that has made it stale. */
	changedBy?: Pending;
}

let queries: Query[] = [];
/** The place whose `load` runs now. `answers` are the messages that it has requested already. */
const loading = new Current<{ place: Place; answers: Set<string>; onSend?: Query["onSend"] } | undefined>(undefined);
/** The message that is read now. */
const reading = new Current<{ message: string; isAnswer: boolean; isRefetch: boolean } | undefined>(undefined);
/** Stands for a change that has already happened, so that there is no request to wait for. */
const otherChange: Pending = { isPending: false };

const isLoading = ({ request, hasData }: Query) => request.isPending && !hasData;

/**
 * Remembers the queries with which screens have loaded their data. An action invalidates that data. Once the server has
 * carried out the action, the queries of the visible screens are sent again, unless the server has sent the data
 * anyway. The other screens follow when they become visible again.
 */
export const Queries = {
	/** Whether the player sees this place. Start-up sets this function. */
	isVisible: (_place: Place): boolean => true,

	/** Remembers all queries that `load` sends for this place. `onSend` is called for each of them, and at each refetch. */
	load(place: Place, load: () => void, onSend?: Query["onSend"]) {
		loading.during({ place, answers: new Set(), onSend }, load);
	},

	forget(place: Place) {
		queries = queries.filter((query) => query.place !== place);
	},

	reset() {
		queries = [];
	},

	/** Call it when a query has been sent, but not for a refetch. `send` sends the query again. */
	querySent(request: PendingRequest, answer: string, send: Query["send"]) {
		// Outside of `load`, a query usually requests another page of a list. It then replaces the visible screen's
		// query for the same message.
		const shown = queries.findLast((old) => old.answer === answer && Queries.isVisible(old.place));
		const { place, onSend } = loading.value ?? shown ?? {};
		if (!place) return;
		onSend?.(request);
		// The first query of a `load` replaces those that this place has sent before.
		if (!loading.value?.answers.has(answer))
			queries = queries.filter((old) => old.place !== place || old.answer !== answer);
		loading.value?.answers.add(answer);
		queries.push({ place, answer, send, request, hasData: false, isRefetch: false, onSend });
	},

	/**
	 * Call it when an action has been sent. An action that follows from the answer to a query is ignored, because each
	 * refetch would repeat it for ever.
	 */
	actionSent(action: PendingRequest) {
		if (reading.value?.isAnswer) return;
		for (const query of queries) query.changedBy = action;
	},

	/** Call it in the handler of a message that reports a change by another player or by the server. */
	invalidate() {
		const current = reading.value;
		if (!current || current.isAnswer) return;
		// Ignore the message while a refetch is pending. If the server sends it with each refetch, the refetches would
		// never end.
		if (queries.some((query) => query.isRefetch && query.request.isPending)) return;
		for (const query of queries) {
			const isLoadedAnyway = isLoading(query) || query.changedBy?.isPending || query.answer === current.message;
			if (!isLoadedAnyway) query.changedBy = otherChange;
		}
	},

	/** Sends the queries of the visible screens again. For changes that no message reports, like the end of a countdown. */
	refetchAll() {
		for (const query of queries) query.changedBy = otherChange;
		Queries.refetchStale();
	},

	readMessage(message: string, read: () => void) {
		const answered = queries.filter(({ answer, request }) => answer === message && request.isPending);
		const isRefetch = answered.length > 0 && answered.every((query) => query.isRefetch);
		// Skip queries whose request gets its first answer now. If it was sent before an action, that answer is stale.
		markFresh((query) => query.answer === message && !isLoading(query));
		for (const query of answered) query.hasData = true;
		reading.during({ message, isAnswer: answered.length > 0, isRefetch }, read);
	},

	/** Marks data as fresh. For a handler whose message brings the data of another message or query, too. */
	received(answerOrKey: string) {
		markFresh(({ answer, request }) => answer === answerOrKey || request.key === answerOrKey);
	},

	/** Whether the message that is read now answers a refetch, and not a new request. */
	get isReadingRefetch() {
		return !!reading.value?.isRefetch;
	},

	/** Whether the data of this message is being requested again, so that what is shown may be out of date. */
	isRefetching: (answer: string) =>
		queries.some((query) => query.answer === answer && query.isRefetch && query.request.isPending),

	/**
	 * Sends the stale queries of the visible screens again. Call it after each message, and when another screen becomes
	 * visible.
	 */
	refetchStale() {
		const stale = queries.filter(
			({ changedBy, place }) => !!changedBy && !changedBy.isPending && Queries.isVisible(place),
		);
		for (const query of stale) query.changedBy = undefined;
		for (const key of new Set(stale.map(({ request }) => request.key))) {
			const same = stale.filter(({ request }) => request.key === key);
			const request = same[0].send();
			for (const query of same) {
				query.onSend?.(request);
				Object.assign(query, { request, hasData: false, isRefetch: true });
			}
		}
	},
};

function markFresh(isFresh: (query: Query) => boolean) {
	for (const query of queries)
		if (query.changedBy && isFresh(query) && RequestTracker.mayBeDone(query.changedBy)) query.changedBy = undefined;
}
