// Simulates a player who spends no real money, and compares his progress with the pacing table in the catalogue.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { System } from "../../assets/Script/configs/SystemDefine";
import { growth, heroes, type ItemRow, items, pacing, stages, systems } from "../../catalogue";
import { DAY, HOUR } from "../../server/calendar";
import { GoalState, goalLists } from "../../server/common/goals";
import { abyssOf } from "../../server/features/abyss/record";
import { progressAfter } from "../../server/features/computed/computedPlayers";
import { heroesOf } from "../../server/features/heroes/heroes";
import { bagOf } from "../../server/features/items/bag";
import { relicOf } from "../../server/features/relic/run";
import { dailyTasks } from "../../server/features/tasks/daily";
import { clearedBy } from "../../server/features/tower/floors";
import type { Player } from "../../server/Player";
import { MONDAY_NOON } from "../../server/testing/mondayNoon";
import { type Standing, standingOf } from "../bot/pace";
import { FreePlayer, type PlayerTask } from "./FreePlayer";
import { fights } from "./fights";
import { dress, raiseDragon } from "./gear";
import { decompose, raiseStars, retire, summon, train } from "./heroes";
import { chores, collect, openBag, takeGoals } from "./town";

const FIRST_MIDNIGHT = MONDAY_NOON - 12 * HOUR;
const VISITS = [8, 13, 19];
/** If the player wins `GOOD_ROUND` stages in a round, another round follows, up to `MOST_ROUNDS` in one visit. */
const [GOOD_ROUND, MOST_ROUNDS] = [6, 6];
const LOSSES_A_ROUND = 2;

/** The values that must fit the pacing table. The others are only printed. */
const JUDGED = ["stage", "level", "heroLevel", "stars"];
const [FIRST_JUDGED_DAY, BAND] = [7, 0.2];
const MAX_STAND = 2 * DAY;
const MAX_IDLE_TASK = 7;
/** Names of lists of goals. The simulated player must reach each of their goals at least once. */
const REACHABLE = ["guild chests", "exclusive tasks", "exclusive boxes", "surprise chests", "cycle 7024", "descent"];
const REACHED_BY = 28;

const growing: PlayerTask[] = [takeGoals, openBag, summon, retire, raiseStars, dress, raiseDragon, train, decompose];
const mayGoOn = ({ won, player }: FreePlayer) => (stages.find(won + 1)?.need ?? Infinity) <= player.readonlyRole.level;

const hasStars = (rows: { star: number }[]) => (player: Player) =>
	heroesOf.peek(player).bag.some(({ star }) => star >= rows[0].star);

const hasPiece = (isMeant: (row: ItemRow) => boolean) => (player: Player) => {
	const { equip, rune } = bagOf.peek(player);
	const worn = heroesOf.peek(player).bag.flatMap(({ worn = {} }) => Object.values(worn));
	return [...equip, ...rune, ...worn].some((piece) => piece && isMeant(items.get(piece.id)));
};

/** What the player must have when these systems are unlocked, because otherwise there is nothing to do in them. */
const needs: [system: System, isThere: (player: Player) => boolean][] = [
	[System.rebirth, hasStars(growth.rebirth)],
	[System.regression, hasStars(growth.regress)],
	[System.replacement, hasStars(growth.replace)],
	[System.reroll, hasPiece((row) => row.kind === "equip" && row.rolls > 0)],
	[System.runes, hasPiece((row) => row.kind === "rune")],
];

/** Finds items that the player doesn't need for a long time. */
class Leftovers {
	#least = new Map<number, number>();

	note({ player }: FreePlayer) {
		const { counts } = bagOf.peek(player);
		for (const [id, least] of this.#least) this.#least.set(id, Math.min(least, counts[id] ?? 0));
	}

	/** Returns the items of which at least half has stayed unused since the last report. Then a new period begins. */
	report({ player }: FreePlayer) {
		const { counts } = bagOf.peek(player);
		const named = [...this.#least].flatMap(([id, least]) =>
			least > 0 && 2 * least >= (counts[id] ?? 0) ? `${items.get(id).name} ${least}` : [],
		);
		this.#least = new Map(Object.entries(counts).map(([id, count = 0]) => [Number(id), count]));
		return named;
	}
}

/** Finds daily tasks in which the player makes no progress for seven days in a row. */
class DeadTasks {
	readonly #idleDays = new Map<string, number>();
	readonly named = new Set<string>();

	/** Call it at the end of each day. */
	note({ player }: FreePlayer, day: number) {
		player.act("a look at the tasks", () => {
			for (const { counter, progress } of dailyTasks.list(player)) {
				const idle = progress > 0 ? 0 : (this.#idleDays.get(counter) ?? 0) + 1;
				this.#idleDays.set(counter, idle);
				if (idle === MAX_IDLE_TASK) this.named.add(`${counter} since day ${day - idle + 1}`);
			}
		});
	}
}

/** Finds goals that the player never reaches. */
class FarGoals {
	readonly #left = new Set<string>();

	constructor({ player }: FreePlayer) {
		this.#look(player, (goal) => this.#left.add(goal));
	}

	note({ player }: FreePlayer) {
		this.#look(player, (goal, state) => state !== GoalState.inProgress && this.#left.delete(goal));
	}

