import { operations } from "../../../catalogue";
import { buy, offerOnSale } from "../../common/offers";
import { periodOf } from "../../common/periods";
import type { Feature, Terms } from "../../Feature";
import { message } from "../../message";

const { cards, funds, gifts } = operations;

const terms: Record<number, Terms> = {
	[operations.kingCard.offer]: { days: Infinity },
};
for (const { offer, days } of [...cards, ...funds]) terms[offer] = { days: days || Infinity };
for (const gift of gifts) for (const id of gift.offers) terms[id] = { limit: gift.limit, period: periodOf(gift.per) };

export const purchasesFeature: Feature = {
	offers: terms,
	rules: {
		// Sends a token for the payment service. The client passes the token to the web page that contains the game.
		// Refuses if the player can't buy the offer.
		CG_BUY_TOKEN(player, id) {
			const topupid = String(offerOnSale(player, id).id);
			const token = new URLSearchParams({ account: player.role.account, topupid, order: player.newUuid() });
			player.send(message("GC_BUY_TOKEN", "", token.toString()));
		},
	},
	commands: { buy: ["OFFER", buy] },
};
