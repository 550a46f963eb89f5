import { DailyLibaoNet, DailyLibaoQuickNet } from "../../../assets/Script/net/NetData";
import { offers, operations } from "../../../catalogue";
import { priceOf } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { timesBought } from "../../common/offers";
import { today } from "../../common/periods";
import type { Feature, Terms } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { rewardList } from "../items/itemData";

const PANEL = 3107;
/** The pictures of the boxes. */
const ICONS = [1003, 1005];
const { free, rows, all } = operations.dailyDeals;

const freeBag = goals("free daily bag", [{ id: 1, need: 0, reward: free }], { period: today });

const isBought = (player: Player, ...ids: number[]) => ids.some((id) => timesBought(player, id, today) > 0);

function page(player: Player) {
	const deals = rows.map((offer, i) => {
		const { name, give } = offers.get(offer);
		const [cnt, buyItem] = [Number(isBought(player, offer, all)), priceOf(offer, { icon: ICONS[i % ICONS.length] })];
		return DailyLibaoNet.of({ id: i + 1, name, items: rewardList(give), cnt, maxCnt: 1, buyItem });
	});
	const oldPrice = rows.reduce((sum, offer) => sum + offers.get(offer).yuan, 0);
	const buyItem = priceOf(all, { formerYuan: oldPrice });
	const quick = DailyLibaoQuickNet.of({ status: Number(!isBought(player, all, ...rows)), oldPrice, buyItem });
	return message("GC_DAILY_LIBAO_QUERY", deals, quick, Number(freeBag.canClaim(player)));
}

/** Once a day, and not beside these. */
const termsOf = (rivals: number[], reason: string): Terms => ({
	limit: 1,
	period: today,
	check: (player) => demand(!isBought(player, ...rivals), reason),
	start: (player) => player.send(page(player)),
});

export const dailyDealsFeature: Feature = {
	feeds: { dailyDeals: page },
	panelDots: { [PANEL]: freeBag.canClaim },
	offers: {
		...Object.fromEntries(rows.map((offer) => [offer, termsOf([all], "已达到购买上限")])),
		[all]: termsOf(rows, "今日已购买特惠礼包，不能一键购买"),
	},
	rules: {
		CG_DAILY_LIBAO_QUERY: (player) => player.send(page(player)),
		CG_DAILY_LIBAO_FREE_GET(player) {
			freeBag.claim(player, 1);
			player.send(page(player));
		},
	},
};
