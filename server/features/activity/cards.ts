import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { AbsWeekLyCard, MonthCardData, PremiumGift } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { daily, dayStart } from "../../calendar";
import { dayOfLogin } from "../../common/counters";
import { goodsOf, priceOf } from "../../common/eventViews";
import { GoalState } from "../../common/goals";
import { limit } from "../../common/limits";
import { sendMail } from "../../common/mail";
import { dayOfPurchase, offerDay } from "../../common/offers";
import { today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { eventTime, openPanel } from "../town/operations";

const { YUEKA, ZHOUKA } = ActivityType;
const [monthly, lifelong, weekly] = operations.cards;
/** In messages, a card's id is its place here, from 1. */
const monthCards = [monthly, lifelong];
type Card = typeof monthly;

const paidToday = limit("card pay", today, "今日已领取");

function stateOf(player: Player, { offer }: Card) {
	if (offerDay(player, offer) === 0) return GoalState.inProgress;
	return paidToday.used(player, offer) > 0 ? GoalState.claimed : GoalState.ready;
}

const payUnclaimed = (card: Card) => (player: Player, pay: typeof reward) => {
	if (stateOf(player, card) === GoalState.ready) pay(player, card.daily);
};
// The monthly card pays for each of its days, even without a login. The lifelong card pays only for days with a login.
payUnclaimedAtEnd({ ends: today.ends }, payUnclaimed(monthly));
payUnclaimedAtEnd(dayOfLogin, payUnclaimed(lifelong));

/** `day` is how many days the card lasts, and `get` how many of them are left. Both are 0 for the lifelong card. */
function monthRecord(player: Player, card: Card, place: number) {
	const { offer, name, days } = card;
	const day = offerDay(player, offer);
	const left = day > 0 && days > 0 ? days - day + 1 : 0;
	return MonthCardData.of({
		id: place + 1,
		name,
		day: days,
		get: left,
		startTime: day > 0 ? dayStart(player.now, 1 - day) : 0,
		endTime: left > 0 ? dayStart(player.now, left) : 0,
		state: stateOf(player, card),
		yuanbao: rewardList(card.daily)[0],
		instantly: rewardList(goodsOf(offer))[0],
		buyItem: priceOf(offer),
	});
}

/**
 * The page of the monthly and the lifelong card. The client shows a second daily item for only one of them. The last
 * three values of the message are the number of that card, the item's id and its count.
 */
function monthPage(player: Player) {
	const records = monthCards.map((card, place) => monthRecord(player, card, place));
	const [item, count] = lifelong.daily[1];
	return message("GC_MONTH_CARD_QUERY", records, monthCards.indexOf(lifelong) + 1, item, count);
}

/** Returns the client's record of a card that is sold as a gift. A player can't buy the card again while it lasts. */
export const cardGift = (player: Player, offer: number) =>
	PremiumGift.of({
		id: 1,
		item: rewardList(goodsOf(offer)),
		cnt: Number(offerDay(player, offer) > 0),
		maxCnt: 1,
		buyMsg: [priceOf(offer)],
	});

/**
 * The page of the weekly card. The last value of the message is the card's current day, from 1, or 0 without a card.
 * The rewards of the days before it were mailed.
 */
function weekPage(player: Player) {
	const gift = cardGift(player, weekly.offer);
	const items = rewardList(weekly.daily);
	const days = Array.from({ length: weekly.days }, (_, i) => AbsWeekLyCard.of({ id: i + 1, items }));
	const cardDay = offerDay(player, weekly.offer);
	return message("GC_ABS_WEEK_LYCARD_QUERY", eventTime(player).leftTime, gift, days, gift.cnt, cardDay);
}

function mailWeekPay(player: Player) {
	const day = dayOfPurchase(player, weekly.offer) - 1;
	if (day < 1 || day > weekly.days) return;
	sendMail(player, { subject: weekly.name, body: `这是周卡第{1}天的奖励，请查收。||${day}`, goods: weekly.daily });
}

const monthTerms = { start: (player: Player) => player.send(monthPage(player)) };

export const cardsFeature: Feature = {
	feeds: { weekCard: weekPage },
	panelDots: { [YUEKA]: (player) => monthCards.some((card) => stateOf(player, card) === GoalState.ready) },
	calendar: [{ name: "the weekly card pays", when: daily(0), role: mailWeekPay }],
	offers: {
		[monthly.offer]: monthTerms,
		[lifelong.offer]: monthTerms,
		[weekly.offer]: { check: (player) => openPanel(player, ZHOUKA), start: (player) => player.send(weekPage(player)) },
	},
	rules: {
		CG_MONTH_CARD_QUERY: (player) => player.send(monthPage(player)),
		CG_MONTH_CARD_GET(player, id) {
			const card = monthCards[id - 1];
			demand(card, "奖励不存在");
			demand(offerDay(player, card.offer) > 0, "购买后才能领取");
			paidToday.take(player, 1, card.offer);
			reward(player, card.daily);
			player.send(monthPage(player));
		},
	},
};