	get named() {
		return [...this.#left];
	}

	#look(player: Player, see: (goal: string, state: number) => void) {
		player.act("a look at the goals", () => {
			for (const name of REACHABLE) {
				const goals = goalLists.get(name);
				if (!goals) throw new Error(`no list of goals is called "${name}"`);
				for (const { id, state } of goals.list(player)) see(`${name} ${id}`, state);
			}
		});
	}
}

/** The player's progress in the story, and the longest time without any. */
class Journey {
	longestStall = { stage: 0, time: 0 };
	#lastWin: number;

	constructor(private readonly me: FreePlayer) {
		this.#lastWin = me.time;
	}

	get isOver() {
		return this.me.won >= stages.all.length;
	}

	/** Fights until two fights are lost or the next stage isn't available. Returns the number of lost fights. */
	goOn() {
		const { me } = this;
		for (let lost = 0; ; ) {
			const { won } = me;
			const time = me.time - this.#lastWin;
			if (!this.isOver && time > this.longestStall.time) this.longestStall = { stage: won + 1, time };
			if (lost === LOSSES_A_ROUND || !mayGoOn(me)) return lost;
			me.fight(CombatType.mainLine);
			if (me.won === won) lost++;
			else this.#lastWin = me.time;
		}
	}
}

/** Plays one visit, and returns the number of lost story fights. */
function visit(me: FreePlayer, journey: Journey, isFirst: boolean) {
	let lost = 0;
	for (const task of [collect, ...chores, ...growing, ...(isFirst ? fights : [])]) task(me);
	for (let round = 0; round < MOST_ROUNDS; round++) {
		const { won } = me;
		for (const task of growing) task(me);
		lost += journey.goOn();
		if (me.won < won + GOOD_ROUND) break;
	}
	collect(me);
	return lost;
}

/**
 * Returns the player's values as texts, with the expected values in brackets. From `FIRST_JUDGED_DAY` on, a "!" marks
 * the values in `JUDGED` that are too far from the expected ones.
 */
function compare(player: Player, day: number) {
	const usual: Partial<Standing> = pacing.find((row) => row.day === day) ?? progressAfter(day);
	return Object.entries(standingOf(player)).map(([name, own]) => {
		const wanted = usual[name as keyof Standing];
		const isOff = wanted && day >= FIRST_JUDGED_DAY && JUDGED.includes(name) && Math.abs(own / wanted - 1) > BAND;
		return `${name} ${own}${wanted ? ` (${wanted})` : ""}${isOff ? " !" : ""}`;
	});
}

function describeHeroes(player: Player) {
	const own = heroesOf.peek(player).bag.filter(({ id }) => heroes.get(id).kind === "hero");
	const stars = [...new Set(own.map(({ star }) => star))].sort((a, b) => a - b);
	return stars.map((star) => `${star}★ ${own.filter((hero) => hero.star === star).length}`).join(", ");
}

/**
 * Simulates some days, and reports on the last one and on those of the pacing table. Returns the number of failures.
 */
export function playPace(days: number, seed: number, log: (line: string) => void) {
	const me = new FreePlayer(seed, FIRST_MIDNIGHT + VISITS[0] * HOUR);
	const { player } = me;
	const journey = new Journey(me);
	const leftovers = new Leftovers();
	const deadTasks = new DeadTasks();
	const farGoals = new FarGoals(me);
	const lostOn: number[] = [];
	const closed = new Map(needs);
	let failures = 0;
	for (let day = 1; day <= days; day++) {
		let lost = 0;
		for (const hour of VISITS) {
			me.comeBack(Math.max(me.time, FIRST_MIDNIGHT + (day - 1) * DAY + hour * HOUR));
			lost += visit(me, journey, hour === VISITS[0]);
			leftovers.note(me);
			farGoals.note(me);
			for (const [system, isThere] of closed) {
				const { lv, name } = systems.get(system);
				if (lv > player.readonlyRole.level) continue;
				closed.delete(system);
				if (isThere(player)) continue;
				log(`day ${day}: nothing to do yet in ${name} !`);
				failures++;
			}
			me.leave();
		}
		deadTasks.note(me, day);
		lostOn.push(lost);
		if (day < days && !pacing.some((row) => row.day === day)) continue;
		const figures = compare(player, day);
		const lostInAll = lostOn.splice(0);
		const isEasy = !journey.isOver && 2 * lostInAll.filter((one) => one > 0).length < lostInAll.length;
		failures += figures.filter((figure) => figure.endsWith("!")).length + Number(isEasy);
		const floors = [clearedBy(player), abyssOf.peek(player).best, relicOf.peek(player).bestFloor];
		log(`day ${day}: ${figures.join(", ")}`);
		log(`  lost story fights by day: ${lostInAll.join(" ")}${isEasy ? " !" : ""}`);
		log(`  heroes by stars: ${describeHeroes(player)}`);
		log(`  floors of tower, abyss and relic: ${floors.join(", ")}`);
		log(`  unused since the last report: ${leftovers.report(me).join(", ")}`);
	}
	const { stage, time } = journey.longestStall;
	const isTooLong = time > MAX_STAND;
	log(`the longest stall: ${Math.round(time / HOUR)} hours before stage ${stage}${isTooLong ? " !" : ""}`);
	for (const task of deadTasks.named) log(`no progress for a week in the daily task ${task} !`);
	const unreached = days < REACHED_BY ? [] : farGoals.named;
	for (const goal of unreached) log(`never reached: ${goal} !`);
	return failures + Number(isTooLong) + deadTasks.named.size + unreached.length;
}
