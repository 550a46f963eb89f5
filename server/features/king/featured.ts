// Chooses the match of each tournament stage on which players can bet, and its odds.
import { KingPhase } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { play } from "../battle/play";
import { battleFor, guess } from "./fights";
import { slotOf } from "./timetable";
import { type Match, tournamentOf } from "./tournament";

/** The share of the stakes, in percent, that the odds are meant to pay back on average. */
const PAYOUT = 95;
/** The number of simulated fights from which the odds of a match follow. */
const TRIALS = 10;
/**
 * To find a match that either side can win, at most `CANDIDATES` of the most even matches are simulated, each at most
 * `TRIES` times.
 */
const [CANDIDATES, TRIES] = [12, 5];
/**
 * How many of the last featured matches are stored, to avoid featuring the same two players again soon. A tournament
 * has eleven.
 */
const REMEMBERED = 44;

/** The players of the last featured matches, the latest match first. Each entry contains both uuids. */
const recentPairsOf = worldState("king pairs", (): string[] => []);

/** Whether players can still bet on this stage of the tournament. If not, its matches needn't be simulated. */
const isShown = (world: World, stage: number) =>
	world.targetTime < tournamentOf.peek(world).start + slotOf(stage, KingPhase.fighting).from;

/** Simulates the match `count` times, and yields each time whether the first side wins. */
function* tries(world: World, match: Match, stage: number, count: number) {
	const { battle, isWonAnyway } = battleFor(world, match, stage);
	for (let seed = 0; seed < count; seed++) yield battle ? play({ ...battle.fight, seed }).isWon : isWonAnyway;
}

export function oddsOf(world: World, match: Match, stage: number) {
	const wins = isShown(world, stage) ? [...tries(world, match, stage, TRIALS)].filter(Boolean).length : TRIALS / 2;
	const [chance, [least, most]] = [(wins + 1) / (TRIALS + 2), arena.king.bet.odds];
	return [chance, 1 - chance].map((share) => Math.round(Math.min(most, Math.max(least, PAYOUT / share))));
}

function isOpen(world: World, match: Match, stage: number) {
	const ends = new Set<boolean>();
	for (const isWon of tries(world, match, stage, TRIES)) if (ends.add(isWon).size > 1) return true;
	return false;
}

/**
 * Chooses the match on which players can bet, and returns its index. Prefers a match that either side can win, between
 * players who weren't in a featured match together lately.
 */
export function drawFeatured(world: World, matches: Match[], stage: number) {
	const recent = recentPairsOf(world);
	const lead = (match: Match) => Math.abs(guess(world, match) - 0.5);
	const rows = matches.map((match, at) => ({ match, at, lead: lead(match), pair: match.sides.toSorted().join() }));
	const fresh = rows.filter(({ pair }) => !recent.includes(pair));
	const evenest = (fresh.length > 0 ? fresh : rows).sort((a, b) => a.lead - b.lead);
	const tried = isShown(world, stage) ? evenest.slice(0, CANDIDATES) : [];
	const { at, pair } = tried.find(({ match }) => isOpen(world, match, stage)) ?? evenest[0];
	recent.unshift(pair);
	recent.splice(REMEMBERED);
	return at;
}
