import { PanelId } from "../../configs/PanelDefine";
import { Queries } from "../../core/Queries";
import { storeLeagueResult } from "../../manager/battleResults";
import { PanelManager } from "../../manager/PanelManager";
import { ArenaData } from "../../ui/arena/ArenaData";
import { LeagueData } from "../../ui/arena/LeagueData";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import type { Handlers } from "../MsgHandler";

export const JjcHandler: Handlers = {
	GC_JJC_AFTER_FIGHT(result, atkPoint, atkPointChange, atkRole, defRole, defPoint, defPointChange, items, double) {
		const points = { atkPoint, atkPointChange, defPoint, defPointChange };
		storeLeagueResult({ afterFight: { result, atkRole, defRole, ...points, items, double: !!double } });
		Queries.invalidate();
	},

	// Opens the screen only on request, because the server also sends this message when the player has claimed a
	// reward.
	GC_JJC_QUERY(...page) {
		LeagueData.GC_JJC_QUERY(...page);
		if (PanelManager.takeRequest("guanjunPanel") && !PanelManager.isInSight("guanjunPanel"))
			PanelManager.show("guanjunPanel");
	},
	GC_JJC_TARGET_FIND: (opponents) => LeagueData.set({ opponents }),
	GC_JJC_RECORD_QUERY: (records) => LeagueData.set({ records }),
	GC_JJC_DAY_REWARD_QUERY: (...prizes) => LeagueData.GC_JJC_DAY_REWARD_QUERY(...prizes),
	GC_JJC_CHAMPION_BILLBOARD_QUERY: (rank_data, own, dots) => LeagueData.set({ rank_data, own, dots }),
	GC_JJC_CHAMPION_WORSHIP: (count) => LeagueData.GC_JJC_CHAMPION_WORSHIP(count),
	GC_JJC_CHAMPION_BE_CHALLENGE: Queries.invalidate,

	GC_JJC_ACT_LIST(activities, doubleLeft, likes) {
		const [, king] = activities;
		ArenaData.GC_JJC_ACT_LIST(activities, doubleLeft, likes);
		// Invalidate the data of the screens: the server also sends this message at the start of each day, and when a
		// tournament begins or ends.
		Queries.invalidate();
		if (king?.state) CountdownData.setWangZheTime(king.leftTime);
	},

	GC_JJC_MIDDLE_ACT_LIST(activities) {
		for (const { panelID, leftTime, state } of activities)
			if (panelID === PanelId.ladder) CountdownData.setTiantiTime(leftTime, state);
		// Invalidate the data of the screens, because the server also sends this message at the start of each day.
		Queries.invalidate();
	},
};
