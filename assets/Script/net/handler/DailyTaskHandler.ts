/*
 * Keeps the daily tasks, activity boxes, trials and timetable in `TaskData`, which the task
 * screens read. A task that has just been completed also brings a popup.
 */
import { PanelManager } from "../../manager/PanelManager";
import { guideManage } from "../../ui/guide/guideManage";
import { TaskData } from "../../ui/tasks/TaskData";
import type { Handlers } from "../MsgHandler";

export const DailyTaskHandler: Handlers = {
	GC_DAILYTASK_QUERY(justReached, tasks, boxes, points) {
		TaskData.GC_DAILYTASK_QUERY(tasks, boxes, points);
		// The server names the task that has advanced, but it counts as completed only when, for
		// example, 3 of 3 are done.
		const task = tasks.find(({ taskID, finishCnt, maxCnt }) => taskID === justReached && finishCnt >= maxCnt);
		if (task && !guideManage.step)
			PanelManager.queuePopup("TaskCompletionTipsPanel", { text: task.desc }, { topic: task.desc });
	},
	GC_DAILYTASK_GET_HUOYUEBOX(id, state) {
		const box = TaskData.daily?.boxes.find(({ boxID }) => boxID === id);
		if (box) box.isGet = state;
		TaskData.changed.emit();
	},
	// Copies the other kinds of trials, so that only the steps of this kind are replaced.
	GC_LILIAN_QUERY: (kind, steps, kinds) => TaskData.set({ kinds, trials: { ...TaskData.trials, [kind]: steps } }),
	GC_ACTTIMETABLE_QUERY: (week) => TaskData.set({ week }),
	GC_ACTTIMETABLE_ACT(id, time, about, items, panelID) {
		TaskData.set({ details: { id, time, about, items, panelID } });
		// The request is taken first, so it is used up even if the task panel is out of sight and
		// the details don't open.
		if (PanelManager.takeRequest("ActivityDetailsPanel") && PanelManager.isInSight("TaskPanel"))
			PanelManager.show("ActivityDetailsPanel");
	},
};
