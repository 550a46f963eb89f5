/*
 * Shows one gift pack from the server's list and sends the request to buy it. `show` picks the
 * pack, fills in its items, and shows the buttons that fit what is left and what is chosen. The
 * choice itself is made in another window, which gets the pack from here.
 */
import { Button, Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { buyFor, offerPrice } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";
import { GridType } from "../grid/Grid";
import { slotsOf } from "./customSlots";

/**
 * A gift pack with fixed items, and three slots for which the player chooses items before he buys it. Once it is sold
 * out, the next one replaces it.
 */
export class GuoqingdingzhiCom extends View({
	giftName: Label,
	fixed: ItemRowCom,
	slots: Node,
	limit: Label,
	order: Button,
	buy: PriceCom,
	soldOut: Node,
}) {
	show([gifts]: Answer<"GC_ABS_ND_CUSTOM_QUERY">, entry: YunYingFuncNet) {
		// The first pack that can still be bought. If all are used up, the last one stays on the
		// page as sold out.
		const gift = gifts.find(({ nowCnt, limitCnt }) => nowCnt < limitCnt) ?? gifts.at(-1);
		if (!gift) return;
		const left = gift.limitCnt - gift.nowCnt;
		const slots = slotsOf(gift);
		// With nothing left, a click on a slot does nothing.
		const choose = () => left > 0 && PanelManager.show("OrderGiftPanel", { gift });
		this.giftName.string = LangManager.getLang(gift.name);
		this.limit.string = LangManager.getLangArg("限购({1}/{2})", [left, gift.limitCnt]);
		this.fixed.show(gift.fixed);
		for (const [i, { chosen }] of slots.entries()) {
			const slot = this.slots.children[i];
			slot.get("item", ItemRowCom).show(chosen ? [chosen] : [], (cell) => cell.setType(GridType.GRID_TYPE0));
			slot.get("vacant").active = !chosen;
			onClick(slot, choose);
		}

		const price = offerPrice({ money: gift.buyItem, diamonds: gift.price });
		const buy = () => Msg.CG_ABS_ND_CUSTOM_GET(entry.id, gift.id);
		this.soldOut.active = left <= 0;
		this.order.node.active = left > 0;
		// With a limit of 2 and 1 already bought, `left` is 1, and the button appears once all
		// three slots hold an item.
		this.buy.node.active = left > 0 && slots.every(({ chosen }) => chosen);
		this.buy.price = price;
		onClick(this.order.node, choose);
		onClick(this.buy.node, () => buyFor(price, buy));
	}
}
