/*
 * Sets up the festival screen from a table of three tabs. Each row ties a panel to its icon and
 * page prefab and, through `fedBy`, to the server query and the component that shows the answer.
 * The query and the component must fit together, because `show` unpacks the answer by position.
 */
import { PanelId } from "../../configs/PanelDefine";
import { fedBy, type HubTab } from "../event/hub";
import { LoginDaysCom } from "../event/LoginDaysCom";
import { WeekEventScreen } from "../event/WeekEventScreen";
import { CarnivalCom } from "./CarnivalCom";
import { GuoqingdingzhiCom } from "./GuoqingdingzhiCom";

// biome-ignore format: a table
const tabs: HubTab[] = [
	{ panel: PanelId.festivalDays, icon: "ferris-wheel", page: "Prefab/festival/FestivalDaysPre", ...fedBy("GC_ABS_ND_SEVEN_DAY_QUERY", LoginDaysCom) },
	{ panel: PanelId.carnival, icon: "drum", page: "Prefab/festival/CarnivalPre", ...fedBy("GC_ABS_ND_TASK_QUERY", CarnivalCom) },
	{ panel: PanelId.customGift, icon: "ribbon", page: "Prefab/festival/GuoqingdingzhiPre", ...fedBy("GC_ABS_ND_CUSTOM_QUERY", GuoqingdingzhiCom) },
];

export class guoqingPre extends WeekEventScreen {
	override preUrl = "Prefab/festival/FestivalPre";
	/** The settings of the banner that was last visible in the town. */
	server_data_double?: Record<string, unknown>;
	shownGroup = PanelId.festival;
	protected tabs = () => tabs;
}
