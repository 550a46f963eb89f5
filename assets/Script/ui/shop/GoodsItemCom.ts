import { assign, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { PriceCom } from "../bag/PriceCom";
import { Grid } from "../grid/Grid";
import { toast } from "../Tips/toast";
import { discountOf, showDiscount } from "./discount";
import { LimitType } from "./RefreshDefine";
import { isSoldOut, type Ware } from "./ShopData";

const onSale = { paper: "image/common/cm_frame_TanChuangRongQi2", count: "#518743" };
const soldOut = { paper: "image/cn/shop/sc_frame9_yishouwan", count: "#55586b" };

/**
 * Goods for sale. A tap on the icon opens the item's tip. A tap anywhere else lets the player buy the item, unless it
 * is sold out.
 */
export class GoodsItemCom extends View({
	bg: Sprite,
	gridNode: Node,
	nameLabel: Label,
	limitLabel: Label,
	numberLabel: Label,
	priceTag: PriceCom,
	soldOutImg: Node,
	discount: Node,
}) {
	#cell?: Grid;

	/**
	 * A tap calls `buy`, or opens the shop's dialog if `buy` isn't set. The card shows how many items are left, or with
	 * `countsBought` how many have been bought.
	 */
	show(ware: Ware & { countsBought?: boolean; buy?(): void }) {
		const { itemData, needItem, nowBuy, maxCanBuy, limitType } = ware;
		const count = ware.countsBought ? nowBuy : maxCanBuy - nowBuy;
		const isGone = isSoldOut(ware);
		const look = isGone ? soldOut : onSale;
		this.#cell ??= this.gridNode.addChild(new Grid());
		this.#cell.setData(itemData).gridCom.isGray = isGone;
		this.bg.path = look.paper;
		this.nameLabel.string = itemData.name;
		this.limitLabel.string =
			limitType !== LimitType.weekly
				? LangManager.getLang("限购：")
				: LangManager.getLang(ware.countsBought ? "每周限购：" : "本周剩：");
		assign(this.numberLabel, { string: `${count}/${maxCanBuy}`, color: look.count });
		this.priceTag.price = needItem;
		this.priceTag.node.active = !isGone;
		this.soldOutImg.active = isGone;
		showDiscount(this.discount.get("label", Label), isGone ? 0 : discountOf(ware));
		onClick(this.node, () => {
			if (isGone) toast("已售完");
			else if (ware.buy) ware.buy();
			else PanelManager.show("ShopBuyEquitPanel", { ware });
		});
	}
}
