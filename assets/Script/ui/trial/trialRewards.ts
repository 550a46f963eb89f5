import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { CountdownCom } from "../kit/CountdownCom";

const READING_TIME = 10;

/** Shows the contents of a chest that the player hasn't reached yet. */
export class BraveManTriedRewardPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/BraveManTriedRewardPre";
	override view = View({ items: ItemRowCom });
	reward: ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.items.show(this.reward);
	}
}

/**
 * Shows the rewards of the stages that are completed without a fight today: half as many as were completed the day
 * before, rounded down.
 */
export class BraveManTriedMopUpPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/BraveManTriedMopUpPre";
	override view = View({ reached: Label, items: ItemRowCom, double: Node, closing: CountdownCom });
	override musicwindows = "get" as const;
	override isshowblackText = false;
	drillId = 0;
	itemList: ItemData[] = [];
	double = false;

	override onShow() {
		super.onShow();
		const { reached, items, double, closing } = this.com;
		reached.string = LangManager.getLangArg("根据昨日通关数量，已自动扫荡至第{1}关", [this.drillId]);
		items.show(this.itemList);
		double.active = this.double;
		closing.show(READING_TIME, { text: "{1}秒后关闭", format: String, onEnd: () => this.close() });
		this.own(() => closing.stop());
	}
}
