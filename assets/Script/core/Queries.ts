import type { Node } from "#engine";
import { type Pending, type PendingRequest, RequestTracker } from "./RequestTracker";
import { Tap } from "./Tap";

/** A screen's name, or a node on a screen that loads its own data, like a tab's page. */
type Place = string | Node;

interface Query {
	place: Place;
	/** The message that brings the data. */
	answer: string;
	send(): PendingRequest;
	request: PendingRequest;
	isAnswered: boolean;
	isRefetch: boolean;
	onSend?: (request: PendingRequest) => void;
	/** Set while the data is out of date: the action that has changed it. */
	staleSince?: Pending;
}

let queries: Query[] = [];
/** What is sent now belongs to this place. `answers` are the messages that it has requested already. */
let loading: { place: Place; answers: Set<string>; onSend?: Query["onSend"] } | undefined;
let refetching: Query | undefined;
/** The message that is read now. */
let reading: { message: string; isAnswer: boolean; isRefetch: boolean } | undefined;
/** Something has changed, but not by an action of this client. */
const otherChange: Pending = { isPending: false };

/**
 * Remembers the queries with which the open screens have loaded their data. An action invalidates that data. Once the
 * server has carried out the action, the queries of the visible screens are sent again, unless the server has sent the
 * data anyway. The other screens follow when they become visible again.
 */
export const Queries = {
	/** Start-up sets it. */
	isVisible: (_place: Place): boolean => true,

	/** Remembers all queries that `load` sends for this place. `onSend` is called for each of them, and at each refetch. */
	load(place: Place, load: () => void, onSend?: Query["onSend"]) {
		const outer = loading;
		loading = { place, answers: new Set(), onSend };
		try {
			load();
		} finally {
			loading = outer;
		}
	},

	forget(place: Place) {
		queries = queries.filter((query) => query.place !== place);
	},

	reset() {
		queries = [];
	},

	/** A query has been sent. `send` sends it again. */
	querySent(request: PendingRequest, answer: string, send: Query["send"]) {
		if (refetching) {
			refetching.onSend?.(request);
			Object.assign(refetching, { request, isAnswered: false, isRefetch: true });
			return;
		}
		loading?.onSend?.(request);
		// Outside of `load`, the player has turned a page of the visible screen.
		const shown = queries.findLast((old) => old.answer === answer && Queries.isVisible(old.place));
		const { place, onSend } = loading ?? shown ?? {};
		if (!place) return;
		if (!loading?.answers.has(answer)) queries = queries.filter((old) => old.place !== place || old.answer !== answer);
		loading?.answers.add(answer);
		queries.push({ place, answer, send, request, isAnswered: false, isRefetch: false, onSend });
	},

	/** An action has been sent. One that follows from the answer to a query doesn't count: it would be sent for ever. */
	actionSent(action: PendingRequest) {
		if (reading?.isAnswer) return;
		for (const query of queries) query.staleSince = action;
	},

	/** For the handler of a message that tells of a change which no action of the player has caused. */
	invalidate() {
		if (!reading || reading.isAnswer) return;
		for (const query of queries) {
			// A server may send this message with each refetch, which must not lead to the next one.
			const isLoading = query.request.isPending && (!query.isAnswered || query.isRefetch);
			const isLoadedAnyway = isLoading || query.staleSince?.isPending || query.answer === reading.message;
			if (!isLoadedAnyway) query.staleSince = otherChange;
		}
	},

	/** Sends the queries of the visible screens again, for a change of which no message tells. */
	refetchAll() {
		for (const query of queries) query.staleSince = otherChange;
		Queries.refetchStale();
	},

	readMessage(message: string, read: () => void) {
		const answered = queries.filter(
			(query) => query.answer === message && query.request.isPending && !query.isAnswered,
		);
		for (const query of answered) query.isAnswered = true;
		const isRefetch = answered.length > 0 && answered.every((query) => query.isRefetch);
		reading = { message, isAnswer: answered.length > 0, isRefetch };
		markFresh(({ answer }) => answer === message);
		try {
			read();
		} finally {
			reading = undefined;
		}
	},

	/** For a handler whose message brings the data of another message or query, too. */
	received(answerOrKey: string) {
		markFresh(({ answer, request }) => answer === answerOrKey || request.key === answerOrKey);
	},

	/** Whether the message that is read now only updates data that is shown already. */
	get isReadingRefetch() {
		return !!reading?.isRefetch;
	},

	isRefetching: (answer: string) =>
		queries.some((query) => query.answer === answer && query.isRefetch && query.request.isPending),

	/** Call it after each message, and when another screen becomes visible. */
	refetchStale() {
		const sent = new Set<string>();
		for (const query of [...queries]) {
			if (!query.staleSince || query.staleSince.isPending || !Queries.isVisible(query.place)) continue;
			query.staleSince = undefined;
			if (sent.has(query.request.key)) continue;
			sent.add(query.request.key);
			refetching = query;
			try {
				Tap.detached(query.send);
			} finally {
				refetching = undefined;
			}
		}
	},
};

function markFresh(isFresh: (query: Query) => boolean) {
	for (const query of queries) {
		if (query.staleSince && isFresh(query) && RequestTracker.wasReceived(query.staleSince))
			query.staleSince = undefined;
	}
}
