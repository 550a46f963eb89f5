import type { Player } from "../Player";
import { demand } from "../Refusal";
import { addCount, countIn, type Period } from "./periods";

/**
 * Limits how often a player can do something in a period. In `used` and `take`, `id` distinguishes the items of a list.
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
