import { View } from "#engine";
import { TimeText } from "../../utils/TimeText";
import type { Fixture } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { CountdownCom } from "../kit/CountdownCom";
import { HeroActivityData } from "./HeroActivityData";

/** Shows the hero event's page for draws, `ElitePageCom`, in a window of its own. */
export class HeroActZhaohuanPanel extends TipsPanel {
	override preUrl = "Prefab/HeroActivity/HeroActZhaohuanPre";
	override view = View({ time: CountdownCom });
	override hides: Fixture[] = ["head", "money", "bar"];
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		const look = { format: TimeText.toDateTwo, text: "活动剩余{1}", onEnd: () => HeroActivityData.requestWindow() };
		this.watch(HeroActivityData.changed, () => this.com.time.show(HeroActivityData.windowTime, look));
	}
}
