import { expect, test, vi } from "vitest";
import { Assets, Input, timer } from "#engine";
import { MySoundManager } from "../assets/Script/manager/MySoundManager";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { UIManager } from "../assets/Script/manager/UIManager";
import { Msg } from "../assets/Script/net/Msg";
import { GuideStepNet } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { guideManage, guideweakManage } from "../assets/Script/ui/guide/guideManage";
import { RoleLvUpData } from "../assets/Script/ui/guide/RoleLvUpData";
import { WeakGuideManage } from "../assets/Script/ui/guide/WeakGuideManage";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { systemLessons } from "../server/features/guide/lessons";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const ANYWHERE = { x: 300, y: 400 };
const finished = (game: GameDriver) => game.requests("CG_GUIDE_STEP_FINISH").flat();

async function guidedTo(step: number) {
	const game = await startGame();
	await game.command("guide");
	await walk(game, [{ gone: "blink" }]);
	for (let id = 101; id < Math.min(step, 105); id++) {
		expect(guideManage.step?.id).toBe(id);
		await game.tapAt(ANYWHERE);
		await game.run();
	}
	expect(guideManage.step?.id).toBe(step);
	return game;
}

const give = (...ids: number[]) => {
	const steps = systemLessons.flatMap(({ steps }) => steps).filter(({ id }) => ids.includes(id));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
};

test("without steps, no guide runs and battles can start", async () => {
	await startGame();
	const answers = [guideManage.getczStepId(), guideManage.getzdStepId(), guideManage.getBattleGuide];
	expect([guideManage.step, ...answers]).toEqual([undefined, true, true, false]);
});

test("a dialog that covers the guide's control can be answered, and the guide returns", async () => {
	const game = await guidedTo(201);
	AlertManege.showAlert("?");
	await game.run();
	await game.tap("是");
	await expect(game.tap("btn2")).rejects.toThrow("lies over");
	expect(guideManage.step?.id).toBe(201);
});

test("a touch on an item closes the gift's window, too", async () => {
	const game = await guidedTo(104);
	await game.tap("Grid");
	expect([PanelManager.isOpened("EquipTip"), PanelManager.isOpened("RewardCommonPanel")]).toEqual([false, false]);
});

test.each([
	[102, 101],
	[104, 201],
])(
	"after a lost connection at step %i, the dialog can be used, and the guide goes on at %i without a second gift",
	async (at, next) => {
		const game = await guidedTo(at);
		const diamonds = Hero.zuanshi;
		await game.dropConnection();
		const dialog = game.get("DisconnectPanel");
		expect(Input.targetAt(dialog.toWorld()).isBelow(dialog)).toBe(true);
		await game.tap("重新连接", 2500);
		expect([guideManage.step?.id, Hero.zuanshi]).toEqual([next, diamonds]);
	},
);

test("after a skip, a hand points at the idle tab; the next hint waits for its level, blocks no touches, and ends on its control", async () => {
	const game = await guidedTo(101);
	await game.tap("跳过");
	expect(guideManage.step?.id).toBe(101);
	await game.tap("是");
	expect([guideManage.step?.id, finished(game).at(-1)]).toEqual([3002, 1301]);
	for (const _ of ["the gift", "the hand"]) await game.tapAt(ANYWHERE);
	expect(guideManage.step).toBeUndefined();
	await game.command("level 4");
	RoleLvUpData.take();
	expect(PanelManager.isOpened("WeakGuidePanel")).toBe(true);
	await game.tap("haoyou");
	expect([finished(game).at(-1), guideManage.step?.id, !!game.find("FriendPanel")]).toEqual([3701, 3702, true]);
});

test("after a reconnect with full idle rewards, the guide leads there first, unless the player has already opened them", async () => {
	const game = await startGame();
	await game.command("guide", "clock 12");
	guideManage.skip();
	await game.command("level 7");
	RoleLvUpData.take();
	await game.dropConnection();
	await game.tap("重新连接", 2500);
	expect([guideManage.step?.id, game.texts("WeakGuidePanel").join()]).toEqual([3001, expect.stringContaining("收获")]);
	for (const id of [1002, 1012] as const) await game.open(id);
	expect(guideManage.guideStep.map(({ id }) => id)).not.toContain(3001);
});

