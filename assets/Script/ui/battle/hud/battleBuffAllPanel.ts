/*
 * Takes a picture of both teams from `BattleManager` and hands it to the view, which adds the rows
 * over time while the battle goes on. In the lair, the first foe is shown as a boss instead of a
 * list.
 */
import { CombatType } from "../../../configs/CombatType";
import { Script } from "../../../core/Script";
import { PanelManager } from "../../../manager/PanelManager";
import { BattleManager } from "../../../module/battle/BattleManager";
import { TipsPanel } from "../../component/TipsPanel";
import { BattleData } from "../BattleData";
import { battleBuffAllCom } from "./battleBuffAllCom";
import type { Glimpse } from "./battleBuffItemCom";

/**
 * Puts the values into a new object, so a row that is added later still shows the health from the
 * opening.
 */
const glimpse = ({ data, hp, bufferDatas }: Glimpse) => ({ data, hp, bufferDatas });

/** Shows both teams with their buffs, as they were when the window opened. */
export class battleBuffAllPanel extends TipsPanel {
	override preUrl = "Prefab/Battle/battleBuffAllPre";
	override view = battleBuffAllCom;

	override onShow() {
		const { shown } = BattleData;
		if (!shown) return this.dismiss();
		super.onShow();
		const [own, foes] = [BattleManager.atkRoleList.map(glimpse), BattleManager.defRoleList.map(glimpse)];
		const boss = shown.type === CombatType.lair ? foes.at(0) : undefined;
		this.com.showSides(shown.atkName, shown.defName, boss);
		// The boss is already drawn by `showSides`, so the foes' list stays empty.
		Script.run(this, (script) => this.com.showTeams(script, own, boss ? [] : foes));
	}

	override onLeave() {
		// The tip is opened from this window and must not outlast it.
		PanelManager.close("BattleBuffTipPanel");
	}
}
