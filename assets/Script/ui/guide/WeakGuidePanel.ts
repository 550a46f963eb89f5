import { type PointerInput, RichText, Stage } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { EffectType } from "../component/PanelEffect";
import { TipsPanel } from "../component/TipsPanel";
import { guideManage } from "./guideManage";
import { beside } from "./speaker";
import { WeakGuideCom } from "./WeakGuideCom";
import { WeakGuideManage } from "./WeakGuideManage";

const LOOK_INTERVAL = 150;
const BUBBLE = "Prefab/guide/guideBubblePre";

/** A hand that only points. Touches go through it, and one elsewhere sends it away, unless it is a talk. */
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
		const [panelId, path] = step ? [Number(behavior[1]), behavior[2] ?? ""] : (WeakGuideManage.hint ?? [0, ""]);
		const done = () => (step ? guideManage.stepfinish(step.id) : this.#endHint());
		const kind = step && behavior[0];
		this.com.pointAt(panelId, path, done, step);

		const bubble = step?.content ? this.#say(step.content, !path, done) : undefined;
		const look = () => {
			this.ui.drawn = this.com.isReachable;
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
			// While a pop-up covers the control, the player has not seen the hand yet.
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

	/** Words that point at no control are ended by a touch on them. */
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
