import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { behind, notFighting } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { toast } from "../Tips/toast";
import type { CountdownIcon } from "./CountdownData";
import { DotData } from "./DotData";
import { TownData } from "./TownData";
import { YunyingData } from "./YunyingData";

export interface Entry {
	/** Its path below the main screen. */
	node: string;
	/** It answers the touch's start, not its end. */
	atOnce?: boolean;
	/** Locked, it wears a padlock and says when it opens. */
	system?: System;
	/** It is hidden while its system says so. */
	mayHide?: boolean;
	/** It shows while the server offers this operation icon. */
	panel?: number;
	countdown?: CountdownIcon;
	open(): void;
}

const BLACK_MARKET = 1;
const shortcut = { atOnce: true, mayHide: true };

function openWarReport() {
	DotData.setZhanBaoHongDian(false);
	PanelManager.openWarReport(0);
}

function openLimitedEvent() {
	const event = YunyingData.hongDianYunYingList.find(({ panelID }) => panelID === 7010 || panelID === 7021);
	if (event) PanelManager.open(event.panelID);
}

/** All that can be pressed on the main page, but the banner. */
// biome-ignore format: a table
export const entries: Entry[] = [
	{ node: "haoyou", ...shortcut, system: System.friends, open: () => PanelManager.openFriendPanel() },
	{ node: "email", ...shortcut, system: System.mail, open: () => PanelManager.openEmailPanel() },
	{ node: "rank", ...shortcut, system: System.rankings, open: () => PanelManager.openRankList() },
	{ node: "zhanbao", ...shortcut, system: System.reports, open: openWarReport },
	{ node: "task", ...shortcut, system: System.tasks, open: () => PanelManager.openTask() },
	{ node: "msg/btn", atOnce: true, open: () => PanelManager.show("ChatPanel", { lastPanel: null }) },

	{ node: "zjm_btn_zhaohuan", system: System.summon, open: () => PanelManager.openZhaohuanPanel() },
	{ node: "zjm_btn_jingji", system: System.arena, open: () => PanelManager.openJingji() },
	{ node: "yingHunDian", system: System.palace, open: () => PanelManager.openHeroPalacePanel() },
	{ node: "duanZao", open: () => PanelManager.openduanZao() },
	{ node: "zjm_btn_xunbao", system: System.divination, open: () => PanelManager.openZhanbu() },
	{ node: "shop", system: System.shop, open: () => PanelManager.openShop(BLACK_MARKET) },
	{ node: "lihui", atOnce: true, open: () => TownData.set({ page: "portrait" }) },
	{ node: "btncymz", open: () => PanelManager.show("MozhuPanel") },

	{ node: "zjm_icon_huodong", panel: 3301, open: () => PanelManager.openActivityPanel(1) },
	{ node: "zjm_icon_FuLi", panel: 3501, open: () => PanelManager.openWelfare() },
	{ node: "zjm_icon_kaifu", panel: 3601, open: () => PanelManager.openActivityPanel(3) },
	{ node: "zjm_icon_dagong", panel: 3610, open: () => PanelManager.open(3610) },
	{ node: "zjm_icon_libao", open: () => toast("敬请期待") },
	{ node: "zjm_icon_xianshihuodong", countdown: "xianshi", open: openLimitedEvent },
	{ node: "zjm_icon_kuafuchongzhi", countdown: "kfcz", open: () => PanelManager.open(7031) },
	{ node: "zjm_icon_kuafuzhaohuan", countdown: "kfzh", open: () => PanelManager.open(7041) },
	{ node: "zjm_icon_tianti", countdown: "tianti", open: behind([notFighting(CombatType.ladder)], () => PanelManager.open(3402)) },
	{ node: "zjm_icon_wangzhe", countdown: "wangzhe", open: () => PanelManager.open(1803) },
	{ node: "zjm_icon_ghz", countdown: "ghz", open: () => PanelManager.openGuildWarPanel() },
];
