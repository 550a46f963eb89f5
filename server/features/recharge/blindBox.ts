/*
 * Sells draws from a weighted list of prizes for key items, with red gear guaranteed after a fixed
 * number of draws without it. Each draw raises the weekly count, on which the milestones depend,
 * and lowers the lasting countdown to red gear. Daily tasks and a paid gift belong to the same
 * event. The rules first check that the event is open, and those that change something finish by
 * sending the whole page again.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { AbsMangHeMr, MangHeCjNet, MangHeItemRareNet } from "../../../assets/Script/net/NetData";
import { operations, type Pairs } from "../../../catalogue";
import { weekly } from "../../calendar";
import { goalWords, paidGift } from "../../common/eventViews";
import { GoalState, goals } from "../../common/goals";
import { thisWeek, today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { pick, pickWeighted } from "../../random";
import { roleState } from "../../world/state";
import { demandRoom } from "../items/bag";
import { gain, spend } from "../items/goods";
import { itemData, rewardList } from "../items/itemData";
import { entryOfPanel, eventTime, isOnShow, openEntry } from "../town/operations";

const GIFT = 61;
const WITH_GIFT = 2;
const { item: KEY, one, ten, pity, odds, red, ...rows } = operations.blindBox;

/**
 * The weight of red gear is shared equally by its pieces: a weight of 6 and three pieces would
 * give 2 each.
 */
const redPrizes = red.gear.map((id) => ({ prize: [id, 1], weight: red.weight / red.gear.length }));
/**
 * The list must hold the same objects as `redPrizes`, because `drawOne` recognises red gear by
 * identity.
 */
const prizes = [...redPrizes, ...odds];
const allWeights = prizes.reduce((sum, { weight }) => sum + weight, 0);

/**
 * The reset has to fall together with the end of `thisWeek`, the period of the milestones.
 * Otherwise claims and draws would start again at different times.
 */
const boxOf = roleState("blind box", () => ({ draws: 0 }), { reset: weekly(1, 0) });
/**
 * `untilRed` is the number of draws until the player gets red gear for certain. It isn't reset each week, so that
 * earlier draws still count.
 */
const luckOf = roleState("blind box luck", () => ({ untilRed: pity }));
const isOpen = (player: Player) => isOnShow(player, PanelId.blindBox);
const tasks = goals("blind box tasks", rows.tasks, { period: today, isOpen });
const milestones = goals("blind box milestones", rows.milestones, {
	period: thisWeek,
	progress: (player) => boxOf.peek(player).draws,
});

const onlyItem = (goods: Pairs) => rewardList(goods)[0];
/**
 * Refuses the request if the event isn't open to the player, for example below the level that
 * unlocks it.
 */
const demandOpen = (player: Player) => openEntry(player, entryOfPanel(PanelId.blindBox));

/** The first milestone whose reward is unclaimed, or the last one if all are claimed. */
function nextMilestone(player: Player) {
	const list = milestones.list(player);
	return list.find(({ state }) => state !== GoalState.claimed) ?? list[list.length - 1];
}

function page(player: Player) {
	const { draws } = boxOf.peek(player);
	const { startTime, endTime } = eventTime(player);
	const next = nextMilestone(player);
	const taskRows = tasks.list(player).map((task) => {
		const { id, state: status, progress: cur, need: max } = task;
		return AbsMangHeMr.of({ id, status, cur, max, desc: goalWords(task).desc, item: onlyItem(task.reward) });
	});
	// The values are matched by position, so their order is part of the protocol.
	return message(
		"GC_ABS_ACT_MANGHE_QUERY",
		startTime,
		endTime,
		WITH_GIFT,
		draws,
		next.need,
		milestones.claimed(player).length,
		next.id,
		onlyItem(next.reward),
		itemData(KEY, one),
		itemData(KEY, ten),
		paidGift(player, { id: 1, icon: GIFT, offer: GIFT }, thisWeek),
		taskRows,
		Number(draws === 0),
		luckOf.peek(player).untilRed,
	);
}

/**
 * Changes both counters and returns the prize without giving it to the player, which is left to
 * the caller.
 */
function drawOne({ role, world }: Player) {
	boxOf(role).draws++;
	const luck = luckOf(role);
	// The countdown drops before it is tested. At a pity of 60, 59 draws without red gear take it
	// to 1, and the 60th takes it to 0 and picks from the red prizes alone. A plain `pick` is
	// enough there, as they all have the same weight.
	const hit =
		--luck.untilRed > 0 ? pickWeighted(prizes, ({ weight }) => weight, world.random) : pick(redPrizes, world.random);
	// Red gear that comes by luck restarts the countdown too.
	if (redPrizes.includes(hit)) luck.untilRed = pity;
	return hit.prize;
}

export const blindBoxFeature: Feature = {
	feeds: { blindBox: page },
	panelDots: { [PanelId.blindBox]: (player) => tasks.canClaim(player) || milestones.canClaim(player) },
	offers: { [GIFT]: { check: demandOpen, start: (player) => player.send(page(player)) } },
	rules: {
		CG_ABS_ACT_MANGHE_DO(player, count) {
			demandOpen(player);
			demand(count === 1 || count === 10, "数量无效");
			// Any draw may give a piece of gear, so there must be room for as many as are drawn.
			// This and the checks above come before the keys are spent.
			demandRoom(player.role, "equip", count);
			spend(player, [[KEY, count === 1 ? one : ten]]);
			// The draws run one after another on the same counters, so the guaranteed piece can
			// fall in the middle of ten.
			const drawn = Array.from({ length: count }, () => drawOne(player));
			gain(player, drawn);
			player.send(message("GC_ABS_ACT_MANGHE_DO", rewardList(drawn)), page(player));
		},
		CG_ABS_ACT_MANGHE_CJ_GET(player) {
			demandOpen(player);
			// The client doesn't choose the milestone, so they can only be claimed in order. Once
			// all are claimed, this is the last one again, and `claim` refuses it.
			milestones.claim(player, nextMilestone(player).id);
			player.send(page(player));
		},
		CG_ABS_ACT_MANGHE_MR_GET(player, id) {
			demandOpen(player);
			tasks.claim(player, id);
			player.send(page(player));
		},
		CG_ABS_ACT_MANGHE_CJ_QUERY(player) {
			demandOpen(player);
			const list = rows.milestones.map(({ id, need, reward }) => MangHeCjNet.of({ id, need, item: onlyItem(reward) }));
			player.send(message("GC_ABS_ACT_MANGHE_CJ_QUERY", boxOf.peek(player).draws, 0, list));
		},
		// The rates come from the weights alone and leave out the guarantee. A weight of 5 out of
		// 400 gives 125, which means 1.25%.
		CG_ABS_ACT_MANGHE_RARE_QUERY(player) {
			demandOpen(player);
			// `rare` is in hundredths of a percent.
			const list = prizes.map(({ prize, weight }, i) =>
				MangHeItemRareNet.of({ id: i + 1, rare: Math.round((10_000 * weight) / allWeights), item: onlyItem([prize]) }),
			);
			player.send(message("GC_ABS_ACT_MANGHE_RARE_QUERY", 1, 1, list));
		},
	},
};
