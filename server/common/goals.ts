import type { Pairs } from "../../catalogue";
import { reward } from "../features/items/goods";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { summed } from "../summed";
import { counted, knownCounter } from "./counters";
import { ever, type Period } from "./periods";
import { payUnclaimedAtEnd } from "./unclaimed";

export const GoalState = { inProgress: 0, ready: 1, claimed: 2 } as const;

export interface Goal {
	id: number;
	counter?: string;
	/**
	 * The progress at which the goal is reached. 0 for a gift, which only has to be claimed. Unclaimed gifts are not
	 * mailed.
	 */
	need: number;
	reward?: Pairs;
	points?: number;
}

interface Options<Row> {
	/** The time in which progress counts and rewards can be claimed. Most unclaimed rewards are mailed at its end. */
	period?: Period;
	/** For rows without a counter: one counter for all of them, or a function that returns the progress. */
	progress?: string | ((player: Player, row: Row) => number);
	/** Whether the player can reach the goal now. If not, its progress still counts. */
	isOpen?(player: Player, row: Row): boolean;
	/** Returns the reward of a row, instead of the row's own `reward`. */
	reward?(player: Player, row: Row): Pairs;
	/** Called for each row whose reward is claimed or mailed. */
	claimed?(player: Player, row: Row): void;
	/** Whether the feature itself declares with `payUnclaimedAtEnd` how unclaimed rewards are paid. */
	hasOwnEnd?: boolean;
	/** Whether players who leave their guild get their unclaimed rewards by mail. */
	isOfGuild?: boolean;
}

/** Returns one row for each step of a goal. Its id is 100 × the goal's id + the number of the step, from 1. */
export const inSteps = <Row extends { id: number; steps: number[] }>(row: Row) =>
	row.steps.map((need, at) => ({ ...row, id: 100 * row.id + at + 1, need }));

export interface Claims {
	period: Period;
	canClaim(player: Player): boolean;
	claimAll(player: Player, pay?: typeof reward): unknown;
	list(player: Player): readonly { id: number; state: number }[];
}

/** All lists of goals, by name. */
export const goalLists = new Map<string, Claims>();

/** Declares a list of goals whose rewards players can claim. `list` returns what the client shows. */
export function goals<Row extends Goal>(name: string, rows: readonly Row[], options: Options<Row> = {}) {
	const { period = ever, progress, isOpen, isOfGuild } = options;
	if (goalLists.has(name)) throw new Error(`two lists of goals are called "${name}"`);
	if (new Set(rows.map(({ id }) => id)).size < rows.length) throw new Error(`two goals of "${name}" share an id`);
	for (const { id, need, counter = progress } of rows) {
		if (typeof counter === "string") knownCounter(counter);
		else if (!counter && need > 0) throw new Error(`goal ${id} of "${name}" has nothing to count`);
	}

	const marked = (player: Player, mark: string) => period.page(player).marks[`${name}/${mark}`] ?? [];
	function setMark(player: Player, mark: string, ids: number[]) {
		if (ids.length > 0) period.page(player).marks[`${name}/${mark}`] = [...marked(player, mark), ...ids];
	}
	function without(player: Player, mark: string) {
		const ids = marked(player, mark);
		return rows.filter(({ id }) => !ids.includes(id));
	}
	function progressOf(player: Player, row: Row) {
		const source = row.counter ?? progress;
		return typeof source === "string" ? counted(player, source, period) : (source?.(player, row) ?? 0);
	}
	const isReached = (player: Player, row: Row) =>
		progressOf(player, row) >= row.need && period.isRunning(player) && (isOpen?.(player, row) ?? true);
	const isClaimed = (player: Player, id: number) => marked(player, "claimed").includes(id);
	const rewardOf = (player: Player, row: Row) => options.reward?.(player, row) ?? row.reward ?? [];
	const claimed = (player: Player) => rows.filter(({ id }) => isClaimed(player, id));

	function payOnce(player: Player, due: Row[], pay: typeof reward) {
		const goods = summed(due.flatMap((row) => rewardOf(player, row)));
		setMark(player, "claimed", idsOf(due));
		for (const row of due) options.claimed?.(player, row);
		if (goods.length > 0) pay(player, goods);
	}

	const unclaimed = (player: Player) => without(player, "claimed").filter((row) => isReached(player, row));
	if (!options.hasOwnEnd) {
		const settle = (player: Player, pay: typeof reward) => {
			const earned = unclaimed(player).filter(({ need }) => need > 0);
			payOnce(player, earned, pay);
		};
		payUnclaimedAtEnd(period, settle, { isOfGuild });
	}

	const declared = {
		period,
		isClaimed,
		claimed,
		/** The ids of the claimed rows. Each claim creates a new array, so the array can be the key of a cache. */
		claimedIds: (player: Player): readonly number[] => marked(player, "claimed"),
		/** The sum of the points of all claimed rows. Such points count towards other rewards, such as boxes. */
		points: (player: Player) => claimed(player).reduce((sum, { points = 0 }) => sum + points, 0),
		/** Whether any reward is ready. Use it as the list's dot. */
		canClaim: (player: Player) => without(player, "claimed").some((row) => isReached(player, row)),

		/** The rows with their state, and their progress up to `need`. */
		list: (player: Player) =>
			rows.map((row) => {
				const unclaimed = isReached(player, row) ? GoalState.ready : GoalState.inProgress;
				const state = isClaimed(player, row.id) ? GoalState.claimed : unclaimed;
				return { ...row, state, progress: Math.min(progressOf(player, row), row.need), reward: rewardOf(player, row) };
			}),

		/**
		 * Pays the reward of a goal that the player has reached and not claimed yet, and refuses all others. Returns
		 * the goal's row.
		 */
		claim(player: Player, id: number, pay = reward) {
			const row = rows.find((one) => one.id === id);
			demand(row, "奖励不存在");
			demand(period.isRunning(player), "活动已结束");
			demand(!isClaimed(player, id), "奖励已领取");
			demand(isReached(player, row), "还未达成领取条件");
			payOnce(player, [row], pay);
			return row;
		},

		/** Pays all rewards that are ready in one payment, and returns their rows. Refuses if there are none. */
		claimAll(player: Player, pay = reward) {
			const due = unclaimed(player);
			demand(due.length > 0, "没有可领取的奖励");
			payOnce(player, due, pay);
			return due;
		},

		/** Deletes the claims, so that the rewards can be claimed again before the period ends. */
		resetClaims(player: Player) {
			delete period.page(player).marks[`${name}/claimed`];
		},

		/** For a feature's `afterChange`: returns the goals that the player has reached, each only once in a period. */
		justReached(player: Player) {
			if (player.isComputed) return [];
			const reached = without(player, "heard").filter((row) => isReached(player, row));
			setMark(player, "heard", idsOf(reached));
			return reached;
		},
	};
	goalLists.set(name, declared);
	return declared;
}

const idsOf = (rows: readonly Goal[]) => rows.map(({ id }) => id);
