// The champion league's scores. Its ranks also decide who may enter the ladder, the king tournament and the war gods'
// thrones.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { arena, systems } from "../../../catalogue";
import { DAY } from "../../calendar";
import { board } from "../../common/boards";
import type { Player } from "../../Player";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";

const scores = board("league");
const isOpenAt = (level: number) => level >= systems.get(System.league).lv;

/**
 * Returns the league's board. If it is empty, as at the start of a season, it is filled with the computer-controlled
 * players who have unlocked the league.
 */
export function leagueBoard(world: World) {
	const rows = scores(world);
	if (rows.at(1)) return rows;
	const members = computedPlayers(world).filter(({ readonlyRole }) => isOpenAt(readonlyRole.level));
	const { top } = arena.bots;
	const step = (top - arena.league.start) / members.length;
	for (const [at, { uuid }] of members.reverse().entries()) rows.set(uuid, Math.round(top - step * (at + 1)));
	return rows;
}

/**
 * Adds a computer-controlled player to the running season when his level is high enough, so that new players can meet
 * opponents who have just joined.
 */
export function joinLeague({ world, uuid }: Player, level: number) {
	const rows = scores(world);
	if (rows.at(1) && isOpenAt(level) && !rows.rankOf(uuid)) rows.set(uuid, arena.league.start);
}

/** The player's rank. 0 if he has none, such as a real player before his first fight of the season. */
export const leagueRank = ({ world, uuid }: Player) => leagueBoard(world).rankOf(uuid);

export const leagueScore = ({ world, uuid }: Player) => leagueBoard(world).rowOf(uuid)?.value ?? arena.league.start;

/** The best players of the league, from the first rank on. */
export const leagueBest = (world: World, count: number) =>
	leagueBoard(world)
		.top(count)
		.flatMap(({ id }) => world.players.get(id) ?? []);

/**
 * In seconds. For this time after a season, its ranks still count for the entry to other modes, because all scores
 * start again.
 */
const SETTLES_IN = 10 * DAY;
const KEPT_RANKS = 200;
const lastSeasonOf = worldState("last league", () => ({ end: 0, uuids: [] as string[] }));

export function closeSeason(world: World) {
	const uuids = leagueBest(world, KEPT_RANKS).map(({ uuid }) => uuid);
	Object.assign(lastSeasonOf(world), { end: world.now, uuids });
	leagueBoard(world).clear();
}

/**
 * The league rank that decides which other modes the player may enter, such as the ladder. For some days after a
 * season, the rank in that season counts if it is better. 0 without a rank.
 */
export function qualifyingRank(player: Player) {
	const { end, uuids } = lastSeasonOf.peek(player.world);
	const before = player.now < end + SETTLES_IN ? uuids.indexOf(player.uuid) + 1 : 0;
	const now = leagueRank(player);
	return before && now ? Math.min(before, now) : before || now;
}

export function isAmongLeagueBest(player: Player, count: number) {
	const rank = qualifyingRank(player);
	return rank >= 1 && rank <= count;
}

/** All players who have a `qualifyingRank`, the best first. */
export const qualifiedPlayers = (world: World) =>
	[...world.players.values()]
		.map((player) => ({ player, rank: qualifyingRank(player) }))
		.filter(({ rank }) => rank > 0)
		.sort((a, b) => a.rank - b.rank)
		.map(({ player }) => player);
