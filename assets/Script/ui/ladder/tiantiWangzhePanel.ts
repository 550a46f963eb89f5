import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { LadderData } from "./LadderData";
import { tiantiWangzheCom } from "./tiantiWangzheCom";

export class tiantiWangzhePanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/tianti/tiantiWangzhePanel";
	override view = tiantiWangzheCom;

	override onShow() {
		super.onShow();
		Msg.CG_JJC_LADDER_MOBAI_QUERY();
		this.watch(LadderData.changed, () => this.com.show(LadderData.kings));
	}
}
