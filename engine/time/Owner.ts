import { Scheduler, timer } from "./Scheduler";
import { Tween, TweenLite } from "./Tween";

export interface Watchable {
	watch(draw: () => void): () => void;
}

/** Collects timers, listeners and the like that must end together. */
export class Owner {
	readonly #ends = new Set<() => void>();

	/**
	 * Adds a clean-up function that `end` will call. Returns a function that removes it. Call that if the clean-up is
	 * no longer needed.
	 */
	own(end: () => void): () => void {
		this.#ends.add(end);
		return () => this.#ends.delete(end);
	}

	after(delay: number, fn: () => void) {
		return timer.once(delay, this, fn);
	}

	every(interval: number, fn: () => void) {
		return timer.timerLoop(interval, this, fn);
	}

	/** Calls `draw` now and after changes, until `end` is called. */
	watch(source: Watchable, draw: () => void) {
		this.own(source.watch(draw));
		draw();
	}

	/** Ends everything that it has collected. The owner can be used again. */
	end() {
		timer.clearAll(this);
		const ends = [...this.#ends];
		this.#ends.clear();
		for (const end of ends) end();
	}
}

/** Stops all timers whose caller is this object, and all tweens that change it. */
export function cancelAll(target: object) {
	for (const scheduler of Scheduler.all) scheduler.clearAll(target);
	Tween.clearAll(target);
	TweenLite.clearAll(target);
}
