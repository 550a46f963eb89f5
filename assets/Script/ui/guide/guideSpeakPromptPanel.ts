/*
 * Shows a dimmed prompt with a portrait that slides in from the left, and closes it when the
 * player taps it. Each `onShow` creates a new portrait and registers its disposal with `own`, so
 * that portraits of earlier showings don't pile up in the same node.
 */
import { assign, Tween } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { guideSpeakPromptCom } from "./guideSpeakPromptCom";
import { GUIDE_BODY, speaker } from "./speaker";

/** Tells the player that he has enough scrolls for ten summons. */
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

	override onfrist() {
		this.ui.on("touchend", this.close, this);
	}

	override onShow() {
		super.onShow();
		const portrait = this.com.meizilh.addChild(speaker(this.heroLhId, 1.1));
		this.own(() => portrait.dispose());
		// The tween starts from these values, so they must be set first. The portrait moves 399
		// pixels to the right, from -725 to -326, while it fades in.
		assign(portrait, { x: -725, y: 32, opacity: 0 });
		Tween.to(portrait, { opacity: 255, x: -326 }, 500, "sineIn");
	}
}
