import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { DemonTowerWarReportCom } from "./DemonTowerWarReportCom";
import { TowerData } from "./TowerData";

/** Replays of a floor: the latest win, the fastest one, and the one with the lowest power. */
export class DemonTowerWarReportPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/DemonTowerWarReportPre";
	override view = DemonTowerWarReportCom;

	/** Requests the replays of a floor. If there are any, the panel opens with the answer. */
	open2(floor: number) {
		TowerData.recordsOf = floor;
		PanelManager.showOnAnswer("DemonTowerWarReportPanel", () => Msg.CG_HUANGJINGTOWER_QUERY_FIGHT_DATA(floor));
	}

	override onShow() {
		super.onShow();
		this.com.show(TowerData.records, (kind) => {
			PanelManager.close("DemonTowerLvInfoPanel");
			this.close();
			PanelManager.showOnAnswer("BattleMap", () => Msg.CG_HUANGJINGTOWER_READ_VIDEO(TowerData.recordsOf, kind));
		});
	}
}
