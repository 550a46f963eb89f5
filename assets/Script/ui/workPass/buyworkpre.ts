import { View } from "#engine";
import { BuyItem, type ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { PayButtonCom } from "../event/PayButtonCom";

/** Sells access to the paid rewards of the work pass. */
export class buyworkpre extends TipsPanel {
	override preUrl = "Prefab/workPass/buyworkpre";
	override view = View({ items: ItemRowCom, pay: PayButtonCom });
	server_data = { items: [] as ItemData[], buyItem: new BuyItem(), isBuyKing: 0 };

	override onShow() {
		super.onShow();
		const { items, buyItem, isBuyKing } = this.server_data;
		this.com.items.show(items);
		this.com.pay.show(buyItem, isBuyKing > 0);
	}
}
