import { View } from "#engine";
import { Msg } from "../../net/Msg";
import type { ItemData, JJC_RECORD } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { LeagueData } from "./LeagueData";
import { LeagueRecordCom } from "./LeagueRecordCom";

export class guanjunRecordPanel extends ListPanel<JJC_RECORD> {
	override preUrl = "Prefab/JingjiPrefab/guanjunRecordPre";
	override changed = LeagueData.changed;
	draw = LeagueRecordCom;
	rows = () => LeagueData.records;

	override request() {
		LeagueData.set({ records: undefined });
		Msg.CG_JJC_RECORD_QUERY();
	}

	override onLeave() {
		LeagueData.isShowRecordHongDian(false);
	}
}

/** Shows the contents of a chest. */
export class baoxiangTipsPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/baoxiangTipsPre";
	override view = View({ prizes: ItemRowCom });
	items: readonly ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.prizes.show(this.items);
	}
}
