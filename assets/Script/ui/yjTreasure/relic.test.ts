// Tests the exploration of the relics with the real client and the real server.
import { expect, test } from "vitest";
import { adventures } from "../../../../catalogue";
import { start, until } from "../../../../tests/battles";
import type { GameDriver } from "../../../../tests/game";
import { walk } from "../../../../tests/scenes/steps";
import { CombatType } from "../../configs/CombatType";
import { Slab } from "../../configs/RelicDefine";
import { PanelManager } from "../../manager/PanelManager";
import { BattleData } from "../battle/BattleData";
import { skipBattle } from "../battle/battleEnd";
import { RelicData } from "./RelicData";
import { yjtTreasureManage } from "./yjtTreasureManage";

async function onBoard(floor: number) {
	const game = await start();
	await walk(game, [...["level 52", "heroes 100", `relic ${floor}`].map((gm) => ({ gm })), { open: 1711 }, 1000]);
	return game;
}

async function startFight(game: GameDriver) {
	await walk(game, [`board/slab${Slab.guard}`, "btnFight"]);
	await until(() => BattleData.shown?.stage === "playing");
}

async function fightGuard(game: GameDriver) {
	await startFight(game);
	skipBattle();
}

test("after a won fight, the board returns without a result screen; the key asks for a confirmation if slabs are left", async () => {
	const game = await onBoard(1);
	await fightGuard(game);
	await until(() => PanelManager.isOpened("yjTreasureMapPanel") || PanelManager.isOpened("BattleEndPanel"));
	expect([PanelManager.isOpened("BattleEndPanel"), BattleData.type, RelicData.kills.nowCnt]).toEqual([false, 0, 1]);
	const key = `board/slab${Slab.key}`;
	await walk(game, [2000, key, { until: "~还有15块石板" }, "btnCancel", `board/slab${Slab.lifePotion}`, 600, key]);
	await walk(game, [{ until: "~还有14块石板" }, "btnConfirm", 2000]);
	expect([game.texts("yjTreasureMapPanel/floor"), RelicData.kinds.filter(Boolean)]).toEqual([["第2层"], [Slab.empty]]);
});

test("after a lost fight, the usual result screen leads back to the board", async () => {
	const game = await onBoard(900);
	await fightGuard(game);
	await walk(game, [
		{ until: "BattleEndPanel" },
		3000,
		() => PanelManager.close("BattleEndPanel"),
		{ until: "挑战次数:19" },
	]);
});

test("when the run ends, the board closes, and the player must choose a new team to enter again", async () => {
	const game = await onBoard(1);
	await walk(game, [{ gm: "clock 72" }, () => game.dropPopups(), 1000]);
	expect([PanelManager.isOpened("yjTreasureMapPanel"), yjtTreasureManage.isReset]).toEqual([false, false]);
	expect([PanelManager.isInSight("MaoxianMapTopPanel"), game.requests("CG_YJTREASURE_QUERY").length]).toEqual([
		true,
		1,
	]);
	await walk(game, ["yijiBtn", "一键布阵", "出战", { until: "yjTreasureMapPanel" }]);
	await walk(game, ["yjTreasureMapPanel/btnBack", 1000]);
	expect([PanelManager.isOpened("yjTreasurePanel"), PanelManager.isInSight("MaoxianMapTopPanel")]).toEqual([
		false,
		true,
	]);
});

test("the counter shows the gold of a throw only after the die has stopped", async () => {
	const game = await onBoard(1);
	await walk(game, [`board/slab${Slab.dice}`, 600]);
	const purse = () => game.texts("yjTreasureLianjinPanel/purse").join();
	const before = purse();
	await walk(game, ["btnThrow", 900]);
	expect([!!RelicData.cast?.gold, game.find("~炼出金币"), purse()]).toEqual([true, undefined, before]);
	await walk(game, [{ until: "~炼出金币" }, 0]);
	expect(purse()).not.toBe(before);
});

test("on a slow connection, the window for a box opens that box, even if another slab has been touched since", async () => {
	const game = await onBoard(1);
	game.delayRequests(300);
	await walk(game, [
		`board/slab${Slab.box}`,
		100,
		`board/slab${Slab.lifePotion}`,
		{ until: "yjTreasureBoxPanel" },
		600,
	]);
	await walk(game, ["打开", 1000]);
	expect(game.requests("CG_YJTREASURE_BOXREWARD_OPEN")).toEqual(game.requests("CG_YJTREASURE_TOUCH_GRID").slice(0, 1));
	expect(PanelManager.isOpened("yjTreasureBoxPanel")).toBe(false);
});

test("three right answers bring a prize, without a message about a mistake", async () => {
	const game = await onBoard(1);
	await walk(game, [`board/slab${Slab.riddle}`, 600]);
	for (const { questionID } of RelicData.riddles?.questions ?? [])
		await walk(game, [`answer${adventures.riddles[questionID - 1].right + 1}`, 1500]);
	expect([PanelManager.isOpened("RewardCommonPanel"), game.find("toasts")]).toEqual([true, undefined]);
});

test.each([
	["watched to its end", () => skipBattle()],
	[
		"left by a tab",
		(game: GameDriver) => walk(game, ["DaohangPanel/btn1", 2000, () => PanelManager.show("MaoxianMapTopPanel")]),
	],
])("after a run has ended in a fight that is %s, the island opens at the first tap", async (_, goOn) => {
	const game = await onBoard(1);
	await startFight(game);
	await walk(game, [{ gm: "clock 72" }, () => game.dropPopups()]);
	await goOn(game);
	await until(() => PanelManager.isInSight("MaoxianMapTopPanel"));
	await until(() => !BattleData.isRunning(CombatType.relic), 600);
	await walk(game, [1000, "yijiBtn", { until: "yjTreasurePanel", within: 3000 }]);
});
