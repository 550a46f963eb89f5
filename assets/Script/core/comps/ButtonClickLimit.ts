import { type Node, Timer } from "#engine";

const LIMIT = 500;
const lastTaps = new WeakMap<Node, number>();

export const ButtonClickLimit = {
	/**
	 * Whether at least `LIMIT` milliseconds have passed since the last tap on the node that counted. So, despite the
	 * name, true means that the tap may run.
	 */
	isClickToFast(node: Node) {
		const last = lastTaps.get(node) ?? -Infinity;
		if (Timer.currentTime - last < LIMIT) return false;
		lastTaps.set(node, Timer.currentTime);
		return true;
	},
};
