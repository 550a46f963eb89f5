import { Queries } from "../../core/Queries";
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { ThroneData } from "../../ui/arena/ThroneData";
import type { Handlers } from "../MsgHandler";

export const TheStarsHandler: Handlers = {
	/**
	 * Opens the screen only on request, because the server also sends this message when another player has taken the
	 * player's throne.
	 */
	GC_THE_STARS_QUERY(thrones) {
		ThroneData.set({ thrones });
		if (PanelManager.takeRequest("zhanshenPanel")) PanelManager.show("zhanshenPanel");
		else Queries.invalidate();
	},

	GC_THE_STARS_THRONE_QUERY([holder], isKing, attrs, monsterShow, _lv, nowEvolveCnt, rank, needRank) {
		if (!RequestTracker.answersLast("CG_THE_STARS_THRONE_QUERY")) return;
		ThroneData.set({ chosen: { holder, isKing, attrs, monsterShow, nowEvolveCnt, rank, needRank } });
		if (PanelManager.takeRequest("zhanshenFightPanel") && PanelManager.isInSight("zhanshenPanel"))
			PanelManager.show("zhanshenFightPanel");
	},

	GC_THE_STARS_RECORD_QUERY: (records) => ThroneData.set({ records }),
};
