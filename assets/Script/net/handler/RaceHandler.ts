import { PanelManager } from "../../manager/PanelManager";
import { keptPages } from "../../ui/event/PageData";
import { RaceData } from "../../ui/races/RaceData";
import type { Handlers } from "../MsgHandler";

export const RaceHandler: Handlers = {
	...keptPages("GC_ABS_XS_REACH_QUERY", "GC_ABS_XS_SINGLE_REACH_QUERY"),
	GC_OPEN_SERVER_REACH_QUERY: (...page) => RaceData.GC_OPEN_SERVER_REACH_QUERY(...page),
	GC_OPEN_SERVER_SINGLE_CHARGE_QUERY: (...page) => RaceData.GC_OPEN_SERVER_SINGLE_CHARGE_QUERY(...page),
	GC_OPEN_SERVER_RANK_QUERY: (...page) => RaceData.GC_OPEN_SERVER_RANK_QUERY(...page),

	GC_OPEN_SERVER_RANK_REWARD_QUERY(type, list) {
		if (!PanelManager.takeRequest("ZVrankPanel") || !PanelManager.isInSight("ZVkaifuPanel")) return;
		PanelManager.show("ZVrankPanel", { server_data: { type, list, ownRank: RaceData.page?.board?.own.rank ?? 0 } });
	},

	GC_ABS_BILLBOARD_QUERY(...board) {
		RaceData.GC_ABS_BILLBOARD_QUERY(...board);
		if (PanelManager.takeRequest("ZVbigrankPanel")) PanelManager.show("ZVbigrankPanel");
	},
};
