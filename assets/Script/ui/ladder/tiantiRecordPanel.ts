import { View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { LadderData } from "./LadderData";

export class tiantiRecordPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/tianti/tiantiRecordPanel";
	override view = View({ tabs: TabStripCom, list: List });

	override onShow() {
		super.onShow();
		const { tabs, list } = this.com;
		Msg.CG_JJC_LADDER_LOG();
		tabs.open(this, {
			tabs: () => [{ id: "own" }, { id: "best" }],
			changed: [LadderData.changed],
			onChosen: () => list.scrollTo(0),
			draw: ({ id }) => list.setRows(LadderData.logs?.[id]),
		});
	}
}
