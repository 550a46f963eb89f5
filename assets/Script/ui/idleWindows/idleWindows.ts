// The idle stage's pop-ups. Each is drawn by the component of its prefab.
import { Stage } from "#engine";
import { TipsPanel } from "../component/TipsPanel";
import { GuajiTimeRewardCom } from "./GuajiTimeRewardCom";

const READING_TIME = 5000;

export class GuajiTimeRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiTimeRewardPre";
	override view = GuajiTimeRewardCom;

	override onShow() {
		super.onShow();
		this.present((script) => this.com.empty(script));
	}
}

export class GuajiSaodangPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiSaodangPre";
}

export class GuajiSaodangRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiSaodangRewardPre";
	override musicwindows = "get" as const;
}

export class GuajiTgRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiTgRewardPre";
}

export class GuajizhanbaoPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajizhanbaoPre";
}

/**
 * Opens without a tap when the income rates have risen, so it doesn't block touches. It closes at the next touch, or
 * after a few seconds.
 */
export class GuajiupPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiupPre";
	override musicwindows = "ZbUp" as const;
	override blackMask = false;
	override isBlockInputEvents = false;

	override onShow() {
		super.onShow();
		const leave = () => this.close();
		this.after(READING_TIME, leave);
		Stage.scene.on("touchstart", leave, this, true);
		this.own(() => Stage.scene.off("touchstart", leave, this, true));
	}
}
