import { TipsPanel } from "../component/TipsPanel";

/** The referral page in a window of its own. */
export class RecommendedPanel extends TipsPanel {
	override preUrl = "Prefab/referral/ReferralWindowPre";
	override isshowblackText = false;
}
