import { PanelId } from "../../configs/PanelDefine";
import { Queries } from "../../core/Queries";
import { PanelManager } from "../../manager/PanelManager";
import { BlindBoxData } from "../../ui/blindBox/BlindBoxData";
import { PageData } from "../../ui/event/PageData";
import { WorkData } from "../../ui/workPass/WorkData";
import type { Handlers } from "../MsgHandler";

export const TopupHandler: Handlers = {
	GC_TOPUP_QUERY: (...page) => PageData.keep("GC_TOPUP_QUERY", page, PanelId.diamondPacks),
	GC_VIP_POWER_QUERY: (...page) => PageData.keep("GC_VIP_POWER_QUERY", page, PanelId.vip),
	GC_DAILY_LIBAO_QUERY: (...page) => PageData.keep("GC_DAILY_LIBAO_QUERY", page, PanelId.dailyDeals),
};

export const BlindBoxHandler: Handlers = {
	GC_ABS_ACT_MANGHE_QUERY(...detail) {
		BlindBoxData.setData(...detail);
		if (PanelManager.takeRequest("BlindBoxPanel")) PanelManager.show("BlindBoxPanel");
	},
	GC_ABS_ACT_MANGHE_CJ_QUERY: (draws, _, milestones) => BlindBoxData.showPopup({ draws, milestones }),
	GC_ABS_ACT_MANGHE_RARE_QUERY(first, last, rows) {
		const odds = BlindBoxData.oddsPages.add(rows, { first, last });
		if (odds) BlindBoxData.showPopup({ odds });
	},
	GC_ABS_ACT_MANGHE_DO(items) {
		if (items.length === 1) PanelManager.openRewardComPanel(items);
		else if (items.length === 10) PanelManager.show("BlindBoxRewardPanel", { items });
	},
};

export const WorkHandler: Handlers = {
	GC_HERO_GROWUP_TASK_QUERY: (...page) => WorkData.setTasks(...page),
	GC_HERO_GROWUP_REWARD_QUERY(standing, levels) {
		WorkData.setLevels(standing, levels);
		if (PanelManager.takeRequest("hitworkPre")) PanelManager.show("hitworkPre");
	},
	GC_HERO_GROWUP_KING_QUERY(items, buyItem, isBuyKing) {
		if (PanelManager.takeRequest("buyworkpre"))
			PanelManager.show("buyworkpre", { server_data: { items, buyItem, isBuyKing } });
	},
	GC_HERO_GROWUP_BUY_OK() {
		PanelManager.close("buyworkpre");
		Queries.invalidate();
	},
	GC_HERO_GROWUP_BUY_JIFEN: Queries.invalidate,
};
