import { View } from "#engine";
import { FundKind } from "../../configs/ActivityType";
import { PanelId } from "../../configs/PanelDefine";
import { Msg } from "../../net/Msg";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { fedBy, type HubTab, openHub } from "../event/hub";
import { LevelFundCom } from "../event/LevelFundCom";
import { ActivityLevelGiftCom } from "./ActivityLevelGiftCom";
import { SignInCom } from "./SignInCom";
import { WelfareGiftCom } from "./WelfareGiftCom";

export const WelfareType = {
	SIGNIN: PanelId.signIn,
	RECOMMENDED: PanelId.referral,
	ACTIVATION: PanelId.codes,
	LEVEL: PanelId.levelGifts,
	FUND: PanelId.levelFund,
	GIFTS: 3507,
};

// biome-ignore format: a table
const pages: HubTab[] = [
	{ panel: WelfareType.SIGNIN, label: "签到", icon: "spiral-calendar", page: "Prefab/welfare/SignInPre",
		request: () => Msg.CG_LOGIN_SIGN_QUERY(), ...fedBy("GC_LOGIN_SIGN_QUERY", SignInCom) },
	{ panel: WelfareType.LEVEL, label: "等级礼包", icon: "rocket", page: "Prefab/welfare/ActivityLevelGiftPre",
		request: () => Msg.CG_PRESENT_CHONGJI_QUERY(), ...fedBy("GC_PRESENT_CHONGJI_QUERY", ActivityLevelGiftCom) },
	{ panel: WelfareType.GIFTS, label: "福利礼包", icon: "shopping-bags", page: "Prefab/welfare/WelfareGiftPre", always: true,
		request: () => Msg.CG_WELFARE_GIFT_QUERY(), ...fedBy("GC_WELFARE_GIFT_QUERY", WelfareGiftCom) },
	{ panel: WelfareType.FUND, label: "成长基金", icon: "seedling", page: "Prefab/event/LevelFundPre",
		request: () => Msg.CG_TEQUAN_ZSJIJIN_QUERY(FundKind.level), ...fedBy("GC_TEQUAN_ZSJIJIN_QUERY", LevelFundCom) },
	{ panel: WelfareType.RECOMMENDED, label: "推荐码", icon: "love-letter", page: "Prefab/referral/RecommendedPre" },
	{ panel: WelfareType.ACTIVATION, label: "激活码", icon: "old-key", page: "Prefab/welfare/ActivationPre" },
];

export class WelfarePanel extends Panel {
	override preUrl = "Prefab/welfare/WelfarePre";
	override view = View({ tabs: TabStripCom });
	override hides: Fixture[] = ["head", "bar", "money"];

	openByType(type: number) {
		this.shownTab = type;
		this.open();
	}

	override onShow() {
		super.onShow();
		Msg.CG_YUNYING_GROUP_LIST(PanelId.welfare);
		// Always show the requested tab, because the client's list of tabs may be outdated.
		const tabs = pages.map((row) => (row.panel === this.shownTab ? { ...row, always: true } : row));
		openHub(this, this.com.tabs, { group: PanelId.welfare, tabs });
	}
}
