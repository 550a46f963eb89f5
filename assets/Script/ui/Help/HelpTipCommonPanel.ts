import { clamp, type Point, Stage } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { TipsPanel } from "../component/TipsPanel";
import { HelpTipCommonCom } from "./HelpTipCommonCom";

const MAX_TEXT_HEIGHT = 450;
const MARGIN = 24;
const BESIDE = 200;
/** In pixels: the space for the title above the scrolling text, and for the frame below it. */
const [ABOVE, BELOW] = [56, 16];

/** A short help text beside its button, on the side that is nearer to the middle of the screen. */
export class HelpTipCommonPanel extends TipsPanel {
	override preUrl = "Prefab/Help/HelpTipCommonPre";
	override view = HelpTipCommonCom;
	override blackMask = false;
	title = "";
	text = "";
	pos: Point = { x: 0, y: 0 };

	openHelpTip(title: string, text: string, pos: Point) {
		Object.assign(this, { title, text, pos }).open();
	}

	override onfrist() {
		this.com.closeBtn.on("touchend", this.close, this);
	}

	override onShow() {
		super.onShow();
		this.zIndex = PanelOrder.aboveReward;
		const { title, contentRichText: text, scrollView } = this.com;
		title.string = this.title;
		text.string = this.text;
		this.updateLayout();

		const height = Math.min(text.node.height, MAX_TEXT_HEIGHT) + MARGIN;
		const room = (Stage.height - height) / 2;
		const { x, y } = this.toLocal(this.pos);
		this.ui.get("scrollView").setBox({
			height,
			x: x > 0 ? x - BESIDE : x + BESIDE,
			y: clamp(y, BELOW - room, room - ABOVE),
		});
		scrollView.scrollToTop();
	}
}
