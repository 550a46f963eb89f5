import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { BattleData } from "../battle/BattleData";
import { gotoPanelAfterPose } from "../battle/battleEnd";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";

/** Opens and closes the screens of the relics. */
export const yjtTreasureManage = {
	/** Whether the player wants to enter, so that the server's next message about the run opens a screen. */
	isClickYj: false,
	/** Whether the run has ended while the player was in it. Then he returns to the map with the islands. */
	isReset: false,

	enter(): void {
		// If the player has left the last fight through the navigation bar, the map with the islands is visible already.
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
