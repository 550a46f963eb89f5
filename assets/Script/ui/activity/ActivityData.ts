import { store } from "../../core/Store";

export const ActivityData = store(() => ({
	/** The tabs that the player has opened, as indexes in their group's list. */
	toggleCheckList: new Set<number>(),
	/** The tier that the first-recharge page shows, from 1. */
	tier: 1,
	/** The number of the prize that the augury wheel has hit, from 1. Reset to 0 when the page plays it. */
	hit: 0,

	GC_ABS_ZHAN_BU_LUA_PAN_GET(place: number) {
		this.hit = place;
		this.changed.emit();
	},
}));
