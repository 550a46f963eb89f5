import { byKeys } from "../../core/byKeys";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { GOODS } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Countdown } from "../../utils/Countdown";
import { TimeText } from "../../utils/TimeText";

/** `request` is only set for goods of an event, and buys them. */
export type Ware = GOODS & { shopType: number; request?(count: number): void };
export type Shelf = ReturnType<typeof shelfOf>;

/** Options for the countdown to a shop's next goods. */
export const untilDelivery = (shopType: number) => ({
	text: "{1}后刷新",
	format: TimeText.toDateTwo,
	onEnd: () => Msg.CG_SHOP_QUERY(shopType),
});

export const isSoldOut = ({ nowBuy, maxCanBuy }: GOODS) => nowBuy >= maxCanBuy;

/**
 * Whether all refreshes of today are used. A tap still sends the request, because the server's answer tells the player
 * why he can't refresh.
 */
export const isRefreshedOut = ({ freeLeft, paidCount, paidLimit }: Shelf) =>
	freeLeft <= 0 && paidLimit > 0 && paidCount >= paidLimit;

function shelfOf(answer: MessageValues<"GC_SHOP_QUERY">) {
	const [siblings, shop, goods, refreshItem, seconds, freeLeft, freeLimit, paidCount, paidLimit] = answer;
	return {
		shop,
		siblings: siblings.toSorted(byKeys(({ shopType }) => shopType)),
		wares: goods.toSorted(byKeys(({ order }) => order)).map((one): Ware => ({ ...one, shopType: shop.shopType })),
		delivery: seconds > 0 ? Countdown.in(seconds) : undefined,
		refreshItem,
		freeLeft,
		freeLimit,
		paidCount,
		paidLimit,
	};
}

/** The last answer about each shop, by its type. */
export const ShopData = store(() => ({
	shelves: new Map<number, Shelf>(),

	GC_SHOP_QUERY(...answer: MessageValues<"GC_SHOP_QUERY">) {
		const shelf = shelfOf(answer);
		this.shelves.set(shelf.shop.shopType, shelf);
		this.changed.emit();
	},
}));
