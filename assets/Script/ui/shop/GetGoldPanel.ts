/*
 * Shows the gold offers as a row of cards and lets the player exchange diamonds for gold. Opening
 * the panel queries the server, and each change of GoldData then redraws the cards and the
 * countdown, which repeats the query when it ends. A tap goes through spend to the exchange
 * message, and the answer comes back as a new lastTaken, which sets off the sound and the flying
 * coins.
 */
import { Button, Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { fly } from "../component/fly";
import { TipsPanel } from "../component/TipsPanel";
import { itemIcon } from "../grid/GridData";
import { CountdownCom } from "../kit/CountdownCom";
import { GoldData, type GoldOffer } from "./GoldData";

const COINS_PER_SIZE = 6;

function drawOffer(card: Node, { id, gold, timesLeft, diamonds }: GoldOffer) {
	const button = card.get("btnTake");
	const price = { id: ItemId.diamonds, cnt: diamonds };
	card.get("txtGold", Label).string = NumberText.numberFix(gold);
	card.get("txtTimes", Label).string = LangManager.getLangArg("今日剩余{1}次", [timesLeft]);
	card.get("btnTake", PriceCom).price = price;
	card.get("btnTake", Button).enabled = timesLeft > 0;
	card.get("hongdian").active = diamonds === 0 && timesLeft > 0;
	onClick(button, () => spend(price, () => Msg.CG_JINBI_EXCHANGE_DO(id)));
}

export class GetGoldPanel extends TipsPanel {
	override preUrl = "Prefab/Shop/GetGoldPre";
	override view = View({ offers: Node, purse: Node, time: CountdownCom });

	override onShow() {
		super.onShow();
		const { offers, purse, time } = this.com;
		// Starts with the exchange already stored, so that reopening the panel doesn't celebrate
		// it again. The comparison below is by object, so taking the same offer twice still counts
		// as two.
		let celebrated = GoldData.lastTaken;
		Msg.CG_JINBI_EXCHANGE_QUERY();
		this.watch(GoldData.changed, () => {
			const { reset, lastTaken } = GoldData;
			for (const [place, card] of offers.children.entries()) {
				const offer = GoldData.offers.at(place);
				card.get("terms").active = !!offer;
				if (offer) drawOffer(card, offer);
			}
			if (reset) time.show(reset, { text: "{1}后重置", onEnd: Msg.CG_JINBI_EXCHANGE_QUERY });
			if (!lastTaken || lastTaken === celebrated) return;
			celebrated = lastTaken;
			MySoundManager.playUISound("get");
			// Ids start at 1 and children at 0: offer 3 flies from children[2] with 3 * 6 = 18
			// coins.
			const [from, count] = [offers.children[lastTaken.id - 1], lastTaken.id * COINS_PER_SIZE];
			fly(this, { picture: itemIcon(ItemId.gold), from, to: purse.get("icon"), count });
		});
	}
}
