import { beforeAll, beforeEach, expect, test } from "vitest";
import { Node, Stage, Timer } from "#engine";
import { headless } from "#engine/headless";
import { Fence } from "./Fence";
import { Pages } from "./Pages";
import { Tap } from "./Tap";

const TRIP = 1000;
/** As long as a double tap can't be one. */
const LATER = 400;
let button: Node;
let log: string[];

const ask = () => {
	log.push("ask");
	Tap.asked();
};
const tap = (act = ask) => Tap.run(button, act);
const hear = (read = () => {}) => Tap.heard(read);
/** In each frame the world does so. */
const fence = () => Fence.isDue && Fence.sent();
const answerFence = () => hear(Fence.answered);
/** Where no fence tells, what comes within a moment is one answer. */
const hearAll = () => [hear(), headless.step(100)];
function answerFences(count: number) {
	for (let i = 0; i < count; i++) {
		Fence.sent();
		answerFence();
	}
}
function beat(...answers: number[]) {
	for (const count of answers) {
		Fence.beat();
		if (count > 0) hear(Fence.beaten);
	}
}

beforeAll(() => headless.start());
beforeEach(() => {
	Tap.forgetAll();
	headless.step(LATER);
	Pages.reset();
	Fence.reset();
	answerFences(2);
	button = Stage.scene.addChild(new Node("button"));
	log = [];
	Tap.finger = () => ({ x: 0, y: 0 });
});

test.each<[what: string, between: () => unknown, asks: number]>([
	["at once", () => {}, 1],
	["before the answer", () => [fence(), headless.step(10_000)], 1],
	["after other messages, and the answer to an older fence", () => [headless.step(LATER), hear(), answerFence()], 1],
	["after the answer", () => [fence(), headless.step(LATER), hear(), answerFence()], 2],
	["after an answer that never came", () => headless.step(15_000), 2],
	["after the line was lost", () => [headless.step(LATER), Tap.forgetAll()], 2],
	["when the row shows another item", () => [headless.step(LATER), Tap.forget(button)], 2],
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

test.each([
	["answers no fence", () => Fence.reset()],
	["has left one out", () => [Fence.sent(), headless.step(15_100)]],
])("where a server %s, any message frees the button, but lets no double tap through", (_, begin) => {
	begin();
	tap();
	headless.step(50);
	hear();
	tap();
	headless.step(LATER);
	tap();
	expect(log).toEqual(["ask", "ask"]);
});

test("a server that has left a fence out is tried singly, and trusted again after ten answers", () => {
	const sent: boolean[] = [];
	const askAgain = () => {
		tap();
		sent.push(Fence.isDue);
		fence();
		headless.step(LATER);
		hearAll();
	};
	Fence.sent();
	headless.step(15_100);
	for (const _ of [1, 2]) askAgain();
	answerFence();
	answerFences(1);
	for (const _ of [1, 2]) askAgain();
	answerFence();
	expect(sent).toEqual([true, false, true, false]);
	expect(log).toHaveLength(4);
	answerFences(6);
	for (const _ of [1, 2]) askAgain();
	expect(log).toHaveLength(5);
});

test.each<[after: string, before: () => void, isGivenUp: boolean]>([
	["ten fences in a row", () => answerFences(8), true],
	["each heart beat", () => beat(1, 1), true],
	["one heart beat of two", () => beat(1, 0), false],
	["four heart beats, each when the next was under way", () => beat(0, 1, 1, 1, 1), true],
	["two fences", () => {}, false],
	[
		"ten fences, with one left out between them",
		() => [answerFences(4), Fence.sent(), headless.step(15_100), answerFences(4)],
		false,
	],
])("a silent line is given up after 15 s only if the server has answered %s", (_, before, isGivenUp) => {
	before();
	const isDeadAfter = (time: number) => {
		for (let passed = 0; passed < time; passed += 100) {
			headless.step(100);
			fence();
		}
		return Fence.isLineDead;
	};
	const states = [isDeadAfter(14_900)];
	// The page has rested.
	Fence.woke();
	expect([...states, isDeadAfter(14_900), isDeadAfter(200)]).toEqual([false, false, isGivenUp]);
});

test("where the server has answered one fence, any message frees the button; the second is tried", () => {
	Fence.reset();
	answerFences(1);
	tap();
	expect(Fence.isDue).toBe(true);
	fence();
	headless.step(LATER);
	hearAll();
	tap();
	expect(log).toHaveLength(2);
});

test("where no fence tells, all that comes within a moment answers the tap", () => {
	Fence.reset();
	const isAboutTap: boolean[] = [];
	const hearOne = () => hear(() => isAboutTap.push(!!Tap.current));
	tap();
	hearOne();
	hearOne();
	headless.step(100);
	hearOne();
	expect(isAboutTap).toEqual([true, true, false]);
});

test("what comes under the finger after a tap, or changes there, is not meant by it", () => {
	const other = Stage.scene.addChild(new Node("other"));
	const tapOther = (shownAt = Timer.currentTime) => Tap.run(other, () => log.push("other"), { shownAt });
	tap();
	headless.step(100);
	tapOther(0);
	fence();
	headless.step(TRIP);
	answerFence();
	tapOther();
	Tap.finger = () => ({ x: 300, y: 0 });
	tapOther();
	Tap.pause(other);
	tapOther();
	headless.step(400);
	tapOther();
	expect(log).toEqual(["ask", "other", "other"]);
});

test("what has come under the finger can be tapped once it has been seen, however long the tap before goes on waiting", () => {
	const other = Stage.scene.addChild(new Node("other"));
	const tapOther = (shownAt: number) => Tap.run(other, () => log.push("other"), { shownAt });
	tap();
	headless.step(TRIP);
	const shownAt = Timer.currentTime;
	for (const time of [100, 50, 100]) {
		headless.step(time);
		tapOther(shownAt);
		log.push("");
	}
	expect(log).toEqual(["ask", "", "", "other", ""]);
});

test("an answer to a tap's question covers what lay beneath until the deed has its own and the finger rests", () => {
	const [yes, beneath] = ["yes", "beneath"].map((name) => Stage.scene.addChild(new Node(name)));
	const tapBeneath = () => Tap.run(beneath, () => log.push("beneath"), { shownAt: 0 });
	let confirm = () => {};
	Pages.fill("page", () => Pages.asked("GC_PAGE", "page", ask));
	tap(() => {
		confirm = Tap.carry(() => [ask(), Pages.done()]);
	});
	headless.step(LATER);
	Tap.run(yes, () => [yes.destroy(), confirm()]);
	fence();
	headless.step(TRIP);
	tapBeneath();
	// The page is asked for again, which nobody waits for.
	answerFence();
	tapBeneath();
	expect(log).toEqual(["ask", "ask"]);
	headless.step(LATER);
	tapBeneath();
	expect(log).toEqual(["ask", "ask", "beneath"]);
});

test("a tap knows that it is answered while its page is asked for again, until it asks something else", () => {
	let current: Tap | undefined;
	tap(() => {
		ask();
		current = Tap.current;
	});
	Pages.fill("page", () => Pages.asked("GC_PAGE", "page", ask));
	Pages.done();
	fence();
	answerFence();
	const { isAnswered, isUnderWay } = current ?? {};
	expect([isAnswered, isUnderWay]).toEqual([true, true]);
	hear(ask);
	expect(current?.isAnswered).toBe(false);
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
	fence();
	headless.step(TRIP);
	hear(() => Tap.during(new Promise<void>((resolve) => (loaded = resolve))));
	answerFence();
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
	hear(ask);
	Tap.onWait = undefined;
	expect(told).toEqual([true, true, true]);
});
