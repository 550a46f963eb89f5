import { type PointerInput, RichText, Stage } from "#engine";
import { PanelId, ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { PanelManager } from "../../manager/PanelManager";
import { EffectType } from "../component/PanelEffect";
import { ScreenStack } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { guideManage } from "./guideManage";
import { beside } from "./speaker";
import { WeakGuideCom } from "./WeakGuideCom";
import { WeakGuideManage } from "./WeakGuideManage";

const LOOK_INTERVAL = 150;
/**
 * In milliseconds. If the control has been missing for this time, the hand is dismissed, so that it doesn't delay the
 * other steps. Some icons only exist at certain hours.
 */
const MISSING_TIMEOUT = 2000;
const TAB = "DaohangPanel/btn";
/**
 * The town and the idle stage. While neither of them is open, the hand is hidden if a guide step leads to a tab of the
 * navigation bar.
 */
const hubs = [PanelId.town, PanelId.idle];
const BUBBLE = "Prefab/guide/guideBubblePre";

/**
 * A hand that points at a control and lets all touches through. Usually, a touch elsewhere dismisses it. If the step's
 * `behavior` is "click|PANEL|PATH|TAB|SCREEN", the hand points at that tab of the navigation bar until the screen is
 * open.
 */
export class WeakGuidePanel extends TipsPanel {
	override preUrl = "Prefab/guide/WeakGuidePrefab";
	override view = WeakGuideCom;
	override zIndexPanel = ZIndexPanel.guideLayer;
	override effectType = EffectType.fade;
	override blackMask = false;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;
	override uilist = [{ url: BUBBLE, type: "prefab" as const }];

	override onShow() {
		super.onShow();
		const { step, behavior } = guideManage;
		const [kind, panel, control = "", tab, screen] = behavior;
		const [panelId, path] = step ? [Number(panel), control] : (WeakGuideManage.hint ?? [0, ""]);
		const done = () => (step ? guideManage.stepfinish(step.id) : this.#endHint());
		let aim = "";
		const pointAtNext = () => {
			const isThere = !tab || PanelManager.getPanelOpen(Number(screen));
			const next = isThere ? path : `${TAB}${tab}`;
			if (aim !== next) this.com.pointAt(isThere ? panelId : 0, next, isThere ? done : undefined, step);
			aim = next;
		};

		const bubble = step?.content ? this.#say(step.content, !path, done) : undefined;
		let missedFor = 0;
		const look = () => {
			pointAtNext();
			const leadsAway = aim.startsWith(TAB) && !hubs.some(PanelManager.getPanelOpen);
			// Hide the hand while `GuajiupPanel` is open, which closes by itself.
			this.ui.drawn = this.com.isReachable && !leadsAway && !PanelManager.isOpened("GuajiupPanel");
			const home = PanelManager.getPanel(panelId);
			const isMissing = !!step && !!path && !this.com.target && !!home?.isOpened && !ScreenStack.isCovered(home);
			missedFor = isMissing ? missedFor + LOOK_INTERVAL : 0;
			if (missedFor > MISSING_TIMEOUT) return guideManage.clearall();
			if (!bubble || !path) return;
			bubble.active = this.ui.drawn;
			bubble.updateLayout();
			bubble.position = beside(this.com.shouzhi, bubble);
		};
		look();
		this.every(LOOK_INTERVAL, look);

		const touched = ({ target }: PointerInput) => {
			if (kind === "clickany") return done();
			if (kind === "showTalk") return;
			// Don't dismiss the hand while it is hidden, such as while a pop-up covers the control.
			if (!this.ui.drawn || (this.com.target && target.isBelow(this.com.target))) return;
			if (step) guideManage.clearall();
			else this.#endHint();
		};
		Stage.scene.on("touchstart", touched, this, true);
		this.own(() => Stage.scene.off("touchstart", touched, this, true));
	}

	forceClose() {
		this.directClose();
	}

	/** Shows a text in a speech bubble. If the step has no control, a touch on the bubble ends the step. */
	#say(words: string, standsAlone: boolean, done: () => void) {
		const bubble = this.addChild(MassLoader.instantiate(BUBBLE));
		this.own(() => bubble.destroy());
		bubble.get("words", RichText).string = words;
		bubble.get("goOn").active = standsAlone;
		if (standsAlone) bubble.on("touchend", done);
		return bubble;
	}

	#endHint() {
		WeakGuideManage.step = 0;
		this.close();
	}
}
