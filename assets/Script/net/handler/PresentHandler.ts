/*
 * Keeps the pages of gifts, cards and funds in PageData, mostly through keptPages(). Referral
 * gifts and the hero event have their own stores.
 */
import { FUNDS } from "../../configs/ActivityType";
import { PanelManager } from "../../manager/PanelManager";
import { keptPages, PageData } from "../../ui/event/PageData";
import { HeroActivityData } from "../../ui/HeroActivity/HeroActivityData";
import { RecommendedData } from "../../ui/referral/RecommendedData";
import type { Handlers } from "../MsgHandler";

export const PresentHandler: Handlers = {
	...keptPages("GC_OVERFLOW_FUND_QUERY", "GC_PRESENT_CHONGJI_QUERY", "GC_WELFARE_GIFT_QUERY"),
	...keptPages("GC_FIRST_CHARGE_GIFT_QUERY", "GC_MONTH_CARD_QUERY", "GC_TEQUANSHOP_QUERY"),
	...keptPages("GC_PRESENT_KING_WORLD_QUERY", "GC_PRESENT_OPEN_SERVER_QUERY", "GC_OA_MENGXIN_QUERY"),
	GC_TEQUAN_ZSJIJIN_QUERY(page) {
		// The funds share one message, so the offer's id tells which panel the page belongs to.
		// Without a match, the panel is undefined.
		const fund = Object.values(FUNDS).find(({ offer }) => offer === page.buyItem.buyID);
		PageData.keep("GC_TEQUAN_ZSJIJIN_QUERY", [page], fund?.panel);
	},
	GC_RELATION_GIFT_QUERY: (...page) => RecommendedData.GC_RELATION_GIFT_QUERY(...page),
	GC_OA_LIMIT_PERPLEHERO_QUERY(_actId, ...page) {
		// Read the flag before the page is stored, so that the value at arrival decides about
		// opening.
		const opens = HeroActivityData.isWindowAwaited;
		HeroActivityData.GC_OA_LIMIT_PERPLEHERO_QUERY(...page);
		if (opens) PanelManager.showRequested("HeroActZhaohuanPanel");
	},
};
