import { store } from "../../core/Store";

export const ActivityData = store(() => ({
	/**
	 * The tabs that the player has opened. Each number is a tab's index in its group's list in `YunyingData.groups`.
	 */
	toggleCheckList: new Set<number>(),
	/** The number of the selected tab on the first-recharge page, from 1. */
	tier: 1,
	/**
	 * The number of the prize that the wheel of fortune stops at, from 1. It is 0 again as soon as the wheel starts to
	 * turn.
	 */
	hit: 0,

	GC_ABS_ZHAN_BU_LUA_PAN_GET(place: number) {
		this.hit = place;
		this.changed.emit();
	},
}));
