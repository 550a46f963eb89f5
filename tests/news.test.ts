// What comes unasked meets whatever the player is at.
import { expect, test } from "vitest";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { CombatFinishData, ItemData } from "../assets/Script/net/NetData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { leave, start, until, watch } from "./battles";
import type { GameDriver } from "./game";
import type { Step } from "./scenes/Scene";
import { hurry } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const RESULT = "BattleWinType7Panel";
const tellResult = () => PanelManager.openBattleEndPanel(CombatFinishData.of({ type: CombatType.copy, ret: 1 }));
const isTold = () => PanelManager.isInSight(RESULT);

const atWheel: Step[] = [{ gm: "item 120 30" }, { open: 1401 }, 1000, "luckyManyBtn", { until: "multiple" }];
const atSummon: Step[] = [{ gm: "item 118 10" }, { gm: "luck 5" }, { open: 1303 }, "btnCall1", 500];

test.each<[string, (game: GameDriver) => unknown, (game: GameDriver) => unknown]>([
	["a question", () => AlertManege.showAlert("?"), (game) => game.tap("否")],
	[
		"a reward",
		() => PanelManager.openRewardComPanel([ItemData.of({ id: 101, cnt: 1 })]),
		() => PanelManager.close("RewardCommonPanel"),
	],
	[
		"a summon",
		(game) => walk(game, atSummon),
		(game) => walk(game, [{ until: "HeroShowPanel" }, 900, "HeroShowPanel/back"]),
	],
	["the wheel", (game) => walk(game, atWheel), (game) => walk(game, [{ until: "RewardCommonPanel" }, "取消"])],
	["another fight", (game) => watch(game, "battle 5 1"), leave],
	["a lost line", (game) => game.dropLine(), (game) => game.tap("重新连接")],
])("an unseen fight's result waits for the end of %s", async (_, begin, end) => {
	const game = await start();
	await begin(game);
	game.dropNews();
	tellResult();
	await game.run(2000);
	expect(PanelManager.isGone(RESULT)).toBe(true);
	await end(game);
	await until(isTold);
});

test("what a screen pushes aside at once comes again, and a result is dropped once the next fight of its mode runs", async () => {
	const game = await start();
	tellResult();
	await until(isTold);
	PanelManager.openBag();
	await until(() => PanelManager.isGone(RESULT));
	await until(isTold);
	PanelManager.close(RESULT);
	await hurry(3000);
	expect(isTold()).toBe(false);

	await watch(game, "battle 7 1");
	await leave(game);
	tellResult();
	await hurry(3000);
	expect([BattleData.isRunning(CombatType.copy), PanelManager.isGone(RESULT)]).toEqual([true, true]);
});
