import type { Node } from "#engine";
import { Timer } from "#engine/time";
import { type Pending, PendingRequest } from "./RequestTracker";
import { REACTION_TIME, TouchHistory } from "./TouchHistory";

// All in milliseconds.
/** A second tap on the same button within this time is a double tap. */
const DOUBLE_TAP = 350;
const WORK_TIMEOUT = 30_000;

/** By button: the last tap that has sent or loaded something. */
const lastTaps = new WeakMap<Node, Tap>();
/** Those with something pending. */
const pendingTaps = new Set<Tap>();
/** The taps whose code runs now. Inside the answer to a dialog, these are that answer and the tap that opened it. */
let running: Tap[] = [];
let latest: Tap | undefined;

/** Returns an object that is pending until the promise settles. */
function untilSettled(work: Promise<unknown>): Pending {
	const timeout = Timer.now() + WORK_TIMEOUT;
	let isSettled = false;
	const settle = () => {
		isSettled = true;
	};
	work.then(settle, settle);
	return {
		get isPending() {
			return !isSettled && Timer.now() < timeout;
		},
	};
}

/**
 * A tap on a button, with the requests that it has sent and the loads that it has started. The button ignores further
 * taps while they are pending.
 */
export class Tap {
	/** Called whenever a tap begins to wait for something. */
	static onPending?: (tap: Tap) => void;
	/** Called for a tap that would have cost something the player could not read before `readableAt`. */
	static onUnread?: (node: Node, readableAt: number) => void;

	readonly #work = new Set<Pending>();
	readonly #startedAt = Timer.currentTime;
	/** When it or the last tap that was ignored because of it happened. */
	#lastTapAt = this.#startedAt;
	readonly #readableAt?: number;

	private constructor(
		readonly node: Node,
		readonly isQuick: boolean,
	) {
		if (!isQuick) this.#readableAt = TouchHistory.readableAt(node);
	}

	/** Runs `act` for a tap on the node, unless the tap is to be ignored. On quick buttons, each tap of a series counts. */
	static run(node: Node, act: () => void, { isQuick = false } = {}) {
		if (latest?.coversNew(node)) return;
		if (!isQuick && lastTaps.get(node)?.isLocked) return;
		latest = new Tap(node, isQuick);
		latest.#run(act);
	}

	/** Adds a request, or anything else that the player has to wait for, to the tap whose code runs now. */
	static track(work: Pending) {
		for (const tap of running) tap.#track(work);
	}

	/** The same for a load or a call of a web service. */
	static trackPromise<Result>(work: Promise<Result>) {
		Tap.track(untilSettled(work));
		return work;
	}

	/** Returns a function that runs later, like the answer to a dialog, but still belongs to the tap that runs now. */
	static bind<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		const tap = running.at(-1);
		return (...values: Values) => (tap ? tap.#run(() => act(...values)) : act(...values));
	}

	/** Like `bind`, for a platform that calls back: the tap is pending until then. */
	static awaitCall<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		let called = () => {};
		Tap.trackPromise(new Promise<void>((resolve) => (called = resolve)));
		return Tap.bind((...values: Values) => {
			called();
			return act(...values);
		});
	}

	/** Sends requests that no button waits for, such as a preview of what the player has selected. */
	static detached(send: () => void) {
		const outer = running;
		running = [];
		try {
			send();
		} finally {
			running = outer;
		}
	}

	/** Reads a message. The server answers in order, so what the message leads to belongs to the oldest pending tap. */
	static readMessage(read: () => void) {
		const asking = [...pendingTaps].find((tap) => tap.#isWaitingFor((work) => work instanceof PendingRequest));
		if (asking) asking.#run(read);
		else read();
	}

	/** Call it before anything that costs something. Returns false if the player can't have read yet what he has tapped. */
	static mayPay() {
		const [tap] = running;
		if (!tap || tap.#readableAt === undefined) return true;
		Tap.onUnread?.(tap.node, tap.#readableAt);
		return false;
	}

	/** Unlocks the buttons of a list's row, which shows another item from now on. */
	static unlock(row: Node) {
		for (const tap of pendingTaps) if (tap.node.isBelow(row)) tap.#forget();
	}

	/** Unlocks all buttons. For a lost connection, on which no answer will come. */
	static unlockAll() {
		for (const tap of pendingTaps) tap.#forget();
	}

	/** The tap whose code runs now. */
	static get current() {
		return running.at(-1);
	}

	static get isAnyPending() {
		return [...pendingTaps].some((tap) => tap.isPending);
	}

	/** Whether the player has tapped nothing else since. */
	get isLatest() {
		return this === latest;
	}

	get isPending() {
		return this.#isWaitingFor(() => true);
	}

	/** Whether the server may still change something for this tap. */
	get hasPendingAction() {
		return this.#isWaitingFor((work) => work instanceof PendingRequest && work.isAction);
	}

	/** Only an action locks its button for long. What merely loads or shows something may be repeated after another tap. */
	private get isLocked() {
		const isDoubleTap = Timer.currentTime < this.#startedAt + DOUBLE_TAP;
		return isDoubleTap || this.hasPendingAction || (this.isLatest && this.isPending);
	}

	/**
	 * Whether a tap on the node, right after this one and at the same place, was aimed at what was there before: the node
	 * has just appeared or changed, or it lay beneath a dialog whose answer is still being carried out.
	 */
	private coversNew(node: Node) {
		const appearedAt = TouchHistory.appearedAt(node);
		if (appearedAt < this.#startedAt) return false;
		const isTooSoon = Timer.currentTime < Math.max(this.#lastTapAt + DOUBLE_TAP, appearedAt + REACTION_TIME);
		const isCovered = !this.node.activeInHierarchy && this.hasPendingAction;
		// In a fast series of taps, each ignored tap restarts the wait.
		if (isCovered || (isTooSoon && this.isQuick)) this.#lastTapAt = Timer.currentTime;
		return isTooSoon || isCovered;
	}

	#isWaitingFor(isWanted: (work: Pending) => boolean) {
		for (const work of this.#work) {
			if (!work.isPending) this.#work.delete(work);
			else if (isWanted(work)) return true;
		}
		if (this.#work.size === 0) pendingTaps.delete(this);
		return false;
	}

	#track(work: Pending) {
		this.#work.add(work);
		lastTaps.set(this.node, this);
		pendingTaps.add(this);
		Tap.onPending?.(this);
	}

	#run<Result>(act: () => Result) {
		const outer = running;
		running = [...outer.filter((tap) => tap !== this), this];
		try {
			return act();
		} finally {
			running = outer;
		}
	}

	#forget() {
		this.#work.clear();
		pendingTaps.delete(this);
		lastTaps.delete(this.node);
	}
}
