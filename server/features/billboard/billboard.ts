import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { board } from "../../common/boards";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";
import type { World } from "../../world/World";
import { storyOf } from "../story/story";
import { demandOpen } from "../systems";
import { rankingOf, roleRanking } from "./rankings";

const BOARDS_SYSTEM = 203;
const ROWS = 100;

const stageBoard = board("stage");

/** Power changes with every other tap, so its board is not kept. */
function powerBoard(world: World) {
	const rows = [...world.players.values()]
		.filter(({ known }) => known.power > 0)
		.sort((a, b) => b.known.power - a.known.power)
		.map(({ uuid, known }, at) => ({ id: uuid, value: known.power, time: 0, rank: at + 1 }));
	return { top: (count: number) => rows.slice(0, count), rowOf: (uuid: string) => rows.find(({ id }) => id === uuid) };
}

export const billboardFeature: Feature = {
	rankings: {
		[BoardKind.stage]: roleRanking(BOARDS_SYSTEM, stageBoard),
		[BoardKind.power]: roleRanking(BOARDS_SYSTEM, powerBoard),
	},
	follow(player) {
		const { won } = storyOf.peek(player);
		if (won > 0) stageBoard(player.world).set(player.uuid, won);
	},
	rules: {
		CG_BILLBOARD_QUERY(player, kind) {
			const ranking = rankingOf(player.world, kind);
			demand(ranking, "排行榜不存在");
			demandOpen(player, ranking.system);
			player.send(message("GC_BILLBOARD_QUERY", kind, ranking.top(player.world, ROWS), ranking.own(player)));
		},
	},
};
