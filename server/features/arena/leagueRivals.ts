// What the computed players do in the league while nobody asks.
import { DAY } from "../../calendar";
import type { Player } from "../../Player";
import { drawDistinct } from "../../random";
import type { World } from "../../world/World";
import { profileOf } from "../social/profile";
import { attackUnseen } from "./leagueFights";
import { leagueBest, leagueBoard, leagueScore } from "./leagueRanks";

const [AT_THE_TOP, TOP_FIGHTS] = [10, 3];
/** Whose score is near: so many places above and below. */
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

/** Defences are tried at the top, and around somebody who plays: theirs, and a neighbour's. */
export function rivalry(world: World) {
	if (world.targetTime - world.now >= DAY) return;
	const { random } = world;
	const ranked = leagueBest(world, Infinity);
	// One at a time: where many play, they meet each other anyway.
	const [real] = drawDistinct(ranked.filter(plays), random, 1);
	const defenders = [
		...drawDistinct(ranked.slice(0, AT_THE_TOP), random, TOP_FIGHTS),
		...(real ? [real, ...drawDistinct(neighboursOf(real), random, 1)] : []),
	];
	for (const defender of defenders) attackByNeighbour(defender);
}
