import { type Node, type Point, Stage } from "#engine";

/** In pixels: the size of the drawn hand, from its fingertip to the lower right. */
const HAND = { width: 92, height: 100 };
type Side = readonly [across: number, up: number];
/**
 * The sides from which the hand can point. A step's `handid` selects one: 1 is the lower right, 2 the lower left, 3 the
 * upper left, and 4 the upper right.
 */
// biome-ignore format: a table
export const HAND_SIDES: readonly Side[] = [[1, 1], [-1, 1], [-1, -1], [1, -1]];

interface Box {
	left: number;
	right: number;
	bottom: number;
	top: number;
}

const boxOf = (a: Point, b: Point): Box => ({
	left: Math.min(a.x, b.x),
	right: Math.max(a.x, b.x),
	bottom: Math.min(a.y, b.y),
	top: Math.max(a.y, b.y),
});

const shared = (a: Box, b: Box) =>
	Math.max(0, Math.min(a.right, b.right) - Math.max(a.left, b.left)) *
	Math.max(0, Math.min(a.top, b.top) - Math.max(a.bottom, b.bottom));

function stageBox(node: Node) {
	const { width, height, anchorX, anchorY } = node;
	const corner = (share: number) => node.toWorld({ x: (share - anchorX) * width, y: (share - anchorY) * height });
	return boxOf(corner(0), corner(1));
}

/**
 * Returns the areas of the other buttons. Nodes that are at least half as wide as the stage are left out, because they
 * are usually backgrounds.
 */
function buttonsBeside(target: Node, root: Node, but: Node): Box[] {
	if (!root.active || !root.drawn || root === but || root === target) return [];
	const isButton = root.listensTo("touchend") && !target.isBelow(root) && root.width < Stage.width / 2;
	return isButton ? [stageBox(root)] : root.children.flatMap((child) => buttonsBeside(target, child, but));
}

/** Returns the side on which the hand covers as little as possible of other buttons, and is mostly on the stage. */
export function handSide(target: Node, tip: Point, guide: Node): Side {
	const others = buttonsBeside(target, Stage.scene, guide);
	const stage = { left: 0, bottom: 0, right: Stage.width, top: Stage.height };
	const flaw = ([across, up]: Side) => {
		const hand = boxOf(tip, { x: tip.x + across * HAND.width, y: tip.y - up * HAND.height });
		const offStage = HAND.width * HAND.height - shared(hand, stage);
		return 2 * offStage + others.reduce((sum, other) => sum + shared(hand, other), 0);
	};
	const flaws = HAND_SIDES.map(flaw);
	return HAND_SIDES[flaws.indexOf(Math.min(...flaws))];
}
