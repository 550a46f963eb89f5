/*
 * Sells funds that give their rewards step by step after the purchase. One builder makes three
 * funds from the catalogue, each with its own goals, and the rest of the code works on what it
 * returns. Two of them share a page and are chosen by the kind in the message, while the third has
 * its own messages. A claim needs an open panel and a bought fund, and a new purchase starts the
 * claims afresh.
 */
import { ActivityType, FUNDS, FundKind } from "../../../assets/Script/configs/ActivityType";
import { FundQORReward, TequanQORJinjinNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { priceOf } from "../../common/eventViews";
import { GoalState, goals } from "../../common/goals";
import { dayOfPurchase, offerDay } from "../../common/offers";
import type { Feature } from "../../Feature";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { rewardList } from "../items/itemData";
import { openPanel } from "../town/operations";

/**
 * Declares a fund. After the purchase, it pays in steps: at certain levels of the role, or once a day. A fund that pays
 * by days can be bought again when it has ended and everything is claimed.
 */
function fund({ offer, panel }: { offer: number; panel: number }) {
	const row = operations.funds.find((one) => one.offer === offer);
	// The funds are built while the module loads, so a wrong offer number stops the start and not
	// a later purchase.
	if (!row) throw new Error(`offer ${offer} is no fund`);
	// A fund without levels has one step per day: 3 days give the needs 1, 2 and 3.
	const needs = row.levels ?? Array.from({ length: row.days }, (_, i) => i + 1);
	const steps = goals(
		`fund ${offer}`,
		needs.map((need, i) => ({ id: i + 1, need, reward: row.each ?? row.daily })),
		{
			// The day of the purchase is used here and not offerDay, because steps can still be
			// claimed after the offer has ended.
			progress: (player) => (row.levels ? player.readonlyRole.level : dayOfPurchase(player, offer)),
			isOpen: (player) => dayOfPurchase(player, offer) > 0,
		},
	);
	// Count the fund as bought while rewards are left, because they can still be claimed after the last day.
	const isBought = (player: Player) => offerDay(player, offer) > 0 || steps.canClaim(player);
	return {
		offer,
		panel,
		steps,
		isBought,
		demandOpen: (player: Player) => openPanel(player, panel),
		// A fund that isn't bought shows its steps as in progress, even if the role already has
		// the level for them.
		list: (player: Player) =>
			steps.list(player).map((step) => (isBought(player) ? step : { ...step, state: GoalState.inProgress })),
	};
}
type Fund = ReturnType<typeof fund>;

const [byLevel, scrolls, value] = [FUNDS.level, FUNDS.scrolls, { offer: 24, panel: ActivityType.FUND }].map(fund);

function ofKind(player: Player, kind: number) {
	const found = { [FundKind.level]: byLevel, [FundKind.scrolls]: scrolls }[kind];
	// The lookup gives undefined for an unknown kind, which is refused before the panel is
	// checked.
	demand(found, "活动不存在");
	found.demandOpen(player);
	return found;
}

function stepsPage(player: Player, { offer, list, isBought }: Fund) {
	const lvRewardMsg = list(player).map(({ id, need, state, reward }) =>
		FundQORReward.of({ id, state, lv: need, lvReward: rewardList(reward) }),
	);
	const page = TequanQORJinjinNet.of({ buyItem: priceOf(offer), fundFlag: Number(isBought(player)), lvRewardMsg });
	return message("GC_TEQUAN_ZSJIJIN_QUERY", page);
}

/** All days pay the same, so the page has the items once. */
function valuePage(player: Player) {
	const days = value.list(player);
	return message(
		"GC_OVERFLOW_FUND_QUERY",
		priceOf(value.offer),
		rewardList(days[0].reward),
		days.map(({ state }) => state),
		Number(value.isBought(player)),
		days.map(({ need }) => need),
		offerDay(player, value.offer),
		0,
	);
}

function claim(player: Player, { steps, isBought, demandOpen }: Fund, id: number) {
	demandOpen(player);
	demand(isBought(player), "购买后才能领取");
	steps.claim(player, id);
}

const termsOf = (one: Fund, page: (player: Player, one: Fund) => Frame) => ({
	[one.offer]: {
		check(player: Player) {
			one.demandOpen(player);
			// A new purchase clears the record of claims, so whatever is ready has to be claimed
			// first.
			demand(!one.steps.canClaim(player), "请先领取剩余的奖励");
		},
		start(player: Player) {
			// Must come before the page is built, or it would show the steps claimed after the
			// earlier purchase.
			one.steps.resetClaims(player);
			player.send(page(player, one));
		},
	},
});

export const fundsFeature: Feature = {
	panelDots: Object.fromEntries([byLevel, scrolls, value].map(({ panel, steps }) => [panel, steps.canClaim])),
	offers: { ...termsOf(byLevel, stepsPage), ...termsOf(scrolls, stepsPage), ...termsOf(value, valuePage) },
	rules: {
		CG_TEQUAN_ZSJIJIN_QUERY: (player, kind) => player.send(stepsPage(player, ofKind(player, kind))),
		CG_TEQUAN_ZSJIJIN_GET(player, kind, id) {
			const one = ofKind(player, kind);
			claim(player, one, id);
			player.send(stepsPage(player, one));
		},
		CG_OVERFLOW_FUND_QUERY(player) {
			value.demandOpen(player);
			player.send(valuePage(player));
		},
		CG_OVERFLOW_FUND_GET(player, day) {
			claim(player, value, day);
			player.send(valuePage(player));
		},
	},
};
