import { Label, type Node, ProgressBar, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { LiLianTask } from "../../net/NetData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { GoalRowCom } from "../event/GoalRowCom";
import { goalOf } from "../kit/GoalRules";
import { TaskData } from "./TaskData";

function drawTrial(row: Node, { id, taskName, taskDesc, finishCnt, needCnt, items, state, panelID }: LiLianTask) {
	const { kind } = TaskData;
	row.get("medal", Sprite).path = `image/com/tasks/trial${Math.floor(id / 100)}`;
	row.get("step", Label).string = taskName;
	row.getOrAddComponent(GoalRowCom).show({
		...goalOf(state, finishCnt, needCnt),
		text: taskDesc,
		progress: finishCnt,
		need: needCnt,
		items,
		panelID,
		claim: () => Msg.CG_LILIAN_GET(kind, id),
	});
}

/**
 * The trials: long-term tasks with several steps, and a tab for each kind. A trial keeps its place in the list, so that
 * the player can claim its steps one after another.
 */
export class TrialTaskCom extends View({ kinds: TabStripCom, list: List, total: ProgressBar, totalText: Label }) {
	override onEnable() {
		this.kinds.open(this, {
			tabs: () => TaskData.kinds.map((kind) => ({ ...kind, id: kind.taskType, dot: kind.isRed > 0 })),
			changed: [TaskData.changed],
			first: TaskData.kind,
			onChosen: ({ id }) => id !== TaskData.kind && TaskData.requestTrials(id),
			draw: ({ id, finishCnt, needCnt }) => {
				this.list.setRows(TaskData.trials[id], drawTrial);
				this.total.progress = finishCnt / needCnt;
				this.totalText.string = LangManager.getLangArg("已完成 {1}/{2}", [finishCnt, needCnt]);
			},
		});
	}
}
