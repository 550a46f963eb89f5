import { Component } from "./Component";
import type { Point } from "./events";
import { Node } from "./Node";
import { Stage } from "./Stage";

const cameras = new Set<Camera>();

/**
 * Shows the nodes of one render group so that the camera's own node is in the middle of the stage. Drawing and touches
 * go through the camera, while the nodes' coordinates don't change. Its node's scale has no effect.
 */
export class Camera extends Component {
	group = "map";
	zoomRatio = 1;
	/** Added to the camera's position, for shaking it. */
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
