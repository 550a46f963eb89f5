import { Node, View } from "#engine";
import { EffectType } from "../component/PanelEffect";
import { TipsPanel } from "../component/TipsPanel";
import { GUIDE_BODY, speaker } from "../guide/speaker";

/** Explains what the dragon does. */
export class TreasureShGuidePanel extends TipsPanel {
	override preUrl = "Prefab/TreasurePanel/TreasureShGuidePre";
	override view = View({ guide: Node });
	override effectType = EffectType.fade;
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		const portrait = this.com.guide.addChild(speaker(GUIDE_BODY, 1.1));
		this.own(() => portrait.dispose());
	}
}
