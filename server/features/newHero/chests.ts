// A chest for each day of the week, opened by that day's task points. A missed chest can be bought later in the same
// week.
import { ChestState } from "../../../assets/Script/configs/EventDefine";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { DAY_SURPRISE_CHEST } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { weekday } from "../../calendar";
import { GoalState, goals } from "../../common/goals";
import { thisWeek, today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { dailyTasks } from "../tasks/daily";
import { type Entry, isOnShow, namedEntry } from "../town/operations";

/** Whether the chest is that of a past day. Such a chest needs no points, but costs diamonds. */
const isMissed = ({ now }: Player, day: number) => day < weekday(now);

const chests = goals("surprise chests", operations.newHero.chests, {
	period: thisWeek,
	progress(player, { id, need }) {
		if (isMissed(player, id)) return need;
		return id === weekday(player.now) ? dailyTasks.points(player) : 0;
	},
	hasOwnEnd: true,
});

payUnclaimedAtEnd(today, (player, pay) => {
	if (isOnShow(player, PanelId.surpriseChests) && isTodayReady(player)) chests.claim(player, weekday(player.now), pay);
});

const days = (player: Player) =>
	chests.list(player).map(({ id: day, need, progress, makeUp, state, reward }) => {
		const look = { day, maxCnt: need, panelID: PanelId.tasks, yuanbao: makeUp, items: rewardList(reward) };
		if (state === GoalState.claimed) return { ...look, cnt: need, state: ChestState.claimed };
		if (isMissed(player, day)) return { ...look, cnt: 0, state: ChestState.missed };
		return { ...look, cnt: progress, state: state === GoalState.ready ? ChestState.ready : ChestState.inProgress };
	});

function page(player: Player, { id }: Entry) {
	const records = days(player).map((day) => DAY_SURPRISE_CHEST.of(day));
	return message("GC_ABS_SURPRISE_CHEST_QUERY", records, id, weekday(player.now));
}

function isTodayReady(player: Player) {
	const { id, need } = operations.newHero.chests[weekday(player.now) - 1];
	return !chests.isClaimed(player, id) && dailyTasks.points(player) >= need;
}

export const chestsFeature: Feature = {
	feeds: { surpriseChests: page },
	panelDots: { [PanelId.surpriseChests]: isTodayReady },
	rules: {
		CG_ABS_SURPRISE_CHEST_BU_GET(player, day, entryId) {
			const entry = namedEntry(player, entryId, "surpriseChests");
			// Charge before giving the content, so that the chest's own diamonds can't pay for it.
			const missed = days(player).find((one) => one.day === day && one.state === ChestState.missed);
			if (missed) spend(player, [[Item.diamonds, missed.yuanbao]]);
			const { need } = chests.claim(player, day);
			player.send(message("GC_ABS_SURPRISE_CHEST_UPDATE", day, need, ChestState.claimed), page(player, entry));
		},
	},
};
