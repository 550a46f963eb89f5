import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { CardInfo } from "../../net/NetData";

/** The number of equal cards that make a hero. */
export const SET = 3;
export const equalsOf = (card: CardInfo, hand: readonly CardInfo[]) =>
	hand.filter(({ heroInfo }) => heroInfo.id === card.heroInfo.id);

const bareTable = () => ({
	/** The cards that the player can buy. `index` is the place of a card on the table, from 1. */
	offer: [] as CardInfo[],
	hand: [] as CardInfo[],
	/** The chances of heroes with 3, 4 and 5 stars, in percent. */
	odds: [] as number[],
	level: 1,
	spent: 0,
	/** The value of `spent` at which the next level begins; 0 at the highest level. */
	nextLevelAt: 0,
	dealPrice: 0,
	freeDeals: 0,
});
export type Table = ReturnType<typeof bareTable>;

export const DivinationData = store(() => ({
	table: bareTable(),
	/** The card in the last request to buy or sell one. */
	traded: undefined as CardInfo | undefined,

	buy(card: CardInfo) {
		this.traded = card;
		return Msg.CG_ZHANBU_BUY_CARD(card.index, card.heroInfo.id);
	},

	sell(card: CardInfo) {
		this.traded = card;
		return Msg.CG_ZHANBU_SELL_CARD(card.index, card.heroInfo.id);
	},

	set(table: Table) {
		this.table = table;
		this.changed.emit();
	},
}));
