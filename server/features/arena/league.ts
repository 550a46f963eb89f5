// The champion league's screen, its chests and its prizes.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { JJC_BOX, JJC_MEMBER, JJC_RECORD, JJC_REWARD_ITEM } from "../../../assets/Script/net/NetData";
import { DAILY_PRIZE_HOUR, LeagueDot, PrizeKind } from "../../../assets/Script/ui/arena/LeagueRules";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { arena } from "../../../catalogue";
import { daily, every, HOUR } from "../../calendar";
import { tierOf } from "../../common/boards";
import { counted } from "../../common/counters";
import { goals } from "../../common/goals";
import { period } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { finishBattlesBefore } from "../battle/battles";
import { roleRanking } from "../billboard/rankings";
import { teamPower } from "../editor/formations";
import { itemData, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { otherPlayer } from "../social/profile";
import { isOpen, rulesOf } from "../town/systems";
import { attackInLadder } from "./ladder";
import { isRunning as isLadderRunning } from "./ladderRound";
import {
	defenderCard,
	drawOpponents,
	freeFightsLeft,
	leagueAttack,
	leagueEnd,
	MAX_SCORE,
	offerOf,
	recordsOf,
} from "./leagueFights";
import { closeSeason, joinLeague, leagueBest, leagueBoard, leagueRank, leagueScore } from "./leagueRanks";
import { attackByNeighbour, rivalry } from "./leagueRivals";
import { likeBook } from "./likes";

const rules = arena.league;
const ROWS = 100;
const REFRESH = 1;

/**
 * Both kinds of prize, each with its tiers and the function for its next payment. The prize page
 * counts down with the same functions that the calendar pays by, so the two agree.
 */
const prizes = {
	[PrizeKind.daily]: { tiers: arena.leagueDaily, when: daily(DAILY_PRIZE_HOUR) },
	[PrizeKind.season]: { tiers: arena.leagueSeason, when: leagueEnd },
};

// League battles under way have to finish before either payment, so that their scores still count
// for it.
for (const { when } of Object.values(prizes)) finishBattlesBefore(when, CombatType.league);

/**
 * Starts anew at the end of each league season. The chests and the number of fights on the league
 * page both count by it.
 */
const season = period("league season", { reset: leagueEnd });
/**
 * Progress is the "arena" counter of this season, which `leagueAttack` raises after each fight,
 * won or lost. A chest that needs 10 fights thus opens after 10 attacks, whatever their results.
 */
const chests = goals(
	"league chests",
	rules.chests.map((row) => ({ ...row, need: row.fights })),
	{ period: season, progress: "arena", isOpen: (player) => isOpen(player, System.league) },
);
export const leagueLikes = likeBook("league", rules.bet.likes);

export const seasonLeft = ({ now, world }: Player) => leagueEnd(now, world.born) - now;

/**
 * Returns a 0 or 1 for each value of `LeagueDot`, in the order of those values. A place without an
 * entry in `lit` stays 0, so a new kind of dot needs an entry here before it can light up.
 */
function dotsOf(player: Player) {
	const lit: Record<number, boolean | undefined> = {
		[LeagueDot.challenge]: freeFightsLeft(player) > 0 || chests.canClaim(player),
		[LeagueDot.ranking]: leagueLikes.paysToday(player),
		[LeagueDot.records]: recordsOf.peek(player).hasNews,
	};
	return Object.values(LeagueDot).map((place) => Number(!!lit[place]));
}

export const hasLeagueDot = (player: Player) => isOpen(player, System.league) && dotsOf(player).includes(1);

function page(player: Player) {
	const boxes = chests
		.list(player)
		.map(({ reward, need, state }) => JJC_BOX.of({ item: rewardList(reward), reachCnt: need, state }));
	return message(
		"GC_JJC_QUERY",
		leagueRank(player),
		leagueScore(player),
		seasonLeft(player),
		freeFightsLeft(player),
		counted(player, "arena", season),
		dotsOf(player),
		boxes,
		teamPower(player.role, CombatType.leagueDefence),
		itemData(rules.ticket, 1),
		0,
	);
}

/**
 * The viewer matters only for `worshipState`, which tells whether he may still like this player.
 * The rest describes the player himself, including the power of his defence team.
 */
const member = (viewer: Player, player: Player) =>
	JJC_MEMBER.of({
		rank: leagueRank(player),
		jifen: leagueScore(player),
		worshipCnt: leagueLikes.count(player.world, player.uuid),
		worshipState: Number(leagueLikes.mayLike(viewer, player.uuid)),
		roleBase: defenderCard(player),
	});

function ranking(player: Player) {
	const rows = leagueBest(player.world, ROWS).map((other) => member(player, other));
	// The player's own row is sent separately, since he may not be among the first `ROWS`. The
	// dots come along because giving a like can put out the one for the ranking.
	return message("GC_JJC_CHAMPION_BILLBOARD_QUERY", rows, member(player, player), dotsOf(player));
}

function opponents(player: Player, kind: number) {
	const offer = offerOf(player.role);
	if (kind === REFRESH) {
		// Allow a refresh one second early, because requests can arrive closer together than they were sent.
		demand(player.now - offer.refreshed >= rules.refresh - 1, "刷新太频繁，请稍后再试");
		// Only a requested refresh sets this time. Opening the list, or getting new opponents
		// after an attack, does not make the player wait.
		offer.refreshed = player.now;
	}
	// The offer is empty at first, after the season's reset, and after an attack, because
	// `leagueAttack` clears it. In between, opening the screen again shows the same opponents, and
	// `leagueAttack` accepts no others.
	if (kind === REFRESH || offer.uuids.length === 0) offer.uuids = drawOpponents(player);
	const rows = offer.uuids.map((uuid) => member(player, otherPlayer(player, uuid)));
	return message("GC_JJC_TARGET_FIND", rows, 0);
}

function prizePage(player: Player, kind: number) {
	// The kind comes from the request. Check it before the lookup below, because `prizes` has no
	// entry for other values and the destructuring would throw.
	demand(kind === PrizeKind.daily || kind === PrizeKind.season, "奖励不存在");
	const { now, world, uuid } = player;
	const { tiers, when } = prizes[kind];
	// Undefined for a player without a place on the board. The message then shows rank 0 and no
	// reward, but still lists the tiers.
	const row = leagueBoard(world).rowOf(uuid);
	return message(
		"GC_JJC_DAY_REWARD_QUERY",
		kind,
		row?.rank ?? 0,
		when(now, world.born) - now,
		tiers.map(({ from, to, reward }) => JJC_REWARD_ITEM.of({ minRank: from, maxRank: to, items: rewardList(reward) })),
		rewardList((row && tierOf(tiers, row)?.reward) ?? []),
	);
}

function records(player: Player) {
	const own = recordsOf(player.role);
	// Opening the records counts as having seen them, so their dot goes out until the next attack
	// on this player.
	own.hasNews = false;
	const rows = own.list.map(({ replay, other, result, change, time }) => {
		// The card shows the other player as he is now, while the result and the change of score
		// are those stored at the time of the fight.
		const card = roleBase(otherPlayer(player, other).readonlyRole);
		return JJC_RECORD.of({ identity: replay, roleBase: card, result, jifenChange: change, time });
	});
	return message("GC_JJC_RECORD_QUERY", rows, 0);
}

const whenOpen = rulesOf(System.league);

function attackInBoth(player: Player) {
	attackByNeighbour(player);
	// `attackInLadder` does not check for a running round itself, so its callers must. Otherwise,
	// an attack after the round's end would change the final ranks.
	if (isLadderRunning(player.now)) attackInLadder(player);
}

export const leagueFeature: Feature = {
	modes: [leagueAttack],
	dots: { [System.arena]: hasLeagueDot, [System.league]: hasLeagueDot },
	rankings: { [BoardKind.arena]: roleRanking(System.rankings, leagueBoard) },
	// A fight between two real players is recorded on both sides, so its replay can occur twice.
	namedReplays: ({ players }) =>
		[...players.values()].flatMap((player) => recordsOf.peek(player).list.map(({ replay }) => replay)),
	growComputed: (player, { level }) => joinLeague(player, level),
	calendar: [
		{
			name: "the league pays its day",
			when: prizes[PrizeKind.daily].when,
			world: (world) => leagueBoard(world).pay(arena.leagueDaily, "冠军联赛日常奖励"),
		},
		{
			name: "the league's season ends",
			when: leagueEnd,
			world(world) {
				// Pay before `closeSeason`, so that the prizes follow the ranks of the season that
				// is ending.
				leagueBoard(world).pay(arena.leagueSeason, "冠军联赛赛季奖励");
				closeSeason(world);
			},
		},
		// Keep this row after the one that ends the season. Otherwise, these fights would change the ranks just before
		// the season pays for them.
		{ name: "rivals fight in the league", when: every(6 * HOUR), world: rivalry },
	],
	rules: {
		CG_JJC_QUERY: whenOpen((player) => player.send(page(player))),
		CG_JJC_TARGET_FIND: whenOpen((player, kind) => player.send(opponents(player, kind))),
		CG_JJC_CHAMPION_BILLBOARD_QUERY: whenOpen((player) => player.send(ranking(player))),
		CG_JJC_REWARD_QUERY: whenOpen((player, kind) => player.send(prizePage(player, kind))),
		CG_JJC_RECORD_QUERY: whenOpen((player) => player.send(records(player))),
		CG_JJC_CHAMPION_WORSHIP: whenOpen((player, uuid) => {
			// A player without a place on the league's board has rank 0 and cannot be liked.
			demand(leagueBoard(player.world).rankOf(uuid) > 0, "没有对象膜拜");
			// Arguments are evaluated from left to right, so the like is booked before `ranking`
			// is built, and the new count already shows in it.
			player.send(message("GC_JJC_CHAMPION_WORSHIP", leagueLikes.like(player, uuid), 0), ranking(player));
		}),
		CG_JJC_CHAMPION_BOX_GET: whenOpen((player, id) => {
			// Claim first, so that the page sent afterwards shows the chest's new state.
			chests.claim(player, id);
			player.send(page(player));
		}),
	},
	commands: {
		league: ["SCORE", ({ world, uuid }, score) => leagueBoard(world).set(uuid, within(score, 0, MAX_SCORE))],
		fights: ["COUNT", (player, fights) => (season.page(player).counts.arena = within(fights, 0, 9999))],
		attacked: ["", attackInBoth],
		season: ["", (player) => player.world.moveClock(seasonLeft(player))],
	},
};
