/*
 * Runs scripts on the headless engine and checks what they log, how long they count as running and
 * what they leave alive. The tests share one `owner` and one `log`: they start scripts, move time
 * on with `headless.run` and compare. `afterEach` ends the owner, which cancels scripts that still
 * run, before it empties the log.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Engine, Faults, Owner, Tween } from "#engine";
import { headless } from "#engine/headless";
import { Script } from "./Script";
import { Ticker } from "./ticker/Ticker";

const owner = new Owner();
const log: unknown[] = [];
/**
 * A poll that outlives its script shows up here as an extra listener.
 */
const alive = () => ({ ...headless.liveObjects(), polls: Engine.listenerCount });

beforeAll(() => headless.start());
afterEach(() => {
	owner.end();
	log.length = 0;
	Ticker.gameTimer.playSpeed = 1;
	vi.restoreAllMocks();
});

test("game time follows a change of speed and real time does not; a script lasts as long as its branches", async () => {
	const script = Script.run(owner, async (script) => {
		script.branch(async (branch) => log.push(await branch.wait(1000).then(() => "real")));
		await script.gameWait(1000);
		log.push("game");
	});
	await headless.run(200);
	// 200 ms at speed 1 and 450 ms at speed 2 make 1100 ms of game time but 650 ms of real time,
	// so only the branch still keeps the script running. The last 400 ms bring real time to 1050.
	Ticker.gameTimer.playSpeed = 2;
	await headless.run(450);
	expect([log, script.running]).toEqual([["game"], true]);
	await headless.run(400);
	expect([log, script.running]).toEqual([["game", "real"], false]);
});

test.each<[string, (script: Script) => Promise<unknown>]>([
	["real time", (script) => script.wait(100)],
	["game time", (script) => script.gameWait(100)],
	["a tween", (script) => script.tween(Tween.to({ x: 0 }, { x: 1 }, 100))],
	["a condition", (script) => script.until(() => log.length > 0)],
	["a load that fails", (script) => script.result(Promise.reject(new Error("lost")))],
	["branches", (script) => script.all((branch) => branch.wait(100).then(() => log.push("branch")))],
])("a script that is cancelled while it waits for %s never continues and leaves nothing alive", async (_, wait) => {
	const before = alive();
	Script.run(owner, async (script) => {
		script.own(() => log.push("end"));
		await wait(script).finally(() => log.push("on"));
	});
	// The waits are cut off before they settle, so `finally` doesn't log "on". The clean-up's
	// "end" makes the condition case true, but too late.
	owner.end();
	expect(alive()).toEqual(before);
	await headless.run(200);
	expect(log).toEqual(["end"]);
});

test("of two scripts that continue in the same frame, the first can still cancel the second", async () => {
	const nested = async (script: Script) => await script.wait(50);
	Script.run(owner, async (script) => {
		await nested(script);
		// Both waits end together, but the second script wakes 20 microtasks after the first. That
		// covers the few that `nested` needs to return.
		second.cancel();
	});
	const second = Script.run(owner, (script) => script.wait(50).then(() => log.push("too late")));
	await headless.run(100);
	expect(log).toEqual([]);
});

test("code that is running when a script's wait ends can still cancel the script", async () => {
	const nested = async (script: Script) => await script.wait(50);
	for (let turns = 0; turns < 20; turns++) {
		const script = Script.run(owner, (script) => nested(script).then(() => log.push(`${turns} turns`)));
		owner.after(50, async () => {
			// Delays the cancelling by 0 to 19 microtasks, just below the 20 of `TURNS`.
			for (let turn = 0; turn < turns; turn++) await undefined;
			script.cancel();
		});
		await headless.run(100);
	}
	expect(log).toEqual([]);
});

test("`finish` skips the waits for times, tweens and branches, but not for a panel", async () => {
	const [wheel, panel] = [
		{ angle: 0, glow: 0 },
		{ loading: false, isOpened: true },
	];
	const script = Script.run(owner, async (script) => {
		script.branch((branch) => branch.tween(Tween.to(wheel, { glow: 1 }, 9000)));
		// `finish` skips the first tween; the second is skipped as soon as it starts.
		for (const angle of [360, 720]) await script.tween(Tween.to(wheel, { angle }, 5000));
		await script.gameWait(5000);
		await script.closed(panel);
	});
	script.finish();
	await headless.run();
	expect([wheel, script.running]).toEqual([{ angle: 720, glow: 1 }, true]);
	panel.isOpened = false;
	await headless.run(50);
	expect(script.running).toBe(false);
});

test("a stopped tween, an endless load, a failing branch or an endless branch doesn't block the script", async () => {
	const report = vi.spyOn(Faults, "report").mockImplementation(() => {});
	const before = alive();
	const tween = Tween.to({ x: 0 }, { x: 1 }, 9000);
	Script.run(owner, async (script) => {
		await script.tween(tween);
		log.push(
			await script.first(
				(load) => load.result(new Promise(() => {})),
				(limit) => limit.wait(50),
			),
		);
		await script.all((branch) => branch.result(Promise.reject(new Error("broken"))));
		// The branch below inherits the finishing state, so its waits are skipped at once. The
		// 10,001st throws, which ends the branch and gives the second report; "broken" gave the
		// first.
		script.finish();
		await script.all(async (branch) => {
			for (;;) await branch.wait(100);
		});
		log.push("through");
	});
	tween.stop();
	await headless.run(200);
	expect(log).toEqual([1, "through"]);
	expect(report).toHaveBeenCalledTimes(2);
	expect(alive()).toEqual(before);
});
