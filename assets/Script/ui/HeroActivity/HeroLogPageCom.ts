import { View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { BoxBarCom } from "../event/BoxBarCom";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

/** The week's goals, and the boxes that open when enough of them have been claimed. */
export class HeroLogPageCom extends View({ boxes: BoxBarCom, list: List }) {
	show([tasks, boxes]: Answer<"GC_ABS_ACT_HERO_LOG_QUERY">, { id: actId }: YunYingFuncNet) {
		const goals = tasks.map(({ id, state, desc, nowCnt, maxCnt, item, panelID }) => ({
			...goalOf(state, nowCnt, maxCnt),
			text: desc,
			progress: nowCnt,
			need: maxCnt,
			items: item,
			panelID,
			claim: () => Msg.CG_ABS_ACT_GET_HERO_LOG_TASK(actId, id),
		}));
		this.list.setRows(goals.sort(claimableFirst), GoalRowCom);
		// A box's id is the number of goals that it needs.
		const stops = boxes.map(({ id, state, item }) => ({
			...goalOf(state),
			need: id,
			items: item,
			claim: () => Msg.CG_ABS_ACT_GET_HERO_LOG_BOX(actId, id),
		}));
		this.boxes.show(goals.filter(({ isClaimed }) => isClaimed).length, stops);
	}
}
