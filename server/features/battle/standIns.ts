import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { battleOf, type Setup } from "./battles";
import { bestWins, fileWin } from "./bestWins";
import { play } from "./play";
import { keepReplay } from "./replays";

const STAND_INS = 3;

/** Where nobody has won yet, the computed players who have just passed the place fight it. The others have no setup. */
export function winsWithStandIns(world: World, place: string, setupOf: (player: Player) => Setup<unknown> | undefined) {
	let wanted = bestWins(world, place).length > 0 ? 0 : STAND_INS;
	for (const player of computedPlayers(world)) {
		const setup = wanted > 0 && setupOf(player);
		if (!setup) continue;
		const battle = battleOf(player, setup);
		const outcome = play(battle.fight);
		if (!outcome.isWon) continue;
		fileWin(player, place, outcome, keepReplay(world, battle));
		wanted--;
	}
	return bestWins(world, place);
}
