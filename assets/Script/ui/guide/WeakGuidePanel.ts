import { type PointerInput, Stage } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { EffectType } from "../component/PanelEffect";
import { TipsPanel } from "../component/TipsPanel";
import { guideManage } from "./guideManage";
import { WeakGuideCom } from "./WeakGuideCom";
import { WeakGuideManage } from "./WeakGuideManage";

const LOOK_INTERVAL = 150;

/** A hand that only points. Touches go through it, and one elsewhere sends it away. */
export class WeakGuidePanel extends TipsPanel {
	override preUrl = "Prefab/guide/WeakGuidePrefab";
	override view = WeakGuideCom;
	override zIndexPanel = ZIndexPanel.guideLayer;
	override effectType = EffectType.fade;
	override blackMask = false;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;

	override onShow() {
		super.onShow();
		const { step, behavior } = guideManage;
		const [panelId, path] = step ? [Number(behavior[1]), behavior[2] ?? ""] : (WeakGuideManage.hint ?? [0, ""]);
		const done = () => (step ? guideManage.stepfinish(step.id) : this.#endHint());
		const anyTouchCounts = !!step && behavior[0] !== "click";
		this.com.pointAt(panelId, path, done, step);

		const look = () => (this.ui.drawn = this.com.isReachable);
		look();
		this.every(LOOK_INTERVAL, look);

		const touched = ({ target }: PointerInput) => {
			if (anyTouchCounts) return done();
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

	#endHint() {
		WeakGuideManage.step = 0;
		this.close();
	}
}
