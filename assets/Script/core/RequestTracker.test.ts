import { beforeAll, beforeEach, expect, test } from "vitest";
import { headless } from "#engine/headless";
import { PendingRequest, RequestTracker } from "./RequestTracker";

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
	expect(RequestTracker.wasReceived(first)).toBe(true);
	expect(RequestTracker.wasReceived(second)).toBe(false);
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

test("a connection without any message for 15 s is lost, though a ping has been sent", () => {
	ping();
	headless.step(14_900);
	expect(RequestTracker.isConnectionLost).toBe(false);
	headless.step(200);
	expect(RequestTracker.isConnectionLost).toBe(true);
});

test("a server that stops answering pings gets no more, and requests are pending for 1 s only", () => {
	const request = send("CG_BUY");
	ping();
	headless.step(15_100);
	RequestTracker.messageReceived();
	RequestTracker.checkPings();
	expect([RequestTracker.isConnectionLost, request.isPending]).toEqual([false, false]);
	const next = send("CG_BUY");
	expect([RequestTracker.isPingDue, next.isPending]).toEqual([false, true]);
	headless.step(1100);
	expect(next.isPending).toBe(false);
});
