/*
 * Stores the ladder's state, logs, board and rewards in LadderData, and passes the result of a
 * fight to BattleEndData. The ladder screen opens only on request.
 */
import { Queries } from "../../core/Queries";
import { PanelManager } from "../../manager/PanelManager";
import { BattleEndData } from "../../ui/battleEnd/BattleEndData";
import { LadderData } from "../../ui/ladder/LadderData";
import type { Handlers } from "../MsgHandler";

export const JjcLadderHandler: Handlers = {
	GC_JJC_LADDER_QUERY(data) {
		LadderData.setState(data);
		if (PanelManager.takeRequest("tiantiPanel") && !PanelManager.isInSight("tiantiPanel"))
			PanelManager.show("tiantiPanel");
	},

	GC_JJC_LADDER_AFTER_FIGHT(result, atkPoint, atkPointChange, defPoint, defPointChange, atkRole, defRole, items) {
		const points = { atkPoint, atkPointChange, defPoint, defPointChange };
		// This message has no field for doubled rewards, so double is fixed to false.
		BattleEndData.setLadder({ result, atkRole, defRole, ...points, items, double: false });
		// The fight has changed the points, so data requested before it is out of date.
		Queries.invalidate();
	},

	GC_JJC_LADDER_COMBAT_ONEKEY: (leftCnt) => LadderData.amend({ leftCnt }),

	GC_JJC_LADDER_MOBAI_QUERY: (kings) => LadderData.setKings(kings),

	GC_JJC_LADDER_LOG(own, best) {
		// The logs are assigned before amend(), which also clears their red dot.
		LadderData.logs = { own, best };
		LadderData.amend({ logRed: 0 });
	},

	GC_JJC_LADDER_BOARD(rows, own, rank) {
		// A plain assignment tells no one, so the change must be emitted afterwards.
		LadderData.board = { rows, own, rank };
		LadderData.changed.emit();
	},

	GC_JJC_LADDER_REWARD_QUERY(tiers, rank) {
		LadderData.rewards = { tiers, rank };
		LadderData.changed.emit();
	},
};
