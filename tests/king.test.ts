// Tests the king tournament: the real client against the real server.
import { expect, test } from "vitest";
import { PageView, Stage } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { KingData } from "../assets/Script/ui/king/KingData";
import { tournamentOf } from "../server/features/king/tournament";
import { start, until } from "./battles";

async function inHall(stage: string, tab?: string) {
	const game = await start();
	await game.command("level 80", "heroes 20", "item 167 2", `king ${stage}`);
	game.dropPopups();
	await game.open(1803);
	if (tab) await game.tap(tab);
	return game;
}
const areBulletsOn = () => Stage.scene.get("bulletlayer").active;

test("the player's own fight starts automatically once, with the comments above it, and leads back to the tab", async () => {
	const game = await inHall("2 2 15", "我的比赛");
	expect(game.get("game_node/btn_buzhen").opacity).toBe(125);
	await game.tap("game_node/btn_buzhen");
	expect(game.texts()).toContain("活动中只有准备阶段才能布阵");
	await game.tap("btn_switch");
	expect(areBulletsOn()).toBe(false);
	await until(() => game.requests("CG_JJCGODWAR_REPLAY").length, 30);
	expect(KingData.mygame_data?.clock.left).toBe(117);
	await until(() => BattleData.shown?.stage === "playing");
	expect(areBulletsOn()).toBe(true);
	skipBattle();
	await until(() => PanelManager.isInSight("wangzhehallPre"));
	await game.run(3000);
	expect(game.texts("game_node")).toContain("回放");
	expect([game.requests("CG_JJCGODWAR_REPLAY").length, areBulletsOn()]).toEqual([1, false]);
});

test("a bet is displayed at once and settled by the fight; a tab that is left in the last second of its countdown stays closed", async () => {
	const game = await inHall("3 2 20");
	game.server.change("odds", () => (tournamentOf(game.server).rounds[2].odds = [150, 250]));
	await game.tap("竞猜");
	expect(game.get("progress").children.map(({ width }) => width)).toEqual([459.375, 275.625]);
	await game.tap("btn_red_xiazhu");
	await game.tap("确定");
	expect(game.texts("jingcai_node")).toEqual(expect.arrayContaining(["已下注", "竞猜币900"]));
	expect(game.texts("jingcai_node")).not.toContain("下注");
	await until(() => KingData.jingcai_data?.clock.left === 1, 20);
	const asked = game.requests("CG_JJCGODWAR_JINGCAI").length;
	await game.tap("排名", 12_000);
	expect([game.requests("CG_JJCGODWAR_JINGCAI").length, game.find("yes_node")]).toEqual([asked, undefined]);
	await game.tap("竞猜");
	await game.tap("我的竞猜");
	expect(game.texts("wangzheJingcaiRecordPanel").join()).toMatch(/获得:,150|失去:,100/);
	expect(game.requests("CG_JJCGODWAR_REPLAY")).toEqual([]);
});

test("the bracket always opens with group A, and requests each displayed group once", async () => {
	const game = await inHall("7 1", "32强赛");
	// Wait only 100 ms, so that the next tap leaves the tab while the page is still sliding in.
	await game.tap("wzzb_btn_jiantou_right", 100);
	expect(game.requests("CG_JJCGODWAR_PAIWEI_QUERY").at(-1)).toEqual([7, 2]);
	for (const what of ["排名", "32强赛", "switch_node", "switch_node"]) await game.tap(what, 1000);
	expect(game.requests("CG_JJCGODWAR_PAIWEI_QUERY").join(" ")).toBe("7,1 7,2 7,1 10,1 7,1");
	const { offset } = game.get("groups").getOrAddComponent(PageView);
	expect([game.texts("group_node"), game.texts("page1").length, offset]).toEqual([["A组"], 8, 0]);
});

test("on a slow connection, each page of the bracket gets its own group", async () => {
	const game = await inHall("7 1", "32强赛");
	game.delayRequests(2500);
	for (const _ of "BC") await game.tap("wzzb_btn_jiantou_right", 1600);
	await game.tap("wzzb_btn_jiantou_right", 0);
	// This tap has no effect, because the arrows are locked for 1.5 s after each turn.
	await game.tap("wzzb_btn_jiantou_left", 4000);
	const group = tournamentOf.peek(game.server).rounds[6].matches.slice(12, 16);
	const names = group.flatMap(({ sides }) => sides.map((uuid) => game.server.players.get(uuid)?.readonlyRole.name));
	expect([game.texts("group_node"), game.texts("page4")]).toEqual([["D组"], names]);
});

test("the invitation to the tournament doesn't open if the player is there already", async () => {
	const game = await start();
	await game.command("level 80", "heroes 20");
	game.dropPopups();
	await game.open(1803);
	await game.command("king 1");
	await game.run(3000);
	expect([KingData.hasBegun, PanelManager.isOpened("AlertwangzhePanel")]).toEqual([true, false]);
	PanelManager.close("wangzhehallPre");
	await game.run(3000);
	expect(PanelManager.isOpened("AlertwangzhePanel")).toBe(false);
});

test("the results of the tournament wait for the open pop-up and appear once; then the winners can be liked", async () => {
	const game = await inHall("11 3 10");
	await game.tap("node_1/wzzb_icon_zan1");
	expect(game.texts()).toContain("没有对象膜拜");
	await game.tap("btn_shop");
	expect(areBulletsOn()).toBe(false);
	PanelManager.close("ShopPanel");
	await game.run();
	await game.tap("btn_jiangli", 15_000);
	expect(PanelManager.isOpened("wangzheFinishPanel")).toBe(false);
	PanelManager.close("wangzheprizePre");
	for (const name of ["wangzheFinishPanel", "wangzhemyscorePanel"] as const) {
		await until(() => PanelManager.isOpened(name));
		await game.run();
		PanelManager.close(name);
	}
	await game.run(1000);
	await game.tap("node_3/wzzb_icon_zan1", 2000);
	PanelManager.close("RewardCommonPanel");
	await game.run(1000);
	await game.tap("node_3/wzzb_icon_zan1");
	expect([game.texts("node_3/wzzb_icon_zan1"), areBulletsOn()]).toEqual([["1"], true]);
	expect(game.texts()).toContain("今日已膜拜");
});

test("a line-up can be saved in the preparation phase, but not once the betting has begun", async () => {
	const game = await inHall("2 1 30");
	await game.tap("rank_node/btn_buzhen", 1500);
	await game.tap("btnBattle");
	expect(game.texts()).toContain("保存布阵成功");
	await game.command("king 2 2");
	Reflect.apply(Msg.CG_COMBAT_POS_UPDATE, Msg, game.requests("CG_COMBAT_POS_UPDATE")[0]);
	await game.run();
	expect(game.texts()).toContain("活动中只有准备阶段才能布阵");
});

test("a comment that is longer than 40 half-width characters isn't sent", async () => {
	const game = await inHall("1 1");
	await game.tap("发送弹幕");
	game.type("editbox", "字".repeat(21));
	await game.tap("发送");
	expect([game.texts("label_tips"), game.requests("CG_JJCGODWAR_DANMU_SPEAK")]).toEqual([["42/40"], []]);
});
