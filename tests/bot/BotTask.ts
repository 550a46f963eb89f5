import type { RequestName } from "../../assets/Script/net/wire/protocol";

export interface BotTask {
	/** The id of the system that must be unlocked. */
	system?: number;
	/** The task is due at most once in this number of days. By default, it can be due several times a day. */
	days?: number;
	/** Whether there is a reason to do the task now, such as a red dot. */
	isDue?(): unknown;
	/** The task has succeeded if the server has granted one of these requests during it. */
	goal: RequestName | RequestName[];
	/** Does the task. Any screen may be open when it starts. */
	run(day: number): Promise<unknown>;
}

export type BotTasks = Record<string, BotTask>;
