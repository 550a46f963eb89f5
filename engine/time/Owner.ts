import { Scheduler, timer } from "./Scheduler";
import { Tween, TweenLite } from "./Tween";

export interface Watchable {
	watch(draw: () => void): () => void;
}

/** Holds whatever must end together: timers, tweens, watches, listeners. */
export class Owner {
	readonly #ends = new Set<() => void>();

	/** Returns the function that takes it back, for what ends by itself. */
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

	/** Draws now and after each change. */
	watch(source: Watchable, draw: () => void) {
		this.own(source.watch(draw));
		draw();
	}

	/** Ends all of it; the owner can be used again. */
	end() {
		timer.clearAll(this);
		const ends = [...this.#ends];
		this.#ends.clear();
		for (const end of ends) end();
	}
}

/** Ends every timer and tween that names this object. */
export function cancelAll(target: object) {
	for (const scheduler of Scheduler.all) scheduler.clearAll(target);
	Tween.clearAll(target);
	TweenLite.clearAll(target);
}
