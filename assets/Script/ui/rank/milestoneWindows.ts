import { Label, type Node } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { BillboardAimNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { type Rank, RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { RankManage } from "./RankManage";

function drawMilestone(row: Node, { id, value, roleBase: [first], status, item }: BillboardAimNet) {
	const goal = goalOf(status);
	row.get("goal", Label).string = value;
	row.get("head").active = row.get("btnDetail").active = !!first;
	row.get("vacant").active = !first;
	if (first) row.get("head", PlayerHeadCom).show(first);
	row.get("nick", Label).string = first
		? LangManager.getLangArg("首位达成：{1}", [first.name])
		: LangManager.getLang("虚位以待");
	row.get("items", ItemRowCom).show([item], (cell) => (cell.grey = goal.isClaimed));
	row.get("reward", RewardButtonCom).show(goal, { claim: () => Msg.CG_BILLBOARD_AIM_GET(id) });
	onClick(row.get("btnDetail"), () => PanelManager.show("RankLeaderPanel", { milestone: id }));
}

/** Shows the milestones of a ranking and their rewards. */
export class RankRewordPanel extends ListPanel<BillboardAimNet> {
	override preUrl = "Prefab/rank/RankRewordPre";
	override changed = RankManage.changed;
	boardType = 0;
	draw = drawMilestone;
	override request = () => Msg.CG_BILLBOARD_AIM_LIST(this.boardType);
	rows = () =>
		RankManage.milestones.get(this.boardType)?.toSorted((a, b) => claimableFirst(goalOf(a.status), goalOf(b.status)));
}

/** The first five players who have reached a milestone. */
export class RankLeaderPanel extends ListPanel<Rank> {
	override preUrl = "Prefab/rank/RankLeaderPre";
	override changed = RankManage.changed;
	milestone = 0;
	draw = RankRowCom;
	override request = () => Msg.CG_BILLBOARD_AIM_DETAIL(this.milestone);
	rows = () =>
		RankManage.pioneers.get(this.milestone)?.map(({ rank, roleBase, time }) => ({
			rank,
			name: roleBase.name,
			player: roleBase,
			caption: LangManager.getLang("达成时间"),
			value: TimeText.toClockNYRHMS(time),
			isOwn: roleBase.uuid === Hero.roleBase.uuid,
		}));
}
