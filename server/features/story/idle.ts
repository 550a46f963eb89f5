/*
 * Pays a role for the time that has passed and for sweeps, and keeps the idle stage on the client
 * up to date. Elapsed time, or the fixed length of a sweep, goes through `earned` into `income`,
 * which gives goods and a new remainder. Queries show the goods and drop that remainder, while
 * claims and sweeps hand both to `take`. Both ways of earning share one stored remainder, so a
 * fraction left by a sweep counts towards the next idle claim. The price of a sweep and the number
 * left follow from today's count in `sweeps`.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { items, type Pairs, story } from "../../../catalogue";
import { MINUTE } from "../../calendar";
import { count } from "../../common/counters";
import { limit } from "../../common/limits";
import { offerDay } from "../../common/offers";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState } from "../../world/state";
import { demandRoom } from "../items/bag";
import { gain, spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { confettiAfter, dropConfetti } from "../shop/confetti";
import { demandOpen, hasDot, isDoubleDay, isOpen } from "../town/systems";
import { idleStage, MAX_IDLE, ratesRisen, shownRates } from "./idleStage";
import { amountIn, income, type Remainder, vipBonus } from "./income";
import { stageGoals } from "./mainLine";
import { LAST_STAGE, stageAfter, stageReached, storyOf } from "./story";

const MONTH_CARD = 21;
const { sweep } = story.income;
const SWEPT = sweep.minutes * MINUTE;
/**
 * After the last stage, there are no fights left. So a sweep then counts as this many fights instead of one, because
 * daily goals ask for up to five.
 */
const SWEEP_PAST_END = 5;

/**
 * `since` starts at the role's creation, so a newcomer earns from the first moment. An idle claim
 * moves it; a sweep replaces `remainder` but leaves `since` alone.
 */
const idleOf = roleState("idle", (role) => ({
	since: role.createTime,
	remainder: { shares: {}, pieces: 0 } as Remainder,
	/**
	 * The chapter and stage at the last `CG_BATTLE_QUERY`. They are compared at the next query, to announce a new
	 * chapter and higher rates.
	 */
	shown: { chapter: 1, stage: 1 },
}));

const sweeps = limit("sweeps", today, "今日扫荡次数已用完");

/**
 * The lower bound covers a `since` ahead of the clock, and the upper one cuts off time beyond the
 * limit: if the limit is 12 hours, 36 hours away count as 12.
 */
const idleSeconds = (player: Player) => Math.min(Math.max(0, player.now - idleOf.peek(player).since), MAX_IDLE);
/** Whether the player can claim at least half of the maximum idle income. */
export const isIncomeHalfFull = (player: Player) => idleSeconds(player) >= MAX_IDLE / 2;
const hasCard = (player: Player) => offerDay(player, MONTH_CARD) > 0;
/**
 * `price` pairs an item with an amount. If one sweep a day is free, the card makes it two: with 0
 * or 1 sweeps used the price is 0, and from 2 on the amount is due.
 */
const sweepPrice = (player: Player) =>
	sweeps.used(player) < sweep.free + Number(hasCard(player)) ? 0 : sweep.price[1];
const sweepsLeft = (player: Player) => sweep.max - sweeps.used(player);
/**
 * Leaves the stored remainder as it is, so a query and the claim after it start from the same
 * fractions.
 */
const earned = ({ role }: Player, seconds: number) => income(role, seconds, idleOf(role).remainder);
const fightsOfSweep = ({ role }: Player) => (storyOf(role).won < LAST_STAGE ? 1 : SWEEP_PAST_END);
const swept = (player: Player) => earned(player, SWEPT * (isDoubleDay(player, PanelId.sweep) ? 2 : 1));

const state = (player: Player) =>
	idleStage(player, {
		seconds: idleSeconds(player),
		isSweepFree: isOpen(player, System.sweep) && sweepPrice(player) === 0,
	});

/**
 * Room is checked before the remainder and the goods change, so a full bag leaves both as they
 * were. `Math.max` asks for room for one piece even if no equipment has dropped.
 */
function take(player: Player, { goods, remainder }: { goods: Pairs; remainder: Remainder }) {
	const pieces = goods.reduce((sum, [id, amount]) => sum + (items.get(id).kind === "equip" ? amount : 0), 0);
	demandRoom(player.role, "equip", Math.max(1, pieces));
	idleOf(player.role).remainder = remainder;
	gain(player, goods);
}

