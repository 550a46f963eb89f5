import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { DailyTaskData, DailyTaskHuoYueBox, LiLianTask, LiLianTaskState, WeekActGroup } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Hero } from "../../role/Hero";
import { ServerClock } from "../../utils/ServerClock";
import { saved } from "../../utils/saved";
import { TimeText } from "../../utils/TimeText";

interface Known {
	daily?: { tasks: DailyTaskData[]; boxes: DailyTaskHuoYueBox[]; points: number };
	/** By kind: the next step of each trial. */
	trials: Record<number, LiLianTask[] | undefined>;
	kinds: LiLianTaskState[];
	week?: WeekActGroup[];
	/** Of the event that was last asked about. */
	details?: MessageValues<"GC_ACTTIMETABLE_ACT">;
}

const claimsKey = () => `dailyClaims ${Hero.uuid}`;
const today = () => TimeText.toDate(ServerClock.now, ".");

export const TaskData = store(() => ({
	...({ daily: undefined, trials: {}, kinds: [], week: undefined, details: undefined } as Known),
	/** The kind of trials that shows. */
	kind: 1,
	/** To some servers a daily `isGet` is no state: it says whether the reward has been claimed. */
	isGetClaimed: false,

	askTrials(kind?: number) {
		this.kind = kind ?? this.kind;
		Msg.CG_LILIAN_QUERY(this.kind);
	},

	GC_DAILYTASK_QUERY(tasks: DailyTaskData[], boxes: DailyTaskHuoYueBox[], points: number) {
		const isFinished = ({ finishCnt, maxCnt }: DailyTaskData) => finishCnt >= maxCnt;
		const hasProof = tasks.some((task) => isFinished(task) && task.isGet === 0);
		// Once all is claimed, a page that is loaded anew sees none.
		this.isGetClaimed ||= hasProof || saved.get(claimsKey()) === today();
		if (this.isGetClaimed) saved.set(claimsKey(), today());
		for (const task of tasks) task.isGet = this.dailyState(task.isGet, isFinished(task));
		for (const box of boxes) box.isGet = this.dailyState(box.isGet, points >= box.needHuoYue);
		this.set({ daily: { tasks, boxes, points } });
	},

	dailyState(isGet: number, isReached: boolean): number {
		if (!this.isGetClaimed) return isGet;
		return isGet > 0 ? 2 : Number(isReached);
	},

	set(known: Partial<Known>) {
		Object.assign(this, known);
		this.changed.emit();
	},
}));
