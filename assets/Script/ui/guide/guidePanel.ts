import { Timer, timer } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { ScreenStack } from "../component/ScreenStack";
import { AlertManege } from "../Tips/AlertManege";
import { guideCom } from "./guideCom";
import { guideManage } from "./guideManage";
import { GUIDE_BODY, speaker } from "./speaker";

/** In milliseconds. Taps are ignored for this time, so that a double tap doesn't skip a text unread. */
const READING_TIME = 350;
/**
 * The path of the button that closes the results of a summon. If a step needs the navigation bar, which these results
 * hide, the guide first points at this button, but only after it has been visible for `SHOW_TIME` milliseconds.
 */
const CARDS_BACK = "DrawMainPanel/btnbackNode";
const SHOW_TIME = 6000;
/**
 * In milliseconds. If a screen has been open for this time without the step's control, the guide goes on as if the
 * player had pressed it.
 */
const MISSING_TIMEOUT = 700;

const isUnderWindow = () =>
	// The guide is invisible while a black cover hides a scene change.
	Global.guideLayer.opacity === 0 ||
	ScreenStack.visiblePanels.some((panel) => panel.isBlockInputEvents && panel.zIndexPanel > ZIndexPanel.topuiLayer);

/**
 * Shows the lessons for new players. A step's `behavior` begins with "showTalk" for a speech, "clickany" for a text
 * about a control, or "click" for a control that the player has to press. "click" without a path waits until he has
 * closed the panel. `sound` is the kind of voice line that is played, or 0 for none.
 */
export class guidePanel extends Panel {
	override preUrl = "Prefab/guide/guidePrefab";
	override view = guideCom;
	override zIndexPanel = ZIndexPanel.guideLayer;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;
	/** Since when the step's text has been visible. */
	#saysSince = 0;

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

		com.blink.active = guideManage.blinkStepId.includes(step.id);
		// Some steps begin with closed eyes that cover the stage. Don't fade them in, because the stage would be visible
		// through them.
		this.effectType = com.blink.active ? EffectType.none : EffectType.fade;
		com.words.string = step.content;
		com.talk.active = step.content !== "";
		com.goOn.active = !isPress;
		com.pointer.shou.active = isPress;
		const isTab = path.startsWith("DaohangPanel/btn");
		let hasBar = true;
		const point = () => {
			const isWay = isTab && !hasBar;
			com.pointer.pointAt(Number(panel), isWay ? CARDS_BACK : path, isPress && !isWay ? finish : undefined, step);
		};
		point();
		this.#saysSince = Timer.currentTime;
		if (kind === "showTalk") this.#showSpeaker(body);
		MySoundManager.playHeroSound(body, step.sound);
		if (awaitsClose) this.watch(ScreenStack.changed, () => PanelManager.getPanelOpen(Number(panel)) || finish());

		const home = isPress && path ? PanelManager.getPanel(Number(panel)) : null;
		let seenAt = Timer.currentTime;
		let shownAt = 0;
		const follow = () => {
			const { pointer, skipBtn, shouziMask, talk, clickMask, meizilh } = com;
			if (isTab && hasBar === ScreenStack.hides("bar")) {
				hasBar = !hasBar;
				point();
			}
			shouziMask.active = true;
			com.light(pointer.shouzhi.active ? pointer.shouzhi : undefined, step.dialog);
			if (hasBar || !pointer.isReachable) shownAt = Timer.currentTime;
			const isShow = !hasBar && Timer.currentTime - shownAt < SHOW_TIME;
			const rests = guideManage.isPaused || isShow || (isPress ? !pointer.isReachable : isUnderWindow());
			if (rests || Global.guideLayer.opacity < 255) this.#saysSince = Timer.currentTime;
			shouziMask.active = pointer.node.drawn = meizilh.active = !rests;
			skipBtn.active = !rests && step.skip === 1;
			talk.drawn = !rests;
			clickMask.active = !rests && !isPress;
			const mayCome = !home?.isOpened || isUnderWindow() || Tap.isAnyPending;
			if (pointer.target || mayCome || guideManage.isPaused) seenAt = Timer.currentTime;
			if (Timer.currentTime - seenAt > MISSING_TIMEOUT) finish();
		};
		this.updateLayout();
		follow();
		const following = timer.frameLoop(1, this, follow);
		this.own(() => following.stop());
	}

	goOn() {
		const isRead = !this.com.blink.active && Timer.currentTime - this.#saysSince >= READING_TIME;
		if (isRead) guideManage.stepfinish();
	}

	skip() {
		AlertManege.confirm("要跳过引导吗？之后跟着红点走就好。", [], () => guideManage.skip());
	}

	#showSpeaker(body: string) {
		const portrait = this.com.meizilh.addChild(speaker(body, 1));
		this.own(() => portrait.dispose());
	}
}
