import { Label, type Node } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { BillboardAimNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { RankRewordPanel } from "../rank/milestoneWindows";
import { BoardKind } from "../rank/RankRules";

export class MzCTiaoPanel extends TipsPanel {
	override preUrl = "Prefab/MozhuPanel/mzCTiaoPre";
}

function drawGift(row: Node, { id, value, status, item }: BillboardAimNet) {
	const goal = goalOf(status);
	row.get("goal", Label).string = value;
	row.get("items", ItemRowCom).show([item], (cell) => (cell.grey = goal.isClaimed));
	row.get("reward", RewardButtonCom).show(goal, { claim: () => Msg.CG_BILLBOARD_AIM_GET(id) });
}

/** Rewards for the player's damage, or for the number of guild members who have fought. */
export class MzRewardPanel extends RankRewordPanel {
	override preUrl = "Prefab/MozhuPanel/MozhuGiftsPre";
	override draw = drawGift;

	override onShow() {
		super.onShow();
		this.com.title.string = LangManager.getLang(this.boardType === BoardKind.demonLord ? "BOSS奖励" : "工会奖励");
	}
}
