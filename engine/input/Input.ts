import { assign } from "../assign";
import { mouseEvents, type Point, PointerInput, touchEvents } from "../scene/events";
import { Node } from "../scene/Node";
import { Stage } from "../scene/Stage";
import { Current } from "../time/Current";
import { Timer } from "../time/Timer";

/** In milliseconds. A touch that is interrupted sooner by the next finger still counts as a tap. */
const TAP_TIME = 300;

interface Gesture {
	target: Node;
	startTime: number;
	start: Point;
	last: Point;
	dragged?: boolean;
}

const takesTouches = (node: Node) => node.isBlockInputEvents || touchEvents.some((type) => node.listensTo(type));
const takesMouse = (node: Node) => mouseEvents.some((type) => node.listensTo(type));

/**
 * Returns the topmost node that `wanted` accepts at a point in the parent's space. Transparent nodes count, but not
 * those at scale 0 or hidden there by a mask.
 */
function hit(node: Node, inParent: Point, wanted: (node: Node) => boolean): Node | undefined {
	if (!node.active || node.scaleX === 0 || node.scaleY === 0) return;
	const point = node.fromParentAsDrawn(inParent);
	if (node.clipsTo && !node.clipsTo(point.x, point.y)) return;
	const { children } = node;
	for (let i = children.length - 1; i >= 0; i--) {
		const found = hit(children[i], point, wanted);
		if (found) return found;
	}
	return wanted(node) && node.contains(point.x, point.y) ? node : undefined;
}

let gesture: Gesture | undefined;
let hovered: Node | undefined;
let touchCount = 0;
/** True while the listeners run, which marks whatever they do as the player's action. */
const isDispatching = new Current(false);

const dispatch = (target: Node, event: PointerInput, below?: Node) =>
	isDispatching.during(true, () => target.dispatchEvent(event, below));

function send({ target, start, last, dragged = false }: Gesture, type: string, location: Point, below?: Node) {
	const event = new PointerInput(type, location, { x: location.x - last.x, y: location.y - last.y }, start);
	event.dragged = dragged;
	dispatch(target, event, below);
}

/** Handles the touches of one finger, and the mouse. Locations are in stage coordinates. */
export const Input = {
	/** Where the last touch began. */
	lastDown: { x: 0, y: 0 } as Point,

	/** How many touches have begun so far. */
	get touchCount() {
		return touchCount;
	},

	/** Whether a touch is in progress. */
	get isHeld() {
		return !!gesture;
	},

	/** Whether the touch has become a drag, through `takeOver`. */
	get isDragging() {
		return !!gesture?.dragged;
	},

	/** Whether a listener of a touch is running. */
	get isDispatching() {
		return isDispatching.value;
	},

	/** Returns the node that a touch at this point of the stage would go to. */
	targetAt(location: Point) {
		return hit(Stage.scene, location, (node) => !node.passesTouches && takesTouches(node)) ?? Stage.scene;
	},

	/** Begins a touch. Ends that of an earlier finger that is still down. */
	down(location: Point, timeStamp = Timer.now()) {
		if (gesture && !gesture.dragged && timeStamp - gesture.startTime < TAP_TIME) Input.up(gesture.last);
		else Input.cancel();
		touchCount++;
		Input.lastDown = location;
		const target = Input.targetAt(location);
		const event = assign(new PointerInput("touchstart", location), { timeStamp });
		event.touched = hit(Stage.scene, location, (node) => node.passesTouches || takesTouches(node)) ?? target;
		gesture = { target, startTime: timeStamp, start: location, last: location };
		dispatch(target, event);
	},

	move(location: Point) {
		if (!gesture) return Input.hover(location);
		const before = { ...gesture };
		gesture.last = location;
		send(before, "touchmove", location);
	},

	up(location: Point) {
		const ended = gesture;
		if (!ended) return;
		gesture = undefined;
		const { x, y } = ended.target.fromStage(location);
		send(ended, ended.target.activeInHierarchy && ended.target.contains(x, y) ? "touchend" : "touchcancel", location);
	},

	cancel() {
		const ended = gesture;
		gesture = undefined;
		if (ended) send(ended, "touchcancel", ended.last);
	},

	/**
	 * Turns the touch into a drag of `ancestor`. If it began on another node, that node gets a "touchcancel". The page
	 * ignores other fingers until the drag ends.
	 */
	takeOver(ancestor: Node) {
		if (!gesture) return;
		gesture.dragged = true;
		if (gesture.target === ancestor) return;
		const before = { ...gesture };
		gesture.target = ancestor;
		send(before, "touchcancel", before.last, ancestor);
	},

	hover(location: Point | undefined) {
		const top = location && hit(Stage.scene, location, (node) => takesMouse(node) || node.isBlockInputEvents);
		if (top !== hovered) {
			hovered?.dispatchEvent(new PointerInput("mouseleave", location));
			hovered = top;
			top?.dispatchEvent(new PointerInput("mouseenter", location));
		}
		top?.dispatchEvent(new PointerInput("mousemove", location));
	},

	wheel(location: Point, delta: Point) {
		const target = hit(Stage.scene, location, (node) => node.listensTo("wheel") || takesTouches(node));
		target?.dispatchEvent(new PointerInput("wheel", location, delta));
	},

	/** Sends "touchend" to a node, as if it had been tapped. */
	tap(node: Node) {
		Input.lastDown = node.toWorld();
		dispatch(node, new PointerInput("touchend", Input.lastDown));
	},

	/** @internal Cancels the touch and the hovering if their node is no longer active. */
	cancelVanished() {
		if (gesture && !gesture.target.activeInHierarchy) Input.cancel();
		if (hovered && !hovered.activeInHierarchy) Input.hover(undefined);
	},
};

// Cancel the touch at once, because the destroyed node will have no listeners in the next frame.
Node.beforeDestroy = (node) => {
	if (gesture?.target.isBelow(node)) Input.cancel();
};
