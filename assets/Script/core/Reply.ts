import { Timer } from "#engine/time";

/** In milliseconds. */
const PATIENCE = 2000;

/** When the client last asked the server something, and when it last heard from it. The connection keeps both. */
export const Reply = {
	askedAt: -Infinity,
	heardAt: -Infinity,

	/** The tap at that time has asked something, and on a slow line the server has said nothing since. */
	isAwaited(tappedAt: number) {
		const { askedAt, heardAt } = Reply;
		return askedAt >= tappedAt && heardAt < tappedAt && Timer.currentTime - tappedAt < PATIENCE;
	},
};
