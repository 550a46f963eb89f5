import { Component, type Node, NodeEvent } from "#engine";

/**
 * Makes a screen fade in and out. Add it to the prefab. Closing takes `outTime`, so that the nodes' exit effects can
 * finish.
 */
export class WindowEffect extends Component {
	/** Multiplies the duration of the effects of panels and their nodes. */
	static playSpeed = 1;
	static readonly Event_OpenWindow = "Event_OpenWindow";
	static readonly Event_CloseWindow = "Event_CloseWindow";
	/** Sent by `Panel.activeNodesEffect`. Its user data is the mode. */
	static readonly Event_ActiveNodes = "Event_ActiveNodes";

	outTime = 160;
	/** Has no effect: a window never delays the next one. */
	nextWindowOpenOff = 0;

	/** Dispatches the event to each node of the window that listens for it. It doesn't bubble. */
	static notify(window: Node, type: string, data?: number) {
		for (const node of [...window.walk()])
			if (node.listensTo(type)) node.dispatchEvent(new NodeEvent(type, false, data), node.parent ?? undefined);
	}
}
