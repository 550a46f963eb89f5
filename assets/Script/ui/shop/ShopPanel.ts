/*
 * Controls the shop screen: it remembers the chosen shop, queries it and hands the stored shelf to
 * ShopCom for drawing. Choosing a tab draws at once with whatever is stored, and again when
 * ShopData reports an answer. Refreshes go through spend, which gets the price, the request and,
 * for some shops, a question.
 */
import { ItemId } from "../../configs/ItemId";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { spend } from "../bag/spend";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { ShopType } from "./RefreshDefine";
import { ShopCom } from "./ShopCom";
import { isRefreshedOut, ShopData } from "./ShopData";

interface Shop {
	/** The currency at the top of the screen; gold unless given. */
	counter?: number;
	icon?: number;
	/** Whether a paid refresh starts without a question. Shops with a daily limit of paid refreshes never ask. */
	refreshesAtOnce?: boolean;
}

/** The settings that differ from the default, keyed by `ShopType`. */
export const counters: Record<number, Shop | undefined> = {
	[ShopType.souls]: { counter: ItemId.souls },
	[ShopType.guild]: { counter: ItemId.guildCoins },
	[ShopType.wheel]: { counter: ItemId.stardust, refreshesAtOnce: true },
	[ShopType.crystals]: { counter: ItemId.holyStones, icon: 104 },
	[ShopType.runeEssence]: { counter: ItemId.runeEssence },
	[ShopType.arena]: { counter: ItemId.arenaCoins },
	[ShopType.trial]: { counter: ItemId.medals },
	[ShopType.ladder]: { counter: ItemId.ladderCoins },
	[ShopType.dragons]: { counter: ItemId.dragonCoins },
};

/** In pixels: the space at the upper right for the buttons of an app that runs the game as a mini-game. */
const CONTAINER_BUTTONS = 133;

export class ShopPanel extends Panel {
	override preUrl = "Prefab/Shop/ShopPre";
	override view = ShopCom;
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "shop" as const;
	shopType: number = ShopType.random;

	override onfrist() {
		if (Global.isMinGame) this.ui.get("moneyNode").setBox({ right: CONTAINER_BUTTONS });
	}

	override onShow() {
		super.onShow();
		// Opened from the navigation bar's panel, the shop acts as one of its tabs: it has no
		// close button and hides only the head and money.
		const isBarTab = !!this.lastPanel && this.lastPanel === PanelManager.peek("DaohangPanel");
		this.com.closeBtn.active = !isBarTab;
		if (isBarTab) this.hideNow(["head", "money"]);
		this.watch(ShopData.changed, () => this.#draw());
		this.showShop(this.shopType);
	}

	override close() {
		// Checked before super.close(), so that closing a panel that isn't open makes no sound.
		if (this.isOpened) MySoundManager.playUISound("main");
		super.close();
	}

	/**
	 * ShopItemCom refers to this method by the string "showShop", so a rename must cover both.
	 */
	showShop(type: number) {
		// Shops without an entry, such as random and items, fall back to gold and no special icon.
		const { counter = ItemId.gold, icon } = counters[type] ?? {};
		this.shopType = type;
		// Shop types start at 1, so type 3 gives randomShop + 2.
		this.shownTab = PanelId.randomShop + type - 1;
		Msg.CG_SHOP_QUERY(type);
		this.com.MoneyItemPre1.btnAdd.active = true;
		this.com.MoneyItemPre1.setType(counter, undefined, icon);
		this.#draw();
		this.com.goodsContent.scrollTo(0);
	}

	onRefreshBtn() {
		this.#refresh();
	}

	/**
	 * Without a shelf the question is built from fallbacks but not shown, because #refresh returns
	 * first.
	 */
	showTips() {
		const name = this.#shelf?.refreshItem.name ?? "";
		const question = LangManager.getLangArg("是否消耗{1}{2}进行重置？", [this.#shelf?.refreshItem.cnt ?? 0, name]);
		this.#refresh(counters[this.shopType]?.refreshesAtOnce ? undefined : question);
	}

	get #shelf() {
		return ShopData.shelves.get(this.shopType);
	}

	#draw() {
		this.com.show(this.shopType, this.#shelf);
	}

	#refresh(question?: string) {
		const shelf = this.#shelf;
		if (!RoleSystemDefiine.isOpen(System.shop)) return;
		if (!shelf) return;
		// Keeps the shelf of the tap, so the request names that shop even if the player has
		// changed tabs before it runs.
		const refresh = () => {
			MySoundManager.playUISound("starReset");
			Msg.CG_SHOP_REFRESH(shelf.shop.shopType);
		};
		// The price is empty while free refreshes remain, and also when all are used, so that the
		// request still reaches the server. With freeLeft 0 and 2 of 5 paid refreshes used,
		// refreshItem is charged.
		spend(shelf.freeLeft > 0 || isRefreshedOut(shelf) ? [] : shelf.refreshItem, refresh, question);
	}
}
