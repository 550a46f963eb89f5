import { Timer, timer } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { Sight } from "../component/Sight";
import { BLINK_TIME } from "./guideBlinkCom";
import { guideCom } from "./guideCom";
import { guideManage } from "./guideManage";
import { GUIDE_BODY, speaker } from "./speaker";

/** A second tap must not carry off a line unread. */
const READING_TIME = 350;
/** Any step can be skipped once its control has been missing for so long. */
const PATIENCE = 3000;

const isUnderWindow = () =>
	Sight.panels.some((panel) => panel.isBlockInputEvents && panel.zIndexPanel > ZIndexPanel.topuiLayer);

/**
 * The novice guide. "showTalk" is a speech and "clickany" a word on a control: any touch goes on. "click" lets only
 * that control be pressed; without a path it waits until the player has closed the step's panel.
 * A step's `sound` is the kind of voice with which the speaker begins it.
 */
export class guidePanel extends Panel {
	override preUrl = "Prefab/guide/guidePrefab";
	override view = guideCom;
	override zIndexPanel = ZIndexPanel.guideLayer;
	override effectType = EffectType.fade;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;
	#isRead = false;

	override onShow() {
		super.onShow();
		const { com } = this;
		const { step, behavior } = guideManage;
		if (!step) return this.directClose();
		const [kind, panel, path = ""] = behavior;
		const finish = () => guideManage.stepfinish(step.id);
		const isPress = kind === "click";
		const awaitsClose = isPress && !path;
		const body = step.heroLhID || GUIDE_BODY;
		const blinks = guideManage.blinkStepId.includes(step.id);

		com.blink.active = blinks;
		com.words.string = step.content;
		com.clickMask.active = com.goOn.active = !isPress;
		com.pointer.shou.active = isPress;
		com.pointer.pointAt(Number(panel), path, isPress ? finish : undefined, step);
		this.#isRead = false;
		this.after(blinks ? BLINK_TIME : READING_TIME, () => (this.#isRead = true));
		if (kind === "showTalk") this.#showSpeaker(body);
		MySoundManager.playHeroSound(body, step.sound);
		if (awaitsClose) this.watch(Panel.changed, () => PanelManager.getPanelOpen(Number(panel)) || finish());

		let seenAt = Timer.currentTime;
		const follow = () => {
			if (!isPress || awaitsClose || com.pointer.shouzhi.active || isUnderWindow()) seenAt = Timer.currentTime;
			com.shouziMask.active = true;
			com.light(com.pointer.shouzhi.active ? com.pointer.shouzhi : undefined, step.dialog);
			// A control that is missing or covered can't be pressed: the guide steps back until it can.
			const stepsBack = isPress && !com.pointer.isReachable;
			com.shouziMask.active = com.pointer.node.drawn = !stepsBack;
			com.skipBtn.active = stepsBack ? Timer.currentTime - seenAt > PATIENCE : step.skip === 1;
			com.talk.active = !stepsBack && step.content !== "";
		};
		this.updateLayout();
		follow();
		const following = timer.frameLoop(1, this, follow);
		this.own(() => following.stop());
	}

	goOn() {
		if (this.#isRead) guideManage.stepfinish();
	}

	skip() {
		guideManage.skip();
	}

	#showSpeaker(body: string) {
		const portrait = this.com.meizilh.addChild(speaker(body, 1));
		this.own(() => portrait.dispose());
	}
}
