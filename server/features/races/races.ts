// The races: rankings of how much players pay and how often they summon.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { operations, type Pairs } from "../../../catalogue";
import { DAY, dayStart, WEEK, weekStart } from "../../calendar";
import { board } from "../../common/boards";
import { period, thisWeek, today } from "../../common/periods";
import type { Player } from "../../Player";
import { drawDistinct, seeded } from "../../random";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { entryOfPanel } from "../town/operations";

export const OPENING_DAYS = entryOfPanel(PanelId.raceGoals)?.days ?? 0;
export const opening = period("opening", { days: OPENING_DAYS });

const PART = 5;
const MEDALS = 3;
/** How many of the best players get a race's first, second and third title. */
const TITLED = [1, 3, 10];

/** The periods of the races. Requirements and rewards are divided by `share`. */
const spans = {
	day: { period: today, share: PART, length: DAY, start: (_: World, at: number) => dayStart(at) },
	opening: { period: opening, share: 1, length: OPENING_DAYS * DAY, start: (world: World) => world.born },
	week: { period: thisWeek, share: 1, length: WEEK, start: (_: World, at: number) => weekStart(at) },
};
/**
 * The catalogue's required amounts are in yuan. They are divided by this number: instead of 100 yuan, a place requires
 * 50 advanced summons.
 */
const actions = { recharge: 1, summonHigh: 2 };

export interface Band {
	from: number;
	to: number;
	need: number;
	reward: Pairs;
}

/**
 * Returns the ranges of places with the same requirement and reward. Each of the first three places has a range of its
 * own, because the client only shows a medal for a single place.
 */
function bandsOf(needShare: number, payShare: number): Band[] {
	return operations.openServer.boards.flatMap(({ from, to, need, reward }) => {
		const paid = reward.map(([id, count]) => [id, Math.floor(count / payShare)]).filter(([, count]) => count > 0);
		const band = { from, to, need: need / needShare, reward: paid };
		return to > MEDALS ? band : placesOf(band).map((place) => ({ ...band, from: place, to: place }));
	});
}

const placesOf = ({ from, to }: Band) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

const counts = board("race");

function race(
	counter: keyof typeof actions,
	span: keyof typeof spans,
	panel: number,
	subject: string,
	titles: number[],
) {
	const { share } = spans[span];
	return {
		...spans[span],
		counter,
		span,
		panel,
		subject,
		bands: bandsOf(actions[counter] * share, share),
		honours: titles.map((id, i) => ({ id, from: 1, to: TITLED[i] })),
		board: (world: World) => counts(world, `${counter} ${span}`),
	};
}
export type Race = ReturnType<typeof race>;

/** The first four are in the order of `RaceType`. */
export const races = [
	race("recharge", "day", PanelId.rechargeRace, "今日充值排行奖励", [7021, 7022, 7023]),
	race("recharge", "opening", PanelId.rechargeRace, "累计充值排行奖励", [7027, 7030]),
	race("summonHigh", "day", PanelId.summonRace, "今日招募排行奖励", [7024, 7025, 7026]),
	race("summonHigh", "opening", PanelId.summonRace, "累计招募排行奖励", [7028, 7029]),
	race("recharge", "week", PanelId.crossRecharge, "跨服充值排行奖励", [7031, 7032, 7033]),
	race("summonHigh", "week", PanelId.crossSummon, "跨服召唤排行奖励", [7034, 7035, 7036]),
];

interface Runner {
	player: Player;
	value: number;
}

const RIVALS = 11;
/** The rivals are drawn from this many of the strongest computer-controlled players. */
const RIVAL_CANDIDATES = 80;

/**
 * The computer-controlled players in a race. Their results aren't saved, but computed from the time. The best one ends
 * near the requirement of the first place.
 */
function rivals(world: World, { span, counter, bands, start, length }: Race, at: number): Runner[] {
	const began = start(world, at);
	// The daily race and the race of the first days have the same computer-controlled players. Otherwise, a player
	// could be in today's ranking, but not in that of the first days.
	const cast = drawDistinct(
		computedPlayers(world).slice(-RIVAL_CANDIDATES),
		seeded((span === "week" ? began : world.born) + actions[counter]),
		RIVALS,
	);
	const luck = seeded(began);
	const pace = 0.7 + 0.3 * Math.min(1, (at - began) / length);
	return cast.map((player, i) => ({
		player,
		value: Math.round(bands[0].need * 0.82 ** i * (1 + 0.2 * luck()) * pace),
	}));
}

export interface Place extends Band {
	rank: number;
	holder?: Runner;
}

/**
 * Returns all places of a race. Each place goes to the best remaining player, but stays vacant if he doesn't meet its
 * requirement.
 */
export function standings(world: World, race: Race, at = world.now): Place[] {
	const roles = race
		.board(world)
		.top()
		.flatMap(({ id, value }) => {
			const player = world.players.get(id);
			return player ? { player, value } : [];
		});
	const waiting = [...roles, ...rivals(world, race, at)].sort((a, b) => b.value - a.value);
	return race.bands.flatMap((band) =>
		placesOf(band).map((rank) => ({
			...band,
			rank,
			holder: waiting[0]?.value >= band.need ? waiting.shift() : undefined,
		})),
	);
}

export const placeOf = (places: Place[], player: Player) => places.find(({ holder }) => holder?.player === player);
