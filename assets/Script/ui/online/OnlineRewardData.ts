import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { ItemData, OnlineReward } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { goalOf } from "../kit/GoalRules";

export const OnlineRewardData = store(() => ({
	rewards: [] as OnlineReward[],
	/** The next reward to claim; undefined if all of today's rewards have been claimed. */
	showItem: undefined as ItemData | undefined,
	isClaimable: false,
	/** The time until `showItem` can be claimed. */
	due: Countdown.in(0),
	isCountingDown: false,

	GC_ONLINE_REWARD_DATA(item: ItemData, rewards: OnlineReward[], seconds: number) {
		const next = rewards.map(({ status }) => goalOf(status)).find(({ isClaimed }) => !isClaimed);
		this.rewards = rewards;
		this.showItem = next && item;
		this.isClaimable = next?.isReached ?? false;
		this.due = Countdown.in(seconds);
		this.isCountingDown = seconds > 0;
		this.changed.emit();
	},

	/**
	 * Requests the rewards if the countdown has ended. Can be called repeatedly: it sends one request for each
	 * countdown.
	 */
	requestWhenDue() {
		if (!this.isCountingDown || this.due.left > 0) return;
		this.isCountingDown = false;
		Msg.CG_ONLINE_REWARD_QUERY();
	},
}));
