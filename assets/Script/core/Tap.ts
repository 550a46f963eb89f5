import type { Node } from "#engine";
import { Current, Timer } from "#engine/time";
import { type Pending, PendingRequest, RequestTracker } from "./RequestTracker";
import { TouchHistory } from "./TouchHistory";

/** In milliseconds. A second tap on the same button within this time is a double tap. */
const DOUBLE_TAP = 350;
/** In milliseconds. After this time, a load or a call of a web service unlocks its button. */
const WORK_TIMEOUT = 30_000;

const pendingTaps = new Set<Tap>();
/** The tap that has sent each request. */
const senders = new WeakMap<Pending, Tap>();
/**
 * The taps whose code runs now. Usually it is one. While the answer to a dialog is carried out, the first is the tap on
 * the dialog's button, and the second the tap that has opened the dialog.
 */
const running = new Current<readonly Tap[]>([]);
/** The last tap whose function was called. */
let latest: Tap | undefined;

/** Returns an object that is pending until the promise settles, but no longer than `WORK_TIMEOUT`. */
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
 * A tap on a button, with the requests and the loads that it has started. While they are pending, `Tap.run` may ignore
 * further taps on the button.
 */
export class Tap {
	/** Called whenever a tap begins to wait for something. */
	static onPending?: (tap: Tap) => void;
	/** Called when `mayPay` returns false, because the player can't have read the node before `readableAt`. */
	static onUnread?: (node: Node, readableAt: number) => void;

	readonly #touch = TouchHistory.touch;
	readonly #startedAt = TouchHistory.now;
	/** `DOUBLE_TAP` counts from here. After a tap on a quick button, each ignored tap moves it. */
	#lastTapAt = this.#startedAt;
	readonly #readableAt?: number;
	readonly #work = new Set<Pending>();
	#hasSent = false;

	private constructor(
		readonly node: Node,
		readonly isQuick: boolean,
	) {
		if (!isQuick) this.#readableAt = TouchHistory.readableAt(node);
	}

	/**
	 * Runs `act` for a tap on the node, unless the tap is to be ignored. With `isQuick`, double taps and pending
	 * requests don't lock the node.
	 */
	static run(node: Node, act: () => void, { isQuick = false } = {}) {
		// Don't ignore a second tap of the same touch, because a node and its parent may both react to it.
		const isSameTouch = !!latest && latest.#touch === TouchHistory.touch;
		if (!isSameTouch && latest?.isRepeatedOn(node)) {
			if (latest.isQuick) latest.#lastTapAt = TouchHistory.now;
			return;
		}
		if (!isSameTouch && TouchHistory.isTooNew(node)) return;
		if (!isQuick && Tap.#isLocked(node)) return;
		latest = new Tap(node, isQuick);
		latest.#run(act);
	}

	/** Adds a request, or anything else that the player has to wait for, to the taps whose code runs now. */
	static track(work: Pending) {
		for (const tap of running.value) tap.#track(work);
	}

	/** Like `track`, for a load or a call of a web service. Returns the promise. */
	static trackPromise<Result>(work: Promise<Result>) {
		Tap.track(untilSettled(work));
		return work;
	}

	/**
	 * Wraps a function that is called later, such as the answer to a dialog. The requests that it sends still belong to
	 * the tap that runs now.
	 */
	static bind<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		const tap = Tap.current;
		return (...values: Values) => (tap ? tap.#run(() => act(...values)) : act(...values));
	}

	/**
	 * Like `bind`, for a function that a platform calls back. The tap is pending until the call, but no longer than
	 * `WORK_TIMEOUT`.
	 */
	static awaitCall<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		let called = () => {};
		Tap.trackPromise(new Promise<void>((resolve) => (called = resolve)));
		return Tap.bind((...values: Values) => {
			called();
			return act(...values);
		});
	}

	/**
	 * Sends requests that no button waits for, such as a preview of what the player has selected. The button still ignores
	 * a double tap, which would undo the selection.
	 */
	static detached(send: () => void) {
		for (const tap of running.value) tap.#hasSent = true;
		running.during([], send);
	}

	/**
	 * Reads a message. Requests that the message causes belong to the tap with the oldest pending request, because the
	 * server answers in order.
	 */
	static readMessage(read: () => void) {
		const request = RequestTracker.pending.find((one) => senders.has(one));
		const tap = request && senders.get(request);
		if (tap) tap.#run(read);
		else read();
	}

	/**
	 * Call it before anything that costs something. Returns false if the player can't have read yet what he has tapped.
	 * After a dialog, this is its "yes".
	 */
	static mayPay() {
		const [tap] = running.value;
		if (!tap || tap.#readableAt === undefined) return true;
		Tap.onUnread?.(tap.node, tap.#readableAt);
		return false;
	}

	/** Unlocks the buttons in a row or cell that shows another item from now on. */
	static unlock(row: Node) {
		for (const tap of pendingTaps) {
			if (!tap.node.isBelow(row)) continue;
			tap.#hasSent = false;
			tap.#work.clear();
			pendingTaps.delete(tap);
		}
	}

	/**
	 * The tap whose code runs now. While the answer to a dialog is carried out, it is the tap that has opened the
	 * dialog.
	 */
	static get current() {
		return running.value.at(-1);
	}

	static get isAnyPending() {
		return [...pendingTaps].some((tap) => tap.isPending);
	}

	/**
	 * Whether an earlier tap on the node locks it. A pending action does, and so does any other pending work until the
	 * player taps something else. If the earlier tap has sent something, a double tap is ignored, too.
	 */
	static #isLocked(node: Node) {
		const isDoubleTap = latest?.node === node && latest.#hasSent && latest.#isRecent;
		const isPending = (tap: Tap) => tap.node === node && (tap.hasPendingAction || (tap.isLatest && tap.isPending));
		return isDoubleTap || [...pendingTaps].some(isPending);
	}

	/** Whether this is the last tap that wasn't ignored. */
	get isLatest() {
		return this === latest;
	}

	get isPending() {
		return this.#isWaitingFor(() => true);
	}

	/** Whether an action of this tap is pending: a request with `isAction`. */
	get hasPendingAction() {
		return this.#isWaitingFor((work) => work instanceof PendingRequest && work.isAction);
	}

	/**
	 * Whether a tap on the node was probably still aimed at this tap's button: the player has tapped the same place again,
	 * where the node has appeared or changed since, and either he goes on tapping quickly and can't have read the node, or
	 * the button is gone while its action is pending.
	 */
	private isRepeatedOn(node: Node) {
		if (!TouchHistory.isAtPlaceOf(this.#touch) || TouchHistory.appearedAt(node) < this.#startedAt) return false;
		const isUnread = TouchHistory.readableAt(node) !== undefined;
		return (this.#isRecent && isUnread) || (!this.node.activeInHierarchy && this.hasPendingAction);
	}

	/** Whether another tap would be a double tap. */
	get #isRecent() {
		return TouchHistory.now < this.#lastTapAt + DOUBLE_TAP;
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
		this.#hasSent = true;
		this.#work.add(work);
		senders.set(work, this);
		pendingTaps.add(this);
		Tap.onPending?.(this);
	}

	#run<Result>(act: () => Result) {
		return running.during([...running.value.filter((tap) => tap !== this), this], act);
	}
}
