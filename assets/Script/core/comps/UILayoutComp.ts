import { Component } from "#engine";

/** For code that slides a node in: tells where the layout places the node. */
export class UILayoutComp extends Component {
	/** The x that the layout gives the node at the current stage size, even if code has moved the node. */
	get finallyX() {
		this.node.parent?.updateLayout();
		return (this.node.layoutPosition ?? this.node).x;
	}
}