/**
 * The confetti is forecast for as many fights as the sweep will count, so that the preview matches
 * what is then paid.
 */
function sweepOffer(player: Player) {
	const preview = rewardList([...swept(player).goods, ...confettiAfter(player, fightsOfSweep(player))]);
	const condition = "激活钻石月卡，每日第二次扫荡免费";
	// biome-ignore format: the values in their groups
	return message(
		"GC_BATTLE_MOPUP_QUERY", preview, sweepsLeft(player), sweepPrice(player), sweep.max,
		Number(hasCard(player)), 0, 0, 0, SWEPT, condition,
	);
}

export const idleFeature: Feature = {
	dots: {
		[System.idle]: (player) =>
			idleSeconds(player) >= MAX_IDLE ||
			stageGoals.canClaim(player) ||
			[System.online, System.bounties].some((system) => hasDot(player, system)),
	},
	// Send the state again, because the new day brings back the free sweep.
	newDay: (player) => player.send(state(player)),
	rules: {
		CG_BATTLE_QUERY(player) {
			const { role } = player;
			const idle = idleOf(role);
			// The chapter is that of the next stage, but the rates belong to the last stage won. A
			// chapter can therefore open before its first stage is won.
			const now = { chapter: stageAfter(storyOf(role).won).chapter, stage: stageReached(role).id };
			// The rounded gold rate alone decides whether a rise is announced.
			if (shownRates(now.stage)[0] > shownRates(idle.shown.stage)[0])
				player.send(ratesRisen(idle.shown.stage, now.stage));
			if (now.chapter > idle.shown.chapter) player.send(message("GC_BATTLE_NODE_SET"));
			idle.shown = now;
			player.send(state(player));
		},
		CG_BATTLE_HANG_QUERY(player) {
			const seconds = idleSeconds(player);
			const [gold, heroExp, roleExp] = shownRates(stageReached(player.role).id);
			const goods = rewardList(earned(player, seconds).goods);
			player.send(
				message("GC_BATTLE_HANG_QUERY", seconds, MAX_IDLE, goods, gold, heroExp, roleExp, vipBonus(player.role)),
			);
		},
		CG_BATTLE_HANG_GET(player) {
			const seconds = idleSeconds(player);
			demand(seconds >= MINUTE, "需要累积一定收益才能领取哦!");
			// `since` moves after `take`: if the bag is full, the refusal ends the request here
			// and the time can still be claimed.
			take(player, earned(player, seconds));
			idleOf(player.role).since = player.now;
			count(player, "hang");
			player.send(state(player));
		},
		CG_BATTLE_MOPUP_QUERY(player) {
			demandOpen(player, System.sweep);
			player.send(sweepOffer(player));
		},
		CG_BATTLE_MOPUP_FIGHT(player) {
			demandOpen(player, System.sweep);
			// Read the price before `sweeps.take` counts this sweep. Afterwards, the free sweep
			// would already look like a paid one.
			const price = sweepPrice(player);
			sweeps.take(player, sweep.max);
			if (price > 0) spend(player, [[sweep.price[0], price]]);
			const haul = swept(player);
			take(player, haul);
			count(player, "sweep");
			// Count the fights before `dropConfetti`, because the preview was also made for the
			// state after them.
			count(player, "battle", fightsOfSweep(player));
			const goods = [...haul.goods, ...dropConfetti(player)];
			const [gold, heroExp] = [Item.gold, Item.heroExp].map((id) => amountIn(haul.goods, id));
			player.send(
				message(
					"GC_BATTLE_MOPUP_FIGHT",
					SWEPT,
					gold,
					heroExp,
					vipBonus(player.role),
					rewardList(goods),
					sweepsLeft(player),
				),
				sweepOffer(player),
				state(player),
			);
		},
		CG_BATTLE_TONGGUAN_REWARD_GET(player, id) {
			stageGoals.claim(player, id);
			player.send(state(player));
		},
	},
	commands: {
		idle: [
			"MINUTES",
			(player, minutes) => {
				// `idle 5` moves `since` to 300 seconds ago, whatever had built up before.
				idleOf(player.role).since = player.now - within(minutes, 0, MAX_IDLE / MINUTE) * MINUTE;
				player.send(state(player));
			},
		],
	},
};
