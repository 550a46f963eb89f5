import { CombatType } from "../configs/CombatType";
import { PanelId, ZIndexPanel } from "../configs/PanelDefine";
import { System } from "../configs/SystemDefine";
import { NO_CAMP_CHOSEN } from "../configs/sharedNumbers";
import { Msg } from "../net/Msg";
import type { CombatFinishData, FuwenSkillInfo, HeroSimple, ItemData, SkillNet } from "../net/NetData";
import { Hero } from "../role/Hero";
import { AbyssData } from "../ui/abyss/AbyssData";
import { FriendConstant } from "../ui/chat/FriendConstant";
import { takeWrapping } from "../ui/comPrefab/Unwrapping";
import type { Panel } from "../ui/component/Panel";
import { ScreenStack } from "../ui/component/ScreenStack";
import { DrawConstant } from "../ui/DrawCard/DrawConstant";
import { CombatControl } from "../ui/formation/CombatControl";
import { CombatJiBanControl } from "../ui/formation/CombatJiBanControl";
import type { DataHero, GridData, RuneArguments, WornEquip } from "../ui/grid/GridData";
import { GridLogic } from "../ui/grid/GridLogic";
import { guideManage } from "../ui/guide/guideManage";
import { RoleLvUpData } from "../ui/guide/RoleLvUpData";
import { HeroListControl } from "../ui/HeroListPanel/HeroListControl";
import type { PickMode } from "../ui/HeroPalace/PickRules";
import { HeroControl } from "../ui/HeroPanel/HeroControl";
import { TownData } from "../ui/mainpanel/TownData";
import { toast } from "../ui/Tips/toast";
import { doubleDays } from "../ui/tasks/week";
import { openBattleEndPanel } from "./battleResults";
import { battles, gated, notFighting, unlocked } from "./gates";
import { RoleSystemDefiine } from "./RoleSystemDefiine";
import { type ScreenName, Screens } from "./Screens";

const { show, call, showOnAnswer, isOpened } = Screens;

type Opener<Values extends unknown[] = []> = (...values: Values) => void;
type Back = Panel | null;

const plain =
	(name: ScreenName): Opener =>
	() =>
		show(name);
const onAnswer =
	(name: ScreenName, request: Opener): Opener =>
	() =>
		showOnAnswer(name, request);
const nothing: Opener<unknown[]> = () => {};
const mainScreen = (): Back => Screens.peek("MainUIPanel") ?? null;

function openGuajiMap(): void {
	show("guajiMapPanel", {
		onloadoverCallback() {
			for (const panel of ScreenStack.cancelLoading(ZIndexPanel.uiLayer))
				if (panel.zIndexPanel <= ZIndexPanel.topuiLayer) panel.dismiss();
			Screens.close("BattleEndPanel");
			show("guajiPanel");
		},
	});
}

/**
 * Functions that open the screens of the features. If an argument without a default is left out, the screen usually
 * uses its own default.
 */
