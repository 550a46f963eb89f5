/*
 * Shows and sells lists of gifts from the catalogue. Each list gets a feed name made from its
 * panel, and that name ties the list to its entry. The entry is looked up before a purchase and
 * again for the page that is sent after it.
 */
import { operations } from "../../../catalogue";
import { daily, monthly, type Schedule } from "../../calendar";
import { giftsPage, paidGift } from "../../common/eventViews";
import { periodOf } from "../../common/periods";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { type Entry, entryOfFeed, openEntry } from "../town/operations";

/** The ids of the gifts' pictures, from the cheapest gift to the most expensive. */
const ICONS = [1002, 1004, 1006];

const RESTOCKED: Record<string, Schedule | undefined> = { day: daily(0), month: monthly };

/**
 * Lists without an entry for their feed are dropped here, so their offers get no terms below.
 */
const lists = operations.gifts
	.map((list) => ({ ...list, feed: `gifts:${list.panel}` }))
	.filter(({ feed }) => entryOfFeed(feed));
type GiftList = (typeof lists)[number];

const entryOf = (player: Player, { feed }: GiftList) => openEntry(player, entryOfFeed(feed));

function page(player: Player, { offers, per }: GiftList, entry: Entry) {
	// The pictures repeat after three gifts: the fourth has 1002 again.
	const gifts = offers.map((offer, i) => paidGift(player, { id: i + 1, icon: ICONS[i % 3], offer }, periodOf(per)));
	// A list that is restocked neither daily nor monthly passes undefined here.
	return giftsPage(player, entry, gifts, RESTOCKED[per]?.(player.now, player.world.born));
}

const termsOf = (list: GiftList) => ({
	check: (player: Player) => entryOf(player, list),
	start: (player: Player) => player.send(page(player, list, entryOf(player, list))),
});

/** Events whose page is only a list of gifts for real money. */
export const giftListsFeature: Feature = {
	feeds: Object.fromEntries(
		lists.map((list) => [list.feed, (player: Player, entry: Entry) => page(player, list, entry)]),
	),
	offers: Object.fromEntries(lists.flatMap((list) => list.offers.map((offer) => [offer, termsOf(list)]))),
};
