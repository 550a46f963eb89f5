/*
 * Shows and carries out exchanges of diamonds for gold. The rows of `growth.gold` drive it all: a
 * row's minutes become an amount for this role, and its daily limit is set against the uses that
 * `exchanges` has counted. The page built from both is sent on request, at the start of a day and
 * after an exchange. Amounts aren't stored, so they follow the role's idle income.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { growth } from "../../../catalogue";
import { dayStart } from "../../calendar";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { gain, spend } from "../items/goods";
import { Item, itemData } from "../items/itemData";
import { idleMinutes } from "../story/income";
import { demandOpen } from "../town/systems";

type Offer = (typeof growth.gold)[number];

const exchanges = limit("gold exchanges", today, "今日次数已用完");

const goldOf = ({ role }: Player, offer: Offer) => idleMinutes(role, Item.gold, offer.minutes);
const timesLeft = (player: Player, offer: Offer) => offer.limit - exchanges.used(player, offer.id);

/**
 * The three lists share the order of `growth.gold`, so the same place in each belongs to one
 * offer. The time to midnight is rounded up, so the countdown doesn't end early.
 */
const offersPage = (player: Player) =>
	message(
		"GC_JINBI_EXCHANGE_QUERY",
		growth.gold.map((offer) => goldOf(player, offer)),
		growth.gold.map((offer) => timesLeft(player, offer)),
		growth.gold.map((offer) => offer.diamonds),
		Math.ceil(dayStart(player.now, 1) - player.now),
	);

/**
 * Sells gold for diamonds, and gives some for free once a day. Each offer is worth a number of minutes of idle income.
 */
export const goldFeature: Feature = {
	dots: {
		// Only free offers light the dot, and only until their uses for the day are gone.
		[System.gold]: (player) => growth.gold.some((offer) => offer.diamonds === 0 && timesLeft(player, offer) > 0),
	},
	newDay: (player) => player.send(offersPage(player)),
	rules: {
		CG_JINBI_EXCHANGE_QUERY: (player) => player.send(offersPage(player)),
		CG_JINBI_EXCHANGE_DO(player, id) {
			demandOpen(player, System.gold);
			const offer = growth.gold.find((row) => row.id === id);
			demand(offer, "商品不存在");
			// A free offer takes this same path: it is counted against its limit and then costs 0
			// diamonds.
			exchanges.take(player, offer.limit, id);
			// Computed once, so the amount given and the amount reported are the same.
			const gold = goldOf(player, offer);
			spend(player, [[Item.diamonds, offer.diamonds]]);
			gain(player, [[Item.gold, gold]]);
			player.send(message("GC_JINBI_EXCHANGE_DO", itemData(Item.gold, gold), id), offersPage(player));
		},
	},
};
