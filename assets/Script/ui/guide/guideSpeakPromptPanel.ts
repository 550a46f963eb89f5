import { type Node, Tween } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Ticker } from "../../core/ticker/Ticker";
import { Global } from "../../Global";
import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { Reservation } from "../component/PanelLogic";
import { guideSpeakPromptCom } from "./guideSpeakPromptCom";
import { GUIDE_BODY, speaker } from "./speaker";

const PATIENCE = 200;
const isPopUp = (node: Node) => node instanceof Reservation || (node instanceof Panel && node.isBlockInputEvents);

/** The guide slides in to say that there are scrolls for ten summons. */
export class guideSpeakPromptPanel extends Panel {
	override preUrl = "Prefab/guide/guideSpeakPromptPrefab";
	override staysOpen = true;
	override view = guideSpeakPromptCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	override blackMask = true;
	override maskopacity = 150;
	override isshowblackText = false;
	heroLhId = GUIDE_BODY;
	readonly #place: Reservation = new Reservation(() => Ticker.timer.clearAll(this.#place));

	/** The scrolls arrive just before the pop-up that shows them: she lets it, or a fight, have its turn. */
	openWhenFree() {
		const layer = Global.broadcastLayer;
		if (this.#place.parent) return;
		layer.addChild(this.#place);
		Ticker.timer.timerLoop(PATIENCE, this.#place, () => {
			if (PanelManager.isInSight("BattleMap")) return;
			if (layer.children.some((node) => node !== this.#place && isPopUp(node))) return;
			this.#place.removeFromParent();
			this.open();
		});
	}

	override onfrist() {
		this.ui.on("touchend", this.close, this);
	}

	override onShow() {
		super.onShow();
		const portrait = this.com.meizilh.addChild(speaker(this.heroLhId, 1.1));
		this.own(() => portrait.dispose());
		Object.assign(portrait, { x: -725, y: 32, opacity: 0 });
		Tween.to(portrait, { opacity: 255, x: -326 }, 500, "sineIn");
	}
}
