import { ItemId } from "../../configs/ItemId";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { ItemData } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { BagData, type Price } from "./BagData";

export const CONFIRMED = "";
/** In diamonds. The player must confirm every payment above this amount. */
const LARGE_AMOUNT = 200;

function showWayTo(lacking: Price) {
	if (!(lacking instanceof ItemData) || !lacking.name) return BagData.requestSources(lacking.id);
	toast("{1}不足", [LangManager.getLang(lacking.name)]);
	PanelManager.openTujingPanel(lacking);
}

/**
 * Runs `then` if the player can pay. Otherwise, shows where to get what he lacks. Unless everything is free, the player
 * must confirm `question` first. It is rich text, in which "{1}", "{2}" … stand for the amounts. Without a question, he
 * only confirms large amounts of diamonds. Pass `CONFIRMED` if he has confirmed already. A tap doesn't pay if the
 * player can't have read the button yet. A price in real money is charged by the platform, and `then` isn't called.
 */
export function spend(price: Price | readonly Price[], then: () => void, question?: string) {
	const prices = [price].flat();
	const offer = prices.at(0)?.offer;
	if (offer) return ChannelSdk.pay(offer, 1);
	const lacking = BagData.lacking(prices);
	if (lacking) return showWayTo(lacking);
	const amounts = prices.map(({ cnt }) => cnt);
	const diamonds = prices.reduce((sum, { id, cnt }) => sum + (id === ItemId.diamonds ? cnt : 0), 0);
	// Check the price again, because the player's money may have changed while the dialog was open.
	const pay = () => spend(prices, then, CONFIRMED);
	if (question && amounts.some(Boolean)) AlertManege.confirm(question, amounts, pay);
	else if (question !== CONFIRMED && diamonds > LARGE_AMOUNT) AlertManege.confirm("是否花费{1}钻石？", [diamonds], pay);
	else if (!amounts.some(Boolean) || Tap.mayPay()) then();
}
