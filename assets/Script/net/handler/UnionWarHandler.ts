import { Queries } from "../../core/Queries";
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { GuildWarData } from "../../ui/guildWar/GuildWarData";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import { Countdown } from "../../utils/Countdown";
import type { Handlers } from "../MsgHandler";

export const UnionWarHandler: Handlers = {
	GC_UNION_WAR_TIME(_state, seconds) {
		RequestTracker.pingAnswered();
		CountdownData.setGhzTime(seconds);
	},
	GC_UNION_WAR_QUERY(attacker, defender, best, seconds, cnt, maxCnt) {
		GuildWarData.set({ hall: { attacker, defender, best, time: Countdown.in(seconds), cnt, maxCnt } });
		// Invalidate the data of the screens, because the server also sends this message when somebody has attacked.
		Queries.invalidate();
	},
	GC_UNION_WAR_STATE(actState, isWon) {
		const before = GuildWarData.answers.state;
		GuildWarData.set({ state: { actState, isWon: isWon === 1 } });
		// Invalidate the data of the screens when a war has begun or ended.
		if (before && before.actState !== actState) Queries.invalidate();
	},
	GC_UNION_WAR_BUFF: (buffLv, maxBuff, nowAttr, nextAttr) =>
		GuildWarData.set({ buff: { buffLv, maxBuff, nowAttr, nextAttr } }),
	GC_UNION_WAR_RED: (...dots) => GuildWarData.set({ dots }),

	GC_UNION_WAR_INFO(uuid, unionUuid, _index, _star, feixuCnt, defendCnt, zhandouli, list, diffList) {
		GuildWarData.set({ stronghold: { uuid, unionUuid, feixuCnt, defendCnt, zhandouli, list, diffList } });
		if (PanelManager.takeRequest("GuildWarFight")) PanelManager.show("GuildWarFight");
	},
	GC_UNION_WAR_DEFLOG(zhandouli, heroList, logList) {
		GuildWarData.set({ defence: { zhandouli, heroList, logList } });
		if (PanelManager.takeRequest("GuildWardefencerecord")) PanelManager.show("GuildWardefencerecord");
	},

	GC_UNION_WAR_ATKLOG: (lines, kind) => GuildWarData.set({ log: { kind, lines } }),
	GC_UNION_WAR_MATCH: (pairings) => GuildWarData.set({ pairings }),
	GC_UNION_WAR_RANK: (ranking) => GuildWarData.set({ ranking }),
	GC_UNION_WAR_RANK_REWARD: (tiers) => GuildWarData.set({ tiers }),
	GC_UNION_WAR_BOX: (isWin, seconds, list) =>
		GuildWarData.set({ chests: { isWin: isWin === 1, time: Countdown.in(seconds), list } }),
	GC_UNION_WAR_CHENGJIU: (kind, list) => GuildWarData.set({ goals: { kind, list } }),
	GC_UNION_WAR_SHOP_QUERY: (_page, _coins, seconds, level, wares) =>
		GuildWarData.set({ shop: { restock: Countdown.in(seconds), level, wares } }),

	// These three handlers do nothing, because the server also sends the changed pages.
	GC_UNION_WAR_BOX_GET() {},
	GC_UNION_WAR_CHENGJIU_GET() {},
	GC_UNION_WAR_SHOP_BUY() {},
};
