import { offers } from "../../catalogue";
import type { Terms } from "../Feature";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { timesBought } from "./offers";
import { today } from "./periods";

/** Declares deals that are sold once a day, one by one or all together. */
export function dealBundle({ rows, all }: { rows: readonly number[]; all: number }, terms: Terms) {
	const isBought = (player: Player, ids: readonly number[]) => ids.some((id) => timesBought(player, id, today) > 0);
	const besides = (rivals: readonly number[], reason: string): Terms => ({
		...terms,
		limit: 1,
		period: today,
		check(player) {
			terms.check?.(player);
			demand(!isBought(player, rivals), reason);
		},
	});
	return {
		isSold: (player: Player, offer: number) => isBought(player, [offer, all]),
		/** Whether the player can still buy all deals together: he must have bought none today. */
		canBuyAll: (player: Player) => !isBought(player, [all, ...rows]),
		formerYuan: rows.reduce((sum, offer) => sum + offers.get(offer).yuan, 0),
		offers: {
			...Object.fromEntries(rows.map((offer) => [offer, besides([all], "已达到购买上限")])),
			[all]: besides(rows, "今日已购买特惠礼包，不能一键购买"),
		},
	};
}
