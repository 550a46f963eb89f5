import type { UnionEctypeBuff, UnionEctypeState } from "../../net/NetData";

export const ChapterState = { killed: 0, open: 1, locked: 2 } as const;

export const isAtTop = ({ lv, maxLv }: UnionEctypeBuff) => lv >= maxLv;

/** Returns the index of the chapter that was unlocked last. Its boss is alive, unless all bosses are killed. */
export const furthest = (chapters: readonly UnionEctypeState[]) =>
	Math.max(
		0,
		chapters.findLastIndex(({ statu }) => statu !== ChapterState.locked),
	);

/** Returns the index of the place that is nearest to the strip's scroll offset, at most `limit`. */
export const nearestPlace = (offset: number, step: number, limit: number) =>
	Math.max(0, Math.min(limit, Math.round(offset / step)));
