/*
 * Pays back rewards for recharging, on two ladders with the same steps. One ladder lasts forever
 * and the other starts again each week. The entry's panel decides which of them a page shows and a
 * claim uses, so the two are claimed separately.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { AbsRechargeBackNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { counted } from "../../common/counters";
import { goals } from "../../common/goals";
import { ever, thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { rewardList } from "../items/itemData";
import { type Entry, eventTime, namedEntry } from "../town/operations";

/**
 * Renames the amount to need and keeps the other fields, which the page later copies into its
 * rows.
 */
const steps = operations.rebates.map(({ yuan, ...step }) => ({ ...step, counter: "recharge", need: yuan }));
const lasting = goals("rebates", steps);
const weekly = goals("weekly rebates", steps, { period: thisWeek });
/**
 * Any panel other than the store's gets the weekly ladder.
 */
const ladderOf = ({ panel }: Entry) => (panel === PanelId.storeRebates ? lasting : weekly);

function page(player: Player, entry: Entry) {
	const { period, list } = ladderOf(entry);
	const rows = list(player).map((step) => AbsRechargeBackNet.of({ ...step, reward: rewardList(step.reward) }));
	// The lasting ladder has no end, so both times are 0.
	const { startTime, endTime } = period === ever ? { startTime: 0, endTime: 0 } : eventTime(player);
	// Counts over the ladder's own period, so the amount fits the steps shown beside it.
	const yuan = counted(player, "recharge", period);
	return message("GC_ABS_RECHARGE_BACK_QUERY", rows, yuan, rows.length, 1, startTime, endTime, entry.panel);
}

export const rebatesFeature: Feature = {
	feeds: { rebates: page },
	dots: { [System.dailyDeals]: lasting.canClaim },
	panelDots: { [PanelId.storeRebates]: lasting.canClaim, [PanelId.rebates]: weekly.canClaim },
	rules: {
		CG_ABS_RECHARGE_BACK_GET(player, entryId, id) {
			const entry = namedEntry(player, entryId, "rebates");
			ladderOf(entry).claim(player, id);
			player.send(page(player, entry));
		},
	},
};
