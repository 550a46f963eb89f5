import { Component, NodeEvent } from "#engine";

/** The event that the kit's back and close buttons send up the tree. */
export const CLOSE_REQUEST = "close-request";

export class CloseRequest extends Component {
	override onEnable() {
		this.listen(this.node, "click", () => this.node.dispatchEvent(new NodeEvent(CLOSE_REQUEST, true)));
	}
}
