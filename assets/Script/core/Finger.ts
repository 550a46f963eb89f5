import type { Node, PointerInput } from "#engine";
import { Timer } from "#engine/time";

/** In pixels: two taps nearer to each other are at the same place. */
const PLACE = 50;
// In milliseconds: a finger that has rested so long has aimed anew, and what is new is read in such a time.
const REST = 1200;
const READING = 900;

type Point = PointerInput["location"];
type Touch = Pick<PointerInput, "location" | "target" | "timeStamp">;

const renewed = new WeakMap<Node, number>();
let last: Touch | undefined;
/** What lies there now, and since when. */
let top: Node | undefined;
let since = -Infinity;
/** When the player has last looked where he taps. */
let aimedAt = -Infinity;
/** It has scrolled or dragged since it came down. */
let hasMoved = false;

const isNear = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y) < PLACE;

/** Knows what lies under a finger that taps on at one place, and since when it can be read there. */
export const Finger = {
	isNear,
	/** The node that a touch there would go to; the kit knows. */
	targetAt: (_place: Point): Node | undefined => undefined,

	/** Again and again. The time is read anew: a frame that has brought something may have been long. */
	look() {
		if (!last || Timer.now() > last.timeStamp + REST) return;
		const target = Finger.targetAt(last.location);
		if (target !== top) since = Timer.now();
		top = target;
	},

	down(touch: Touch) {
		Finger.look();
		const { location, target, timeStamp } = touch;
		const isAgain = !!last && !hasMoved && timeStamp < last.timeStamp + REST && isNear(location, last.location);
		if (!isAgain) [aimedAt, since] = [timeStamp, -Infinity];
		// He has only missed what stood there: his finger hit the page beside it.
		else if (last && target !== last.target && target.isBelow(last.target)) aimedAt = last.timeStamp;
		last = touch;
		top = Finger.targetAt(location);
		hasMoved = false;
	},

	move({ location }: Touch) {
		if (last && !isNear(location, last.location)) hasMoved = true;
	},

	/** It shows something else from now on. */
	renew(node: Node) {
		renewed.set(node, Timer.now());
	},

	/** When it, or what it belongs to, has last done so. */
	renewedAt(node: Node) {
		let newest = -Infinity;
		for (let at: Node | null = node; at; at = at.parent) newest = Math.max(newest, renewed.get(at) ?? newest);
		return newest;
	},

	/** If the last touch has come before one could read the node: when one can. Code taps too, and is heard at once. */
	readableAt(node: Node) {
		if (!last?.target.isBelow(node)) return;
		const newest = Math.max(since, Finger.renewedAt(node));
		if (newest >= aimedAt && newest > last.timeStamp - READING) return newest + READING;
	},
};
