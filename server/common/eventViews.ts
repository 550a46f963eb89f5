// What the pages of many events show in the same way.
import { BuyItem, PremiumGift } from "../../assets/Script/net/NetData";
import { offers, type Pairs, tasks } from "../../catalogue";
import { Item, rewardList } from "../features/itemData";
import type { Player } from "../Player";
import { offersLeft, timesBought } from "./offers";
import type { Period } from "./periods";

/** A goal's words, and the panel where it is reached. */
export function goalWords({ counter, need }: { counter: string; need: number }) {
	const row = tasks.counters.find(({ id }) => id === counter);
	if (!row) throw new Error(`no counter is called "${counter}"`);
	return { desc: `${row.text}||${need}`, panelID: row.panel };
}

interface ItemGift {
	id: number;
	icon: number;
	give: Pairs;
	price: Pairs;
	limit: number;
}

/** A gift that is paid with items. */
export const itemGift = ({ id, icon, give, price, limit }: ItemGift, bought: number) =>
	PremiumGift.of({ id, icon, item: rewardList(give), needItem: rewardList(price), cnt: bought, maxCnt: limit });

/** What an offer gives, without its VIP points. */
export const goodsOf = (offer: number) => offers.get(offer).give.filter(([item]) => item !== Item.vipExp);

/** What the client pays with. Unless given, the former price is twice the price. */
export function priceOf(offer: number, { icon = offer, formerYuan = 2 * offers.get(offer).yuan } = {}) {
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

/** A gift that is a paid offer, with the limit that the offer has in this period. */
export function paidGift(player: Player, { id, icon, offer, formerYuan }: PaidGift, period: Period) {
	const cnt = timesBought(player, offer, period);
	const maxCnt = cnt + offersLeft(player, offer);
	const buyMsg = [priceOf(offer, { icon, formerYuan })];
	return PremiumGift.of({ id, icon, cnt, maxCnt, item: rewardList(offers.get(offer).give), buyMsg });
}
