/*
 * Swaps the global timeout functions for the frame-based ones, and puts the old ones back when the
 * test ends.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { headless } from "#engine/headless";
import { installFrameTimeouts } from "./frameTimeouts";

test("a timeout without a delay waits for the next frame, one with a delay doesn't, and both can be cleared", async () => {
	const before = { setTimeout, clearTimeout };
	onTestFinished(() => void Object.assign(globalThis, before));
	headless.start();
	installFrameTimeouts();
	const [kept, cleared] = [vi.fn(), vi.fn()];
	setTimeout(kept);
	setTimeout(kept, 0);
	for (const delay of [0, 1]) clearTimeout(setTimeout(cleared, delay));
	// This real timeout ends without a frame, and late enough that the uncleared 1 ms one would
	// have fired.
	await new Promise((resolve) => setTimeout(resolve, 5));
	expect(kept).not.toHaveBeenCalled();
	headless.frame();
	expect([kept.mock.calls.length, cleared.mock.calls.length]).toEqual([2, 0]);
});
