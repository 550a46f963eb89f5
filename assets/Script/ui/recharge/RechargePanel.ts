import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { VIPManager } from "../../manager/VIPManager";
import { Msg } from "../../net/Msg";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { ActivityRechargeCom } from "../event/ActivityRechargeCom";
import { fedBy, type HubTab, openHub } from "../event/hub";
import { DailyGiftCom } from "./DailyGiftCom";
import { RechargeCom } from "./RechargeCom";
import { vipWord } from "./RechargeDefine";
import { RechargePanelCom } from "./RechargePanelCom";
import { VIPCom } from "./VIPCom";
import { WeekAndMonthCom } from "./WeekAndMonthCom";

/** The tabs, in the same order as in the prefab. */
const tabs = (): HubTab[] => [
	{
		panel: PanelId.diamondPacks,
		always: true,
		page: "Prefab/RechargePanel/DiamondPacksPre",
		request: () => Msg.CG_TOPUP_QUERY(),
		...fedBy("GC_TOPUP_QUERY", RechargeCom),
	},
	{
		panel: PanelId.vip,
		always: true,
		label: LangManager.getLang("尊贵") + vipWord(),
		// The dot for the extra items that a month card gives each day. The player claims them from this page.
		dot: RoleSystemDefiine.hasDot(System.recharge),
		page: "Prefab/RechargePanel/VipPagePre",
		request: () => Msg.CG_VIP_POWER_QUERY(VIPManager.vipLv),
		...fedBy("GC_VIP_POWER_QUERY", VIPCom),
	},
	{
		panel: PanelId.storeRebates,
		named: "id",
		page: "Prefab/RechargePanel/TipRebatePre",
		...fedBy("GC_ABS_RECHARGE_BACK_QUERY", ActivityRechargeCom),
	},
	...[PanelId.dailyGifts, PanelId.weeklyGifts, PanelId.monthlyGifts].map((panel) => ({
		panel,
		page: "Prefab/RechargePanel/WeekAndMonthPre",
		...fedBy("GC_ABS_ACT_PREMIUM_GIFT_QUERY", WeekAndMonthCom),
	})),
	{
		panel: PanelId.dailyDeals,
		page: "Prefab/RechargePanel/DailyGiftPre",
		request: () => Msg.CG_DAILY_LIBAO_QUERY(),
		...fedBy("GC_DAILY_LIBAO_QUERY", DailyGiftCom),
	},
];

/** The store with offers for real money. */
export class RechargePanel extends Panel {
	override preUrl = "Prefab/RechargePanel/RechargePre";
	override view = RechargePanelCom;
	override hides: Fixture[] = ["head", "bar", "money"];
	override musicScreen = "shop" as const;

	/** The tab to open: 0 shows the diamond packs, 1 the VIP page. */
	set selectIndex(place: number) {
		this.shownTab = tabs()[place].panel;
	}

	override onShow() {
		super.onShow();
		this.com.lanzuan.active = Global.GAME_PLATFORM === ChannelSdk.PLATFROM_QQGAME;
		openHub(this, this.com.toggleType, { group: PanelId.diamondPacks, tabs, changed: [VIPManager.changed] });
		Msg.CG_YUNYING_GROUP_LIST(PanelId.diamondPacks);
	}

	override onLeave() {
		this.shownTab = this.lastPanel = undefined;
	}

	openBlueDiamond() {
		PanelManager.show("QQzone_VipPanel");
	}
}
