/*
 * Runs a table at which the player buys hero cards for clay and turns a set of equal cards into
 * the hero. Requests that show or change the cards go through `atTable`, which opens the table,
 * applies one change and sends the whole table again. The clay that `pay` takes adds up to the
 * player's level, the level decides the odds of the stars, and the wishes shift the choice among
 * heroes of the same star. A calendar entry gives new clay each day.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { MAX_WISHES } from "../../../assets/Script/configs/sharedNumbers";
import { CardInfo } from "../../../assets/Script/net/NetData";
import { adventures, heroes, summon } from "../../../catalogue";
import { daily } from "../../calendar";
import { count } from "../../common/counters";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { pickWeighted } from "../../random";
import { roleState, sessionState } from "../../world/state";
import { addHero, heroesOf, heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { gain, spend } from "../items/goods";
import { heroesOfStar, TOP_STAR } from "../summon/odds";
import { demandOpen } from "../town/systems";

const RULES = adventures.divination;
const PRICES: Record<number, number> = RULES.prices;
const WISH = summon.rules.wish;
const BOUGHT = 0;

/**
 * `offer` contains the cards for sale, `hand` the player's own cards. Both contain hero ids. In `offer`, 0 stands for
 * an empty place, such as that of a bought card. In messages, the places of the cards count from 1.
 */
export const tableOf = roleState(
	"divination",
	() => ({ offer: [] as number[], hand: [] as number[], wishes: [] as number[], spent: 0 }),
	{
		// An unknown hero in `offer` leaves an empty place, so that the other cards keep theirs.
		migrate(table, keepKnown) {
			table.offer = table.offer.map((id) => (heroes.find(id) ? id : BOUGHT));
			table.hand = keepKnown(table.hand, heroes.find);
		},
	},
);
const sessionOf = sessionState("divination", () => ({ hasOpened: false }));
const freeDeals = limit("free deals", today);

/**
 * Bought cards leave a 0 behind, so `offer` keeps its length after the first deal, even when
 * everything is sold.
 */
const hasBegun = (player: Player) => tableOf.peek(player).offer.length > 0;
const freeDealsLeft = (player: Player) => RULES.freeDeals - freeDeals.used(player);
const priceOf = (id: number) => PRICES[heroes.get(id).star];
/**
 * Levels count from 1. If they start at 0, 500 and 2000 clay, a player who has spent 700 is at
 * level 2. The first level must start at 0, or `oddsOf` would find no row for a new player.
 */
const levelOf = ({ role }: Player) => RULES.levels.findLastIndex(({ spent }) => tableOf(role).spent >= spent) + 1;
const oddsOf = (player: Player) => RULES.levels[levelOf(player) - 1].odds;

function wishable({ role }: Player) {
	const owned = new Set(heroesOf(role).bag.map(({ id }) => id));
	return heroesOfStar(TOP_STAR).flatMap(({ id }) => (owned.has(id) ? id : []));
}

/**
 * The heroes whose cards are dealt more often, because the player has wished for them. Wishes for heroes that he
 * doesn't own have no effect.
 */
const wishesOf = (player: Player) => wishable(player).filter((id) => tableOf(player.role).wishes.includes(id));

/**
 * Draws the star first and then a hero of that star, so a wish doesn't make the star itself more
 * frequent. With a factor of 3 and one wish among 10 heroes of a star, that hero gets 3 of 12
 * shares instead of 1 of 10.
 */
export function dealCards(player: Player, length = RULES.offer) {
	const { random } = player.world;
	const [odds, wishes] = [Object.entries(oddsOf(player)), wishesOf(player)];
	return Array.from({ length }, () => {
		const [star] = pickWeighted(odds, ([, share]) => share, random);
		return pickWeighted(heroesOfStar(Number(star)), ({ id }) => (wishes.includes(id) ? WISH.factor : 1), random).id;
	});
}

/**
 * Empty places are left out but still counted: an offer of 0, A, B gives A the index 2 and B the
 * index 3.
 */
const cardList = (ids: number[]) =>
	ids.flatMap((id, at) =>
		id === BOUGHT ? [] : CardInfo.of({ heroInfo: heroSimple(sampleHero(id)), price: priceOf(id), index: at + 1 }),
	);

function query(player: Player) {
	const { offer, hand, spent } = tableOf(player.role);
	const level = levelOf(player);
	// Because levels count from 1, this index finds the row of the next level. At the highest
	// level there is none, and 0 is sent.
	const progress = [level, spent, RULES.levels.at(level)?.spent ?? 0] as const;
	const deals = [RULES.deal, freeDealsLeft(player)] as const;
	const odds = Object.values(oddsOf(player));
	return message("GC_ZHANBU_QUERY", cardList(offer), cardList(hand), odds, ...progress, ...deals, 0, 0, 0, 0);
}

/**
 * Changes the player's cards with `change`, then sends them. The first visit also deals the first cards and gives the
 * first day's clay, with which the player buys cards.
 */
function atTable(player: Player, change: (table: ReturnType<typeof tableOf>) => void = () => {}) {
	demandOpen(player, System.divination);
	const table = tableOf(player.role);
	if (table.offer.length === 0) {
		table.offer = dealCards(player);
		gain(player, [[RULES.clay, RULES.daily]]);
	}
	// Messages that `change` sends arrive before the new table. A change can rely on an offer that
	// has been dealt.
	change(table);
	sessionOf(player).hasOpened = true;
	player.send(query(player));
}

