/*
 * Runs the ladder's requests, its calendar and its fights. A challenge passes through `prepare`,
 * which checks the chosen opponent and charges for the fight, and later through `conclude`, which
 * hands the result to `settle` to change the ranks and pay goods. Attacks by computer-controlled
 * players reach the same `settle` through `attack`, but are computed at once, without a charge or
 * goods. The session's `hasOpened` flag decides who receives fresh pages without asking.
 * `standings` has to run before code that reads the board directly, because that call starts the
 * board of a new round.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { LadderState } from "../../../assets/Script/ui/ladder/LadderRules";
import { arena } from "../../../catalogue";
import { DAY, every, HOUR } from "../../calendar";
import { count } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, refuse, within } from "../../Refusal";
import { pick } from "../../random";
import { summed } from "../../summed";
import { sessionState } from "../../world/state";
import type { World } from "../../world/World";
import { type BattleMode, battleOf, finishBattlesBefore, settleBattle, showReplay } from "../battle/battles";
import type { Team } from "../battle/Fight";
import { type Outcome, play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { reward, spend } from "../items/goods";
import { roleBase } from "../player/role";
import { demandOpen, pagesOf } from "../town/systems";
import { assignHonours } from "./honours";
import {
	climberOf,
	ENDED_FOR,
	hasIcon,
	holderOf,
	isRunning,
	ladderBoard,
	ladderTime,
	placeOf,
	roundEnds,
	roundOf,
	roundStarts,
	settleFight,
	standings,
} from "./ladderRound";
import {
	boardPage,
	boughtFights,
	freeFights,
	freeLeft,
	kingLikes,
	kingsOf,
	kingsPage,
	ladderPage,
	logPage,
	mayLikeAKing,
	opponents,
	rewardPage,
} from "./ladderViews";
import { isAmongLeagueBest } from "./leagueRanks";

const rules = arena.ladder;
/**
 * The ranges overlap: rank 1 lies in all three, rank 3 in the last two, and rank 10 in the last
 * one alone.
 */
const HONOURS = [
	{ id: 7007, from: 1, to: 1 },
	{ id: 7008, from: 1, to: 3 },
	{ id: 7009, from: 1, to: 10 },
];
const TOP_PLAYERS = 10;

/** Whether the player may fight on the ladder. Once he has a rank in this round, his league rank no longer matters. */
const isAdmitted = (player: Player) =>
	ladderBoard(player.world).rankOf(player.uuid) > 0 || isAmongLeagueBest(player, rules.entry);

function demandRound(player: Player) {
	demandOpen(player, System.ladder);
	const { state } = ladderTime(player.now);
	demand(state === LadderState.running, state === LadderState.ended ? "本轮天梯已结束" : "天梯尚未开启");
	// `isAdmitted` reads the board directly. Without this call, a rank left over from the previous
	// round would still admit a player at the start of a new one.
	standings(player.world);
}

function demandEntry(player: Player) {
	demandRound(player);
	demand(isAdmitted(player), `冠军联赛排名前{1}名才能挑战||${rules.entry}`);
}

/**
 * Uses up free fights first. With 5 free fights a day and 5 used, `freeLeft` is 0, so the sixth
 * fight counts against the purchase limit and costs the price. Both kinds raise the same counter.
 */
function charge(player: Player) {
	if (freeLeft(player) > 0) freeFights.take(player, rules.free);
	else {
		boughtFights.take(player, rules.maxBuy);
		spend(player, [rules.price]);
	}
	count(player, "ladder");
}

/**
 * Becomes true once the player has asked for the ladder page in this session.
 */
const sessionOf = sessionState("ladder", () => ({ hasOpened: false }));

function settle(attacker: Player, defender: Player, outcome: Outcome, replay: string) {
	const change = settleFight(attacker, defender, outcome, replay);
	// A fight can move the defender, and his opponents are drawn around his rank, so a page that
	// he has open would be out of date.
	if (defender.isOnline && sessionOf(defender).hasOpened) defender.send(ladderPage(defender));
	return change;
}

/**
 * The attacker's team comes first. The opponent fights with his team for ladder defence, not with
 * the one he attacks with.
 */
