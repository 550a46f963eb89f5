import { Script } from "../../core/Script";
import type { ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { BlindBoxRewardCom } from "./BlindBoxRewardCom";

/** The result of ten draws. */
export class BlindBoxRewardPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/blindboxactivity/BlindBoxRewardPre";
	override view = BlindBoxRewardCom;
	override maskopacity = 232;
	override isshowblackText = false;
	items: readonly ItemData[] = [];
	#unpacking?: Script;

	override onShow() {
		super.onShow();
		this.#unpacking = Script.run(this, (script) => this.com.unpack(script, this.items));
	}

	/** The first tap opens all parcels. */
	override close() {
		if (this.isOpened && !this.com.hint.active) this.#unpacking?.finish();
		else super.close();
	}
}
