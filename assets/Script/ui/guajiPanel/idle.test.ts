/*
 * Plays the idle stage through a simulated game: developer commands set up the account, taps go
 * through the real panels, and the checks read which panels are open and what was requested. Most
 * tests enter by `onStage`, which discards a pending level-up and increase. Tests about those
 * windows, or about the way in, start the game themselves and tap `btn4`. Time passes in the waits
 * given to `run`, `tap` and `walk`, so their lengths have to fit the delays that a test sets.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Assets } from "#engine";
import { type GameDriver, startGame } from "../../../../tests/game";
import { walk } from "../../../../tests/scenes/steps";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { ItemData } from "../../net/NetData";
import { RoleLvUpData } from "../guide/RoleLvUpData";
import { IdleOffers } from "../idleWindows/IdleOffers";
import { TownData } from "../mainpanel/TownData";
import { GameMap } from "../map/GameMap";
import { GuajiContro } from "./GuajiContro";
import { toIdleStage } from "./idle.scenes";

afterEach(() => vi.restoreAllMocks());

/**
 * Looked up on each call, because the map panel creates a new field whenever it is shown and
 * clears it when the fight is removed.
 */
const field = () => PanelManager.peek("guajiMapPanel")?.field;
/**
 * The result keeps the order of this list, the map first, and `BOTH` has to match it.
 */
const standing = () => (["guajiMapPanel", "guajiPanel"] as const).filter((name) => PanelManager.isOpened(name));
const BOTH = ["guajiMapPanel", "guajiPanel"];

async function onStage(...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	await walk(game, [...toIdleStage, 2000]);
	return game;
}

/**
 * A running fight has begun at least one wave. The time box must lie inside the map panel, since
 * it is hidden while it is in its own panel.
 */
async function expectFight(game: GameDriver) {
	await game.run(2000);
	expect(standing()).toEqual(BOTH);
	expect(field()?.fight.waves).toBeGreaterThan(0);
	expect(GameMap.currentCamera?.parent).toBeTruthy();
	expect(game.get("timeBox").isBelow(game.get("guajiMapPanel"))).toBe(true);
}

test("only the state that the sortie tab requests opens the idle stage; a second tap requests nothing, and another tab closes it", async () => {
	const game = await startGame();
	await game.command("idle 5");
	// The state is known by now, but nothing may open before the tab is tapped.
	expect([GuajiContro.states, standing()]).toEqual([1, []]);
	await game.tap("btn4", 1500);
	await game.tap("btn4");
	expect(game.requests("CG_BATTLE_QUERY")).toHaveLength(1);
	await expectFight(game);
	await game.tap("btn3", 1500);
	expect(standing()).toEqual([]);
	await game.tap("btn4", 1500);
	await expectFight(game);
});

test("the state tells fights, free sweeps and the numbers of bounties apart", async () => {
	const game = await onStage("level 60", "heroes 40", "stage 12");
	const sendTeam = ["guajiPanel/悬赏", "RewordPanel/list/#0/派遣", "一键上阵", "出发", { gone: "ActivetePanel" }];
	await walk(game, [...sendTeam, { gm: "bounties" }]);
	Msg.CG_BATTLE_MOPUP_FIGHT();
	Msg.CG_BATTLE_QUERY();
	await game.run();
	// Four of five bounties give the bar a progress of 0.8. The dot and the double count are
	// separate numbers, so a mix-up of the fields would show here.
	const bounties = { xushang: 4, xushangMax: 5, xsDot: 1, doubleCnt: 3 };
	expect(GuajiContro).toMatchObject({ bg: 2, canBattle: 1, canMopup: 0, ...bounties });
});

test("a state that arrives after the player has opened another screen opens nothing, and the walk is shown later", async () => {
	const game = await startGame();
	await game.command("stage 12");
	// The answer takes 1500 ms, so it arrives during the 3000 ms after the tap on the other tab.
	// `isPlay` must stay true then, as the next visit still has to show the walk.
	game.delayRequests(1500);
	await game.tap("btn4");
	await game.tap("btn3", 3000);
	expect([standing(), PanelManager.isOpened("BagPanel"), GuajiContro.isPlay]).toEqual([[], true, true]);
	await game.tap("btn4", 3000);
	expect([standing(), PanelManager.isOpened("WorldMapPanel"), PanelManager.isOpened("BagPanel")]).toEqual([
		[],
		true,
		false,
	]);
});

