import { Label, type Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { WelfareGiftNet } from "../../net/NetData";
import { buyFor, offerPrice } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";

function drawGift(card: Node, { id, name, items, cnt, cntMax, price, oldPrice }: WelfareGiftNet, index: number) {
	const cost = offerPrice({ diamonds: price });
	const buy = card.get("buy", PriceCom);
	card.get("giftName", Label).string = LangManager.getLang(name);
	card.get("box", Sprite).path = `image/com/HeroActivity/xyxhd_icon_libao${index}`;
	card.get("items", ItemRowCom).show(items);
	card.get("limit", Label).string = LangManager.getLangArg("限购({1}/{2})", [cntMax - cnt, cntMax]);
	card.get("oldPrice", Label).string = LangManager.getLangArg("原价{1}", [oldPrice]);
	card.get("oldPrice").active = oldPrice > price;
	card.get("sold").active = card.get("box").grey = cnt >= cntMax;
	buy.node.active = cnt < cntMax;
	buy.price = cost;
	onClick(buy.node, () => buyFor(cost, () => Msg.CG_WELFARE_GIFT_BUY(id)));
}

/** Sells gift packs for diamonds. Each pack has a daily limit. */
export class WelfareGiftCom extends View({ list: List }) {
	show([, gifts]: Answer<"GC_WELFARE_GIFT_QUERY">) {
		this.list.setRows(gifts, drawGift);
	}
}
