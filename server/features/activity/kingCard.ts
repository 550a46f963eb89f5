/*
 * Lets a player collect one card a day and pays for the collected cards once the offer is bought.
 * The album holds two counts, and the cards between them are still to be paid. Collecting raises
 * one count and needs no purchase, while claiming moves the other up to it. So cards collected
 * before the purchase are paid after it.
 */
import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { operations } from "../../../catalogue";
import { limit } from "../../common/limits";
import { offerDay } from "../../common/offers";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { roleState } from "../../world/state";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { namedEntry, openPanel } from "../town/operations";
import { cardGift } from "./cards";

const { offer, cards, each, seventh } = operations.kingCard;

const albumOf = roleState("king cards", () => ({ collected: 0, claimed: 0 }));
const collectedToday = limit("king card", today, "今天已经收集过了");

/** The rewards of the cards from `from` + 1 to `to`. */
const worth = (from: number, to: number) =>
	summed(Array.from({ length: to - from }, (_, i) => ((from + i + 1) % 7 === 0 ? seventh : each)).flat());

const isBought = (player: Player) => offerDay(player, offer) > 0;
const canCollect = (player: Player) => albumOf.peek(player).collected < cards && collectedToday.used(player) === 0;

function page(player: Player) {
	const { collected, claimed } = albumOf.peek(player);
	// The number of the card to show for today: the next one if it can still be collected,
	// otherwise the last one collected. With 6 collected and one more possible it is 7, which is
	// worth the seventh reward.
	const todays = collected + Number(canCollect(player));
	return message(
		"GC_ABS_365CARD_QUERY",
		cards,
		cardGift(player, offer),
		rewardList(worth(claimed, collected)),
		rewardList(worth(0, cards)),
		collected,
		claimed,
		rewardList(worth(todays - 1, todays)),
		Number(canCollect(player)),
		Number(isBought(player)),
	);
}

export const kingCardFeature: Feature = {
	feeds: { kingCard: page },
	panelDots: {
		[ActivityType.WANGKA](player) {
			const { collected, claimed } = albumOf.peek(player);
			return canCollect(player) || (isBought(player) && claimed < collected);
		},
	},
	offers: {
		[offer]: {
			check: (player) => openPanel(player, ActivityType.WANGKA),
			start: (player) => player.send(page(player)),
		},
	},
	rules: {
		CG_ABS_365CARD_DRAW(player, entry) {
			namedEntry(player, entry, "kingCard");
			collectedToday.take(player, 1);
			// The count goes up before it is checked, so this relies on a refusal undoing both the
			// count and the daily limit.
			demand(++albumOf(player.role).collected <= cards, "王卡已经集齐");
			player.send(page(player));
		},
		CG_ABS_365CARD_GET(player, entry) {
			const album = albumOf(player.role);
			namedEntry(player, entry, "kingCard");
			demand(isBought(player), "购买后才能领取");
			demand(album.claimed < album.collected, "没有可领取的奖励");
			// With 5 claimed and 8 collected, this pays for the cards 6, 7 and 8. The counts may
			// only be made equal afterwards, because the amount comes from their difference.
			reward(player, worth(album.claimed, album.collected));
			album.claimed = album.collected;
			player.send(page(player));
		},
	},
};
