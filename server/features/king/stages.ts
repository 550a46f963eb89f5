// Plays the stages of the king tournament that are due.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { KingPhase, KingStage } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import type { World } from "../../world/World";
import { qualifiedPlayers } from "../arena/leagueRanks";
import { type Outcome, play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { fileReport } from "../social/reports";
import { isOpen } from "../town/systems";
import { drawFeatured, oddsOf } from "./featured";
import { battleFor, entrant, guess, guests } from "./fights";
import { announceStart, awardPrizes } from "./prizes";
import { kingTime, RUNS, slotOf } from "./timetable";
import { type Match, newTournament, nextField, type Round, standings, tournamentOf } from "./tournament";

const rules = arena.king;

function drawRound(world: World) {
	const tournament = tournamentOf(world);
	const until = guests(world, tournament.start);
	const field = nextField(tournament, (uuid) => until[uuid] >= KingStage.last32, world.random);
	const matches = Array.from({ length: field.length / 2 }, (_, at) => ({ sides: field.slice(2 * at, 2 * at + 2) }));
	const stage = tournament.rounds.length + 1;
	const featured = drawFeatured(world, matches, stage);
	tournament.rounds.push({ matches, featured, odds: oddsOf(world, matches[featured], stage) });
}

function begin(world: World, start: number) {
	const extra = Object.keys(guests(world, start));
	const best = qualifiedPlayers(world)
		.filter((player) => player.isComputed || isOpen(player, System.king))
		.map(({ uuid }) => uuid)
		.filter((uuid) => !extra.includes(uuid));
	const entrants = [...best.slice(0, rules.entrants - extra.length), ...extra];
	Object.assign(tournamentOf(world), newTournament(start, entrants));
	drawRound(world);
	announceStart(world);
}

function openBets(world: World, round: Round, stage: number) {
	const match = round.matches[round.featured];
	match.battle = battleFor(world, match, stage).battle;
	round.odds = oddsOf(world, match, stage);
}

type Kept = { replay: string; outcome: Outcome; sides: string[] };

function fight(world: World, match: Match, stage: number, kept?: Kept[]) {
	const { battle, isWonAnyway } = battleFor(world, match, stage);
	if (!battle) return isWonAnyway;
	delete match.battle;
	const outcome = play(battle.fight);
	if (kept) {
		match.replay = keepReplay(world, battle);
		kept.push({ replay: match.replay, outcome, sides: match.sides });
	}
	return outcome.isWon;
}

/**
 * Plays the fights of a round. If the round's time has already passed, fights between two computer-controlled players
 * are decided at random, weighted by their powers, unless players can still watch the replay.
 */
function playRound(world: World, { matches, featured }: Round, stage: number) {
	const { start } = tournamentOf.peek(world);
	const isMissed = world.targetTime >= start + slotOf(stage, KingPhase.fighting).to;
	const isOutdated = world.targetTime >= kingTime(world).next;
	const kept: Kept[] = [];
	for (const [at, match] of matches.entries()) {
		const isReal = match.sides.some((uuid) => !entrant(world, uuid).isComputed);
		const isKept = !isOutdated && (isReal || at === featured || stage >= KingStage.last32);
		const isWon =
			isKept || isReal || !isMissed
				? fight(world, match, stage, isKept ? kept : undefined)
				: world.random() < guess(world, match);
		match.winner = match.sides[isWon ? 0 : 1];
	}
	const places = standings(tournamentOf.peek(world)).map(({ uuid }) => uuid);
	for (const { replay, outcome, sides } of kept)
		fileReport(
			world,
			replay,
			outcome,
			sides.map((uuid) => places.indexOf(uuid) + 1),
		);
	if (stage < KingStage.final) drawRound(world);
}

/**
 * Begins the tournament, opens bets, plays rounds and pays rewards, each when its time has come. Called whenever the
 * stage or phase changes.
 */
export function advance(world: World) {
	const { start, phase } = kingTime(world);
	if (tournamentOf.peek(world).start !== start) {
		// Don't begin a tournament whose time is already over, for example after its days in the catalogue have
		// changed.
		if (world.now >= start + RUNS) return;
		begin(world, start);
	}
	const tournament = tournamentOf(world);
	// `playRound` can append the next round to this list. The loop then continues with it.
	for (const [at, round] of tournament.rounds.entries()) {
		if (round.matches[0].winner) continue;
		if (world.now >= start + slotOf(at + 1, KingPhase.fighting).from) playRound(world, round, at + 1);
		else if (phase === KingPhase.betting) openBets(world, round, at + 1);
	}
	if (world.now < start + RUNS || tournament.isPaid) return;
	tournament.isPaid = true;
	awardPrizes(world, tournament);
}
