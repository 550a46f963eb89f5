import { store } from "../../core/Store";
import type { JJCActNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

export interface Activity extends JJCActNet {
	clock: Countdown;
}

/** The data for the arena's main screen. */
export const ArenaData = store(() => ({
	/** The state of the arena's three modes, always in this order: champion league, king tournament, thrones. */
	activities: [] as Activity[],
	/** The number of league fights that still pay double today. */
	doubleLeft: 0,
	likes: 0,

	GC_JJC_ACT_LIST(list: JJCActNet[], doubleLeft: number, likes: number) {
		const activities = list.map((activity) => ({ ...activity, clock: Countdown.in(activity.leftTime) }));
		Object.assign(this, { activities, doubleLeft, likes });
		this.changed.emit();
	},
}));
