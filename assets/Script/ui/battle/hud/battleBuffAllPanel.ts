import { CombatConstant } from "../../../configs/CombatConstant";
import { PanelManager } from "../../../manager/PanelManager";
import { BattleManager } from "../../../module/battle/BattleManager";
import { TipsPanel } from "../../component/TipsPanel";
import { BattleData } from "../BattleData";
import { battleBuffAllCom } from "./battleBuffAllCom";
import type { Glimpse } from "./battleBuffItemCom";

const glimpse = ({ data, hp, bufferDatas }: Glimpse) => ({ data, hp, bufferDatas });

/** Both teams with their buffs, as they are at the moment of opening. */
export class battleBuffAllPanel extends TipsPanel {
	override preUrl = "Prefab/Battle/battleBuffAllPre";
	override view = battleBuffAllCom;

	override onShow() {
		const { shown } = BattleData;
		if (!shown) return this.dismiss();
		super.onShow();
		const isBoss = shown.type === CombatConstant.TYPE_COMBAT_TYPE20;
		this.com.showOwn(shown.atkName, BattleManager.atkRoleList.map(glimpse));
		this.com.showFoes(shown.defName, BattleManager.defRoleList.map(glimpse), isBoss);
	}

	override onLeave() {
		PanelManager.close("BattleBuffTipPanel");
	}
}
