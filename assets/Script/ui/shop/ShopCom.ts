/*
 * Draws one shop from the shelf it is handed and keeps only the tabs of the last answer itself.
 * While a shelf is missing, the old tabs stay and the footer and speech are hidden. With a shelf,
 * it also picks the one refresh button that applies and lets the shopkeeper comment on the goods.
 */
import { Label, Node, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { byKeys } from "../../core/byKeys";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { PriceCom } from "../bag/PriceCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { ButtonFace } from "../kit/ButtonFace";
import { CountdownCom } from "../kit/CountdownCom";
import { discountOf } from "./discount";
import { GoodsItemCom } from "./GoodsItemCom";
import { REFRESHABLE, RESET, RESTOCKED_WHEN_SOLD_OUT } from "./RefreshDefine";
import { isRefreshedOut, isSoldOut, type Shelf, untilDelivery, type Ware } from "./ShopData";
import { ShopItemCom } from "./ShopItemCom";

/**
 * Picks the line by priority: a discounted ware, then a rare one, then the sold-out text. Sold-out
 * wares are left out first, so the last line appears only when nothing can be bought.
 */
function keeperLine(wares: readonly Ware[]) {
	const left = wares.filter((ware) => !isSoldOut(ware));
	// The filter drops wares whose discount is 0. It also returns a new array, so sorting in place
	// doesn't disturb `left`.
	const [bargain] = left.filter(discountOf).sort(byKeys(discountOf));
	const [rarest] = left.toSorted(byKeys(({ rare }) => -rare));
	if (bargain)
		return LangManager.getLangArg("{1}正在打{2}折，卖完就没有啦！", [bargain.itemData.name, discountOf(bargain)]);
	if (rarest) return LangManager.getLangArg("欢迎光临！看看{1}吧，可是难得的好货。", [rarest.itemData.name]);
	return LangManager.getLang("全都卖光啦，等新货到了再来吧！");
}

/** The shop with its tabs, goods, refresh buttons and shopkeeper. */
export class ShopCom extends View({
	closeBtn: Node,
	MainTypeNode: [ShopItemCom],
	ShopTypeContainer: List,
	goodsContent: List,
	MoneyItemPre1: MoneyItem,
	footer: Node,
	refreshNode: Node,
	refreshTime: CountdownCom,
	refreshTipNode: Node,
	freeRefreshBtn: Node,
	chargeRefreshBtn: PriceCom,
	infiniteRefreshBtn: PriceCom,
	speech: Node,
	txtSpeech: Label,
}) {
	/** The tabs of the last answer. They stay visible until the next shop's answer has arrived. */
	#signs?: Pick<Shelf, "shop" | "siblings">;

	show(shopType: number, shelf?: Shelf) {
		this.#signs = shelf ?? this.#signs;
		// Main types count from 1, so mainType 2 marks the second tab.
		for (const [place, tab] of this.MainTypeNode.entries()) tab.isChosen = place + 1 === this.#signs?.shop.mainType;
		// Compares with the requested type, not with the shop of the last answer, so a tapped tab
		// is marked before its goods arrive.
		const signs = this.#signs?.siblings.map((shop) => ({ ...shop, isChosen: shop.shopType === shopType }));
		this.ShopTypeContainer.setRows(signs, ShopItemCom, (sign) => sign.shopType);
		this.goodsContent.setRows(shelf?.wares, GoodsItemCom, (ware) => ware.itemIndex);
		this.footer.active = this.speech.active = !!shelf;
		if (!shelf) return;
		this.#showRefresh(shelf);
		this.#say(keeperLine(shelf.wares));
	}

	#showRefresh(shelf: Shelf) {
		const { shop, delivery, refreshItem, freeLeft, freeLimit, paidCount, paidLimit } = shelf;
		const { freeRefreshBtn: free, chargeRefreshBtn: paid, infiniteRefreshBtn: unlimited } = this;
		this.refreshNode.active = !!delivery;
		if (delivery) this.refreshTime.show(delivery, untilDelivery(shop.shopType));
		this.refreshTipNode.active = RESTOCKED_WHEN_SOLD_OUT.includes(shop.refreshType);

		// Free refreshes come first, then the paid button if the shop has a daily limit, else the
		// unlimited one. With freeLeft 0, paidCount 5 and paidLimit 5 the paid button still shows,
		// but looks shut.
		const due = freeLeft > 0 ? free : paidLimit > 0 ? paid.node : unlimited.node;
		// Shops that can't be refreshed show none of the three.
		for (const button of [free, paid.node, unlimited.node])
			button.active = button === due && REFRESHABLE.includes(shop.refreshType);
		paid.price = unlimited.price = refreshItem;
		// With other goods, the buttons count as new ones, so that the player sees the goods before he pays to replace them.
		const goods = shelf.wares.map(({ itemData }) => itemData.id).join();
		for (const { node } of [paid, unlimited]) TouchHistory.setContent(node, goods);
		free.get("count", Label).string = `(${freeLeft}/${freeLimit})`;
		paid.node.get("left", Label).string = `${paidCount}/${paidLimit}`;
		paid.node.getOrAddComponent(ButtonFace).isShut = isRefreshedOut(shelf);
		unlimited.node.get("tip", Label).string =
			shop.refreshType === RESET ? LangManager.getLang("重置") : LangManager.getLang("刷新");
	}

	#say(line: string) {
		// A redraw with the same line returns here, so the bubble doesn't pop again on every
		// change.
		if (line === this.txtSpeech.string) return;
		this.txtSpeech.string = line;
		this.speech.scale = 0.7;
		Tween.to(this.speech, { scale: 1 }, 280, "backOut", null, 0, true);
	}
}
