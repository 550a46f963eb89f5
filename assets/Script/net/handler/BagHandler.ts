/*
 * Handles what the server says about the bag: its contents, items gained, bought or sold, and the
 * contents of boxes and hero fragments. Most handlers first update `BagData` and then decide
 * whether a window should open. Many answers arrive after a delay, so they check that the player
 * hasn't moved on to another screen. `showContents` and `showSources` are shared by the messages
 * that lead to the same window.
 */
import { ItemId } from "../../configs/ItemId";
import { Queries } from "../../core/Queries";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { BagData, HERO_MATERIALS, type Price } from "../../ui/bag/BagData";
import { HIGHEST_COMMON_STAR } from "../../ui/comPrefab/RewardRules";
import { guideManage } from "../../ui/guide/guideManage";
import { HeroPalaceControl } from "../../ui/HeroPalace/HeroPalaceControl";
import { HeroConstant } from "../../ui/HeroPanel/HeroConstant";
import { DotData } from "../../ui/mainpanel/DotData";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";
import type { ItemData } from "../NetData";

/**
 * The player's lowest level at which a new set of ten summons is announced.
 */
const PROMPT_LEVEL = 10;
const AS_TOASTS = 1;
/** How many copies of a hero the reward window shows at most for one entry of `GC_SUIPIAN_SUMMON`. */
const MAX_SHOWN = 100;
/**
 * The purchase dialog opens for these even if the player can't pay the price.
 */
const ALWAYS_OFFERED: number[] = [ItemId.arenaTicket, ItemId.workPoints];

const gainText = ({ name, rare, cnt }: ItemData) =>
	`${LangManager.getLang("获得")}<color=${HeroConstant.getHeroqualit(rare)}>${name}*${cnt}`;
/**
 * Counts full sets of ten: 9 scrolls give 0, and 25 give 2.
 */
const tenSummons = () => Math.floor(BagData.getCountByID(ItemId.advancedScroll) / 10);

function showContents(items: ItemData[], opened: Price | null) {
	BagData.boxItems = items;
	PanelManager.showRequested("GridBoxPanel", { opened });
}

export function showSources(item: ItemData) {
	if (!PanelManager.isSuperseded("ToobtainWayPanel")) PanelManager.openTujingPanel(item);
}

export const BagHandler: Handlers = {
	GC_BAG_LIST(items) {
		BagData.GC_BAG_LIST(items);
		DotData.showBagHongDian();
	},

	GC_ITEM_BAG_CHANGE(...change) {
		// Must be read before the bag changes. Going from 19 to 20 scrolls raises the count from 1
		// to 2 and may prompt, while going from 20 to 25 leaves it at 2 and doesn't.
		const before = tenSummons();
		BagData.GC_BAG_CHANGE(...change);
		DotData.showBagHongDian();
		// No prompt while a guide step is active, as it would get in the way of the guide.
		const mayPrompt = !guideManage.step && Hero.roleBase.lv >= PROMPT_LEVEL;
		if (mayPrompt && tenSummons() > before)
			PanelManager.queuePopup("guideSpeakPromptPanel", {}, { isRelevant: () => tenSummons() > 0 });
	},

	GC_ITEM_GET_LIST(mode, items) {
		// Invalidate the data of the screens: the items may come from a payment, which has changed that data, too.
		Queries.invalidate();
		// Each toast gets its position in the list, counted from 1.
		if (mode === AS_TOASTS) for (const [at, item] of items.entries()) CenterBroadcast.show([gainText(item), at + 1]);
		// The summon screen shows its results itself.
		else if (!PanelManager.isInSight("DrawMainPanel")) PanelManager.openRewardComPanel(items);
	},

	GC_ITEM_GET_BY_ID(item) {
		// An item may be looked up for its sources or for its tip, and the answer doesn't say
		// which. If its id is awaited, the sources are shown, otherwise the tip.
		const asked = BagData.awaitedSources.indexOf(item.id);
		if (asked < 0)
			return PanelManager.isSuperseded("ItemGridTip") || GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, item);
		// Removes a single entry, so if the same id is awaited twice, the next answer shows the
		// sources, too.
		BagData.awaitedSources.splice(asked, 1);
		showSources(item);
	},

	GC_ITEM_GET_BY_ITEM_ID(item) {
		if (HERO_MATERIALS.includes(item.id)) showSources(item);
	},

	GC_ITEM_BUY_QUERY(price, goods) {
		if (PanelManager.isSuperseded("itembuyPre")) return;
		// When the price can't be paid, the player sees where to get the currency instead of the
		// dialog, except for the goods that are always offered.
		const showsDialog = !BagData.lacking([price]) || ALWAYS_OFFERED.includes(goods.id);
		if (showsDialog) PanelManager.show("itembuyPre", { price, goods });
		else PanelManager.openTujingPanel(price);
	},

	GC_ITEM_BUY_DO: (result) => toast(result === 1 ? "购买成功" : "购买失败"),

	GC_BAG_ITEM_SELL(id, count) {
		// A zero id or count means that nothing was sold. With the bag closed, the sound and the
		// toast are skipped.
		if (!id || !count || !PanelManager.isOpened("BagPanel")) return;
		MySoundManager.playUISound("get");
		toast("出售成功");
	},

	GC_BOX_QUERY: (items) => showContents(items, BagData.lastUsed),
	GC_SUIPIAN_ITEM_SUMMON_QUERY: (items) => showContents(items, null),

	GC_SUIPIAN_SUMMON(madeHeroes, heroes, items, plainHeroes) {
		// Repeats each hero above the common stars once per copy, so a count of 3 gives three
		// entries and 250 gives 100.
		const worthShowing = heroes
			.filter(({ star }) => star > HIGHEST_COMMON_STAR)
			.flatMap((hero) => Array.from({ length: Math.min(hero.cnt, MAX_SHOWN) }, () => hero));
		// If no heroes were made, the items are shown. Otherwise the rare heroes come first, and
		// `plainHeroes` is the fallback when there are none.
		const shown = !madeHeroes ? items : worthShowing.length > 0 ? worthShowing : plainHeroes;
		if (shown.length > 0) PanelManager.openRewardComPanel(shown);
	},

	GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID: (fragment) => HeroPalaceControl.GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(fragment),

	GC_SUIPIAN_HERO_QUERY(id, hero) {
		if (PanelManager.isOpened("ItemGridTip")) PanelManager.call("ItemGridTip", "openHeroBookDetailPane", id, hero);
	},
};
