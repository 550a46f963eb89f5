import { TipsPanel } from "../component/TipsPanel";
import { ActivityGridPreviewPanelCom, type PreviewedOffer } from "./ActivityGridPreviewPanelCom";

/** Shows the items of a login day or a weekly pack. */
export class ActivityGridPreviewPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/ActivityGridPreviewPre";
	override view = ActivityGridPreviewPanelCom;
	offer?: PreviewedOffer;

	override onShow() {
		super.onShow();
		if (this.offer) this.com.show(this.offer, () => this.close());
	}
}
