import { PanelManager } from "../../manager/PanelManager";
import { ThroneData } from "../../ui/arena/ThroneData";
import type { Handlers } from "../MsgHandler";

export const TheStarsHandler: Handlers = {
	GC_THE_STARS_QUERY(thrones) {
		ThroneData.set({ thrones });
		PanelManager.showAsked("zhanshenPanel");
	},

	GC_THE_STARS_THRONE_QUERY([holder], isKing, attrs, monsterShow, _lv, nowEvolveCnt, rank, needRank) {
		ThroneData.set({ chosen: { holder, isKing, attrs, monsterShow, nowEvolveCnt, rank, needRank } });
		if (PanelManager.isAwaited("zhanshenFightPanel") && PanelManager.isInSight("zhanshenPanel"))
			PanelManager.show("zhanshenFightPanel");
	},

	GC_THE_STARS_RECORD_QUERY: (records) => ThroneData.set({ records }),
};
