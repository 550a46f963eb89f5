import { Component, NodeEvent } from "#engine";

/** The event that bubbles up from the kit's own back and close buttons. */
export const CLOSE_REQUEST = "close-request";

export class CloseRequest extends Component {
	override onEnable() {
		this.listen(this.node, "click", () => this.node.dispatchEvent(new NodeEvent(CLOSE_REQUEST, true)));
	}
}
