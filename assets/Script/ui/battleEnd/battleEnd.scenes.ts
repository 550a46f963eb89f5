/*
 * Describes test scenes that bring the game to each kind of result panel. Most of them are built
 * by `result`, which raises the level, starts a battle with a command, skips it and waits for the
 * panel. The others set up their own heroes and fights, or use `from` to go on from the end of
 * another scene.
 */
import type { Scene, Scenes, Step } from "../../../../tests/scenes/Scene";
import { CombatType } from "../../configs/CombatType";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { plays } from "../battle/battle.scenes";
import { skipBattle } from "../battle/battleEnd";
import { toTowerFight } from "../tower/tower.scenes";

/**
 * Waited after the panel has been found, so that a scene doesn't go on while the panel is still
 * coming in.
 */
const ENTRANCE = 2200;

/**
 * The battle must already be running when these steps start, since the first one skips it.
 */
export const ends = (panel: ScreenName): Step[] => [skipBattle, { until: panel }, ENTRANCE];
/**
 * After a reconnect, the result panel opens again (`resumes`), because the result may have been lost with the
 * connection.
 */
const result = (battle: string, shows: ScreenName): Scene => ({
	gm: ["level 60"],
	way: [...plays(`battle ${battle}`), ...ends(shows)],
	shows,
	resumes: true,
});

/**
 * In the `battle` commands, the first number is the combat type and the second is 1 for a win or 0
 * for a loss: "15 1" is a won ladder fight, "15 0" a lost one. Types 11, 20 and 23 have no second
 * number, and their panels set `alwaysWins`.
 */
export const scenes: Scenes = {
	firstStage: {
		gm: ["heroes 5"],
		way: [
			() => Hero.rememberLevel(),
			() => Msg.CG_COMBAT_BEGIN("", CombatType.mainLine),
			{ until: "BattleMap" },
			3000,
			...ends("BattleEndPanel"),
		],
		shows: "BattleEndPanel",
		resumes: true,
	},
	stage: result("1 1", "BattleEndPanel"),
	stageLost: result("1 0", "BattleEndPanel"),
	statistics: { from: "stage", way: ["tongji"], shows: "BattleTongjiPane", resumes: true },
	ladder: result("15 1", "BattleTianTiEndPanel"),
	ladderLost: result("15 0", "BattleTianTiEndPanel"),
	tower: {
		gm: ["level 60", "heroes 60", "tower 11"],
		way: [...toTowerFight, 3000, ...ends("BattleWinType6Panel")],
		shows: "BattleWinType6Panel",
		resumes: true,
	},
	towerRun: {
		from: "tower",
		way: ["btnThreat5", 5000, skipBattle, { until: "btnStop" }, 800],
		shows: "BattleWinType6Panel",
	},
	towerLost: result("6 0", "BattleWinType6Panel"),
	dungeon: result("7 1", "BattleWinType7Panel"),
	trialLost: result("9 0", "BattleWinType7Panel"),
	guildBoss: result("11", "BattleWinCommonPanel"),
	guildWar: result("12 1", "BattleGuildEndPanel"),
	guildWarLost: result("12 0", "BattleGuildEndPanel"),
	duel: result("14 1", "BattleWinType14Panel"),
	duelLost: result("14 0", "BattleWinType14Panel"),
	duelShare: { from: "duel", way: ["allBtn"], shows: "worldShareBtn", resumes: true },
	abyss: {
		gm: ["level 60", "heroes 60"],
		way: [...plays("abyss 200 5"), ...ends("JWSYBattleEndPanel")],
		shows: "JWSYBattleEndPanel",
		resumes: true,
	},
	lair: result("20", "BattleWinType20Panel"),
	demonLord: result("23", "BattleWinType20Panel"),
};
