/*
 * Checks when a button that may cost something accepts a tap, using simulated touches and a
 * controlled clock. Before each test, the set-up taps a window that covers `pay`, removes it and
 * waits 500 ms, so that the button is still new to the player. Clicks that count end up in `log`,
 * which `tapsUntilPaid` and the expectations read. `TouchHistory` keeps its places from one test
 * to the next, so the set-up also has to outlast old touches.
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { Button, Input, Label, Node, Sprite, Stage, Timer } from "#engine";
import { headless } from "#engine/headless";
import { ItemId } from "../configs/ItemId";
import { PriceCom } from "../ui/bag/PriceCom";
import { ButtonFace } from "../ui/kit/ButtonFace";
import "../ui/kit/kit";
import { TouchHistory } from "./TouchHistory";

/**
 * In milliseconds. Two taps at this rhythm lie on either side of the 900 ms reading time: 500 ms
 * after a change is too early, 1000 ms is enough.
 */
const RHYTHM = 500;
let page: Node;
let pay: Node;
let window: Node;
let log: string[];

function add(name: string, x: number, width: number, parent: Node) {
	const node = parent.addChild(new Node(name));
	node.setPosition(x, 0);
	node.setContentSize(width, 60);
	node.addComponent(Button);
	node.on("click", () => log.push(name));
	return node;
}

/** `aside` is the distance from the middle of the button, in pixels. */
function tap(aside = 0, timeStamp = Timer.now()) {
	const { x, y } = pay.toWorld(pay.middle);
	Input.down({ x: x + aside, y }, timeStamp);
	Input.up({ x: x + aside, y });
}

/** Returns how many taps at one place are needed until one counts. */
function tapsUntilPaid(rhythm = RHYTHM) {
	const before = log.length;
	for (let taps = 1; taps < 10; taps++) {
		tap();
		if (log.length > before) return taps;
		headless.step(rhythm);
	}
	return Infinity;
}

function dragAcross() {
	tap();
	const { x, y } = pay.toWorld(pay.middle);
	Input.down({ x, y });
	Input.move({ x: x + 200, y });
	Input.up({ x: x + 200, y });
	headless.step(100);
}

/** Taps two places in turn. The button appears after the last tap. */
function tapInTurn() {
	pay.active = false;
	for (const aside of [0, 200, 0, 200]) {
		tap(aside);
		headless.step(100);
	}
	pay.active = true;
}

function hideForAMoment() {
	pay.active = false;
	headless.step(100);
	pay.active = true;
}

beforeAll(() => headless.start());
beforeEach(() => {
	Stage.scene.destroyAllChildren();
	log = [];
	page = Stage.scene.addChild(new Node("page"));
	page.setContentSize(700, 500);
	page.isBlockInputEvents = true;
	pay = add("pay", 0, 100, page);
	pay.getOrAddComponent(Button).careful = true;
	window = add("window", 0, 600, page);
	// Longer than `PAUSE` (1200 ms), so that a touch from the previous test no longer affects what
	// the player has seen.
	headless.step(2000);
	// Tap the window, which then closes and uncovers the button.
	tap();
	log = [];
	window.destroy();
	headless.step(RHYTHM);
});

test("if a player taps the same place again and again, a price counts only after 0.9 s", () => {
	expect(tapsUntilPaid()).toBe(2);
	headless.step(RHYTHM);
	expect(tapsUntilPaid(), "the button has stood there all the time").toBe(1);
});

// The deciding tap is 40 pixels from the middle, inside the button and within `SAME_SIGHT` (70) of
// the set-up's tap. The pause of 700 ms plus the set-up's 500 just reaches `PAUSE`. The tap at -72
// is beyond 70 pixels, so it begins a new place, and the tap at -40 then belongs to that one.
test.each<[what: string, between: () => void, pays: boolean]>([
	["pauses", () => headless.step(700), true],
	["has tapped another place before", () => tap(200), true],
	["taps with two thumbs in turn", tapInTurn, false],
	["has tapped just beside the button before", () => [tap(-72), headless.step(100)], true],
	["has scrolled", dragAcross, true],
	["goes on tapping", () => {}, false],
])("whether a player can pay at once who %s", (_, between, pays) => {
	between();
	tap(-40);
	expect(log).toEqual(pays ? ["pay"] : []);
});

test.each<[what: string, change: () => void]>([
	["a button that costs something from now on", () => TouchHistory.contentChanged(pay)],
	["a row that shows another item", () => TouchHistory.contentChanged(page)],
	["a button that was hidden", hideForAMoment],
])("%s can only be used after 0.9 s", (_, change) => {
	headless.step(2000);
	tap();
	change();
	headless.step(RHYTHM);
	expect(tapsUntilPaid()).toBe(2);
});

test("if the page was busy, the time of the touch counts, not the time when it is handled", () => {
	// This is 500 + 300 = 800 ms after the window closed, so too early, although the tap is
	// handled at 1100 ms.
	const cameDownAt = Timer.now() + 300;
	headless.step(600);
	tap(0, cameDownAt);
	expect(log).toEqual([]);
});

test("a half-transparent button does not count as new at each tap", () => {
	pay.opacity = 90;
	expect(tapsUntilPaid()).toBe(2);
});

test("a disabled button tells the reason at once", () => {
	const Background = pay.addChild(new Node()).addComponent(Sprite);
	pay.addComponent(ButtonFace, { Background, isShut: true });
	expect(tapsUntilPaid()).toBe(1);
});

test.each([
	["is paid there", undefined, 2],
	["only leads to a question", false, 1],
])("a button with a price that %s", (_, careful, taps) => {
	const price = pay.addChild(new Node());
	const [icon, num] = [price.addComponent(Sprite), price.addComponent(Label)];
	price.addComponent(PriceCom, { icon, num }).price = { id: ItemId.diamonds, cnt: 5 };
	pay.getOrAddComponent(Button).careful = careful;
	// The first tap comes about 950 ms after the window closed, so the uncovering no longer
	// matters and a refusal must come from the price just added.
	headless.step(450);
	expect(tapsUntilPaid()).toBe(taps);
});

test("quick buttons and free ones react at once", () => {
	pay.getOrAddComponent(Button).quick = true;
	expect(tapsUntilPaid()).toBe(1);
	// The last tap hit `pay` and not `window`, so `appearedAt` returns -Infinity and there is
	// nothing to wait for.
	expect(TouchHistory.readableAt(window)).toBeUndefined();
});
