import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { DailyTaskData, DailyTaskHuoYueBox } from "../../net/NetData";
import { type Box, BoxBarCom } from "../event/BoxBarCom";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { TaskData } from "./TaskData";

const rowOf = ({ taskID, desc, finishCnt, maxCnt, itemData, isGet, jump }: DailyTaskData): GoalRow => ({
	...goalOf(isGet, finishCnt, maxCnt),
	text: desc,
	progress: finishCnt,
	need: maxCnt,
	items: itemData,
	panelID: jump,
	claim: () => Msg.CG_DAILYTASK_GET_REWARD(taskID),
});

const boxOf = ({ boxID, needHuoYue, items, isGet }: DailyTaskHuoYueBox, points: number): Box => ({
	...goalOf(isGet, points, needHuoYue),
	need: needHuoYue,
	items,
	claim: () => Msg.CG_DAILYTASK_GET_HUOYUEBOX(boxID),
	preview: () =>
		PanelManager.show("ActiveRewardPreviewPanel", { itemList: items, receiveStatu: goalOf(isGet).isClaimed }),
});

export class DailyTaskCom extends View({ boxes: BoxBarCom, list: List }) {
	override onEnable() {
		this.watch(TaskData.changed, () => {
			const { daily } = TaskData;
			if (!daily) return;
			const { tasks, boxes, points } = daily;
			this.boxes.show(
				points,
				boxes.map((box) => boxOf(box, points)),
			);
			this.list.setRows(tasks.map(rowOf).sort(claimableFirst), GoalRowCom);
		});
		this.list.scrollTo(0);
	}
}
