import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { ItemData } from "../../net/NetData";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { BagData, type Price } from "./BagData";

function showWayTo(lacking: Price) {
	if (!(lacking instanceof ItemData) || !lacking.name) return BagData.askForSources(lacking.id);
	toast("{1}不足", [LangManager.getLang(lacking.name)]);
	PanelManager.openTujingPanel(lacking);
}

/**
 * Runs `then` if the player can pay, else shows where the first thing that is lacking can be had. `question` is
 * rich text to be confirmed first, with the amounts as "{1}", "{2}" …; what is free is not asked about.
 */
export function spend(price: Price | readonly Price[], then: () => void, question?: string) {
	const prices = [price].flat();
	const lacking = BagData.lacking(prices);
	if (lacking) return showWayTo(lacking);
	const amounts = prices.map(({ cnt }) => cnt);
	if (!question || !amounts.some(Boolean)) return then();
	// The purse may have changed while the question stood.
	AlertManege.showAlert(
		LangManager.getLangArg(question, amounts),
		(answer) => answer === AlertManege.COMFIRM && spend(prices, then),
	);
}
