import { Label, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { PremiumGift } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { giftBox, giftName } from "../event/HeroGiftItemCom";
import { PayButtonCom } from "../event/PayButtonCom";

/** A paid gift with its box, on the page and in its window. */
export class TeHuiItemCom extends View({
	box: Sprite,
	giftName: Label,
	discount: Label,
	items: ItemRowCom,
	limit: Label,
	buy: PayButtonCom,
}) {
	show(gift: PremiumGift) {
		const { item, cnt, maxCnt, icon } = gift;
		const offer = gift.buyMsg.at(0);
		const isSold = cnt >= maxCnt;
		this.box.path = giftBox(icon);
		this.box.node.grey = isSold;
		this.giftName.string = giftName(gift);
		this.discount.string = offer ? LangManager.getLangArg("{1}折", [offer.zhekou / 10]) : "";
		this.items.show(item);
		this.limit.string = LangManager.getLangArg("限购({1}/{2})", [maxCnt - cnt, maxCnt]);
		this.buy.show(offer, isSold);
	}
}
