import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { BattleData } from "../battle/BattleData";
import { gotoPanelAfterPose } from "../battle/battleEnd";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";

/** The ways into the relics and out of them. */
export const yjtTreasureManage = {
	/** The player has asked to come in, so the next state opens a screen. */
	isClickYj: false,
	/** The run has ended while the player was in it: the way back leads to the islands. */
	isReset: false,

	enter(): void {
		// Who has left the last fight by a tab is on the islands already.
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

	/** A won fight has no panel: after the winners' cheer the board comes back. */
	battleEnd: gotoPanelAfterPose,
};