// The columns are the end of the title, what is tapped during loading, the panels that stand
// afterwards, and the selected tab.
test.each([
	["until the idle stage has loaded", undefined, BOTH, 4],
	["if the player opens another screen in the meantime", "email", [], 1],
	["until another tab opens, although the idle stage has loaded before that", "btn2", [], 2],
])("the town stays %s", async (_, meanwhile, stage, tab) => {
	const game = await startGame();
	await game.command("level 60");
	// Loads the panels beforehand, so that the held-back cat is what the idle stage waits for.
	PanelManager.prefetch(["guajiMapPanel", "EmailPanel"]);
	await game.run(500);
	let arrive = () => {};
	const line = new Promise<void>((done) => (arrive = done));
	// Keeps the real function from before the spy is set. Otherwise the mock would call itself.
	const { load } = Assets;
	vi.spyOn(Assets, "load").mockImplementation((path, kind) =>
		path.endsWith("/cat") ? line.then(() => load(path, kind)) : load(path, kind),
	);
	// Don't track the load, because the headless clock would wait for it.
	vi.spyOn(Assets, "track").mockImplementation((loading) => loading);
	await game.tap("btn4", 1000);
	expect([PanelManager.isInSight("MainUIPanel"), game.find("sceneCover")]).toEqual([true, undefined]);
	if (meanwhile) await game.tap(meanwhile, 200);
	arrive();
	await game.run(2000);
	expect([standing(), TownData.selectBtn, game.find("sceneCover")]).toEqual([stage, tab, undefined]);
});

test("the HUD stays until the formation editor is open, and returns with a new fight and the time that has passed", async () => {
	const game = await onStage("level 60", "idle 10");
	// Keeps the editor's data away for a while after the tap, when the HUD and the fight must both
	// still be there.
	game.delayRequests(1000);
	await game.tap("zhandoubtn");
	expect(standing()).toEqual(BOTH);
	await game.run(5000);
	// The map panel stays open behind the editor. Only its fight is gone, along with the HUD.
	expect([standing(), field()]).toEqual([["guajiMapPanel"], undefined]);
	await walk(game, ["jibanBtn", { until: "CombatJiBanPanel" }, 2000, "fanhuiBtn", 8000, "btnBack"]);
	await expectFight(game);
	// The idle time started at 10 minutes, and the waits since then add up to at least 19 seconds.
	// The pattern accepts 10 to 39 seconds, so it fails if the clock stood still or was reset.
	expect(game.texts("guajiTimebtn").join()).toMatch(/10分[1-3]\d秒/);
});

test("income can be claimed after a minute; the cat is big after an hour, and small again after a claim", async () => {
	const game = await onStage("idle 0");
	await game.tap("guajiTimebtn");
	expect(game.find("需要累积一定收益才能领取哦!")).toBeDefined();
	await game.command("idle 60");
	expect(field()?.cat.isBig).toBe(true);
	const box = game.get("timeBox");
	// Taps by position instead of by name, to prove that the box still receives touches after its
	// move into the map.
	await game.tapAt(box.toStage(box.middle));
	await game.tap("领取", 2500);
	expect([field()?.cat.isBig, GuajiContro.time]).toEqual([false, 0]);
});

test("a tap on the goal claims its reward, or points at the battle button if the goal isn't reached", async () => {
	const game = await onStage("stage 3");
	await game.tap("tip");
	expect(game.received.list.map(({ name }) => name)).toContain("GC_ITEM_GET_LIST");
	PanelManager.close("RewardCommonPanel");
	// `onGoal` doesn't point at the battle button while the weak guide is open, so close it before
	// the second tap.
	PanelManager.close("WeakGuidePanel");
	await game.run();
	expect(game.texts("tgReword").join()).toMatch(/\(3\/\d+\)/);
	await game.tap("tip");
	expect(game.get("tgReword/shou").toWorld().x).toBeCloseTo(game.get("zhandoubtn").toWorld().x);
	// Still one request, the one from the first tap. The second tap only moved the hand.
	expect(game.requests("CG_BATTLE_TONGGUAN_REWARD_GET")).toHaveLength(1);
});

