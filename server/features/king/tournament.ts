// A tournament as plain data: its matches, its ranking and the bets.
import { KingStage, winnings } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { drawDistinct } from "../../random";
import { type Frozen, worldState } from "../../world/state";
import type { Battle } from "../battle/replays";

const rules = arena.king;
const QUALIFIED = 32;
/** Up to this many players are preferred as a player's opponent: the lowest-ranked ones with the same points. */
const LAST = 8;

export interface Match {
	sides: string[];
	winner?: string;
	/**
	 * The fight of the match that is open to bets, with the teams from when betting began. Otherwise, players could bet
	 * on their opponent and then weaken their own team.
	 */
	battle?: Battle;
	/** The uuid of the fight's replay, if one was saved. */
	replay?: string;
}

export interface Round {
	matches: Match[];
	/** The index of the match that is open to bets. */
	featured: number;
	odds: number[];
}

interface Bet {
	stage: number;
	on: string;
	stake: number;
}

const blank = () => ({
	start: 0,
	/**
	 * The uuids of the players who take part, in the order of their league ranks. Those whom a developer command has
	 * added come last.
	 */
	entrants: [] as string[],
	/**
	 * The rounds of the stages, in order. The next round is added as soon as the fights of the last one are decided.
	 */
	rounds: [] as Round[],
	bets: {} as Record<string, Bet[] | undefined>,
	isPaid: false,
});

/** The running tournament, or the last one. */
export const tournamentOf = worldState("king tournament", blank);
export type Tournament = Frozen<ReturnType<typeof blank>>;

export const newTournament = (start: number, entrants: string[]) => ({ ...blank(), start, entrants });

export const roundOf = ({ rounds }: Tournament, stage: number): Frozen<Round> | undefined => rounds[stage - 1];

export function featuredOf(tournament: Tournament, stage: number) {
	const round = roundOf(tournament, stage);
	return round && { ...round.matches[round.featured], odds: round.odds };
}

export const matchesOf = ({ rounds }: Tournament, uuid: string) =>
	rounds.flatMap(({ matches }, at) =>
		matches.filter(({ sides }) => sides.includes(uuid)).map((match) => ({ ...match, stage: at + 1 })),
	);

export function pointsFor(uuid: string, winner: string | undefined, stage: number) {
	return winner && stage < KingStage.last32 ? rules.points[winner === uuid ? 0 : 1] : 0;
}

/** The players, the best first: by how far they have come, then by points, then by league rank. */
export function standings({ entrants, rounds }: Tournament) {
	const rows = new Map(entrants.map((uuid) => [uuid, { uuid, points: 0, reached: 0 }]));
	for (const [at, { matches }] of rounds.entries())
		for (const { sides, winner } of matches)
			for (const row of sides.flatMap((uuid) => rows.get(uuid) ?? [])) {
				row.points += pointsFor(row.uuid, winner, at + 1);
				if (at + 1 >= KingStage.last32) row.reached = at + Number(winner === row.uuid);
			}
	return [...rows.values()].sort((a, b) => b.reached - a.reached || b.points - a.points);
}

/**
 * Returns the players' ranks in the order of the bracket, from 0 for the best. The best two can only meet in the final:
 * 0, 3, 1, 2 for four players.
 */
const seeding = (count: number): number[] =>
	count === 1 ? [0] : seeding(count / 2).flatMap((seed) => [seed, count - 1 - seed]);

interface Standing {
	uuid: string;
	points: number;
}

/**
 * Pairs the players so that nobody meets an opponent twice. Returns undefined if that is impossible. Prefers opponents
 * with the same points, and pairs high ranks with low ones, so that the strongest players don't eliminate each other
 * early.
 */
function pairStrangers(
	field: Standing[],
	hasMet: (one: string, other: string) => boolean,
	random: () => number,
): string[] | undefined {
	const [first, ...others] = field;
	if (!first) return [];
	const equals = others.filter(({ points }) => points === first.points);
	const last = drawDistinct(equals.slice(-LAST), random);
	for (const foe of [...last, ...equals.slice(0, -LAST).reverse(), ...others.slice(equals.length)]) {
		const rest = hasMet(first.uuid, foe.uuid)
			? undefined
			: pairStrangers(
					others.filter((one) => one !== foe),
					hasMet,
					random,
				);
		if (rest) return [first.uuid, foe.uuid, ...rest];
	}
	return undefined;
}

/**
 * Returns the uuids of the next stage's players, in pairs: the first meets the second, the third meets the fourth.
 * Players for whom `isSafe` returns true reach the last 32 with any number of points.
 */
export function nextField(tournament: Tournament, isSafe: (uuid: string) => boolean, random: () => number) {
	const stage = tournament.rounds.length + 1;
	if (stage > KingStage.last32) return tournament.rounds[stage - 2].matches.flatMap(({ winner }) => winner ?? []);
	const table = standings(tournament);
	const order = table.map(({ uuid }) => uuid);
	if (stage < KingStage.last32) {
		const met = new Set(
			tournament.rounds.flatMap(({ matches }) => matches.map(({ sides }) => sides.toSorted().join())),
		);
		return pairStrangers(table, (...sides) => met.has(sides.sort().join()), random) ?? order;
	}
	order.sort((a, b) => Number(isSafe(b)) - Number(isSafe(a)));
	return seeding(QUALIFIED).map((seed) => order[seed]);
}

export const betsOf = (tournament: Tournament, uuid: string) =>
	(tournament.bets[uuid] ?? []).flatMap((bet) => {
		const match = featuredOf(tournament, bet.stage);
		if (!match) return [];
		const won = match.winner === bet.on ? winnings(bet.stake, match.odds[match.sides.indexOf(bet.on)]) : 0;
		return { ...bet, match, won };
	});

/** The player's coins. They are calculated from the bets, so that no bet can be paid twice. */
export const coinsOf = (tournament: Tournament, uuid: string) =>
	betsOf(tournament, uuid).reduce((coins, { stake, won }) => coins - stake + won, rules.bet.coins);
