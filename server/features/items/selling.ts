/*
 * Turns things from the bag into gold at the catalogue's `sell` price. Stackable items and single
 * pieces of equipment both end in `pay`, after they have left the bag, while a sale by quality
 * adds up one sum for all its pieces.
 */
import { items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { bagOf, takePiece } from "./bag";
import { gain, reward, spend } from "./goods";
import { Item } from "./itemData";

function pay(player: Player, id: number, count: number) {
	const { sell } = items.get(id);
	demand(sell > 0, "该道具不能出售");
	gain(player, [[Item.gold, sell * count]]);
	player.send(message("GC_BAG_ITEM_SELL", id, count));
}

export const sellingFeature: Feature = {
	rules: {
		CG_BAG_ITEM_SELL(player, id, count) {
			demand(items.find(id), "道具不存在");
			demand(count > 0, "数量无效");
			spend(player, [[id, count]]);
			pay(player, id, count);
		},
		CG_BAG_EQUIP_SELL: (player, index) => pay(player, takePiece(player, "equip", index).id, 1),
		CG_BAG_EQUIP_SELL_QUALITY(player, list) {
			// The client counts qualities from one higher than the catalogue: "3,4" selects the
			// pieces of quality 2 and 3.
			const rares = list.split(",").map(Number);
			const pieces = bagOf(player.role).equip.filter(({ id }) => rares.includes(items.get(id).quality + 1));
			demand(pieces.length > 0, "没有可出售的装备");
			// `filter` has built a separate array, so removing pieces from the bag can't make this
			// loop skip one.
			for (const { index } of pieces) takePiece(player, "equip", index);
			reward(player, [[Item.gold, pieces.reduce((sum, { id }) => sum + items.get(id).sell, 0)]]);
			player.send(message("GC_BAG_EQUIP_SELL_QUALITY"));
		},
	},
};
