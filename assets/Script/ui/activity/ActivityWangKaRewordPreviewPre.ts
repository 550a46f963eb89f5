import { View } from "#engine";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";

/** What the cards of a whole year are worth. */
export class ActivityWangKaRewordPreviewPre extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/changzhuactivity/ActivityWangKaRewordPreviewPre";
	override view = View({ items: ItemRowCom });
	items: ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.items.show(this.items);
	}
}
