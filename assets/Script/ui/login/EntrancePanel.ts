import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { MySoundManager } from "../../manager/MySoundManager";
import { Panel } from "../component/Panel";
import { TipsPanel } from "../component/TipsPanel";
import { LoadingPanelNode } from "../loading/LoadingPanelNode";
import { applyEditionLook } from "./editionLook";

/** A login screen. It closes the loading screen when it opens, and releases its own pictures when it closes. */
export class EntrancePanel extends Panel {
	override zIndexPanel = ZIndexPanel.loadingLayer;
	override isplaydefultMusic = false;
	override delaysPopups = true;

	override onShow() {
		super.onShow();
		MySoundManager.playMusic("loading");
		LoadingPanelNode.instance.hideProgess();
		applyEditionLook(this.ui, "loginBg");
	}

	override onLeave() {
		MassLoader.clearRes(this.preUrl);
	}
}

/** A pop-up in front of the loading and login screens. */
export class EntrancePopup extends TipsPanel {
	override zIndexPanel = ZIndexPanel.loadingLayer;
	override isplaydefultMusic = false;

	constructor() {
		super();
		this.zIndex = PanelOrder.dialog;
	}
}
