import { RenderLayer } from "pixi.js";
import type { Node } from "../scene/Node";
import { Visual } from "../scene/Visual";

/**
 * Draws other nodes at the depth of its own node, such as a unit in front of a dark overlay. Raised nodes keep their
 * parents, positions and touch order, and are lowered when they leave their parent. The one raised last is in front.
 */
export class DrawLayer extends Visual<RenderLayer> {
	override onAdded() {
		this.show(new RenderLayer());
	}

	raise(node: Node) {
		const { container } = this.node;
		if (node.container.parentRenderGroup !== (container.renderGroup ?? container.parentRenderGroup))
			throw new Error(`"${node.name}" and "${this.node.name}" are not in one draw list`);
		this.lower(node);
		this.view?.attach(node.container);
	}

	lower(node: Node) {
		if (this.view && node.container.parentRenderLayer === this.view) this.view.detach(node.container);
	}

	lowerAll() {
		this.view?.detach(...this.view.renderLayerChildren);
	}

	override onDisable() {
		this.lowerAll();
	}
}