test("a player who returns after a long auto battle still gets the first hints", async () => {
	const game = await startGame();
	await game.command("guide", "level 12");
	await game.dropConnection();
	await game.tap("重新连接", 2500);
	const [friends, forge, copies, shop] = [3701, 3801, 3201, 3901];
	expect(guideManage.guideStep.map(({ id }) => id)).toEqual(expect.arrayContaining([friends, forge, copies, shop]));
});

test("the hint for the bonds waits for the formation editor", async () => {
	const game = await startGame();
	await game.command("level 22");
	RoleLvUpData.take();
	give(guideweakManage.jb_stepId);
	expect(guideManage.step).toBeUndefined();
	await game.open(1004);
	expect(guideManage.step?.id).toBe(guideweakManage.jb_stepId);
});

test("a hint that a fight has closed returns after it", async () => {
	const game = await startGame();
	await walk(game, ["btn4", { gm: "level 6" }, () => RoleLvUpData.take()]);
	give(guideweakManage.nwsl_stepId);
	await walk(game, [{ gm: "battle 1 1" }, { until: "BattleRtPanel" }, 3000]);
	expect(PanelManager.isOpened("WeakGuidePanel")).toBe(false);
	await walk(game, [skipBattle, { until: "BattleEndPanel" }, 3000, () => PanelManager.close("BattleEndPanel"), 5000]);
	expect([PanelManager.isInSight("guajiPanel"), PanelManager.isOpened("WeakGuidePanel")]).toEqual([true, true]);
});

test("auto battle continues after wins that unlock systems, and the level-up and the hints come when the player stops it", async () => {
	const game = await startGame();
	await game.command("heroes 30", "stage 6", "level 4");
	RoleLvUpData.take();
	give(guideweakManage.nwsl_stepId);
	const win: Step[] = [{ until: "BattleRtPanel" }, 3000, skipBattle, { until: "BattleEndPanel" }, 3000];
	await walk(game, [{ open: 1004 }, "btnBattle", ...win, "togAutoBattle"]);
	while (Hero.roleBase.lv < 6) await walk(game, [{ gone: "BattleEndPanel" }, ...win]);
	await walk(game, ["togAutoBattle", () => PanelManager.close("BattleEndPanel"), { until: "RoleLvUpPanel" }, 2000]);
	expect(game.texts("RoleLvUpPanel")).toEqual(expect.arrayContaining(["Lv.4", "Lv.6", "副本", "已开启"]));
	await walk(game, [{ tap: [40, 400] }, { until: "GuajiupPanel" }, { gone: "GuajiupPanel" }]);
	expect(game.get("shouzhi").toWorld().x).toBe(game.get("btn5").toWorld().x);
});

test("a system is explained at the first visit, even if the player has dismissed its hint", async () => {
	const game = await startGame();
	await game.command("level 10");
	RoleLvUpData.take();
	give(4101, 4105);
	await game.run();
	expect(guideManage.step?.id).toBe(4101);
	await game.tapAt(ANYWHERE);
	expect([guideManage.step, finished(game)]).toEqual([undefined, []]);
	const visit = async () => {
		await game.open(1802);
		return PanelManager.isOpened("SystemGuidePanel");
	};
	await game.open(1801);
	expect(finished(game), "the hand has nothing left to show").toEqual([4101]);
	expect(await visit()).toBe(true);
	await walk(game, [{ gm: "battle 13 1" }, { until: "BattleRtPanel" }, 3000]);
	expect(PanelManager.isOpened("SystemGuidePanel")).toBe(false);
	await walk(game, ["DaohangPanel/btn1", 3000]);
	expect([await visit(), finished(game).includes(4105)]).toEqual([true, false]);
	await walk(game, [() => PanelManager.close("SystemGuidePanel"), 1000]);
	expect([PanelManager.isOpened("SystemGuidePanel"), finished(game).includes(4105)]).toEqual([false, true]);
});

