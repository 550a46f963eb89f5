import { expect, test } from "vitest";
import { Timer } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { RoleSystemDefiine } from "../assets/Script/manager/RoleSystemDefiine";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { type GameDriver, startGame } from "./game";
import { walk } from "./scenes/steps";
import { sendOnlyAnswers } from "./sendOnlyAnswers";

const TREAT = 116;

async function at(id: 2101 | 2111, ...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	PanelManager.close("RoleLvUpPanel");
	RoleSystemDefiine.CG_ROLESYSTEM_OPEN(2111);
	await game.open(id);
	await game.run();
	return game;
}

const hold = (game: GameDriver) => walk(game, [{ hold: "btnUpgrade", ms: 1500 }, 600]);

test("a held button stops when the dragon's food runs out, with one message", async () => {
	const game = await at(2111, "dragon 1", "gold 90000", `item ${TREAT} 4`);
	await hold(game);
	expect([game.texts().includes("2/10"), game.received.toasts]).toEqual([true, ["{1}不足||兽灵丹"]]);
});

test("a held button stops when its screen closes", async () => {
	const game = await at(2111, "dragon 1", "gold 90000", `item ${TREAT} 20`);
	const leaveAt = Timer.currentTime + 500;
	PanelManager.peek("TreasurePanel")?.every(
		20,
		() => Timer.currentTime >= leaveAt && PanelManager.close("TreasurePanel"),
	);
	await hold(game);
	expect(BagData.getAmount(TREAT)).toBe(16);
});

test("a claimed goal raises every hero's power, and the goals are up to date after a visit to another screen", async () => {
	const game = await at(2101, "level 28");
	const before = HeroListControl.dataArr.map(({ zhandouli }) => zhandouli);
	await walk(game, ["goals/#0/领取", 600, { tap: [640, 20] }, "goals/#1/前往", { until: "HeroListPanel" }]);
	expect(HeroListControl.dataArr.every(({ zhandouli }, i) => zhandouli > before[i])).toBe(true);
	await game.command("hero 105004 7");
	await walk(game, [() => PanelManager.close("HeroListPanel"), 1000]);
	expect(game.texts()).toContain("7/20");
});

test("a roll can be saved as soon as it is visible, while other data is still refetched", async () => {
	const game = await at(2111, "dragon 52", "gold 90000", "item 143 9");
	await walk(game, ["洗练", 600]);
	game.delayRequests(300);
	await walk(game, ["btnRoll", 400, "btnSave"]);
	expect(game.requests("CG_MOSHOU_XILIAN_OP").map(([act]) => act)).toEqual([1, 2]);
});

test("a roll isn't saved while the next one is pending", async () => {
	const game = await at(2111, "dragon 52", "gold 90000", "item 143 90");
	sendOnlyAnswers(game);
	await walk(game, ["洗练", "btnRoll", 600]);
	game.delayRequests(300);
	// The refetch after the save shows the second roll while the third one is pending.
	await walk(game, ["btnSave", 100, "btnRoll", 370, "btnRoll", 180, "btnSave"]);
	expect(game.requests("CG_MOSHOU_XILIAN_OP").map(([act]) => act)).toEqual([1, 2, 1, 1]);
});
