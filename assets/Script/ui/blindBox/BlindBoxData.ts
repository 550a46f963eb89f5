import { PagedAnswer } from "../../core/PagedAnswer";
import { store } from "../../core/Store";
import type { MangHeCjNet, MangHeItemRareNet } from "../../net/NetData";
import type { Answer } from "../event/PageData";

type Values = Answer<"GC_ABS_ACT_MANGHE_QUERY">;

function detailOf([startTime, endTime, templateId, cjNow, cjMax, cjGet, cjItemID, cjItem, ...rest]: Values) {
	const [oneNeed, tenNeed, gift, mrReward, qiPao, bdCnt] = rest;
	const milestone = { cjNow, cjMax, cjItem, isReached: cjNow >= cjMax, isClaimed: cjGet >= cjItemID };
	return {
		startTime,
		endTime,
		milestone,
		oneNeed,
		tenNeed,
		mrReward,
		qiPao,
		bdCnt,
		gift: templateId === 1 ? undefined : gift,
	};
}
export type BlindBoxDetail = ReturnType<typeof detailOf>;

/** The pop-up in front of the window: the milestones, the odds, or none if all fields are undefined. */
interface Popup {
	draws?: number;
	milestones?: MangHeCjNet[];
	odds?: MangHeItemRareNet[];
}

export const BlindBoxData = store(() => ({
	detail: undefined as BlindBoxDetail | undefined,
	/** The number of boxes to buy at once. */
	count: 1 as 1 | 10,
	popup: {} as Popup,
	oddsPages: new PagedAnswer<MangHeItemRareNet>(),

	setData(...values: Values) {
		this.detail = detailOf(values);
		this.changed.emit();
	},

	showPopup(popup: Popup = {}) {
		this.popup = popup;
		this.changed.emit();
	},
}));
