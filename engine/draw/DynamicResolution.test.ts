/*
 * Simulates phones whose frame lengths may depend on the current scale, and checks which scale
 * remains after 2000 frames.
 */
import { expect, test } from "vitest";
import { DynamicResolution } from "./DynamicResolution";

// `40 * scale` gives 40 ms, then 32 at 0.8, both slow; at 0.65 it gives 26, so the steps end.
test.each([
	["fast enough", () => 17, 1],
	["slow by its pixels", (scale: number) => 80 * scale ** 2, 0.5],
	["a little too slow", (scale: number) => 40 * scale, 0.65],
	["slow by its script", () => 80, 1],
	["held to 30 frames a second", () => 33, 1],
	["slow now and then", (_: number, frame: number) => (frame % 3 ? 17 : 60), 1],
])("the resolution suits a phone that is %s", (_, lengthOf, scale) => {
	const resolution = new DynamicResolution();
	let now = 0;
	for (let frame = 0; frame < 2000; frame++) {
		now += lengthOf(resolution.scale, frame);
		resolution.update(now);
	}
	expect(resolution.scale).toBe(scale);
});
