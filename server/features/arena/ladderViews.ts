/*
 * Draws a player's opponents and builds the messages for the ladder's pages. `opponents` serves
 * both the page and the check of a challenge, so its draw depends on a seed made from stored state
 * and not on fresh random numbers. The ranks come from `standings`, which also starts the board of
 * a new round. `kingsOf` reads the board directly and relies on an earlier call of `standings` to
 * be up to date. The daily limits and the likes are kept here too, because the pages show them and
 * the requests use them up.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import {
	JjcLadderData,
	JjcLadderLogNet,
	JjcLadderMobaiNet,
	JjcLadderRankNet,
	JjcLadderRewardNet,
	JjcLadderRoardNet,
} from "../../../assets/Script/net/NetData";
import { arena, texts } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import { message } from "../../message";
import type { Player } from "../../Player";
import { drawDistinct, seeded } from "../../random";
import type { World } from "../../world/World";
import { findReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { guildOf } from "../guild/state";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { heroesIn } from "../social/reports";
import {
	climberOf,
	holderOf,
	type Log,
	ladderBoard,
	ladderTime,
	placeOf,
	roundEnd,
	roundOf,
	roundStart,
	serverOf,
	standings,
} from "./ladderRound";
import { likeBook } from "./likes";

const rules = arena.ladder;
const [KINGS, ROWS] = [3, 100];
/**
 * `rules.foes` contains the wanted ranks of the opponents, as shares of the player's rank. A rank is close enough if it
 * differs by at most `SPREAD` of the player's rank, plus one.
 */
const SPREAD = 0.04;

export const kingLikes = likeBook("ladder", rules.likes);
export const freeFights = limit("free ladder fights", today);
export const boughtFights = limit("bought ladder fights", today, "今日挑战次数已用完");
export const freeLeft = (player: Player) => rules.free - freeFights.used(player);

/**
 * Returns the opponents whom the player can attack, the one with the worst rank first. If too few players are better,
 * the next ones below are added. The same state always gives the same opponents, because the server draws them again to
 * check a challenge.
 */
export function opponents(player: Player) {
	const { world, now, readonlyRole } = player;
	const own = placeOf(player);
	// A refresh, a new round or a change of the player's own rank alters the seed. If others
	// exchange ranks, the drawn ranks stay the same but their holders differ.
	const random = seeded(climberOf.peek(player).offerSeed + readonlyRole.identity + roundStart(now) + own);
	const all = standings(world)
		.top()
		.flatMap(({ rank }) => (rank === own ? [] : rank));
	const ranks: number[] = [];
	for (const share of rules.foes) {
		// Leaves out the ranks already drawn, so that no opponent appears twice.
		const free = all.filter((rank) => !ranks.includes(rank));
		// At rank 50, a share of 0.8 aims at rank 40 and accepts a difference of 1 + 0.04 * 50 =
		// 3, which means ranks 37 to 43.
		const near = free.filter((rank) => rank < own && Math.abs(rank - share * own) <= 1 + SPREAD * own);
		// The nearest better rank that is still free. If there is none, the free ranks all lie
		// below the player, and the first is the nearest. A player at rank 2 with three shares
		// thus gets 1, 3 and 4.
		const nextBest = free.findLast((rank) => rank < own) ?? free[0];
		ranks.push(drawDistinct(near, random, 1).at(0) ?? nextBest);
	}
	return ranks
		.sort((a, b) => b - a)
		.flatMap((rank) => {
			// A rank whose holder cannot be found is dropped, so the list can be shorter than
			// `rules.foes`.
			const foe = holderOf(world, rank);
			return foe ? { rank, foe } : [];
		});
}

/** The best players of the current round, or else of the last one. None before the world's first round. */
export function kingsOf(world: World) {
	// `standings` fills the board even when the last round ended before this world began. Those
	// ranks were not won in any round, so they make no kings.
	if (roundEnd(world.now) <= world.born) return [];
	return ladderBoard(world)
		.top(KINGS)
		.flatMap(({ id }) => world.players.get(id) ?? []);
}

export const mayLikeAKing = (player: Player) =>
	kingsOf(player.world).some((king) => kingLikes.mayLike(player, king.uuid));

