import { PanelId } from "../../configs/PanelDefine";
import { fedBy, type HubTab } from "../event/hub";
import { LoginDaysCom } from "../event/LoginDaysCom";
import { WeekEventScreen } from "../event/WeekEventScreen";
import { YunyingData } from "../mainpanel/YunyingData";
import { HefuLiheCom } from "./HefuLiheCom";
import { HefuTehuiCom } from "./HefuTehuiCom";
import { HefuXiaofeiCom } from "./HefuXiaofeiCom";
import { HefuXuyuanCom } from "./HefuXuyuanCom";

const FOLDER = "Prefab/ActivityPanel/HefuActivity";

/**
 * The pages, in the order of the server's list of events: its first event belongs to the first page, whatever panel id
 * it has.
 */
const pages: HubTab[] = [
	{
		panel: PanelId.mergerDays,
		icon: "handshake-light",
		page: `${FOLDER}/HefuRewardPre`,
		...fedBy("GC_ABS_ND_SEVEN_DAY_QUERY", LoginDaysCom),
	},
	{
		panel: PanelId.mergerSale,
		icon: "stopwatch",
		page: `${FOLDER}/HefuTehuiPre`,
		...fedBy("GC_ABS_HF_SECKILL_GIFT_QUERY", HefuTehuiCom),
	},
	{
		panel: PanelId.mergerRebate,
		icon: "money-with-wings",
		page: `${FOLDER}/HefuXiaofeiPre`,
		...fedBy("GC_ABS_HF_USE_DIAMOND_QUERY", HefuXiaofeiCom),
	},
	{
		panel: PanelId.mergerGifts,
		icon: "package",
		page: `${FOLDER}/HefuLihePre`,
		...fedBy("GC_ABS_ACT_PREMIUM_GIFT_QUERY", HefuLiheCom),
	},
	{
		panel: PanelId.mergerWish,
		icon: "trophy",
		page: `${FOLDER}/HefuXuyuanPre`,
		...fedBy("GC_ABS_HF_WISH_CUP_QUERY", HefuXuyuanCom),
	},
];

/** The event after servers have been merged. */
export class HefuActivityPanel extends WeekEventScreen {
	override preUrl = "Prefab/ActivityPanel/HefuActivity/HefuActivityPre";
	shownGroup = PanelId.merger;

	protected tabs() {
		const entries = YunyingData.groups.get(this.shownGroup) ?? [];
		return pages
			.slice(0, entries.length)
			.map((page, place): HubTab => ({ ...page, entry: entries[place], named: "id" }));
	}
}
