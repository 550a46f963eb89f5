import { PanelManager } from "../../manager/PanelManager";
import { notOpenYet } from "../../manager/RoleSystemDefiine";
import type { ScreenName } from "../../manager/Screens";
import { Hero } from "../../role/Hero";
import { pagesStale } from "../../ui/event/PageData";
import { BannerData } from "../../ui/mainpanel/BannerData";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import { DotData } from "../../ui/mainpanel/DotData";
import { YunyingData } from "../../ui/mainpanel/YunyingData";
import { Msg } from "../Msg";
import type { Handlers } from "../MsgHandler";
import type { YunYingFuncNet, YunYingIconNet } from "../NetData";

/** The events that open on their group's list; those with `detail` on the answer to a second question. */
const events: Record<number, { screen: ScreenName; detail?: "id" | "param" } | undefined> = {
	3702: { screen: "BlindBoxPanel", detail: "param" },
	3704: { screen: "HeroActivityPanel" },
	3707: { screen: "ActivityyiwuPre", detail: "id" },
	5000: { screen: "guoqingPre" },
	5010: { screen: "NewHeroComingPanel" },
	5020: { screen: "HefuActivityPanel" },
	7000: { screen: "ZVkaifuPanel" },
	7010: { screen: "CycleActivityPanel" },
	7021: { screen: "CycleActivityPanel" },
	7031: { screen: "ZVbigrankPanel", detail: "param" },
	7041: { screen: "ZVbigrankPanel", detail: "param" },
};

const BLIND_BOX = 3702;
const WELFARE_PAGES = [3502, 3503, 3504, 3505];
const HUB_TABS = [3302, 3303, 3304, 3305, 3307, 3602, 3603];
/** The hub has no such tab. */
const GROWTH_GIFT = 3306;

function openEvent(group: number, first?: YunYingFuncNet) {
	const event = events[group];
	if (!event || PanelManager.isTooLate(event.screen)) return;
	const { screen, detail } = event;
	if (!first) notOpenYet();
	else if (detail) PanelManager.ask(screen, () => Msg.CG_ABS_ACT_DETAIL_QUERY(first[detail]));
	else PanelManager.show(screen, { shownGroup: group });
}

function showIcons(arrived: YunYingIconNet[]) {
	CountdownData.takeIcons(arrived);
	DotData.showYunYingHongDian();
}

export const YunyingHandler: Handlers = {
	GC_YUNYING_LIST(icons) {
		YunyingData.fill(icons);
		showIcons(icons);
		pagesStale.emit();
	},

	GC_YUNYING_UPDATE(icon) {
		YunyingData.update(icon);
		showIcons([icon]);
	},

	GC_YUNYING_DEL(id) {
		YunyingData.remove(id);
		showIcons([]);
	},

	GC_BANNER_QUERY: (banners) => BannerData.fill(banners),
	GC_YUNYING_FIRST_BANNER_QUERY: (panel) => (YunyingData.abspanelID = panel),

	GC_YUNYING_GROUP_UPDATE(group, entry) {
		YunyingData.updateEntry(group, entry);
		if (group === BLIND_BOX) BannerData.isShowBannerDot(entry.red > 0);
	},

	GC_YUNYING_GROUP_LIST(group, entries) {
		YunyingData.fillGroup(group, entries);
		openEvent(group, entries.at(0));
	},

	GC_YUNYING_OPEN_LV(panel, needLv) {
		if (needLv > Hero.roleBase.lv || panel === GROWTH_GIFT) notOpenYet();
		else if (WELFARE_PAGES.includes(panel)) PanelManager.openWelfare(panel);
		else if (HUB_TABS.includes(panel)) PanelManager.openActivityPanelByPanelId(panel);
	},
};
