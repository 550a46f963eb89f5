import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Countdown } from "../../utils/Countdown";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/Sight";
import { timeLeft } from "../event/eventTexts";
import { fedBy, type HubTab, openHub } from "../event/hub";
import { LoginDaysCom } from "../event/LoginDaysCom";
import { CountdownCom } from "../kit/CountdownCom";
import { YunyingData } from "../mainpanel/YunyingData";
import { CycleGoalsCom } from "./CycleGoalsCom";
import { CycleSinglesCom } from "./CycleSinglesCom";

const [DEEDS, RECHARGES] = [7010, 7021];
const goals = fedBy("GC_ABS_XS_REACH_QUERY", CycleGoalsCom);

// biome-ignore format: a table
const tabs: HubTab[] = [
	{ panel: 7011, icon: "magic-wand", page: "Prefab/cycle/CycleCallPre", ...goals },
	{ panel: 7012, icon: "shopping-cart", page: "Prefab/cycle/CycleConsumePre", ...goals },
	{ panel: 7013, icon: "spiral-calendar", page: "Prefab/event/LoginDaysPre", ...fedBy("GC_ABS_ND_SEVEN_DAY_QUERY", LoginDaysCom) },
	{ panel: 7022, icon: "bank", page: "Prefab/cycle/CycleRechargePre", ...goals },
	{ panel: 7023, icon: "red-envelope", page: "Prefab/cycle/CycleSinglePre", ...fedBy("GC_ABS_XS_SINGLE_REACH_QUERY", CycleSinglesCom) },
	{ panel: 7024, icon: "ringed-planet", page: "Prefab/cycle/CycleTianMingPre", ...goals },
];

/** The week's goals, in two groups of three pages. */
export class CycleActivityPanel extends Panel {
	override preUrl = "Prefab/cycle/CycleActivityPre";
	override view = View({ title: Label, tabs: TabStripCom, time: CountdownCom });
	override hides: Fixture[] = ["head", "bar", "money"];
	shownGroup = DEEDS;

	override onShow() {
		super.onShow();
		const { com, shownGroup: group } = this;
		com.title.string = LangManager.getLang(group === RECHARGES ? "充值狂欢" : "限时活动");
		openHub(this, com.tabs, { group, tabs });
		this.watch(YunyingData.changed, () =>
			com.time.show(Countdown.until(YunyingData.groups.get(group)?.at(0)?.endTime ?? 0), timeLeft),
		);
	}
}
