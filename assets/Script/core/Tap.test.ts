/*
 * Plays touches on a headless stage and checks in `log` which of them `Tap` lets through. Buttons
 * log a name or send a request that belongs to the running tap, and `ping` and `answer` complete
 * the exchange. The tests move the clock by hand, so that the age of a button, the gap between
 * taps and pending work can be told apart.
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { Input, Node, Stage, Timer } from "#engine";
import { headless } from "#engine/headless";
import "../ui/kit/kit";
import { PendingRequest, RequestTracker } from "./RequestTracker";
import { Tap } from "./Tap";

const ROUND_TRIP = 1000;
/** In milliseconds. A second tap after this time is no double tap. */
const LATER = 400;
let button: Node;
let log: string[];

function send(name = "CG_BUY", isAction = true) {
	const request = new PendingRequest(name, [], isAction);
	log.push(name);
	RequestTracker.sent(request);
	Tap.track(request);
}
const query = () => send("CG_QUERY", false);
const ping = () => RequestTracker.sent(new PendingRequest("CG_UNION_WAR_TIME"));
const answer = (read = () => {}) => {
	// Reading comes first, because `Tap.readMessage` finds the sender through a request that is
	// still pending.
	Tap.readMessage(read);
	RequestTracker.pingAnswered();
};

function addButton(name: string, act: () => void, isQuick = false) {
	const node = Stage.scene.addChild(new Node(name));
	node.setContentSize(100, 60);
	node.on("touchend", () => Tap.run(node, act, { isQuick }));
	return node;
}

/** Adds a button that the player has seen. */
function addSeenButton(...button: Parameters<typeof addButton>) {
	const node = addButton(...button);
	headless.step(200);
	return node;
}

/** Taps the place where `addButton` puts a button, or a place `aside` pixels beside it. */
function tap(aside = 0, timeStamp = Timer.now()) {
	const place = Stage.scene.toWorld({ x: aside, y: 0 });
	// An older `timeStamp` plays a touch that a busy page handles late.
	Input.down(place, timeStamp);
	Input.up(place);
}

beforeAll(() => headless.start());
beforeEach(() => {
	Stage.scene.destroyAllChildren();
	RequestTracker.reset();
	ping();
	RequestTracker.pingAnswered();
	// `Tap` remembers its latest tap across tests; this wait exceeds its 350 ms for double taps.
	headless.step(2000);
	// Tap another place first. Otherwise, the first tap of the test could be ignored, because its button has just
	// appeared.
	tap(600);
	log = [];
});

// The waits of 10 and 15 s lie on either side of the time after which an unanswered request stops
// locking its button. `LATER` exceeds the 350 ms of a double tap, so that rule can't decide those
// cases.
test.each<[when: string, between: () => unknown, requests: number]>([
	["at once", () => {}, 1],
	["before the answer", () => headless.step(10_000), 1],
	["after the answer", () => [ping(), headless.step(LATER), answer()], 2],
	["after a request that got no answer", () => headless.step(15_000), 2],
	["after the connection was lost", () => [headless.step(LATER), RequestTracker.reset()], 2],
	["after the row shows another item", () => [headless.step(LATER), Tap.unlock(button)], 2],
])("a second tap on a button %s", (_, between, requests) => {
	button = addSeenButton("buy", send);
	tap();
	between();
	tap();
	expect(log).toHaveLength(requests);
});

test("a query or a load locks its button only until the player taps something else", () => {
	addButton("open", query);
	addSeenButton("other", () => log.push("other")).x = 300;
	tap();
	headless.step(LATER);
	tap();
	// "other" is now the latest tap, so the query no longer locks "open", though it is still
	// pending.
	tap(300);
	headless.step(LATER);
	tap();
	expect(log).toEqual(["CG_QUERY", "other", "CG_QUERY"]);
});

