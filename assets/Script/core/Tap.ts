import type { Node } from "#engine";
import { Timer, timer } from "#engine/time";
import { Fence, LOST, type Question } from "./Fence";
import { Finger } from "./Finger";
import { Pages } from "./Pages";

type Wait = "question" | "load";

// In milliseconds.
const DOUBLE_TAP = 350;
/** Nobody aims at what has appeared a shorter time ago. */
const REACTION = 200;
/** What a server says within so short a time belongs together. */
const AT_ONCE = 100;
const LONGEST: Record<Wait, number> = { question: LOST, load: 30_000 };

const latest = new WeakMap<Node, Tap>();
const meanings = new WeakMap<Node, unknown>();
/** Those that wait for something, or did so until this frame. */
const waiting = new Set<Tap>();
let current: Tap | undefined;
let last: Tap | undefined;
/** So many questions are over once all of the answer has come, where no fence tells. */
let passing = 0;

const before = (time: number) => () => Timer.now() < time;

function hasJustChanged(node: Node, isQuick: boolean) {
	if (Timer.currentTime >= Finger.renewedAt(node) + DOUBLE_TAP) return false;
	if (isQuick) Finger.renew(node);
	return true;
}

/**
 * What the player has set going with one tap. Once that has asked the server something, the same node does nothing more
 * until the answer has come: a second tap is the same wish.
 */
export class Tap {
	/** Where the player has put it down; the kit knows. */
	static finger = () => ({ x: 0, y: 0 });
	/** Runs whenever a tap begins to wait for something: an answer may lead to the next question. */
	static onWait?: (tap: Tap) => void;
	/** Runs when one would have taken something that can only be read from that time on. */
	static onTooSoon?: (node: Node, readableAt: number) => void;

	readonly #since = Timer.currentTime;
	readonly #place = Tap.finger();
	private asked = 0;
	/** The latest to the game server. */
	#question?: Question;
	/** When it has last kept another one from what lay there. */
	#coveredAt = this.#since;
	readonly #readableAt?: number;
	#isCareful = false;
	/** It itself, or the player's answer to the question that it has led to. */
	#end: Tap = this;
	/** The one to whose question it is the answer. */
	#asker?: Tap;
	/** What it waits for now only renews what is shown. */
	isAnswered = false;
	/** What else it waits for, and until when at the latest. */
	readonly #open = new Set<{ kind: Wait; isOpen(): boolean }>();

	private constructor(
		readonly node: Node,
		private readonly isQuick: boolean,
	) {
		if (!isQuick) this.#readableAt = Finger.readableAt(node);
	}

	/** The tap whose deed runs now, or its answer's handlers. Whoever keeps it can see whether it is still under way. */
	static get current() {
		return current;
	}

	/**
	 * Runs what a tap on the node does, unless it repeats the one before: that is still under way, or something else
	 * has come under the finger since. Quick taps are all meant.
	 */
	static run(node: Node, act: () => void, { isQuick = false, shownAt = -Infinity } = {}) {
		const isAgain = last?.node === node;
		if ((isAgain || last?.isHere) && hasJustChanged(node, isQuick)) return;
		if (!isAgain && last?.covers(shownAt)) return;
		if (!isQuick && latest.get(node)?.holds) return;
		last = new Tap(node, isQuick);
		last.#run(act);
	}

