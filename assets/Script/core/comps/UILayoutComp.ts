import { Component } from "#engine";

/** For a node that the prefab hangs on an edge and that code slides in from somewhere else. */
export class UILayoutComp extends Component {
	/** The x that the layout gives the node on the present stage, wherever it stands now. */
	get finallyX() {
		this.node.parent?.updateLayout();
		return (this.node.layoutPosition ?? this.node).x;
	}
}
