import { View } from "#engine";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";

/** Shows the total rewards of all cards of the year. */
export class ActivityWangKaRewordPreviewPre extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/changzhuactivity/ActivityWangKaRewordPreviewPre";
	override view = View({ items: ItemRowCom });
	items: ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.items.show(this.items);
	}
}
