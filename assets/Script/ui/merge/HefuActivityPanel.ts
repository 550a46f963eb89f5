import { fedBy } from "../event/hub";
import { LoginDaysCom } from "../event/LoginDaysCom";
import { WeekEventScreen } from "../event/WeekEventScreen";
import { YunyingData } from "../mainpanel/YunyingData";

const FOLDER = "Prefab/ActivityPanel/HefuActivity";

/** By the place of their entries. Only the first has rules; the others show what is to come. */
const pages = [
	{ icon: "handshake", page: `${FOLDER}/HefuRewardPre`, ...fedBy("GC_ABS_ND_SEVEN_DAY_QUERY", LoginDaysCom) },
	{ icon: "stopwatch", page: `${FOLDER}/HefuTehuiPre` },
	{ icon: "money-with-wings", page: `${FOLDER}/HefuXiaofeiPre` },
	{ icon: "package", page: `${FOLDER}/HefuLihePre` },
	{ icon: "trophy", page: `${FOLDER}/HefuXuyuanPre` },
];

/** The event of servers that have been merged. */
export class HefuActivityPanel extends WeekEventScreen {
	override preUrl = "Prefab/ActivityPanel/HefuActivity/HefuActivityPre";
	shownGroup = 5020;

	protected tabs() {
		const entries = YunyingData.groups.get(this.shownGroup) ?? [];
		return entries.slice(0, pages.length).map(({ panelID }, place) => ({ panel: panelID, ...pages[place] }));
	}
}
