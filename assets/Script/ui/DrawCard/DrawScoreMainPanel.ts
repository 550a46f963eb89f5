import { Label, ProgressBar, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { TipsPanel } from "../component/TipsPanel";
import { DrawCardData } from "./DrawCardData";
import { DrawConstant } from "./DrawConstant";

export class DrawScoreMainPanel extends TipsPanel {
	override preUrl = "Prefab/DrawCard/DrawScorePre";
	override view = View({ progress: ProgressBar, score: Label });

	override onShow() {
		super.onShow();
		this.watch(DrawCardData.changed, () => {
			this.com.progress.progress = Math.min(1, DrawCardData.jifen / DrawConstant.SCORE_1000);
			this.com.score.string = `${DrawCardData.jifen}/${DrawConstant.SCORE_1000}`;
		});
	}

	toExchange() {
		this.close();
		PanelManager.open(PanelId.heroExchange);
	}
}
