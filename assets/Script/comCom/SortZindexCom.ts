import { Component, Engine } from "#engine";

/** No map is so high that a child's place could move it to another layer. */
const HIGHEST = 10_000;

/**
 * Draws its node's children in the order of one of their properties, and on one layer the greater y behind.
 * A child without the property keeps its `zIndex`.
 */
export class SortZindexCom extends Component {
	layerName = "layer";

	override onEnable() {
		// After all components have moved their units.
		this.listen(Engine, "update", this.#sort);
	}

	#sort() {
		for (const child of this.node.children) {
			const order = Reflect.get(child, this.layerName);
			if (Number.isFinite(order)) child.zIndex = order - child.y / HIGHEST;
		}
	}
}
