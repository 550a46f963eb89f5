/*
 * Drives a panel through sequences of openings, closings, taps and reconnects in a headless
 * engine, and checks which hooks ran, in which order, and what stays behind. A probe screen writes
 * its hooks to a log, and its timer and subscription raise a counter that shows whether they still
 * run. The prefabs are registered before the tests, and the layers are reset after each one, so
 * that a leftover panel can't cover the next. The later tests cover exit timing, covering, masks,
 * failed loads and music.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, Input, Node, Stage, Tween, View } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../../tests/stage";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Changed } from "../../core/Changed";
import { Global } from "../../Global";
import { buildLaunchScene } from "../../launchScene";
import { MySoundManager } from "../../manager/MySoundManager";
import { kit } from "../kit/kit";
import { Panel } from "./Panel";
import { TipsPanel } from "./TipsPanel";

const news = new Changed();
const settle = () => headless.run(400);
/**
 * Takes panels off their layers without `close`. A running exit is stopped, so `onLeave` runs but
 * `onCloseOver` and `onClose` don't.
 */
const reconnect = () => {
	Tween.clearAll();
	Global.resetlayer();
};

class Probe extends TipsPanel {
	override preUrl = "Probe";
	override view = View({ ok: Node });
	readonly log: string[] = [];
	beats = 0;

	override onfrist() {
		// During `onfrist`, the panel has its parent and `com`, but `isOpened` is still false,
		// because the build is marked as finished only afterwards.
		this.log.push(this.parent && this.com.ok && !this.isOpened ? "first" : "first, out of order");
	}
	override onShow() {
		super.onShow();
		this.log.push("show");
		// The timer and the subscription below each add one beat, so a single `onShow` gives 2
		// beats per 100 ms and one `news.emit()`.
		this.every(100, () => this.beats++);
		this.watch(news, () => this.beats++);
		this.whenUncovered(() => this.log.push("uncovered"));
	}
	override onBeforHiddren = () => this.log.push("hide");
	override onLeave = () => this.log.push("leave");
	override onCloseOver = () => this.log.push("over");
	override onClose = () => this.log.push("close");
	ok() {
		// In the row "tapOk tapOk" this is logged once, because `close` makes the panel swallow
		// touches during its exit.
		this.log.push("ok");
		this.close();
	}
}

async function opened(settings?: Partial<Probe>) {
	// The settings must be assigned before `open`, which reads `preUrl`, the layer and the mask
	// options.
	const panel = Object.assign(new Probe(), settings);
	panel.open();
	await settle();
	return panel;
}

beforeAll(() => {
	openStage();
	buildLaunchScene();
	const text = '{ "use": "Window", "nodes": [{ "name": "ok", "use": "Button", "click": "ok" }] }';
	Object.assign(kit.sources, { Probe: text, OtherProbe: text });
});
afterEach(reconnect);

const acts: Record<string, (panel: Probe) => unknown> = {
	open: (panel) => panel.open(),
	close: (panel) => panel.close(),
	directClose: (panel) => panel.directClose(),
	dismiss: (panel) => panel.dismiss(),
	// Joins a layer without `open`: no `onShow` runs, yet the state is "open", since `ui` was
	// built earlier. A later `close` therefore logs a second "leave".
	putBack: (panel) => Global.broadcastLayer.addChild(panel),
	newPrefab: (panel) => (panel.preUrl = "OtherProbe"),
	tapOk: (panel) => headless.touch(panel.com.ok),
	tapCross: (panel) => headless.touch(panel.ui.get("closeBtn")),
	tapMask: () => [Input.down({ x: 5, y: 5 }), Input.up({ x: 5, y: 5 })],
	reconnect,
	wait: settle,
};

