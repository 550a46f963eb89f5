import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { fedBy, type HubTab } from "../event/hub";
import { LoginDaysCom } from "../event/LoginDaysCom";
import { WeekEventScreen } from "../event/WeekEventScreen";
import { CycleGoalsCom } from "./CycleGoalsCom";
import { CycleSinglesCom } from "./CycleSinglesCom";

const goals = fedBy("GC_ABS_XS_REACH_QUERY", CycleGoalsCom);

// biome-ignore format: a table
const tabs: HubTab[] = [
	{ panel: PanelId.cycleSummons, icon: "magic-wand", page: "Prefab/cycle/CycleCallPre", ...goals },
	{ panel: PanelId.cycleSpending, icon: "shopping-cart", page: "Prefab/cycle/CycleConsumePre", ...goals },
	{ panel: PanelId.cycleDays, icon: "spiral-calendar", page: "Prefab/event/LoginDaysPre", ...fedBy("GC_ABS_ND_SEVEN_DAY_QUERY", LoginDaysCom) },
	{ panel: PanelId.cycleRecharge, icon: "bank", page: "Prefab/cycle/CycleRechargePre", ...goals },
	{ panel: PanelId.cyclePayments, icon: "red-envelope", page: "Prefab/cycle/CycleSinglePre", ...fedBy("GC_ABS_XS_SINGLE_REACH_QUERY", CycleSinglesCom) },
	{ panel: PanelId.cycleFate, icon: "ringed-planet", page: "Prefab/cycle/CycleTianMingPre", ...goals },
];

/** The week's goals, in two groups of three pages. */
export class CycleActivityPanel extends WeekEventScreen {
	override preUrl = "Prefab/cycle/CycleActivityPre";
	shownGroup = PanelId.cycle;
	protected tabs = () => tabs;

	override onShow() {
		super.onShow();
		this.com.title.string = LangManager.getLang(this.shownGroup === PanelId.secondCycle ? "充值狂欢" : "限时活动");
	}
}
