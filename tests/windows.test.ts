import { expect, test, vi } from "vitest";
import { Input, RichText, ScrollView, Stage } from "#engine";
import { GameWorld } from "../assets/Script/GameWorld";
import { Global } from "../assets/Script/Global";
import { GameEventManager } from "../assets/Script/manager/GameEventManager";
import { HelpManeger } from "../assets/Script/manager/HelpManeger";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { ItemData } from "../assets/Script/net/NetData";
import { DisconetCode } from "../assets/Script/net/wire/protocol";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { Panel } from "../assets/Script/ui/component/Panel";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { CenterBroadcast } from "../assets/Script/ui/Tips/CenterBroadcast";
import { HorceBroadcast } from "../assets/Script/ui/Tips/HorceBroadcast";
import { until } from "./battles";
import { type GameDriver, startGame } from "./game";

const reconnect = (game: GameDriver) => {
	GameWorld.instance.reconnect(DisconetCode.DISCONNECT_NORMAL);
	return game.run(1500);
};

test("ten toasts from one frame are all readable, in the order of their numbers, and don't block touches", async () => {
	const game = await startGame();
	const ordinals = [2, 1, 3, 4, 5, 6, 7, 8, 10, 9];
	for (const n of ordinals) CenterBroadcast.show([`<color=#5f97ff>${n}`, n]);
	const readFor = new Map<string, number>();
	for (let time = 0; time < 6000; time += 50) {
		await game.run(50);
		for (const line of game.find("toasts")?.children ?? []) {
			const { string } = line.get("text", RichText);
			if (line.opacity > 200) readFor.set(string, (readFor.get(string) ?? 0) + 50);
			expect(line.y + line.height / 2).toBeLessThan(Stage.height / 2);
			expect(Input.targetAt(line.toWorld()).isBelow(Global.loadingLayer)).toBe(false);
		}
	}
	expect([...readFor.keys()]).toEqual(ordinals.toSorted((a, b) => a - b).map((n) => `<color=#5f97ff>${n}`));
	expect(Math.min(...readFor.values())).toBeGreaterThan(800);
	expect(game.find("toasts")).toBeUndefined();
});

test("a repeated message becomes the newest one, without another line", async () => {
	const game = await startGame();
	const lines = () => game.find("toasts")?.children.map((line) => [line.y, line.get("text", RichText).string] as const);
	for (const text of ["锁定", "解锁", "锁定", "锁定"]) {
		CenterBroadcast.show(text);
		await game.run(200);
	}
	await game.run(400);
	expect(
		lines()
			?.sort(([a], [b]) => a - b)
			.map(([, text]) => text),
	).toEqual(["锁定", "解锁"]);
});

test("announcements run one after the other, and the bar fades in and out", async () => {
	const game = await startGame();
	for (const text of ["欢迎来到盒中王国！", "第二条"]) HorceBroadcast.show(text);
	const seen = new Set<string>();
	let [opacity, steepest] = [0, 0];
	for (let time = 0; time < 12_000; time += 50) {
		const bar = game.find("HorceBroadcastPre");
		if (bar) seen.add(bar.get("text", RichText).string);
		steepest = Math.max(steepest, Math.abs((bar?.opacity ?? 0) - opacity));
		opacity = bar?.opacity ?? 0;
		await game.run(50);
	}
	expect([...seen, game.find("HorceBroadcastPre")]).toEqual(["欢迎来到盒中王国！", "第二条", undefined]);
	expect(steepest).toBeLessThan(100);
});

test("dialogs open one after the other and are answered once; closing one means no, and a reconnect removes them", async () => {
	const game = await startGame();
	const answers: string[] = [];
	const ask = (text: string) =>
		AlertManege.showAlert(text, (result) => answers.push(`${text} ${result === AlertManege.COMFIRM}`));
	for (const text of ["a", "b", "c", "d"]) ask(text);
	await game.run();
	for (const gap of [16, 250, 600]) await game.tap("是", gap);
	await game.tap("否");
	await reconnect(game);
	expect(game.find("AlertPanel")).toBeUndefined();
	ask("e");
	await game.run();
	await game.tap("是");
	ask("f");
	await game.run();
	Panel.getParentPanel(game.get("AlertPanel"))?.close();
	await game.run();
	expect(answers).toEqual(["a true", "b false", "e true", "f false"]);
	expect(game.find("AlertPanel")).toBeUndefined();
});

test("a help text opens beside its button, towards the middle of the stage; a long one scrolls", async () => {
	const game = await startGame();
	for (const [x, tipX] of [
		[300, 100],
		[-300, -100],
		[0, 200],
	]) {
		HelpManeger.showHelp(8, { x: Stage.width / 2 + x, y: 360 });
		await game.run();
		expect(game.get("HelpTipCommonPanel/scrollView").position).toEqual({ x: tipX, y: 0 });
	}
	const tip = game.get("HelpTipCommonPanel/scrollView");
	const [scroll] = tip.getComponentsInChildren(ScrollView);
	expect([tip.height - game.get("contentRichText").height, scroll.maxOffset]).toEqual([24, 0]);

	HelpManeger.pos = { x: 60, y: 700 };
	HelpManeger.GC_HELP_MISC_QUERY(8, "长", 1, "一行<br/>".repeat(40));
	await game.run();
	expect(tip.height).toBe(474);
	expect(scroll.maxOffset).toBeGreaterThan(400);
	expect(tip.get("title").toWorld().y).toBeLessThan(Stage.height - 20);
	Input.down({ x: 1200, y: 300 });
	Input.up({ x: 1200, y: 300 });

	const explain = vi.fn();
	const off = GameEventManager.on("bl_play_explain", explain);
	HelpManeger.showHelp(39);
	HelpManeger.showHelp(2);
	await game.run();
	off();
	expect(explain).toHaveBeenCalledOnce();
	expect((["HelpTipCommonPanel", "HelpTipRulePanel"] as const).map(PanelManager.isOpened)).toEqual([false, true]);
});

