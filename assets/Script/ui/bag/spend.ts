import { SCROLL_PRICE } from "../../configs/sharedNumbers";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { ItemData } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { BagData, type Price } from "./BagData";
import { ItemDefine } from "./ItemDefine";

export const ASKED = "";

function showWayTo(lacking: Price) {
	if (!(lacking instanceof ItemData) || !lacking.name) return BagData.requestSources(lacking.id);
	toast("{1}不足", [LangManager.getLang(lacking.name)]);
	PanelManager.openTujingPanel(lacking);
}

/**
 * Runs `then` if the player can pay, else shows where the first thing that is lacking can be had. `question` is
 * rich text to be confirmed first, with the amounts as "{1}", "{2}" …; what is free is not asked about. More diamonds than a
 * summon costs are asked about in any case, unless a window of its own has `ASKED`. Real money is the platform's affair, which asks
 * and delivers by itself.
 */
export function spend(price: Price | readonly Price[], then: () => void, question?: string) {
	const prices = [price].flat();
	const offer = prices.at(0)?.offer;
	if (offer) return ChannelSdk.pay(offer, 1);
	const lacking = BagData.lacking(prices);
	if (lacking) return showWayTo(lacking);
	const amounts = prices.map(({ cnt }) => cnt);
	const diamonds = prices.reduce((sum, { id, cnt }) => sum + (id === ItemDefine.ITEM_ZUANSHI ? cnt : 0), 0);
	// The purse may have changed while the question stood.
	const pay = () => spend(prices, then, ASKED);
	if (question && amounts.some(Boolean)) AlertManege.confirm(question, amounts, pay);
	else if (question !== ASKED && diamonds > SCROLL_PRICE) AlertManege.confirm("是否花费{1}钻石？", [diamonds], pay);
	else if (!amounts.some(Boolean) || Tap.mayPay()) then();
}
