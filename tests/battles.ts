// Helpers for tests with battles.
import { expect } from "vitest";
import { GameUnitManager } from "../assets/Script/role/GameUnitManager";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import type { CombatData } from "../assets/Script/ui/battle/CombatData";
import { type GameDriver, startGame } from "./game";
import { fastForward } from "./scenes/SceneRun";

export const start = () => startGame({ server: { unlockAll: true } });

export async function until(condition: () => unknown, seconds = 10) {
	for (let step = 0; step < 4 * seconds && !condition(); step++) await fastForward(250);
	expect(condition(), `${condition}`).toBeTruthy();
}

export async function watch(game: GameDriver, command: string) {
	const before = BattleData.shown;
	await game.command(command);
	await until(() => BattleData.shown !== before && BattleData.shown?.stage === "playing");
	return BattleData.shown as CombatData;
}

export async function leave(game: GameDriver) {
	await game.tap("DaohangPanel/btn1");
	await until(() => isInTown(game));
}

export const isInTown = (game: GameDriver) =>
	!!game.find("MainUIPanel") && !game.find("BattleMap") && !BattleData.shown && GameUnitManager.fighters.length === 0;
