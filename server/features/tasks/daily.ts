/*
 * Serves the daily tasks and the boxes that their points open. Tasks and boxes share one period
 * and one opening check, and the boxes take the points of the tasks as their progress, so a
 * claimed task can bring a box within reach. Requests first demand that the system is open, then
 * claim, then answer from the state after the claim. A change to an online player can also push
 * the page unasked.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DailyTaskData, DailyTaskHuoYueBox } from "../../../assets/Script/net/NetData";
import { tasks } from "../../../catalogue";
import { goalWords } from "../../common/eventViews";
import { GoalState, goals } from "../../common/goals";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { rewardList } from "../items/itemData";
import { demandOpen, isOpen } from "../town/systems";

const terms = { period: today, isOpen: (player: Player) => isOpen(player, System.tasks) };
export const dailyTasks = goals("daily tasks", tasks.daily, terms);
/**
 * The boxes need `dailyTasks.points`, so the tasks must be declared first.
 */
const boxes = goals("daily boxes", tasks.boxes, { ...terms, progress: dailyTasks.points });

/**
 * `justReached` is the id of the task to announce. The answers to requests leave it at 0, which
 * announces none.
 */
function page(player: Player, justReached = 0) {
	const rows = dailyTasks.list(player).map((task) => {
		const { id, progress, need, state, reward } = task;
		const { desc, panelID } = goalWords(task);
		const itemData = rewardList(reward);
		return DailyTaskData.of({
			taskID: id,
			desc,
			itemData,
			finishCnt: progress,
			maxCnt: need,
			isGet: state,
			jump: panelID,
		});
	});
	const stops = boxes
		.list(player)
		.map(({ id, need, state, reward }) =>
			DailyTaskHuoYueBox.of({ boxID: id, needHuoYue: need, isGet: state, items: rewardList(reward) }),
		);
	return message("GC_DAILYTASK_QUERY", justReached, rows, stops, dailyTasks.points(player));
}

export const dailyTasksFeature: Feature = {
	dots: { [System.tasks]: (player) => dailyTasks.canClaim(player) || boxes.canClaim(player) },
	afterChange(player) {
		if (!player.isOnline || !isOpen(player, System.tasks)) return;
		// Report a task that was just reached, except for the one to log in.
		const task = dailyTasks.justReached(player).findLast(({ counter }) => counter !== "login");
		// If one change reaches several tasks, only the last of them is named, so at most one page
		// goes out per change.
		if (task) player.send(page(player, task.id));
	},
	rules: {
		CG_DAILYTASK_QUERY(player) {
			demandOpen(player, System.tasks);
			player.send(page(player));
		},
		CG_DAILYTASK_GET_REWARD(player, id) {
			demandOpen(player, System.tasks);
			dailyTasks.claim(player, id);
			player.send(page(player));
		},
		CG_DAILYTASK_GET_HUOYUEBOX(player, id) {
			demandOpen(player, System.tasks);
			boxes.claim(player, id);
			player.send(message("GC_DAILYTASK_GET_HUOYUEBOX", id, GoalState.claimed));
		},
	},
};
