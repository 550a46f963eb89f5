import { offers, operations } from "../../catalogue";
import { seasonEnd } from "../calendar";
import { offerOnSale, timesBought } from "../common/offers";
import { period, periodOf } from "../common/periods";
import type { Feature, Terms } from "../Feature";
import { message } from "../message";
import { Item } from "./itemData";

const KING_CARD = 26;
const { cards, funds, gifts, workPass } = operations;

export const workSeason = period("work pass", { anew: seasonEnd(workPass.days) });

const terms: Record<number, Terms> = {
	[KING_CARD]: { days: Infinity },
	[workPass.offer]: { limit: 1, period: workSeason },
};
for (const { offer, days } of [...cards, ...funds]) terms[offer] = { days: days || Infinity };
for (const gift of gifts) for (const id of gift.offers) terms[id] = { limit: gift.limit, period: periodOf(gift.per) };
// A diamond pack is doubled the first time, and has its bonus from then on.
for (const { id, give, bonus } of offers.all.filter((offer) => offer.bonus > 0)) {
	terms[id] = {
		goods(player) {
			const isFirst = timesBought(player, id) === 0;
			return give.map(([item, count]) => [item, item === Item.diamonds ? count + (isFirst ? count : bonus) : count]);
		},
	};
}

export const purchasesFeature: Feature = {
	offers: terms,
	rules: {
		// The page's purchase box posts the token to the pay service. What is sold out gets none.
		CG_BUY_TOKEN(player, id) {
			const token = new URLSearchParams({ account: player.role.account, topupid: String(offerOnSale(player, id).id) });
			player.send(message("GC_BUY_TOKEN", "", token.toString()));
		},
	},
};
