import { Component } from "#engine";

/** A separate component, so that only nodes with an update function cost a call in each frame. */
class EachFrame extends Component {
	run?: (seconds: number) => void;

	override update(seconds: number) {
		this.run?.(seconds);
	}
}

/**
 * Calls functions when its node is enabled, disabled or updated. For subclasses of `Node`, which have no such hooks.
 */
export class NodeEventHanderCom extends Component {
	setOnEnable<Target>(target: Target, fn: (this: Target) => void) {
		this.onEnable = fn.bind(target);
	}

	setOnDisable<Target>(target: Target, fn: (this: Target) => void) {
		this.onDisable = fn.bind(target);
	}

	setOnUpdate<Target>(target: Target, fn: (this: Target, seconds: number) => void) {
		this.node.getOrAddComponent(EachFrame).run = fn.bind(target);
	}
}
