import { expect, test } from "vitest";
import { headless } from "#engine/headless";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { Queries } from "../assets/Script/core/Queries";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { PlaybackData } from "../assets/Script/module/battle/PlaybackData";
import { Msg } from "../assets/Script/net/Msg";
import { Hero } from "../assets/Script/role/Hero";
import { RoleAttr } from "../assets/Script/role/RoleAttr";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { CopyData, type CopyPage } from "../assets/Script/ui/copies/CopyData";
import { LairData } from "../assets/Script/ui/lair/LairData";
import { TownData } from "../assets/Script/ui/mainpanel/TownData";
import { TowerData } from "../assets/Script/ui/tower/TowerData";
import { DAY } from "../server/calendar";
import { leave, until } from "./battles";
import { startGame } from "./game";
import { closeReward } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const [LOWER, UPPER] = ["MaoxianMapBottonPanel", "MaoxianMapTopPanel"] as const;
const isPlaying = () => BattleData.shown?.stage === "playing";

async function startStrong(...commands: string[]) {
	const game = await startGame();
	await game.command("level 60", "heroes 70", ...commands);
	return game;
}

test("a button switches between the maps, a drag that ends on an island is no tap, and both maps mark the adventure tab", async () => {
	const game = await startStrong();
	await walk(game, [
		"btn5",
		{ until: LOWER },
		{ drag: "benDemonTower", to: "fuBenBtn" },
		{ drag: "fuBenBtn", by: [60, 0] },
	]);
	expect(PanelManager.isInSight(LOWER)).toBe(true);
	for (const shown of [UPPER, LOWER, UPPER, LOWER]) {
		await walk(game, ["tab1", 600]);
		expect([LOWER, UPPER].filter((map) => PanelManager.isOpened(map))).toEqual([shown]);
	}
	for (const map of [LOWER, UPPER]) {
		await walk(game, ["btn1", 600, () => PanelManager.show(map), 600]);
		expect(TownData.selectBtn).toBe(5);
	}
});

test("a copy only has a price when no free attempt is left; a double tap buys one and fights; the island leads back into the battle", async () => {
	const game = await startStrong("copies 1", "diamonds 500");
	await walk(game, ["btn5", "fuBenBtn", "btnPrevious"]);
	expect(game.texts("challengeBtn")).toEqual(["扫荡"]);
	await walk(game, ["扫荡", ...closeReward, "扫荡", ...closeReward]);
	expect(game.texts("challengeBtn")).toEqual(["扫荡", "50"]);
	expect(game.texts("leveLabel")).toEqual(["简单I"]);
	await walk(game, ["btnNext", "btnNext", "挑战", { until: "请先通关前置副本" }, "btnPrevious", 600]);
	for (const tapped of Array(2).fill(game.get("challengeBtn"))) headless.touch(tapped);
	await until(isPlaying);
	expect(Hero.getAttr(RoleAttr.ZUANSHI)).toBe(450);

	await leave(game);
	await walk(game, ["btn5", { until: "HJSSBattle" }, "fuBenBtn"]);
	await until(isPlaying);
	await walk(game, [skipBattle, { until: "BattleWinType7Panel" }, { until: "FuBenPanel" }, { until: "简单III" }, 3000]);
	expect(CopyData.pages.get(1)?.maxCnt).toBe(1);
	await walk(game, ["img_biaotidi", { until: LOWER }]);
	expect(game.find("HJSSBattle")).toBeUndefined();
	Msg.CG_COMBAT_LOOK_VIDEO("", 7);
	await until(isPlaying);
	await walk(game, [skipBattle, { until: "FuBenPanel" }]);
});

test("on a slow connection, a second tap on the last free attempt doesn't buy another one", async () => {
	const game = await startStrong("copies 1", "diamonds 500");
	await walk(game, [{ open: 1704 }, "btnPrevious", "扫荡", ...closeReward]);
	game.delayRequests(1200);
	await walk(game, ["扫荡", 700, "扫荡", 5000]);
	expect([Hero.getAttr(RoleAttr.ZUANSHI), CopyData.pages.get(1)?.maxCnt]).toEqual([500, 2]);
});

