import { expect, test } from "vitest";
import { fuzzClient, fuzzServer } from "./fuzz";

const FRAMES = 20_000;

test.each([
	["the client's reader", fuzzClient],
	["the server", fuzzServer],
])("hostile frames do not hurt %s", (_, fuzz) => {
	// Else the run has only shown that rubbish is dropped.
	expect(fuzz(FRAMES, 1)).toBeGreaterThan(FRAMES / 3);
});
