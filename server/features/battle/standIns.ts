import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { battleOf, type Setup } from "./battles";
import { bestWins, fileWin } from "./bestWins";
import { play } from "./play";
import { keepReplay } from "./replays";

const STAND_INS = 3;
const MOST_TRIES = 20;

/**
 * Where nobody has won yet, computed players who have just passed the place fight it; the others have no setup. Ask
 * before a first win is filed, or it would be the only one to learn from.
 */
export function winsWithStandIns(world: World, place: string, setupOf: (player: Player) => Setup<unknown> | undefined) {
	if (bestWins(world, place).length > 0) return bestWins(world, place);
	let [wins, tries] = [0, 0];
	for (const player of computedPlayers(world)) {
		const setup = setupOf(player);
		if (!setup) continue;
		const battle = battleOf(player, setup);
		const outcome = play(battle.fight);
		if (outcome.isWon) fileWin(player, place, outcome, keepReplay(world, battle));
		wins += Number(outcome.isWon);
		if (wins === STAND_INS || ++tries === MOST_TRIES) break;
	}
	return bestWins(world, place);
}
