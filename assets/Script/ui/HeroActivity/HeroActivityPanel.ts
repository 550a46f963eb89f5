import { PanelId } from "../../configs/PanelDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { GiftListCom } from "../event/GiftListCom";
import { fedBy, type HubTab } from "../event/hub";
import { WeekEventScreen } from "../event/WeekEventScreen";
import { BannerData } from "../mainpanel/BannerData";
import { YunyingData } from "../mainpanel/YunyingData";
import { HeroActivityData } from "./HeroActivityData";
import { HeroLinkPageCom } from "./HeroLinkPageCom";
import { HeroLogPageCom } from "./HeroLogPageCom";

const FOLDER = "Prefab/HeroActivity";

// biome-ignore format: a table
const tabs = (): HubTab[] => [
	// This page is also shown in a window of its own, so its data is in `HeroActivityData`.
	{ panel: PanelId.heroEvent, icon: "crystal-ball", page: `${FOLDER}/ElitePagePre`, ready: !!HeroActivityData.elite, request: ({ id }) => HeroActivityData.requestTab(id) },
	{ panel: PanelId.heroLog, icon: "scroll", page: `${FOLDER}/HeroLogPagePre`, ...fedBy("GC_ABS_ACT_HERO_LOG_QUERY", HeroLogPageCom) },
	{ panel: PanelId.heroGifts, icon: "wrapped-gift", page: `${FOLDER}/HeroGiftPagePre`, ...fedBy("GC_ABS_ACT_PREMIUM_GIFT_QUERY", GiftListCom) },
	{ panel: PanelId.heroLink, icon: "revolving-hearts", page: `${FOLDER}/HeroLinkPagePre`, ...fedBy("GC_ABS_ACT_HERO_LOGIN_PICK_QUERY", HeroLinkPageCom) },
];

/** The screen of the hero event. */
export class HeroActivityPanel extends WeekEventScreen {
	override preUrl = "Prefab/HeroActivity/HeroActivityPre";
	shownGroup: number = PanelId.heroEvent;
	protected override stores = [HeroActivityData.changed];
	protected tabs = tabs;

	override onShow() {
		super.onShow();
		this.watch(YunyingData.changed, () => {
			BannerData.hasHeroHubDot = !!YunyingData.groups.get(this.shownGroup)?.some(({ red }) => red > 0);
			BannerData.changed.emit();
		});
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_53);
	}
}
