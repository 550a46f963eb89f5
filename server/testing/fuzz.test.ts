import { expect, test } from "vitest";
import { fuzzCrashes } from "./crashes";
import { fuzzClient, fuzzServer } from "./fuzz";

const FRAMES = 20_000;

test.each([
	["the client's reader", fuzzClient],
	["the server", fuzzServer],
])("malformed and random frames don't break %s", (_, fuzz) => {
	// Many frames must have been decoded or answered. Otherwise, this test would only show that malformed frames are
	// dropped.
	expect(fuzz(FRAMES, 1)).toBeGreaterThan(FRAMES / 3);
});

test("a killed server has saved every change that it has answered, and none by half", async () => {
	expect(await fuzzCrashes(2, 1)).toBeGreaterThan(0);
});
