import type { Node } from "#engine";
import { Timer } from "#engine/time";
import { RoundTrip } from "./RoundTrip";

// In milliseconds.
const DOUBLE_TAP = 350;
/** After that, what was asked for counts as lost. */
const PATIENCE = 5000;
const LONGEST_LOAD = 30_000;

const latest = new WeakMap<Node, Tap>();
/** Those that wait for something, or did so until this frame. */
const waiting = new Set<Tap>();
let current: Tap | undefined;

/**
 * What the player has set going with one tap. Once that has asked the server something, the same node does nothing more
 * until the answer has come: a second tap is the same wish.
 */
export class Tap {
	/** Runs when a tap begins to wait for something. */
	static onWait?: (tap: Tap) => void;

	readonly #since = Timer.currentTime;
	#askedAt = -Infinity;
	#hasHeard = true;
	#works = 0;
	#endedIn?: number;

	private constructor(readonly node: Node) {}

	/** Runs what a tap on the node does, unless it repeats one that is under way. Quick taps are all meant. */
	static run(node: Node, act: () => void, isQuick = false) {
		const last = latest.get(node);
		if (!isQuick && last && last.#holds) return;
		new Tap(node).#run(act);
	}

	/** Each request says so. */
	static asked() {
		if (!current) return;
		current.#askedAt = Timer.now();
		current.#hasHeard = false;
		current.#wait();
	}

	/**
	 * Reads a message. None names the request that it answers, so the answer is the first that comes a whole round trip
	 * later: any other was on its way before. What its handlers ask or load still belongs to the tap.
	 */
	static heard(read: () => void) {
		let answered: Tap | undefined;
		for (const tap of waiting) {
			tap.#hasHeard = true;
			if (tap.isUnderWay) continue;
			tap.#endedIn ??= Timer.currentFrame;
			if (tap.#endedIn === Timer.currentFrame) answered ??= tap;
			else waiting.delete(tap);
		}
		if (answered) answered.#run(read);
		else read();
	}

	/** Binds what follows later, such as the answer to a dialog, to the tap that runs now. */
	static carry<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		const tap = current;
		return (...values: Values) => (tap ? tap.#run(() => act(...values)) : act(...values));
	}

	/** Work that the player now waits for, such as a load. */
	static during<Result>(work: Promise<Result>) {
		const tap = current;
		if (!tap) return work;
		const end = () => tap.#works--;
		tap.#works++;
		tap.#wait();
		work.then(end, end);
		return work;
	}

	/** A row shows another item now, which nobody has tapped yet. */
	static forget(row: Node) {
		for (const tap of waiting) if (tap.node.isBelow(row)) tap.#drop();
	}

	/** Nothing more will be heard over a line that is lost. */
	static forgetAll() {
		for (const tap of waiting) tap.#drop();
	}

	get isUnderWay() {
		const now = Timer.now();
		if (!waiting.has(this)) return false;
		if (this.#works > 0 && now < this.#since + LONGEST_LOAD) return true;
		const isAnswered = this.#hasHeard && now >= this.#askedAt + RoundTrip.time;
		return !isAnswered && now < this.#askedAt + PATIENCE;
	}

	get #holds() {
		const hasAsked = this.#askedAt > 0;
		return hasAsked && (Timer.currentTime < this.#since + DOUBLE_TAP || this.isUnderWay);
	}

	#run<Result>(act: () => Result) {
		const outer = current;
		current = this;
		try {
			return act();
		} finally {
			current = outer;
		}
	}

	#wait() {
		this.#endedIn = undefined;
		latest.set(this.node, this);
		if (waiting.has(this)) return;
		waiting.add(this);
		Tap.onWait?.(this);
	}

	#drop() {
		waiting.delete(this);
		latest.delete(this.node);
	}
}
