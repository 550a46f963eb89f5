import { store } from "../../core/Store";

export const ActivityData = store(() => ({
	/** The places in a group's list whose tabs have been shown. */
	toggleCheckList: new Set<number>(),
	/** Of the first recharge page. */
	tier: 1,
	/** The augury wheel's result until its page has played it: the prize's place, from 1. */
	hit: 0,

	GC_ABS_ZHAN_BU_LUA_PAN_GET(place: number) {
		this.hit = place;
		this.changed.emit();
	},
}));