// Each row holds the steps, the expected log and whether the panel ends up shown. In "open wait
// newPrefab open close", the last step cancels the new load and also closes the old content, so
// there is no second "first".
test.each([
	["open open", "first show", true],
	["open close", "", false],
	["open reconnect", "", false],
	["open reconnect open", "first show", true],
	["close directClose dismiss", "", false],
	["open wait open", "first show show", true],
	["open wait close close", "first show leave over close", false],
	["open wait close open", "first show show", true],
	["open wait close wait open", "first show leave over close show", true],
	["open wait close reconnect", "first show leave", false],
	["open wait close reconnect open", "first show leave show", true],
	["open wait directClose", "first show hide leave", false],
	["open wait dismiss", "first show leave over close", false],
	["open wait reconnect putBack close", "first show leave leave over close", false],
	["open wait directClose newPrefab open", "first show hide leave first show", true],
	["open wait newPrefab open", "first show first show", true],
	["open wait newPrefab open close", "first show leave over close", false],
	["open wait tapOk tapOk", "first show ok leave over close", false],
	["open wait tapCross", "first show leave over close", false],
	["open wait tapMask", "first show leave over close", false],
	["open wait tapMask open wait tapOk", "first show show ok leave over close", false],
])("%s → %s", async (steps, hooks, isShown) => {
	const panel = new Probe();
	const before = headless.liveObjects();
	for (const step of steps.split(" ")) {
		const pending = acts[step](panel);
		// Only `wait` returns a promise. Other steps run back to back, so "open close" closes
		// while the prefab is still loading.
		if (pending instanceof Promise) await pending;
	}
	await settle();

	expect(panel.log.join(" ")).toBe(hooks);
	expect([panel.isOpened, panel._open, panel.inStage(), panel.loading]).toEqual([isShown, isShown, isShown, false]);
	// An interrupted effect must restore the look. `ui` is undefined in rows that cancel the first
	// load.
	expect([panel.opacity, panel.ui?.scale ?? 1]).toEqual([255, 1]);
	panel.beats = 0;
	news.emit();
	headless.step(100);
	// More than 2 would mean that an earlier `onShow` left its timer or subscription running.
	expect(panel.beats).toBe(isShown ? 2 : 0);
	// The two children are `ui` and the mask; a rebuild replaces the first and reuses the second.
	if (isShown) expect(panel.children).toHaveLength(2);
	else expect(headless.liveObjects()).toEqual({ ...before, timers: expect.any(Number) });
});

test("a panel closes in the next frame, even without an exit effect", async () => {
	const panel = Object.assign(new Panel(), { preUrl: "Probe" });
	panel.open();
	await settle();
	panel.close();
	expect(panel._open).toBe(true);
	headless.frame();
	expect(panel._open).toBe(false);
});

test("`whenUncovered` runs when the panel in front closes, but not when the covered panel itself closes", async () => {
	// Opened one after the other, so the second has the higher request order and lies in front.
	const [covered, front] = [await opened(), await opened()];
	front.close();
	await settle();
	await opened();
	// A closing panel no longer counts as covered, but its state isn't "open", so "uncovered"
	// isn't logged again.
	covered.close();
	await settle();
	expect(covered.log.join(" ")).toBe("first show uncovered leave over close");
});

test.each([
	["an invisible mask that does not close", { isClickanyclose: false, maskopacity: 0 }, false],
	["a panel without a mask", { blackMask: false }, false],
	["a panel that does not block", { blackMask: false, isBlockInputEvents: false }, true],
])("%s stays open after a tap beside it", async (_, settings, passes) => {
	const panel = await opened(settings);
	acts.tapMask(panel);
	await settle();
	expect(panel.isOpened).toBe(true);
	// The scene is hit only if neither a mask nor the panel itself blocks the touch.
	expect(Input.targetAt({ x: 5, y: 5 }) === Stage.scene).toBe(passes);
});

test("a failed load shows a toast, and the next opening tries again; a failed preload counts as done", async () => {
	vi.spyOn(console, "warn").mockImplementation(() => {});
	const panel = await opened({ preUrl: "Late", preloadAnyList: [{ url: "Never", type: "prefab" }] });
	expect([panel.isOpened, panel.loading, !!Global.loadingLayer.find("toasts")]).toEqual([false, false, true]);
	// The first attempt failed because "Late" had no source. Nothing was built, so the next `open`
	// loads again.
	kit.sources.Late = kit.sources.Probe;
	panel.open();
	await settle();
	expect([panel.isOpened, panel.ispreloadOver, Assets.busy]).toEqual([true, true, false]);
});

test("after a close, the music is that of the front screen, else of the battle, else of the town", async () => {
	const play = vi.spyOn(MySoundManager, "playMusic");
	const battle = await opened({ zIndexPanel: ZIndexPanel.mapLayer, musicScreen: "fight" });
	await opened({ zIndexPanel: ZIndexPanel.uiLayer });
	const shop = await opened({ musicScreen: "shop" });
	const summon = await opened({ musicScreen: "drawCard" });
	const played = [summon, shop, battle].map((panel) => {
		// `directClose` updates the music synchronously. After `shop` closes, the `uiLayer` panel
		// in front has no music, so the `mapLayer` panel supplies "fight".
		panel.directClose();
		return play.mock.lastCall?.[0];
	});
	expect(played).toEqual(["shop", "fight", "town"]);
});
