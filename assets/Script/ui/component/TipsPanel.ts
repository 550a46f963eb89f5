import { ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";

/** A pop-up: it grows out of a dark mask, and a touch on the mask closes it. */
export class TipsPanel extends Panel {
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.pop;
	override blackMask = true;
}
