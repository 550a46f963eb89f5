import { Button, Input, Label, Node, Sprite, View } from "#engine";
import type { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { BuyItem, PremiumGift } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { NodeLooks } from "../../utils/NodeLooks";
import { offerPrice } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { showDiscount } from "../shop/discount";
import { ShopDefine } from "../shop/ShopDefine";

/** In pixels. A longer movement is a swipe, not a tap. */
const SWIPE = 15;

/**
 * Returns the path of the picture for a gift's `icon`. Numbers above 1000 are gift boxes, and smaller ones are pictures
 * of single offers.
 */
export const giftBox = (icon: number) =>
	icon > 1000 ? `image/com/HeroActivity/xyxhd_icon_libao${(icon % 1000) - 1}` : `image/com/buyIcon/${icon}`;

/** Returns the name of the offer if the gift costs real money, otherwise the name of the gift's first item. */
export function giftName(gift: PremiumGift) {
	const [{ offer }, goods] = [giftPrice(gift), gift.item.at(0)];
	if (offer || !goods) return LangManager.getLang(offer?.name ?? "超值礼盒");
	const name = LangManager.getLang(goods.name);
	return goods.cnt > 1 ? LangManager.getLangArg("{1}×{2}", [name, goods.cnt]) : name;
}

export const giftPrice = ({ buyMsg, needItem }: PremiumGift) => offerPrice({ money: buyMsg, items: needItem });

/** A gift for real money or for an item. A tap buys it, but starts no payment once it is sold out. */
export class HeroGiftItemCom extends View({
	box: Sprite,
	nameLabel: Label,
	limitLabel: Label,
	nowPrice: Label,
	oldPrice: Label,
	zhekouLabel: Label,
	itemNode: ItemRowCom,
	buyType1: Node,
	buyType2: PriceCom,
	soldOut: Node,
}) {
	static fill(list: List, gifts: readonly PremiumGift[], actId = 0) {
		list.setRows(gifts, (cell, gift) => cell.getOrAddComponent(HeroGiftItemCom).init(gift, actId));
	}

	override onLoad() {
		// The items need their own button. Otherwise, a touch on an item would press the gift's button, and a tap next
		// to the items would buy the gift.
		this.itemNode.node.getOrAddComponent(Button).sinks = false;
		// If all gifts fit into the list, it doesn't scroll, and a swipe would count as a tap on the gift. So the
		// parent takes over the touch.
		this.node.on("touchmove", ({ location: at, startLocation: start, dragged }) => {
			const { parent } = this.node;
			if (parent && !dragged && Math.hypot(at.x - start.x, at.y - start.y) > SWIPE) Input.takeOver(parent);
		});
	}

	init(gift: PremiumGift, actId: number) {
		const { id, item, cnt, maxCnt } = gift;
		const price = giftPrice(gift);
		const { offer } = price;
		this.itemNode.show(item);
		this.limitLabel.string = LangManager.getLangArg("限购({1}/{2})", [maxCnt - cnt, maxCnt]);
		this.box.path = giftBox((offer ?? gift).icon);
		this.nameLabel.string = giftName(gift);
		this.soldOut.active = !!offer && cnt >= maxCnt;
		this.buyType1.active = !!offer && cnt < maxCnt;
		this.buyType2.node.active = !offer;
		if (offer) this.#drawOffer(offer);
		else this.buyType2.price = price;
		NodeLooks.setGraycolor(this.node, cnt >= maxCnt);

		onClick(this.node, () => {
			// Send the request even if the purchase isn't possible, because the server's answer then explains why.
			if (!offer) Msg.CG_ABS_ACT_PREMIUM_GIFT_BUY(actId, id);
			else if (cnt < maxCnt) ChannelSdk.pay(offer, 1);
		});
	}

	#drawOffer({ cost, region, yuanjia, zhekou }: BuyItem) {
		this.nowPrice.string = ShopDefine.getPrice({ cost, region });
		this.oldPrice.string = ShopDefine.getPrice({ cost: yuanjia, region });
		this.oldPrice.node.active = yuanjia > cost;
		showDiscount(this.zhekouLabel, zhekou / 10);
	}
}
