import { Component, Engine, type Node, type Point, Timer } from "#engine";

const FRAME = 1000 / 60;

/**
 * Moves its node towards the position of another node. That position isn't converted, even if the nodes have different
 * parents.
 */
export class FloowMoveComp extends Component {
	/** Without a target, the node stays where it is. */
	target?: Node | null;
	/** The share of the distance that the node covers in 1/60 second. With 1, it follows the target without delay. */
	lerp = 1;
	/** The node's property that follows the target's x. */
	attrName = "x";
	lockY = false;
	/** Returns the value that `attrName` moves towards, instead of the target's x. */
	valueProvder?: (position: Point) => number;

	override onEnable() {
		// Use this event, because it comes after the `update` of all components. Otherwise, the node would lag a frame
		// behind a target that moves later in the same frame.
		this.listen(Engine, "update", this.#follow);
	}

	#follow() {
		const { node, target, attrName } = this;
		if (!target || target.destroyed) return;
		const left = this.lerp >= 1 ? 0 : (1 - this.lerp) ** (Timer.delta / FRAME);
		const goal = this.valueProvder?.(target.position) ?? target.x;
		Reflect.set(node, attrName, goal + (Reflect.get(node, attrName) - goal) * left);
		if (!this.lockY) node.y = target.y + (node.y - target.y) * left;
	}
}
