import { ActivityGroup, ActivityType, FundKind } from "../../configs/ActivityType";
import { Msg } from "../../net/Msg";
import { ActivityRechargeCom } from "../event/ActivityRechargeCom";
import { fedBy, type HubTab } from "../event/hub";
import { AcitivityHeroDuiHuanCom } from "./AcitivityHeroDuiHuanCom";
import { ActivityAuguryCom } from "./ActivityAuguryCom";
import { ActivityData } from "./ActivityData";
import { ActivityFirstRechargeCom } from "./ActivityFirstRechargeCom";
import { ActivityFundPreCom } from "./ActivityFundPreCom";
import { ActivityMonthCardCom } from "./ActivityMonthCardCom";
import { ActivityPlatinumZhouKaPreCom } from "./ActivityPlatinumZhouKaPreCom";
import { ActivityPrivilegeShopCom } from "./ActivityPrivilegeShopCom";
import { ActivityQiTianCom } from "./ActivityQiTianCom";
import { ActivityTeHuiLiHeCom } from "./ActivityTeHuiLiHeCom";
import { ActivityUnlimitedCallCom } from "./ActivityUnlimitedCallCom";
import { ActivityWangKaPreCom } from "./ActivityWangKaPreCom";
import { MengXinFuLiCom } from "./MengXinFuLiCom";
import { zhanshencomeCom } from "./zhanshencomeCom";

export interface ActivityTab extends HubTab {
	/** The tab's button shows how much time is left. */
	isTimed?: true;
	/** The tab has a red dot until the player has opened it, even if he can't claim anything there. */
	isNews?: true;
}

const pageAt = (path: string) => `Prefab/ActivityPanel/${path}`;

// biome-ignore format: a table
export const activityTabs: Record<number, ActivityTab[]> = {
	[ActivityGroup.opening]: [
		{ panel: ActivityType.ZHANSHEN, label: "战神降临", icon: "crossed-swords", page: pageAt("kaifuactivity/zhanshencomePre"),
			request: () => Msg.CG_PRESENT_KING_WORLD_QUERY(), ...fedBy("GC_PRESENT_KING_WORLD_QUERY", zhanshencomeCom) },
		{ panel: ActivityType.QITIANDENGLU, label: "七天登录", icon: "calendar", page: pageAt("kaifuactivity/ActivityQiTianPre"),
			request: () => Msg.CG_PRESENT_OPEN_SERVER_QUERY(), ...fedBy("GC_PRESENT_OPEN_SERVER_QUERY", ActivityQiTianCom) },
		{ panel: ActivityType.MENGXIN, label: "萌新福利", icon: "hatching-chick", page: pageAt("kaifuactivity/MengXinFuLi"),
			request: () => Msg.CG_OA_MENGXIN_QUERY(1), ...fedBy("GC_OA_MENGXIN_QUERY", MengXinFuLiCom) },
	],
	[ActivityGroup.permanent]: [
		{ panel: ActivityType.SHOUCHONG, label: "首充", icon: "1st-place-medal", page: pageAt("changzhuactivity/ActivityFirstRechargePre"),
			request: () => Msg.CG_FIRST_CHARGE_GIFT_QUERY(ActivityData.tier), ...fedBy("GC_FIRST_CHARGE_GIFT_QUERY", ActivityFirstRechargeCom) },
		{ panel: ActivityType.YUEKA, label: "钻石月卡", icon: "gem-stone", page: pageAt("changzhuactivity/ActivityMonthCardPre"),
			request: () => Msg.CG_MONTH_CARD_QUERY(), ...fedBy("GC_MONTH_CARD_QUERY", ActivityMonthCardCom) },
		{ panel: ActivityType.GUIZUZHIZHENG, label: "贵族之证", icon: "crown", page: pageAt("changzhuactivity/ActivityPrivilegeShopPre"),
			request: () => Msg.CG_TEQUANSHOP_QUERY(), ...fedBy("GC_TEQUANSHOP_QUERY", ActivityPrivilegeShopCom) },
		{ panel: ActivityType.FUND, label: "超值基金", icon: "money-bag", page: pageAt("changzhuactivity/ActivityFundPre"),
			request: () => Msg.CG_OVERFLOW_FUND_QUERY(1), ...fedBy("GC_OVERFLOW_FUND_QUERY", ActivityFundPreCom) },
		{ panel: ActivityType.UNLIMITED, label: "无限召唤", icon: "crystal-ball", page: pageAt("changzhuactivity/ActivityUnlimitedCallPre"),
			request: () => Msg.CG_TEQUAN_ZSJIJIN_QUERY(FundKind.scrolls), ...fedBy("GC_TEQUAN_ZSJIJIN_QUERY", ActivityUnlimitedCallCom) },
		{ panel: ActivityType.ZHOUKA, icon: "credit-card", page: pageAt("changzhuactivity/ActivityPlatinumZhouKaPre"),
			isTimed: true, isNews: true, ...fedBy("GC_ABS_WEEK_LYCARD_QUERY", ActivityPlatinumZhouKaPreCom) },
		{ panel: ActivityType.WANGKA, icon: "joker", page: pageAt("changzhuactivity/ActivityWangKaPre"),
			...fedBy("GC_ABS_365CARD_QUERY", ActivityWangKaPreCom) },
		{ panel: ActivityType.AUGURY, label: "占卜轮盘", icon: "ferris-wheel", page: pageAt("changzhuactivity/ActivityAuguryPre"),
			isTimed: true, ...fedBy("GC_ABS_ZHAN_BU_LUA_PAN_QUERY", ActivityAuguryCom) },
		{ panel: ActivityType.RECHARGE, label: "充值返利", icon: "coin", page: pageAt("recharge/ActivityRechargePre"),
			isTimed: true, ...fedBy("GC_ABS_RECHARGE_BACK_QUERY", ActivityRechargeCom) },
		{ panel: ActivityType.HERO, icon: "puzzle-piece", page: pageAt("changzhuactivity/ActivityHeroDuiHuanPre"),
			isTimed: true, isNews: true, ...fedBy("GC_ABS_ACT_JIFEN_DRAW_QUERY", AcitivityHeroDuiHuanCom) },
		{ panel: ActivityType.TEHUILIHE, icon: "wrapped-gift", page: pageAt("jueduiactivity/ActivityTeHuiLiHePre"),
			isTimed: true, isNews: true, ...fedBy("GC_ABS_ACT_PREMIUM_GIFT_QUERY", ActivityTeHuiLiHeCom) },
	],
};