test.each([
	["the league", 1802, [4101, 4105]],
	["a later page of the palace", 1202, [4401, 4405]],
])(
	"opening %s by a link and reading its guide finishes its hints, and leaves the others",
	async (_, connection, steps) => {
		const game = await startGame();
		await game.command("level 15");
		RoleLvUpData.take();
		const toGuild = 4301;
		give(...steps, toGuild);
		await game.open(connection);
		expect(finished(game)).toEqual([]);
		await walk(game, [{ until: "SystemGuidePanel" }, () => PanelManager.close("SystemGuidePanel"), 1000]);
		expect([finished(game), guideManage.unfinished.map(({ id }) => id)]).toEqual([steps, [toGuild]]);
	},
);

test("a touch elsewhere closes a hint without reporting it as finished", async () => {
	const game = await startGame();
	WeakGuideManage.init(WeakGuideManage.ZHANDOU);
	await game.run();
	expect(game.find("shouzhi")?.toWorld().x).toBe(game.get("btn4").toWorld().x);
	await game.tapAt(ANYWHERE);
	WeakGuideManage.init();
	expect([finished(game), PanelManager.isOpened("WeakGuidePanel")]).toEqual([[], false]);
});

test("the guide skips a control that its screen doesn't have", async () => {
	const game = await startGame();
	const steps = ["nowhere", "task"].map((path, i) => ({ id: 201 + i, behavior: `click|1001|${path}`, content: path }));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
	expect(game.get("talk").drawnInHierarchy).toBe(false);
	await game.run(3000);
	expect([guideManage.step?.id, game.get("talk").drawnInHierarchy]).toEqual([202, true]);
});

test("a lesson follows the player to another screen, and ends when its action is done, whichever way", async () => {
	const game = await guidedTo(201);
	PanelManager.open(1301);
	await game.run();
	expect(guideManage.step?.id).toBe(202);
	PanelManager.call("DaohangPanel", "openchengzhen");
	await game.run();
	expect(guideManage.step?.id).toBe(201);
	Msg.CG_DRAWCARD_OP(1, 1, 0, 0);
	await game.run();
	expect(guideManage.guideStep.map(({ id }) => id).slice(0, 2)).toEqual([206, 301]);
	await game.run(10_000);
	expect(guideManage.step?.id, "no showcase has come").toBe(301);
});

test("while an answer is slow, the guide doesn't repeat its step", async () => {
	const game = await guidedTo(201);
	for (const control of ["zjm_btn_zhaohuan", "tabBtn_2"]) await game.tap(control);
	game.delayRequests(4000);
	await game.tap("btnCall1", 3500);
	expect([guideManage.step?.id, guideManage.isPaused]).toEqual([203, true]);
	await game.run(4000);
	expect(guideManage.guideStep[0].id).toBe(206);
});

test("the guide doesn't go back a step after a long wait, but follows the player when he goes back", async () => {
	const game = await guidedTo(201);
	await walk(game, ["zjm_btn_zhaohuan", "tabBtn_2", 6000]);
	expect(guideManage.step?.id).toBe(203);
	PanelManager.call("DaohangPanel", "openchengzhen");
	await game.run(5000);
	expect(guideManage.step?.id).toBe(201);
});

test("the guide waits for a control that only appears with an answer", async () => {
	const game = await startGame();
	await walk(game, ["btn2", "cabinet/list/#0"]);
	game.delayRequests(2500);
	const steps = ["tab2", "btnChuanDai"].map((path, i) => ({ id: 403 + i, behavior: `click|1103|${path}` }));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
	await walk(game, ["tab2", 3500]);
	expect([guideManage.step?.id, guideManage.isPaused, !!game.find("btnChuanDai")]).toEqual([404, false, true]);
});

