import type { BuyItem } from "../../net/NetData";
import type { Price } from "./BagData";
import { ItemDefine } from "./ItemDefine";
import { spend } from "./spend";

interface Prices {
	money?: readonly BuyItem[];
	items?: readonly Price[];
	diamonds?: number;
}

export const inMoney = (offer: BuyItem): Price => ({ id: 0, cnt: offer.cost, offer });

/** An offer's record has room for several kinds of price: the one that is filled in counts, and without any it is free. */
export function offerPrice({ money = [], items = [], diamonds = 0 }: Prices): Price {
	const offer = money.find(({ buyID, cost }) => buyID > 0 || cost > 0);
	if (offer) return inMoney(offer);
	return items.find(({ cnt }) => cnt > 0) ?? { id: ItemDefine.ITEM_ZUANSHI, cnt: diamonds };
}

/** Diamonds are asked about. `request` buys for anything but money. */
export function buyFor(price: Price, request: () => void) {
	spend(price, request, price.id === ItemDefine.ITEM_ZUANSHI ? "是否花费{1}钻石购买？" : undefined);
}
