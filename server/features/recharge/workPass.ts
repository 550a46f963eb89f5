/*
 * Turns finished tasks into work points, points into pass levels, and levels into rewards on a
 * free track and on a paid one that needs a contract. Nothing stores the level: it is worked out
 * from the points whenever it is needed. Tasks renew by day or week, while the tracks, the
 * contract and the points last for a season. Rewards left at the end of a period go through
 * `settleAtEnd`, and the client's requests end with a message that shows the state after the
 * change.
 */
import { WorkTaskKind } from "../../../assets/Script/configs/ActivityType";
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import {
	HeroGrowUpNet,
	HeroGrowUpRewardExNet,
	HeroGrowUpRewardNet,
	HeroGrowUpTaskNet,
} from "../../../assets/Script/net/NetData";
import { operations, type Pairs } from "../../../catalogue";
import { DAY, daily, seasonEnd, weekly } from "../../calendar";
import { goalWords, priceOf } from "../../common/eventViews";
import { type Claims, GoalState, goals } from "../../common/goals";
import { timesBought } from "../../common/offers";
import { type Period, period, periodOf } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { bagOf, setCount } from "../items/bag";
import { gain, reward, spend } from "../items/goods";
import { itemData, rewardList } from "../items/itemData";
import { award } from "../social/wardrobe";
import { entryOfPanel, isOnShow, openEntry } from "../town/operations";

const TITLE = 7011;
/** Stands for all levels in a request to claim rewards. */
const ALL = 0;
export const WORK_POINTS = ItemId.workPoints;
const { days, points: PER_LEVEL, offer: CONTRACT, levels } = operations.workPass;
const [CURRENCY, POINT_PRICE] = operations.workPass.buy;
const MAX_POINTS = levels.length * PER_LEVEL;

/**
 * Gives the end of the season from the current time and the world's birth. The period, the
 * calendar entry and the pages share it, so that they agree on when a season ends.
 */
const nextSeason = seasonEnd(days);
const season = period("work pass", { reset: nextSeason });

/**
 * Points above the maximum don't count, so the level can't pass the last row. With 10 levels of
 * 100 points, 1,050 points count as 1,000.
 */
const pointsOf = (player: Player) => Math.min(bagOf.peek(player).counts[WORK_POINTS] ?? 0, MAX_POINTS);
/**
 * With 100 points per level, 250 points make level 2, and `passState` shows the other 50 as
 * progress.
 */
const levelOf = (player: Player) => Math.floor(pointsOf(player) / PER_LEVEL);
/**
 * Counts purchases of this season only, so a contract doesn't carry over to the next one.
 */
const hasContract = (player: Player) => timesBought(player, CONTRACT, season) > 0;
const isOnPass = (player: Player) => isOnShow(player, PanelId.workPass);
const demandOpen = (player: Player) => openEntry(player, entryOfPanel(PanelId.workPass));

/**
 * Pays unclaimed rewards at the period's end. Work points are added at once instead of by mail: they only count in this
 * season, and may unlock more rewards.
 */
function settleAtEnd(period: Period, lists: Claims[]) {
	const isPoints = ([id]: readonly number[]) => id === WORK_POINTS;
	payUnclaimedAtEnd(period, (player, pay) => {
		const due = () => lists.find(({ canClaim }) => canClaim(player));
		// Searches all lists again after each payment, because points that were just added can
		// raise the level and make rewards ready in a list that was already paid.
		for (let list = due(); list; list = due()) {
			list.claimAll(player, (_, goods) => {
				const others = goods.filter((pair) => !isPoints(pair));
				gain(player, goods.filter(isPoints));
				pay(player, others);
			});
		}
	});
}

/**
 * Builds the tasks of one period. The result also has the functions of the goal list, so it can be
 * claimed from directly, and keeps `rows` for finding a task by its id.
 */
function taskList(kind: number, per: string, renewal: typeof nextSeason) {
	const rows = operations.workTasks.filter((row) => row.per === per);
	// A row with 30 points gets the reward of 30 work points, so claiming a task pays like any
	// other goal.
	const paid = rows.map((row) => ({ ...row, reward: [[WORK_POINTS, row.points]] as Pairs }));
	const period = periodOf(per);
	const tasks = goals(`work tasks of the ${per}`, paid, { period, isOpen: isOnPass, hasOwnEnd: true });
	settleAtEnd(period, [tasks]);
	return { kind, renewal, rows, ...tasks };
}
const taskLists = [taskList(WorkTaskKind.daily, "day", daily(0)), taskList(WorkTaskKind.weekly, "week", weekly(1, 0))];
type TaskList = (typeof taskLists)[number];

/**
 * Both tracks have one goal per level, in the same order and with the level as id. `rewardsPage`
 * pairs them by index, and `claimLevel` finds both by one number.
 */
const track = (name: "free" | "paid", isOpen = isOnPass) =>
	goals(
		`work pass ${name}`,
		levels.map((row) => ({ id: row.lv, need: row.lv, reward: row[name] })),
		{ period: season, progress: levelOf, isOpen, hasOwnEnd: true },
	);
const tracks = [track("free"), track("paid", hasContract)];
settleAtEnd(season, tracks);

const seasonEndOf = ({ now, world }: Player) => nextSeason(now, world.born);

function passState(player: Player) {
	const lv = levelOf(player);
	// At the highest level the remainder would be 0, so `jifen` is set to a full level instead.
	return HeroGrowUpNet.of({
		lv,
		leftTime: seasonEndOf(player) - player.now,
		jifen: lv < levels.length ? pointsOf(player) % PER_LEVEL : PER_LEVEL,
		maxJifen: PER_LEVEL,
		isBuyKing: Number(hasContract(player)),
		hasTaskRed: Number(taskLists.some(({ canClaim }) => canClaim(player))),
	});
}

