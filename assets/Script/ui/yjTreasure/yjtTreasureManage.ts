import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { BattleData } from "../battle/BattleData";
import { gotoPanelAfterPose } from "../battle/battleEnd";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";

/** Opens and closes the screens of the relics. */
export const yjtTreasureManage = {
	/** Whether the next `GC_YJTREASURE_QUERY` should open a screen, because the player wants to enter the relics. */
	isClickYj: false,
	/** Whether the run has ended while the player was on its board or in one of its fights. */
	isReset: false,

	enter(): void {
		// After the end of a run, lead the player back to the adventure map, unless that is visible already.
		const isWayBack = yjtTreasureManage.isReset && !PanelManager.isInSight("MaoxianMapTopPanel");
		yjtTreasureManage.isReset = false;
		if (isWayBack) yjtTreasureManage.leave();
		else {
			yjtTreasureManage.isClickYj = true;
			PanelManager.showOnAnswer("yjTreasurePanel", Msg.CG_YJTREASURE_QUERY);
		}
	},

	leave(): void {
		for (const name of ["yjTreasurePanel", "yjTreasureMapPanel"] as const) PanelManager.close(name);
		PanelManager.show("MaoxianMapTopPanel");
	},

	onState(): void {
		if (!yjtTreasureManage.isClickYj) return;
		yjtTreasureManage.isClickYj = false;
		if (!PanelManager.isSuperseded("yjTreasurePanel"))
			PanelManager.show(RelicData.team.length > 0 ? "yjTreasureMapPanel" : "yjTreasurePanel");
	},

	onOut(): void {
		const isOnBoard = PanelManager.isInSight("yjTreasureMapPanel");
		yjtTreasureManage.isReset = isOnBoard || BattleData.type === CombatType.relic;
		if (yjtTreasureManage.isReset) toast("本轮探险已结束");
		if (isOnBoard) yjtTreasureManage.enter();
		else PanelManager.close("yjTreasureMapPanel");
	},

	/** After a won fight, there is no result screen: the board returns after the winners' animation. */
	battleEnd: gotoPanelAfterPose,
};
