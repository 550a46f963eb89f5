import type { UnionEctypeBuff, UnionEctypeState } from "../../net/NetData";

export const ChapterState = { killed: 0, open: 1, locked: 2 } as const;

export const isAtTop = ({ lv, maxLv }: UnionEctypeBuff) => lv >= maxLv;

/** The open chapter's place, or the last when all are killed. */
export const furthest = (chapters: readonly UnionEctypeState[]) =>
	Math.max(
		0,
		chapters.findLastIndex(({ statu }) => statu !== ChapterState.locked),
	);

/** The place nearest to a strip's offset, from 0 to `limit`. */
export const nearestPlace = (offset: number, step: number, limit: number) =>
	Math.max(0, Math.min(limit, Math.round(offset / step)));
