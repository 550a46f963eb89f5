import { Label, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { PremiumGift } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { giftBox, giftName, giftPrice } from "../event/HeroGiftItemCom";
import { PayButtonCom } from "../event/PayButtonCom";
import { showDiscount } from "../shop/discount";

/** A gift pack that an event sells, on the event's page or in the window with its details. */
export class TeHuiItemCom extends View({
	box: Sprite,
	giftName: Label,
	discount: Label,
	items: ItemRowCom,
	limit: Label,
	buy: PayButtonCom,
}) {
	/** `actId` is the id of the event in which the gift pack is sold. */
	show(gift: PremiumGift, actId: number) {
		const { id, item, cnt, maxCnt, icon } = gift;
		const price = giftPrice(gift);
		const isSold = cnt >= maxCnt;
		this.box.path = giftBox(icon);
		this.box.node.grey = isSold;
		this.giftName.string = giftName(gift);
		showDiscount(this.discount, (price.offer?.zhekou ?? 0) / 10);
		this.items.show(item);
		this.limit.string = LangManager.getLangArg("限购({1}/{2})", [maxCnt - cnt, maxCnt]);
		this.buy.show(price, isSold, () => Msg.CG_ABS_ACT_PREMIUM_GIFT_BUY(actId, id));
	}
}
