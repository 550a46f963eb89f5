import { store } from "../../core/Store";
import { HeroGrowUpNet, type HeroGrowUpRewardNet, type HeroGrowUpTaskNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import type { Answer } from "../event/PageData";

/** The state of the work pass: its season, levels and tasks. */
export const WorkData = store(() => ({
	standing: new HeroGrowUpNet(),
	seasonEnd: new Countdown(),
	levels: [] as HeroGrowUpRewardNet[],
	/** Keyed by `WorkTaskKind`. */
	tasks: new Map<number, { rows: HeroGrowUpTaskNet[]; renewal: Countdown }>(),
	taskReds: [] as number[],

	/** The points that the player still needs for the last level. */
	get pointsLeft() {
		const { lv, jifen, maxJifen } = this.standing;
		return Math.max(0, (this.levels.length - lv) * maxJifen - jifen);
	},

	setTasks(...[standing, kind, rows, taskReds, left]: Answer<"GC_HERO_GROWUP_TASK_QUERY">) {
		this.tasks.set(kind, { rows, renewal: Countdown.in(left) });
		Object.assign(this, { standing, taskReds });
		this.changed.emit();
	},

	setLevels(standing: HeroGrowUpNet, levels: HeroGrowUpRewardNet[]) {
		Object.assign(this, { standing, levels, seasonEnd: Countdown.in(standing.leftTime) });
		this.changed.emit();
	},
}));
