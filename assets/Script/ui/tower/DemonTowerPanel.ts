import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import { BoardKind } from "../rank/RankRules";
import { DemonTowerCom } from "./DemonTowerCom";
import { TowerData } from "./TowerData";

export class DemonTowerPanel extends Panel {
	override preUrl = "Prefab/tower/DemonTowerPre";
	override view = DemonTowerCom;
	override hides: Panel["hides"] = ["head", "money", "bar"];

	override onShow() {
		super.onShow();
		Msg.CG_HUANGJINGTOWER_QUERY();
		// Request a single floor, too, because only that answer contains `sweepsLeft`.
		TowerData.look(TowerData.floor);
		this.com.forgetPlace();
		this.watch(TowerData.changed, () => this.com.show(TowerData.page, TowerData.info?.sweepsLeft));
	}

	back() {
		PanelManager.openMaoxianUIPanel();
		this.close();
	}

	openRank() {
		PanelManager.openRank(BoardKind.tower, this);
	}

	openRewards() {
		PanelManager.show("DemonTowerRewardPanel");
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_19);
	}
}
