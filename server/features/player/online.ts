// The time that a role is online in a day, and the rewards for it.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { ItemData, OnlineReward } from "../../../assets/Script/net/NetData";
import { DisconetCode } from "../../../assets/Script/net/wire/protocol";
import { tasks } from "../../../catalogue";
import { DAY, dayStart, MINUTE } from "../../calendar";
import { count, counted } from "../../common/counters";
import { GoalState, goals } from "../../common/goals";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { within } from "../../Refusal";
import { sessionState } from "../../world/state";
import { rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";

/**
 * `day` is the start of the day for which the time online is counted. The time since `countedUntil` isn't counted yet.
 * Only whole minutes are counted, so that a heartbeat seldom has anything to save.
 */
const sessionOf = sessionState("online", () => ({ day: 0, countedUntil: 0 }));

/**
 * The seconds online that have not been counted yet. Returns 0 between midnight and `newDay`, so that yesterday's
 * seconds don't count for the new day.
 */
function uncounted(player: Player) {
	if (!player.isOnline || sessionOf(player).day !== dayStart(player.now)) return 0;
	return Math.max(0, player.now - sessionOf(player).countedUntil);
}

const onlineGoals = goals(
	"online",
	tasks.online.map(({ id, seconds, reward }) => ({ id, need: seconds, reward })),
	{ period: today, progress: (player) => counted(player, "online", today) * MINUTE + uncounted(player) },
);

function sendRewards(player: Player) {
	const rows = onlineGoals.list(player);
	const next = rows.find(({ state }) => state !== GoalState.claimed);
	player.send(
		message(
			"GC_ONLINE_REWARD_DATA",
			next ? rewardList(next.reward)[0] : ItemData.of({}),
			rows.map(({ id, state, reward }) => OnlineReward.of({ id, status: state, item: rewardList(reward)[0] })),
			next ? next.need - next.progress : 0,
		),
	);
}

function startCounting(player: Player) {
	Object.assign(sessionOf(player), { day: dayStart(player.now), countedUntil: player.now });
	sendRewards(player);
}

export const onlineFeature: Feature = {
	login: startCounting,
	newDay: startCounting,
	dots: { [System.online]: onlineGoals.canClaim },
	afterChange(player) {
		const minutes = Math.floor(uncounted(player) / MINUTE);
		if (minutes > 0) {
			sessionOf(player).countedUntil += minutes * MINUTE;
			count(player, "online", minutes);
		}
		if (player.isOnline && onlineGoals.justReached(player).length > 0) sendRewards(player);
	},
	rules: {
		CG_ONLINE_REWARD_QUERY: sendRewards,
		CG_ONLINE_GET_REWARD(player, id) {
			demandOpen(player, System.online);
			onlineGoals.claim(player, id);
			sendRewards(player);
		},
	},
	commands: {
		online: [
			"SECONDS",
			(player, seconds) => {
				sessionOf(player).countedUntil -= within(seconds, 1, DAY);
				sendRewards(player);
			},
		],
		kick: ["", (player) => player.world.disconnect(player, DisconetCode.REFUSED, "您已被请下线")],
	},
};
