// The ladder's weekly rounds and its ranks. An attacker who beats a better player exchanges ranks with him. Players
// without a rank count as one place behind the last.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { LadderState } from "../../../assets/Script/ui/ladder/LadderRules";
import { arena, systems, texts } from "../../../catalogue";
import { DAY, dayStart, HOUR, weekly } from "../../calendar";
import { board } from "../../common/boards";
import type { Player } from "../../Player";
import { roleState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import type { Outcome } from "../battle/play";
import { SERVER_NAME } from "../player/role";
import { fileReport } from "../social/reports";
import { qualifiedPlayers } from "./leagueRanks";

const rules = arena.ladder;
export const ENDED_FOR = HOUR;
const [LOGS, BEST_RANKS] = [20, 10];

export const roundStarts = weekly(rules.day, 0);
const endOf = (start: number) => dayStart(start, 0, rules.hours);
/** The start of the running round, or else of the last one. */
export const roundStart = (now: number) => dayStart(roundStarts(now, 0), -7);
export const roundEnd = (now: number) => endOf(roundStart(now));
export const roundEnds = (after: number) => (roundEnd(after) > after ? roundEnd(after) : endOf(roundStarts(after, 0)));

/** The ladder's state, and the seconds until the running round ends or the next one starts. */
export function ladderTime(now: number) {
	const end = roundEnd(now);
	if (now < end) return { state: LadderState.running, leftTime: end - now };
	return {
		state: now < end + ENDED_FOR ? LadderState.ended : LadderState.notOpen,
		leftTime: roundStarts(now, 0) - now,
	};
}

export const isRunning = (now: number) => now < roundEnd(now);

/**
 * Whether the town shows the ladder's icon to players who have unlocked the ladder: from a day before a round until an
 * hour after its end.
 */
export function hasIcon(now: number) {
	const { state, leftTime } = ladderTime(now);
	return state !== LadderState.notOpen || leftTime <= DAY;
}

export interface Log {
	time: number;
	replay: string;
	isWon: boolean;
	/** The ranks of the attacker and the defender after the fight. */
	ranks: number[];
}

export const roundOf = worldState("ladder", () => ({ start: 0, bestLogs: [] as Log[] }));
export const climberOf = roleState("ladder", () => ({
	/** Part of the seed for drawing the player's opponents. A refresh changes it. */
	offerSeed: 0,
	logs: [] as Log[],
	hasNews: false,
}));

/** The board of the ladder's ranks. Its values are the negated ranks, because a board begins with the highest value. */
export const ladderBoard = board("ladder");

/**
 * Returns the board of the running round, or else of the last one. The first call after the start of a round clears the
 * board and adds computer-controlled players.
 */
export function standings(world: World) {
	const ranks = ladderBoard(world);
	if (roundOf.peek(world).start === roundStart(world.now)) return ranks;
	roundOf(world).start = roundStart(world.now);
	ranks.clear();
	const opensAt = systems.get(System.ladder).lv;
	// Begin with computer-controlled players only. Real players get their first rank by winning a fight.
	const entrants = qualifiedPlayers(world).filter(
		({ isComputed, readonlyRole }) => isComputed && readonlyRole.level >= opensAt,
	);
	const byPower = entrants.slice(0, rules.entry).sort((a, b) => b.readonlyRole.power - a.readonlyRole.power);
	for (const [at, { uuid }] of byPower.entries()) ranks.set(uuid, -1 - at);
	return ranks;
}

/** The player's rank, or the place behind the last one if he has none. */
export function placeOf({ world, uuid }: Player) {
	const ranks = standings(world);
	return ranks.rankOf(uuid) || ranks.top().length + 1;
}

export function holderOf(world: World, rank: number) {
	return world.players.get(standings(world).at(rank)?.id ?? "");
}

export function serverOf(player?: Player) {
	const { servers } = texts.names;
	return player?.isComputed ? servers[player.readonlyRole.identity % servers.length] : SERVER_NAME;
}

function putFirst(logs: Log[], log: Log) {
	logs.unshift(log);
	logs.splice(LOGS);
}

/**
 * Records a fight. If the attacker has beaten a better player, they exchange ranks. Returns how many places the
 * attacker has gained, and the ranks of both after the fight.
 */
export function settleFight(attacker: Player, defender: Player, outcome: Outcome, replay: string) {
	const { world } = attacker;
	const ranks = standings(world);
	const [own, other] = [placeOf(attacker), placeOf(defender)];
	const gain = outcome.isWon ? Math.max(0, own - other) : 0;
	if (gain > 0) {
		ranks.set(attacker.uuid, -other);
		ranks.set(defender.uuid, -own);
	}
	const after = [attacker, defender].map(({ uuid }) => ranks.rankOf(uuid));
	const log = { time: world.now, replay, isWon: outcome.isWon, ranks: after };
	for (const player of [attacker, defender]) if (!player.isComputed) putFirst(climberOf(player.role).logs, log);
	if (!defender.isComputed) climberOf(defender.role).hasNews = true;
	if (other <= BEST_RANKS) putFirst(roundOf(world).bestLogs, log);
	fileReport(world, replay, outcome, after);
	return { gain, ranks: after };
}
