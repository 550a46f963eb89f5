import { ByOwner } from "./ByOwner";
import { guarded } from "./faults";
import { Timer } from "./Timer";

type Call = (...args: never[]) => unknown;
type Schedule = <Args extends unknown[]>(
	delay: number,
	caller: unknown,
	fn: (...args: Args) => unknown,
	args?: NoInfer<Args> | null,
	cover?: boolean,
) => TimerLite;

/** A scheduled call, which may repeat. */
export class TimerLite {
	due = 0;

	constructor(
		private readonly entries: ByOwner<TimerLite>,
		readonly caller: unknown,
		readonly fn: Call,
		readonly args: never[] | undefined,
		readonly delay: number,
		readonly inFrames: boolean,
		readonly repeats: boolean,
	) {}

	stop() {
		this.entries.delete(this.caller, this);
	}
}

/**
 * Calls functions after a number of milliseconds or frames. A new call replaces the pending one with the same caller
 * and function, unless `cover` is false. To replace or `clear` a call, pass the same function again, not a new arrow
 * function.
 */
export class Scheduler {
	static readonly all: Scheduler[] = [];

	/** The speed of this scheduler's clock: 1 is real time. It may change while calls are pending. */
	playSpeed = 1;
	readonly once = this.#scheduling(false, false);
	readonly timerOnce = this.once;
	readonly timerLoop = this.#scheduling(false, true);
	readonly frameOnce = this.#scheduling(true, false);
	readonly frameLoop = this.#scheduling(true, true);

	readonly #entries = new ByOwner<TimerLite>();
	readonly #due: TimerLite[] = [];
	#time = 0;

	constructor() {
		Scheduler.all.push(this);
	}

	/** The callers of all pending calls. */
	get callers() {
		return [...this.#entries.all].map(({ caller }) => caller);
	}

	clear(caller: unknown, fn: Call) {
		for (const entry of this.#entries.of(caller ?? null)) if (entry.fn === fn) entry.stop();
	}

	/** Without a caller, clears all calls. */
	clearAll(caller?: unknown) {
		for (const entry of caller === undefined ? this.#entries.all : this.#entries.of(caller)) entry.stop();
	}

	/**
	 * Runs the due calls. All clocks move before any call runs, because a call may schedule another one on any
	 * scheduler.
	 */
	static advance() {
		for (const scheduler of Scheduler.all) scheduler.#time += Timer.delta * scheduler.playSpeed;
		for (const scheduler of Scheduler.all) scheduler.#collect();
		for (const scheduler of Scheduler.all) scheduler.#run();
	}

	#collect() {
		for (const entry of this.#entries.all) if (entry.due <= this.#clockOf(entry)) this.#due.push(entry);
		if (this.#due.length < 2) return;
		const lateness = (entry: TimerLite) => (entry.inFrames ? 0 : this.#time - entry.due);
		this.#due.sort((a, b) => lateness(b) - lateness(a));
	}

	#run() {
		if (this.#due.length === 0) return;
		for (const entry of this.#due.splice(0)) {
			if (!this.#entries.all.has(entry)) continue;
			const now = this.#clockOf(entry);
			if (!entry.repeats) entry.stop();
			// After a long gap, a loop runs once, not once for each time that it has missed.
			else entry.due = entry.due + entry.delay > now ? entry.due + entry.delay : now + entry.delay;
			guarded(entry.fn, entry.caller, entry.args);
		}
	}

	#clockOf(entry: TimerLite) {
		return entry.inFrames ? Timer.currentFrame : this.#time;
	}

	#scheduling(inFrames: boolean, repeats: boolean): Schedule {
		return (delay, caller, fn, args, cover = true) => {
			const call = fn as unknown as Call;
			if (cover) this.clear(caller, call);
			const values = (args ?? undefined) as never[] | undefined;
			const entry = new TimerLite(this.#entries, caller ?? null, call, values, delay || 0, inFrames, repeats);
			entry.due = this.#clockOf(entry) + entry.delay;
			this.#entries.add(entry.caller, entry);
			return entry;
		};
	}
}

/** The scheduler for ordinary use, in real time. */
export const timer = new Scheduler();
