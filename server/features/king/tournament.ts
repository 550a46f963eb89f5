// A tournament as plain data: its matches, its ranking and the bets.
import { KingStage, winnings } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { drawDistinct } from "../../random";
import { type Frozen, worldState } from "../../world/state";
import type { Battle } from "../battle/replays";

const rules = arena.king;
const QUALIFIED = 32;
/** The best player's opponent is drawn from this many players: the last ones with the same points. */
const LAST = 8;

export interface Match {
	sides: string[];
	winner?: string;
	/**
	 * The fight with the teams that the players had when betting began. Only the featured match has it, so that nobody
	 * can bet on the opponent and then weaken their own team.
	 */
	battle?: Battle;
	/** The uuid of the fight's replay, if players can still view it. */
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
	/** One round for each stage. The next round is drawn as soon as the last one is decided. */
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
 * The order of the players in a bracket, from 0 for the best, in which the best meet last: 0, 3, 1, 2 for four players.
 */
const seeding = (count: number): number[] =>
	count === 1 ? [0] : seeding(count / 2).flatMap((seed) => [seed, count - 1 - seed]);

interface Standing {
	uuid: string;
	points: number;
}

/**
 * Pairs the players so that nobody meets an opponent twice; undefined if that is impossible. The best player gets a
 * random one of the last with the same points, so that strong players don't eliminate each other early.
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
 * The players of the next stage, in pairs: the first meets the second, the third the fourth. Those who are `isSafe`
 * qualify whatever their points.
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
