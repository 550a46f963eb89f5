/*
 * Checks schedulers, tweens, easings, the pool and frame budgets on a simulated clock.
 * `headless.frame(n)` lets n milliseconds pass in a single frame, while `headless.step(n)` spreads
 * them over several. Callbacks record into `calls` through `note`, and both that list and the
 * scheduler used here are reset before each test.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { headless } from "../headless";
import { FrameBudget } from "./FrameBudget";
import { Ease, Faults, Handler, ObjectPool, Scheduler, Timer, Tween, TweenLite } from "./index";

const timer = new Scheduler();
let calls: unknown[] = [];
/**
 * Returns the new length of `calls`, which is truthy, so what follows `note(...) &&` also runs.
 */
const note = (value: unknown) => calls.push(value);
const owner = {};

beforeAll(() => headless.start());
beforeEach(() => {
	calls = [];
	timer.clearAll();
	timer.playSpeed = 1;
});

describe("scheduler", () => {
	test.each([
		["a new entry replaces the old", true, [2]],
		["without cover both run", false, [1, 2]],
	])("%s", (_, cover, expected) => {
		timer.once(100, owner, note, [1]);
		timer.once(300, owner, note, [2], cover);
		headless.step(300);
		expect(calls).toEqual(expected);
	});

	test("calls of one long frame run in the order of their times, unless an earlier one clears them", () => {
		timer.once(30, {}, note, ["last"]);
		timer.once(20, owner, note, ["cleared"]);
		// The calls are 90, 80 and 70 ms late, and the most overdue runs first. The owner's call
		// has already been collected, but is skipped because it is no longer pending.
		timer.once(10, {}, () => note("first") && timer.clearAll(owner));
		headless.frame(100);
		expect(calls).toEqual(["first", "last"]);
	});

	test("a new speed also applies to pending calls", () => {
		timer.once(500, owner, note, [1]);
		headless.step(100);
		timer.playSpeed = 2;
		// 100 ms at speed 1 and 199 ms at speed 2 make 498 of the 500. The next 2 ms lead to 502.
		headless.step(199);
		expect(calls).toEqual([]);
		headless.step(2);
		expect(calls).toEqual([1]);
	});

	test("a loop keeps its interval, and runs once after the tab was hidden", () => {
		timer.timerLoop(1000, owner, note, [0]);
		headless.step(10_001);
		expect(calls).toHaveLength(10);
		// Counted from the loop's start, it was due at 11,000 and the clock jumps to 70,001. It
		// runs once and is next due at 71,001, beyond the 500 ms that follow.
		headless.frame(60_000);
		headless.step(500);
		expect(calls).toHaveLength(11);
		expect(Timer.fps).toBeGreaterThan(55);
	});

	test("a delay of 0 frames means the next frame, and `stop` cancels the call", () => {
		timer.frameOnce(0, null, note, ["stopped"], false).stop();
		// The inner call is due at once, but this frame's calls were collected before it existed,
		// so it waits for the next frame.
		timer.frameOnce(0, null, () => note("outer") && timer.frameOnce(0, null, note, ["inner"]));
		headless.frame();
		expect(calls).toEqual(["outer"]);
		headless.frame();
		expect(calls).toEqual(["outer", "inner"]);
	});

	test("a call that throws is reported and the others run", () => {
		const report = vi.spyOn(Faults, "report").mockImplementationOnce(() => {});
		timer.once(0, {}, () => JSON.parse("{"));
		timer.once(0, owner, note, [1]);
		headless.frame();
		expect([report.mock.calls.length, calls]).toEqual([1, [1]]);
	});
});

