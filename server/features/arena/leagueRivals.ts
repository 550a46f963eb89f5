// The attacks that computer-controlled players begin in the league.
import { DAY } from "../../calendar";
import type { Player } from "../../Player";
import { drawDistinct } from "../../random";
import type { World } from "../../world/World";
import { profileOf } from "../social/profile";
import { attackUnseen } from "./leagueFights";
import { leagueBest, leagueBoard, leagueScore } from "./leagueRanks";

const [AT_THE_TOP, TOP_FIGHTS] = [10, 3];
/**
 * The neighbours of a player are the computer-controlled players who are on the board at most this many places above or
 * below his score.
 */
const NEAR = 8;

function neighboursOf(player: Player) {
	const { world } = player;
	const score = leagueScore(player);
	const ahead = leagueBoard(world)
		.top()
		.filter(({ value }) => value > score).length;
	return leagueBest(world, ahead + NEAR + 1)
		.slice(Math.max(0, ahead - NEAR))
		.filter((one) => one.isComputed && one !== player);
}

export function attackByNeighbour(defender: Player) {
	const [attacker] = drawDistinct(neighboursOf(defender), defender.world.random, 1);
	if (attacker) attackUnseen(attacker, defender);
}

const plays = (player: Player) =>
	!player.isComputed && (player.isOnline || player.now - profileOf.peek(player).lastSeen < DAY);

/**
 * Lets computer-controlled players attack some of the best players. If a real player of the league was online in the
 * last day, they also attack one such player and one of his neighbours.
 */
export function rivalry(world: World) {
	if (world.targetTime - world.now >= DAY) return;
	const { random } = world;
	const ranked = leagueBest(world, Infinity);
	// Choose only one active player, because many active players attack each other anyway.
	const [real] = drawDistinct(ranked.filter(plays), random, 1);
	const defenders = [
		...drawDistinct(ranked.slice(0, AT_THE_TOP), random, TOP_FIGHTS),
		...(real ? [real, ...drawDistinct(neighboursOf(real), random, 1)] : []),
	];
	for (const defender of defenders) attackByNeighbour(defender);
}
