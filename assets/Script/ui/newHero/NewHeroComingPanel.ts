import { Label, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { HelpManeger } from "../../manager/HelpManeger";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { TabStripCom } from "../comPrefab/TabStripCom";
import type { Fixture } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { eventDates } from "../event/eventTexts";
import { entryOf, fedBy, type HubTab, openHub } from "../event/hub";
import { BannerData } from "../mainpanel/BannerData";
import { YunyingData } from "../mainpanel/YunyingData";
import { ChestData } from "./ChestData";
import { NewHeroComingBaoXiangPanelCom } from "./NewHeroComingBaoXiangPanelCom";
import { NewHeroComingJiangLinPanelCom } from "./NewHeroComingJiangLinPanelCom";
import { NewHeroComingLiHePanelCom } from "./NewHeroComingLiHePanelCom";
import { NewHeroComingQiFuPanelCom } from "./NewHeroComingQiFuPanelCom";
import { NewHeroComingRenWuPanelCom } from "./NewHeroComingRenWuPanelCom";

const FOLDER = "Prefab/ActivityPanel/NewHeroComing";

// biome-ignore format: a table
const tabs: HubTab[] = [
	{ panel: PanelId.prayer, named: "id", page: `${FOLDER}/NewHeroComingQiFuPre`, ...fedBy("GC_ABS_ACT_EVERY_DAY_PRAY_QUERY", NewHeroComingQiFuPanelCom) },
	{ panel: PanelId.heroDescent, named: "id", page: `${FOLDER}/NewHeroComingJiangLinPre`, ...fedBy("GC_ABS_ACT_HERO_COME_QUERY", NewHeroComingJiangLinPanelCom) },
	{ panel: PanelId.wishGifts, named: "id", page: `${FOLDER}/NewHeroComingLiHePre`, ...fedBy("GC_ABS_ACT_WISH_GIFT_QUERY", NewHeroComingLiHePanelCom) },
	{ panel: PanelId.exclusiveTasks, named: "id", page: `${FOLDER}/NewHeroComingRenWuPre`, ...fedBy("GC_ABS_ACT_EXCLUSIVE_TASK_QUERY", NewHeroComingRenWuPanelCom) },
	{ panel: PanelId.surpriseChests, named: "id", page: `${FOLDER}/NewHeroComingBaoXiangPre`, ...fedBy("GC_ABS_SURPRISE_CHEST_QUERY", NewHeroComingBaoXiangPanelCom) },
];

/** The event around a newly released hero. */
export class NewHeroComingPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/NewHeroComing/NewHeroComingPre";
	override view = View({ toggleAll: TabStripCom, labTime: Label });
	override isshowblackText = false;
	override maskopacity = 215;
	override hides: Fixture[] = ["bar"];
	shownGroup?: number;

	/** If the panel is open already, it keeps its tab. */
	override open() {
		if (this.state === "open") this.shownTab = Number(this.com.toggleAll.chosen);
		else super.open();
	}

	override onShow() {
		super.onShow();
		PanelManager.close("DrawMainPanel");
		openHub(this, this.com.toggleAll, {
			group: PanelId.newHero,
			tabs,
			changed: [ChestData.changed],
			onChosen: () => MySoundManager.playUISound("page"),
		});
		this.watch(YunyingData.changed, () => {
			const last = YunyingData.groups.get(PanelId.newHero)?.at(-1);
			if (last) this.com.labTime.string = eventDates(last.startTime, last.endTime, "活动时间:{1}~{2}");
		});
	}

	override onLeave() {
		// Don't change the red dot of another event's banner.
		const panels: number[] = [PanelId.newHero, ...tabs.map(({ panel }) => panel)];
		if (!panels.includes(BannerData.nowBan?.panelID ?? 0)) return;
		const isNews = tabs.some(({ panel }) => (entryOf(PanelId.newHero, panel)?.red ?? 0) > 0);
		BannerData.isShowBannerDot(isNews);
	}

	onHelp() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_44);
	}
}
