import { clamp } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { TipsPanel } from "../component/TipsPanel";
import { HelpTipRuleCom } from "./HelpTipRuleCom";

const [MIN_HEIGHT, MAX_HEIGHT] = [140, 440];
const MARGIN = 8;

/** Shows the rules of a feature. The box with the text is at most `MAX_HEIGHT` high. A longer text scrolls. */
export class HelpTipRulePanel extends TipsPanel {
	override preUrl = "Prefab/Help/HelpTipRulePre";
	override view = HelpTipRuleCom;
	title = "";

	openHelpTip(title: string, words: string) {
		Object.assign(this, { title, preloadText: words }).open();
	}

	override onShow() {
		super.onShow();
		this.zIndex = PanelOrder.aboveReward;
		const { title, contentNode, well } = this.com;
		title.string = this.title;
		this.com.show(this.preloadText);
		this.updateLayout();
		this.ui.get("well").height = clamp(contentNode.height + MARGIN, MIN_HEIGHT, MAX_HEIGHT);
		well.scrollToTop();
	}
}