function pay(player: Player, clay: number) {
	const before = levelOf(player);
	spend(player, [[RULES.clay, clay]]);
	tableOf(player.role).spent += clay;
	// The level is compared after the clay is added, so the message contains the odds of the new
	// level.
	if (levelOf(player) > before) player.send(message("GC_ZHANBU_LVUP", Object.values(oddsOf(player)), levelOf(player)));
}

/**
 * Without the check, an empty list would become a list with a single 0. Text that isn't a number
 * becomes NaN, which matches no id or place.
 */
const numbersIn = (list: string) => (list ? list.split(",").map(Number) : []);

function demandWishes(player: Player) {
	demandOpen(player, System.divination);
	demand(player.world.settings.unlockAll || player.role.level >= WISH.need, `{1}级解锁||${WISH.need}`);
}

const wishList = (player: Player) => message("GC_ZHANBU_HEART_HERO_QUERY", wishesOf(player), wishable(player));

export const divinationFeature: Feature = {
	dots: { [System.divination]: (player) => freeDealsLeft(player) > 0 },
	calendar: [
		{
			name: "clay",
			when: daily(0),
			role(player) {
				// Players who have never opened the table get nothing here, because their first
				// visit brings its own clay.
				if (hasBegun(player)) gain(player, [[RULES.clay, RULES.daily]]);
			},
		},
	],
	newDay(player) {
		if (sessionOf(player).hasOpened) player.send(query(player));
	},
	rules: {
		CG_ZHANBU_QUERY: (player) => atTable(player),
		CG_ZHANBU_REFRESH_POOL: (player) =>
			atTable(player, (table) => {
				if (freeDealsLeft(player) > 0) freeDeals.take(player, RULES.freeDeals);
				else pay(player, RULES.deal);
				// Dealt after the payment, so a level that this payment reaches already improves
				// these cards.
				table.offer = dealCards(player);
			}),
		CG_ZHANBU_BUY_CARD: (player, index, id) =>
			atTable(player, (table) => {
				// Without the first condition, a request with id 0 would match the place of a
				// bought card.
				demand(id !== BOUGHT && table.offer[index - 1] === id, "这张牌已经不在了");
				const others = table.hand.filter((held) => held !== id);
				// Counts the copies in the hand plus the new card. With sets of 3 and two copies
				// in a hand of 7, `others` has 5 cards and 7 - 5 + 1 = 3 completes the set. This
				// is allowed with a full hand, because the copies leave it.
				const isSet = table.hand.length - others.length + 1 >= RULES.set;
				demand(isSet || table.hand.length < RULES.hand, "手牌已满，请先出售一张");
				pay(player, priceOf(id));
				table.offer[index - 1] = BOUGHT;
				table.hand = isSet ? others : [...table.hand, id];
				if (isSet) addHero(player, id);
				if (isSet && heroes.get(id).star === TOP_STAR) count(player, "divinedFiveStar");
				player.send(message("GC_ZHANBU_BUY_CARD", Number(isSet)));
			}),
		CG_ZHANBU_SELL_CARD: (player, index, id) =>
			atTable(player, ({ hand }) => {
				demand(hand[index - 1] === id, "这张牌已经不在了");
				hand.splice(index - 1, 1);
				gain(player, [[RULES.clay, Math.floor(priceOf(id) / 2)]]);
				player.send(message("GC_ZHANBU_SELL_CARD"));
			}),
		CG_ZHANBU_CHANGE_POS: (player, list) =>
			atTable(player, (table) => {
				const order = numbersIn(list);
				// With the right length and every place from 1 on included, no place can occur
				// twice: for three cards, "1,1,3" lacks 2 and is refused. "2,3,1" turns A, B, C
				// into B, C, A.
				demand(order.length === table.hand.length && table.hand.every((_, at) => order.includes(at + 1)));
				table.hand = order.map((index) => table.hand[index - 1]);
			}),
		CG_ZHANBU_HEART_HERO_QUERY(player) {
			demandWishes(player);
			player.send(wishList(player));
		},
		CG_ZHANBU_HEART_HERO(player, list) {
			demandWishes(player);
			// Repeated ids are dropped before the limit is checked. An empty list passes and
			// clears the wishes.
			const [ids, choices] = [[...new Set(numbersIn(list))], wishable(player)];
			demand(ids.length <= MAX_WISHES, `最多选择{1}名心愿英雄||${MAX_WISHES}`);
			demand(
				ids.every((id) => choices.includes(id)),
				"只能选择已拥有的五星英雄",
			);
			tableOf(player.role).wishes = ids;
			player.send(wishList(player));
		},
	},
	commands: {
		cards: [
			"",
			(player) =>
				atTable(player, (table) => {
					// Prepares a set that lacks one card: two copies in the hand and a third at
					// place 3 of the offer. With a hand of 7 and sets of 3, the 5 other cards fill
					// the hand.
					const [{ id }] = heroesOfStar(TOP_STAR);
					const others = heroesOfStar(TOP_STAR - 1).slice(0, RULES.hand - RULES.set + 1);
					table.hand = [id, ...others.map((row) => row.id), id];
					table.offer = dealCards(player).with(2, id);
				}),
		],
	},
};
