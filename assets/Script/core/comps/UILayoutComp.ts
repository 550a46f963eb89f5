import { Component } from "#engine";

/** For a node that the layout places at an edge and that code slides in from somewhere else. */
export class UILayoutComp extends Component {
	/** The x that the layout gives the node at the current stage size, even if code has moved the node. */
	get finallyX() {
		this.node.parent?.updateLayout();
		return (this.node.layoutPosition ?? this.node).x;
	}
}
