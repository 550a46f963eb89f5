/*
 * Runs three pages of the new hero's event: the summon, the weekly gifts and the exclusive tasks
 * with their boxes. Claimed tasks are the progress of the boxes, so both lists share one period
 * and one page. A claim or a purchase is checked against the event's entry, and the page is then
 * sent again with the new state.
 */
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { ExclusiveTask, ExclusiveTaskBox, WishGift } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { boxView, paidGift, taskView } from "../../common/eventViews";
import { GoalState, goals } from "../../common/goals";
import { thisWeek } from "../../common/periods";
import type { Feature, Terms } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { type Entry, entryOfFeed, eventTime, isOnShow, namedEntry, openEntry, sendPage } from "../town/operations";
import { descentPage } from "./descent";

const terms = { period: thisWeek, isOpen: (player: Player) => isOnShow(player, PanelId.exclusiveTasks) };
const tasks = goals("exclusive tasks", operations.newHero.tasks, terms);
const boxes = goals("exclusive boxes", operations.newHero.boxes, {
	...terms,
	// Counts claimed tasks, not finished ones: a finished task moves the boxes on only after its
	// reward is taken.
	progress: (player) => tasks.claimed(player).length,
});

function taskPage(player: Player, entry: Entry) {
	// `state` must come after the spread, because it replaces the one from `taskView` with 1 for
	// claimed and 0 for anything else.
	const taskRows = tasks
		.list(player)
		.map((task) => ExclusiveTask.of({ ...taskView(task), state: Number(task.state === GoalState.claimed) }));
	const boxRows = boxes.list(player).map((box) => ExclusiveTaskBox.of(boxView(box)));
	return message("GC_ABS_ACT_EXCLUSIVE_TASK_QUERY", taskRows, boxRows, entry.id);
}

/**
 * The entry is checked first, so a request for a locked or unknown event is refused before
 * anything is claimed.
 */
const claimIn = (list: typeof tasks | typeof boxes) => (player: Player, id: number, entryId: number) => {
	const entry = namedEntry(player, entryId, "exclusiveTasks");
	list.claim(player, id);
	sendPage(player, entry);
};

const wishOffers = operations.gifts.filter(({ panel }) => panel === PanelId.wishGifts).flatMap(({ offers }) => offers);
const giftEntry = (player: Player) => openEntry(player, entryOfFeed("wishGifts"));
const giftTerms: Terms = { check: giftEntry, start: (player) => sendPage(player, giftEntry(player)) };

function giftPage(player: Player, { id, panel }: Entry) {
	const gifts = wishOffers.map((offer, i) =>
		WishGift.of(paidGift(player, { id: i + 1, icon: offer, offer }, thisWeek)),
	);
	const { startTime, endTime } = eventTime(player);
	return message("GC_ABS_ACT_WISH_GIFT_QUERY", gifts, startTime, endTime, panel, id, 0, 0);
}

/** The new hero's summon, gifts and tasks. Its prayer and its chests are features of their own. */
export const newHeroFeature: Feature = {
	feeds: { heroDescent: descentPage, wishGifts: giftPage, exclusiveTasks: taskPage },
	panelDots: { [PanelId.exclusiveTasks]: (player) => tasks.canClaim(player) || boxes.canClaim(player) },
	offers: Object.fromEntries(wishOffers.map((offer) => [offer, giftTerms])),
	rules: {
		CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK: claimIn(tasks),
		CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX: claimIn(boxes),
	},
};
