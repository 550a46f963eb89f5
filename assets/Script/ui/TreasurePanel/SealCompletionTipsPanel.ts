/*
 * Shows a notice with the medal of the chapter in `groupID`, which must be set before the panel is
 * shown.
 */
import { Sprite } from "#engine";
import { NoticePanel } from "../component/NoticePanel";
import { medalOf } from "./TreasureDefine";

export class SealCompletionTipsPanel extends NoticePanel {
	override preUrl = "Prefab/TreasurePanel/SealCompletionTipsPre";
	groupID = 1;

	override onShow() {
		super.onShow();
		this.ui.get("medal", Sprite).path = medalOf(this.groupID);
	}
}