test.each([
	["18 and 3 more", 10, 3, true],
	["18 and 1 more", 10, 1, false],
	["18 and 3 more below level 10", 9, 3, false],
])("the prompt for ten summons at %s", async (_, level, gain, opens) => {
	const game = await startGame();
	await game.command(`item 118 ${18 - BagData.getCountByID(118)}`, `level ${level}`, `item 118 ${gain}`);
	// Other notices may open first, so wait longer.
	await game.run(5000);
	expect(PanelManager.isOpened("guideSpeakPromptPanel")).toBe(opens);
});

test("a late answer doesn't open a window over another screen that the player has opened", async () => {
	const game = await startGame();
	game.delayRequests(1000);
	for (const [panel, ask] of [
		["HelpTipRulePanel", () => HelpManeger.showHelp(HelpManeger.HELP_MISC_2)],
		["ToobtainWayPanel", () => BagData.requestSources(118)],
	] as const) {
		for (const [goes, isShown] of [
			[false, true],
			[true, false],
		]) {
			ask();
			if (goes) PanelManager.openBag();
			await game.run(2500);
			expect([panel, goes, PanelManager.isOpened(panel)]).toEqual([panel, goes, isShown]);
			PanelManager.close(panel);
			PanelManager.close("BagPanel");
			await game.run();
		}
	}
});

test("the prompt for ten summons waits for the reward pop-up, and survives a reconnect", async () => {
	const game = await startGame();
	const opened = () => (["RewardCommonPanel", "guideSpeakPromptPanel"] as const).map(PanelManager.isOpened);
	await game.command("level 10", "reward 118 10");
	await game.run(3000);
	expect(opened()).toEqual([true, false]);
	PanelManager.peek("RewardCommonPanel")?.close();
	await until(() => PanelManager.isOpened("guideSpeakPromptPanel"));

	PanelManager.peek("guideSpeakPromptPanel")?.close();
	await game.command("reward 118 10");
	await game.dropConnection();
	await game.tap("重新连接");
	await until(() => PanelManager.isInSight("guideSpeakPromptPanel"));
});

test("the prompt for ten summons and the notice of a finished task never cover a fight, its result or each other", async () => {
	const game = await startGame();
	await game.command("level 10");
	await game.open(1004);
	await game.tap("btnBattle", 3000);
	await game.command("item 118 10", "count 12 1");
	const opened = () =>
		(["BattleEndPanel", "guideSpeakPromptPanel", "TaskCompletionTipsPanel"] as const).map(PanelManager.isOpened);
	for (let second = 0; second < 120 && !PanelManager.isOpened("BattleEndPanel"); second++) await game.run(1000);
	await game.run();
	expect(opened()).toEqual([true, false, false]);
	await game.run(3000);
	await game.tap("确定");
	const seen = new Set<string>();
	for (let second = 0; second < 15; second++) {
		const [result, prompt, notice] = opened();
		expect(Number(result) + Number(prompt) + Number(notice)).toBeLessThan(2);
		if (prompt) seen.add("prompt");
		if (notice) seen.add("notice");
		for (const window of ["guideSpeakPromptPanel", "RoleLvUpPanel"] as const) PanelManager.close(window);
		await game.run(1000);
	}
	expect(seen.size).toBe(2);
}, 120_000);

test("several level-ups wait, and are shown together once", async () => {
	const game = await startGame();
	await game.command("level 3", "level 4");
	expect(PanelManager.getPanelOpen(1015)).toBe(false);
	PanelManager.openRolelvupPanel();
	await game.run();
	expect(game.texts("RoleLvUpPanel")).toEqual(expect.arrayContaining(["Lv.1", "Lv.4", "好友", "已开启"]));
	await game.tap("btn_go");
	PanelManager.openRolelvupPanel();
	expect(PanelManager.getPanelOpen(1015)).toBe(false);
});

test("the sources of an item stay the same after those of another one were requested", async () => {
	const game = await startGame();
	const look = async (open: () => void) => {
		open();
		await game.run(1200);
		const texts = game.texts("ToobtainWayPanel");
		PanelManager.close("ToobtainWayPanel");
		await game.command("level 20");
		return texts;
	};
	const lookAtScrolls = () => look(() => PanelManager.openTujingPanel(ItemData.of({ id: 118, cnt: 1 })));
	const sources = await lookAtScrolls();
	await look(() => PanelManager.showOnAnswer("ToobtainWayPanel", Msg.CG_FUWEN_GET_WAY_QUERY));
	expect(await lookAtScrolls()).toEqual(sources);
});
