// Goals for the summons, spent diamonds and payments of a week, and rewards for single payments.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { AbsDabiaoNet, SingleDabiaoNet } from "../../../assets/Script/net/NetData";
import { offers, operations } from "../../../catalogue";
import { counted } from "../../common/counters";
import { taskView } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { rewardList } from "../items/itemData";
import { type Entry, isOnShow, namedEntry } from "../town/operations";
import { singleRecharges } from "./singleRecharges";

/** Leave out the login days, because they have a page of their own. */
const rows = operations.cycle.filter(({ counter }) => counter !== "login");

/** Returns the id of a goal on the page `panel`. */
export const stepId = (panel: number, place: number) => 100 * panel + place;

/** The goals, by the panel that shows them. */
const ladders = Object.fromEntries(
	rows.map(({ page: panel, counter, steps, rewards }) => {
		// Places count from 1, so the second step on panel 12 has the id 1202. Ids stay distinct
		// between panels as long as a page has fewer than 100 steps.
		const stairs = steps.map((need, at) => ({ id: stepId(panel, at + 1), need, counter, reward: rewards[at] }));
		// Evaluated for each player when needed, because `ladders` is built only once.
		const isOpen = (player: Player) => isOnShow(player, panel);
		// The counter is kept beside the goals so that `reachPage` can send the total as well.
		return [panel, { counter, ...goals(`cycle ${panel}`, stairs, { period: thisWeek, isOpen }) }];
	}),
);

/**
 * The total is counted over the same week as the goals, so it agrees with the progress of the
 * steps. The panel must have a ladder.
 */
function reachPage(player: Player, { panel }: Entry) {
	const { counter, list } = ladders[panel];
	const steps = list(player).map((goal) => AbsDabiaoNet.of(taskView(goal)));
	return message("GC_ABS_XS_REACH_QUERY", counted(player, counter, thisWeek), steps);
}

/**
 * Single payments have their own list, because each one is judged by its amount and not by a
 * weekly total.
 */
const singles = singleRecharges("cycle singles", PanelId.cyclePayments);

function singlePage(player: Player) {
	// `buyID` is the first offer with exactly this price, or undefined if there is none. If two
	// offers cost the same, their order in the catalogue decides.
	const amounts = singles.list(player).map(({ id, state, yuan, limit, claimed, reward }) =>
		SingleDabiaoNet.of({
			id,
			state,
			limitCnt: limit,
			nowCnt: claimed,
			item: rewardList(reward),
			desc: `单笔充值{1}元||${yuan}`,
			buyID: offers.all.find((offer) => offer.yuan === yuan)?.id,
		}),
	);
	return message("GC_ABS_XS_SINGLE_REACH_QUERY", amounts);
}

/**
 * Each weekly page gets a dot from its own ladder. The page for single payments is added
 * separately, since it isn't among the ladders.
 */
export const cycleFeature: Feature = {
	offers: singles.offers,
	feeds: { cycle: reachPage, cycleSingle: singlePage },
	panelDots: {
		...Object.fromEntries(rows.map(({ page }) => [page, ladders[page].canClaim])),
		[PanelId.cyclePayments]: singles.canClaim,
	},
	rules: {
		CG_ABS_XS_REACH_GET(player, entryId, id) {
			// The entry is looked up by the feed's name, so that its panel is one of those in
			// `ladders`. The client sends an entry's id, not a panel.
			const entry = namedEntry(player, entryId, "cycle");
			ladders[entry.panel].claim(player, id);
			player.send(reachPage(player, entry));
		},
		CG_ABS_XS_SINGLE_REACH_GET(player, entryId, id) {
			// The entry isn't used further, because all single payments share one list.
			namedEntry(player, entryId, "cycleSingle");
			singles.claim(player, id);
			player.send(singlePage(player));
		},
	},
};
