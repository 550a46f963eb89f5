import { Component } from "./Component";
import type { Point } from "./events";
import { Node } from "./Node";
import { Stage } from "./Stage";

const cameras = new Set<Camera>();

/**
 * Draws the nodes of `group` so that the camera's node is in the middle of the stage. Their own coordinates don't
 * change, and touches reach them where they are drawn. To enlarge them, set `zoomRatio`: the scale of the camera's node
 * has no effect.
 */
export class Camera extends Component {
	group = "map";
	zoomRatio = 1;
	/** Added to the position of the camera's node, for example to shake the view. */
	offset: Point = { x: 0, y: 0 };

	override onEnable() {
		cameras.add(this);
	}

	override onDisable() {
		cameras.delete(this);
		for (const node of this.#shown()) node.group = this.group;
	}

	worldToStage({ x, y }: Point): Point {
		const eye = this.#eye();
		return { x: (x - eye.x) * this.zoomRatio + Stage.width / 2, y: (y - eye.y) * this.zoomRatio + Stage.height / 2 };
	}

	stageToWorld({ x, y }: Point): Point {
		const eye = this.#eye();
		return { x: (x - Stage.width / 2) / this.zoomRatio + eye.x, y: (y - Stage.height / 2) / this.zoomRatio + eye.y };
	}

	#eye() {
		const { x, y } = this.node.toWorld();
		return { x: x + this.offset.x, y: y + this.offset.y };
	}

	*#shown() {
		for (const node of Node.grouped) if (node.group === this.group && node.parent?.group !== this.group) yield node;
	}

	/** @internal */
	static aimAll() {
		for (const camera of cameras)
			for (const node of camera.#shown()) {
				if (!node.parent) continue;
				const { x, y } = node.parent.toLocal(camera.worldToStage(node.toWorld()));
				node.container.position.set(x, -y);
				node.container.scale.set(node.scaleX * camera.zoomRatio, node.scaleY * camera.zoomRatio);
			}
	}
}
