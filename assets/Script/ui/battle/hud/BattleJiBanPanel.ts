import { TipsPanel } from "../../component/TipsPanel";
import { BattleData } from "../BattleData";
import { BattleJiBanPanelCom } from "./BattleJiBanPanelCom";

/** Shows the bonds of one side of the battle. A bond is a bonus for having certain heroes in the line-up. */
export class BattleJiBanPanel extends TipsPanel {
	override preUrl = "Prefab/Battle/BattleJiBanPre";
	override view = BattleJiBanPanelCom;
	isSelf = true;

	override onShow() {
		const { shown } = BattleData;
		if (!shown) return this.dismiss();
		super.onShow();
		if (this.isSelf) this.com.show(shown.atkName, shown.atkJibanDesc);
		else this.com.show(shown.defName, shown.defJibanDesc);
	}
}
