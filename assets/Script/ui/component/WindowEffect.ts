import { Component, type Node, NodeEvent } from "#engine";

/**
 * Makes a panel without an `effectType` fade in and out. Add it to the panel's prefab. Closing then takes `outTime`
 * milliseconds, so that the nodes' exit effects can finish.
 */
export class WindowEffect extends Component {
	/** Multiplies the duration of the effects of panels and their nodes. */
	static playSpeed = 1;
	static readonly Event_OpenWindow = "Event_OpenWindow";
	static readonly Event_CloseWindow = "Event_CloseWindow";
	/** Tells the nodes to play their effects. Its data is the mode that was passed to `Panel.activeNodesEffect`. */
	static readonly Event_ActiveNodes = "Event_ActiveNodes";

	outTime = 160;
	/** Has no effect: a window never delays the next one. */
	nextWindowOpenOff = 0;

	/** Dispatches an event to each node of the window that listens for it. The event doesn't bubble. */
	static notify(window: Node, type: string, data?: number) {
		for (const node of [...window.walk()])
			if (node.listensTo(type)) node.dispatchEvent(new NodeEvent(type, false, data), node.parent ?? undefined);
	}
}
