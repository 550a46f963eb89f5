import { PanelOrder } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { TipsPanel } from "../component/TipsPanel";
import { GridData } from "../grid/GridData";
import { TipHeadCom } from "./TipHeadCom";

/** A small pop-up that describes one thing. It opens in front of most other pop-ups, even the one with rewards. */
export class Tip extends TipsPanel {
	override maskopacity = 130;
	override isshowblackText = false;
	override isplaydefultMusic = false;

	constructor() {
		super();
		this.zIndex = PanelOrder.aboveReward;
	}

	protected get head() {
		return this.getonCompent(TipHeadCom);
	}

	/** Closes the tip before `next` opens something else. */
	protected leaveFor(next: () => void) {
		this.close();
		next();
	}
}

/** The tip of something that can be in a bag. */
export class GoodsTip extends Tip {
	data = new GridData();

	showSources() {
		this.leaveFor(() => PanelManager.openTujingPanel(this.data));
	}

	sell() {
		this.leaveFor(() => PanelManager.openSellPanel(this.data));
	}
}
