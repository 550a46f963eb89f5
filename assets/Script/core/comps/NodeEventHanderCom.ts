import { Component } from "#engine";

/** A component of its own, so that only the nodes that ask for it cost a call each frame. */
class EachFrame extends Component {
	run?: (seconds: number) => void;

	override update(seconds: number) {
		this.run?.(seconds);
	}
}

/** Lets a node of a class of its own hear the steps that only components get. */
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
