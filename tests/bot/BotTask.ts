import type { RequestName } from "../../assets/Script/net/wire/protocol";

export interface BotTask {
	/** The system that must be open. */
	system?: number;
	/** Once in so many days; without it, at every visit. */
	days?: number;
	/** Whether anything calls for it now, such as a dot. */
	isDue?(): unknown;
	/** The feature counts as used once the server has granted one of these during the task. */
	proof: RequestName | RequestName[];
	/** The taps, from wherever the last task has ended. */
	run(day: number): Promise<unknown>;
}

export type BotTasks = Record<string, BotTask>;
