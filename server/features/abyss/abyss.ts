// Answers the requests of the client's abyss screen: record, rewards, ranks and lent heroes.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import {
	LianyuBoardNet,
	LianyuBoardRewardNet,
	LianyuDailyRewardNet,
	LianyuDataNet,
	LianyuFirstRewardNet,
	LianyuHelpNet,
} from "../../../assets/Script/net/NetData";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { TOO_STRONG } from "../../../assets/Script/ui/support/SupportRules";
import { systems } from "../../../catalogue";
import { daily, weekly } from "../../calendar";
import { tierOf } from "../../common/boards";
import { gainOrMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { settleBattle } from "../battle/battles";
import { roleRanking } from "../billboard/rankings";
import { heroSimple } from "../heroes/heroes";
import { mostLentPower, offeredHero, offerFrom, offerHero, offerSimple, offersTo } from "../heroes/support";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";
import { playerNamed } from "../social/profile";
import { demandOpen, isOpen } from "../town/systems";
import {
	abyssMode,
	beginFloor,
	bless,
	floorInfo,
	leave,
	lentOffer,
	setOut,
	setRecord,
	waitingChoice,
	winFloor,
} from "./climb";
import {
	abyssBoard,
	abyssOf,
	abyssToday,
	carryOverWins,
	FLOORS_A_PRIZE,
	nextFirst,
	prizeOf,
	prizesToday,
	rules,
	startFloor,
} from "./record";

/**
 * Exhausted takes precedence over started: once today's prizes have reached the daily limit, the
 * state says so, although a climb has begun.
 */
const Status = { fresh: 0, started: 1, exhausted: 2 };
/** Sent in place of the number of missing floors if the player has already claimed the reward. */
const TAKEN = -1;
const PODIUM = 3;

/**
 * True if at least one friend's offer is within the power limit, the limit itself included. This
 * is the same test as in `lentOffer`, so a hero that passes here can also be borrowed. Without
 * offers the result is false.
 */
function mayLend(player: Player) {
	const most = mostLentPower(player);
	return offersTo(player).some((offer) => offerSimple(offer).zhandouli <= most);
}

/**
 * A player without a row on the board has no tier. Callers must handle `undefined`: the state then
 * lists no rank rewards, and the board page sends 0.
 */
function ownTier({ world, uuid }: Player) {
	const row = abyssBoard(world).rowOf(uuid);
	return row && tierOf(rules.ranks, row);
}

function state(player: Player) {
	const { best } = abyssOf(player.role);
	const { from, wins } = abyssToday(player.role);
	const board = abyssBoard(player.world);
	const first = nextFirst(player);
	// The loan is checked again for each state. If it no longer holds, the client gets an empty
	// hero list and an empty uuid, and `helpRed` may light up again.
	const lent = lentOffer(player);
	const top = board.top(PODIUM);
	// With a record of 37 and the next first reward at floor 40, `firstLeftCnt` is 3. Once every
	// first reward is claimed, `first.floor` is 0, and the lower bound keeps the count at 0
	// instead of a negative number. `helpRed` lights up if the player offers no hero himself, or
	// if he has borrowed none although a suitable one is on offer.
	const data = LianyuDataNet.of({
		maxLv: best,
		boardList: top.map(({ id, rank, value }) =>
			LianyuBoardNet.of({ rank, name: playerNamed(player, id).readonlyRole.name, lv: value }),
		),
		myRank: board.rankOf(player.uuid),
		myRankItems: rewardList(ownTier(player)?.reward ?? []),
		firstNeedLv: first.floor,
		firstItems: rewardList(first.reward),
		firstLeftCnt: Math.max(0, first.floor - best),
		rewardRed: Number(first.isDue),
		helpRed: Number(!offeredHero(player) || (!lent && mayLend(player))),
		status: prizesToday(player) === rules.dailyLimit ? Status.exhausted : from > 0 ? Status.started : Status.fresh,
		todayStartLv: startFloor(player),
		todayWinLv: wins,
		helpHero: lent ? [offerSimple(lent)] : [],
		helpByUuid: lent?.friend.uuid ?? "",
	});
	return message("GC_LIANYU_QUERY", data);
}

/**
 * The claimed list is looked at before the distance. Otherwise a claimed floor would send 0, which
 * is also the value for a reward that is ready to be claimed.
 */
function firstRewards(player: Player) {
	const { best, claimed } = abyssOf(player.role);
	const rows = rules.first.map(({ floor, reward: goods }) =>
		LianyuFirstRewardNet.of({
			needLv: floor,
			items: rewardList(goods),
			leftLv: claimed.includes(floor) ? TAKEN : Math.max(0, floor - best),
		}),
	);
	return message("GC_LIANYU_FIRST_REWARD_QUERY", rows, Number(nextFirst(player).isDue));
}

/**
 * Lists the offers of heroes that are too strong as well. Those are only refused when the player
 * selects one.
 */
function friendsOffers(player: Player) {
	const rows = offersTo(player).map((offer) =>
		LianyuHelpNet.of({ uuid: offer.friend.uuid, name: offer.friend.readonlyRole.name, heroSimple: offerSimple(offer) }),
	);
	const lender = lentOffer(player)?.friend.uuid ?? "";
	return message("GC_LIANYU_HELP_FRIEND_QUERY", rows, lender, Number(!offeredHero(player)));
}

function ownOffer(player: Player) {
	const hero = offeredHero(player);
	return message("GC_LIANYU_HELP_MY_QUERY", hero ? [heroSimple(hero, player.role)] : [], Number(!hero));
}

/** For developers: sets the record. With `wins`, also begins a climb that has won this many floors. */
function setAbyss(player: Player, floor: number, wins?: number) {
	// The climb goes first. `conclude` pays nothing and leaves the record alone when it finds no
	// climb, so a fight that is settled now can't alter the values set below.
	abyssOf(player.role).climb = undefined;
	settleBattle(player, CombatType.abyss);
	setRecord(player, within(floor, 0, 9999));
	// Both the carried floors and today's start must go. `startFloor` prefers a start that is
	// already fixed for today, so it would otherwise ignore the new record.
	abyssOf(player.role).carried = { floors: 0, prize: [] };
	Object.assign(abyssToday(player.role), { from: 0, wins: 0 });
	if (wins === undefined) return;
	const climb = setOut(player);
	// Each round wins the climb's current floor and moves on to the next one. With 7 wins, the
	// fifth earns a prize if the daily limit allows it, the last two count towards the next, and
	// the fight then begins seven floors above the start.
	for (let left = within(wins, 0, 99); left > 0; left--) gainOrMail(player, winFloor(player, climb));
	beginFloor(player, climb);
}

export const abyssFeature: Feature = {
	modes: [abyssMode],
	rankings: { [BoardKind.abyss]: roleRanking(System.abyss, abyssBoard) },
	counters: { abyss: (player) => abyssOf.peek(player).best },
	dots: { [System.abyss]: (player) => abyssToday.peek(player).from === 0 || nextFirst(player).isDue },
	calendar: [
		{ name: "a climb goes on towards its prize", when: daily(0), role: carryOverWins },
		{
			name: "abyss pays",
			when: weekly(1, 0),
			world: (world) => abyssBoard(world).pay(rules.ranks, "绝望深渊排行奖励"),
		},
	],
	// `waitingChoice` returns an empty list unless a climb is waiting for a blessing, so most
	// logins send nothing here.
	login: (player) => player.send(...waitingChoice(player)),
	newDay(player) {
		if (isOpen(player, System.abyss)) player.send(state(player));
	},
	// Estimates a floor from the hero level, lowered by up to a fifth at random. For example,
	// level 100 and a random value of 0.5 give 90. With a base of 10 and a step of 2, that would
	// be floor 40. Players below the abyss's opening level get no place on the board.
	growComputed(player, { level, heroLevel }, random) {
		const [base, step] = rules.level;
		const floor = Math.floor((heroLevel * (0.8 + 0.2 * random()) - base) / step);
		if (level >= systems.get(System.abyss).lv) abyssBoard(player.world).raise(player.uuid, floor);
	},
	rules: {
		CG_LIANYU_QUERY(player) {
			demandOpen(player, System.abyss);
			// Sending the choice again lets a player whose climb stands between two floors go on
			// from the screen.
			player.send(state(player), ...waitingChoice(player));
		},
		CG_LIANYU_BUFFER_SELECT: bless,
		CG_LIANYU_FIGHT_FINISH: leave,
		CG_LIANYU_FIRST_REWARD_QUERY: (player) => player.send(firstRewards(player)),
		// The rewards can be claimed in any order, as long as the record has reached the floor.
		// The row is looked up first, because the later messages and the payment rely on an
		// existing one.
		CG_LIANYU_FIRST_REWARD_GET(player, floor) {
			const { best, claimed } = abyssOf(player.role);
			const row = rules.first.find((one) => one.floor === floor);
			demand(row, "奖励不存在");
			demand(floor <= best, `通关第{1}关后可领取||${floor}`);
			demand(!claimed.includes(floor), "奖励已领取");
			claimed.push(floor);
			reward(player, row.reward);
			// The state and the fight's information both contain the next first reward, which this
			// claim may have changed. Without a climb, `floorInfo` adds nothing.
			player.send(state(player), ...floorInfo(player), firstRewards(player));
		},
		// Row number n needs n times five floors, so the second row asks for 10. If progress was
		// carried over from yesterday, `prizeOf` puts the carried prize into the first row.
		CG_LIANYU_DAILY_REWARD_QUERY(player) {
			const rows = Array.from({ length: rules.dailyLimit }, (_, at) =>
				LianyuDailyRewardNet.of({
					needLv: (at + 1) * FLOORS_A_PRIZE,
					items: rewardList(prizeOf(player, at + 1)),
				}),
			);
			player.send(message("GC_LIANYU_DAILY_REWARD_QUERY", rows, prizesToday(player)));
		},
		CG_LIANYU_BOARD_REWARD_QUERY(player) {
			const own = ownTier(player);
			const rows = rules.ranks.map(({ from, to, reward: goods }) =>
				LianyuBoardRewardNet.of({ minRank: from, maxRank: to, items: rewardList(goods) }),
			);
			// Sends the tier's position from 1, and 0 for a player without one. `indexOf` compares
			// by identity, so `tierOf` has to return the very object from `rules.ranks`, not a
			// copy.
			player.send(message("GC_LIANYU_BOARD_REWARD_QUERY", rows, own ? rules.ranks.indexOf(own) + 1 : 0));
		},
		CG_LIANYU_HELP_FRIEND_QUERY: (player) => player.send(friendsOffers(player)),
		CG_LIANYU_HELP_FRIEND_SELECT(player, lender) {
			demandOpen(player, System.abyss);
			// The choice is stored before the power check, because `lentOffer` reads it from
			// today's state. Only the two uuids are kept, so the offer itself is looked up afresh
			// whenever it is needed.
			abyssToday(player.role).lent = { by: lender, hero: offerFrom(player, lender).hero.uuid };
			demand(lentOffer(player), TOO_STRONG);
			player.send(friendsOffers(player), state(player));
		},
		CG_LIANYU_HELP_MY_QUERY: (player) => player.send(ownOffer(player)),
		CG_LIANYU_HELP_MY_SELECT(player, bagIndex) {
			demandOpen(player, System.abyss);
			offerHero(player, bagIndex);
			// The state goes out too, since its `helpRed` depends on whether the player offers a
			// hero.
			player.send(ownOffer(player), state(player));
		},
	},
	commands: { abyss: ["FLOOR [WINS]", setAbyss] },
};
