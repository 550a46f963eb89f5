import { Component, Engine } from "#engine";

/** More than the height of any map, so that a child's y can't move it to another layer. */
const HIGHEST = 10_000;

/**
 * Draws its node's children in the order of the property that `layerName` names. In the same layer, children with a
 * greater y are further back. A child without the property keeps its `zIndex`.
 */
export class SortZindexCom extends Component {
	layerName = "layer";

	override onEnable() {
		// Sort after the `update` functions of all components, because these move the children.
		this.listen(Engine, "update", this.#sort);
	}

	#sort() {
		for (const child of this.node.children) {
			const order = Reflect.get(child, this.layerName);
			if (Number.isFinite(order)) child.zIndex = order - child.y / HIGHEST;
		}
	}
}
