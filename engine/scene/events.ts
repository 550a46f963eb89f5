import { guarded } from "../time/faults";
import { Timer } from "../time/Timer";
import type { Node } from "./Node";

export interface Point {
	x: number;
	y: number;
}

/**
 * An event that goes from the root down to its target (capture), and then up again if it bubbles. `Node.dispatchEvent`
 * sends it.
 */
export class NodeEvent<Data = unknown> {
	target!: Node;
	currentTarget!: Node;
	stopped = false;

	constructor(
		readonly type: string,
		readonly bubbles = false,
		private readonly data?: Data,
	) {}

	getUserData() {
		return this.data as Data;
	}

	stopPropagation() {
		this.stopped = true;
	}
}

/** A touch, mouse or wheel event. Locations are in design pixels from the stage's lower left corner. */
export class PointerInput extends NodeEvent {
	/**
	 * Only for "touchstart": the topmost node under the finger that listens to touches, blocks them or has
	 * `passesTouches`.
	 */
	touched?: Node;
	/** Whether the touch has become a drag, so that its end is no tap. */
	dragged = false;
	/**
	 * In epoch milliseconds: for "touchstart" the time when the touch began, for other events the time when the page
	 * handled them. A busy page may handle a touch late.
	 */
	timeStamp = Timer.now();

	constructor(
		type: string,
		readonly location: Point = { x: 0, y: 0 },
		/**
		 * For touches, the movement since the last event. For "wheel", how far to scroll: positive is right or down.
		 */
		readonly delta: Point = { x: 0, y: 0 },
		readonly startLocation: Point = location,
	) {
		super(type, type !== "mouseenter" && type !== "mouseleave");
	}
}

export const touchEvents = ["touchstart", "touchmove", "touchend", "touchcancel"] as const;
export const mouseEvents = ["mouseenter", "mousemove", "mouseleave"] as const;
type PointerEventName = (typeof touchEvents)[number] | (typeof mouseEvents)[number] | "wheel";

type Listener<Type> = Type extends PointerEventName ? (event: PointerInput) => unknown : (...args: never[]) => unknown;

interface Binding {
	fn: (...args: never[]) => unknown;
	caller: unknown;
	capture: boolean;
	removed: boolean;
}

/**
 * Calls listeners by event name. Adding a listener again with the same event, function, caller and `capture` has no
 * effect.
 */
export class Emitter {
	#bindings?: Map<string, Binding[]>;

	on<Type extends string>(type: Type, fn: Listener<Type>, caller?: unknown, capture = false) {
		if (this.#find(type, fn, caller, capture)) return;
		this.#bindings ??= new Map();
		// Replace the list instead of changing it, because an event that is being sent may still go through the old
		// one.
		this.#bindings.set(type, [...(this.#bindings.get(type) ?? []), { fn, caller, capture, removed: false }]);
	}

	/** Without a function, removes all listeners of that event. */
	off<Type extends string>(type: Type, fn?: Listener<Type>, caller?: unknown, capture = false) {
		const bindings = this.#bindings?.get(type) ?? [];
		const one = fn && this.#find(type, fn, caller, capture);
		for (const binding of bindings) if (!fn || binding === one) binding.removed = true;
		const rest = bindings.filter((binding) => !binding.removed);
		if (rest.length > 0) this.#bindings?.set(type, rest);
		else this.#bindings?.delete(type);
	}

	offAll() {
		for (const type of this.#bindings?.keys() ?? []) this.off(type);
	}

	listensTo(type: string) {
		return this.#bindings?.has(type) ?? false;
	}

	get listenerCount() {
		return [...(this.#bindings?.values() ?? [])].flat().length;
	}

	/** Calls only the listeners of this object. To reach those of a node's ancestors, too, use `dispatchEvent`. */
	emit(type: string, ...args: unknown[]) {
		this.notify(type, false, args);
	}

	protected notify(type: string, capture: boolean, args: unknown[]) {
		for (const binding of this.#bindings?.get(type) ?? [])
			if (binding.capture === capture && !binding.removed) guarded(binding.fn, binding.caller, args as never[]);
	}

	#find(type: string, fn: unknown, caller: unknown, capture: boolean) {
		return this.#bindings?.get(type)?.find((b) => b.fn === fn && b.caller === caller && b.capture === capture);
	}
}

/** Shared by the whole game, so that a listener needn't know the sender. */
export const globalEvents = new Emitter();
