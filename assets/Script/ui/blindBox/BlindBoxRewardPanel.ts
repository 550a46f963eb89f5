/*
 * Starts the unpacking whenever it is shown, so `items` must be set beforehand, with an item for
 * every slot of the view.
 */
import type { ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { BlindBoxRewardCom } from "./BlindBoxRewardCom";

/** Shows the contents of ten blind boxes. */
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
