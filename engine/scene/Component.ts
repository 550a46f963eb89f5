import { guarded } from "../time/faults";
import { cancelAll, Owner } from "../time/Owner";
import { Timer } from "../time/Timer";
import type { Emitter } from "./events";
import type { Node } from "./Node";

export type ComponentClass<Type extends Component = Component> = new () => Type;

/** For each running component with an `update` or a pending `start`: the value of `updatePass` when it was enabled. */
const updating = new Map<Component, number>();
let updatePass = 0;

/**
 * A piece of behaviour on a node. What it starts through `own`, `after`, `every`, `watch` and `listen` ends when it is
 * disabled. `clone` copies public fields and properties, so keep inner state in `#` fields.
 */
export class Component extends Owner {
	declare readonly node: Node;
	#enabled = true;
	#loaded = false;
	#started = false;
	#running = false;
	#destroyed = false;

	/** Called once, when the component is added to its node. */
	onAdded?(): void;
	/** Called once, when the component's node is first active in the scene. */
	onLoad?(): void;
	onEnable?(): void;
	/** Called once, before the first `update`. */
	start?(): void;
	update?(seconds: number): void;
	onDisable?(): void;
	onDestroy?(): void;
	/** Called when the node's size or anchor has changed. */
	onResize?(): void;

	get enabled() {
		return this.#enabled;
	}

	set enabled(enabled: boolean) {
		this.#enabled = enabled;
		this.followNode();
	}

	/** Whether the component is enabled and its node is active in the scene. */
	get running() {
		return this.#running;
	}

	get destroyed() {
		return this.#destroyed;
	}

	getComponent<Type extends Component>(type: abstract new () => Type) {
		return this.node.getComponent(type);
	}

	listen<Type extends string>(source: Emitter, type: Type, fn: Parameters<typeof source.on<Type>>[1], capture = false) {
		source.on(type, fn, this, capture);
		this.own(() => source.off(type, fn, this, capture));
	}

	destroy() {
		if (this.#destroyed) return;
		this.#destroyed = true;
		this.followNode();
		if (this.onDestroy) guarded(this.onDestroy, this);
		this.end();
		cancelAll(this);
		this.node.dropComponent(this);
	}

	/** @internal */
	loadWithNode() {
		if (this.#loaded || this.#destroyed || !this.node.activeInHierarchy) return;
		this.#loaded = true;
		if (this.onLoad) guarded(this.onLoad, this);
	}

	/** @internal */
	followNode() {
		this.loadWithNode();
		const running = this.#enabled && !this.#destroyed && this.node.activeInHierarchy;
		if (running === this.#running) return;
		this.#running = running;
		if (running) {
			if (this.update || (this.start && !this.#started)) updating.set(this, updatePass);
			if (this.onEnable) guarded(this.onEnable, this);
		} else {
			updating.delete(this);
			this.end();
			if (this.onDisable) guarded(this.onDisable, this);
		}
	}

	static get updatingCount() {
		return updating.size;
	}

	/** @internal */
	static updateAll() {
		const seconds: [number] = [Timer.delta / 1000];
		updatePass++;
		for (const [component, since] of updating) {
			if (since === updatePass) continue;
			if (!component.#started) {
				component.#started = true;
				if (component.start) guarded(component.start, component);
			}
			if (!component.update) updating.delete(component);
			else if (component.#running) guarded(component.update, component, seconds);
		}
	}
}
