import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { BattleWorldMap, RoleBase } from "../../net/NetData";

export const isReached = ({ status }: BattleWorldMap) => status === 1;
export const isCleared = (chapter: BattleWorldMap) => isReached(chapter) && chapter.maxLevel === 0;

export const WorldMapData = store(() => ({
	/** Undefined until the answer has arrived. */
	chapters: undefined as BattleWorldMap[] | undefined,
	/** Other players in the chapter that was requested last. */
	players: [] as RoleBase[],

	/** The index of the player's current chapter. */
	get current() {
		return Math.max(0, this.chapters?.findLastIndex(isReached) ?? 0);
	},

	requestChapters() {
		this.chapters = undefined;
		Msg.CG_BATTLE_WORLD_MAP_QUERY();
	},

	GC_BATTLE_WORLD_MAP_QUERY(chapters: BattleWorldMap[]) {
		this.chapters = chapters;
		this.changed.emit();
	},

	GC_BATTLE_WORLD_MAP_ROLELIST_QUERY(players: RoleBase[]) {
		this.players = players;
		this.changed.emit();
	},
}));
