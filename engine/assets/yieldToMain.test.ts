import { expect, test, vi } from "vitest";
import { FrameBudget } from "../time/FrameBudget";
import { yieldToMain } from "./yieldToMain";

test("work continues at once shortly after a frame, but waits for a new task during a frame and later", async () => {
	const clock = vi.spyOn(performance, "now").mockReturnValue(0);
	const waits = () => Promise.race([yieldToMain().then(() => false), Promise.resolve().then(() => true)]);
	FrameBudget.beginFrame();
	const during = await waits();
	FrameBudget.endFrame();
	const after = await waits();
	clock.mockReturnValue(10);
	expect([during, after, await waits()]).toEqual([true, false, true]);
	await yieldToMain();
	clock.mockRestore();
});
