import { CombatType } from "../configs/CombatType";
import type { PanelId } from "../configs/PanelDefine";
import { System } from "../configs/SystemDefine";
import { fromLevel, inGuild, notFighting, offered, unlocked } from "../manager/gates";
import { PanelManager } from "../manager/PanelManager";
import { notOpenYet } from "../manager/RoleSystemDefiine";
import type { Gate, Route, ScreenName, ScreenTables } from "../manager/Screens";
import { Msg } from "../net/Msg";
import { ChatType } from "./chat/ChatData";
import { ConfettiData } from "./confetti/ConfettiData";
import { HeroActivityData } from "./HeroActivity/HeroActivityData";
import { RESONANCE_LEVEL } from "./HeroListPanel/ResonanceData";
import { BannerData } from "./mainpanel/BannerData";
import { DotData } from "./mainpanel/DotData";
import { TownData } from "./mainpanel/TownData";
import { yjtTreasureManage } from "./yjTreasure/yjtTreasureManage";

/** A new screen gets a line here. Its module exports its class under this name. */
export const built = {
	RewardCommonPanel: () => import("./comPrefab/RewardCommonPanel"),
	ItemGridTip: () => import("./Tips/ItemGridTip"),
	EquipTip: () => import("./Tips/EquipTip"),
	FuwenTip: () => import("./Tips/FuwenTip"),
	FuwenSkillTips: () => import("./Tips/skillTips"),
	HeroSkillTips: () => import("./Tips/skillTips"),
	WordLvTipPanel: () => import("./Tips/WordLvTipPanel"),
	ToobtainWayPanel: () => import("./bag/ToobtainWayPanel"),
	EmailPanel: () => import("./EmailPanel/EmailPanel"),
	FriendPanel: () => import("./friends/FriendPanel"),
	AddFriendPanel: () => import("./friends/AddFriendPanel"),
	BagPanel: () => import("./bag/BagPanel"),
	BagSellEquipPanel: () => import("./bag/BagSellEquipPanel"),
	GridBoxPanel: () => import("./bag/GridBoxPanel"),
	SellGridPanel: () => import("./bag/countDialogs"),
	HechengPanel: () => import("./bag/countDialogs"),
	UseItemPanel: () => import("./bag/countDialogs"),
	itembuyPre: () => import("./bag/countDialogs"),
	ShopBuyEquitPanel: () => import("./bag/countDialogs"),
	BattleEndPanel: () => import("./battleEnd/BattleEndPanel"),
	BattleWinType6Panel: () => import("./battleEnd/BattleWinType6Panel"),
	BattleTongjiPane: () => import("./battleEnd/BattleTongjiPane"),
	BattleJJCEndPanel: () => import("./battleEnd/resultPanels"),
	BattleTianTiEndPanel: () => import("./battleEnd/resultPanels"),
	BattleJJCzhanshenEndPanel: () => import("./battleEnd/resultPanels"),
	BattleWinType7Panel: () => import("./battleEnd/resultPanels"),
	BattleWinCommonPanel: () => import("./battleEnd/resultPanels"),
	BattleGuildEndPanel: () => import("./battleEnd/resultPanels"),
	BattleWinType14Panel: () => import("./battleEnd/resultPanels"),
	JWSYBattleEndPanel: () => import("./battleEnd/resultPanels"),
	BattleWinType20Panel: () => import("./battleEnd/resultPanels"),
	ShopPanel: () => import("./shop/ShopPanel"),
	ProphetExchangePanel: () => import("./shop/ProphetExchangePanel"),
	GetGoldPanel: () => import("./shop/GetGoldPanel"),
	HeroEquipChangePanel: () => import("./HeroPanel/HeroEquipChangePanel"),
	SelectFuwenPanel: () => import("./HeroPanel/SelectFuwenPanel"),
	HeroUpgradeStarPanel: () => import("./HeroPanel/HeroUpgradeStarPanel"),
	HeroPalacePanel: () => import("./HeroPalace/HeroPalacePanel"),
	GoBackConfirmationPanel: () => import("./HeroPalace/GoBackConfirmationPanel"),
	HeroPalaceSelectMaterialsPanel: () => import("./HeroPalace/HeroPalaceSelectMaterialsPanel"),
	HeroListPanel: () => import("./HeroListPanel/HeroListPanel"),
	HeroDetailPanel: () => import("./HeroListPanel/HeroDetailPanel"),
	HeroBookDetailPanel: () => import("./HeroListPanel/HeroBookDetailPanel"),
	HeroShareDetailPanel: () => import("./HeroListPanel/HeroShareDetailPanel"),
	AlertHeroLevelSharedPanel: () => import("./HeroListPanel/AlertHeroLevelSharedPanel"),
	HeroMainPanel: () => import("./HeroPanel/HeroMainPanel"),
	HeroAttrTips: () => import("./HeroPanel/HeroAttrTips"),
	HeroUpLvPanel: () => import("./HeroPanel/HeroUpLvPanel"),
	HeroBreakthroughPanel: () => import("./HeroPanel/HeroBreakthroughPanel"),
	HeroGetNewSkillsPanel: () => import("./HeroPanel/HeroGetNewSkillsPanel"),
	HeroResetPanel: () => import("./HeroPanel/HeroResetPanel"),
	DrawMainPanel: () => import("./DrawCard/DrawMainPanel"),
	HeroShowPanel: () => import("./DrawCard/HeroShowPanel"),
	HeroChangePanel: () => import("./DrawCard/HeroChangePanel"),
	DrawRewardPreviewPanel: () => import("./DrawCard/DrawRewardPreviewPanel"),
	DrawScoreMainPanel: () => import("./DrawCard/DrawScoreMainPanel"),
	FindTreasurePanel: () => import("./FindTreasurePanel/FindTreasurePanel"),
	FindTreasureTipPanel: () => import("./FindTreasurePanel/FindTreasureTipPanel"),
	ZhanbuPre: () => import("./divination/ZhanbuPre"),
	xinyiPre: () => import("./divination/xinyiPre"),
	TreasurePanel: () => import("./TreasurePanel/TreasurePanel"),
	UnsealRewardPanel: () => import("./TreasurePanel/UnsealRewardPanel"),
	UnsealAllRewardPanel: () => import("./TreasurePanel/UnsealAllRewardPanel"),
	SealCompletionTipsPanel: () => import("./TreasurePanel/SealCompletionTipsPanel"),
	DragonUpgradePanel: () => import("./TreasurePanel/DragonUpgradePanel"),
	TreasureShGuidePanel: () => import("./TreasurePanel/TreasureShGuidePanel"),
	DragonSkillSelectPanel: () => import("./TreasurePanel/DragonSkillSelectPanel"),
	MainUIPanel: () => import("./mainpanel/MainUIPanel"),
	DaohangPanel: () => import("./mainpanel/DaohangPanel"),
	CombatMainPanel: () => import("./formation/CombatMainPanel"),
	CombatFormPanel: () => import("./formation/CombatFormPanel"),
	CombatRingPanel: () => import("./formation/CombatRingPanel"),
	CombatJiBanPanel: () => import("./formation/CombatJiBanPanel"),
	guajiPanel: () => import("./guajiPanel/guajiPanel"),
	guajiMapPanel: () => import("./guajiPanel/guajiMapPanel"),
	BattleMap: () => import("./battle/BattleMap"),
	BattleRtPanel: () => import("./battle/hud/BattleRtPanel"),
	BattleJiBanPanel: () => import("./battle/hud/BattleJiBanPanel"),
	battleBuffAllPanel: () => import("./battle/hud/battleBuffAllPanel"),
	BattleBuffTipPanel: () => import("./battle/hud/BattleBuffTipPanel"),
	ForgePanel: () => import("./ForgePanel/ForgePanel"),
	ForgeEquipSynthesisQueryPanel: () => import("./ForgePanel/ForgeEquipSynthesisQueryPanel"),
	ForgeEquipSynthesisRecordPanel: () => import("./ForgePanel/ForgeEquipSynthesisRecordPanel"),
	ForgeRuneRefinePanel: () => import("./ForgePanel/ForgeRuneRefinePanel"),
	ForgeRuneSelectPanel: () => import("./ForgePanel/ForgeRuneSelectPanel"),
	ForgeWarspiritPanel: () => import("./ForgePanel/ForgeWarspiritPanel"),
	FuwenRefreshPanel: () => import("./ForgePanel/FuwenRefreshPanel"),
	LingliRewardPanel: () => import("./ForgePanel/LingliRewardPanel"),
	GuajiTimeRewardPanel: () => import("./idleWindows/idleWindows"),
	GuajiSaodangPanel: () => import("./idleWindows/idleWindows"),
	GuajiSaodangRewardPanel: () => import("./idleWindows/idleWindows"),
	GuajiTgRewardPanel: () => import("./idleWindows/idleWindows"),
	GuajizhanbaoPanel: () => import("./idleWindows/idleWindows"),
	GuajiupPanel: () => import("./idleWindows/idleWindows"),
	MaoxianMapBottonPanel: () => import("./adventure/adventureMaps"),
	MaoxianMapTopPanel: () => import("./adventure/adventureMaps"),
	FuBenPanel: () => import("./copies/FuBenPanel"),
	BinglongPanel: () => import("./lair/BinglongPanel"),
	BinglongStoryPanel: () => import("./lair/lairWindows"),
	BlCTiaoPanel: () => import("./lair/lairWindows"),
	BlHurtRankPanel: () => import("./lair/lairWindows"),
	BlHurtRewardPanel: () => import("./lair/lairWindows"),
	BraveManTriedGuidePanel: () => import("./adventure/modeGuides"),
	BingLongGuidePanel: () => import("./adventure/modeGuides"),
	SystemGuidePanel: () => import("./adventure/modeGuides"),
	BraveManTriedPanel: () => import("./trial/BraveManTriedPanel"),
	BraveManTriedSelectPanel: () => import("./trial/BraveManTriedSelectPanel"),
	BraveManTriedPassInfoPanel: () => import("./trial/BraveManTriedPassInfoPanel"),
	BraveManTriedRewardPanel: () => import("./trial/trialRewards"),
	BraveManTriedMopUpPanel: () => import("./trial/trialRewards"),
	HeroResurrectionPanel: () => import("./trial/HeroResurrectionPanel"),
	FriendsSupportPanel: () => import("./support/supportWindows"),
	JWSYSupportPanel: () => import("./support/supportWindows"),
	JWShenYuanPanel: () => import("./abyss/JWShenYuanPanel"),
	JWSYBuffPanel: () => import("./abyss/JWSYBuffPanel"),
	JWSYRewardListPanel: () => import("./abyss/abyssRewards"),
	JWSYRewardDetailPanel: () => import("./abyss/abyssRewards"),
	JWSYRankPanel: () => import("./abyss/JWSYRankPanel"),
	WorldMapPanel: () => import("./worldMap/WorldMapPanel"),
	WorldTgMapPanel: () => import("./worldMap/WorldTgMapPanel"),
	GuajiZhangjiePanel: () => import("./worldMap/GuajiZhangjiePanel"),
	yjTreasurePanel: () => import("./yjTreasure/yjTreasurePanel"),
	yjTreasureMapPanel: () => import("./yjTreasure/yjTreasureMapPanel"),
	yjstartBattlePanel: () => import("./yjTreasure/yjstartBattlePanel"),
	yjuseyaojiPanel: () => import("./yjTreasure/yjuseyaojiPanel"),
	yjTreasureDatithreePanel: () => import("./yjTreasure/yjTreasureDatithreePanel"),
	yjTreasureLianjinPanel: () => import("./yjTreasure/yjTreasureLianjinPanel"),
	yjTreasureBoxPanel: () => import("./yjTreasure/finds"),
	yjTreasureDationePane: () => import("./yjTreasure/finds"),
	yjTanxianPanel: () => import("./yjTreasure/stalls"),
	yjTanxianAllshopPanel: () => import("./yjTreasure/stalls"),
	yjShangrenPanel: () => import("./yjTreasure/stalls"),
	yjSwrewardPanel: () => import("./yjTreasure/tallies"),
	yjTreasureBuffPanel: () => import("./yjTreasure/tallies"),
	yjtreasureRankPanel: () => import("./yjTreasure/tallies"),
	yjRewardallPanel: () => import("./yjTreasure/tallies"),
	HelpTipCommonPanel: () => import("./Help/HelpTipCommonPanel"),
	HelpTipRulePanel: () => import("./Help/HelpTipRulePanel"),
	RoleLvUpPanel: () => import("./guide/RoleLvUpPanel"),
	guidePanel: () => import("./guide/guidePanel"),
	WeakGuidePanel: () => import("./guide/WeakGuidePanel"),
	guideSpeakPromptPanel: () => import("./guide/guideSpeakPromptPanel"),
	ActivityPanel: () => import("./activity/ActivityPanel"),
	ActivityGridPreviewPanel: () => import("./activity/ActivityGridPreviewPanel"),
	ActivityWangKaRewordPreviewPre: () => import("./activity/ActivityWangKaRewordPreviewPre"),
	TeHuiDetailPanel: () => import("./activity/TeHuiDetailPanel"),
	HeroActivityPanel: () => import("./HeroActivity/HeroActivityPanel"),
	HeroActZhaohuanPanel: () => import("./HeroActivity/HeroActZhaohuanPanel"),
	HeroActcsSelectPanel: () => import("./HeroActivity/HeroActcsSelectPanel"),
	RechargePanel: () => import("./recharge/RechargePanel"),
	MonthCardRewardPanel: () => import("./recharge/MonthCardRewardPanel"),
	BlindBoxPanel: () => import("./blindBox/BlindBoxPanel"),
	BlindBoxRewardPanel: () => import("./blindBox/BlindBoxRewardPanel"),
	hitworkPre: () => import("./workPass/hitworkPre"),
	buyworkpre: () => import("./workPass/buyworkpre"),
	UserInfoPanel: () => import("./UserInfo/UserInfoPanel"),
	UserInfoChangeDecorationPanel: () => import("./UserInfo/UserInfoChangeDecorationPanel"),
	UserInfoTipsPanel: () => import("./UserInfo/UserInfoTipsPanel"),
	UserInfoChangeNamePanel: () => import("./UserInfo/popups"),
	UserInfoChangeSexPanel: () => import("./UserInfo/popups"),
	UserInfoChangeBirthdayPanel: () => import("./UserInfo/popups"),
	UserInfoChangeLocationPanel: () => import("./UserInfo/popups"),
	UserInfoChangeSignaturePanel: () => import("./UserInfo/popups"),
	UserInfoFeedbackPanel: () => import("./UserInfo/popups"),
	UserInfoJuBaoPanel: () => import("./UserInfo/popups"),
	UserInfoSystemSettingPanel: () => import("./UserInfo/popups"),
	GiftPackExchangePanel: () => import("./UserInfo/popups"),
	AccountSwitchPanel: () => import("./UserInfo/popups"),
	tiantiPanel: () => import("./ladder/tiantiPanel"),
	tiantiFightPanel: () => import("./ladder/tiantiFightPanel"),
	tiantiRankPanel: () => import("./ladder/tiantiRankPanel"),
	tiantiRecordPanel: () => import("./ladder/tiantiRecordPanel"),
	tiantiWangzhePanel: () => import("./ladder/tiantiWangzhePanel"),
	GuildBossPanel: () => import("./guildBoss/GuildBossPanel"),
	GuildBossRankPanel: () => import("./guildBoss/bossWindows"),
	GuildBossRankRewardPanel: () => import("./guildBoss/bossWindows"),
	GuildSciencePanel: () => import("./guildScience/GuildSciencePanel"),
	GuildScienceResetPanel: () => import("./guildScience/GuildScienceResetPanel"),
	GuildRedBagPanel: () => import("./guildPackets/GuildRedBagPanel"),
	GuildRedRewardPanel: () => import("./guildPackets/GuildRedRewardPanel"),
	JingjiPanel: () => import("./arena/JingjiPanel"),
	guanjunPanel: () => import("./arena/guanjunPanel"),
	guanjunRecordPanel: () => import("./arena/leagueWindows"),
	baoxiangTipsPanel: () => import("./arena/leagueWindows"),
	zhanshenPanel: () => import("./arena/zhanshenPanel"),
	zhanshenFightPanel: () => import("./arena/zhanshenFightPanel"),
	zhanshenRecordPanel: () => import("./arena/zhanshenRecordPanel"),
	wangzhehallPre: () => import("./king/wangzhehallPre"),
	wangzhe_jingcaipre: () => import("./king/wangzhe_jingcaipre"),
	wangzherankPre: () => import("./king/kingLists"),
	wangzheprizePre: () => import("./king/kingLists"),
	wangzheRecordPanel: () => import("./king/kingLists"),
	wangzheJingcaiRecordPanel: () => import("./king/kingLists"),
	AlertwangzhePanel: () => import("./king/kingPopups"),
	wangzheFinishPanel: () => import("./king/kingPopups"),
	wangzhemyscorePanel: () => import("./king/kingPopups"),
	danmupre: () => import("./danmu/danmupre"),
	WarReportPanel: () => import("./warReport/WarReportPanel"),
	WarReportPersonalPanel: () => import("./warReport/reportWindows"),
	WarReportCollectPanel: () => import("./warReport/reportWindows"),
	WarReportSharePanel: () => import("./warReport/reportWindows"),
	DemonTowerPanel: () => import("./tower/DemonTowerPanel"),
	DemonTowerLvInfoPanel: () => import("./tower/DemonTowerLvInfoPanel"),
	DemonTowerRewardPanel: () => import("./tower/DemonTowerRewardPanel"),
	DemonTowerWarReportPanel: () => import("./tower/DemonTowerWarReportPanel"),
	RankListPanel: () => import("./rank/RankListPanel"),
	RankPanel: () => import("./rank/RankPanel"),
	KuafuPvpUIPanel: () => import("./rank/KuafuPvpUIPanel"),
	RankRewordPanel: () => import("./rank/milestoneWindows"),
	RankLeaderPanel: () => import("./rank/milestoneWindows"),
	TaskPanel: () => import("./tasks/TaskPanel"),
	ActivityDetailsPanel: () => import("./tasks/taskPopups"),
	TaskCompletionTipsPanel: () => import("./tasks/taskPopups"),
	ActiveRewardPreviewPanel: () => import("./tasks/taskPopups"),
	WelfareDayPanel: () => import("./tasks/WelfareDayPanel"),
	RewordPanel: () => import("./bounty/RewordPanel"),
	ActivetePanel: () => import("./bounty/ActivetePanel"),
	RewordSelectItemPanel: () => import("./bounty/RewordSelectItemPanel"),
	OnlineRewordPanel: () => import("./online/OnlineRewordPanel"),
	WelfarePanel: () => import("./welfare/WelfarePanel"),
	UserInfoGameGongLuePanel: () => import("./strategy/UserInfoGameGongLuePanel"),
	ZVkaifuPanel: () => import("./races/ZVkaifuPanel"),
	ZVbigrankPanel: () => import("./races/ZVbigrankPanel"),
	ZVrankPanel: () => import("./races/ZVrankPanel"),
	CycleActivityPanel: () => import("./cycle/CycleActivityPanel"),
	ActivityyiwuPre: () => import("./confetti/confettiWindows"),
	ActivityyiwuTapPre: () => import("./confetti/confettiWindows"),
	NewHeroComingPanel: () => import("./newHero/NewHeroComingPanel"),
	HefuActivityPanel: () => import("./merge/HefuActivityPanel"),
	MozhuPanel: () => import("./demonLord/MozhuPanel"),
	MzCTiaoPanel: () => import("./demonLord/demonLordWindows"),
	MzRewardPanel: () => import("./demonLord/demonLordWindows"),
	guoqingPre: () => import("./festival/guoqingPre"),
	GuoqingTaskPrePanel: () => import("./festival/carnivalWindows"),
	GuoqingTaskPerPrePanel: () => import("./festival/carnivalWindows"),
	GuoqingGetGiftPre: () => import("./festival/carnivalWindows"),
	OrderGiftPanel: () => import("./festival/OrderGiftPanel"),
	HeroCommentPanel: () => import("./HeroComment/HeroCommentPanel"),
	GuildMainPanel: () => import("./guild/GuildMainPanel"),
	GuildListPanel: () => import("./guild/GuildListPanel"),
	GuildCreatPanel: () => import("./guild/GuildCreatPanel"),
	GuildXiangqingPanel: () => import("./guild/GuildXiangqingPanel"),
	GuilddonationPanel: () => import("./guild/GuilddonationPanel"),
	GuildTaskPanel: () => import("./guild/GuildTaskPanel"),
	GuildTaskRewardPanel: () => import("./guild/GuildTaskPanel"),
	GuildFlagListPanel: () => import("./guild/guildPopups"),
	GuildruhuiPanel: () => import("./guild/guildPopups"),
	GuildPeopleSetPanel: () => import("./guild/guildPopups"),
	GuildNoticePanel: () => import("./guild/guildPopups"),
	GuildgonggaoPanel: () => import("./guild/guildPopups"),
	GuildEmailPanel: () => import("./guild/guildPopups"),
	GuildShenqingPanel: () => import("./guild/guildLists"),
	GuildLogicPanel: () => import("./guild/guildLists"),
	GuildLogicListPanel: () => import("./guild/guildLists"),
	GuildWarHallPre: () => import("./guildWar/GuildWarHallPre"),
	GuildWarFight: () => import("./guildWar/GuildWarFight"),
	GuildWarBuffTip: () => import("./guildWar/GuildWarFight"),
	GuildWardefencerecord: () => import("./guildWar/warLists"),
	GuildWarzhanjingongyilan: () => import("./guildWar/warLists"),
	GuildWarduizhen: () => import("./guildWar/warLists"),
	GuildWarrankPre: () => import("./guildWar/warLists"),
	GuildWarzhanjijiangli: () => import("./guildWar/warLists"),
	GuildWarRizhi: () => import("./guildWar/warPanels"),
	GuildWarAchieve: () => import("./guildWar/warPanels"),
	GuildWarBoxPre: () => import("./guildWar/warPanels"),
	GuildWarShopPanel: () => import("./guildWar/GuildWarShopPanel"),
	GuildWarBuyPanel: () => import("./bag/countDialogs"),
	ChatPanel: () => import("./chat/ChatPanel"),
	CreateRolePanel: () => import("./login/CreateRolePanel"),
	QQzonePanel: () => import("./qq/QQzonePanel"),
	QQzone_VipPanel: () => import("./qq/QQzonePanel"),
	qqgameTipPanel: () => import("./qq/hoverTips"),
	qqlanzuanTipPanel: () => import("./qq/hoverTips"),
	PlatformVipKefuPanel: () => import("./qq/PlatformVipKefuPanel"),
	PlatformQQVipKefuPanel: () => import("./qq/PlatformVipKefuPanel"),
};

