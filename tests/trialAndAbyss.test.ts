import { expect, test } from "vitest";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { GameUnitManager } from "../assets/Script/role/GameUnitManager";
import { AbyssData } from "../assets/Script/ui/abyss/AbyssData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { CombatControl } from "../assets/Script/ui/formation/CombatControl";
import { BraveManTriedControl as trial } from "../assets/Script/ui/trial/BraveManTriedControl";
import { heroesOf } from "../server/features/heroes/heroes";
import { runOf } from "../server/features/trial/run";
import { leave, start, until, watch } from "./battles";
import { startGame } from "./game";
import { walk } from "./scenes/steps";

const plays = () => until(() => BattleData.shown?.stage === "playing");

async function veteran(...commands: string[]) {
	const game = await start();
	for (const command of ["level 60", "heroes 60", ...commands]) await game.command(command);
	return game;
}

test("in the trial, a hired hero can fight, dead heroes can't until they are revived, and midnight ends the run", async () => {
	const game = await veteran("level 24", "friends 6", "trial 15 3");
	await walk(game, [{ open: 1710 }, "assistantBtn", "雇佣", { until: "已雇佣" }, "closeBtn"]);
	await walk(game, ["jianTou", "combatBtn", { until: "CombatMainPanel" }]);
	expect(CombatControl.helpHeroList).toHaveLength(1);
	await walk(game, ["CombatMainPanel/btnBack", "jianTou", "combatBtn", "btnBattle"]);
	await plays();
	skipBattle();
	await walk(game, [{ until: "BattleWinType7Panel" }, 2500]);
	PanelManager.close("BattleWinType7Panel");
	await until(() => PanelManager.isInSight("BraveManTriedPanel") && trial.fallen.length > 0);
	const standing = 5 - trial.fallen.length;
	await walk(game, ["jianTou", "combatBtn", { until: "CombatMainPanel" }]);
	expect(CombatControl.lineUp.heroes).toHaveLength(standing);

	await walk(game, ["CombatMainPanel/btnBack", "resurrectionBtn", "btnRevive", { gone: "HeroResurrectionPanel" }]);
	expect(trial.fallen).toEqual([]);
	await walk(game, [{ gm: "clock 24" }, { until: "BraveManTriedSelectPanel", within: 3000 }]);
});

test("of seven dead heroes, six can be revived at once", async () => {
	const game = await veteran("trial 5");
	const [player] = game.server.online;
	player.act("a lost fight", () => {
		for (const { uuid } of heroesOf(player.role).bag.slice(0, 7)) runOf(player.role).lives[uuid] = 0;
	});
	await walk(game, [
		{ open: 1710 },
		"resurrectionBtn",
		{ until: "6/6" },
		"btnRevive",
		{ gone: "HeroResurrectionPanel" },
	]);
	expect(trial.fallen).toHaveLength(1);
});

test("the abyss keeps the team for the next floor; leaving a fight shows the rewards, then the abyss's screen", async () => {
	const game = await veteran();
	await watch(game, "abyss 0 4");
	skipBattle();
	const survivor = GameUnitManager.fighters.find(({ id, isDead }) => id < 10 && !isDead);
	await walk(game, ["JWSYBuffPanel/防御"]);
	await plays();
	expect([AbyssData.fightData?.lv, !!game.find("坚韧祝福")]).toEqual([6, true]);
	expect(GameUnitManager.fighters).toContain(survivor);

	await walk(game, ["退出", { until: "JWSYBattleEndPanel" }, { until: "JWShenYuanPanel/今日已通5关" }]);
	expect([BattleData.isRunning(8), BattleData.shown]).toEqual([false, undefined]);
});

test("a floor that is won in the background shows a button in the navigation bar, also after the choice was closed and after a reconnect", async () => {
	const game = await veteran();
	await walk(game, [{ open: 1709 }, "btnBegin", "btnBattle"]);
	await plays();
	await leave(game);
	await walk(game, [{ until: "btnJWSYBuff" }, "btnJWSYBuff", { gone: "btnJWSYBuff" }]);
	PanelManager.close("JWSYBuffPanel");
	await walk(game, [{ until: "btnJWSYBuff" }]);
	await game.dropConnection();
	await walk(game, ["重新连接", "btnJWSYBuff", "JWSYBuffPanel/攻击"]);
	await plays();
	expect([!!game.find("第2关"), !!game.find("btnJWSYBuff")]).toEqual([true, false]);
	await walk(game, ["退出", { until: "JWShenYuanPanel", within: 5000 }]);
});

test("after the day's last reward, a start needs a confirmation; the back buttons lead to the abyss and then to the map", async () => {
	const game = await veteran();
	await watch(game, "abyss 0 30");
	await walk(game, ["退出", { until: "JWShenYuanPanel" }, 1000, "btnBegin", "是", "CombatMainPanel/btnBack", 600]);
	await walk(game, ["JWShenYuanPanel/btnBack"]);
	await until(() => PanelManager.isInSight("MaoxianMapBottonPanel"));
});

test("the abyss's own message about the end of a climb also ends its fight in the background", async () => {
	const game = await startGame({ server: { unlockAll: true }, replaceMessages: { GC_COMBAT_FINISH: () => [] } });
	await walk(game, [
		{ gm: "level 60" },
		{ gm: "heroes 60" },
		{ gm: "abyss 900 30" },
		{ until: "BattleRtPanel" },
		3000,
		"DaohangPanel/btn1",
		3000,
		() => BattleData.datas.get(CombatType.abyss)?.requestResult(),
		{ until: "JWSYBattleEndPanel" },
	]);
	expect(BattleData.isRunning(CombatType.abyss)).toBe(false);
});
