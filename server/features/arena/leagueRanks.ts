// The champion league's scores. Its ranks are also the gate of ladder, tournament and thrones.
import { arena } from "../../../catalogue";
import { board } from "../../common/boards";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";

const scores = board("league");

/** It is never empty: a season begins with the computed players, the strongest first. */
export function leagueBoard(world: World) {
	const rows = scores(world);
	if (rows.at(1)) return rows;
	const [top, step] = arena.bots.score;
	for (const [at, { uuid }] of computedPlayers(world).reverse().entries()) rows.set(uuid, top + step * (at + 1));
	return rows;
}

/** 0 until the season's first fight. */
export const leagueRank = ({ world, uuid }: Player) => leagueBoard(world).rankOf(uuid);

export const leagueScore = ({ world, uuid }: Player) => leagueBoard(world).rowOf(uuid)?.value ?? arena.league.start;

export function isAmongLeagueBest(player: Player, count: number) {
	const rank = leagueRank(player);
	return rank >= 1 && rank <= count;
}

/** The first one first. */
export const leagueBest = (world: World, count: number) =>
	leagueBoard(world)
		.top(count)
		.flatMap(({ id }) => world.players.get(id) ?? []);
