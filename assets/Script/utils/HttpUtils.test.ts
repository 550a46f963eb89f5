/*
 * Tests `HttpUtils` with a mocked `fetch`, so nothing goes over the network.
 */
import { afterEach, expect, test, vi } from "vitest";
import { HttpUtils, isRecord } from "./HttpUtils";

// This doesn't undo `stubGlobal`, so the last test does that itself.
afterEach(() => void vi.restoreAllMocks());

test("a value with & stays one value", async () => {
	const fetched = vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response("ok"));
	expect(await HttpUtils.ajaxGet("http://host/a?x=1", { name: "a&b c" })).toBe("ok");
	expect(fetched.mock.calls[0][0]).toBe("http://host/a?x=1&name=a%26b%20c");
});

/**
 * Never answers, and fails only if its signal is already aborted.
 */
const hang: typeof fetch = async (_, init) => {
	init?.signal?.throwIfAborted();
	return new Promise(() => {});
};

test.each<[string, typeof fetch]>([
	["status 500", async () => new Response("{}", { status: 500 })],
	["TypeError", () => Promise.reject(new TypeError("Failed to fetch"))],
	["TimeoutError", hang],
	["the answer is no JSON", async () => new Response("<html>")],
	["unexpected answer", async () => new Response("[]")],
])("a request fails with %s, and the error doesn't contain its token", async (reason, answer) => {
	vi.spyOn(globalThis, "fetch").mockImplementation(answer);
	// The signal is aborted from the start, so the timeout case needn't wait ten seconds. The
	// other answers ignore it.
	vi.spyOn(AbortSignal, "timeout").mockReturnValue(AbortSignal.abort(new DOMException("", "TimeoutError")));
	await expect(HttpUtils.getJson("http://host/a", { token: "secret" }, isRecord)).rejects.toMatchObject({
		message: `http://host/a: ${reason}`,
	});
});

test("a parameter of the page's address keeps its plus sign", () => {
	// The name is found in spite of its different case, "%20" still becomes a space, and a missing
	// parameter gives null.
	vi.stubGlobal("location", { search: "?Key=ab+c%20d" });
	expect([HttpUtils.getUrlParamByKey("KEY"), HttpUtils.getUrlParamByKey("sid")]).toEqual(["ab+c d", null]);
	vi.unstubAllGlobals();
});
