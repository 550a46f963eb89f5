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

test("without steps no guide runs, and battles may start", async () => {
	await startGame();
	const answers = [guideManage.getczStepId(), guideManage.getzdStepId(), guideManage.getBattleGuide];
	expect([guideManage.step, ...answers]).toEqual([undefined, true, true, false]);
});

test("a question that covers the control can be answered, and the guide comes back", async () => {
	const game = await guidedTo(201);
	AlertManege.showAlert("?");
	await game.run();
	await game.tap("是");
	await expect(game.tap("btn2")).rejects.toThrow("lies over");
	expect(guideManage.step?.id).toBe(201);
});

test("the gift's window closes by a touch on a prize, too", async () => {
	const game = await guidedTo(104);
	await game.tap("Grid");
	expect([PanelManager.isOpened("EquipTip"), PanelManager.isOpened("RewardCommonPanel")]).toEqual([false, false]);
});

test.each([
	[102, 101],
	[104, 201],
])("a line lost at step %i leaves its dialog free; the guide goes on at %i, with no second gift", async (at, next) => {
	const game = await guidedTo(at);
	const diamonds = Hero.zuanshi;
	await game.dropConnection();
	const dialog = game.get("DisconnectPanel");
	expect(Input.targetAt(dialog.toWorld()).isBelow(dialog)).toBe(true);
	await game.tap("重新连接", 2500);
	expect([guideManage.step?.id, Hero.zuanshi]).toEqual([next, diamonds]);
});

test("after a skip a hand points at the sortie; the next waits for its level, takes no touches and ends on its control", async () => {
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

test("who comes back to a full sack is led there first, unless he has opened it himself", async () => {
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

test("the hand for the bonds waits for the editor, and holds up nothing meanwhile", async () => {
	const game = await startGame();
	await game.command("level 22");
	RoleLvUpData.take();
	give(guideweakManage.jb_stepId);
	expect(guideManage.step).toBeUndefined();
	await game.open(1004);
	expect(guideManage.step?.id).toBe(guideweakManage.jb_stepId);
});

test("a hand that a fight has covered comes back", async () => {
	const game = await startGame();
	await walk(game, ["btn4", { gm: "level 6" }, () => RoleLvUpData.take()]);
	give(guideweakManage.nwsl_stepId);
	await walk(game, [{ gm: "battle 1 1" }, { until: "BattleRtPanel" }, 3000]);
	expect(PanelManager.isOpened("WeakGuidePanel")).toBe(false);
	await walk(game, [skipBattle, { until: "BattleEndPanel" }, 3000, () => PanelManager.close("BattleEndPanel"), 5000]);
	expect([PanelManager.isInSight("guajiPanel"), PanelManager.isOpened("WeakGuidePanel")]).toEqual([true, true]);
});

test("who sends the hand away still has the system explained at the first visit", async () => {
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
	"who has come to %s by a link and read its cards needs no hand there, but elsewhere",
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

test("a touch elsewhere sends a hint away unreported", async () => {
	const game = await startGame();
	WeakGuideManage.init(WeakGuideManage.ZHANDOU);
	await game.run();
	expect(game.find("shouzhi")?.toWorld().x).toBe(game.get("btn4").toWorld().x);
	await game.tapAt(ANYWHERE);
	WeakGuideManage.init();
	expect([finished(game), PanelManager.isOpened("WeakGuidePanel")]).toEqual([[], false]);
});

test("the guide says nothing of a control that its screen lacks", async () => {
	const game = await startGame();
	const steps = ["nowhere", "task"].map((path, i) => ({ id: 201 + i, behavior: `click|1001|${path}`, content: path }));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
	expect(game.get("talk").drawnInHierarchy).toBe(false);
	await game.run(3000);
	expect([guideManage.step?.id, game.get("talk").drawnInHierarchy]).toEqual([202, true]);
});

test("a lesson goes on where the player stands, and ends by the deed, whichever way that was done", async () => {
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

test("while an answer is long on its way, nothing is asked for again", async () => {
	const game = await guidedTo(201);
	for (const control of ["zjm_btn_zhaohuan", "tabBtn_2"]) await game.tap(control);
	game.delayRequests(4000);
	await game.tap("btnCall1", 3500);
	expect([guideManage.step?.id, guideManage.isAtRest]).toEqual([203, true]);
	await game.run(4000);
	expect(guideManage.guideStep[0].id).toBe(206);
});

test("who reads for long is not sent back a step, and who turns back is led on from there", async () => {
	const game = await guidedTo(201);
	await walk(game, ["zjm_btn_zhaohuan", "tabBtn_2", 6000]);
	expect(guideManage.step?.id).toBe(203);
	PanelManager.call("DaohangPanel", "openchengzhen");
	await game.run(5000);
	expect(guideManage.step?.id).toBe(201);
});

test("a control that comes only with an answer is waited for", async () => {
	const game = await startGame();
	await walk(game, ["btn2", "cabinet/list/#0"]);
	game.delayRequests(2500);
	const steps = ["tab2", "btnChuanDai"].map((path, i) => ({ id: 403 + i, behavior: `click|1103|${path}` }));
	guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
	await walk(game, ["tab2", 3500]);
	expect([guideManage.step?.id, guideManage.isAtRest, !!game.find("btnChuanDai")]).toEqual([404, false, true]);
});

test.each([
	["at a control", "0|btn1", "btn1"],
	["alone", "", "words"],
])("a weak step with words outlasts a touch elsewhere: %s", async (_, aim, ending) => {
	const game = await startGame();
	guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 3001, behavior: `showTalk|${aim}`, content: "看这里" })]);
	await game.run();
	await game.tapAt({ x: 500, y: 600 });
	expect([finished(game), game.texts("WeakGuidePanel").includes("看这里")]).toEqual([[], true]);
	await game.tap(ending);
	expect([finished(game), game.find("words")]).toEqual([[3001], undefined]);
});

test("the guide begins with opening eyes and a greeting, which no tap carries off", async () => {
	const game = await startGame();
	const voice = vi.spyOn(MySoundManager, "playHeroSound");
	await game.command("guide");
	await game.tapAt(ANYWHERE);
	expect([guideManage.step?.id, !!game.find("blink")]).toEqual([101, true]);
	expect(voice).toHaveBeenCalledWith("304002", 1);
	await walk(game, [{ gone: "blink" }]);
});

test.each([0, 5000])("a guide whose file is lost after %i ms comes with the line; that is told once", async (delay) => {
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
});

test("words that have just come up out of the black are not carried off by a tap", async () => {
	const game = await guidedTo(102);
	UIManager.showChangeSenceBlackEffect();
	await game.run();
	await game.tapAt(ANYWHERE);
	expect(guideManage.step?.id).toBe(102);
	await game.tapAt(ANYWHERE);
	expect(guideManage.step?.id).toBe(103);
});

test("a step's ring closes in, and its hand comes from the side it names", async () => {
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

test("the skip button gives way to a control near its place", async () => {
	const game = await startGame();
	const place = async (node: string) => {
		guideManage.GC_GUIDE_STEP([GuideStepNet.of({ id: 201, behavior: `click|0|${node}`, skip: 1 })]);
		await game.run();
		return Math.sign(game.get("corner").x);
	};
	expect([await place("task"), await place("zjm_btn_zhaohuan")]).toEqual([1, -1]);
});

test("a hint whose icon is not there makes room for the next", async () => {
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
