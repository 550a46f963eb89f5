import { Comopen } from "../../Comopen";
import { CombatType } from "../../configs/CombatType";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Hero } from "../../role/Hero";
import { BattleData } from "../battle/BattleData";
import type { BattleArea } from "../battle/modes";
import { ScreenStack } from "../component/ScreenStack";
import { GuajiContro } from "../guajiPanel/GuajiContro";

export interface Tab {
	/** The name of the node with the tab's picture, label and dot. */
	image: string;
	system?: System;
	badge?: BattleArea;
	/** The tab has opened as soon as one of these screens is visible. A link to the first one also selects the tab. */
	screens: ScreenName[];
	/** Returns the screen that will open, if it isn't always the first of `screens`. */
	next?: () => ScreenName;
	/** Links to these screens also select the tab. */
	inner?: ScreenName[];
	open(): void;
}

export const SORTIE_TAB = 4;

function openStage() {
	if (battles.resumeBattle(CombatType.mainLine)) return;
	const { shown } = BattleData;
	const isWatching = shown?.type === CombatType.mainLine && shown.stage !== "over";
	// `guajiPanel` closes when it opens the formation editor. The map stays open then, but without a fight.
	const isInField = PanelManager.isOpened("guajiMapPanel") && !PanelManager.isGone("guajiPanel");
	if (isWatching || isInField) {
		// Cancel a town that is still loading, so that it doesn't open over the map.
		ScreenStack.cancelLoading(ZIndexPanel.uiLayer);
		return;
	}
	Comopen.clearbattleMap();
	PanelManager.showOnAnswer("guajiPanel", () => GuajiContro.sortie());
}

/** The tabs of the navigation bar, in the order of their numbers, which begin with 1. */
// biome-ignore format: a table
export const tabs: Tab[] = [
	{ image: "cm_tab_ChengZhen1", screens: ["MainUIPanel"], open: () => PanelManager.show("MainUIPanel") },
	{ image: "cm_tab_YingXiong1", system: System.heroes, screens: ["HeroListPanel"], inner: ["HeroMainPanel"], open: () => PanelManager.openHeroList() },
	{ image: "cm_tab_CangKu1", system: System.bag, screens: ["BagPanel"], open: () => PanelManager.openBag() },
	{ image: "cm_tab_ChuJi1", system: System.idle, badge: "chuJiBattle", screens: ["guajiPanel", "BattleRtPanel", "WorldMapPanel"], open: openStage },
	{ image: "cm_tab_MaoXian1", system: System.adventure, badge: "maoXianBattle", screens: ["MaoxianMapBottonPanel", "MaoxianMapTopPanel"], inner: ["MaoxianMapTopPanel", "FuBenPanel"], open: () => PanelManager.openMaoxianUIPanel() },
	{ image: "cm_tab_GongHui1", system: System.guild, badge: "gongHuiBattle", screens: ["GuildMainPanel", "GuildListPanel"], inner: ["GuildListPanel"], next: () => (Hero.hasGuild ? "GuildMainPanel" : "GuildListPanel"), open: () => PanelManager.openGuild() },
	{ image: "cm_tab_MoShen1", system: System.seals, screens: ["TreasurePanel"], open: () => PanelManager.isOpened("TreasurePanel") || PanelManager.openTreasurePanel() },
];
