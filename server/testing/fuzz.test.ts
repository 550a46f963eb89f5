import { expect, test } from "vitest";
import { fuzzCrashes } from "./crashes";
import { fuzzClient, fuzzServer } from "./fuzz";

const FRAMES = 20_000;

test.each([
	["the client's reader", fuzzClient],
	["the server", fuzzServer],
])("hostile frames do not hurt %s", (_, fuzz) => {
	// Else the run has only shown that rubbish is dropped.
	expect(fuzz(FRAMES, 1)).toBeGreaterThan(FRAMES / 3);
});

test("a killed server has kept every answered change, and none by half", async () => {
	expect(await fuzzCrashes(2, 1)).toBeGreaterThan(0);
});
