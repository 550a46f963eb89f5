import { ItemId } from "../../configs/ItemId";
import type { BuyItem } from "../../net/NetData";
import type { Price } from "./BagData";
import { spend } from "./spend";

interface Prices {
	money?: readonly BuyItem[];
	items?: readonly Price[];
	diamonds?: number;
}

export const inMoney = (offer: BuyItem): Price => ({ id: 0, cnt: offer.cost, offer });

/** An offer has fields for several kinds of price. Returns the one that is set, or 0 diamonds if it is free. */
export function offerPrice({ money = [], items = [], diamonds = 0 }: Prices): Price {
	const offer = money.find(({ buyID, cost }) => buyID > 0 || cost > 0);
	if (offer) return inMoney(offer);
	return items.find(({ cnt }) => cnt > 0) ?? { id: ItemId.diamonds, cnt: diamonds };
}

/**
 * Buys an offer. A price in diamonds must be confirmed first. `request` isn't called for real money, which the platform
 * handles.
 */
export function buyFor(price: Price, request: () => void) {
	spend(price, request, price.id === ItemId.diamonds ? "是否花费{1}钻石购买？" : undefined);
}
