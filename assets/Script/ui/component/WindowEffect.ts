import { Component, type Node, NodeEvent } from "#engine";

/** On a screen's prefab: the screen fades in and out, and its close waits `outTime` for its nodes' exit effects. */
export class WindowEffect extends Component {
	/** Multiplies the duration of every effect. */
	static playSpeed = 1;
	static readonly Event_OpenWindow = "Event_OpenWindow";
	static readonly Event_CloseWindow = "Event_CloseWindow";
	/** From `Panel.activeNodesEffect`; its user data is the mode. */
	static readonly Event_ActiveNodes = "Event_ActiveNodes";

	outTime = 160;
	/** Kept for the screens that set it; a window never holds back the next one. */
	nextWindowOpenOff = 0;

	/** Each node of the window that listens hears it once, in the capture phase or not. Nothing travels. */
	static notify(window: Node, type: string, data?: number) {
		for (const node of [...window.walk()])
			if (node.listensTo(type)) node.dispatchEvent(new NodeEvent(type, false, data), node.parent ?? undefined);
	}
}
