// The bot's touches. To save time, the game runs in long frames.
import { Assets, EditBox, Input, type Node, type Point } from "#engine";
import { headless } from "#engine/headless";
import { settled } from "../../server/testing/InProcessSocket";
import { GLANCE, isNew } from "../glance";
import { isInReach, locate, middleOf, scrollIntoView, shownBelow } from "../scenes/locate";
import type { Path } from "../scenes/Scene";
import { dotsOf, front, hasPopup, offers, ownerOf } from "./observe";

const A_MOMENT = 750;
/** How often `until` tries by default before it gives up. */
const MAX_TRIES = 80;
const ASIDE = { x: 20, y: 400 };
/**
 * Before a tap that is less than `SAME_PLACE` pixels from the last one, the bot waits for `A_LOOK` milliseconds, as a
 * player would look first.
 */
const [SAME_PLACE, A_LOOK] = [80, 900];
let lastTouch: Point = ASIDE;
export const WAYS_OUT =
	/^(btnBack|backBtn|img_biaotidi|btnbackNode|back|closeBtn|close|btnClose|fanhuiBtn|fanhuiButton|btn_fanhui|btnfanhui|btnCancel)$/;

export async function wait(milliseconds = A_MOMENT, frames = 3) {
	for (let frame = 0; frame < frames; frame++) {
		await settled();
		await Assets.idle();
		headless.frame(milliseconds / frames);
	}
}

/** Calls `act` until the condition is true. Throws an error after too many tries, because the player is stuck. */
export async function until(
	what: string,
	condition: () => unknown,
	act: () => Promise<unknown> = wait,
	most = MAX_TRIES,
) {
	for (let tries = 0; !condition(); tries++) {
		if (tries === most) throw new Error(`a dead end: waited in vain for ${what}`);
		await act();
	}
}

export async function touch(place: Node | Point) {
	// The first of the two frames draws the node, if it is new.
	if ("middle" in place && isNew(place)) await wait(2 * GLANCE, 2);
	const point = "middle" in place ? middleOf(place) : place;
	if (Math.hypot(point.x - lastTouch.x, point.y - lastTouch.y) < SAME_PLACE) await wait(A_LOOK, 1);
	lastTouch = point;
	Input.down(point);
	Input.up(point);
	await wait();
}

export function stepBack(panel = front()) {
	const ways = panel ? shownBelow(panel).filter((node) => WAYS_OUT.test(node.name) && node.listensTo("touchend")) : [];
	return touch(ways.findLast(isInReach) ?? ASIDE);
}

export const closePopups = () => until("the news to close", () => !hasPopup(), stepBack);

export const backTo = (path: Path) => until(`the way back to "${path}"`, () => offers(path), stepBack);

async function reach(path: Path) {
	const find = () => {
		const nodes = locate(path);
		if (nodes.length > 0 && !nodes.some(isInReach)) scrollIntoView(nodes[0]);
		return nodes.find(isInReach);
	};
	let node: Node | undefined;
	await until(
		`"${path}"`,
		() => (node = find()),
		() => (hasPopup() ? stepBack() : wait()),
	);
	return node as Node;
}

export async function tap(...paths: Path[]) {
	for (const path of paths) await touch(await reach(path));
}

/** If the first path can be tapped, taps it and then the others. */
export async function tapIf(path: Path, ...then: Path[]) {
	await closePopups();
	if (!offers(path)) return false;
	await tap(path, ...then);
	return true;
}

export async function bringInReach(node: Node) {
	if (isInReach(node)) return true;
	scrollIntoView(node);
	await wait(250, 1);
	return node.activeInHierarchy && isInReach(node);
}

/** Finds the first red dot at this path or below it, and taps the node to which the dot belongs. */
export async function tapDot(path: Path) {
	await closePopups();
	const owner = locate(path).flatMap(dotsOf).map(ownerOf).at(0);
	if (!owner || !(await bringInReach(owner))) return false;
	await touch(owner);
	return true;
}

export async function hold(path: Path, milliseconds: number) {
	const point = middleOf(await reach(path));
	Input.down(point);
	await wait(milliseconds, milliseconds / 250);
	Input.up(point);
	await wait();
}

/** Confirms a dialog, if one is open. */
export const agree = () => tapIf("AlertPanel/btnConfirm");

/** Returns a function that types the texts into the inputs of the front window. */
export const write =
	(...texts: string[]) =>
	async () => {
		const inputs = front()?.getComponentsInChildren(EditBox) ?? [];
		for (const [at, text] of texts.entries()) {
			if (!inputs[at]) throw new Error(`nowhere to write "${text}"`);
			inputs[at].type(text);
			inputs[at].blur();
		}
		await wait();
	};
