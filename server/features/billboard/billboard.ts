/*
 * Answers the client's requests for boards and milestones. After a change to a player,
 * `afterChange` stores the stage reached and notes pioneers, and the requests read from that. The
 * power board is the exception, as it is computed anew when asked for. Milestones come from two
 * sources: a ranking with `goals` of its own answers for itself, and the other kinds use the
 * common milestones.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { BillboardMainNet } from "../../../assets/Script/net/NetData";
import { BOARD_NAMES, BoardKind, LISTED_BOARDS } from "../../../assets/Script/ui/rank/RankRules";
import { board } from "../../common/boards";
import { GoalState } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { World } from "../../world/World";
import { storyOf } from "../story/story";
import { demandOpen, isOpen } from "../town/systems";
import { milestoneGifts, milestoneList, milestones, milestonesOn, notePioneer, pioneerList } from "./milestones";
import { rankingOf, roleRanking } from "./rankings";

const ROWS = 100;

const stageBoard = board("stage");

/** Computes the board by power. It isn't stored, because power changes all the time. */
function powerBoard(world: World) {
	// Players without power are left out, so `rowOf` finds nothing for them. The sort works on a
	// copy, and players with equal power keep the order of `world.players` but get different
	// ranks.
	const rows = [...world.players.values()]
		.filter(({ readonlyRole }) => readonlyRole.power > 0)
		.sort((a, b) => b.readonlyRole.power - a.readonlyRole.power)
		.map(({ uuid, readonlyRole }, at) => ({ id: uuid, value: readonlyRole.power, time: 0, rank: at + 1 }));
	return { top: (count: number) => rows.slice(0, count), rowOf: (uuid: string) => rows.find(({ id }) => id === uuid) };
}

function leadersOf(player: Player, boardType: (typeof LISTED_BOARDS)[number]) {
	// `hasAim` tells whether the board has milestones at all, `hasAimRed` whether one of them can
	// be claimed now.
	const own = milestonesOn(player, boardType);
	return BillboardMainNet.of({
		boardType,
		boardName: BOARD_NAMES[boardType],
		topData: rankingOf(player.world, boardType)?.top(player.world, 1) ?? [],
		hasAim: Number(own.length > 0),
		hasAimRed: Number(own.some(({ state }) => state === GoalState.ready)),
	});
}

function milestonesPage(player: Player, kind: number) {
	// A ranking with its own goals answers before the check below, so its list doesn't depend on
	// the rankings being open.
	const own = rankingOf(player.world, kind)?.goals;
	if (own) return message("GC_BILLBOARD_AIM_LIST", kind, "", own.list(player));
	// This check precedes the search, so a player whose rankings are closed is told that, even for
	// a kind without milestones.
	demandOpen(player, System.rankings);
	const track = milestones.find((one) => one.kind === kind);
	demand(track, "奖励不存在");
	return message("GC_BILLBOARD_AIM_LIST", kind, BOARD_NAMES[track.kind], milestoneList(player, kind));
}

export const billboardFeature: Feature = {
	dots: { [System.rankings]: milestoneGifts.canClaim },
	rankings: {
		[BoardKind.stage]: roleRanking(System.idle, stageBoard),
		[BoardKind.power]: roleRanking(System.rankings, powerBoard),
	},
	afterChange(player) {
		const { won } = storyOf.peek(player);
		// Players who haven't won a stage get no row on the board.
		if (won > 0) stageBoard(player.world).set(player.uuid, won);
		notePioneer(player);
	},
	rules: {
		CG_BILLBOARD_MAINLIST(player) {
			demandOpen(player, System.rankings);
			player.send(
				message(
					"GC_BILLBOARD_MAINLIST",
					LISTED_BOARDS.map((kind) => leadersOf(player, kind)),
				),
			);
		},
		CG_BILLBOARD_AIM_LIST: (player, kind) => player.send(milestonesPage(player, kind)),
		CG_BILLBOARD_AIM_DETAIL(player, id) {
			demandOpen(player, System.rankings);
			demand(
				milestones.some((one) => one.id === id),
				"奖励不存在",
			);
			player.send(message("GC_BILLBOARD_AIM_DETAIL", id, pioneerList(player.world, id)));
		},
		CG_BILLBOARD_AIM_GET(player, id) {
			// The hundreds of a milestone's id are its kind: 205 belongs to kind 2. An unknown id
			// such as -1 finds no ranking and goes to `milestoneGifts`, which refuses it.
			const kind = Math.floor(id / 100);
			// `claim` is taken out of its object and called alone, so no implementation of it may
			// use `this`.
			const { claim } = rankingOf(player.world, kind)?.goals ?? milestoneGifts;
			claim(player, id);
			// The page is built after the claim, so it already shows the new state.
			player.send(message("GC_BILLBOARD_AIM_GET", id), milestonesPage(player, kind));
		},
		CG_BILLBOARD_QUERY(player, kind) {
			const ranking = rankingOf(player.world, kind);
			demand(ranking, "排行榜不存在");
			// A listed board can be seen as soon as the rankings are open, even if its own system
			// is still closed. Otherwise the player needs that system, and a ranking without one
			// is open to everybody.
			const isListed = kind in BOARD_NAMES && isOpen(player, System.rankings);
			if (ranking.system && !isListed) demandOpen(player, ranking.system);
			// The player's own row is sent separately, because it may lie beyond the first
			// hundred.
			player.send(message("GC_BILLBOARD_QUERY", kind, ranking.top(player.world, ROWS), ranking.own(player)));
		},
	},
};
