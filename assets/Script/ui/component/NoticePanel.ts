import { Label, View } from "#engine";
import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";

const STAY = 2500;

/** A strip that names a goal just reached, and blocks no touch. A later goal takes its place. */
export class NoticePanel extends Panel {
	override view = View({ goal: Label });
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	override isBlockInputEvents = false;
	override staysOpen = true;
	override isplaydefultMusic = false;
	override musicwindows = "ding" as const;
	text = "";

	override onShow() {
		super.onShow();
		this.zIndex = PanelOrder.aboveReward;
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
	}
}
