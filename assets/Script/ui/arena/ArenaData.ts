import { store } from "../../core/Store";
import type { JJCActNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

export interface Activity extends JJCActNet {
	clock: Countdown;
}

/** What the tiles of the arena's main screen show. */
export const ArenaData = store(() => ({
	/** The league, the king tournament and the thrones. */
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
