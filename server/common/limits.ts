import type { Player } from "../Player";
import { demand } from "../Refusal";
import { addCount, countIn, type Period } from "./periods";

/**
 * Counts how often something is done in a period, so that it can be limited. `id` distinguishes the items of one list.
 */
export function limit(name: string, period: Period, reason = "次数已用完") {
	const used = (player: Player, id: number | string = "") => countIn(player, `${name}/${id}`, period);
	return {
		used,
		/** Counts `count` uses. Refuses if there would be more than `most`. */
		take(player: Player, most: number, id: number | string = "", count = 1) {
			demand(Number.isSafeInteger(count) && count > 0, "数量无效");
			demand(period.isRunning(player), "活动已结束");
			demand(used(player, id) + count <= most, reason);
			addCount(player, `${name}/${id}`, count, [period]);
		},
	};
}
