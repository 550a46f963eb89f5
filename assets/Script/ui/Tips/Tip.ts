import { PanelOrder } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { TipsPanel } from "../component/TipsPanel";
import { GridData } from "../grid/GridData";
import { TipHeadCom } from "./TipHeadCom";

/** A small card that tells about one thing. It opens above whatever showed that thing, the reward pop-up too. */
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

	/** For a button that leads elsewhere. */
	protected leaveFor(next: () => void) {
		this.close();
		next();
	}
}

/** The tip of something that can lie in a bag. */
export class GoodsTip extends Tip {
	data = new GridData();

	showSources() {
		this.leaveFor(() => PanelManager.openTujingPanel(this.data));
	}

	sell() {
		this.leaveFor(() => PanelManager.openSellPanel(this.data));
	}
}
