import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { chestAt } from "../comPrefab/Unwrapping";
import { BoxBarCom } from "../event/BoxBarCom";
import { GoalRowCom } from "../event/GoalRowCom";
import { leaveFor } from "../event/leaveFor";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

/** The event's tasks, and boxes for the number of tasks whose rewards the player has claimed. */
export class NewHeroComingRenWuPanelCom extends View({ boxes: BoxBarCom, list: List }) {
	show([tasks, boxes, actId]: Answer<"GC_ABS_ACT_EXCLUSIVE_TASK_QUERY">) {
		const rows = tasks.map(({ id, state, desc, nowCnt, maxCnt, item, panelID }) => ({
			id,
			isReached: nowCnt >= maxCnt,
			isClaimed: state === 1,
			text: desc,
			progress: nowCnt,
			need: maxCnt,
			items: item.slice(0, 1),
			panelID,
			open: () => leaveFor("NewHeroComingPanel", panelID),
			claimText: "提交",
			claim: () => Msg.CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK(id, actId),
		}));
		this.list.setRows(
			rows.sort((a, b) => claimableFirst(a, b) || a.id - b.id),
			GoalRowCom,
		);
		const stops = boxes.map(({ id, state, needCnt, item }, i) => {
			const goal = goalOf(state);
			return {
				...goal,
				need: needCnt,
				items: item,
				picture: `image/com/DrawCard/bx_icon_0${2 + Math.min(2, i >> 1)}${goal.isClaimed ? "" : "a"}`,
				wrapping: chestAt(i),
				claim: () => Msg.CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX(id, actId),
				preview: () => PanelManager.show("ActiveRewardPreviewPanel", { receiveStatu: goal.isClaimed, itemList: item }),
			};
		});
		this.boxes.show(rows.filter(({ isClaimed }) => isClaimed).length, stops);
	}
}
