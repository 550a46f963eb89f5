/*
 * Shows how long the battle took, as a clock text made from the result's `combatTime`.
 */
import { Label, View } from "#engine";
import type { CombatFinishData } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";

export class BattleWinType7PanelCom extends View({ txtTime: Label }) {
	show({ combatTime }: CombatFinishData) {
		this.txtTime.string = TimeText.toClockHMS(combatTime);
	}
}
