import { ActivityType } from "../../configs/ActivityType";
import { TipsPanel } from "../component/TipsPanel";
import { PageData } from "../event/PageData";
import { TeHuiItemCom } from "./TeHuiItemCom";

export class TeHuiDetailPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/jueduiactivity/TeHuiDetailPre";
	override view = TeHuiItemCom;
	giftId = 0;
	actId = 0;

	override onShow() {
		super.onShow();
		this.watch(PageData.changed, () => {
			const [gifts] = PageData.of("GC_ABS_ACT_PREMIUM_GIFT_QUERY", ActivityType.TEHUILIHE) ?? [];
			const gift = gifts?.find(({ id }) => id === this.giftId);
			if (gift) this.com.show(gift, this.actId);
			else this.close();
		});
	}
}
