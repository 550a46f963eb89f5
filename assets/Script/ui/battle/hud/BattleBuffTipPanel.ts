/*
 * Passes the buffs that its opener puts into `buffs` on to the view at each showing; without them
 * the list is empty.
 */
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { TipsPanel } from "../../component/TipsPanel";
import { BattleBuffTipCom } from "./BattleBuffTipCom";

/** Describes the buffs of one unit. */
export class BattleBuffTipPanel extends TipsPanel {
	override preUrl = "Prefab/Battle/BattleBuffTipPre";
	override view = BattleBuffTipCom;
	buffs: readonly BuffStack[] = [];

	override onShow() {
		super.onShow();
		this.com.show(this.buffs);
	}
}
