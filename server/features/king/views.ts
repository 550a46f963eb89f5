// The messages that show the king tournament.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import {
	GodWarCombatGroup,
	GodWarCombatGroupRoles,
	GodWarRank,
	GodWarRankReward,
	GodWarRecord,
	GodWarTeam,
	GodWarTopThree,
	HeroSimple,
	JingCaiRecord,
	JingCaiTeam,
	RoleBase,
} from "../../../assets/Script/net/NetData";
import { BetState, GROUPS, KingStage } from "../../../assets/Script/ui/king/KingRules";
import { arena, looks } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { Frozen } from "../../world/state";
import type { World } from "../../world/World";
import { likeBook } from "../arena/likes";
import { findReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { entrant } from "./fights";
import { KING_TITLES, nowState, podiumOf } from "./prizes";
import { kingTime } from "./timetable";
import {
	betsOf,
	coinsOf,
	featuredOf,
	type Match,
	matchesOf,
	pointsFor,
	roundOf,
	standings,
	tournamentOf,
} from "./tournament";

/**
 * Limits the shared list only. `boardPage` sends the player's own row separately, so he sees his
 * rank even below this.
 */
const BOARD_ROWS = 100;

export const kingLikes = likeBook("king", arena.king.likes);

const cardOf = (world: World, uuid: string) => roleBase(entrant(world, uuid).readonlyRole);
const cardsOf = (world: World, { sides }: Frozen<Match>) => sides.map((uuid) => cardOf(world, uuid));
const likesOf = (player: Player, uuid: string) => ({
	beiMoBai: kingLikes.count(player.world, uuid),
	isMoBai: Number(!!uuid && kingLikes.mayLike(player, uuid)),
});

/** The teams of the match's battle. If the match has none yet, the players' current teams. */
function teamsOf(world: World, { sides, battle, replay = "" }: Frozen<Match>) {
	// A saved replay comes first. `battle` holds the teams fixed when betting began, and is
	// deleted once the match is fought. With neither, `fought` is undefined and each side falls
	// back to its current line-up.
	const fought = (findReplay(world, replay) ?? battle)?.fight.teams;
	return sides.map((uuid, side) => {
		const { readonlyRole } = entrant(world, uuid);
		const { fighters, formation } = fought?.[side] ?? teamOf(readonlyRole, CombatType.king);
		// Cells count from 1 and list positions from 0, so position 0 holds cell 1. An empty cell
		// becomes a hero with zeros, which keeps the following heroes in their places.
		const heroList = Array.from({ length: REINFORCEMENT_CELL }, (_, at) => {
			const { id = 0, level = 0, star = 0 } = fighters.find(({ cell }) => cell === at + 1) ?? {};
			return HeroSimple.of({ id, star, body: id, lv: level });
		});
		// `zhandouli` comes after the spread so that the power of the king line-up replaces the
		// one in the general card.
		const card = { ...roleBase(readonlyRole), zhandouli: teamPower(readonlyRole, CombatType.king) };
		return GodWarTeam.of({ roleBase: card, formation, heroList });
	});
}

export function hallPage(player: Player) {
	const { world } = player;
	const seats = KING_TITLES.map((chenghaoID, at) => {
		// Before a first tournament has finished there are no kings. The seats are still sent,
		// with their titles and a blank role.
		const king = podiumOf.peek(world).kings.at(at);
		const { name, uuid, body } = king ? cardOf(world, king) : RoleBase.of({});
		const title = { chenghaoID, chenghaoName: looks.titles.find(({ id }) => id === chenghaoID)?.name ?? "" };
		return GodWarTopThree.of({ name, uuid, rank: at + 1, kingBody: body, ...title, ...likesOf(player, uuid) });
	});
	const { stage, phase } = kingTime(world);
	return message("GC_JJCGODWAR_QUERY", 0, seats, 0, 0, stage, phase, 0, 0);
}

/** Returns the page with the player's match in the current stage. In the stage `ended`, it shows his last match. */
export function myMatchPage({ world, uuid }: Player) {
	const now = nowState(world);
	// While waiting, the stored tournament is the previous one. The empty list hides its matches
	// and also keeps `isOut` at 0.
	const own = now.state === KingStage.waiting ? [] : matchesOf(tournamentOf.peek(world), uuid);
	// During a stage only its own match fits. In the stage `ended` the second condition accepts
	// any match, so searching from the end finds the player's last one.
	const match = own.findLast(({ stage }) => stage === now.state || now.state === KingStage.ended);
	// Having played before but having no match now means eliminated. A player who never took part
	// gets 0 instead.
	const isOut = Number(!match && own.length > 0);
	return message("GC_JJCGODWAR_MYMATCH", match ? teamsOf(world, match) : [], now, match?.replay ?? "", isOut, 0);
}

export function betPage({ world, uuid }: Player) {
	const [now, tournament] = [nowState(world), tournamentOf.peek(world)];
	// There is no round for the stage `ended`, so it keeps showing the final, including its
	// replay.
	const stage = Math.min(now.state, KingStage.final);
	const match = featuredOf(tournament, stage);
	const teams = match ? teamsOf(world, match).map((team, at) => JingCaiTeam.of({ team, pei: match.odds[at] })) : [];
	// The first hit is enough, since `bet` refuses a second bet in the same stage.
	const backed = tournament.bets[uuid]?.find((bet) => bet.stage === stage)?.on ?? "";
	const coins = coinsOf(tournament, uuid);
	return message("GC_JJCGODWAR_JINGCAI", teams, now, backed, coins, match?.replay ?? "", 0, arena.king.bet.limit);
}

export function bracketPage({ world }: Player, from: number, group: number) {
	const now = nowState(world);
	// `to` is exclusive: the group view stops before the last 4, and the other view runs through
	// the final.
	const [to, parts] = from === KingStage.last32 ? [KingStage.last4, GROUPS] : [KingStage.ended, 1];
	const rounds = Array.from({ length: now.state === KingStage.waiting ? 0 : to - from }, (_, at) => {
		const { matches = [] } = roundOf(tournamentOf.peek(world), from + at) ?? {};
		// Winners move on in match order, so a group remains a contiguous part of each round. If
		// there were 4 groups, 16 matches would give 4 each and group 2 would take indexes 4 to 7.
		// In the next round, with 8 matches, it would take 2 and 3.
		const each = matches.length / parts;
		const roles = matches.slice((group - 1) * each, group * each).map((match, index) =>
			GodWarCombatGroupRoles.of({
				index,
				roleBase: cardsOf(world, match),
				vestID: match.replay ?? "",
				winUuid: match.winner ?? "",
			}),
		);
		return GodWarCombatGroup.of({ fenzuID: group, roles });
	});
	return message(
		"GC_JJCGODWAR_PAIWEI_QUERY",
		now,
		rounds.filter(({ roles }) => roles.length > 0),
	);
}

export function boardPage(player: Player) {
	const rows = standings(tournamentOf.peek(player.world));
	const rowOf = (uuid: string) => {
		// A player who is not an entrant gives -1, which turns into rank 0 with 0 points.
		const at = rows.findIndex((row) => row.uuid === uuid);
		const standing = { rank: at + 1, jifen: rows[at]?.points ?? 0 };
		return GodWarRank.of({ roleBase: cardOf(player.world, uuid), ...standing, ...likesOf(player, uuid) });
	};
	const best = rows.slice(0, BOARD_ROWS).map(({ uuid }) => rowOf(uuid));
	return message("GC_JJCGODWAR_BOARD_QUERY", best, rowOf(player.uuid));
}

export const prizePage = () =>
	message(
		"GC_JJCGODWAR_RANK_REWARD",
		arena.kingRewards.map(({ from, to, reward }) =>
			GodWarRankReward.of({ minRank: from, maxRank: to, rewards: rewardList(reward) }),
		),
	);

export function recordPage({ world, uuid }: Player) {
	const records = matchesOf(tournamentOf.peek(world), uuid).flatMap((match) => {
		const { winner, stage, replay = "" } = match;
		// A match that is drawn but not decided yet has no result to record.
		if (!winner) return [];
		const point = pointsFor(uuid, winner, stage);
		return GodWarRecord.of({ roles: cardsOf(world, match), winUuid: winner, state: stage, point, vestID: replay });
	});
	// Matches are collected from the first stage on, so reversing puts the newest first.
	return message("GC_JJCGODWAR_RECORD", records.reverse());
}

export function betRecordPage({ world, uuid }: Player) {
	// `won` is the whole payout, not the profit, as `coinsOf` subtracts the stake separately: a
	// stake of 100 that pays 180 raises the balance by 80.
	const records = betsOf(tournamentOf.peek(world), uuid).map(({ match, stage, on, stake, won }) =>
		JingCaiRecord.of({
			roleBase: cardsOf(world, match),
			winUuid: match.winner ?? "",
			round: stage,
			state: match.winner ? BetState.settled : BetState.open,
			yaUuid: on,
			yaCnt: stake,
			yaWinCnt: won,
			yaLosCnt: match.winner && !won ? stake : 0,
			vestID: match.replay ?? "",
		}),
	);
	return message("GC_JJCGODWAR_JINGCAI_MY", records.reverse());
}
