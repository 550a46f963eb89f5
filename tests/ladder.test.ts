// Tests the ladder, on which players fight for ranks: the real client against the real server.
import { expect, test } from "vitest";
import { Sprite } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Hero } from "../assets/Script/role/Hero";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { ButtonFace } from "../assets/Script/ui/kit/ButtonFace";
import { LadderData } from "../assets/Script/ui/ladder/LadderData";
import { CountdownData } from "../assets/Script/ui/mainpanel/CountdownData";
import { leave, start, until } from "./battles";
import { SceneRun } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const TEAM = ["hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100"];

async function onLadder(state: string, ...commands: string[]) {
	return enterLadder(state, ...TEAM, ...commands);
}

async function enterLadder(state: string, ...commands: string[]) {
	const game = await start();
	await game.command("level 64", `ladder ${state}`, "league 2300", ...commands);
	game.dropPopups();
	await walk(game, [{ open: 3402 }, { until: "tiantiPanel" }, 1000]);
	return game;
}

test("the open screen and the town's icon update when a round begins and ends", async () => {
	const game = await onLadder("2 6");
	await walk(game, [{ until: "~距离结束" }, { until: "foe3" }, 3000]);
	expect(game.requests("CG_JJC_LADDER_QUERY").length).toBeLessThanOrEqual(3);
	expect(CountdownData.texts.tianti).toBe("剩余1天23时");
	await walk(game, [{ gm: "ladder 1 5" }, { until: "tiantiPanel/已结束", within: 7000 }, 2000]);
	expect([game.find("btn_yijian"), CountdownData.texts.tianti]).toEqual([undefined, "已结束"]);
});

test("in the hour after a round the town's icon says that it is over", async () => {
	await onLadder("3 1800");
	expect(CountdownData.texts.tianti).toBe("已结束");
});

test("if the screen closes during an animation, the opponents return to their places", async () => {
	const game = await onLadder("1");
	const places = () =>
		["player_node", "foe1", "foe2", "foe3"].map(game.get, game).map(({ x, y, opacity }) => [x, y, opacity]);
	const before = places();
	await walk(game, [
		"刷新",
		300,
		"btn_fanhui",
		{ open: 3402 },
		150,
		() => PanelManager.close("tiantiPanel"),
		{ open: 3402 },
		2000,
	]);
	expect(places()).toEqual(before);
	await walk(game, ["foe1", { until: "tiantiFightPanel" }]);
});

test("the button that fights all opponents is grey when no fights are left, until the next day", async () => {
	const game = await onLadder("1 86500", "item 102 500");
	for (let tap = 0; tap < 14; tap++) {
		await walk(game, [
			"btn_yijian",
			{ until: "RewardCommonPanel" },
			() => PanelManager.close("RewardCommonPanel"),
			1000,
		]);
	}
	const isShut = (button: string) => game.get(button).getComponent(ButtonFace)?.isShut;
	expect([isShut("btn_yijian"), game.texts("btn_yijian")]).toEqual([true, ["一键挑战"]]);
	await walk(game, ["btn_yijian", { until: "今日挑战次数已用完", within: 1000 }]);
	await walk(game, ["foe1", { until: "btn_fight" }]);
	expect(isShut("btn_fight")).toBe(true);
	await walk(game, [{ until: "今日剩余挑战次数：20", within: 90_000 }]);
	expect([isShut("btn_fight"), isShut("btn_yijian")]).toEqual([false, false]);
});

test("the record of a won defence shows the player on the left as the winner, and its replay returns to the ladder", async () => {
	const game = await onLadder("1", "attacked");
	await walk(game, ["btn_record", { until: "btn_video" }]);
	expect(game.texts("left")).toContain(Hero.roleBase.name);
	expect(game.get("left").get("mark", Sprite).path).toContain("sheng");
	await walk(game, ["btn_video"]);
	await until(() => BattleData.shown?.stage === "playing");
	skipBattle();
	await until(() => PanelManager.isInSight("tiantiPanel"));
});

test("the defence, the shop and the help lead back to the ladder", async () => {
	const game = await onLadder("1");
	await walk(game, ["foe1", "btn_fangshou", 1500, "btnBattle", { until: "保存布阵成功", within: 2000 }]);
	await walk(game, ["btnBack", 1000]);
	expect([game.requests("CG_COMBAT_BEGIN"), PanelManager.isInSight("tiantiPanel")]).toEqual([[], true]);
	await walk(game, [
		"btn_shop",
		{ until: "ShopPanel" },
		() => PanelManager.close("ShopPanel"),
		"btn_help",
		{ until: "~交换名次" },
	]);
});

test("the town's icon leads back to a fight that the player has left, and its result leads to the ladder with the new rank", async () => {
	const game = await onLadder("1");
	await walk(game, ["foe1", "btn_fight"]);
	await until(() => BattleData.shown?.stage === "playing");
	await leave(game);
	await walk(game, [{ until: "TianTiBattle" }, "zjm_icon_tianti", { until: "BattleMap" }, 1000]);
	await walk(game, [
		skipBattle,
		{ until: "BattleTianTiEndPanel" },
		3000,
		{ tap: [20, 400] },
		{ until: "tiantiPanel", within: 3000 },
	]);
	expect(LadderData.server_data?.myRank).toBeGreaterThan(0);
});

test("after a lost fight, a player without a rank is shown as unranked", async () => {
	const game = await enterLadder("1");
	await walk(game, ["foe1", "btn_fight"]);
	await until(() => BattleData.shown?.stage === "playing");
	skipBattle();
	await walk(game, [{ until: "BattleTianTiEndPanel/排名:未上榜" }]);
});

test("a ladder that has begun while its screen was closed is shown as running", async () => {
	const { game } = await SceneRun.prepare({ gm: ["level 60", "clock 107"], shows: [] });
	await walk(game, [{ open: 3402 }, { until: "~开启倒计时" }, 1500, "btn_fanhui", { gone: "tiantiPanel" }]);
	for (let minutes = 0; minutes < 61; minutes++) {
		headless.frame(60_000);
		await game.run(50);
	}
	await walk(game, [{ open: 3402 }, 1500]);
	expect(game.texts("tiantiPanel").join()).toContain("距离结束");
});
