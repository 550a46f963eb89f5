import type { UnionEctypeBuff, UnionEctypeState } from "../../net/NetData";

export const ChapterState = { killed: 0, open: 1, locked: 2 } as const;

export const isAtTop = ({ lv, maxLv }: UnionEctypeBuff) => lv >= maxLv;

/** Returns the index of the last chapter that is unlocked, or 0 if there is none. */
export const furthest = (chapters: readonly UnionEctypeState[]) =>
	Math.max(
		0,
		chapters.findLastIndex(({ statu }) => statu !== ChapterState.locked),
	);

/**
 * Returns the index of the list item that is nearest to the scroll offset, from 0 to `limit`. `step` is the distance
 * between two items.
 */
export const nearestPlace = (offset: number, step: number, limit: number) =>
	Math.max(0, Math.min(limit, Math.round(offset / step)));
