import type { RequestName } from "../../assets/Script/net/wire/protocol";

export interface BotTask {
	/** The system that must be unlocked. */
	system?: number;
	/** The task is due once in this number of days. If this is missing, the task is due at every visit. */
	days?: number;
	/** Whether there is a reason to do it now, such as a red dot. */
	isDue?(): unknown;
	/** The feature counts as used once the server has granted one of these during the task. */
	goal: RequestName | RequestName[];
	/** Does the task, starting on the screen where the last one has ended. */
	run(day: number): Promise<unknown>;
}

export type BotTasks = Record<string, BotTask>;
