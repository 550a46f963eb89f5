import type { Node, PointerInput } from "#engine";
import { Timer } from "#engine/time";

/** In pixels. Two touches that are nearer to each other are at the same place. */
const SAME_PLACE = 50;
// All in milliseconds.
/** A tap on something that appeared more recently was aimed at what was there before. */
const REACTION_TIME = 200;
/** After a pause of this length, the player looks at the place before he touches it again. */
const PAUSE = 1200;
/** A price must have been visible for this time, so that the player can have read it. */
const READING_TIME = 900;

type Touch = Pick<PointerInput, "location" | "target" | "timeStamp">;

const contents = new WeakMap<Node, unknown>();
const changes = new WeakMap<Node, number>();
let last: Touch | undefined;
/** When the player last looked at this place before he touched it. Later changes may have escaped him. */
let aimedAt = -Infinity;
/** What lies at that place now, and since when. */
let shown: Node | undefined;
let shownSince = -Infinity;
let hasScrolled = false;

const isNear = (a: Touch["location"], b: Touch["location"]) => Math.hypot(a.x - b.x, a.y - b.y) < SAME_PLACE;

/** Returns when the node appeared at that place, or when it or something around it changed. */
function newestChange(node: Node) {
	let newest = shownSince;
	for (let at: Node | null = node; at; at = at.parent) newest = Math.max(newest, changes.get(at) ?? -Infinity);
	return newest;
}

/** Whether the player has looked at the place before this touch. */
function isAimedAnew({ location, target, timeStamp }: Touch) {
	if (!last || hasScrolled || !isNear(location, last.location)) return true;
	return timeStamp >= last.timeStamp + PAUSE && timeStamp >= newestChange(target) + REACTION_TIME;
}

/** Knows what has appeared under the finger of a player who taps the same place again and again. */
export const TouchHistory = {
	/** The last touch. */
	get touch() {
		return last;
	},

	/** Returns the node that a touch would hit. Start-up sets it. */
	targetAt: (_place: Touch["location"]): Node | undefined => undefined,

	/** Call it regularly, so that it notices what appears. */
	update() {
		const target = last && TouchHistory.targetAt(last.location);
		if (target === shown) return;
		shown = target;
		shownSince = Timer.now();
	},

	touchStarted(touch: Touch) {
		TouchHistory.update();
		if (isAimedAnew(touch)) {
			aimedAt = touch.timeStamp;
			shownSince = -Infinity;
		}
		hasScrolled = false;
		last = touch;
		shown = TouchHistory.targetAt(touch.location);
	},

	touchMoved({ location }: Touch) {
		if (last && !isNear(location, last.location)) hasScrolled = true;
	},

	wheelTurned() {
		hasScrolled = true;
	},

	/** Call it when the node begins to show or do something else. It then counts as a new one. */
	contentChanged(node: Node) {
		changes.set(node, Timer.now());
	},

	/**
	 * Calls `contentChanged` if the content differs from the last call. `content` stands for what a tap on the node does,
	 * like "buy" or "sell". Call it whenever the node is drawn.
	 */
	setContent(node: Node, content: unknown) {
		if (contents.has(node) && contents.get(node) !== content) TouchHistory.contentChanged(node);
		contents.set(node, content);
	},

	/** When the node that was touched appeared or changed there. -Infinity if the player has seen it before he aimed. */
	appearedAt(node: Node) {
		const newest = last?.target.isBelow(node) ? newestChange(node) : -Infinity;
		return newest >= aimedAt ? newest : -Infinity;
	},

	// A busy page handles a touch late, so these compare the time of the touch itself.

	/** Whether the node was so new when the player touched it that he can't have aimed at it. */
	hadJustAppeared: (node: Node) => !!last && last.timeStamp < TouchHistory.appearedAt(node) + REACTION_TIME,

	/** If the player has touched the node before he could read it: when he can. */
	readableAt(node: Node) {
		const readableAt = TouchHistory.appearedAt(node) + READING_TIME;
		return last && last.timeStamp < readableAt ? readableAt : undefined;
	},
};
