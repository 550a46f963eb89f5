import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type {
	DailyTaskData,
	DailyTaskHuoYueBox,
	ItemData,
	LiLianTask,
	LiLianTaskState,
	WeekActGroup,
} from "../../net/NetData";

interface Answers {
	daily?: { tasks: DailyTaskData[]; boxes: DailyTaskHuoYueBox[]; points: number };
	/** The current step of each trial, keyed by the trial's kind. A trial is a long-term task with several steps. */
	trials: Record<number, LiLianTask[] | undefined>;
	kinds: LiLianTaskState[];
	week?: WeekActGroup[];
	/** The details of the event that was requested last. */
	details?: { id: number; time: string; about: string; items: ItemData[]; panelID: number };
}

export const TaskData = store(() => ({
	...({ daily: undefined, trials: {}, kinds: [], week: undefined, details: undefined } as Answers),
	/** The kind of trials that is visible. */
	kind: 1,

	requestTrials(kind?: number) {
		this.kind = kind ?? this.kind;
		Msg.CG_LILIAN_QUERY(this.kind);
	},

	GC_DAILYTASK_QUERY(tasks: DailyTaskData[], boxes: DailyTaskHuoYueBox[], points: number) {
		this.set({ daily: { tasks, boxes, points } });
	},

	set(known: Partial<Answers>) {
		Object.assign(this, known);
		this.changed.emit();
	},
}));
