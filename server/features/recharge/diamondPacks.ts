/*
 * Sells packs of diamonds that give twice their diamonds on the first purchase and a smaller bonus
 * later. The number of earlier purchases decides both what a pack gives and what the page
 * promises, so `extraOf` serves both. After a purchase the page is sent again with the new extra.
 */
import { TopupItemNet } from "../../../assets/Script/net/NetData";
import { offers } from "../../../catalogue";
import { priceOf } from "../../common/eventViews";
import { buy, timesBought } from "../../common/offers";
import type { Feature, Terms } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { within } from "../../Refusal";
import { Item } from "../items/itemData";

/**
 * The position in this list gives a pack its id on the page and its number in the `charge`
 * command.
 */
const packs = offers.all.filter(({ bonus }) => bonus > 0);
type Pack = (typeof packs)[number];

const isDoubled = (player: Player, { id }: Pack) => timesBought(player, id) === 0;

/**
 * The additional diamonds of a pack. The first purchase doubles the pack's diamonds, and later ones add its `bonus`.
 */
const extraOf = (player: Player, pack: Pack) =>
	isDoubled(player, pack) ? (pack.give.find(([id]) => id === Item.diamonds)?.[1] ?? 0) : pack.bonus;

function page(player: Player) {
	const rows = packs.map((pack, i) => {
		const isFirst = Number(isDoubled(player, pack));
		// The number after `||` fills the placeholder, so an extra of 30 reads "赠30".
		const desc = `赠{1}||${extraOf(player, pack)}`;
		return TopupItemNet.of({ id: i + 1, buyItem: { ...priceOf(pack.id), desc, isFirst, doubleCnt: 1 } });
	});
	return message("GC_TOPUP_QUERY", rows);
}

/**
 * `goods` must be evaluated before the purchase is counted, or the first one wouldn't be doubled,
 * and `start` after it, so that the page shows the next extra. A pack of 300 with a bonus of 30
 * gives 600 and then 330. `map` builds new pairs and leaves the catalogue's amounts unchanged.
 */
const termsOf = (pack: Pack): Terms => ({
	goods: (player) => pack.give.map(([id, count]) => [id, id === Item.diamonds ? count + extraOf(player, pack) : count]),
	start: (player) => player.send(page(player)),
});

export const diamondPacksFeature: Feature = {
	offers: Object.fromEntries(packs.map((pack) => [pack.id, termsOf(pack)])),
	rules: { CG_TOPUP_QUERY: (player) => player.send(page(player)) },
	commands: {
		charge: [`1-${packs.length}`, (player, pack) => buy(player, packs[within(pack, 1, packs.length) - 1].id)],
	},
};
