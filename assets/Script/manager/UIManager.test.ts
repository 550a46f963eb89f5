/*
 * Runs the scene cover on the headless engine, whose clock moves only with `headless.step`, so the
 * fades and limits can be checked at chosen times. The tests share one launch scene, so a cover or
 * placeholder left by one case would disturb the next.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { Input, Stage } from "#engine";
import { headless } from "#engine/headless";
import { Global } from "../Global";
import { buildLaunchScene } from "../launchScene";
import { LoadingPlaceholder } from "../ui/component/PanelLogic";
import { UIManager } from "./UIManager";

beforeAll(() => {
	headless.start();
	buildLaunchScene();
});

/**
 * Where nothing catches touches, the hit test ends at the scene itself.
 */
const blocks = () => Input.targetAt({ x: 9, y: 9 }) !== Stage.scene;

test.each([
	["is removed", UIManager.endChangeSenceBlackEffect, 1],
	["times out", () => headless.step(3000), 1],
	["is dropped by a reconnect", UIManager.reset, 0],
])("a cover that %s leaves nothing, and its handler runs at most once", (_, end, runs) => {
	const handler = vi.fn();
	// `isReady` stays false, so the handler can't run by itself: removal and timeout run it while
	// lifting the cover, but `reset` drops it.
	UIManager.showChangeSenceBlackEffect(handler, null, 3000, () => false);
	headless.step(400);
	expect([blocks(), handler.mock.calls.length, Global.guideLayer.opacity]).toEqual([true, 0, 0]);
	end();
	expect(blocks()).toBe(false);
	headless.step(400);
	expect(handler).toHaveBeenCalledTimes(runs);
	expect([Global.loadingLayer.children, Global.guideLayer.opacity]).toEqual([[], 255]);
	expect(headless.liveObjects()).toMatchObject({ timers: 0, tweens: 0 });
});

test("if another change begins while the cover disappears, it is black again before the handler runs", () => {
	UIManager.showChangeSenceBlackEffect();
	headless.step(600);
	const opacities: number[] = [];
	UIManager.showChangeSenceBlackEffect(() => opacities.push(Global.loadingLayer.get("sceneCover").opacity));
	headless.step(1000);
	expect(opacities).toEqual([255]);
});

test.each([
	["as soon as the screen that its handler opens has loaded", true, true, 600],
	["even if a HUD is still loading", false, false, 600],
	["after five seconds, even if that screen never loads", true, false, 5100],
])("without a limit a cover disappears %s", (_, isForScreen, comes, time) => {
	const opening = new LoadingPlaceholder(undefined, isForScreen);
	UIManager.showChangeSenceBlackEffect(() => Global.uiLayer.addChild(opening));
	// A HUD doesn't hold the cover, which would begin to lift soon after the 150 ms fade, so this
	// case looks after only 100 ms.
	headless.step(isForScreen ? 500 : 100);
	expect(blocks()).toBe(true);
	if (comes) opening.destroy();
	// In the last case 500 + 5100 ms exceeds `MAX_COVER`, although the placeholder still exists.
	headless.step(time);
	expect(blocks()).toBe(false);
	opening.destroy();
	headless.step(400);
});