export const openers = {
	// Tips and items
	openItemGridTip(data: GridData): void {
		if (guideManage.guideStep.length === 0 || !isOpened("BattleEndPanel")) show("ItemGridTip", { data });
	},
	openEquipGridTip: (data: GridData, args?: WornEquip): void => call("EquipTip", "show", data, args),
	openfuWenGridTip: (data: GridData, args?: RuneArguments): void => call("FuwenTip", "show", data, args),
	openFuwenSkillTip: (data: FuwenSkillInfo): void => show("FuwenSkillTips", { data }),
	openSkillTip: (data: SkillNet, owner: "英雄技能" | "守护龙技能" = "英雄技能"): void =>
		show("HeroSkillTips", { data, owner }),
	openuseItemPanel: (data: GridData): void => show("UseItemPanel", { data }),
	openTujingPanel: (data: ItemData): void => show("ToobtainWayPanel", { data: GridLogic.create(data) }),
	openhechengPanel: (data: GridData): void => show("HechengPanel", { data }),
	openSellPanel: (data: GridData): void => show("SellGridPanel", { data }),
	openBag: (selectIndex?: number): void => show("BagPanel", { selectIndex }),
	/** Opens the forge. Without `tab`, it shows the runes, or the equipment while the runes are locked. */
	openduanZao(tab = Number(RoleSystemDefiine.isOpen(System.runes, false))): void {
		show("ForgePanel", { selectIndex: tab });
	},
	openFuwenHecheng: (): void => Screens.open(PanelId.runes),
	openRewardComPanel(
		rewards: readonly (ItemData | HeroSimple)[],
		type = 0,
		callback: ((result: number) => void) | null = null,
		playsOpening = false,
		description = "",
	): void {
		if (rewards.length === 0) return;
		Screens.preset("RewardCommonPanel", { wrapping: takeWrapping() });
		call("RewardCommonPanel", "show", rewards, type, callback, playsOpening, description);
	},

	// Heroes, summoning, the seals and the guard dragon
	openHeroList(menuType = 1): void {
		HeroListControl.campType = NO_CAMP_CHOSEN;
		show("HeroListPanel", { menuType });
	},
	/**
	 * Opens the screen of a hero. The player can swipe through the heroes of `campType`, or through all if it is 0. By
	 * default, he can't swipe.
	 */
	openHeroMain(hero: HeroSimple | DataHero, campType = NO_CAMP_CHOSEN, menuType = 1): void {
		HeroListControl.campType = campType;
		HeroControl.choose(hero);
		show("HeroMainPanel", { menuType });
	},
	openHeroBookPanel: (hero: HeroSimple, lastPanel = mainScreen()): void =>
		show("HeroBookDetailPanel", { dataHero: hero, lastPanel }),
	/** Shows a hero's attributes, by default those of the hero on the hero screen. */
	openHeroAttrTipsPanel(heroDynamic = HeroControl.dynamicData, heroStatic = HeroControl.heroStatic): void {
		if (heroDynamic && heroStatic) show("HeroAttrTips", { dynamicData: heroDynamic, heroStatic });
	},
	openHeroPalacePanel(selectIndex = 0, selectHeroID = 0): void {
		if (RoleSystemDefiine.isOpen(System.palace + selectIndex)) show("HeroPalacePanel", { selectIndex, selectHeroID });
	},
	/**
	 * `mode` comes from `pickModes`, such as `pickModes.rebirth()`. `onChosen` runs when the player confirms, also with
	 * nobody chosen.
	 */
	openHeroSelectPanel: (
		mode: PickMode,
		onChosen: (heroes: HeroSimple[]) => void,
		chosen: readonly HeroSimple[] = [],
	): void => show("HeroPalaceSelectMaterialsPanel", { mode, onChosen, chosen }),
	openZhaohuanPanel(selectIndex?: number): void {
		if (selectIndex !== DrawConstant.CALL_XZ || RoleSystemDefiine.isOpen(System.fateSummon))
			show("DrawMainPanel", { selectIndex });
	},
	openTreasurePanel: (selectIndex?: number, openYuanJun?: boolean, groupID?: number): void =>
		show("TreasurePanel", { selectIndex, openYuanJun, groupID }),
	openGuardPanel: (id: number): void =>
		show("TreasurePanel", { selectIndex: 1, guardIndex: id === PanelId.dragon ? 0 : 1 }),

	// Battle
	/** Opens the formation editor. `isReturn` is true when the player comes back from the bond screen. */
	openBuzhen: (lastPanel: Back, combatType: number, param: string, isReturn = false): void =>
		Screens.with("CombatMainPanel", (editor) => {
			editor.lastPanel = lastPanel;
			CombatControl.begin(combatType, param, isReturn);
			CombatJiBanControl.begin(combatType);
			if (RoleSystemDefiine.isOpen(System.bonds, false)) {
				Msg.CG_JIBAN_PREVIEW();
				CombatJiBanControl.request();
			}
			Msg.CG_ROLE_COMBATHERO_QUERY(combatType);
			Msg.CG_COMBAT_FORMATION_QUERY();
			Screens.showOnAnswer("CombatMainPanel", () => Msg.CG_COMBAT_POS_QUERY(combatType, 1, param));
		}),
	openBattleEndPanel,
	openTongji: (data: CombatFinishData, ownReplay: (() => void) | null = null): void =>
		show("BattleTongjiPane", { data, ownReplay }),

	// Idle stage, adventures, bounties, online rewards, the wheel of stars and divination
	openGuajiMap,
	openGuajipanel: plain("guajiPanel"),
	openGuajiSaodang: onAnswer("GuajiSaodangPanel", Msg.CG_BATTLE_MOPUP_QUERY),
	openGuajitgmap: plain("WorldTgMapPanel"),
	openGuajitgReward: plain("GuajiTgRewardPanel"),
	openGuajiTimeReward: plain("GuajiTimeRewardPanel"),
	openGuajiUp: plain("GuajiupPanel"),
	openGuajisdReward: plain("GuajiSaodangRewardPanel"),
	openGuajizhanbao: plain("GuajizhanbaoPanel"),
	openWordMap: (isPlay = false): void => show("WorldMapPanel", { isPlay }),
	openXuanshang: plain("RewordPanel"),
	openOnlineReword: plain("OnlineRewordPanel"),
	openMaoxianUIPanel: (): void =>
		show(isOpened("BinglongPanel") || isOpened("yjTreasureMapPanel") ? "MaoxianMapTopPanel" : "MaoxianMapBottonPanel"),
	openFuBen: gated([notFighting(CombatType.copy), unlocked(System.copies)], (fuBenType?: number): void =>
		show("FuBenPanel", { fuBenType }),
	),
	openJWSY: gated([unlocked(System.abyss)], (): void => {
		if (TownData.isJWSYBuffShown) call("DaohangPanel", "onBtnJWSYBuff");
		else if (battles.resumeBattle(CombatType.abyss)) AbyssData.set({ isBattle: true });
		else show("JWShenYuanPanel");
	}),
	openBLCX: gated(
		[unlocked(System.lair), notFighting(CombatType.lair)],
		onAnswer("BinglongPanel", Msg.CG_COPY_DRAGON_QUERY),
	),
	openXunbao: gated([unlocked(System.wheel)], plain("FindTreasurePanel")),
	openZhanbu: gated([unlocked(System.divination)], onAnswer("ZhanbuPre", Msg.CG_ZHANBU_QUERY)),

	// Arena and guild
	openJingji: gated([unlocked(System.arena)], plain("JingjiPanel")),
	openJingjiGuanjun: onAnswer("guanjunPanel", Msg.CG_JJC_QUERY),
	openJingjiWangzhe: onAnswer("wangzhehallPre", Msg.CG_JJCGODWAR_QUERY),
	openKuafuPvpPanel: plain("KuafuPvpUIPanel"),
	openGuild: onAnswer("GuildMainPanel", Msg.CG_UNION_QUERY),
	openGuildWarPanel: (): void => call("GuildMainPanel", "openBattle"),
	openGuildWarShopPanel: (): void => show("GuildWarShopPanel", { lastPanel: Screens.peek("GuildWarHallPre") }),
	openWarcraftPanel: (): void => toast("敬请期待"),

	// The player, mail, chat, friends, tasks, reports, rankings and the town
	/** Shows the pending level-up, if there is one. */
	openRolelvupPanel(): void {
		const data = RoleLvUpData.take();
		if (data) show("RoleLvUpPanel", { data });
	},
	openCreateRolePanel: plain("CreateRolePanel"),
	openChat: (chatType?: number): void => show("ChatPanel", { chatType }),
	openEmailPanel: gated([unlocked(System.mail)], plain("EmailPanel")),
	openFriendPanel: gated([unlocked(System.friends)], (type: number = FriendConstant.FRIEND): void =>
		call("FriendPanel", "openByType", type),
	),
	openAddFriendPanel: gated([unlocked(System.friends)], plain("AddFriendPanel")),
	openTask: gated([unlocked(System.tasks)], (selectIndex?: number): void => show("TaskPanel", { selectIndex })),
	openWarReport: gated([unlocked(System.reports)], (type: number = 1): void =>
		type ? call("WarReportPanel", "openByType", type) : show("WarReportPanel"),
	),
	openRankList: gated([unlocked(System.rankings)], plain("RankListPanel")),
	openRank: (boardType: number, lastPanel = mainScreen()): void => show("RankPanel", { boardType, lastPanel }),
	openUserInfo(useruuid = Hero.uuid, serverName = Hero.roleBase.serverName, isChat = false): void {
		if (serverName === Hero.roleBase.serverName) show("UserInfoPanel", { useruuid, isChat });
		else toast("当前玩家不属于本服，无法查看");
	},
	/**
	 * With false, it hides the town and the navigation bar until the panel in front closes or opens again. A new screen
	 * should use `hides` instead.
	 */
	hideMain(isShown: boolean): void {
		if (isShown) for (const panel of ScreenStack.openPanels) panel.hideNow();
		else
			ScreenStack.visiblePanels
				.findLast((panel) => panel.isBlockInputEvents && !panel.staysOpen)
				?.hideNow(["town", "bar"]);
	},

	// Shops and events
	openShop: (shopType: number, lastPanel = mainScreen()): void => show("ShopPanel", { shopType, lastPanel }),
	openGetGoldPanel: plain("GetGoldPanel"),
	openRecharge: gated([unlocked(System.recharge)], (lastPanel?: Back, selectIndex: number = 0): void =>
		show("RechargePanel", { lastPanel, selectIndex }),
	),
	/** `page` is the panel id of the page. */
	openWelfare: (page: number = PanelId.signIn): void => call("WelfarePanel", "openByType", page),
	openWelfareDayPanel(): void {
		if (!guideManage.step && doubleDays().length > 0) show("WelfareDayPanel");
	},
	openActivityPanel: (type = 0): void => call("ActivityPanel", "openByType", type),
	openActivityPanelByPanelId: (id: number): void => call("ActivityPanel", "openByPanelId", id),
	openBlindBoxPanel: (): void => Screens.open(PanelId.blindBox),

	// These functions do nothing. They are kept for callers outside the client.
	openHeroBook: nothing,
	openFirstRecharge: nothing,
	openFuwenchongzhu: nothing,
	openFuwenfenjie: nothing,
	openFuwenchuandai: nothing,
	openFuwenSkillyulan: nothing,
	openGetJingjiquanPanel: nothing,
};
