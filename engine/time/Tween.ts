import { ByOwner } from "./ByOwner";
import { type EaseName, type Easing, easing } from "./Ease";
import { guarded } from "./faults";
import { Handler } from "./Handler";
import { Timer } from "./Timer";

interface Point {
	x: number;
	y: number;
}
/** The values that a tween ends with, by the target's fields: numbers or points. A point may leave out x or y. */
export type Ends<Target> = {
	[Key in keyof Target as Target[Key] extends number | Point ? Key : never]?: Target[Key] extends number
		? number
		: Partial<Point>;
};
type Curve = Easing | EaseName | null;
type Done = Handler | (() => void) | null;
/**
 * Reads the values from which the tween starts. Returns a function that sets the target's values for a progress: 0 is
 * the start, 1 the end.
 */
type Motion = () => (progress: number) => void;

const running = new ByOwner<Tween>();
const mix = (from: number, to: number, t: number) => (t === 1 ? to : from + (to - from) * t);

function motionTo(target: object, ends: object): Motion {
	const values = target as Record<string, unknown>;
	return () => {
		const tracks = Object.entries(ends).map(([key, end]: [string, number | Partial<Point>]) => {
			if (typeof end === "number") {
				const from = values[key] as number;
				return (t: number) => (values[key] = mix(from, end, t));
			}
			const { x, y } = values[key] as Point;
			return (t: number) => (values[key] = { x: mix(x, end.x ?? x, t), y: mix(y, end.y ?? y, t) });
		});
		return (progress) => {
			for (const track of tracks) track(progress);
		};
	};
}

/**
 * Animates numbers in real time. Durations and delays are in milliseconds. While two tweens change the same field, the
 * newer one wins.
 */
export class Tween {
	readonly #start: number;
	#show?: (progress: number) => void;

	protected constructor(
		private readonly target: object,
		private readonly keys: string[],
		private readonly motion: Motion,
		private readonly duration: number,
		private readonly ease: Easing,
		private readonly done?: Done,
		delay?: number | null,
	) {
		this.#start = Timer.currentTime + (delay ?? 0);
		if (!delay) this.#show = motion();
		running.add(target, this);
	}

	static to<Target extends object>(
		target: Target,
		ends: Ends<NoInfer<Target>> | Partial<NoInfer<Target>>,
		duration: number,
		ease?: Curve,
		done?: Done,
		delay?: number | null,
		cover = false,
	): Tween {
		if (cover) this.clearAll(target);
		return new this(target, Object.keys(ends), motionTo(target, ends), duration, easing(ease), done, delay);
	}

	/**
	 * Moves from the current values to `ends` and back, `count` times. `duration` is the time for one way, in
	 * milliseconds.
	 */
	static yoyo<Target extends object>(
		target: Target,
		ends: Ends<NoInfer<Target>> | Partial<NoInfer<Target>>,
		duration: number,
		count = 1,
		ease?: Curve,
		done?: Done,
		delay?: number,
	) {
		const curve = easing(ease);
		const swing = (t: number) => (t === 1 ? 0 : curve(1 - Math.abs(((t * count * 2) % 2) - 1)));
		const motion: Motion = () => {
			const show = motionTo(target, ends)();
			return (t) => show(swing(t));
		};
		return new this(target, Object.keys(ends), motion, duration * count * 2, easing(), done, delay);
	}

	/**
	 * Moves the target from where it is to the last point, along a cubic Bézier curve. The first two points are its
	 * control points.
	 */
	static bezier(target: Point, [b, c, d]: [Point, Point, Point], duration: number, ease?: Curve, done?: Done) {
		const motion: Motion = () => {
			const a = { x: target.x, y: target.y };
			return (t) => {
				const u = 1 - t;
				target.x = u ** 3 * a.x + 3 * u * u * t * b.x + 3 * u * t * t * c.x + t ** 3 * d.x;
				target.y = u ** 3 * a.y + 3 * u * u * t * b.y + 3 * u * t * t * c.y + t ** 3 * d.y;
			};
		};
		return new this(target, ["x", "y"], motion, duration, easing(ease), done);
	}

	/**
	 * Stops the target's tweens of this class, `Tween` or `TweenLite`. Without a target, stops all tweens of both
	 * classes. No `done` function is called.
	 */
	static clearAll(target?: object) {
		if (!target) for (const tween of running.all) tween.stop();
		else for (const tween of running.of(target)) if (tween.constructor === this) tween.stop();
	}

	/** Stops the target's tweens that change `x`, `y` or `position`, but not others such as fades. */
	static stopMoves(target: object) {
		for (const tween of running.of(target)) if (tween.keys.some((key) => /^(x|y|position)$/.test(key))) tween.stop();
	}

	static isAnimating(target: object, key: string) {
		for (const tween of running.of(target)) if (tween.keys.includes(key)) return true;
		return false;
	}

	static get count() {
		return running.all.size;
	}

	static advance() {
		if (running.all.size === 0) return;
		// Use a copy, because a tween that a `done` function starts must wait for the next frame: without a duration,
		// its progress would be 0 / 0 now.
		const all = [...running.all];
		// Finish the ended tweens first, in the order of their ends, because a delayed tween starts from the values
		// that they have set.
		const ending = all.filter((tween) => tween.#overdue >= 0).sort((a, b) => b.#overdue - a.#overdue);
		for (const tween of ending) if (running.all.has(tween)) guarded(tween.#finish, tween);
		for (const tween of all) if (running.all.has(tween)) guarded(tween.#step, tween);
	}

	get #overdue() {
		return Timer.currentTime - this.#start - this.duration;
	}

	get running() {
		return running.all.has(this);
	}

	stop() {
		running.delete(this.target, this);
	}

	clear(complete = false) {
		if (complete && running.all.has(this)) this.#finish();
		else this.stop();
	}

	#step() {
		const elapsed = Timer.currentTime - this.#start;
		if (elapsed < 0) return;
		this.#show ??= this.motion();
		this.#show(this.ease(elapsed / this.duration));
	}

	#finish() {
		this.stop();
		(this.#show ?? this.motion())(1);
		if (this.done instanceof Handler) this.done.run();
		else this.done?.();
	}
}

/** The same as `Tween`, except that `clearAll(target)` of one class leaves the other's tweens running. */
export class TweenLite extends Tween {}