const setupOf = ({ role }: Player, foe: Player) => ({
	type: CombatType.ladder,
	teams: [teamOf(role, CombatType.ladder), teamOf(foe.readonlyRole, CombatType.ladderDefence)] as [Team, Team],
	defender: roleBase(foe.readonlyRole),
});

const challenge: BattleMode<{ foe: string }> = {
	name: "ladder",
	types: [CombatType.ladder],
	prepare(player, parameter) {
		demandEntry(player);
		// The parameter joins rank and uuid, as in "12|abc", and both must match an opponent drawn
		// afresh. If that opponent has moved from rank 12 to 15 meanwhile, nothing matches. The
		// empty object lets the destructuring work in that case.
		const { foe } = opponents(player).find(({ rank, foe }) => parameter === `${rank}|${foe.uuid}`) ?? {};
		if (!foe) return refuse("对手的排名已变化，请重新选择", ladderPage(player));
		// Charge after the check, so that an outdated choice costs nothing.
		charge(player);
		return { ...setupOf(player, foe), data: { foe: foe.uuid } };
	},
	conclude(player, outcome, { foe }, replay) {
		const goods = outcome.isWon ? rules.win : rules.lose;
		const defender = player.world.players.get(foe);
		// The attacker still gets his goods if the defender no longer exists, but no ranks change
		// and no log is written.
		if (!defender) return { goods };
		const { gain, ranks } = settle(player, defender, outcome, replay);
		return {
			goods,
			// The two sides mirror each other because the ranks are exchanged. If rank 12 beats
			// rank 9, `ranks` is [9, 12] and `gain` is 3, so the message carries 9, 3, 12, -3.
			// After a loss, `gain` is 0.
			before: ({ ret, self, target, items }) => [
				message("GC_JJC_LADDER_AFTER_FIGHT", ret, ranks[0], gain, ranks[1], -gain, self, target, items),
			],
		};
	},
};

// Battles still under way have to finish first, so that their results count in the ranks that
// `endRound` pays for.
finishBattlesBefore(roundEnds, CombatType.ladder);

function attack(attacker: Player, defender: Player) {
	const battle = battleOf(attacker, setupOf(attacker, defender));
	settle(attacker, defender, play(battle.fight), keepReplay(attacker.world, battle));
}

/**
 * Makes a computer-controlled player attack this player: the nearest one below him on the ladder, or else the last one
 * on it.
 */
export function attackInLadder(player: Player) {
	const { world } = player;
	const rivals = standings(world)
		.top()
		.flatMap(({ id, rank }) => (world.players.get(id)?.isComputed ? rank : []));
	// `rivals` runs from the best rank to the worst, so `find` returns the nearest one below. With
	// computer-controlled players at 3, 8 and 15, a player at 8 or at 20 is attacked by the one at
	// 15.
	const attacker = holderOf(world, rivals.find((rank) => rank > placeOf(player)) ?? rivals[rivals.length - 1]);
	if (attacker) attack(attacker, player);
}

function attackTopPlayer(world: World) {
	// Skips the fight outside a round, and while the world's clock is a day or more behind its
	// target time.
	if (!isRunning(world.now) || world.targetTime - world.now >= DAY) return;
	// A defender from these places is good enough for `settleFight` to add the fight to the
	// round's best logs.
	const defender = world.players.get(pick(standings(world).top(TOP_PLAYERS), world.random).id);
	if (defender) attackInLadder(defender);
}

/**
 * The board is not cleared here. It keeps the final ranks until the next round starts, so the
 * pages can go on showing them.
 */
function endRound(world: World) {
	const ranks = standings(world);
	ranks.pay(arena.ladderRewards, "天梯排名奖励");
	assignHonours(
		world,
		HONOURS,
		ranks.top().map(({ id }) => id),
	);
}

/**
 * For developers: moves the clock to the next time at which the ladder is in that state and `seconds` are left until
 * the state ends.
 */
function moveToState({ world, now }: Player, state: number, seconds?: number) {
	// Each entry holds a function for the next end of the state and the state's length. The ended
	// state stops `ENDED_FOR` after the round, so its time is shifted back for the search and
	// forward again for the result.
	const [ends, lasts] = {
		[LadderState.running]: [roundEnds, rules.hours * HOUR] as const,
		[LadderState.notOpen]: [roundStarts, 4 * DAY] as const,
		[LadderState.ended]: [(after: number) => roundEnds(after - ENDED_FOR) + ENDED_FOR, ENDED_FOR] as const,
	}[within(state, 1, 3) as 1 | 2 | 3];
	const left = within(seconds ?? lasts, 1, lasts);
	// Searching from `now + left - 1` keeps the move from being negative. At 1000 with 60 seconds
	// wanted and an end at 5000, the clock moves by 3940. If the end is at 1060, exactly 60
	// seconds away, it moves by 0 instead of skipping to the following round.
	world.moveClock(ends(now + left - 1, world.born) - left - now);
}