	/** Whatever takes something from the player asks first: a tap that came before he could read it takes nothing. */
	static mayTake() {
		if (!current) return true;
		const tap = current.#end;
		tap.#isCareful = true;
		if (tap.#readableAt !== undefined) Tap.onTooSoon?.(tap.node, tap.#readableAt);
		return tap.#readableAt === undefined;
	}

	/** Each request says so. */
	static asked() {
		if (!current) return;
		current.#ask();
		current.#question = Fence.ask();
	}

	/** Reads a message. What comes while a tap waits for the server belongs to it, with all that the handlers ask or load. */
	static heard(read: () => void) {
		const asking = [...waiting].find((tap) => tap.#question && Fence.isOpen(tap.#question));
		const { asked } = Fence;
		Fence.heard();
		if (asking) asking.#run(read);
		else read();
		Tap.#renew();
		if (Fence.isReliable || asked === passing) return;
		passing = asked;
		timer.once(AT_ONCE, Tap, () => {
			Fence.pass(asked);
			Tap.#renew();
		});
	}

	static #renew() {
		// The button waits for the new state, too.
		const answered = [...waiting].findLast((tap) => !tap.isUnderWay);
		if (answered) {
			answered.#run(Pages.renew);
			answered.isAnswered = true;
		} else Pages.renew();
		for (const tap of waiting) tap.#settle();
	}

	/** Quick taps would only be refused again. */
	static refused() {
		if (current?.isQuick) Tap.pause(current.node);
	}

	/** Binds what follows later, such as the answer to a dialog, to the tap that runs now. */
	static carry<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		const tap = current;
		return (...values: Values) => (tap ? tap.#run(() => act(...values)) : act(...values));
	}

	/**
	 * Runs the opening of a screen, whose questions only fill it. The result is for when it leaves: its button need not
	 * wait for them any longer.
	 */
	static filling(open: () => void) {
		const tap = current;
		const before = tap && !tap.isAsking ? tap.asked : Infinity;
		open();
		const asked = tap?.asked ?? 0;
		return () => {
			if (asked > before && tap?.asked === asked) tap.#drop();
		};
	}

	/** A question that only fills the view, such as what a choice would bring: the button need not wait for its answer. */
	static aside(ask: () => void) {
		const tap = current;
		if (tap) latest.set(tap.node, tap);
		current = undefined;
		try {
			ask();
		} finally {
			current = tap;
		}
	}

	/** A question to somebody else than the game server, such as a web service. */
	static asking<Answer>(answer: Promise<Answer>) {
		return current ? current.#await("question", answer) : answer;
	}

	/** A load that the player now waits for. */
	static during<Result>(load: Promise<Result>) {
		return current ? current.#await("load", load) : load;
	}

	/** Like `carry`, for the answer of somebody who calls back, such as a platform. */
	static awaiting<Values extends unknown[], Result>(act: (...values: Values) => Result) {
		if (!current) return act;
		const end = current.#begin("question");
		return Tap.carry((...values: Values) => {
			end();
			return act(...values);
		});
	}

	/** For an answer that may come later than the fence behind its question. */
	static while(isAwaited: () => boolean) {
		if (current) current.#begin("question", isAwaited);
	}

	/** It means something else from now on. For a moment, a second tap there is still about what it was. */
	static pause(node: Node) {
		Finger.renew(node);
	}

	/** What a tap there does now, where one button has two meanings. Once it turns, it pauses. */
	static means(node: Node, meaning: unknown) {
		if (meanings.has(node) && meanings.get(node) !== meaning) Tap.pause(node);
		meanings.set(node, meaning);
	}

	/** A row shows another item now, which nobody has tapped yet. */
	static forget(row: Node) {
		for (const tap of waiting) if (tap.node.isBelow(row)) tap.#drop();
	}

	/** Nothing more will be heard over a line that is lost. */
	static forgetAll() {
		for (const tap of waiting) tap.#drop();
	}

	static get isAnyUnderWay() {
		return [...waiting].some((tap) => tap.isUnderWay);
	}

	/** The player has tapped nothing else since. */
	get isLast() {
		return last === this.#end;
	}

	/** It has asked whether it may take something, or every tap on its button is meant. */
	get isCareful() {
		return this.#end.#isCareful || this.#end.isQuick;
	}

	get isUnderWay() {
		return waiting.has(this) && (this.isAsking || this.#hasOpen("load"));
	}

	private get isAsking() {
		return (!!this.#question && Fence.isOpen(this.#question)) || this.#hasOpen("question");
	}

	private get holds() {
		// A load alone holds no longer: the player may have turned to another screen and back.
		return Timer.currentTime < this.#since + DOUBLE_TAP || (this.asked > 0 && this.isUnderWay);
	}

	#hasOpen(wanted: Wait) {
		return [...this.#open].some(({ kind, isOpen }) => kind === wanted && isOpen());
	}

	#ask() {
		this.#wait();
		this.asked++;
		this.isAnswered = false;
	}

	#begin(kind: Wait, isOpen = before(Timer.now() + LONGEST[kind])) {
		if (kind === "load") this.#wait();
		else this.#ask();
		const work = { kind, isOpen };
		this.#open.add(work);
		return () => {
			this.#open.delete(work);
			this.#settle();
		};
	}

	#await<Result>(kind: Wait, work: Promise<Result>) {
		const end = this.#begin(kind);
		work.then(end, end);
		return work;
	}

	private get isHere() {
		return Finger.isNear(Tap.finger(), this.#place);
	}

	/** A second tap at its place, on something that has come there or lay beneath: the finger did not aim at that. */
	private covers(shownAt: number) {
		const isNew = shownAt >= this.#since;
		const isOther = isNew || this.asked > 0 || !this.node.activeInHierarchy;
		if (!isOther || !this.isHere) return false;
		const isAwaited = !!this.#asker?.isUnderWay && !this.#asker.isAnswered;
		const aimedFrom = Math.max(this.#coveredAt + DOUBLE_TAP, isNew ? shownAt + REACTION : 0);
		if (!isAwaited && Timer.currentTime >= aimedFrom) return false;
		// A run of quick taps ends only when the finger rests, and so does one over a deed that has been agreed to.
		if (this.isQuick || isAwaited || this.#coveredAt > this.#since) this.#coveredAt = Timer.currentTime;
		return true;
	}

	#run<Result>(act: () => Result) {
		const outer = current;
		if (outer && outer !== this) {
			this.#end = outer;
			outer.#asker = this;
		}
		current = this;
		try {
			return act();
		} finally {
			current = outer;
		}
	}

	#wait() {
		latest.set(this.node, this);
		waiting.add(this);
		Tap.onWait?.(this);
	}

	#settle() {
		if (!this.isUnderWay) waiting.delete(this);
	}

	#drop() {
		waiting.delete(this);
		latest.delete(this.node);
	}
}
