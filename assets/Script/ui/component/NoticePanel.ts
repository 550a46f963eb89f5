import { Label, View } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";
import { ScreenStack } from "./ScreenStack";

const STAY = 1500;

/**
 * A strip at the top of the screen that names a goal which the player has just reached. It lets touches through. It
 * closes by itself, or earlier if a battle or a pop-up appears.
 */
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
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
		this.watch(ScreenStack.changed, () => ScreenStack.canShowPopup || this.dismiss());
	}
}
