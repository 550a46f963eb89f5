/*
 * Shares the answers between the code that receives them and the screens that watch `changed`.
 */
import { store } from "../../core/Store";
import type { DonateReward, LivenessReward, UnionDonate, UnionLiveness } from "../../net/NetData";

interface Answers {
	donation?: { today: number; kinds: UnionDonate[]; chests: DonateReward[] };
	activity?: { level: number; points: number; need: number; next: LivenessReward; tasks: UnionLiveness[] };
	rewards?: LivenessReward[];
}

/** The server's last answers about donations, today's guild tasks and their rewards. */
export const GuildDayData = store(() => ({
	...({ donation: undefined, activity: undefined, rewards: undefined } as Answers),

	// Merges: `set({ donation })` keeps `activity` and `rewards`, whereas a field passed
	// explicitly as undefined is cleared.
	set(answers: Answers) {
		Object.assign(this, answers);
		this.changed.emit();
	},
}));