test("on a slow connection, a dungeon that the server updates at midnight doesn't appear on another tab", async () => {
	const game = await startStrong("copies 1");
	await walk(game, [{ open: PanelId.goldCopy }, 600]);
	game.delayRequests(2000);
	await walk(game, ["经验", 100, () => game.server.moveClock(DAY / 2), 600]);
	const runs = () => [1, 2].map((type) => CopyData.pages.get(type)?.dataList[0].id);
	expect(runs()).toEqual([101, undefined]);
	await walk(game, [{ until: "挑战" }]);
	expect(runs()).toEqual([101, 201]);
});

test("if the selected tier of a copy no longer exists, the recommended one is shown", async () => {
	const game = await startStrong("copies 1");
	await walk(game, [{ open: 1704 }, "stone9"]);
	const page = CopyData.pages.get(1) as CopyPage;
	CopyData.setPage({ ...page, dataList: page.dataList.slice(0, 3) }, CopyData.dots, CopyData.copyList);
	await game.run();
	expect(game.texts("leveLabel")).toEqual(["简单II"]);
});

test("the lair's battle, result and ranking show the same damage, and the replay returns to the lair", async () => {
	const game = await startStrong();
	await walk(game, ["btn5", "tab1", "binglongNode", "line1", "btnBattle", "CombatMainPanel/btnBattle"]);
	await until(isPlaying);
	await walk(game, [
		"BossHurtPanel/citiao1",
		{ until: "BlCTiaoPanel" },
		"closeBtn",
		// The dragon can't die, so this fight takes long: up to eight rounds.
		{ until: "BattleWinType20Panel", within: 180_000 },
	]);
	const counted = PlaybackData.bossHurt;
	expect([game.texts("txtCurHurt"), LairData.state?.dayHurt]).toEqual([[String(counted)], counted]);

	await walk(game, [{ until: "BinglongPanel" }, 3000, "btnHurtRank", "pinned/回看"]);
	await until(() => BattleData.shown?.isVideo && isPlaying());
	await walk(game, [skipBattle, { until: "BinglongPanel" }, 3000, "btnBack", { until: UPPER }]);
	expect(game.find("BingLongGuidePanel")).toBeUndefined();

	await walk(game, ["binglongNode", "btnHurtRank", { until: "pinned" }, { gm: "clock 24" }, 1000]);
	expect([PanelManager.isOpened("BlHurtRankPanel"), game.find("pinned")]).toEqual([true, undefined]);
});

test("a window that is closed while its data is refetched stays closed", async () => {
	const game = await startStrong();
	await walk(game, [{ open: 1713 }, "line2", "citiao1", { until: "BlCTiaoPanel" }, 1000]);
	game.delayRequests(500);
	await walk(game, [Queries.refetchAll, 800, () => PanelManager.close("BlCTiaoPanel"), 2000]);
	expect([game.requests("CG_COPY_DRAGON_BOSS_CITIAO").length, PanelManager.isOpened("BlCTiaoPanel")]).toEqual([
		2,
		false,
	]);
});

test("on a slow connection, a reward that was claimed before doesn't replace the details of the open floor", async () => {
	const game = await startStrong("tower 48");
	await walk(game, [{ open: 1703 }, 1500, "btnReward"]);
	await game.run();
	game.delayRequests(600);
	await walk(game, ["DemonTowerRewardPanel/领取", 100, () => PanelManager.close("DemonTowerRewardPanel"), 300]);
	await walk(game, ["点击挑战", 4000]);
	expect(TowerData.info?.floor).toBe(49);
	Msg.CG_HUANGJINGTOWER_FIGHT_QUERY(1);
	await game.run(1500);
	expect(TowerData.info?.floor, "the tower has only counted the sweeps").toBe(49);
});
