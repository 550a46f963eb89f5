// Which match of a stage is open to bets, and at what odds.
import { KingPhase } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { play } from "../battle/play";
import { battleFor, guess } from "./fights";
import { slotOf } from "./timetable";
import { type Match, tournamentOf } from "./tournament";

/** The average return of a bet, in percent of the stake. */
const PAYOUT = 95;
/** The number of simulated fights from which the odds of a match follow. */
const TRIALS = 10;
/** How many of the most even matches are simulated, and how often each, to find one that either side can win. */
const [CANDIDATES, TRIES] = [12, 5];
/** How many featured matches are remembered: those of about four tournaments. */
const REMEMBERED = 44;

/** The pairs of the last featured matches, the latest first. */
const recentPairsOf = worldState("king pairs", (): string[] => []);

/** Whether players can still bet on this stage. If not, its matches needn't be simulated. */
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
 * Chooses the match that is open to bets, and returns its index. If possible, either side can win it, and its players
 * haven't met in a featured match lately.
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
