import type { ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { BlindBoxRewardCom } from "./BlindBoxRewardCom";

/** The result of ten draws. */
export class BlindBoxRewardPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/blindboxactivity/BlindBoxRewardPre";
	override view = BlindBoxRewardCom;
	override maskopacity = 232;
	items: readonly ItemData[] = [];

	override onShow() {
		super.onShow();
		this.present((script) => this.com.unpack(script, this.items));
	}
}
