import { Component, type Handler, type Point } from "#engine";
import { MathUtils } from "../MathUtils";

/**
 * Moves its node to a point. The component is only enabled during the movement. Disabling it stops the movement without
 * calling `onMoveOver`.
 */
export class MoveAbleComp extends Component {
	/** Pixels a second. */
	speed = 100;
	onMoveOver?: Handler | null;
	#goal?: Point;

	override onAdded() {
		this.enabled = false;
	}

	moveTo(x: number, y: number) {
		this.#goal = { x, y };
		this.enabled = true;
	}

	override update(seconds: number) {
		const [node, goal] = [this.node, this.#goal];
		if (!goal) return;
		const step = this.speed * seconds;
		const arrives = MathUtils.getLineLength(node.x, node.y, goal.x, goal.y) <= step;
		node.position = arrives ? goal : MathUtils.getCenterPointOff(node.x, node.y, goal.x, goal.y, step);
		if (!arrives) return;
		this.#goal = undefined;
		this.enabled = false;
		this.onMoveOver?.run();
	}
}
