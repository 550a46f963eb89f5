import { View } from "#engine";
import { System } from "../../configs/SystemDefine";
import { Msg } from "../../net/Msg";
import { type Tab, TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { TaskData } from "./TaskData";

// biome-ignore format: a table
const pages = (): Tab[] => [
	{ id: 0, system: System.tasks, page: "Prefab/tasks/DailyTaskPre", request: Msg.CG_DAILYTASK_QUERY, ready: !!TaskData.daily },
	{ id: 1, system: System.taskTrials, page: "Prefab/tasks/TrialTaskPre", request: () => TaskData.requestTrials(), ready: TaskData.kinds.length > 0 },
	{ id: 2, system: System.timetable, page: "Prefab/tasks/ActivityAlendarPre", request: Msg.CG_ACTTIMETABLE_QUERY, ready: !!TaskData.week },
];

/** Daily tasks, trials and the week's calendar. */
export class TaskPanel extends Panel {
	override preUrl = "Prefab/tasks/TaskPre";
	override view = View({ tabs: TabStripCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	/** The tab to open next time. */
	selectIndex = 0;

	override onShow() {
		super.onShow();
		const { tabs } = this.com;
		tabs.open(this, {
			tabs: pages,
			changed: [TaskData.changed],
			first: this.selectIndex,
		});
		this.selectIndex = 0;
	}
}