test.each([
	["at a control", "0|btn1", "btn1"],
	["alone", "", "words"],
])("a hint with a text stays open after a touch elsewhere: %s", async (_, aim, ending) => {
	const game = await startGame();
	guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 3001, behavior: `showTalk|${aim}`, content: "看这里" })]);
	await game.run();
	await game.tapAt({ x: 500, y: 600 });
	expect([finished(game), game.texts("WeakGuidePanel").includes("看这里")]).toEqual([[], true]);
	await game.tap(ending);
	expect([finished(game), game.find("words")]).toEqual([[3001], undefined]);
});

test("the guide begins with opening eyes and a greeting, which no tap can skip", async () => {
	const game = await startGame();
	const voice = vi.spyOn(MySoundManager, "playHeroSound");
	await game.command("guide");
	await game.tapAt(ANYWHERE);
	expect([guideManage.step?.id, !!game.find("blink")]).toEqual([101, true]);
	expect(voice).toHaveBeenCalledWith("304002", 1);
	await walk(game, [{ gone: "blink" }]);
});

test.each([0, 5000])(
	"a guide whose file fails to load after %i ms is retried until it works; the player gets one message",
	async (delay) => {
		const game = await startGame();
		const { load } = Assets;
		const say = vi.spyOn(CenterBroadcast, "show");
		let lost = 0;
		vi.spyOn(console, "warn").mockReturnValue();
		vi.spyOn(Assets, "hasAllPictures").mockReturnValue(false);
		vi.spyOn(Assets, "load").mockImplementation(async (path, kind) => {
			if (path !== "Prefab/guide/guidePrefab" || lost > 1) return load(path, kind);
			lost++;
			await new Promise((over) => timer.once(delay, game, over));
			throw new Error("no line");
		});
		await game.command("guide");
		await game.run(2 * (delay + 4000));
		expect([lost, PanelManager.isOpened("guidePanel"), say.mock.calls.length]).toEqual([2, true, 1]);
		vi.restoreAllMocks();
	},
);

test("a tap right after a black cover has gone doesn't skip the guide's text", async () => {
	const game = await guidedTo(102);
	UIManager.showChangeSenceBlackEffect();
	await game.run();
	await game.tapAt(ANYWHERE);
	expect(guideManage.step?.id).toBe(102);
	await game.tapAt(ANYWHERE);
	expect(guideManage.step?.id).toBe(103);
});

test("the ring of a step shrinks, and its hand is on the side that the step names", async () => {
	const game = await startGame();
	const behavior = "click|1001|zjm_btn_zhaohuan";
	guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 201, behavior, zhiyin: 1, handid: 3 })]);
	await game.run(100);
	const [ring, hand] = [game.get("quanquan"), game.get("shou")];
	expect(ring.scale).toBeGreaterThan(1.5);
	await game.run();
	expect([ring.scale, hand.scaleX, hand.scaleY]).toEqual([1, -1, -1]);
	await game.tap("zjm_btn_zhaohuan");
	expect(ring.drawnInHierarchy).toBe(false);
});

test("the skip button moves away from a control near it", async () => {
	const game = await startGame();
	const place = async (node: string) => {
		guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 201, behavior: `click|0|${node}`, skip: 1 })]);
		await game.run();
		return Math.sign(game.get("skipBtn").x);
	};
	expect([await place("task"), await place("zjm_btn_zhaohuan")]).toEqual([1, -1]);
});

test("a hint whose icon is missing gives way to the next one", async () => {
	const game = await startGame();
	const steps = ["zjm_icon_tianti", "task"].map((node, i) => ({ id: 3101 + 100 * i, behavior: `click|1001|${node}` }));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
	expect(guideManage.step?.id).toBe(3101);
	await game.run(3000);
	expect([guideManage.step?.id, finished(game)]).toEqual([3201, []]);
});

test.each([
	["closes the window where the card has no button", 3, false],
	["beside its button leaves the window open", 7, true],
])("a tap on the new level's card %s", async (_, level, stays) => {
	const game = await startGame();
	await game.command(`level ${level}`);
	PanelManager.openRolelvupPanel();
	await game.run(1500);
	const card = game.get("feature");
	await game.tapAt(card.toWorld(card.middle));
	expect(PanelManager.isOpened("RoleLvUpPanel")).toBe(stays);
});
