import { Component, Engine } from "#engine";

/** Draws its node's children in the order of one of their properties; a child without it keeps its `zIndex`. */
export class SortZindexCom extends Component {
	layerName = "layer";

	override onEnable() {
		// After all components have moved their units.
		this.listen(Engine, "update", this.#sort);
	}

	#sort() {
		for (const child of this.node.children) {
			const order = Reflect.get(child, this.layerName);
			if (Number.isFinite(order)) child.zIndex = order;
		}
	}
}
