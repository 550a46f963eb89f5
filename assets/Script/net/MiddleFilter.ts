import { requests } from "./wire/requests";

const key_2_normal = new Set<number>([requests.CG_HEART_BEAT[0], requests.CG_MIDDLE_PLAYING_STATUS[0]]);

/** Decides which requests use the cross-server socket while it is open. */
export const MiddleFilter = {
	key_2_normal,
	isToMiddle: (id: number) => !key_2_normal.has(id),
};
