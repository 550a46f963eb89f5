import { Label, View } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";
import { Sight } from "./Sight";

const STAY = 1500;

const isBusy = (notice: NoticePanel) =>
	Sight.hasWindow ||
	Sight.panels.some(({ holdsNotices }) => holdsNotices) ||
	(Panel.shown.find((panel) => panel instanceof NoticePanel) ?? notice) !== notice;

/**
 * A strip between a screen's title and the purse that names a goal just reached, and blocks no touch. A later goal of
 * its kind takes its place. It comes after another kind's, and after whatever fight, show or pop-up the player is at,
 * and gives way to one that begins.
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
		if (isBusy(this)) this.#stopWaiting = Panel.changed.watch(() => this.open());
		else super.open();
	}

	override onShow() {
		super.onShow();
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
		this.watch(Panel.changed, () => {
			if (!isBusy(this) || this.isClosing) return;
			this.dismiss();
			this.open();
		});
	}

	override destroy() {
		this.#stopWaiting?.();
		super.destroy();
	}
}
