/*
 * Plays a client and its server by hand and checks which queries go out again after a change.
 * Every case starts with a shop screen whose two queries are done. The helpers send requests and
 * feed in messages, and `sent` collects query keys only: those that a case sends itself as well as
 * the refetches. A ping's answer completes what was sent before it, so it decides when an action
 * counts as carried out.
 */
import { beforeEach, expect, test } from "vitest";
import { Queries } from "./Queries";
import { PendingRequest, RequestTracker } from "./RequestTracker";

let sent: string[];
let isVisible: boolean;

function send(key: string) {
	const request = new PendingRequest(key);
	sent.push(key);
	RequestTracker.sent(request);
	return request;
}
/**
 * The resend must bypass `querySent`: outside of `load`, that would drop the place's other query
 * for GC_DATA.
 */
const sendQuery = (key: string) => Queries.querySent(send(key), "GC_DATA", () => send(key));

function act() {
	const action = new PendingRequest("CG_ACTION", [], true);
	RequestTracker.sent(action);
	Queries.actionSent(action);
}

function receive(message: string, handler = () => {}) {
	Queries.readMessage(message, handler);
	Queries.refetchStale();
}

const ping = () => RequestTracker.sent(new PendingRequest("CG_UNION_WAR_TIME"));
const receivePing = () => receive("GC_UNION_WAR_TIME", RequestTracker.pingAnswered);
const answerAll = () => [ping(), receivePing()];
const otherPlayerActs = () => receive("GC_NEWS", Queries.invalidate);
const loadShop = () => Queries.load("shop", () => ["one", "two"].forEach(sendQuery));
const loadTab = (key: string) => Queries.load("tab", () => sendQuery(key));

beforeEach(() => {
	sent = [];
	isVisible = true;
	Queries.isVisible = () => isVisible;
	RequestTracker.reset();
	Queries.reset();
	// Tells the tracker that pings are answered. Until then it couldn't order an action and a
	// message by them.
	answerAll();
	loadShop();
	answerAll();
	sent = [];
});

// Where the data is older, a ping is still open before the action, so GC_DATA leaves both queries
// stale.
test.each<[what: string, happens: () => void, refetched: string[]]>([
	["an action, once the server has carried it out", () => [act(), receive("GC_OTHER"), answerAll()], ["one", "two"]],
	["no action with whose answer the data has come", () => [act(), receive("GC_DATA"), answerAll()], []],
	[
		"an action, if the data that has come is older",
		() => [ping(), act(), receive("GC_DATA"), receivePing(), answerAll()],
		["one", "two"],
	],
	[
		"no action that follows from the answer to a query",
		() => [sendQuery("one"), receive("GC_DATA", act), answerAll()],
		["one"],
	],
	[
		"an action on a screen with two places that load the same",
		() => [loadTab("one"), act(), answerAll()],
		["one", "one", "two"],
	],
	[
		"an action after the player has turned a page",
		() => [sendQuery("three"), answerAll(), act(), answerAll()],
		["three", "three"],
	],
	["another player's action", otherPlayerActs, ["one", "two"]],
	[
		"another player's action, but not for each further message that comes with the refetch",
		() => [
			otherPlayerActs(),
			receive("GC_DATA"),
			otherPlayerActs(),
			receive("GC_DATA"),
			otherPlayerActs(),
			answerAll(),
		],
		["one", "two"],
	],
	[
		"an action that is sent together with the query",
		() => [loadShop(), act(), receive("GC_DATA"), answerAll()],
		["one", "two", "one", "two"],
	],
	[
		"no news that comes before the answer to a query",
		() => [loadShop(), otherPlayerActs(), answerAll()],
		["one", "two"],
	],
	[
		"an action on the screen that covers it, when it becomes visible",
		() => {
			isVisible = false;
			act();
			answerAll();
			// A refetch while the screen was hidden would stand before this mark.
			sent.push("visible");
			isVisible = true;
			Queries.refetchStale();
		},
		["visible", "one", "two"],
	],
])("a screen's data is refetched after %s", (_, happens, refetched) => {
	happens();
	expect(sent).toEqual(refetched);
});
