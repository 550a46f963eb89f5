/*
 * Feeds the king tournament: its state, matches, bets and boards go to KingData, and the comments
 * to DanmuData. The start, the end and the player's score are announced through queued popups, and
 * a match report opens the statistics window with a way to the replay.
 */
import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { DanmuData } from "../../ui/danmu/DanmuData";
import { KingData } from "../../ui/king/KingData";
import { watchMatch } from "../../ui/king/kingWays";
import type { Handlers } from "../MsgHandler";
import { CombatFinishData } from "../NetData";

export const JjcGodWarHandler: Handlers = {
	GC_JJCGODWAR_QUERY(_1, topThree, _2, _3, state, jieDuan) {
		KingData.setdata(topThree, state, jieDuan);
		// takeRequest() runs first, so the request is used up even if the hall is already in
		// sight. Swapping the two checks would leave it to reopen the hall later.
		if (PanelManager.takeRequest("wangzhehallPre") && !PanelManager.isInSight("wangzhehallPre"))
			PanelManager.show("wangzhehallPre");
	},
	GC_JJCGODWAR_MYMATCH: (teams, state, vestID, isOut) => KingData.mygame(teams, state, vestID, !!isOut, Hero.uuid),
	GC_JJCGODWAR_JINGCAI: (sides, state, yaUuid, jingcaiBi, vestID, _, limit) =>
		KingData.jingcai(sides, state, { yaUuid, jingcaiBi, vestID, limit }),
	GC_JJCGODWAR_PAIWEI_QUERY: (state, rounds) => KingData.top_player(state, rounds),
	GC_JJCGODWAR_MOBAI: (uuid, count) => KingData.liked(uuid, count),
	GC_JJCGODWAR_BOARD_QUERY: (rankList, own) => KingData.set({ board: { rankList, own } }),
	GC_JJCGODWAR_RANK_REWARD: (prizes) => KingData.set({ prizes }),
	GC_JJCGODWAR_RECORD: (records) => KingData.set({ records }),
	GC_JJCGODWAR_JINGCAI_MY: (bets) => KingData.set({ bets }),

	// The two sides come as one list, with self first and target second.
	GC_JJCGODWAR_ZHANBAO(vestID, ret, result, [self, target]) {
		if (PanelManager.isSuperseded("BattleTongjiPane")) return;
		const finish = CombatFinishData.of({ type: CombatType.king, ret, result, self, target });
		// The callback keeps the match id, so the statistics window can start the replay without
		// knowing the tournament.
		PanelManager.openTongji(finish, () => watchMatch(vestID));
	},

	GC_JJCGODWAR_ICON({ state }, prize) {
		KingData.set({ hasBegun: true, cur_state: state });
		// Passed as a function, so that it reads the state when it is called and not when the
		// popup is queued.
		const isRelevant = () => KingData.hasBegun && !PanelManager.isInSight("wangzhehallPre");
		PanelManager.queuePopup("AlertwangzhePanel", { prize }, { isRelevant });
	},
	GC_JJCGODWAR_FINISH(kings, time) {
		// This also makes a start popup that is still queued irrelevant, because its check reads
		// hasBegun.
		KingData.set({ hasBegun: false });
		PanelManager.queuePopup("wangzheFinishPanel", { kings, time });
	},
	GC_JJCGODWAR_RANK_TIP: (myRank, totalFight, winCnt) =>
		PanelManager.queuePopup("wangzhemyscorePanel", { finish_data: { myRank, totalFight, winCnt } }),

	GC_JJCGODWAR_DANMU_QUERY: (price, comments) => DanmuData.GC_JJCGODWAR_DANMU_QUERY(price, comments),
	GC_JJCGODWAR_DANMU_SPEAK: (uuid, desc) => DanmuData.GC_JJCGODWAR_DANMU_SPEAK(uuid, desc),
};