function lookOf(player: Player, rank: number) {
	const { uuid, name, body, head, headFrame } = roleBase(player.readonlyRole);
	const svrName = serverOf(player);
	// The index counts from 1. A server name that is not in the list gives 0, because `indexOf`
	// returns -1.
	return { rank, uuid, name, body, head, headFrame, svrName, svrIndex: texts.names.servers.indexOf(svrName) + 1 };
}

export function ladderPage(player: Player) {
	// This call also brings the board up to date through `standings`, which `mayLikeAKing` below
	// depends on. The power and the heroes shown are those of the defence team, which is the one a
	// challenger meets.
	const list = opponents(player).map(({ rank, foe }) =>
		JjcLadderRankNet.of({
			...lookOf(foe, rank),
			zhandouli: teamPower(foe.readonlyRole, CombatType.ladderDefence),
			unionName: guildOf(foe)?.name ?? "",
			heroList: heroesIn(teamOf(foe.readonlyRole, CombatType.ladderDefence)),
		}),
	);
	// `myRank` is 0 for a player without a rank, although `opponents` treats him as one place
	// behind the last.
	return message(
		"GC_JJC_LADDER_QUERY",
		JjcLadderData.of({
			...ladderTime(player.now),
			list,
			mobaiRed: Number(mayLikeAKing(player)),
			logRed: Number(climberOf(player.role).hasNews),
			myRank: standings(player.world).rankOf(player.uuid),
			leftCnt: freeLeft(player),
			leftBuyCnt: rules.maxBuy - boughtFights.used(player),
			buyCost: rules.price[1],
		}),
	);
}

export function kingsPage(player: Player) {
	// Starts the board of a new round if necessary. Otherwise, `kingsOf` could still return the
	// kings of the previous round.
	standings(player.world);
	const kings = kingsOf(player.world).map((king, at) =>
		JjcLadderMobaiNet.of({
			...lookOf(king, at + 1),
			cnt: kingLikes.count(player.world, king.uuid),
			isMobai: Number(!kingLikes.mayLike(player, king.uuid)),
		}),
	);
	return message("GC_JJC_LADDER_MOBAI_QUERY", kings);
}

export function logPage({ world, role }: Player) {
	const logNet = ({ time, replay, isWon, ranks: [atkRank, defRank] }: Log) => {
		// A log is left out once its replay is gone, because the cards of both sides come from the
		// replay.
		const cards = findReplay(world, replay)?.cards;
		if (!cards) return [];
		// The cards stand in the order attacker, defender, like the ranks in the log. For a player
		// who no longer exists, `serverOf` returns this server's name.
		const [atkSvr, defSvr] = cards.map(({ uuid }) => serverOf(world.players.get(uuid)));
		const sides = { attacker: cards[0], defender: cards[1], atkSvr, defSvr, atkRank, defRank };
		return JjcLadderLogNet.of({ ...sides, time, videoUuid: replay, isWin: Number(isWon) });
	};
	return message("GC_JJC_LADDER_LOG", climberOf(role).logs.flatMap(logNet), roundOf(world).bestLogs.flatMap(logNet));
}

export function boardPage(player: Player) {
	const { world, uuid } = player;
	const rowOf = (one: Player) =>
		JjcLadderRoardNet.of({
			unionName: guildOf(one)?.name ?? "",
			rolebase: { ...roleBase(one.readonlyRole), zhandouli: teamPower(one.readonlyRole, CombatType.ladderDefence) },
		});
	const ranks = standings(world);
	const rows = ranks.top(ROWS).flatMap(({ id }) => world.players.get(id) ?? []);
	// The player's own row is added even if he is not among the first `ROWS` players. His rank is
	// 0 if he has none.
	return message("GC_JJC_LADDER_BOARD", rows.map(rowOf), rowOf(player), ranks.rankOf(uuid));
}

export function rewardPage({ world, uuid }: Player) {
	const own = standings(world).rowOf(uuid);
	const tiers = arena.ladderRewards.map(({ from, to, reward }) =>
		JjcLadderRewardNet.of({ rankMin: from, rankMax: to, items: rewardList(reward) }),
	);
	// Empty if the player has no rank, or if his rank lies in none of the tiers.
	const reward = (own && tierOf(arena.ladderRewards, own)?.reward) ?? [];
	return message("GC_JJC_LADDER_REWARD_QUERY", tiers, own?.rank ?? 0, rewardList(reward));
}
