import { Handler, isLoaded, type Node, type Point, type Skeleton, type SkeletonData, Stage, timer } from "#engine";

const waiting = new WeakMap<Node, Handler | (() => void)>();

function lookIfLoaded(this: Node) {
	if (!isLoaded(this)) return;
	timer.clear(this, lookIfLoaded);
	const then = waiting.get(this);
	waiting.delete(this);
	if (then instanceof Handler) then.run();
	else then?.();
}

/** Functions for nodes and skeletons. Times are in seconds. */
export const DisplayUtils = {
	localToGlobal: (node: Node, point: Point) => node.toWorld(point),
	globalToLocal: (node: Node, point: Point) => node.toLocal(point),
	/** Converts a point from the node's coordinates to those of the target. */
	getRelativePos: (node: Node, target: Node, x = 0, y = 0) => target.toLocal(node.toWorld({ x, y })),

	getGlobalScale(node: Node): Point {
		const { x, y } = node.parent ? DisplayUtils.getGlobalScale(node.parent) : { x: 1, y: 1 };
		return { x: x * node.scaleX, y: y * node.scaleY };
	},

	/** Returns the scale at which a picture as large as the narrowest stage fills the current one. */
	getFullScreenScale: (): Point => ({ x: Stage.width / Stage.minWidth, y: 1 }),

	setChilrensGroup(node: Node, group: string) {
		for (const child of node.children) child.group = group;
	},

	getSkeEvents: (data: SkeletonData | undefined, animation: string) => data?.events(animation) ?? [],
	getSkeAniDuration: (data: SkeletonData | undefined, animation: string) => data?.duration(animation) || undefined,

	getSkeletonEventTime: (skeleton: Skeleton, animation: string, event: string, otherwise = 0) =>
		skeleton.data?.events(animation).find(({ name }) => name === event)?.time ?? otherwise,

	/**
	 * Calls `then` in a later frame, as soon as everything that the page shows has loaded or failed. Another call for
	 * the same page replaces this one.
	 */
	waitPanelLoading(page: Node, then: Handler | (() => void)) {
		waiting.set(page, then);
		timer.frameLoop(1, page, lookIfLoaded);
	},
};
