// The trials: long-term goals with several steps. The task screen shows one step of each trial at a time.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { LiLianTask, LiLianTaskState } from "../../../assets/Script/net/NetData";
import { tasks } from "../../../catalogue";
import { goalWords } from "../../common/eventViews";
import { GoalState, goals, inSteps } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";

/**
 * Each trial has its own goal list, named after its id, so that the claims of one trial do not
 * count for another.
 */
const trials = tasks.trials.map((row) => ({ ...row, steps: goals(`trial ${row.id}`, inSteps(row)) }));
const KINDS = [...new Set(trials.map(({ type }) => type))];
const ofKind = (kind: number) => trials.filter(({ type }) => type === kind);

type Trial = (typeof trials)[number];

/** The trial's first step whose reward is unclaimed, or the last step if all are claimed. */
function currentStep(player: Player, { steps }: Trial) {
	// The number of claims serves as the index of the next step. This holds only because
	// `CG_LILIAN_GET` lets steps be claimed in order. After claiming 101 and 102, `done` is 2,
	// which points at 103 as number 3. Once all are claimed, `Math.min` stays on the last step.
	const all = steps.list(player);
	const done = steps.claimedIds(player).length;
	const at = Math.min(done, all.length - 1);
	return { ...all[at], number: at + 1, done, length: all.length };
}

/**
 * Here the counts are steps claimed and steps in total, summed over the kind's trials, unlike the
 * progress within one step that `page` shows.
 */
function kindState(player: Player, taskType: number) {
	const rows = ofKind(taskType).map((trial) => currentStep(player, trial));
	return LiLianTaskState.of({
		taskType,
		finishCnt: rows.reduce((sum, { done }) => sum + done, 0),
		needCnt: rows.reduce((sum, { length }) => sum + length, 0),
		isRed: Number(rows.some(({ state }) => state === GoalState.ready)),
	});
}

function page(player: Player, kind: number) {
	const rows = ofKind(kind).map((trial) => {
		const step = currentStep(player, trial);
		const { id, state, number, progress, need, reward } = step;
		const { desc, panelID } = goalWords(step);
		// The part after `||` fills the place `{1}`, so step 3 reads 第3阶.
		const words = { taskName: `第{1}阶||${number}`, taskDesc: desc };
		return LiLianTask.of({
			id,
			state,
			panelID,
			...words,
			finishCnt: progress,
			needCnt: need,
			items: rewardList(reward),
		});
	});
	// A kind without trials gives no rows, which is how an unknown kind is refused.
	demand(rows.length > 0, "历练不存在");
	const kinds = KINDS.map((one) => kindState(player, one));
	return message("GC_LILIAN_QUERY", kind, rows, kinds);
}

export const taskTrialsFeature: Feature = {
	dots: { [System.taskTrials]: (player) => trials.some(({ steps }) => steps.canClaim(player)) },
	rules: {
		CG_LILIAN_QUERY(player, kind) {
			demandOpen(player, System.taskTrials);
			player.send(page(player, kind));
		},
		CG_LILIAN_GET(player, kind, id) {
			demandOpen(player, System.taskTrials);
			// A step's id is its trial's id times 100 plus its number: 102 belongs to trial 1. The
			// search stays within the kind, so a trial of another kind is refused.
			const trial = ofKind(kind).find((one) => one.id === Math.floor(id / 100));
			demand(trial, "历练不存在");
			// Skipping ahead would break the count in `currentStep`. Earlier steps pass this check
			// and are refused by `claim` as already taken.
			demand(id <= currentStep(player, trial).id, "请先领取前面的奖励");
			trial.steps.claim(player, id);
			player.send(page(player, kind));
		},
	},
};
