import { Label, View } from "#engine";
import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "./Panel";
import { EffectType } from "./PanelEffect";
import { Sight } from "./Sight";

const STAY = 2500;

const isFight = ({ name }: Panel) => name === "BattleMap";

/** A strip that names a goal just reached, and blocks no touch. A later goal takes its place. It waits for a fight's end. */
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
		if (Sight.panels.some(isFight)) this.#stopWaiting = Panel.changed.watch(() => this.open());
		else super.open();
	}

	override onShow() {
		super.onShow();
		this.zIndex = PanelOrder.aboveReward;
		this.com.goal.string = this.text;
		this.after(STAY, () => this.close());
	}
}
