import { Component, Engine, type Node, type Point, Timer } from "#engine";

const FRAME = 1000 / 60;

/** Draws its node towards the place of another; both places are taken as they are, each in its parent's space. */
export class FloowMoveComp extends Component {
	/** Without one, the node stays where it is. */
	target?: Node | null;
	/** The share of the gap that closes in a sixtieth of a second; 1 sticks. */
	lerp = 1;
	/** The node's property that follows the target's x. */
	attrName = "x";
	lockY = false;
	/** Gives the goal of `attrName` in place of the target's x. */
	valueProvder?: (position: Point) => number;

	override onEnable() {
		// After all updates: else it trails by a frame whatever moves later in the same one.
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
