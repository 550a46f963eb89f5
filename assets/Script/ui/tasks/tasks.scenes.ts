import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

/** Developer commands that count towards daily tasks and finish some of them. */
const finishedTasks = ["count 2 2", "count 3 1", "count 5 3", "count 12 1"];
const claim = ["DailyTaskPre/list/#0/领取", ...closeReward];

export const scenes: Scenes = {
	daily: { way: ["task"], shows: ["TaskPanel/登录1天", "TaskPanel/前往"], busy: [{ drag: "list", by: [0, 300] }] },
	claimed: { gm: finishedTasks, way: ["task", ...claim, ...claim], shows: "boxes/points/20" },
	box: { from: "daily", way: ["boxes/stop4/box"], shows: "ActiveRewardPreviewPanel" },
	reached: { way: [{ gm: "count 12 1" }], shows: "TaskCompletionTipsPanel/召唤1次", rest: 600 },
	trials: { gm: ["level 34", "heroes 12"], way: ["task", "历练"], shows: "TaskPanel/list/#0/领取" },
	calendar: { gm: ["level 13"], way: ["task", "活动日历"], shows: "day1/今天" },
	event: { from: "calendar", way: ["day3/公会战"], shows: "ActivityDetailsPanel/周一 周三 周五" },
	welfareDay: { gm: ["level 16"], way: [() => PanelManager.openWelfareDayPanel()], shows: "今天：悬赏双倍" },
};
