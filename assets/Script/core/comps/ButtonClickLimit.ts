import { type Node, Timer } from "#engine";

const LIMIT = 500;
const lastTaps = new WeakMap<Node, number>();

export const ButtonClickLimit = {
	/** Despite its name, it returns true if the tap may run. An ignored tap doesn't extend the wait. */
	isClickToFast(node: Node) {
		const last = lastTaps.get(node) ?? -Infinity;
		if (Timer.currentTime - last < LIMIT) return false;
		lastTaps.set(node, Timer.currentTime);
		return true;
	},
};
