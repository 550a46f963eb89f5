import { PanelManager } from "../../manager/PanelManager";
import { BattleWorldMap } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { WorldMapData } from "./WorldMapData";
import { WorldTgMapCom } from "./WorldTgMapCom";

export class WorldTgMapPanel extends TipsPanel {
	override preUrl = "Prefab/guajiPanel/WorldtgMapPre";
	override view = WorldTgMapCom;
	chapter = BattleWorldMap.of({});

	override onShow() {
		super.onShow();
		this.com.show(this.chapter);
		this.com.go.active = this.chapter === WorldMapData.chapters?.[WorldMapData.current];
	}

	go() {
		PanelManager.call("WorldMapPanel", "back");
	}
}
