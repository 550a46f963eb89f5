import { Assets } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { MySoundManager } from "../../manager/MySoundManager";
import { Panel } from "../component/Panel";
import { applyEditionLook } from "../login/editionLook";
import { FackProgressCom } from "./FackProgressCom";
import { LoadingCom } from "./LoadingCom";

/** Covers the stage while the common assets load and while the client connects. It is the first panel that opens. */
export class LoadingPanelNode extends Panel {
	declare static readonly instance: LoadingPanelNode;

	override preUrl = "Prefab/loading/LoadingPre";
	override view = LoadingCom;
	override zIndexPanel = ZIndexPanel.loadingLayer;
	override isplaydefultMusic = false;
	override delaysPopups = true;
	readonly #waiting = this.addComponent(FackProgressCom);

	/** Resolves when the panel is visible. Rejects if it can't be loaded. */
	async show() {
		await Assets.load(this.preUrl, "prefab");
		await new Promise((shown) => {
			this.onloadoverCallback = shown;
			this.open();
		});
		this.onloadoverCallback = null;
	}

	override onShow() {
		super.onShow();
		MySoundManager.init();
		MySoundManager.playMusic("loading");
		applyEditionLook(this.ui, "loadingBg");
	}

	override onLeave() {
		MassLoader.clearRes(this.preUrl);
	}

	set tip(text: string) {
		if (this.com) this.com.t1.string = text;
	}

	onprogess(text: string, done: number, total: number) {
		if (!this.isOpened) return this.open();
		this.tip = text;
		this.com.progress = Math.min(done, total) / total;
	}

	/** Moves the bar by itself until `hideProgess` is called. */
	showWaiting(text: string) {
		this.open();
		this.tip = text;
		this.#waiting.show((share) => (this.com.progress = share));
	}

	hideProgess() {
		if (this.#waiting.isShowing) this.#waiting.hide(() => this.close());
		else this.close();
	}
}
