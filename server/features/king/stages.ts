// Plays the stages of the king tournament that are due.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { KingPhase, KingStage } from "../../../assets/Script/ui/king/KingRules";
import { arena } from "../../../catalogue";
import type { Player } from "../../Player";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { invited } from "../arena/leagueRanks";
import { battleOf } from "../battle/battles";
import { REINFORCEMENT_CELL, type Team } from "../battle/Fight";
import { play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { roleBase } from "../player/role";
import { fileReport } from "../social/reports";
import { announceStart, awardPrizes } from "./prizes";
import { kingTime, RUNS, slotOf } from "./timetable";
import { type Match, newTournament, nextField, type Round, tournamentOf } from "./tournament";

const rules = arena.king;
/** How much a lead in power counts. */
const STEEPNESS = 4;
/** In hundredths: what a bet brings back on average. */
const PAYOUT = 95;

/** For developers: who enters the tournament of that start, and wins until which stage. */
export const guestsOf = worldState("king guests", () => ({ start: 0, until: {} as Record<string, number> }));

function guests(world: World, start: number) {
	const { start: invitedTo, until } = guestsOf.peek(world);
	return invitedTo === start ? until : {};
}

export function entrant({ players }: World, uuid: string) {
	const player = players.get(uuid);
	if (!player) throw new Error(`"${uuid}" of the king tournament is no role`);
	return player;
}

const powerOf = ({ isComputed, known }: Player) => 1 + (isComputed ? known.power : teamPower(known, CombatType.king));

/** That the first side wins. */
function chanceOf(world: World, { sides }: Match) {
	const [first, second] = sides.map((uuid) => powerOf(entrant(world, uuid)));
	return 1 / (1 + (second / first) ** STEEPNESS);
}

function oddsOf(world: World, match: Match) {
	const [chance, [least, most]] = [chanceOf(world, match), rules.bet.odds];
	return [chance, 1 - chance].map((share) => Math.round(Math.min(most, Math.max(least, PAYOUT / share))));
}

function drawRound(world: World) {
	const tournament = tournamentOf(world);
	const until = guests(world, tournament.start);
	const field = nextField(tournament, (uuid) => until[uuid] >= KingStage.last32);
	const matches = Array.from({ length: field.length / 2 }, (_, at) => ({ sides: field.slice(2 * at, 2 * at + 2) }));
	const leads = matches.map((match) => Math.abs(chanceOf(world, match) - 0.5));
	const featured = leads.indexOf(Math.min(...leads));
	tournament.rounds.push({ matches, featured, odds: oddsOf(world, matches[featured]) });
}

function begin(world: World, start: number) {
	const extra = Object.keys(guests(world, start));
	const best = invited(world, rules.entrants)
		.map(({ uuid }) => uuid)
		.filter((uuid) => !extra.includes(uuid));
	const entrants = [...best.slice(0, rules.entrants - extra.length), ...extra];
	Object.assign(tournamentOf(world), newTournament(start, entrants));
	drawRound(world);
	announceStart(world);
}

const canFight = ({ fighters }: Team) => fighters.some(({ cell }) => cell !== REINFORCEMENT_CELL);

function fight(world: World, match: Match, stage: number, isKept: boolean) {
	const [first, second] = match.sides.map((uuid) => entrant(world, uuid).known);
	const teams: [Team, Team] = [teamOf(first, CombatType.king), teamOf(second, CombatType.king)];
	if (!teams.every(canFight)) return canFight(teams[0]);
	const until = guests(world, tournamentOf.peek(world).start);
	const guest = match.sides.findIndex((uuid) => until[uuid] > stage);
	if (guest >= 0)
		for (const foe of teams[1 - guest].fighters) Object.assign(foe, { attrs: { [RoleAttr.HP]: 1 }, skills: [] });
	const battle = battleOf({ role: first, world }, { type: CombatType.king, teams, defender: roleBase(second) });
	const outcome = play(battle.fight);
	if (isKept) {
		match.replay = keepReplay(world, battle);
		fileReport(world, match.replay, outcome);
	}
	return outcome.isWon;
}

/**
 * A stage that the server has missed costs few fights: where two computed players meet and nobody can ask for the
 * replay, their powers decide by lot.
 */
function playRound(world: World, { matches, featured }: Round, stage: number) {
	const { start } = tournamentOf.peek(world);
	const isMissed = world.present >= start + slotOf(stage, KingPhase.fighting).to;
	const isOutdated = world.present >= kingTime(world).next;
	for (const [at, match] of matches.entries()) {
		const isReal = match.sides.some((uuid) => !entrant(world, uuid).isComputed);
		const isKept = !isOutdated && (isReal || at === featured || stage >= KingStage.last32);
		const isWon =
			isKept || isReal || !isMissed ? fight(world, match, stage, isKept) : world.random() < chanceOf(world, match);
		match.winner = match.sides[isWon ? 0 : 1];
	}
	if (stage < KingStage.final) drawRound(world);
}

/** At the begin of each phase. */
export function advance(world: World) {
	const { start, phase } = kingTime(world);
	if (tournamentOf.peek(world).start !== start) {
		// A changed timetable brings no tournament that nobody has seen.
		if (world.now >= start + RUNS) return;
		begin(world, start);
	}
	const tournament = tournamentOf(world);
	// The list grows as it is played.
	for (const [at, round] of tournament.rounds.entries()) {
		if (round.matches[0].winner) continue;
		if (world.now >= start + slotOf(at + 1, KingPhase.fighting).from) playRound(world, round, at + 1);
		// The line-ups are final now.
		else if (phase === KingPhase.betting) round.odds = oddsOf(world, round.matches[round.featured]);
	}
	if (world.now < start + RUNS || tournament.isPaid) return;
	tournament.isPaid = true;
	awardPrizes(world, tournament);
}
