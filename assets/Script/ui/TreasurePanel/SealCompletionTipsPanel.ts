import { Label, Sprite, View } from "#engine";
import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { medalOf } from "./TreasureDefine";

const STAY = 2500;

/** A strip that names the goal just reached. A later goal takes its place. */
export class SealCompletionTipsPanel extends Panel {
	override preUrl = "Prefab/TreasurePanel/SealCompletionTipsPre";
	override view = View({ medal: Sprite, goal: Label });
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	override isBlockInputEvents = false;
	override staysOpen = true;
	override isplaydefultMusic = false;
	override musicwindows = "ding" as const;
	groupID = 1;
	text = "";

	override onShow() {
		super.onShow();
		this.zIndex = PanelOrder.aboveReward;
		this.com.medal.path = medalOf(this.groupID);
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
	}
}
