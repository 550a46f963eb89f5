// The carnival: each claimed task gives a firecracker. The drum's tasks can be done every day, the others once a week.
// The number of firecrackers earned in a week unlocks boxes.
import { CarnivalKind } from "../../../assets/Script/configs/EventDefine";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { BuyItem, NdTaskBoxNet, NdTaskNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { weekday } from "../../calendar";
import { boxView, taskView } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { addCount, countIn, thisWeek, today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { isOnShow, namedEntry } from "../town/operations";

const { festival } = operations;
const EARNED = "festival/firecrackers";
/**
 * Derived from the week's count, so it begins at 0 again in a new week.
 */
const earned = (player: Player) => countIn(player, EARNED, thisWeek);

const isOpen = (player: Player) => isOnShow(player, PanelId.carnival);
/**
 * Passed to the drums and firecrackers below. Even a drum, whose own period is a day, adds to the
 * weekly count.
 */
const claimed = (player: Player) => addCount(player, EARNED, 1, [thisWeek]);
const drums = goals("festival drums", festival.drums, { period: today, isOpen, claimed });
const firecrackers = goals("festival firecrackers", festival.firecrackers, { period: thisWeek, isOpen, claimed });
/**
 * Boxes take their progress from the firecrackers earned and have no `claimed` hook, so opening
 * one neither spends firecrackers nor adds any.
 */
const boxes = goals("festival boxes", festival.boxes, { period: thisWeek, isOpen, progress: earned });
const lists = new Map<number, typeof drums | typeof boxes>([
	[CarnivalKind.drum, drums],
	[CarnivalKind.firecracker, firecrackers],
	[CarnivalKind.box, boxes],
]);

/**
 * The client expects the daily tasks before the weekly ones, so the order in this array matters.
 */
function page(player: Player) {
	const [daily, lasting] = [drums, firecrackers].map((tasks) =>
		tasks.list(player).map((task) => NdTaskNet.of(taskView(task))),
	);
	const boxRows = boxes.list(player).map((box) => NdTaskBoxNet.of(boxView(box)));
	return message("GC_ABS_ND_TASK_QUERY", daily, lasting, boxRows, earned(player), weekday(player.now), BuyItem.of({}));
}

export const carnivalFeature: Feature = {
	feeds: { carnival: page },
	panelDots: { [PanelId.carnival]: (player) => [drums, firecrackers, boxes].some((list) => list.canClaim(player)) },
	rules: {
		// `kind` selects the list in which `id` is looked up; an unknown kind is refused.
		CG_ABS_ND_DRUM_GET(player, kind, id, entry) {
			namedEntry(player, entry, "carnival");
			const list = lists.get(kind);
			demand(list, "奖励不存在");
			list.claim(player, id);
			// Built after the claim, so that the page shows the new count and the boxes that it
			// unlocks.
			player.send(page(player));
		},
	},
};
