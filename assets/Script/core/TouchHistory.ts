import type { Node, PointerInput } from "#engine";
import { type Frame, Timer } from "#engine/time";

/** In pixels. Two touches that are nearer than this to each other count as the same place. */
const SAME_PLACE = 50;
/**
 * In pixels. The same for payments. It is more, because a finger that taps one button again and again never hits the same
 * point twice, and a tap that misses must not pay.
 */
const SAME_SIGHT = 70;
/** In milliseconds. A player who touches a place has seen what was there this long before, and nothing newer. */
const REACTION_TIME = 150;
/**
 * In milliseconds. After a pause of this length, the player is assumed to look at the place before he touches it again,
 * unless something has just appeared there.
 */
const PAUSE = 1200;
/**
 * In milliseconds. If the player touches another place and is back after less than this, he is assumed to tap with two
 * thumbs in turn.
 */
const RETURN_TIME = 400;
/** In milliseconds. The player is assumed to need this time to read something that has just appeared. */
const READING_TIME = 900;

type Touch = Pick<PointerInput, "location" | "target" | "timeStamp">;

interface Place {
	/** The last touch at this place. */
	touch: Touch;
	/** The player has seen what was at this place at that time, and nothing newer. */
	seenAt: number;
	/**
	 * The node that a touch at this place would hit now. `newSince` is the time when it appeared there, or -Infinity if
	 * the player has seen it since then.
	 */
	shown: Node | undefined;
	newSince: number;
}

const contents = new WeakMap<Node, unknown>();
/** The first frame that showed each node's present content. */
const changes = new WeakMap<Node, Frame>();
/** The last two places that were touched, one for each thumb. The newest is the first. */
let places: Place[] = [];
let hasScrolled = false;
/** How late the page has handled the last touch, in milliseconds. */
let lateness = 0;

const isNear = (a: Touch, b: Touch, distance = SAME_PLACE) =>
	Math.hypot(a.location.x - b.location.x, a.location.y - b.location.y) < distance;

/** Returns since when the node has been visible with its present content and that of its ancestors. */
function changedAt(node: Node) {
	let newest = node.shownSince;
	for (let at: Node | null = node; at; at = at.parent) newest = Math.max(newest, changes.get(at)?.drawnAt ?? -Infinity);
	return newest;
}

/** Whether the player has looked at the place again before this touch. */
function isSeenAnew(place: Place, { timeStamp }: Touch) {
	const pause = timeStamp - place.touch.timeStamp;
	if (place !== places[0]) return pause >= RETURN_TIME;
	return pause >= PAUSE && timeStamp >= place.newSince + REACTION_TIME;
}

/** Knows what has appeared under the player's finger before he could see it. */
export const TouchHistory = {
	/** The last touch. */
	get touch() {
		return places.at(0)?.touch;
	},

	/** Whether the last touch was at the same place as this one. */
	isAtPlaceOf(touch: Touch | undefined) {
		const last = TouchHistory.touch;
		return !!last && !!touch && isNear(last, touch);
	},

	/** The current time, minus the delay with which a busy page has handled the last touch. For the time between taps. */
	get now() {
		return Timer.now() - lateness;
	},

	/** Returns the node that a touch at this place would hit. `ui/kit/kit.ts` sets this function. */
	targetAt: (_place: Touch["location"]): Node | undefined => undefined,

	/** Notices what has appeared at the touched places. Call it regularly. */
	update() {
		for (const place of places) {
			const target = TouchHistory.targetAt(place.touch.location);
			if (target === place.shown) continue;
			place.shown = target;
			place.newSince = Timer.now();
		}
	},

	touchStarted(touch: Touch) {
		TouchHistory.update();
		lateness = Timer.now() - touch.timeStamp;
		const isHere = (place: Place) => isNear(touch, place.touch, SAME_SIGHT);
		const known = hasScrolled ? undefined : places.find(isHere);
		const { seenAt, newSince } =
			known && !isSeenAnew(known, touch) ? known : { seenAt: touch.timeStamp - REACTION_TIME, newSince: -Infinity };
		const place = { touch, seenAt, shown: TouchHistory.targetAt(touch.location), newSince };
		places = [place, ...places.filter((one) => !isHere(one))].slice(0, 2);
		hasScrolled = false;
	},

	touchMoved(touch: Touch) {
		if (!TouchHistory.isAtPlaceOf(touch)) hasScrolled = true;
	},

	wheelTurned() {
		hasScrolled = true;
	},

	/** Call it when the node begins to show or do something else. The node then counts as a new one. */
	contentChanged(node: Node) {
		changes.set(node, Timer.nextDrawn);
	},

	/**
	 * Calls `contentChanged` if the content differs from the last call. `content` stands for what a tap on the node does,
	 * like "buy" or "sell". Call it whenever the node is drawn.
	 */
	setContent(node: Node, content: unknown) {
		if (contents.has(node) && contents.get(node) !== content) TouchHistory.contentChanged(node);
		contents.set(node, content);
	},

	/**
	 * Returns when the node appeared or changed at the place of the last touch. Returns -Infinity if the player has seen
	 * it since then, or if the touch didn't hit it.
	 */
	appearedAt(node: Node) {
		const place = places.at(0);
		if (!place?.touch.target.isBelow(node)) return -Infinity;
		const appearedAt = Math.max(place.newSince, changedAt(node));
		return appearedAt > place.seenAt ? appearedAt : -Infinity;
	},

	/** Whether the node was so new when the player touched it that he can't have aimed at it. */
	isTooNew(node: Node) {
		const { touch } = TouchHistory;
		return !!touch?.target.isBelow(node) && touch.timeStamp < changedAt(node) + REACTION_TIME;
	},

	/** Returns when the player can have read the node, if he has touched it before that. Otherwise undefined. */
	readableAt(node: Node) {
		const readableAt = TouchHistory.appearedAt(node) + READING_TIME;
		const { touch } = TouchHistory;
		return touch && touch.timeStamp < readableAt ? readableAt : undefined;
	},
};
