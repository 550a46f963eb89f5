// What a role has achieved in the abyss, for ever and today.
import { adventures, heroes, type Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import { board } from "../../common/boards";
import type { Player } from "../../Player";
import { roleState } from "../../world/state";
import type { Team } from "../battle/Fight";
import type { Lives } from "../battle/lives";

export const FLOORS_A_PRIZE = 5;

export const rules = adventures.abyss;
export const abyssBoard = board("abyss");

export interface Climb {
	/** The one that is fought, or that waits for its blessing. */
	floor: number;
	isChoosing: boolean;
	/** Its item; the first floor has none. */
	blessing?: number;
	/** As it set out: nobody can be exchanged on the way. */
	team: Team;
	lives: Lives;
	/** Paid already, and shown at the end. */
	haul: Pairs;
}

export const abyssOf = roleState(
	"abyss",
	(): { best: number; claimed: number[]; climb?: Climb; carried: { floors: number; prize: Pairs } } => ({
		best: 0,
		claimed: [],
		/** Today's first prize, if a climb had won floors towards it the day before. */
		carried: { floors: 0, prize: [] },
	}),
	{
		migrate(own) {
			if (own.climb?.team.fighters.some(({ id }) => !heroes.find(id))) own.climb = undefined;
		},
	},
);

export const abyssToday = roleState(
	"abyss today",
	() => ({
		/** The floor that its climbs start from; 0 before the first. */
		from: 0,
		wins: 0,
		/** The uuids of the friend and of the hero. */
		lent: { by: "", hero: "" },
	}),
	{ reset: daily(0) },
);

export const startFloor = (player: Player) =>
	abyssToday.peek(player).from || Math.max(1, abyssOf.peek(player).best - rules.startBelowBest);

const counting = (player: Player) => abyssOf.peek(player).carried.floors + abyssToday.peek(player).wins;

export const prizesToday = (player: Player) =>
	Math.min(Math.floor(counting(player) / FLOORS_A_PRIZE), rules.dailyLimit);

/** Floors won towards the next prize. */
export const towardsPrize = (player: Player) =>
	prizesToday(player) === rules.dailyLimit ? 0 : counting(player) % FLOORS_A_PRIZE;

/** As the day ends. */
export function carryWins(player: Player) {
	const { climb, carried } = abyssOf.peek(player);
	const floors = climb ? towardsPrize(player) : 0;
	if (floors === 0 && carried.floors === 0) return;
	abyssOf(player.role).carried = { floors, prize: floors > 0 ? prizeOf(player, prizesToday(player) + 1) : [] };
}

/** The day's prize of that number, from 1. Deep floors pay more; a climb that begins again changes nothing. */
export function prizeOf(player: Player, number: number): Pairs {
	const { floors, prize } = abyssOf.peek(player).carried;
	if (floors > 0 && number === 1) return prize;
	const floor = startFloor(player) + number * FLOORS_A_PRIZE - 1;
	return (floor > rules.deep.from ? rules.deep : rules).everyFive;
}

/** The lowest first-clear reward that has not been taken. */
export function nextFirst(player: Player) {
	const { best, claimed } = abyssOf.peek(player);
	const row = rules.first.find(({ floor }) => !claimed.includes(floor));
	return { floor: row?.floor ?? 0, reward: row?.reward ?? [], isDue: !!row && row.floor <= best };
}
