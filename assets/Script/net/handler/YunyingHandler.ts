/*
 * Takes the server's messages about main-screen icons, groups of entries and banners, and hands
 * them to the data objects of the main panel. An icon message changes `YunyingData` before
 * `showIcons` passes on what has arrived.
 */
import { PanelId } from "../../configs/PanelDefine";
import { Queries } from "../../core/Queries";
import { PanelManager } from "../../manager/PanelManager";
import { notOpenYet } from "../../manager/RoleSystemDefiine";
import { Hero } from "../../role/Hero";
import { BannerData } from "../../ui/mainpanel/BannerData";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import { DotData } from "../../ui/mainpanel/DotData";
import { YunyingData } from "../../ui/mainpanel/YunyingData";
import type { Handlers } from "../MsgHandler";
import type { YunYingIconNet } from "../NetData";

function showIcons(arrived: YunYingIconNet[]) {
	CountdownData.takeIcons(arrived);
	DotData.showYunYingHongDian();
}

export const YunyingHandler: Handlers = {
	GC_YUNYING_LIST(icons) {
		YunyingData.fill(icons);
		showIcons(icons);
		// Invalidate the data of the screens, because a new day may have begun, or an event may have begun or ended.
		Queries.invalidate();
	},

	GC_YUNYING_UPDATE(icon) {
		YunyingData.update(icon);
		showIcons([icon]);
	},

	GC_YUNYING_DEL(id) {
		YunyingData.remove(id);
		// Nothing has arrived, so the list is empty, but the dots still have to follow the
		// removal.
		showIcons([]);
	},

	GC_BANNER_QUERY: (banners) => BannerData.fill(banners),
	GC_YUNYING_FIRST_BANNER_QUERY: (panel) => (YunyingData.abspanelID = panel),

	GC_YUNYING_GROUP_UPDATE(group, entry) {
		YunyingData.updateEntry(group, entry);
		// For the blind box, `red` 2 passes true and 0 passes false. Other groups leave the
		// banner's dot alone.
		if (group === PanelId.blindBox) BannerData.isShowBannerDot(entry.red > 0);
	},

	GC_YUNYING_GROUP_LIST(group, entries) {
		YunyingData.fillGroup(group, entries);
		PanelManager.openOnAnswer(group, entries);
	},

	GC_YUNYING_OPEN_LV(panel, needLv) {
		// The needed level itself is enough: with `needLv` 30, level 29 gets the notice and level
		// 30 goes on to the panel.
		if (needLv > Hero.roleBase.lv) notOpenYet();
		else PanelManager.openOnAnswer(panel);
	},
};
