/*
 * Quotes the price of an item and sells it for currency. Both steps look the price up by id in
 * `shops.quickBuy`, and a purchase takes the currency before it hands over the goods.
 */
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { shops } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";
import { WORK_POINTS, workPointPrice } from "../recharge/workPass";
import { reward, spend } from "./goods";
import { itemData } from "./itemData";

const BOUGHT = 1;

function priceOf(id: number) {
	const offer = shops.quickBuy.find(({ item }) => item === id);
	demand(offer, "商品不存在");
	return offer.price;
}

/**
 * The default is evaluated only if the price is left out or undefined, so an item quoted at a
 * player's own price needs no entry in `shops.quickBuy`.
 */
function offerOf(id: number, [currency, price]: readonly number[] = priceOf(id)) {
	return message("GC_ITEM_BUY_QUERY", itemData(currency, price), itemData(id, 1));
}

/** Sells items outside the shops, for example more tickets when a player has none left. */
export const quickBuyFeature: Feature = {
	commands: { ticket: ["", (player) => player.send(offerOf(ItemId.arenaTicket))] },
	rules: {
		CG_ITEM_BUY_QUERY: (player, id) =>
			player.send(offerOf(id, id === WORK_POINTS ? workPointPrice(player) : undefined)),
		CG_ITEM_BUY_DO(player, id, count) {
			const [currency, price] = priceOf(id);
			// A count of -2 at a price of 50 would otherwise make the cost -100.
			demand(count > 0, "数量无效");
			spend(player, [[currency, price * count]]);
			reward(player, [[id, count]]);
			player.send(message("GC_ITEM_BUY_DO", BOUGHT));
		},
	},
};
