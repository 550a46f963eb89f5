// A gift that costs diamonds. The player chooses an item for each of its three slots.
import { NdCustomNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { weekly } from "../../calendar";
import { limit } from "../../common/limits";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { reward, spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { namedEntry } from "../town/operations";

/**
 * Both rules and the page read this one catalogue entry, so the feature sells a single gift.
 */
const gift = operations.festival.custom;
const bought = limit("custom gift", thisWeek, "已达到购买上限");
/** The number of the chosen item in each slot, from 1. */
const orderOf = roleState("custom gift", () => ({ places: [] as number[] }), { reset: weekly(1, 0) });

/** The chosen item of each slot, or none. */
const chosen = (places: readonly number[]) => gift.slots.map((slot, i) => slot.filter((_, at) => at + 1 === places[i]));
/**
 * A zero, a negative number or one past the end of a slot matches no item and leaves that slot
 * empty, so places of 1, -1, 1 fail on the second slot.
 */
const isComplete = (places: readonly number[]) => chosen(places).every((slot) => slot.length > 0);

function page(player: Player) {
	const [first, second, third] = gift.slots.map(rewardList);
	// Before a choice, or after the weekly reset, `places` is empty, so `chosen` gives an empty
	// list for each slot.
	const [one, two, three] = chosen(orderOf.peek(player).places).map(rewardList);
	const { id, name, diamonds: price, limit: limitCnt } = gift;
	const contents = { fixed: rewardList(gift.fixed), first, second, third, one, two, three };
	return message("GC_ABS_ND_CUSTOM_QUERY", [
		NdCustomNet.of({ id, name, price, limitCnt, nowCnt: bought.used(player), ...contents }),
	]);
}

function demandGift(player: Player, entry: number, id: number) {
	namedEntry(player, entry, "customGift");
	demand(id === gift.id, "商品不存在");
}

export const customGiftFeature: Feature = {
	feeds: { customGift: page },
	rules: {
		CG_ABS_ND_CUSTOM_CHOSE_ITEM(player, entry, id, ...places) {
			demandGift(player, entry, id);
			demand(isComplete(places), "请先选择3个道具");
			// The check has passed by now, so a refused request leaves the earlier choice in
			// place.
			orderOf(player.role).places = places;
			player.send(message("GC_ABS_ND_CUSTOM_SELECT", 1), page(player));
		},
		CG_ABS_ND_CUSTOM_GET(player, entry, id) {
			demandGift(player, entry, id);
			const { places } = orderOf(player.role);
			// The stored choice may still be the empty default, so it is checked again before the
			// sale.
			demand(isComplete(places), "请先选择3个道具");
			bought.take(player, gift.limit);
			// The goods come last, so a used-up limit or too few diamonds stops the sale before
			// anything is given.
			spend(player, [[Item.diamonds, gift.diamonds]]);
			// `flat` removes one level only, which joins the slots but keeps each pair of item and
			// count whole.
			reward(player, [...gift.fixed, ...chosen(places).flat()]);
			player.send(page(player));
		},
	},
};