test("the increase lists only the rates that have risen since it was last shown", () => {
	// Takes eight rates: the four old ones, then the four new ones in the same order.
	const rise = (...rates: number[]) => {
		const [gold, heroExp, exp, fruit] = [101, 103, 104, 112].map((id) => ItemData.of({ id }));
		const [a, b, c, d, e, f, g, h] = rates;
		IdleOffers.GC_BATTLE_REWARD_UP(gold, heroExp, exp, fruit, a, b, c, d, e, f, g, h);
		return IdleOffers.increase.map(({ item, before, after }) => [item.id, before, after]);
	};
	expect(rise(9, 8, 7, 6, 9, 8, 7, 6)).toEqual([]);
	rise(9, 8, 7, 6, 10, 8, 7, 6);
	// Gold rose from 9 to 10 and then to 11 without being shown in between, so it is listed as 9
	// to 11. The two rates that stayed the same are left out.
	expect(rise(10, 8, 7, 6, 11, 9, 7, 6)).toEqual([
		[101, 9, 11],
		[103, 8, 9],
	]);
});

test("the increase is shown once, after the level-up, and doesn't block taps", async () => {
	const game = await startGame();
	await game.command("stage 5", "level 3");
	const windows = () => (["RoleLvUpPanel", "GuajiupPanel"] as const).filter((name) => PanelManager.isOpened(name));
	await game.tap("btn4", 2000);
	expect(windows()).toEqual(["RoleLvUpPanel"]);
	await walk(game, [{ tap: [40, 400] }, 1000]);
	expect(windows()).toEqual(["GuajiupPanel"]);
	// The window of the increase is still open here, so this tap has to pass it to reach the
	// battle button.
	await game.tap("zhandoubtn", 2000);
	await game.tap("btnBack", 2000);
	expect([standing(), windows()]).toEqual([BOTH, []]);

	// A further rise is shown again, and its window closes without a tap.
	await game.command("stage 6");
	await walk(game, ["btn1", "btn4", { until: "GuajiupPanel" }, { gone: "GuajiupPanel", within: 6000 }]);
});

test("the increase never covers the screen that the level-up opens, however long that takes to load", async () => {
	const game = await startGame();
	await game.command("level 13");
	// Takes the level-up to 13 out of the way, so that the one to 14 is shown.
	RoleLvUpData.take();
	await game.command("stage 5", "level 14");
	await game.tap("btn4", 2000);
	game.delayRequests(1000);
	await game.tap("btn_go", 0);
	const seen = new Set<boolean>();
	// Sixty steps of 20 ms make 1200 ms, which outlasts the delay of 1000 ms. Checking after each
	// step also catches a window that opens only briefly.
	for (let frame = 0; frame < 60; frame++) {
		await game.run(20);
		seen.add(PanelManager.isOpened("GuajiupPanel"));
	}
	await walk(game, [{ until: "GuildListPanel" }]);
	expect([...seen]).toEqual([false]);
});

test("an increase that can't be loaded is not requested again and again", async () => {
	const game = await startGame();
	await game.command("stage 6");
	// The mock opens nothing, like a window that fails to load, so the increase stays pending.
	const open = vi.spyOn(PanelManager, "openGuajiUp").mockReturnValue();
	await game.tap("btn4", 2000);
	// Forgets the attempts made on arrival. The next 5000 ms cover several ticks of the panel,
	// which tries only on the first calm one.
	open.mockClear();
	await game.run(5000);
	expect(open).not.toHaveBeenCalled();
	open.mockRestore();
	await walk(game, ["btn1", "btn4", { until: "GuajiupPanel" }]);
});