function tasksPage(player: Player, { kind, list, renewal }: TaskList) {
	const { now, world } = player;
	const rows = list(player).map((task) => {
		const { id, state, progress: nowValue, need: maxValue } = task;
		const { desc, panelID } = goalWords(task);
		const item = itemData(WORK_POINTS, task.points);
		return HeroGrowUpTaskNet.of({ id, state, nowValue, maxValue, panelID, item, taskDesc: desc });
	});
	const dots = taskLists.map(({ canClaim }) => Number(canClaim(player)));
	const end = seasonEndOf(player);
	// In this order: the time until these tasks renew, the season's start, its end, and the time
	// left. The start is the end minus the season's length.
	const times = [renewal(now, world.born) - now, end - days * DAY, end, end - now] as const;
	return message("GC_HERO_GROWUP_TASK_QUERY", passState(player), kind, rows, dots, ...times);
}

function rewardsPage(player: Player) {
	const [free, paid] = tracks.map(({ list }) => list(player));
	const rows = free.map(({ id, state, reward }, i) =>
		HeroGrowUpRewardNet.of({
			lv: id,
			state,
			stateEx: paid[i].state,
			items: rewardList(reward),
			itemsKing: rewardList(paid[i].reward),
		}),
	);
	return message("GC_HERO_GROWUP_REWARD_QUERY", passState(player), rows, HeroGrowUpRewardExNet.of({}));
}

/** Claims the free and the paid reward of a level, or of all levels, and shows them as one reward. */
function claimLevel(player: Player, lv: number) {
	// Each row takes along the `claim` of its own track, because both tracks use the same ids.
	const due = tracks.flatMap(({ list, claim }) =>
		list(player)
			.filter(({ id, state }) => state === GoalState.ready && (lv === ALL || id === lv))
			.map((row) => ({ ...row, claim })),
	);
	// Also refuses a level that is unknown, not reached or already claimed, since none of these
	// leaves a ready row.
	demand(due.length > 0, "没有可领取的奖励");
	// The empty callback keeps `claim` from paying, because the line below pays everything as one
	// sum.
	for (const { id, claim } of due) claim(player, id, () => {});
	reward(player, summed(due.flatMap((row) => row.reward)));
}

/** Returns the item and amount that one work point costs. Refuses if the player has reached the highest level. */
export function workPointPrice(player: Player) {
	demandOpen(player);
	demand(pointsOf(player) < MAX_POINTS, "已达到最高等级");
	return [CURRENCY, POINT_PRICE] as const;
}

/** The work pass. Its points are an item in the bag, and the level of the pass depends on how many the player has. */
export const workPassFeature: Feature = {
	calendar: [
		{
			name: "work points lapse",
			when: nextSeason,
			// Sets the count itself to 0, so points above the maximum lapse as well.
			role: (player) => pointsOf(player) > 0 && setCount(player, WORK_POINTS, 0),
		},
	],
	panelDots: { [PanelId.workPass]: (player) => [...taskLists, ...tracks].some(({ canClaim }) => canClaim(player)) },
	afterChange(player) {
		// `pointsOf` stops at the maximum, so this also holds for a player who has more points
		// than that.
		if (pointsOf(player) === MAX_POINTS) award(player, TITLE);
	},
	offers: {
		[CONTRACT]: {
			limit: 1,
			period: season,
			check: demandOpen,
			start: (player) => player.send(message("GC_HERO_GROWUP_BUY_OK", passState(player))),
		},
	},
	rules: {
		CG_HERO_GROWUP_TASK_QUERY(player, kind) {
			demandOpen(player);
			const tasks = taskLists.find((one) => one.kind === kind);
			demand(tasks);
			player.send(tasksPage(player, tasks));
		},
		CG_HERO_GROWUP_REWARD_QUERY(player) {
			demandOpen(player);
			player.send(rewardsPage(player));
		},
		CG_HERO_GROWUP_TASK_GET(player, id) {
			demandOpen(player);
			// The request names no kind, so the id alone must tell the list. Ids must therefore
			// differ between daily and weekly tasks.
			const tasks = taskLists.find(({ rows }) => rows.some((row) => row.id === id));
			demand(tasks, "奖励不存在");
			tasks.claim(player, id);
			// The points from the task can raise the level, so the rewards are sent again, too.
			player.send(tasksPage(player, tasks), rewardsPage(player));
		},
		CG_HERO_GROWUP_LV_GET(player, lv) {
			demandOpen(player);
			claimLevel(player, lv);
			player.send(rewardsPage(player));
		},
		CG_HERO_GROWUP_BUY_JIFEN(player, item, count) {
			const [currency, price] = workPointPrice(player);
			demand(item === WORK_POINTS, "商品不存在");
			// With 4,900 of 5,000 points, at most 100 can be bought. A negative count must not get
			// through, as it would make the price negative.
			demand(count > 0 && count <= MAX_POINTS - pointsOf(player), "数量无效");
			spend(player, [[currency, price * count]]);
			gain(player, [[WORK_POINTS, count]]);
			const { lv, jifen, maxJifen } = passState(player);
			player.send(message("GC_HERO_GROWUP_BUY_JIFEN", lv, jifen, maxJifen));
		},
		CG_HERO_GROWUP_KING_QUERY(player) {
			demandOpen(player);
			// Adds up the paid rewards of all levels, whatever level the player has reached.
			const goods = rewardList(summed(levels.flatMap(({ paid }) => paid)));
			player.send(message("GC_HERO_GROWUP_KING_QUERY", goods, priceOf(CONTRACT), Number(hasContract(player))));
		},
	},
};
