/*
 * Passes the leaderboard messages on to `RankManage`, which keeps the data. Of a milestone list,
 * the name is dropped.
 */
import { RankManage } from "../../ui/rank/RankManage";
import type { Handlers } from "../MsgHandler";

export const BillboardHandler: Handlers = {
	GC_BILLBOARD_MAINLIST: (leaders) => RankManage.GC_BILLBOARD_MAINLIST(leaders),
	GC_BILLBOARD_QUERY: (...board) => RankManage.GC_BILLBOARD_QUERY(...board),
	GC_BILLBOARD_AIM_LIST: (kind, _name, milestones) => RankManage.GC_BILLBOARD_AIM_LIST(kind, milestones),
	GC_BILLBOARD_AIM_DETAIL: (...pioneers) => RankManage.GC_BILLBOARD_AIM_DETAIL(...pioneers),
};
