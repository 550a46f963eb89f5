import { PanelId } from "../../configs/PanelDefine";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { timeLeft } from "../event/eventTexts";
import { firstOf, showEnd } from "../event/hub";
import { PageData } from "../event/PageData";
import { BannerData } from "../mainpanel/BannerData";
import { YunyingData } from "../mainpanel/YunyingData";
import { ActivityyiwuCom } from "./ActivityyiwuCom";
import { ConfettiData } from "./ConfettiData";

export class ActivityyiwuPre extends Panel {
	override preUrl = "Prefab/confetti/ConfettiPre";
	override view = ActivityyiwuCom;
	override hides: Fixture[] = ["head", "bar", "money"];

	override onShow() {
		super.onShow();
		const { com } = this;
		BannerData.banner3707Red = false;
		BannerData.changed.emit();
		com.tabs?.open(this, { tabs: () => [com.shelf, com.gift_buy_node.node].map((page, id) => ({ id, page })) });
		this.watch(ConfettiData.changed, () => com.showGoods());
		const showGifts = () =>
			com.showGifts(PageData.of("GC_ABS_ACT_PREMIUM_GIFT_QUERY", PanelId.confetti), firstOf(PanelId.confetti));
		for (const { changed } of [PageData, YunyingData]) this.watch(changed, showGifts);
		this.watch(YunyingData.changed, () => showEnd(com.time_label, firstOf(PanelId.confetti), timeLeft));
	}
}

export class ActivityyiwuTapPre extends ActivityyiwuPre {
	override preUrl = "Prefab/confetti/ConfettiTabsPre";
	override requestName = "ActivityyiwuPre";
}
