import { Node, optional, View } from "#engine";
import { List } from "../../comCom/List";
import { byKeys } from "../../core/byKeys";
import { Msg } from "../../net/Msg";
import { GOODS, ItemData } from "../../net/NetData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { GiftListCom } from "../event/GiftListCom";
import type { Answer } from "../event/PageData";
import { CountdownCom } from "../kit/CountdownCom";
import type { EventEntry } from "../mainpanel/YunyingData";
import { GoodsItemCom } from "../shop/GoodsItemCom";
import { LimitType } from "../shop/RefreshDefine";
import { ConfettiData } from "./ConfettiData";

/** Goods that cost confetti, and gift packs that contain confetti: side by side, or as two tabs. */
export class ActivityyiwuCom extends View({
	tabs: optional(TabStripCom),
	shelf: Node,
	goods: List,
	gift_buy_node: GiftListCom,
	time_label: CountdownCom,
}) {
	showGoods() {
		const { need, list = [] } = ConfettiData.shop_data ?? {};
		const wares = list.map(({ id, item: itemData, need: cnt, buyCnt: nowBuy, maxBuy: maxCanBuy }) => ({
			...GOODS.of({
				itemData,
				nowBuy,
				maxCanBuy,
				limitType: LimitType.weekly,
				needItem: ItemData.of({ ...need, cnt }),
			}),
			shopType: 0,
			request: (count: number) => Msg.CG_ABS_ACT_DROP_SHOP_BUY(id, count),
		}));
		this.goods.setRows(wares, GoodsItemCom);
	}

	showGifts(answer?: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, event?: EventEntry) {
		if (!answer || !event) return;
		const [gifts, ...others] = answer;
		this.gift_buy_node.show([gifts.toSorted(byKeys(({ id }) => id)), ...others], event);
	}
}
