/*
 * Shows the chapters as a map, with the player's progress and some of the other players in each.
 * Both queries use `travellers`, which sorts the others once and then picks by chapter, so the map
 * and the longer list agree on the order. A traveller stands in the chapter of the next stage to
 * fight, not of the last one won.
 */
import { BattleWorldMap } from "../../../assets/Script/net/NetData";
import { story } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleBase } from "../player/role";
import { LAST_STAGE, stageAfter, storyOf } from "./story";

const ON_THE_MAP = 3;
const IN_THE_LIST = 20;

/**
 * Returns a function that lists the other players in a chapter: real players before computer-controlled ones, and the
 * furthest first in both groups.
 */
function travellers({ world, uuid }: Player) {
	// Players without a name are left out, as is the player who asks.
	const others = [...world.players.values()]
		.filter((other) => other.uuid !== uuid && other.readonlyRole.name)
		.map((other) => ({ other, won: storyOf.peek(other).won }))
		.sort((a, b) => Number(a.other.isComputed) - Number(b.other.isComputed) || b.won - a.won);
	return (chapter: number, most: number) =>
		others
			.filter(({ won }) => stageAfter(won).chapter === chapter)
			.slice(0, most)
			.map(({ other }) => roleBase(other.readonlyRole));
}

function chapters(player: Player) {
	const { won } = storyOf(player.role);
	const next = stageAfter(won);
	const playersIn = travellers(player);
	return story.chapters.map(({ id, name, building, stages, story: text }) => {
		// After the last win, `next` is still the last stage, so the chapter number alone would
		// show the final chapter as unfinished. Chapters behind the player get 0 for both levels;
		// in the current one, `no` 5 means that 4 stages are won.
		const isBehind = id < next.chapter || won >= LAST_STAGE;
		return BattleWorldMap.of({
			mapID: id,
			mapName: name,
			mapBuild: building,
			mapBg: id,
			story: text,
			status: Number(id <= next.chapter),
			maxLevel: isBehind ? 0 : stages,
			curLevel: id === next.chapter && !isBehind ? next.no - 1 : 0,
			roleList: playersIn(id, ON_THE_MAP),
		});
	});
}

export const worldMapFeature: Feature = {
	rules: {
		CG_BATTLE_WORLD_MAP_QUERY: (player) => player.send(message("GC_BATTLE_WORLD_MAP_QUERY", chapters(player))),
		CG_BATTLE_WORLD_MAP_ROLELIST_QUERY(player, chapter) {
			demand(
				story.chapters.some(({ id }) => id === chapter),
				"章节不存在",
			);
			player.send(message("GC_BATTLE_WORLD_MAP_ROLELIST_QUERY", travellers(player)(chapter, IN_THE_LIST)));
		},
	},
};
