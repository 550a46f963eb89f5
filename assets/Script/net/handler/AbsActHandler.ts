/*
 * Passes the pages of many activities to the data that their screens read. Most messages go
 * through `keptPages`, while those with a data class of their own are handed to it. Rebates can
 * come in several parts, so `joinRebates` collects the rows for each panel before it keeps a page.
 * The shorter store message is padded to the same shape and takes the same path.
 */
import { PanelId } from "../../configs/PanelDefine";
import { PagedAnswer } from "../../core/PagedAnswer";
import { ActivityData } from "../../ui/activity/ActivityData";
import { type Answer, keptPages, PageData } from "../../ui/event/PageData";
import { HeroActivityData } from "../../ui/HeroActivity/HeroActivityData";
import { ChestData } from "../../ui/newHero/ChestData";
import type { Handlers } from "../MsgHandler";
import type { AbsRechargeBackNet } from "../NetData";

/**
 * Parts that are still being joined, by panel id, so that the rebates of two panels don't mix when
 * their messages alternate.
 */
const rebatePages: Record<number, PagedAnswer<AbsRechargeBackNet>> = {};

function joinRebates(...[rows, ...rest]: Answer<"GC_ABS_RECHARGE_BACK_QUERY">) {
	// These places count from the second value of the message: `isEnd` is its fourth and `panel`
	// its seventh. The shorter store message ends with `isEnd`, so two zeros and the panel id must
	// follow it to land here.
	const [, , isEnd, , , panel] = rest;
	rebatePages[panel] ??= new PagedAnswer();
	// Until `add` returns rows, nothing is kept. Then they replace the rows of this one message,
	// and the other values come from the message that completed them.
	const steps = rebatePages[panel].add(rows, { last: isEnd === 1 });
	if (steps) PageData.keep("GC_ABS_RECHARGE_BACK_QUERY", [steps, ...rest], panel);
}

export const AbsActHandler: Handlers = {
	...keptPages(
		"GC_ABS_WEEK_LYCARD_QUERY",
		"GC_ABS_365CARD_QUERY",
		"GC_ABS_ACT_JIFEN_DRAW_QUERY",
		"GC_ABS_ZHAN_BU_LUA_PAN_QUERY",
	),
	GC_ABS_ZHAN_BU_LUA_PAN_GET: (place) => ActivityData.GC_ABS_ZHAN_BU_LUA_PAN_GET(place),
	GC_ABS_ACT_PERPLE_HERO_QUERY: (...page) => HeroActivityData.GC_ABS_ACT_PERPLE_HERO_QUERY(...page),
	...keptPages("GC_ABS_ACT_HERO_LOG_QUERY", "GC_ABS_ACT_HERO_LOGIN_PICK_QUERY"),

	...keptPages("GC_ABS_ND_SEVEN_DAY_QUERY", "GC_ABS_ND_TASK_QUERY", "GC_ABS_ND_CUSTOM_QUERY"),
	...keptPages("GC_ABS_HF_SECKILL_GIFT_QUERY", "GC_ABS_HF_USE_DIAMOND_QUERY", "GC_ABS_HF_WISH_CUP_QUERY"),
	// These two handlers do nothing, because the server also sends the changed pages.
	GC_ABS_ND_CUSTOM_SELECT() {},
	GC_ABS_HF_WISH_CUP_SELECT() {},

	...keptPages("GC_ABS_ACT_EVERY_DAY_PRAY_QUERY", "GC_ABS_ACT_HERO_COME_QUERY"),
	...keptPages("GC_ABS_ACT_WISH_GIFT_QUERY", "GC_ABS_ACT_EXCLUSIVE_TASK_QUERY"),
	GC_ABS_SURPRISE_CHEST_QUERY: (...page) => ChestData.GC_ABS_SURPRISE_CHEST_QUERY(page),
	GC_ABS_SURPRISE_CHEST_UPDATE: (day, cnt, state) => ChestData.GC_ABS_SURPRISE_CHEST_UPDATE(day, cnt, state),

	GC_ABS_ACT_PREMIUM_GIFT_QUERY(...page) {
		// The panel is the fourth value of this page. It is passed on separately, as for the
		// rebates.
		const [, , , panel] = page;
		PageData.keep("GC_ABS_ACT_PREMIUM_GIFT_QUERY", page, panel);
	},

	GC_ABS_RECHARGE_BACK_QUERY: joinRebates,
	// Other servers may send the store's rebates in this shorter message, without times.
	GC_RECHARGE_BACK_QUERY: (...page) => joinRebates(...page, 0, 0, PanelId.storeRebates),
};
