// An event in which fights and sweeps of the main line drop confetti. Players buy goods with it.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { AbsDropShopNet } from "../../../assets/Script/net/NetData";
import { operations, type Pairs } from "../../../catalogue";
import { counted } from "../../common/counters";
import { giftsPage, itemGifts } from "../../common/eventViews";
import { limit } from "../../common/limits";
import { gainOrMail } from "../../common/mail";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState } from "../../world/state";
import { countOf } from "../items/bag";
import { gain, spend } from "../items/goods";
import { itemData } from "../items/itemData";
import { type Entry, entryOfFeed, isOnShow, openEntry } from "../town/operations";

const { item: CONFETTI, drop, goods, gifts } = operations.relicShop;

/**
 * The variant is only changed by the command at the end and is passed on to the client with the
 * page.
 */
const windowOf = roleState("confetti window", () => ({ variant: 0 }));
const drops = limit("confetti drops", thisWeek);
const goodsSold = limit("confetti goods", thisWeek, "已达到购买上限");
const packs = itemGifts("confetti gifts", gifts);

/** The confetti that the player gets after this many further fights. */
export function confettiAfter(player: Player, fights: number): Pairs {
	if (!isOnShow(player, PanelId.confetti)) return [];
	const fought = counted(player, drop.counter, thisWeek) + fights;
	// Works from the week's total and not from single fights. With 2 for each fight, a maximum of
	// 100, 30 fights and 50 already given, 60 - 50 = 10 are due; from 50 fights on, the total
	// stays at 100. Confetti that is due but not yet given is included, so a forecast can exceed
	// what the further fights alone bring.
	const due = Math.min(drop.max, drop.count * fought) - drops.used(player);
	return due > 0 ? [[CONFETTI, due]] : [];
}

export function dropConfetti(player: Player) {
	const due = confettiAfter(player, 0);
	// There is at most one pair. Noting the amount as used makes the next call find nothing due.
	// The limit's text is empty because the amount never exceeds what is left of `drop.max`.
	for (const [, count] of due) drops.take(player, drop.max, "", count);
	gainOrMail(player, due);
	return due;
}

/**
 * Builds the whole page anew, for the feed and after each purchase, so that stock, counts and
 * confetti held agree.
 */
function page(player: Player, entry: Entry) {
	const held = itemData(CONFETTI, countOf(player.role, CONFETTI));
	const wares = goods.map(({ id, item: [item, count], price, limit }) =>
		AbsDropShopNet.of({
			id,
			need: price,
			maxBuy: limit,
			buyCnt: goodsSold.used(player, id),
			item: itemData(item, count),
		}),
	);
	return [
		message("GC_ABS_ACT_DROP_SHOP_QUERY", held, wares, windowOf.peek(player).variant),
		message("GC_ABS_ACT_DROP_QUERY", held),
		giftsPage(player, entry, packs.list(player)),
	];
}

export const confettiFeature: Feature = {
	feeds: { relicShop: page },
	// This may run after any change, however often: `dropConfetti` gives only the difference from
	// what was given before. Computer-controlled players are left out.
	afterChange(player) {
		if (!player.isComputed) dropConfetti(player);
	},
	giftBuys: { relicShop: packs.buy },
	rules: {
		CG_ABS_ACT_DROP_SHOP_BUY(player, id, times) {
			// The entry is looked up first, so nothing is counted or charged if the event isn't
			// open.
			const entry = openEntry(player, entryOfFeed("relicShop"));
			const ware = goods.find((row) => row.id === id);
			demand(ware, "商品不存在");
			// The weekly limit is kept for each ware and counts every piece: 3 times a ware priced
			// 20 uses 3 of its limit and costs 60 confetti.
			goodsSold.take(player, ware.limit, id, times);
			spend(player, [[CONFETTI, ware.price * times]]);
			const [item, count] = ware.item;
			gain(player, [[item, count * times]]);
			// The client makes the reward pop-up out of this answer.
			player.send(message("GC_ABS_ACT_DROP_SHOP_BUY", id, itemData(item, count * times)), ...page(player, entry));
		},
	},
	commands: { variant: ["0-1", ({ role }, variant) => (windowOf(role).variant = within(variant, 0, 1))] },
};
