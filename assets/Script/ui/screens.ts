import { CombatType } from "../configs/CombatType";
import { PanelId } from "../configs/PanelDefine";
import { System } from "../configs/SystemDefine";
import { fromLevel, inGuild, isOnOffer, notFighting, unlocked } from "../manager/gates";
import { PanelManager } from "../manager/PanelManager";
import { notOpenYet } from "../manager/RoleSystemDefiine";
import type { Gate, Route, ScreenName, ScreenTables } from "../manager/Screens";
import { Msg } from "../net/Msg";
import { ChatType } from "./chat/ChatData";
import { ConfettiData } from "./confetti/ConfettiData";
import { CopyData } from "./copies/CopyData";
import { HeroActivityData } from "./HeroActivity/HeroActivityData";
import { BannerData } from "./mainpanel/BannerData";
import { DotData } from "./mainpanel/DotData";
import { TownData } from "./mainpanel/TownData";
import { yjtTreasureManage } from "./yjTreasure/yjtTreasureManage";

/**
 * The modules of all screens that `PanelManager` can open by name. A new screen needs a line here, and its module must
 * export a class with the same name.
 */
export const loaders = {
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

type Loaders = typeof loaders;
declare module "../manager/Screens" {
	interface ScreenLoaders extends Loaders {}
}

/**
 * Returns the routes of several panel ids. If `route` is a function, it is called with the index of each id in `ids`.
 */
function each<const Id extends PanelId>(ids: Id[], route: Route | ((place: number) => Route)) {
	const rows = ids.map((id, place) => [id, typeof route === "function" ? route(place) : route]);
	return Object.fromEntries(rows) as Record<Id, Route>;
}

const by = (screen: ScreenName, open: Route["open"], ...gates: Gate[]): Route => ({ screen, open, gates });
const shows = (screen: ScreenName, ...gates: Gate[]) => by(screen, () => PanelManager.show(screen), ...gates);
const showsOnAnswer = (screen: ScreenName, request: () => void, ...gates: Gate[]) =>
	by(screen, () => PanelManager.showOnAnswer(screen, request), ...gates);
/** Opens the screen again even if it is visible. */
const evenIfOpen = (route: Route): Route => ({ ...route, isOpen: () => false });
/** The id only counts as open while the screen shows the tab with this id. */
const tab = (route: Route, id: PanelId): Route => ({ ...route, isOpen: (hub) => hub.shownTab === id });
/** Calls `prepare` before the route's `open`. If one of the route's gates refuses, neither is called. */
const after = (prepare: () => void, route: Route): Route => ({
	...route,
	open(id, handed) {
		prepare();
		route.open?.(id, handed);
	},
});
/**
 * Opens an event's screen when the server has sent the event's list of entries. With `detail`, it first requests the
 * details of the first entry, and the screen opens when they have arrived.
 */
const group = (screen: ScreenName, id: PanelId, detail?: "id" | "param"): Route => ({
	...showsOnAnswer(screen, () => Msg.CG_YUNYING_GROUP_LIST(id)),
	openOnAnswer(_, [first] = []) {
		if (PanelManager.isSuperseded(screen)) return;
		if (!first) notOpenYet();
		else if (detail) PanelManager.showOnAnswer(screen, () => Msg.CG_ABS_ACT_DETAIL_QUERY(first[detail]));
		else PanelManager.show(screen, { shownGroup: id });
	},
});
const byLevel = (screen: ScreenName, open: (id: PanelId) => void): Route => ({
	...by(screen, (id) => PanelManager.showOnAnswer(screen, () => Msg.CG_YUNYING_OPEN_LV(id))),
	openOnAnswer: (id) => PanelManager.isSuperseded(screen) || open(id),
});

const fateSummon = (window: "HeroChangePanel" | "ProphetExchangePanel", selectIndex?: number) =>
	by(window, () => {
		PanelManager.openZhaohuanPanel(4);
		PanelManager.show(window, { selectIndex });
	});

const channels = [ChatType.WORLD, ChatType.MIDDLE, ChatType.WORLD, ChatType.UNION, ChatType.FRIEND, ChatType.SYSTEM];
const hubTabs = [
	PanelId.firstRecharge,
	PanelId.monthCards,
	PanelId.privileges,
	PanelId.specialGifts,
	PanelId.growthGifts,
	PanelId.heroExchange,
	PanelId.sevenDays,
	PanelId.descent,
] as const;
const storeTabs = [PanelId.diamondPacks, PanelId.vip] as const;
const giftTabs = [PanelId.dailyGifts, PanelId.weeklyGifts, PanelId.monthlyGifts] as const;
const heroListTabs = [PanelId.heroes, PanelId.heroBook, PanelId.resonance] as const;
const palacePages = [
	PanelId.palace,
	PanelId.heroDecomposition,
	PanelId.fragments,
	PanelId.rebirth,
	PanelId.regression,
	PanelId.replacement,
] as const;
const forgePages = [PanelId.runes, PanelId.salvage, PanelId.reroll] as const;
const shopTabs = [
	PanelId.randomShop,
	PanelId.itemShop,
	PanelId.soulShop,
	PanelId.guildShop,
	PanelId.wheelShop,
	PanelId.crystalShop,
	PanelId.spiritShop,
	PanelId.arenaShop,
	PanelId.trialShop,
	PanelId.ladderShop,
	PanelId.dragonShop,
] as const;
const heroEventTabs = [PanelId.heroEvent, PanelId.heroLog, PanelId.heroGifts] as const;

// biome-ignore format: a table
const routes: Record<PanelId, Route> = {
	[PanelId.town]: { ...by("MainUIPanel", () => PanelManager.call("DaohangPanel", "openchengzhen")), isOpen: () => TownData.isInFront },
	[PanelId.idle]: by("guajiPanel", () => PanelManager.call("DaohangPanel", "openchujiPanel")),
	[PanelId.bounties]: shows("RewordPanel", unlocked(System.bounties)),
	[PanelId.formation]: by(
		"CombatMainPanel", () => PanelManager.openBuzhen(PanelManager.getPanel(PanelId.town), CombatType.mainLine, "")),
	[PanelId.waysToGet]: by("ToobtainWayPanel", (_, { item }) => item && PanelManager.openTujingPanel(item)),
	[PanelId.bagRunes]: evenIfOpen(by("BagPanel", () => PanelManager.openBag(4))),
	[PanelId.newRole]: shows("CreateRolePanel"),
	[PanelId.battle]: { screen: "BattleRtPanel" },
	[PanelId.stageRewards]: shows("GuajiTgRewardPanel"),
	[PanelId.bag]: shows("BagPanel"),
	[PanelId.sweep]: by("GuajiSaodangPanel", () => PanelManager.openGuajiSaodang()),
	[PanelId.idleIncome]: by("GuajiTimeRewardPanel", () => PanelManager.call("guajiPanel", "openTimereward")),
	[PanelId.bagEquipment]: evenIfOpen(by("BagPanel", () => PanelManager.openBag(1))),
	[PanelId.battleResult]: { screen: "BattleEndPanel" },
	[PanelId.levelUp]: { screen: "RoleLvUpPanel" },
	[PanelId.reward]: { screen: "RewardCommonPanel" },
	[PanelId.sweepReward]: { screen: "GuajiSaodangRewardPanel" },
	[PanelId.reports]: shows("WarReportPanel"),
	[PanelId.bonds]: { screen: "CombatJiBanPanel" },
	[PanelId.bondPicker]: { screen: "HeroPalaceSelectMaterialsPanel" },
	[PanelId.equipmentTip]: { screen: "EquipTip" },

	...each([...heroListTabs],
		(menu) => tab(by("HeroListPanel", () => PanelManager.openHeroList(menu + 1)), heroListTabs[menu])),
	[PanelId.hero]: by("HeroMainPanel", (_, { hero }) => hero && PanelManager.openHeroMain(hero)),
	[PanelId.heroGrade]: { screen: "HeroUpLvPanel" },
	[PanelId.breakthrough]: { screen: "HeroBreakthroughPanel" },
	[PanelId.newSkill]: { screen: "HeroGetNewSkillsPanel" },
	...each([...palacePages], (page) => tab(
		by("HeroPalacePanel", (_, { heroId }) => PanelManager.openHeroPalacePanel(page, heroId)), palacePages[page])),
	...each([PanelId.summon, PanelId.advancedSummon, PanelId.friendshipSummon],
		(call) => by("DrawMainPanel", () => PanelManager.openZhaohuanPanel(call + 1))),
	[PanelId.fateSummon]: tab(by("DrawMainPanel", () => PanelManager.openZhaohuanPanel(4)), PanelId.fateSummon),
	[PanelId.heroConversion]: fateSummon("HeroChangePanel"),
	...each([PanelId.crystalExchange, PanelId.fateExchange], (page) => fateSummon("ProphetExchangePanel", page)),
	[PanelId.showcase]: { screen: "HeroShowPanel" },
	...each([PanelId.wheel, PanelId.advancedWheel], by("FindTreasurePanel", () => PanelManager.openXunbao())),
	[PanelId.divination]: by("ZhanbuPre", () => PanelManager.openZhanbu()),
	...each([...forgePages], (page) => tab(by("ForgePanel", () => PanelManager.openduanZao(page + 1)), forgePages[page])),

	[PanelId.guild]: by("GuildMainPanel", () => PanelManager.openGuild(), inGuild),
	[PanelId.guildScience]: shows("GuildSciencePanel", inGuild),
	[PanelId.guildBoss]: shows("GuildBossPanel", inGuild, unlocked(System.guildBoss), notFighting(CombatType.guildBoss)),
	[PanelId.guildDonation]: showsOnAnswer("GuilddonationPanel", () => {
		Msg.CG_UNION_QUERY();
		Msg.CG_UNION_DONATE_QUERY();
	}, inGuild),
	[PanelId.guildPackets]: shows("GuildRedBagPanel", inGuild),
	[PanelId.guildWar]: evenIfOpen(by("GuildMainPanel", () => PanelManager.openGuildWarPanel(), inGuild)),
	[PanelId.guildTasks]: showsOnAnswer("GuildTaskPanel", Msg.CG_UNION_LIVENESS_QUERY, inGuild),
	[PanelId.guildList]: by("GuildListPanel", () => PanelManager.call("DaohangPanel", "openSelectBtn", 6)),

	[PanelId.adventure]: by("MaoxianMapBottonPanel", () => PanelManager.openMaoxianUIPanel()),
	[PanelId.upperAdventure]: by("MaoxianMapTopPanel", () => PanelManager.openMaoxianUIPanel()),
	[PanelId.tower]: shows("DemonTowerPanel", unlocked(System.tower), notFighting(CombatType.tower)),
	...each([PanelId.goldCopy, PanelId.expCopy, PanelId.heroCopy, PanelId.dragonCopy, PanelId.runeCopy],
		(kind) => by("FuBenPanel", () => PanelManager.openFuBen(kind), () => fromLevel(CopyData.awaitedLevel(kind))())),
	[PanelId.abyss]: by("JWShenYuanPanel", () => PanelManager.openJWSY()),
	[PanelId.trial]: showsOnAnswer(
		"BraveManTriedPanel", Msg.CG_DRILL_QUERY, unlocked(System.trial), notFighting(CombatType.trial)),
	[PanelId.relic]: by("yjTreasurePanel", () => yjtTreasureManage.enter(), unlocked(System.relic)),
	[PanelId.towerFloor]: { screen: "DemonTowerLvInfoPanel" },
	[PanelId.lair]: evenIfOpen(by("BinglongPanel", () => PanelManager.openBLCX())),
	[PanelId.arena]: by("JingjiPanel", () => PanelManager.openJingji()),
	[PanelId.league]: after(() => PanelManager.preset("guanjunPanel", { direction_enter: true }),
		by("guanjunPanel", () => PanelManager.openJingjiGuanjun(), notFighting(CombatType.league))),
	[PanelId.king]: by("wangzhehallPre", () => PanelManager.openJingjiWangzhe()),
	[PanelId.throne]: after(() => PanelManager.preset("zhanshenPanel", { direction_enter: true }),
		showsOnAnswer("zhanshenPanel", Msg.CG_THE_STARS_QUERY, unlocked(System.throne), notFighting(CombatType.throne))),
	[PanelId.leagueResult]: { screen: "BattleJJCEndPanel" },
	[PanelId.ladder]: showsOnAnswer("tiantiPanel", Msg.CG_JJC_LADDER_QUERY, notFighting(CombatType.ladder)),

	[PanelId.tasks]: by("TaskPanel", () => PanelManager.openTask()),
	...each([...shopTabs], (place) => tab(by("ShopPanel", () => PanelManager.openShop(place + 1)), shopTabs[place])),
	[PanelId.seals]: shows("TreasurePanel", unlocked(System.seals)),
	[PanelId.sealReward]: { screen: "UnsealRewardPanel" },
	...each([PanelId.thirdBadge, PanelId.fourthBadge],
		evenIfOpen(by("TreasurePanel", (id) => PanelManager.openTreasurePanel(0, false, id - PanelId.seals + 1)))),
	...each([PanelId.dragon, PanelId.dragonSkills], evenIfOpen(by("TreasurePanel", (id) => PanelManager.openGuardPanel(id)))),
	...each([PanelId.regionChat, PanelId.crossServerChat, PanelId.worldChat, PanelId.guildChat,
		PanelId.privateChat, PanelId.systemChat],
		(channel) => by("ChatPanel", () => PanelManager.openChat(channels[channel]))),
	[PanelId.card]: by("UserInfoPanel", () => PanelManager.openUserInfo()),
	...each([PanelId.heads, PanelId.frames, PanelId.figures, PanelId.titles], (selectIndex) =>
		by("UserInfoChangeDecorationPanel", () => PanelManager.show("UserInfoChangeDecorationPanel", { selectIndex }))),
	...each([PanelId.lineUpAdvice, PanelId.growthAdvice, PanelId.resourceAdvice, PanelId.questions], (selectIndex) =>
		by("UserInfoGameGongLuePanel", () => PanelManager.show("UserInfoGameGongLuePanel", { selectIndex }))),
	[PanelId.rankings]: by("RankListPanel", () => PanelManager.openRankList()),
	...each([PanelId.stageRanking, PanelId.towerRanking, PanelId.guildRanking, PanelId.arenaRanking,
		PanelId.powerRanking],
		(board) => by("RankPanel", () => PanelManager.openRank(board + 1))),
	[PanelId.addFriend]: by("AddFriendPanel", () => PanelManager.openAddFriendPanel()),
	...each([PanelId.friends, PanelId.friendGifts, PanelId.friendRequests, PanelId.blacklist],
		(page) => ({...by("FriendPanel", () => PanelManager.openFriendPanel(page)), isOpen: () => PanelManager.peek("FriendPanel")?.type === page})),

	[PanelId.gold]: shows("GetGoldPanel"),
	[PanelId.recharge]: evenIfOpen(by("RechargePanel", () => PanelManager.openRecharge())),
	...each([...storeTabs], (page) => tab(
		by("RechargePanel", (_, { back }) => PanelManager.openRecharge(back ?? null, page)), storeTabs[page])),
	...each([...giftTabs], (page) => tab(
		by("RechargePanel", () => PanelManager.show("RechargePanel", { shownTab: giftTabs[page] }), unlocked(System.recharge)), giftTabs[page])),
	[PanelId.activities]: by("ActivityPanel", () => PanelManager.openActivityPanel(1), isOnOffer(PanelId.activities)),
	[PanelId.opening]: by("ActivityPanel", () => PanelManager.openActivityPanel(3), isOnOffer(PanelId.opening)),
	...each([...hubTabs], (place) => tab(
		byLevel("ActivityPanel", (id) => PanelManager.openActivityPanelByPanelId(id)), hubTabs[place])),
	[PanelId.augury]: evenIfOpen(by("ActivityPanel", (id) => PanelManager.openActivityPanelByPanelId(id))),
	[PanelId.welfare]: by("WelfarePanel", () => PanelManager.openWelfare(), isOnOffer(PanelId.welfare)),
	...each([PanelId.signIn, PanelId.referral, PanelId.codes, PanelId.levelGifts],
		byLevel("WelfarePanel", (id) => PanelManager.openWelfare(id))),
	[PanelId.eliteSummon]: evenIfOpen(showsOnAnswer("HeroActZhaohuanPanel", () => HeroActivityData.requestWindow())),
	[PanelId.workPass]: evenIfOpen(
		showsOnAnswer("hitworkPre", () => { Msg.CG_HERO_GROWUP_TASK_QUERY(1); Msg.CG_HERO_GROWUP_REWARD_QUERY(); })),
	[PanelId.blindBox]: evenIfOpen(group("BlindBoxPanel", PanelId.blindBox, "param")),
	[PanelId.bannerSummon]: evenIfOpen(
		by("DrawMainPanel", () => PanelManager.show("DrawMainPanel", { isBanerEntry: true, selectIndex: 2 }))),
	...each([...heroEventTabs], (place) => after(() => PanelManager.preset("HeroActivityPanel", { shownTab: heroEventTabs[place] }),
		tab(group("HeroActivityPanel", PanelId.heroEvent), heroEventTabs[place]))),
	[PanelId.confetti]: { ...group("ActivityyiwuPre", PanelId.confetti, "id"), get screen() { return ConfettiData.window; } },
	[PanelId.festival]: after(() => PanelManager.preset("guoqingPre", { server_data_double: BannerData.nowBan?.param }),
		evenIfOpen(group("guoqingPre", PanelId.festival))),
	...each([PanelId.newHero, PanelId.prayer, PanelId.heroDescent, PanelId.wishGifts, PanelId.exclusiveTasks],
		(place) => after(
		() => PanelManager.preset("NewHeroComingPanel", { shownTab: Math.max(PanelId.newHero + place, PanelId.prayer) }),
		evenIfOpen(group("NewHeroComingPanel", PanelId.newHero)))),
	[PanelId.merger]: evenIfOpen(group("HefuActivityPanel", PanelId.merger)),
	...each([PanelId.races, PanelId.raceGoals], evenIfOpen(group("ZVkaifuPanel", PanelId.races))),
	[PanelId.cycle]: evenIfOpen(group("CycleActivityPanel", PanelId.cycle)),
	[PanelId.secondCycle]: evenIfOpen(group("CycleActivityPanel", PanelId.secondCycle)),
	[PanelId.crossRecharge]: after(
		() => DotData.seeRace(PanelId.crossRecharge), evenIfOpen(group("ZVbigrankPanel", PanelId.crossRecharge, "param"))),
	[PanelId.crossSummon]: after(
		() => DotData.seeRace(PanelId.crossSummon), evenIfOpen(group("ZVbigrankPanel", PanelId.crossSummon, "param"))),

	// A link to one of these panel ids does nothing.
	...each([
		PanelId.spiderShop, PanelId.dragonBaptism, PanelId.main, PanelId.storeRebates, PanelId.dailyDeals,
		PanelId.rebates, PanelId.fund, PanelId.weekCard, PanelId.kingCard, PanelId.ladder3401, PanelId.ladder3403,
		PanelId.ladder3404, PanelId.ladder3405, PanelId.ladder3406, PanelId.levelFund, PanelId.newcomer,
		PanelId.openingBlindBox, PanelId.scrollFund, PanelId.workTasks,
		PanelId.workRewards, PanelId.event3701, PanelId.heroLink, PanelId.festivalDays, PanelId.carnival,
		PanelId.customGift, PanelId.festival5004, PanelId.surpriseChests, PanelId.mergerDays, PanelId.mergerSale,
		PanelId.mergerRebate, PanelId.mergerGifts, PanelId.mergerWish, PanelId.summonRace, PanelId.singlePayments,
		PanelId.spendingRace, PanelId.rechargeRace, PanelId.cycleSummons, PanelId.cycleSpending,
		PanelId.cycleDays, PanelId.cycleRecharge, PanelId.cyclePayments, PanelId.cycleFate, PanelId.cycle7025,
	], {}),
};

export const screens: ScreenTables = { loaders, routes };
