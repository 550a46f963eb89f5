/*
 * Offers a daily set of deals, which are bought one by one or all together, and a free bag.
 * `dealBundle` keeps track of what was sold and supplies the terms of the offers, while `goals`
 * handles the bag. The page combines both and is sent again after each purchase or claim.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { DailyLibaoNet, DailyLibaoQuickNet } from "../../../assets/Script/net/NetData";
import { offers, operations } from "../../../catalogue";
import { dealBundle } from "../../common/dealBundle";
import { priceOf } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { rewardList } from "../items/itemData";

/** The pictures of the gift boxes, which the offers use in turn. */
const ICONS = [1003, 1005];
const { free, ...deals } = operations.dailyDeals;

/**
 * A goal that needs 0 is reached from the start, so the bag can be claimed once in each daily
 * period without doing anything.
 */
const freeBag = goals("free daily bag", [{ id: 1, need: 0, reward: free }], { period: today });
/**
 * `page` uses `bundle` itself. That works because the callback runs only on a purchase, when both
 * exist.
 */
const bundle = dealBundle(deals, { start: (player) => player.send(page(player)) });

function page(player: Player) {
	const rows = deals.rows.map((offer, i) => {
		const { name, give } = offers.get(offer);
		const cnt = Number(bundle.isSold(player, offer));
		// The pictures alternate: 1003, 1005, 1003 and so on.
		const buyItem = priceOf(offer, { icon: ICONS[i % ICONS.length] });
		return DailyLibaoNet.of({ id: i + 1, name, items: rewardList(give), cnt, maxCnt: 1, buyItem });
	});
	const { formerYuan } = bundle;
	const buyItem = priceOf(deals.all, { formerYuan });
	// Buying a single deal rules out the whole set for that day, so the status can be 0 while
	// other deals are still on sale.
	const quick = DailyLibaoQuickNet.of({ status: Number(bundle.canBuyAll(player)), oldPrice: formerYuan, buyItem });
	return message("GC_DAILY_LIBAO_QUERY", rows, quick, Number(freeBag.canClaim(player)));
}

export const dailyDealsFeature: Feature = {
	feeds: { dailyDeals: page },
	panelDots: { [PanelId.dailyDeals]: freeBag.canClaim },
	offers: bundle.offers,
	rules: {
		CG_DAILY_LIBAO_QUERY: (player) => player.send(page(player)),
		CG_DAILY_LIBAO_FREE_GET(player) {
			// 1 is the id of the bag's only goal.
			freeBag.claim(player, 1);
			player.send(page(player));
		},
	},
};
