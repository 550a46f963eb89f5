import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { battleOf, type Setup } from "./battles";
import { bestWins, fileWin } from "./bestWins";
import { play } from "./play";
import { keepReplay } from "./replays";

const STAND_INS = 3;

/**
 * Returns the best wins on a stage or floor. If there are none yet, some computer-controlled players fight there first.
 * `setupOf` returns nothing for players who haven't completed the stage or floor. Call this before you save a real
 * player's first win there, because after that no computer-controlled players fight.
 */
export function winsOrComputed(world: World, place: string, setupOf: (player: Player) => Setup<unknown> | undefined) {
	if (bestWins(world, place).length > 0) return bestWins(world, place);
	const players = computedPlayers(world);
	let wins = 0;
	let next = 0;
	let step = 1;
	for (const [at, player] of players.entries()) {
		const isStrongest = at === players.length - 1;
		const setup = at >= next || isStrongest ? setupOf(player) : undefined;
		if (!setup) continue;
		const battle = battleOf(player, setup);
		const outcome = play(battle.fight);
		if (outcome.isWon) {
			fileWin(player, place, outcome, keepReplay(world, battle));
			if (++wins === STAND_INS) break;
		} else {
			next = at + step;
			step *= 2;
		}
	}
	return bestWins(world, place);
}