describe("tween", () => {
	test("reads its start values when the delay ends, reaches its end values exactly and completes once", () => {
		const target = { x: 0, position: { x: 1, y: 2 } };
		Tween.to(target, { x: 0.3 }, 100, "backOut");
		Tween.to(target, { x: 1.3, position: { y: 4 } }, 100, null, Handler.create(null, note, ["done"]), 100);
		// The first tween ends exactly at 0.3, where the delayed one starts. Halfway through that
		// one, x is 0.3 + 1 * 0.5 = 0.8.
		headless.frame(100);
		headless.frame(50);
		expect(target).toEqual({ x: 0.8, position: { x: 1, y: 3 } });
		headless.step(500);
		expect([target.x, calls]).toEqual([1.3, ["done"]]);
	});

	test.each([
		[150, 75],
		[500, 100],
	])(
		"a delayed tween starts where another one has ended, even if that was made later: at %i ms, x is %i",
		(time, x) => {
			const target = { x: 0 };
			// At 500 ms this tween is 300 ms past its end and the other 400 ms. The other is
			// finished first, so x stays at 100; in order of creation it would be left at 50.
			Tween.to(target, { x: 100 }, 100, null, null, 100);
			Tween.to(target, { x: 50 }, 100);
			headless.frame(time);
			expect(target.x).toBe(x);
		},
	);

	test("each class clears its own tweens of a target; clearing all stops both, without completions", () => {
		const target = { x: 0, opacity: 0 };
		Tween.to(target, { opacity: 100 }, 100, null, () => note("faded"));
		TweenLite.to(target, { x: 100 }, 100, null, () => note("moved"));
		TweenLite.clearAll(target);
		headless.frame(50);
		TweenLite.to(target, {}, 10, null, () => note("waited"));
		Tween.clearAll();
		headless.step(200);
		expect([target, calls]).toEqual([{ x: 0, opacity: 50 }, []]);
	});

	test("yoyo goes there and back", () => {
		const target = { x: 5 };
		Tween.yoyo(target, { x: 15 }, 100);
		headless.frame(100);
		expect(target.x).toBe(15);
		headless.frame(100);
		expect(target.x).toBe(5);
	});

	test.each(Object.entries(Ease))("%s runs from 0 to 1, without a jump in the middle", (_, ease) => {
		expect(ease(0)).toBeCloseTo(0);
		expect(ease(0.5 - 1e-9)).toBeCloseTo(ease(0.5));
		expect(ease(1)).toBeCloseTo(1);
	});
});

test("a pool reuses only objects that were returned to it, and each only once", () => {
	class Cell {}
	// `note` serves as the reset function, which runs for reused objects but not for new ones, so
	// `calls` counts the reuses.
	const pool = ObjectPool.getObjectPool("cells", Cell, 1, 1, null, note);
	const [given] = [pool.getNew(), pool.getNew()];
	pool.put(given);
	pool.put(given);
	expect([pool.getNew() === given, pool.getNew() === given, calls.length]).toEqual([true, false, 1]);
});

test.each([
	["in a quick frame", [16, 16], 0, 10],
	["in a frame that is late", [16, 16], 13, 4],
	["after a single slow frame", [400, 16], 13, 4],
	["where every frame is slow", [200, 200], 13, 50],
])("a frame budget limits the work %s", (_, lengths, late, milliseconds) => {
	let now = 0;
	const clock = vi.spyOn(performance, "now").mockImplementation(() => now);
	const budget = new FrameBudget(10);
	FrameBudget.enabled = true;
	FrameBudget.beginFrame();
	// Two lengths replace both that the guarantee compares: 200 and 200 give 50 ms, 400 and 16
	// give 4.
	for (const length of lengths) {
		FrameBudget.endFrame();
		now += length;
		FrameBudget.beginFrame();
	}
	now += late;
	let spent = 0;
	// Each piece takes 1 ms of the mocked clock, so the number of pieces equals the milliseconds
	// granted.
	for (; budget.hasTime; spent++) budget.run(() => now++);
	FrameBudget.endFrame();
	FrameBudget.enabled = false;
	clock.mockRestore();
	expect(spent).toBe(milliseconds);
});
