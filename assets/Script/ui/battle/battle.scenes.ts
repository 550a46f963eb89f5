import { Timer } from "#engine";
import type { GameDriver } from "../../../../tests/game";
import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { BattleData } from "./BattleData";
import { skipBattle } from "./battleEnd";

const MAX_ENTRY = 10_000;

async function untilPlaying(game: GameDriver) {
	for (let passed = 0; passed < MAX_ENTRY && BattleData.shown?.stage !== "playing"; passed += 100) await game.run(100);
}

export const begins = (command: string): Step[] => [{ gm: command }, 0, { until: "BattleMap" }];
export const beginsAt = (fps: number, command: string): Step[] => [
	() => {
		Timer.forcedFps = fps;
		PanelManager.setIfLoaded("BattleMap", { isMapMove: false });
	},
	...begins(command),
	0,
	() => (Timer.forcedFps = undefined),
];
export const plays = (command: string): Step[] => [...begins(command), untilPlaying];
const battle = { gm: ["level 60"], shows: "BattleMap" };

export const scenes: Scenes = {
	runIn: { ...battle, way: beginsAt(60, "battle 1"), rest: 1800 },
	direct: { ...battle, way: beginsAt(30, "battle 7"), rest: 800 },
	jumpIn: { ...battle, way: begins("battle 2"), rest: 700 },
	fight: { ...battle, way: plays("battle 1"), rest: 4000 },
	giant: { ...battle, way: plays("battle 21") },
	lair: { ...battle, way: plays("battle 20") },
	victory: { ...battle, way: [...plays("battle 13"), skipBattle], rest: 600 },
	nextFloor: {
		...battle,
		gm: ["level 60", "heroes 60"],
		way: [...plays("abyss 0 0"), skipBattle, "JWSYBuffPanel/攻击"],
		leave: ["退出"],
	},
	asDefender: { ...battle, way: [...plays("battle 2"), ...plays("replay 1")] },
	unseen: { ...battle, way: [...plays("battle 1"), 9000, "DaohangPanel/btn1"], shows: "chuJiBattle" },
	resumed: { ...battle, gm: [], from: "unseen", way: [2000, "btn4"] },
	tutorial: { ...battle, way: begins("prologue"), resumes: true },
};
