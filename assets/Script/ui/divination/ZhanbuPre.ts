/*
 * Draws the cards from `DivinationData.table` whenever that store changes, and sends the player's
 * deals, purchases, sales and new card orders to the server. The pending request is kept in
 * `#request`, and the running animation in `#script`; while either is under way, deals, purchases,
 * sales and selections are ignored, and a running animation holds back drawing too. `#draw` takes
 * a table object that it hasn't just drawn as a new answer: only then does it look up the selected
 * card again and, if `#deals` is set, deal the offer.
 */
import { System } from "../../configs/SystemDefine";
import type { PendingRequest } from "../../core/RequestTracker";
import { Script } from "../../core/Script";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { CardInfo, HeroSimple } from "../../net/NetData";
import { spend } from "../bag/spend";
import { Panel } from "../component/Panel";
import { toast } from "../Tips/toast";
import { clay, DivinationCom } from "./DivinationCom";
import { DivinationData, equalsOf, SET, type Table } from "./DivinationData";
import { HAND_SIZE } from "./HandCom";

const heroesOf = (hand: CardInfo[]) => hand.map(({ heroInfo }) => heroInfo.id).join();

/** Divination: cards are bought for clay, and three equal ones become their hero. */
export class ZhanbuPre extends Panel {
	override preUrl = "Prefab/divination/DivinationPre";
	override view = DivinationCom;
	override hides: Panel["hides"] = ["head", "money", "bar"];

	/** Whether to deal the cards with an animation as soon as their data has arrived. */
	#deals = false;
	#request?: PendingRequest;
	#script?: Script;
	#drawn?: Table;
	#picked?: CardInfo;
	/** Heroes that the player has won, until the animation of their cards has ended. */
	#unshown: HeroSimple[] = [];

	override onShow() {
		super.onShow();
		this.com.hand.use = {
			isBusy: () => this.#isBusy,
			onTap: (card) => this.#pick(card),
			onSorted: (cards) => this.#sort(cards),
		};
		// Makes the next `#draw` take the table as new even if it was on the screen during the
		// last visit, so the cards are dealt again.
		this.#drawn = undefined;
		this.#deals = true;
		this.#showWon();
		this.watch(DivinationData.changed, () => this.#draw());
		this.watch(RoleSystemDefiine.changed, () => {
			this.com.btnWheel.get("hongdian").active = RoleSystemDefiine.hasDot(System.wheel);
		});
	}

	override close() {
		const won = this.#unshown.splice(0);
		super.close();
		PanelManager.openRewardComPanel(won);
	}

	override onLeave() {
		this.#unshown = [];
	}

	deal() {
		const { freeDeals, dealPrice } = DivinationData.table;
		if (this.#isBusy) return;
		spend(clay(freeDeals > 0 ? 0 : dealPrice), () => {
			this.#deals = true;
			this.#request = Msg.CG_ZHANBU_REFRESH_POOL();
		});
	}

	buy(_touch: unknown, place: string) {
		const { offer, hand } = DivinationData.table;
		const card = offer.find(({ index }) => index === Number(place));
		if (!card || this.#isBusy) return;
		// A full hand still accepts a card that completes a set: with a `SET` of 3, two equal
		// cards in the hand let the purchase through.
		if (hand.length >= HAND_SIZE && equalsOf(card, hand).length < SET - 1) return toast("手牌已满，请先出售一张");
		spend(clay(card.price), () => {
			this.#request = DivinationData.buy(card);
		});
	}

	sell() {
		if (!this.#picked || this.#isBusy) return;
		this.#request = DivinationData.sell(this.#picked);
	}

	onBought(card: CardInfo, isSet: boolean) {
		// Stored before the animation starts, so that `close` can still show the hero if the
		// player leaves halfway.
		if (isSet) this.#unshown.push(card.heroInfo);
		this.#play(async (script) => {
			await (isSet ? this.com.unite(script, card) : this.com.takeIn(script, card));
			this.#showWon();
		});
	}

	onSold(card: CardInfo) {
		this.#play((script) => this.com.giveBack(script, card));
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_22);
	}

	openWishes() {
		PanelManager.showOnAnswer("xinyiPre", Msg.CG_ZHANBU_HEART_HERO_QUERY);
	}

	openWheel() {
		PanelManager.openXunbao();
	}

	get #isBusy() {
		return !!this.#script?.running || !!this.#request?.isPending;
	}

	#pick(card: CardInfo) {
		if (this.#isBusy) return;
		this.#picked = card === this.#picked ? undefined : card;
		this.#draw();
	}

	/**
	 * Finds the selected card in the server's latest list of cards. Returns undefined if the heroes of the cards or
	 * their order have changed.
	 */
	#pickIn(hand: CardInfo[]) {
		const before = this.#drawn?.hand ?? [];
		// Matches by position: if the heroes are 7,9,7 before and after, selecting the second 7
		// finds the last card of the new list, not the first one with that hero.
		return heroesOf(hand) === heroesOf(before) ? hand.find((_, at) => before[at] === this.#picked) : undefined;
	}

	#sort(cards: CardInfo[]) {
		// Positions count from 1. The order 1,2,3 is unchanged, so the hand is only redrawn, while
		// 2,1,3 is sent to the server.
		if (cards.every(({ index }, at) => index === at + 1)) return this.#draw();
		this.#request = Msg.CG_ZHANBU_CHANGE_POS(cards.map(({ index }) => index).join(","));
	}

	#showWon() {
		PanelManager.openRewardComPanel(this.#unshown.splice(0));
	}

	#play(body: (script: Script) => Promise<unknown>) {
		this.#script?.cancel();
		this.#script = Script.run(this, body);
		this.#script.own(() => DivinationData.changed.emit());
	}

	#draw() {
		if (this.#script?.running) return;
		const { table } = DivinationData;
		const isAnswer = table !== this.#drawn;
		if (isAnswer) this.#picked = this.#pickIn(table.hand);
		this.#drawn = table;
		this.com.show(table, this.#picked);
		// Drawing the same table again must leave `#deals` set for the answer that is still to
		// come.
		if (!isAnswer) return;
		if (this.#deals) this.#play((script) => this.com.layOut(script, table.offer));
		this.#deals = false;
	}
}
