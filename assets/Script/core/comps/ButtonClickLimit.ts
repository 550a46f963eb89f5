import { type Node, Timer } from "#engine";

const LIMIT = 500;
const lastTaps = new WeakMap<Node, number>();

export const ButtonClickLimit = {
	/** Despite its name: true when the tap may go ahead. A refused tap does not prolong the wait. */
	isClickToFast(node: Node) {
		const last = lastTaps.get(node) ?? -Infinity;
		if (Timer.currentTime - last < LIMIT) return false;
		lastTaps.set(node, Timer.currentTime);
		return true;
	},
};
