/*
 * Pays rewards in tiers for the total that a player has recharged. The state of a reward is worked
 * out anew from the recharge counter and two limits, one that lasts forever and one for the day.
 * The query, the dots and the claim all read that same state. A claim takes whatever is ready in
 * the named tier at once and answers with the new page.
 */
import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { FirstChargeNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { counted } from "../../common/counters";
import { GoalState } from "../../common/goals";
import { limit } from "../../common/limits";
import { ever, today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";

const tiers = operations.firstRecharge;
type Tier = (typeof tiers)[number];

/** How often each of a tier's two rewards can be claimed in total. Each can be claimed once a day at most. */
const TIMES = [1, 7];
const paid = limit("first recharge", ever);
const paidToday = limit("first recharge today", today);

const rowsOf = (player: Player, { tier, yuan, days }: Tier) =>
	days.map((goods, row) => {
		const key = `${tier}/${row}`;
		// After today's reward, the next one isn't ready before tomorrow.
		const isReady = counted(player, "recharge") >= yuan && paidToday.used(player, key) === 0;
		const unclaimed = isReady ? GoalState.ready : GoalState.inProgress;
		// The total count decides first. A second reward that was claimed 3 times is ready or in
		// progress, depending on the day, but after 7 claims it stays claimed.
		return { row, key, goods, status: paid.used(player, key) >= TIMES[row] ? GoalState.claimed : unclaimed };
	});

const dueOf = (player: Player, tier: Tier) => rowsOf(player, tier).filter(({ status }) => status === GoalState.ready);

function tierNamed(number: number) {
	const found = tiers.find(({ tier }) => tier === number);
	demand(found, "奖励不存在");
	return found;
}

function page(player: Player, tier: Tier) {
	const rows = rowsOf(player, tier).map(({ row, goods, status }) =>
		FirstChargeNet.of({ id: row + 1, status, items: rewardList(goods) }),
	);
	// One number per tier, so the page of one tier also carries the dots of the others.
	const dots = tiers.map((one) => Number(dueOf(player, one).length > 0));
	return message("GC_FIRST_CHARGE_GIFT_QUERY", tier.tier, rows, counted(player, "recharge"), dots);
}

export const firstRechargeFeature: Feature = {
	panelDots: { [ActivityType.SHOUCHONG]: (player) => tiers.some((tier) => dueOf(player, tier).length > 0) },
	rules: {
		CG_FIRST_CHARGE_GIFT_QUERY: (player, number) => player.send(page(player, tierNamed(number))),
		CG_FIRST_CHARGE_GIFT_GET(player, number) {
			const tier = tierNamed(number);
			const due = dueOf(player, tier);
			// Below the tier's amount nothing is due either, so this check comes first to give the
			// fitting reason.
			demand(counted(player, "recharge") >= tier.yuan, "还未达成领取条件");
			demand(due.length > 0, "奖励已领取");
			// Both limits count under the row's key, so the rewards of a tier don't use up each
			// other's claims.
			for (const { key, row } of due) {
				paid.take(player, TIMES[row], key);
				paidToday.take(player, 1, key);
			}
			reward(player, summed(due.flatMap(({ goods }) => goods)));
			player.send(page(player, tier));
		},
	},
};