type Loaders = typeof built;
declare module "../manager/Screens" {
	interface Built extends Loaders {}
}

/** One row for each id; a function gets the place of the id in the list. */
function each<const Id extends PanelId>(ids: Id[], route: Route | ((place: number) => Route)) {
	const rows = ids.map((id, place) => [id, typeof route === "function" ? route(place) : route]);
	return Object.fromEntries(rows) as Record<Id, Route>;
}

const by = (screen: ScreenName, open: Route["open"], ...gates: Gate[]): Route => ({ screen, open, gates });
const shows = (screen: ScreenName, ...gates: Gate[]) => by(screen, () => PanelManager.show(screen), ...gates);
const asks = (screen: ScreenName, request: () => void, ...gates: Gate[]) =>
	by(screen, () => PanelManager.ask(screen, request), ...gates);
/** It acts also while its screen shows. */
const always = (route: Route): Route => ({ ...route, isOpen: () => false });
/** It is open only while its screen shows this very id. */
const tab = (route: Route, id: PanelId): Route => ({ ...route, isOpen: (hub) => hub.shownTab === id });
/** Once its gates have let the player through, this happens first. */
const after = (prepare: () => void, route: Route): Route => ({
	...route,
	open(id, handed) {
		prepare();
		route.open?.(id, handed);
	},
});
/** An event opens on its group's list; one with `detail` on the answer to a second question, about the first entry. */
const group = (screen: ScreenName, id: PanelId, detail?: "id" | "param"): Route => ({
	...asks(screen, () => Msg.CG_YUNYING_GROUP_LIST(id)),
	answered(_, [first] = []) {
		if (PanelManager.isTooLate(screen)) return;
		if (!first) notOpenYet();
		else if (detail) PanelManager.ask(screen, () => Msg.CG_ABS_ACT_DETAIL_QUERY(first[detail]));
		else PanelManager.show(screen, { shownGroup: id });
	},
});
const byLevel = (screen: ScreenName, open: (id: PanelId) => void): Route => ({
	...by(screen, (id) => PanelManager.ask(screen, () => Msg.CG_YUNYING_OPEN_LV(id))),
	answered: (id) => PanelManager.isTooLate(screen) || open(id),
});