const page = pagesOf(System.ladder);

export const ladderFeature: Feature = {
	modes: [challenge],
	// Gathers the replays that the logs still refer to. One replay can occur up to three times:
	// for the attacker, for the defender and among the best fights.
	namedReplays: (world) =>
		[roundOf.peek(world).bestLogs, ...[...world.players.values()].map((player) => climberOf.peek(player).logs)]
			.flat()
			.map(({ replay }) => replay),
	dots: {
		// Show no red dot while the town hides the ladder's icon. Otherwise, the town's tab would also have a dot,
		// without an icon that explains it.
		[System.ladder]: (player) =>
			hasIcon(player.now) &&
			(climberOf.peek(player).hasNews ||
				mayLikeAKing(player) ||
				(isRunning(player.now) && freeLeft(player) > 0 && isAdmitted(player))),
	},
	calendar: [
		{ name: "the ladder begins", when: roundStarts, world: (world) => void standings(world) },
		{ name: "the ladder ends", when: roundEnds, world: endRound },
		{ name: "the ladder's best fight", when: every(3 * HOUR), world: attackTopPlayer },
	],
	// Free and bought fights are counted by day, so an open page would show yesterday's numbers.
	newDay(player) {
		if (sessionOf(player).hasOpened) player.send(ladderPage(player));
	},
	rules: {
		CG_JJC_LADDER_QUERY(player) {
			page(ladderPage)(player);
			sessionOf(player).hasOpened = true;
		},
		CG_JJC_LADDER_BOARD: page(boardPage),
		CG_JJC_LADDER_REWARD_QUERY: page(rewardPage),
		CG_JJC_LADDER_MOBAI_QUERY: page(kingsPage),
		CG_JJC_LADDER_LOG(player) {
			page(logPage)(player);
			climberOf(player.role).hasNews = false;
		},
		CG_JJC_LADDER_REFRESH(player) {
			demandRound(player);
			// `opponents` adds this number to its seed, so a new one leads to a new draw.
			climberOf(player.role).offerSeed = Math.floor(player.world.random() * 2 ** 31);
			player.send(ladderPage(player));
		},
		CG_JJC_LADDER_COMBAT_ONEKEY(player) {
			demandEntry(player);
			// Settle an unfinished battle first, because its result can change the ranks from
			// which the opponents are drawn.
			settleBattle(player, CombatType.ladder);
			// With 3 free fights left, he meets at most the first 3 opponents. With none left, he
			// meets one and buys that fight, so a request does not mix free and bought fights.
			const fought = opponents(player).slice(0, Math.max(1, freeLeft(player)));
			// These fights bring goods but do not pass through `settle`. Ranks and logs stay as
			// they are, and the list drawn above remains valid throughout the loop.
			const goods = fought.flatMap(({ foe }) => {
				charge(player);
				return play(battleOf(player, setupOf(player, foe)).fight).isWon ? rules.win : rules.lose;
			});
			player.send(message("GC_JJC_LADDER_COMBAT_ONEKEY", freeLeft(player)));
			reward(player, summed(goods));
			player.send(ladderPage(player));
		},
		CG_JJC_LADDER_MOBAI(player, place) {
			demandOpen(player, System.ladder);
			// `kingsOf` reads the board without starting a new round, so this must come first.
			standings(player.world);
			const king = kingsOf(player.world)[place - 1];
			// Places count from 1. A place without a player, such as 0 or 4, gives no king and is
			// refused.
			demand(king, "虚位以待");
			kingLikes.like(player, king.uuid);
			player.send(kingsPage(player));
		},
		CG_JJC_LADDER_REPEAT_VIDEO(player, replay) {
			demandOpen(player, System.ladder);
			showReplay(player, replay);
		},
	},
	commands: { ladder: ["STATE [SECONDS]", moveToState] },
};
