/*
 * Counts payments by their exact amount and turns them into rewards that can be claimed on the
 * same day. A purchase runs the `start` of its offer, which adds to a daily counter; `due`
 * compares that counter with the claims already made, and the list, the red dot, the claim and the
 * payout at the day's end all rely on it.
 */
import { offers, operations } from "../../../catalogue";
import { GoalState } from "../../common/goals";
import { limit } from "../../common/limits";
import { addCount, countIn, today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { reward } from "../items/goods";
import { isOnShow } from "../town/operations";

const rows = operations.openServer.single;
type Row = (typeof rows)[number];

/**
 * Declares the rewards for single payments. A payment of exactly a row's amount earns its reward, up to `limit` times a
 * day. Only payments while the panel is available count.
 */
export function singleRecharges(name: string, panel: number) {
	const claims = limit(name, today, "奖励已领取");
	const keyOf = (yuan: number) => `${name} paid/${yuan}`;
	// Payments beyond the limit are ignored. With a limit of 3, four payments and one claim,
	// min(3, 4) - 1 = 2 rewards are left.
	const due = (player: Player, row: Row) =>
		Math.min(row.limit, countIn(player, keyOf(row.yuan), today)) - claims.used(player, row.id);

	payUnclaimedAtEnd(today, (player, pay) => {
		// `left` is computed once for each row, so the loop ends even if `pay` doesn't count as a
		// claim.
		for (const row of rows) for (let left = due(player, row); left > 0; left--) pay(player, row.reward);
	});

	const termsOf = (yuan: number) => ({
		// The counter belongs to the amount and not to the offer, so offers of the same price
		// count for the same row.
		start: (player: Player) => isOnShow(player, panel) && addCount(player, keyOf(yuan), 1, [today]),
	});
	const counting = offers.all.filter(({ yuan }) => rows.some((row) => row.yuan === yuan));

	return {
		canClaim: (player: Player) => rows.some((row) => due(player, row) > 0),

		list: (player: Player) =>
			rows.map((row) => {
				const claimed = claims.used(player, row.id);
				// A row whose earned rewards are all claimed goes back to being in progress while
				// its limit allows another payment.
				const idle = claimed < row.limit ? GoalState.inProgress : GoalState.claimed;
				return { ...row, claimed, state: due(player, row) > 0 ? GoalState.ready : idle };
			}),

		claim(player: Player, id: number) {
			const row = rows.find((one) => one.id === id);
			demand(row, "奖励不存在");
			claims.take(player, row.limit, id);
			// `take` has already counted this claim, so 0 is enough here: one payment gives 1 - 1
			// = 0, and no payment gives -1 and a refusal. Taking first also means that a used-up
			// limit is reported as already claimed.
			demand(due(player, row) >= 0, "还未达成领取条件");
			reward(player, row.reward);
		},

		offers: Object.fromEntries(counting.map(({ id, yuan }) => [id, termsOf(yuan)])),
	};
}
