/*
 * Loads portraits on a headless stage and checks how they react to touches, a replaced body,
 * hiding, slow or failed loading and the still-picture mode. `portrait` waits until a figure is
 * ready, whereas the tests of loading itself set `body` directly and choose when to wait.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, Input, Sprite, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../tests/stage";
import { Global } from "../Global";
import { MySoundManager } from "../manager/MySoundManager";
import { RoleLh } from "./RoleLh";

beforeAll(openStage);
afterEach(() => {
	Stage.scene.destroyAllChildren();
	Global.isTishen = false;
	vi.restoreAllMocks();
});

async function portrait(body: number) {
	const unit = Stage.scene.addChild(new RoleLh());
	unit.y = -300;
	unit.body = body;
	await headless.run(50);
	return unit;
}

function stroke(dx: number) {
	Input.down({ x: 640, y: 200 });
	Input.up({ x: 640 + dx, y: 200 });
}

test("a tap, but not a swipe to the right, plays an animation and a voice, at most once in three seconds", async () => {
	const voice = vi.spyOn(MySoundManager, "playHeroSound").mockImplementation(() => {});
	const unit = await portrait(105004);
	stroke(6);
	expect(unit.skeleton?.animation).toBe("idle");
	// Only movement to the right counts as a swipe: 6 exceeds the limit of 5, but -10 doesn't, so
	// this is a tap.
	stroke(-10);
	expect(unit.skeleton?.animation).toBe("show");
	headless.step(1000);
	stroke(0);
	expect(voice).toHaveBeenCalledOnce();

	// With the 1000 ms above, this makes 3100, past the lock of 3000, so the next tap is accepted.
	headless.step(2100);
	expect(unit.skeleton).toMatchObject({ animation: "idle", playing: true });
	stroke(0);
	expect(voice).toHaveBeenCalledTimes(2);
});

test("of two portraits that are loading only the later one is shown, and a hidden one continues when it is shown again", async () => {
	const unit = Stage.scene.addChild(new RoleLh());
	unit.body = 105007;
	unit.body = 105008;
	await headless.run(50);
	expect(unit.children.map((child) => child.name)).toEqual(["105008", "quanMask"]);

	const time = unit.skeleton?.time;
	unit.active = false;
	headless.step(200);
	expect(unit.skeleton?.time).toBe(time);
	unit.active = true;
	headless.step(200);
	expect(unit.skeleton?.time).not.toBe(time);
});

test("the loading ring appears after 300 ms, and a portrait that can't be loaded still counts as loaded", async () => {
	vi.spyOn(Assets, "report").mockImplementation(() => {});
	const unit = Stage.scene.addChild(new RoleLh());
	const loaded = vi.fn();
	unit.onResLoaderOver = loaded;
	unit.body = 1;
	// Nothing is awaited before the ring is checked, so the result of the load can't be handled
	// yet, and 280 and then 380 ms fall on either side of the 300 ms delay.
	headless.step(280);
	expect(unit.quanMask.active).toBe(false);
	headless.step(100);
	expect(unit.quanMask.active).toBe(true);

	await headless.run(50);
	expect(loaded).toHaveBeenCalledOnce();
	expect([unit.isloadOvers, unit.quanMask.active]).toEqual([true, false]);
});

test("during a platform's review, a still picture replaces the animation", async () => {
	// Must be set before loading, because the picture is chosen once, when the figure arrives.
	Global.isTishen = true;
	const shown = (await portrait(105004)).preSp?.children.filter((child) => child.active);
	expect(shown?.map((child) => child.getComponent(Sprite)?.path)).toEqual(["spineLihuiR18/105004"]);
});
