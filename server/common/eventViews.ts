// Functions that many events share to build their messages and sell their gifts.
import { BuyItem, PremiumGift } from "../../assets/Script/net/NetData";
import { offers, type Pairs, tasks } from "../../catalogue";
import { reward, spend } from "../features/items/goods";
import { Item, rewardList } from "../features/items/itemData";
import { type Entry, eventTime } from "../features/town/operations";
import { message } from "../message";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { limit } from "./limits";
import { offersLeft, timesBought } from "./offers";
import { type Period, thisWeek } from "./periods";

/** Returns a goal's text, and the id of the panel where the player can make progress. */
export function goalWords({ counter, need }: { counter: string; need: number }) {
	const row = tasks.counters.find(({ id }) => id === counter);
	if (!row) throw new Error(`no counter is called "${counter}"`);
	return { desc: `${row.text}||${need}`, panelID: row.panel };
}

interface ListedGoal {
	id: number;
	state: number;
	need: number;
	progress: number;
	reward: Pairs;
}

/** Returns a goal with the field names of the client's records. Each type of record uses only some of these fields. */
export const boxView = ({ id, state, need, progress, reward }: ListedGoal) => ({
	id,
	state,
	nowCnt: progress,
	needCnt: need,
	maxCnt: need,
	item: rewardList(reward),
});

export const taskView = (goal: ListedGoal & { counter: string }) => ({ ...boxView(goal), ...goalWords(goal) });

interface ItemGift {
	id: number;
	icon: number;
	give: Pairs;
	price: Pairs;
	limit: number;
}

/** Declares gifts that cost items and are restocked each week. `buy` is for the feature's `giftBuys`. */
export function itemGifts(name: string, gifts: readonly ItemGift[]) {
	const sold = limit(name, thisWeek, "已达到购买上限");
	return {
		list: (player: Player) =>
			gifts.map(({ id, icon, give, price, limit: maxCnt }) =>
				PremiumGift.of({
					id,
					icon,
					maxCnt,
					cnt: sold.used(player, id),
					item: rewardList(give),
					needItem: rewardList(price),
				}),
			),
		buy(player: Player, id: number) {
			const gift = gifts.find((row) => row.id === id);
			demand(gift, "商品不存在");
			sold.take(player, gift.limit, id);
			spend(player, gift.price);
			reward(player, gift.give);
		},
	};
}

/**
 * Returns the message with the gifts of an event. `restocked` is the time at which they can be bought again, by default
 * the end of the week.
 */
export function giftsPage(player: Player, { id, panel }: Entry, gifts: PremiumGift[], restocked?: number) {
	const { startTime, endTime } = eventTime(player);
	return message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, startTime, restocked ?? endTime, panel, id, 0, 0);
}

/** What an offer gives, without its VIP points. */
export const goodsOf = (offer: number) => offers.get(offer).give.filter(([item]) => item !== Item.vipExp);

/** The price before the discount: the offer's `formerYuan`, or else twice its price. */
export function formerYuanOf(offer: number) {
	const { yuan, formerYuan = 2 * yuan } = offers.get(offer);
	return formerYuan;
}

/** Returns the client's record of a paid offer, with its id, name and prices. */
export function priceOf(offer: number, { icon = offer, formerYuan = formerYuanOf(offer) } = {}) {
	const { name, yuan, give } = offers.get(offer);
	return BuyItem.of({
		name,
		icon,
		buyID: offer,
		cost: yuan,
		yuanjia: formerYuan,
		zhekou: Math.round((100 * yuan) / formerYuan),
		vipExp: give.find(([item]) => item === Item.vipExp)?.[1] ?? 0,
	});
}

interface PaidGift {
	id: number;
	icon: number;
	offer: number;
	formerYuan?: number;
}

/**
 * Returns the client's record of a gift that is sold for real money. It contains how often the player has bought the
 * gift in this period, and how often he can.
 */
export function paidGift(player: Player, { id, icon, offer, formerYuan }: PaidGift, period: Period) {
	const cnt = timesBought(player, offer, period);
	const maxCnt = cnt + offersLeft(player, offer);
	const buyMsg = [priceOf(offer, { icon, formerYuan })];
	return PremiumGift.of({ id, icon, cnt, maxCnt, item: rewardList(offers.get(offer).give), buyMsg });
}
