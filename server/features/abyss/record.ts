// A role's record in the abyss, and its progress today.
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
	/** The floor of the current fight or, while `isChoosing` is true, of the next one. */
	floor: number;
	isChoosing: boolean;
	/** The item id of the blessing that the player chose last. Undefined before his first choice in this climb. */
	blessing?: number;
	/** The climb's team. It can't be changed until the climb ends. */
	team: Team;
	lives: Lives;
	/** The climb's prizes so far. They have already been paid, and are listed when the climb ends. */
	haul: Pairs;
}

export const abyssOf = roleState(
	"abyss",
	(): { best: number; claimed: number[]; climb?: Climb; carried: { floors: number; prize: Pairs } } => ({
		best: 0,
		claimed: [],
		/**
		 * How many floors the player had won towards his next prize at midnight, and that prize. Only kept if a climb
		 * was running at that time.
		 */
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
		/** The floor at which today's climbs start. 0 before today's first climb. */
		from: 0,
		wins: 0,
		/** The uuid of the friend who lends a hero (`by`), and that of the hero. Both are empty without one. */
		lent: { by: "", hero: "" },
	}),
	{ reset: daily(0) },
);

export const startFloor = (player: Player) =>
	abyssToday.peek(player).from || Math.max(1, abyssOf.peek(player).best - rules.startBelowBest);

const counting = (player: Player) => abyssOf.peek(player).carried.floors + abyssToday.peek(player).wins;

export const prizesToday = (player: Player) =>
	Math.min(Math.floor(counting(player) / FLOORS_A_PRIZE), rules.dailyLimit);

/** How many floors have been won towards the next prize. */
export const winsTowardsPrize = (player: Player) =>
	prizesToday(player) === rules.dailyLimit ? 0 : counting(player) % FLOORS_A_PRIZE;

/** Runs at the end of the day. If a climb is running, keeps the player's progress towards the next prize. */
export function carryOverWins(player: Player) {
	const { climb, carried } = abyssOf.peek(player);
	const floors = climb ? winsTowardsPrize(player) : 0;
	if (floors === 0 && carried.floors === 0) return;
	abyssOf(player.role).carried = { floors, prize: floors > 0 ? prizeOf(player, prizesToday(player) + 1) : [] };
}

/** Returns today's prize with this number, from 1. Prizes on deep floors are bigger. */
export function prizeOf(player: Player, number: number): Pairs {
	const { floors, prize } = abyssOf.peek(player).carried;
	if (floors > 0 && number === 1) return prize;
	const floor = startFloor(player) + number * FLOORS_A_PRIZE - 1;
	return (floor > rules.deep.from ? rules.deep : rules).everyFive;
}

/** Returns the next unclaimed reward for winning a certain floor for the first time. */
export function nextFirst(player: Player) {
	const { best, claimed } = abyssOf.peek(player);
	const row = rules.first.find(({ floor }) => !claimed.includes(floor));
	return { floor: row?.floor ?? 0, reward: row?.reward ?? [], isDue: !!row && row.floor <= best };
}
