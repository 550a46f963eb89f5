/*
 * Checks on a simulated clock how pings and timeouts decide which requests are still pending and
 * when a connection is lost. Time passes only through `headless.step`, so the limits can be tested
 * from both sides. The tracker is shared by all tests, so each starts with no open requests and a
 * server known to answer pings.
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { headless } from "#engine/headless";
import { PendingRequest, RequestTracker } from "./RequestTracker";
import { resetStores } from "./Store";

function send(name: string, ...values: unknown[]) {
	const request = new PendingRequest(name, values);
	RequestTracker.sent(request);
	return request;
}
const ping = () => send("CG_UNION_WAR_TIME");

beforeAll(() => headless.start());
beforeEach(() => {
	RequestTracker.reset();
	ping();
	RequestTracker.pingAnswered();
});

test("the answer to a ping completes all requests before it, and no later one", () => {
	const first = send("CG_BUY");
	expect(RequestTracker.isPingDue).toBe(true);
	ping();
	expect(RequestTracker.isPingDue).toBe(false);
	const second = send("CG_BUY");
	expect(RequestTracker.mayBeDone(first)).toBe(true);
	expect(RequestTracker.mayBeDone(second)).toBe(false);
	// The second request is 10 s old when the ping is answered, so it is still pending. The next 5
	// s bring it to exactly 15 s, where it stops.
	headless.step(10_000);
	RequestTracker.pingAnswered();
	expect([first.isPending, second.isPending]).toEqual([false, true]);
	headless.step(5000);
	expect(second.isPending).toBe(false);
});

test("answers that don't repeat the values of their requests belong to them in order", () => {
	send("CG_LIKE", "ann");
	send("CG_LIKE", "bob");
	expect([1, 2, 3].map(() => RequestTracker.takeAnswered("CG_LIKE")?.values[0])).toEqual(["ann", "bob", undefined]);
});

test("a message may answer the last request unless the server sent it before that", () => {
	const answersLast = () => RequestTracker.answersLast("CG_LOOK");
	expect(answersLast(), "nothing was requested").toBe(true);
	for (const at of [1, 2]) {
		send("CG_LOOK", at);
		ping();
	}
	// The first ping still stands before the second request. Its answer removes that ping and the
	// first request.
	expect(answersLast(), "the first answer").toBe(false);
	RequestTracker.pingAnswered();
	expect(answersLast(), "the second answer").toBe(true);
	ping();
	send("CG_LOOK", 3);
	RequestTracker.reset();
	expect(answersLast(), "after a reconnect").toBe(true);
});

test.each<[when: string, happens: () => void, isLost: boolean]>([
	["for 15 s", () => {}, true],
	["for 15 s, but something else has arrived, or the page was suspended", RequestTracker.markAlive, false],
])("a connection is lost if a ping has had no answer %s", (_, happens, isLost) => {
	// The limit runs from the later of the ping and the last sign of life, so an idle minute
	// before the ping doesn't count. `markAlive` at 14.9 s moves the end to 29.9 s.
	headless.step(60_000);
	ping();
	headless.step(14_900);
	expect(RequestTracker.isConnectionLost).toBe(false);
	happens();
	headless.step(200);
	expect(RequestTracker.isConnectionLost).toBe(isLost);
});

test("while a server has never answered a ping, requests are pending for 1 s, and it is never given up", () => {
	RequestTracker.reset();
	expect(send("CG_BUY").isPending, "after a reconnect, the server still answers pings").toBe(true);
	// Must come before the next request, which fixes its timeout when it is created.
	resetStores();
	const request = send("CG_BUY");
	ping();
	expect(RequestTracker.mayBeDone(send("CG_BUY"))).toBe(true);
	headless.step(1100);
	expect([RequestTracker.isPingDue, request.isPending]).toEqual([false, false]);
	headless.step(60_000);
	expect(RequestTracker.isConnectionLost).toBe(false);
});
