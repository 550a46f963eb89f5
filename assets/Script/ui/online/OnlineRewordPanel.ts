/*
 * Draws today's online rewards from OnlineRewardData: a row of cells, a progress track, a
 * countdown and a claim button. The panel keeps no copy of the data, and each change of the store
 * redraws all the parts. A tap on a ready cell asks for that cell's reward, while the button asks
 * for the first unclaimed one.
 */
import { Node, ProgressBar, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { CountdownCom } from "../kit/CountdownCom";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { OnlineRewardData } from "./OnlineRewardData";
import { OnlineRewordItemCom } from "./OnlineRewordItemCom";

/** Today's rewards for being online. */
export class OnlineRewordPanel extends TipsPanel {
	override preUrl = "Prefab/online/OnlineRewordPre";
	override view = View({ cells: Node, track: ProgressBar, time: CountdownCom, take: RewardButtonCom });

	override onShow() {
		super.onShow();
		this.watch(OnlineRewardData.changed, () => this.#draw());
	}

	#draw() {
		const { rewards, showItem, isClaimable, due } = OnlineRewardData;
		const { cells, track, time, take } = this.com;
		for (const [i, cell] of cells.children.entries()) {
			cell.active = i < rewards.length;
			if (!cell.active) continue;
			const isReady = cell.getOrAddComponent(OnlineRewordItemCom).init(rewards[i]);
			onClick(cell, () => isReady && Msg.CG_ONLINE_GET_REWARD(rewards[i].id));
		}
		const reached = rewards.filter(({ status }) => goalOf(status).isReached).length;
		// The first reward stands at the start of the track, so the fill counts gaps between
		// rewards: with 5 rewards and 3 reached it is 2 / 4 = 0.5. The maximum keeps it at 0 when
		// none is reached.
		track.progress = Math.max(0, reached - 1) / (rewards.length - 1);

		if (!showItem) time.stop("今天的奖励都领完啦，明天再来！");
		else if (isClaimable) time.stop("叮！有奖励可以领取");
		else time.show(due, { text: "{1}后可领取", onEnd: () => OnlineRewardData.requestWhenDue() });
		// The next reward may still be out of reach, so the button also needs `isClaimable`.
		// Without a next reward it shows as claimed.
		const next = rewards.find(({ status }) => !goalOf(status).isClaimed);
		const claim = () => next && Msg.CG_ONLINE_GET_REWARD(next.id);
		take.show({ isReached: isClaimable, isClaimed: !next }, { claim }, { notYet: "等待中" });
	}
}
