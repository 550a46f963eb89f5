import { HeroActivityData, HeroPage } from "../../ui/HeroActivity/HeroActivityData";
import type { Handlers } from "../MsgHandler";

export const AbsActHandler: Handlers = {
	GC_ABS_ACT_PERPLE_HERO_QUERY: (...page) => HeroActivityData.GC_ABS_ACT_PERPLE_HERO_QUERY(...page),
	GC_ABS_ACT_HERO_LOG_QUERY: (tasks, boxes) => HeroActivityData.GC_ABS_ACT_HERO_LOG_QUERY(tasks, boxes),
	GC_ABS_ACT_HERO_LOGIN_PICK_QUERY: (states, place, heroes, rewards, _none, days) =>
		HeroActivityData.GC_ABS_ACT_HERO_LOGIN_PICK_QUERY({ states, place, heroes, rewards, days }),

	GC_ABS_ACT_PREMIUM_GIFT_QUERY(gifts, _start, _end, panel) {
		if (panel === HeroPage.gifts) HeroActivityData.GC_ABS_ACT_PREMIUM_GIFT_QUERY(gifts);
	},
};
