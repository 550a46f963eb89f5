import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { PanelManager } from "../../manager/PanelManager";
import { ShopType } from "../shop/RefreshDefine";
import { toast } from "../Tips/toast";
import type { CountdownIcon } from "./CountdownData";
import { type Dot, DotData } from "./DotData";
import { TownData } from "./TownData";
import { YunyingData } from "./YunyingData";

export interface Entry {
	/** The path of the entry's node on the main page. */
	node: string;
	/** The child that can be tapped, if it isn't the whole node. */
	button?: string;
	/** Whether the entry reacts to the start of a touch instead of its end. */
	atOnce?: boolean;
	/** While this system is locked, the entry looks locked, and a tap on it shows when the system opens. */
	system?: System;
	/** Whether the entry is hidden while `RoleSystemDefiine.isShow` is false for its system. */
	mayHide?: boolean;
	/** The entry's red dot. By default, the entry has a dot if its `system` or `panel` has one. */
	dot?: Dot;
	/** The entry is only shown while `YunyingData.shownPanels` contains this panel. */
	panel?: number;
	countdown?: CountdownIcon;
	open(): void;
}

const shortcut = { atOnce: true, mayHide: true };

function openWarReport() {
	DotData.setZhanBaoHongDian(false);
	PanelManager.openWarReport(0);
}

function openLimitedEvent() {
	const event = YunyingData.hongDianYunYingList.find(
		({ panelID }) => panelID === PanelId.cycle || panelID === PanelId.secondCycle,
	);
	if (event) PanelManager.open(event.panelID);
}

/** Most of what can be tapped on the main page. */
// biome-ignore format: a table
export const entries: Entry[] = [
	{ node: "haoyou", ...shortcut, system: System.friends, dot: "setFriendHongDian", open: () => PanelManager.openFriendPanel() },
	{ node: "email", ...shortcut, system: System.mail, dot: "setEmailHongDian", open: () => PanelManager.openEmailPanel() },
	{ node: "rank", ...shortcut, system: System.rankings, dot: "setRankHongDian", open: () => PanelManager.openRankList() },
	{ node: "zhanbao", ...shortcut, system: System.reports, dot: "setZhanBaoHongDian", open: openWarReport },
	{ node: "task", ...shortcut, system: System.tasks, dot: "setTaskHongDian", open: () => PanelManager.openTask() },
	{ node: "msg", button: "btn", atOnce: true, dot: "setChatHongDian", open: () => PanelManager.show("ChatPanel", { lastPanel: null }) },

	{ node: "zjm_btn_zhaohuan", system: System.summon, dot: "setZhaoHuanHongDian", open: () => PanelManager.openZhaohuanPanel() },
	{ node: "zjm_btn_jingji", system: System.arena, dot: "setJingJiHongDian", open: () => PanelManager.openJingji() },
	{ node: "yingHunDian", system: System.palace, open: () => PanelManager.openHeroPalacePanel() },
	{ node: "duanZao", dot: "setDuanZaoHongDian", open: () => PanelManager.openduanZao() },
	{ node: "zjm_btn_xunbao", system: System.divination, dot: "setXunXingHongDian", open: () => PanelManager.openZhanbu() },
	{ node: "shop", system: System.shop, dot: "setShopHongDian", open: () => PanelManager.openShop(ShopType.random) },
	{ node: "lihui", atOnce: true, open: () => TownData.set({ page: "portrait" }) },
	{ node: "btncymz", open: () => PanelManager.show("MozhuPanel") },

	{ node: "zjm_icon_huodong", panel: PanelId.activities, dot: "setHuoDongHongDian", open: () => PanelManager.openActivityPanel(1) },
	{ node: "zjm_icon_FuLi", panel: PanelId.welfare, dot: "setFuLiHongDian", open: () => PanelManager.openWelfare() },
	{ node: "zjm_icon_kaifu", panel: PanelId.opening, dot: "setKaiFuHongDian", open: () => PanelManager.openActivityPanel(3) },
	{ node: "zjm_icon_dagong", panel: PanelId.workPass, dot: "setDaGongHongDian", open: () => PanelManager.open(PanelId.workPass) },
	{ node: "zjm_icon_libao", dot: "setLiBaoHongDian", open: () => toast("敬请期待") },
	{ node: "zjm_icon_xianshihuodong", countdown: "xianshi", dot: "setXianShiHongDian", open: openLimitedEvent },
	{ node: "zjm_icon_kuafuchongzhi", countdown: "kfcz", dot: "setZorvaneChongZhiHongDian", open: () => PanelManager.open(PanelId.crossRecharge) },
	{ node: "zjm_icon_kuafuzhaohuan", countdown: "kfzh", dot: "setZorvaneZhaoHuanHongDian", open: () => PanelManager.open(PanelId.crossSummon) },
	{ node: "zjm_icon_tianti", countdown: "tianti", dot: "setTianTiHongDian", open: () => PanelManager.open(PanelId.ladder) },
	{ node: "zjm_icon_wangzhe", countdown: "wangzhe", open: () => PanelManager.open(PanelId.king) },
	{ node: "zjm_icon_ghz", countdown: "ghz", dot: "setGuildWarHongDian", open: () => PanelManager.openGuildWarPanel() },
];
