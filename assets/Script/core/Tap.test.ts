import { beforeAll, beforeEach, expect, test } from "vitest";
import { Node, Stage, Timer } from "#engine";
import { headless } from "#engine/headless";
import { RoundTrip } from "./RoundTrip";
import { Tap } from "./Tap";

const TRIP = 1000;
let button: Node;
let log: string[];

const ask = () => {
	log.push("ask");
	Tap.asked();
};
const tap = (act = ask) => Tap.run(button, act);
const hear = (read = () => {}) => Tap.heard(read);

beforeAll(() => headless.start());
beforeEach(() => {
	Tap.forgetAll();
	RoundTrip.reset();
	button = Stage.scene.addChild(new Node("button"));
	log = [];
	Tap.finger = () => ({ x: 0, y: 0 });
	RoundTrip.beat();
	headless.step(TRIP);
	RoundTrip.echo();
});

test.each<[what: string, between: () => unknown, asks: number]>([
	["at once", () => {}, 1],
	["before the answer", () => headless.step(TRIP), 1],
	["after a message that was on its way before", () => [headless.step(200), hear(), headless.step(200)], 1],
	["after the answer", () => [headless.step(TRIP), hear()], 2],
	["after an answer that never came", () => headless.step(5000), 2],
	["after the line was lost", () => [headless.step(400), Tap.forgetAll()], 2],
	["when the row shows another item", () => [headless.step(400), Tap.forget(button)], 2],
])("a second tap %s", (_, between, asks) => {
	tap();
	between();
	tap();
	expect(log).toHaveLength(asks);
});

test("a screen that has left frees its button, unless the tap has asked for more than its contents", () => {
	let leave = () => {};
	const open = () => {
		leave = Tap.filling(ask);
	};
	for (const deed of [open, () => [ask(), open()], () => [open(), ask()]]) {
		const node = Stage.scene.addChild(new Node("other"));
		const again = () => Tap.run(node, deed);
		log = [];
		again();
		headless.step(400);
		leave();
		again();
		expect(log).toHaveLength(2);
	}
});

test("a request that has no answer makes the next one wait no longer", () => {
	RoundTrip.beat();
	RoundTrip.echo();
	Tap.asked();
	headless.step(2000);
	tap();
	headless.step(400);
	hear();
	tap();
	expect(log).toEqual(["ask", "ask"]);
});

test("a quick answer does not let a double tap through", () => {
	RoundTrip.reset();
	tap();
	headless.step(50);
	hear();
	tap();
	headless.step(350);
	tap();
	expect(log).toEqual(["ask", "ask"]);
});

test("what comes under the finger after a tap, or changes there, is not meant by it", () => {
	const other = Stage.scene.addChild(new Node("other"));
	const tapOther = (shownAt = Timer.currentTime) => Tap.run(other, () => log.push("other"), { shownAt });
	tap();
	headless.step(100);
	tapOther(0);
	headless.step(TRIP);
	hear();
	tapOther();
	Tap.finger = () => ({ x: 300, y: 0 });
	tapOther();
	Tap.pause(other);
	tapOther();
	headless.step(400);
	tapOther();
	expect(log).toEqual(["ask", "other", "other"]);
});

test("a question aside holds the button no longer than a double tap lasts", () => {
	const choose = () => Tap.aside(ask);
	tap(choose);
	tap(choose);
	headless.step(400);
	tap(choose);
	expect(log).toEqual(["ask", "ask"]);
});

test("taps that ask nothing, and quick ones, all count", () => {
	for (let taps = 0; taps < 3; taps++) tap(() => log.push("tick"));
	for (let taps = 0; taps < 3; taps++) Tap.run(button, ask, { isQuick: true });
	expect(log).toEqual(["tick", "tick", "tick", "ask", "ask", "ask"]);
});

test("what a dialog, a load or the answer itself asks later belongs to the tap", async () => {
	let confirm = () => {};
	let loaded = () => {};
	tap(() => {
		confirm = Tap.carry(ask);
	});
	tap(() => log.push("again"));
	confirm();
	tap();
	headless.step(TRIP);
	hear(() => Tap.during(new Promise<void>((resolve) => (loaded = resolve))));
	tap();
	loaded();
	await headless.run();
	tap();
	expect(log).toEqual(["again", "ask", "ask"]);
});

test("each wait of a tap is told, and the answer to its own question is part of it", async () => {
	const told: boolean[] = [];
	Tap.onWait = ({ isLast }) => told.push(isLast);
	let confirm = () => {};
	tap(() => {
		Tap.during(Promise.resolve());
		confirm = Tap.carry(ask);
	});
	await headless.run();
	Tap.run(Stage.scene.addChild(new Node("yes")), confirm);
	Tap.onWait = undefined;
	expect(told).toEqual([true, true]);
});
