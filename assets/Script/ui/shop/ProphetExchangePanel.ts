/*
 * Opens one tab per entry of the page table and fills the list from the shelf stored for that
 * page's shop. Choosing a tab sets the currency counter and queries the shop, and ShopData.changed
 * triggers the redraw once the answer is stored.
 */
import { Node, View } from "#engine";
import { List } from "../../comCom/List";
import { ItemId } from "../../configs/ItemId";
import { Msg } from "../../net/Msg";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { CountdownCom } from "../kit/CountdownCom";
import { crystallizationCom } from "./crystallizationCom";
import { ShopType } from "./RefreshDefine";
import { ShopData, untilDelivery } from "./ShopData";

const pages = [
	{ id: 0, shopType: ShopType.fateCrystals, counter: ItemId.fateCrystal },
	{ id: 1, shopType: ShopType.fateEssence, counter: ItemId.fateEssence },
];

/** The two shops in which the player pays with fate crystals or fate essence. */
export class ProphetExchangePanel extends TipsPanel {
	override preUrl = "Prefab/Shop/ProphetExchangePre";
	override view = View({ tabs: TabStripCom, list: List, counter: MoneyItem, refreshNode: Node, time: CountdownCom });
	override isshowblackText = false;
	selectIndex = 0;

	override onShow() {
		super.onShow();
		const { tabs, list, counter, refreshNode, time } = this.com;
		tabs.open(this, {
			tabs: () => pages,
			changed: [ShopData.changed],
			first: this.selectIndex,
			onChosen(page) {
				counter.setType(page.counter);
				Msg.CG_SHOP_QUERY(page.shopType);
			},
			draw({ shopType }) {
				// Before a shop's first answer there is no shelf, so wares and delivery are both
				// undefined and the refresh node stays hidden.
				const { wares, delivery } = ShopData.shelves.get(shopType) ?? {};
				// Copies each ware to add the flag, which leaves the stored shelf unchanged for
				// other panels that read it.
				list.setRows(
					wares?.map((ware) => ({ ...ware, countsBought: true })),
					crystallizationCom,
				);
				refreshNode.active = !!delivery;
				if (delivery) time.show(delivery, untilDelivery(shopType));
			},
		});
	}
}
