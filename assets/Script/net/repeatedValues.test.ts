/*
 * Checks how `withRequestValues` assigns a message to a request or to a page that was answered
 * earlier. The tests record requests in `RequestTracker` without a server, then pass in messages
 * whose repeated values are right, wrong (mostly 99) or 0. The order of the calls matters, because
 * each answer changes what is pending for the next.
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { headless } from "#engine/headless";
import { PendingRequest, RequestTracker } from "../core/RequestTracker";
import { resetStores } from "../core/Store";
import { withRequestValues } from "./repeatedValues";
import { kindOf } from "./requestKinds";
import type { RequestName } from "./wire/protocol";

function send(name: RequestName, ...values: number[]) {
	RequestTracker.sent(new PendingRequest(name, values, kindOf(name, values) === "action"));
}

/** Receives a war log that names `kind`, and returns the kind that the client takes it for. */
const kindIn = (kind: number) => withRequestValues("GC_UNION_WAR_ATKLOG", [[], kind])[1];

beforeAll(() => headless.start());
// Pending requests and answered pages outlive a test, and leftovers would claim the messages of
// the next one.
beforeEach(() => {
	RequestTracker.reset();
	resetStores();
});

// In the second row, 2 finds its own request, and then each 99 takes the oldest one left: 1, then
// 3.
test.each<[message: string, requested: number[], named: number[], pages: number[]]>([
	["that names its request belongs to it", [1, 2, 3], [2, 3, 1], [2, 3, 1]],
	["that names no request answers the oldest", [1, 2, 3], [2, 99, 99], [2, 1, 3]],
	["that answers no request updates the page that it names", [1, 2], [99, 99, 1], [1, 2, 1]],
	["that answers no request and names no page updates the last one", [1, 2], [99, 99, 1, 99], [1, 2, 1, 2]],
	["that answers no request updates the page whose answer had the same values", [1, 2], [8, 9, 8], [1, 2, 1]],
	["that names an unknown page changes no other one", [1], [1, 2, 3, 1], [1, 2, 3, 1]],
	["that answers no request stays as it is before the first one", [], [3], [3]],
])("a message %s", (_, requested, named, pages) => {
	for (const kind of requested) send("CG_UNION_WAR_ATKLOG", kind);
	expect(named.map(kindIn)).toEqual(pages);
});

test("while a page is pending, a message that names a loaded page belongs to that one, but 0 is no name", () => {
	const request = (kind: number, named: number) => {
		send("CG_UNION_WAR_ATKLOG", kind);
		return kindIn(named);
	};
	// The second message names page 1, so request 2 stays pending until the third.
	expect([request(1, 1), request(2, 1), kindIn(2)]).toEqual([1, 1, 2]);
	// The answer 0 doesn't mark page 0 as named, so the next 0 falls to the pending request 3.
	expect([request(0, 0), request(3, 0)]).toEqual([0, 3]);
});

test("a late answer belongs to its request, even without pings", () => {
	send("CG_UNION_WAR_ATKLOG", 1);
	headless.step(5000);
	expect(kindIn(99)).toBe(1);
});

test("a message that was sent before a request doesn't answer it", () => {
	const ping = () => send("CG_UNION_WAR_TIME");
	ping();
	RequestTracker.pingAnswered();
	send("CG_UNION_WAR_ATKLOG", 1);
	expect(kindIn(1)).toBe(1);
	ping();
	send("CG_UNION_WAR_ATKLOG", 2);
	expect(kindIn(1)).toBe(1);
	// This ping left before request 2, so its answer must not end that request: 99 still becomes
	// 2.
	RequestTracker.pingAnswered();
	expect(kindIn(99)).toBe(2);
});

test("all parts of an answer belong to the same request", () => {
	for (const filter of [1, 2]) send("CG_WAR_REPORT_QUERY", 4, filter);
	const part = (isLast: number) => withRequestValues("GC_WAR_REPORT_QUERY", [[], isLast, 3, 99, 99]);
	// Flag 0 keeps the first request pending, and the first flag 1 completes it, so the last part
	// gets filter 2.
	expect([part(0), part(1), part(1)]).toEqual([
		[[], 0, 3, 4, 1],
		[[], 1, 3, 4, 1],
		[[], 1, 3, 4, 2],
	]);
});

test("a page that an action has changed isn't taken for the next one that the server sends by itself", () => {
	const prize = (star: number) => withRequestValues("GC_BARTASK_CHOOSE_REWARD", [0, {}, star])[2];
	send("CG_BARTASK_CHOOSE_REWARD", 203, 3);
	// 99 takes the 3 of the pending action. No page is kept for an action, so 1 and 2 stay as they
	// are.
	expect([99, 1, 2].map(prize)).toEqual([3, 1, 2]);
});