const fateSummon = (window: "HeroChangePanel" | "ProphetExchangePanel", selectIndex?: number) =>
	by(window, () => {
		PanelManager.openZhaohuanPanel(4);
		PanelManager.show(window, { selectIndex });
	});

const channels = [ChatType.WORLD, ChatType.MIDDLE, ChatType.WORLD, ChatType.UNION, ChatType.FRIEND, ChatType.SYSTEM];
const hubTabs = [3302, 3303, 3304, 3305, 3306, 3307, 3602, 3603] as const;
const storeTabs = [3101, 3102] as const;
const giftTabs = [3103, 3104, 3105] as const;
const heroListTabs = [1101, 1102, 1107] as const;
const palacePages = [1201, 1202, 1203, 1204, 1205, 1206] as const;
const forgePages = [1502, 1503, 1504] as const;
const shopTabs = [2001, 2002, 2003, 2004, 2005, 2006, 2007, 2008, 2009, 2010, 2011] as const;
const heroEventTabs = [3704, 3705, 3706] as const;

// biome-ignore format: a table
const routes: Record<PanelId, Route> = {
	1001: { ...by("MainUIPanel", () => PanelManager.call("DaohangPanel", "openchengzhen")), isOpen: () => TownData.isInFront },
	1002: by("guajiPanel", () => PanelManager.call("DaohangPanel", "openchujiPanel")),
	1003: shows("RewordPanel", unlocked(System.bounties)),
	1004: by("CombatMainPanel", () => PanelManager.openBuzhen(PanelManager.getPanel(1001), CombatType.mainLine, "")),
	1005: by("ToobtainWayPanel", (_, { item }) => item && PanelManager.openTujingPanel(item)),
	1006: by("BagPanel", () => PanelManager.openBag(4)),
	1007: shows("CreateRolePanel"),
	1008: { screen: "BattleRtPanel" },
	1009: shows("GuajiTgRewardPanel"),
	1010: shows("BagPanel"),
	1011: by("GuajiSaodangPanel", () => PanelManager.openGuajiSaodang()),
	1012: by("GuajiTimeRewardPanel", () => PanelManager.call("guajiPanel", "openTimereward")),
	1013: by("BagPanel", () => PanelManager.openBag(1)),
	1014: { screen: "BattleEndPanel" },
	1015: { screen: "RoleLvUpPanel" },
	1016: { screen: "RewardCommonPanel" },
	1017: { screen: "GuajiSaodangRewardPanel" },
	1018: shows("WarReportPanel"),
	1019: { screen: "CombatJiBanPanel" },
	1020: { screen: "HeroPalaceSelectMaterialsPanel" },
	1021: { screen: "EquipTip" },

	...each([1101, 1102], (menu) => tab(by("HeroListPanel", () => PanelManager.openHeroList(menu + 1)), heroListTabs[menu])),
	1107: tab(by("HeroListPanel", () => PanelManager.openHeroList(3), fromLevel(RESONANCE_LEVEL)), 1107),
	1103: by("HeroMainPanel", (_, { hero }) => hero && PanelManager.openHeroMain(hero)),
	1104: { screen: "HeroUpLvPanel" },
	1105: { screen: "HeroBreakthroughPanel" },
	1106: { screen: "HeroGetNewSkillsPanel" },
	...each([...palacePages], (page) => tab(
		by("HeroPalacePanel", (_, { heroId }) => PanelManager.openHeroPalacePanel(page, heroId)), palacePages[page])),
	...each([1301, 1303, 1302], (call) => by("DrawMainPanel", () => PanelManager.openZhaohuanPanel(call + 1))),
	1304: tab(by("DrawMainPanel", () => PanelManager.openZhaohuanPanel(4)), 1304),
	1305: fateSummon("HeroChangePanel"),
	...each([1306, 1307], (page) => fateSummon("ProphetExchangePanel", page)),
	1308: { screen: "HeroShowPanel" },
	...each([1401, 1402], by("FindTreasurePanel", () => PanelManager.openXunbao())),
	1403: by("ZhanbuPre", () => PanelManager.openZhanbu()),
	...each([...forgePages], (page) => tab(by("ForgePanel", () => PanelManager.openduanZao(page + 1)), forgePages[page])),

	1601: by("GuildMainPanel", () => PanelManager.openGuild(), inGuild),
	1602: shows("GuildSciencePanel", inGuild),
	1603: shows("GuildBossPanel", inGuild, unlocked(System.guildBoss), notFighting(CombatType.guildBoss)),
	1604: asks("GuilddonationPanel", () => {
		Msg.CG_UNION_QUERY();
		Msg.CG_UNION_DONATE_QUERY();
	}, inGuild),
	1605: shows("GuildRedBagPanel", inGuild),
	1606: always(by("GuildMainPanel", () => PanelManager.openGuildWarPanel(), inGuild)),
	1607: asks("GuildTaskPanel", Msg.CG_UNION_LIVENESS_QUERY, inGuild),
	1608: by("GuildListPanel", () => PanelManager.call("DaohangPanel", "openSelectBtn", 6)),

	1701: by("MaoxianMapBottonPanel", () => PanelManager.openMaoxianUIPanel()),
	1702: by("MaoxianMapTopPanel", () => PanelManager.openMaoxianUIPanel()),
	1703: shows("DemonTowerPanel", unlocked(System.tower), notFighting(CombatType.tower)),
	...each([1704, 1705, 1706, 1707, 1708], (kind) => by("FuBenPanel", () => PanelManager.openFuBen(kind))),
	1709: by("JWShenYuanPanel", () => PanelManager.openJWSY()),
	1710: asks("BraveManTriedPanel", Msg.CG_DRILL_QUERY, unlocked(System.trial), notFighting(CombatType.trial)),
	1711: by("yjTreasurePanel", () => yjtTreasureManage.enter(), unlocked(System.relic)),
	1712: { screen: "DemonTowerLvInfoPanel" },
	1713: always(by("BinglongPanel", () => PanelManager.openBLCX())),
	1801: by("JingjiPanel", () => PanelManager.openJingji()),
	1802: after(() => PanelManager.preset("guanjunPanel", { direction_enter: true }),
		by("guanjunPanel", () => PanelManager.openJingjiGuanjun(), notFighting(CombatType.league))),
	1803: by("wangzhehallPre", () => PanelManager.openJingjiWangzhe()),
	1804: after(() => PanelManager.preset("zhanshenPanel", { direction_enter: true }),
		asks("zhanshenPanel", Msg.CG_THE_STARS_QUERY, unlocked(System.throne), notFighting(CombatType.throne))),
	1805: { screen: "BattleJJCEndPanel" },
	3402: asks("tiantiPanel", Msg.CG_JJC_LADDER_QUERY),

	1901: by("TaskPanel", () => PanelManager.openTask()),
	...each([...shopTabs], (place) => tab(by("ShopPanel", () => PanelManager.openShop(place + 1)), shopTabs[place])),
	2101: shows("TreasurePanel", unlocked(System.seals)),
	2102: { screen: "UnsealRewardPanel" },
	...each([2103, 2104], always(by("TreasurePanel", (id) => PanelManager.openTreasurePanel(0, false, id - 2100)))),
	...each([2111, 2112], always(by("TreasurePanel", (id) => PanelManager.openGuardPanel(id)))),
	...each([2201, 2202, 2203, 2204, 2205, 2206], (channel) => by("ChatPanel", () => PanelManager.openChat(channels[channel]))),
	2301: by("UserInfoPanel", () => PanelManager.openUserInfo()),
	...each([2302, 2303, 2304, 2305], (selectIndex) =>
		by("UserInfoChangeDecorationPanel", () => PanelManager.show("UserInfoChangeDecorationPanel", { selectIndex }))),
	...each([2401, 2402, 2403, 2404], (selectIndex) =>
		by("UserInfoGameGongLuePanel", () => PanelManager.show("UserInfoGameGongLuePanel", { selectIndex }))),
	2501: by("RankListPanel", () => PanelManager.openRankList()),
	...each([2502, 2503, 2504, 2505, 2506], (board) => by("RankPanel", () => PanelManager.openRank(board + 1))),
	2601: by("AddFriendPanel", () => PanelManager.openAddFriendPanel()),
	...each([2602, 2603, 2604, 2605], (page) => ({...by("FriendPanel", () => PanelManager.openFriendPanel(page)), isOpen: () => PanelManager.peek("FriendPanel")?.type === page})),

	3000: shows("GetGoldPanel"),
	3100: always(by("RechargePanel", () => PanelManager.openRecharge())),
	...each([...storeTabs], (page) => tab(
		by("RechargePanel", (_, { back }) => PanelManager.openRecharge(back ?? null, page)), storeTabs[page])),
	...each([...giftTabs], (page) => tab(
		by("RechargePanel", () => PanelManager.show("RechargePanel", { shownTab: giftTabs[page] }), unlocked(System.recharge)), giftTabs[page])),
	3301: by("ActivityPanel", () => PanelManager.openActivityPanel(1), offered(3301)),
	3601: by("ActivityPanel", () => PanelManager.openActivityPanel(3), offered(3601)),
	...each([...hubTabs], (place) => tab(
		byLevel("ActivityPanel", (id) => PanelManager.openActivityPanelByPanelId(id)), hubTabs[place])),
	3308: always(by("ActivityPanel", (id) => PanelManager.openActivityPanelByPanelId(id))),
	3501: by("WelfarePanel", () => PanelManager.openWelfare(), offered(3501)),
	...each([3502, 3503, 3504, 3505], byLevel("WelfarePanel", (id) => PanelManager.openWelfare(id))),
	3608: always(asks("HeroActZhaohuanPanel", () => HeroActivityData.askWindow())),
	3610: always(asks("hitworkPre", () => { Msg.CG_HERO_GROWUP_TASK_QUERY(1); Msg.CG_HERO_GROWUP_REWARD_QUERY(); })),
	3702: always(group("BlindBoxPanel", 3702, "param")),
	3703: always(by("DrawMainPanel", () => PanelManager.show("DrawMainPanel", { isBanerEntry: true, selectIndex: 2 }))),
	...each([...heroEventTabs], (place) => after(() => PanelManager.preset("HeroActivityPanel", { shownTab: heroEventTabs[place] }),
		tab(group("HeroActivityPanel", 3704), heroEventTabs[place]))),
	3707: { ...group("ActivityyiwuPre", 3707, "id"), get screen() { return ConfettiData.window; } },
	5000: after(() => PanelManager.preset("guoqingPre", { server_data_double: BannerData.nowBan?.param }),
		always(group("guoqingPre", 5000))),
	...each([5010, 5011, 5012, 5013, 5014], (place) => after(
		() => PanelManager.preset("NewHeroComingPanel", { shownTab: Math.max(5010 + place, 5011) }),
		always(group("NewHeroComingPanel", 5010)))),
	5020: always(group("HefuActivityPanel", 5020)),
	...each([7000, 7001], always(group("ZVkaifuPanel", 7000))),
	7010: always(group("CycleActivityPanel", 7010)),
	7021: always(group("CycleActivityPanel", 7021)),
	7031: after(() => DotData.seeRace(7031), always(group("ZVbigrankPanel", 7031, "param"))),
	7041: after(() => DotData.seeRace(7041), always(group("ZVbigrankPanel", 7041, "param"))),

	// Labels and tabs that are never a link.
	...each([
		2012, 2113, 2801, 3106, 3107, 3309, 3310, 3311, 3312, 3401, 3403, 3404, 3405, 3406, 3506, 3605, 3606, 3607, 3611,
		3612, 3701, 3708, 5001, 5002, 5003, 5004, 5015, 5021, 5022, 5023, 5024, 5025, 7002, 7003, 7004, 7005, 7011, 7012,
		7013, 7022, 7023, 7024, 7025,
	], {}),
};

export const screens: ScreenTables = { built, routes };
