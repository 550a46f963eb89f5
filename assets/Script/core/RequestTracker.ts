import { Timer } from "#engine/time";
import { store } from "./Store";

/** In milliseconds. After this time, a request no longer counts as pending. */
const TIMEOUT = 15_000;
/**
 * In milliseconds. The timeout as long as the server has never answered a ping, because the client can't know then when
 * a request is done.
 */
const TIMEOUT_WITHOUT_PINGS = 1000;
/** The request that serves as a ping: it changes nothing, and every server should answer it. */
const PING = "CG_UNION_WAR_TIME";

/** Anything that a button can wait for. */
export interface Pending {
	readonly isPending: boolean;
}

/** A request to the game server. `Msg.CG_…()` returns it. */
export class PendingRequest implements Pending {
	readonly sentAt = Timer.now();
	isAnswered = false;
	#isDone = false;
	readonly #timeout = server.answersPings ? TIMEOUT : TIMEOUT_WITHOUT_PINGS;

	constructor(
		readonly name: string,
		readonly values: readonly unknown[] = [],
		/** Whether the request is an action: afterwards, the data on a screen may be out of date. */
		readonly isAction = false,
	) {}

	/** The name and the values of the request as one text, to find equal requests. */
	get key() {
		return `${this.name} ${this.values}`;
	}

	/** Whether the client still waits for the server to carry out the request. */
	get isPending() {
		return !this.#isDone && Timer.now() < this.sentAt + this.#timeout;
	}

	complete() {
		this.#isDone = true;
	}
}

/** The requests on this connection that aren't known to be done, oldest first. */
let requests: PendingRequest[] = [];
/** When something last arrived, or the page resumed. The timeout of a ping doesn't begin before that. */
let aliveAt = 0;
/** What is known about the server. Remembered after a reconnect, but not for another server or account. */
const server = store(() => ({ answersPings: false }));

const isPing = ({ name }: PendingRequest) => name === PING;

function completeFirst(count: number) {
	for (const request of requests.splice(0, count)) request.complete();
}

/**
 * Knows which requests are pending. No message names the request that it answers, but the server works through requests
 * in order. So a ping is sent behind them, and its answer completes everything before it.
 */
export const RequestTracker = {
	/** Call it when a connection begins or ends: the pending requests will get no answer, so nothing waits for them. */
	reset() {
		completeFirst(requests.length);
	},

	sent(request: PendingRequest) {
		if (!server.answersPings) requests = requests.filter(({ sentAt }) => Timer.now() < sentAt + TIMEOUT);
		requests.push(request);
	},

	/**
	 * Call it when anything has arrived, and when the page continues after it was hidden or asleep: messages that have
	 * arrived meanwhile may still be unread.
	 */
	markAlive() {
		aliveAt = Timer.now();
	},

	pingAnswered() {
		server.answersPings = true;
		completeFirst(requests.findIndex(isPing) + 1);
	},

	/**
	 * The requests that the message which is read now may answer, oldest first. After the last part of an answer, set the
	 * request's `isAnswered`.
	 */
	get unanswered(): readonly PendingRequest[] {
		return requests.filter((request) => !request.isAnswered && RequestTracker.mayBeDone(request));
	},

	/**
	 * Returns the oldest request of this name without an answer, and marks it as answered. For an answer that is a single
	 * message and doesn't repeat the values of its request.
	 */
	takeAnswered(name: string) {
		const request = RequestTracker.unanswered.find((one) => one.name === name);
		if (request) request.isAnswered = true;
		return request;
	},

	/**
	 * Returns the last request of this name that the server may already have carried out, answered or not. If the server
	 * answers no pings, this is simply the last one.
	 */
	latestDone(name: string) {
		return requests.findLast((request) => request.name === name && RequestTracker.mayBeDone(request));
	},

	/** Whether the message that is read now may answer the last request of this name, and not only an earlier one. */
	answersLast(name: string) {
		const last = requests.findLast((request) => request.name === name);
		return !last || RequestTracker.mayBeDone(last);
	},

	/** Whether the server may already have carried out the request when it sent the message that is read now. */
	mayBeDone(request: Pending) {
		const at = (requests as Pending[]).indexOf(request);
		return at < 0 || !server.answersPings || !requests.slice(0, at).some(isPing);
	},

	/** The pending requests, oldest first. */
	get pending(): readonly PendingRequest[] {
		return requests.filter(({ isPending }) => isPending);
	},

	/** The last request that may still be pending. */
	get latest() {
		return requests.at(-1);
	},

	/**
	 * Whether to send a ping: the server answers pings, and something was sent after the last one. A heartbeat counts,
	 * too, so that idle connections are checked. The town sends the first ping.
	 */
	get isPingDue() {
		return server.answersPings && requests.length > 0 && !isPing(requests[requests.length - 1]);
	},

	/** Whether the connection is lost, because a ping has had no answer, and nothing else has arrived within the timeout. */
	get isConnectionLost() {
		const ping = requests.find(isPing);
		return server.answersPings && !!ping && Timer.now() >= Math.max(ping.sentAt, aliveAt) + TIMEOUT;
	},
};