test("each tap on a quick button counts, but those on what takes its place only after 0.9 s or a pause", () => {
	const levelUp = addSeenButton("level up", send, true);
	for (let taps = 0; taps < 3; taps++) {
		tap();
		headless.step(150);
	}
	ping();
	answer();
	levelUp.destroy();
	for (const [name, ignored] of Object.entries({ evolve: 6, pause: 3 })) {
		const button = addButton(name, () => log.push(name), true);
		for (let taps = 0; taps < ignored; taps++) {
			headless.step(150);
			tap();
		}
		// The seventh tap on "evolve" comes 1050 ms after it was added. "pause" accepts one after
		// 3 × 150 + 400 = 850 ms, because a gap of 400 ms ends the quick tapping, which each
		// ignored tap had prolonged.
		headless.step(ignored < 6 ? LATER : 150);
		tap();
		button.destroy();
	}
	expect(log).toEqual(["CG_BUY", "CG_BUY", "CG_BUY", "evolve", "pause"]);
});

test("a double tap counts once, even if a busy page handles the second touch late", () => {
	addSeenButton("buy", send);
	tap();
	ping();
	answer();
	// Within the 350 ms of a double tap, though the touch is handled only after 400 ms.
	const touchedAt = Timer.now() + 150;
	headless.step(LATER);
	tap(0, touchedAt);
	expect(log).toEqual(["CG_BUY"]);
	headless.step(LATER);
	tap();
	expect(log).toEqual(["CG_BUY", "CG_BUY"]);
});

test("nobody can aim at a button that has just appeared, wherever it is", () => {
	addButton("donate", send).x = 300;
	const touchedAt = Timer.now() + 300;
	headless.frame(400);
	tap(300, touchedAt);
	expect(log, "a busy page had not drawn it yet").toEqual([]);
	headless.step(100);
	tap(300);
	expect(log).toEqual([]);
	headless.step(100);
	tap(300);
	expect(log).toEqual(["CG_BUY"]);
});

test("what appears under the finger ignores taps for a moment, however long the player has waited for it", () => {
	addSeenButton("open", send);
	tap();
	ping();
	// After five seconds, the first tap is too old for a double tap, so only the age of the new
	// button holds back the next ones.
	headless.step(5 * ROUND_TRIP);
	answer(() => addButton("window", () => log.push("window")));
	headless.step(100);
	tap();
	const touchedAt = Timer.now();
	headless.step(200);
	tap(0, touchedAt);
	expect(log, "a busy page has handled the second touch late").toEqual(["CG_BUY"]);
	tap();
	expect(log).toEqual(["CG_BUY", "window"]);
});

test("after the answer to a dialog, nothing beneath it reacts until the action is carried out", () => {
	let confirm = () => {};
	const buy = addButton("buy", () => {
		// The bound `send` runs for two taps, this one and the one on "yes", and its request is
		// pending for both.
		confirm = Tap.bind(send);
	});
	buy.x = 300;
	addButton("beneath", () => log.push("beneath"));
	const yes = addSeenButton("yes", () => {
		yes.destroy();
		confirm();
	});
	tap(300);
	headless.step(LATER);
	tap();
	ping();
	for (let taps = 0; taps < 2; taps++) {
		// One second rules out a double tap: the taps are ignored because "yes" is gone while its
		// action is pending.
		headless.step(ROUND_TRIP);
		tap();
	}
	expect(log).toEqual(["CG_BUY"]);
	answer();
	headless.step(LATER);
	tap();
	expect(log).toEqual(["CG_BUY", "beneath"]);
});

test("what the answer sends or loads belongs to the tap, and detached requests to none", async () => {
	let loaded = () => {};
	addSeenButton("draw", send);
	tap();
	ping();
	headless.step(ROUND_TRIP);
	answer(() => Tap.trackPromise(new Promise<void>((resolve) => (loaded = resolve))));
	tap();
	expect(log).toHaveLength(1);
	loaded();
	// Lets the promise's callbacks run, which mark the load as settled.
	await headless.run();
	tap();
	expect(log).toHaveLength(2);
	RequestTracker.reset();
	// `detached` runs `query` without a current tap, so nothing becomes pending. It still marks
	// the tap as having sent something, which is enough to ignore the double tap 150 ms later.
	addButton("select", () => Tap.detached(query));
	headless.step(LATER);
	tap();
	expect(Tap.isAnyPending).toBe(false);
	headless.step(150);
	tap();
	expect(log, "a double tap would undo the selection").toHaveLength(3);
});
