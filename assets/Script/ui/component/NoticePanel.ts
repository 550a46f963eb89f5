import { Label, View } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";
import { Sight } from "./Sight";

const STAY = 2500;

const isBusy = () => Sight.hasWindow || Sight.panels.some(({ holdsNotices }) => holdsNotices);

/**
 * A strip that names a goal just reached, and blocks no touch. A later goal takes its place. It comes after whatever
 * fight, show or pop-up the player is at, and gives way to one that begins.
 */
export class NoticePanel extends Panel {
	override view = View({ goal: Label });
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	override isBlockInputEvents = false;
	override staysOpen = true;
	override isplaydefultMusic = false;
	override musicwindows = "ding" as const;
	text = "";
	#stopWaiting?: () => void;

	override open() {
		this.#stopWaiting?.();
		if (isBusy()) this.#stopWaiting = Panel.changed.watch(() => this.open());
		else super.open();
	}

	override onShow() {
		super.onShow();
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
		this.watch(Panel.changed, () => {
			if (!isBusy() || this.isClosing) return;
			this.dismiss();
			this.open();
		});
	}

	override destroy() {
		this.#stopWaiting?.();
		super.destroy();
	}
}
