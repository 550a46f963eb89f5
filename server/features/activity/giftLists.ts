import { operations } from "../../../catalogue";
import { daily, monthly, type Schedule } from "../../calendar";
import { paidGift } from "../../common/eventViews";
import { periodOf } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { type Entry, entryOfFeed, eventTime, openEntry } from "../operations";

/** The pictures of the boxes grow with their price. */
const ICONS = [1002, 1004, 1006];

const RESTOCKED: Record<string, Schedule | undefined> = { day: daily(0), month: monthly };

const lists = operations.gifts
	.map((list) => ({ ...list, feed: `gifts:${list.panel}` }))
	.filter(({ feed }) => entryOfFeed(feed));
type GiftList = (typeof lists)[number];

const entryOf = (player: Player, { feed }: GiftList) => openEntry(player, entryOfFeed(feed));

function page(player: Player, { offers, per }: GiftList, { id, panel }: Entry) {
	const gifts = offers.map((offer, i) => paidGift(player, { id: i + 1, icon: ICONS[i % 3], offer }, periodOf(per)));
	const { startTime, endTime: weekEnd } = eventTime(player);
	const endTime = RESTOCKED[per]?.(player.now, player.world.born) ?? weekEnd;
	return message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, startTime, endTime, panel, id, 0, 0);
}

const termsOf = (list: GiftList) => ({
	check: (player: Player) => entryOf(player, list),
	start: (player: Player) => player.send(page(player, list, entryOf(player, list))),
});

/** The pages that are a list of paid gifts and nothing else. */
export const giftListsFeature: Feature = {
	feeds: Object.fromEntries(
		lists.map((list) => [list.feed, (player: Player, entry: Entry) => page(player, list, entry)]),
	),
	offers: Object.fromEntries(lists.flatMap((list) => list.offers.map((offer) => [offer, termsOf(list)]))),
};
