/*
 * Shows the guild's daily tasks with the activity level that they raise, and in a second window
 * the rewards for reaching each level. Both windows draw from `GuildDayData` and follow its
 * `changed` signal, so neither keeps data of its own. The buttons of the tasks lead to the page
 * where the task is done, while those of the rewards send a claim to the server.
 */
import { Label, Node, ProgressBar, View } from "#engine";
import { List } from "../../comCom/List";
import { System } from "../../configs/SystemDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { UnionLiveness } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { GuildDayData } from "./GuildDayData";

function drawTask(row: Node, { name, desc, nowReach, need, liveness, pageID, status }: UnionLiveness) {
	row.get("text", Label).string = name;
	row.get("progress", ProgressBar).progress = nowReach / need;
	row.get("count", Label).string = `${nowReach}/${need}`;
	row.get("points", Label).string = LangManager.getLangArg("活跃度+{1}", [liveness]);
	row.get("pay", Label).string = desc;
	// The server pays for a finished task automatically, so there is nothing to claim.
	const go = () => PanelManager.follow(pageID);
	// The result of `lockOn` has two uses: if there is a lock, the `go` way is withheld and the
	// lock itself is passed on as the `notYet` text.
	const lock = RoleSystemDefiine.lockOn(pageID);
	const ways = { claim: go, go: lock ? undefined : go };
	row.get("reward", RewardButtonCom).show(goalOf(status, nowReach, need), ways, { claimed: "已完成", notYet: lock });
}

export class GuildTaskPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildTaskPre";
	override view = View({ level: Label, points: ProgressBar, prize: ItemRowCom, rewards: Node, list: List });

	override onShow() {
		super.onShow();
		this.watch(GuildDayData.changed, () => this.#draw());
		this.watch(
			RoleSystemDefiine.changed,
			() => (this.com.rewards.get("hongdian").active = RoleSystemDefiine.hasDot(System.guildTasks)),
		);
		this.com.list.scrollTo(0);
	}

	showRewards() {
		PanelManager.showOnAnswer("GuildTaskRewardPanel", Msg.CG_UNION_LIVENESS_REWARD_QUERY);
	}

	#draw() {
		// There is no activity until the server has answered, and the prefab's contents stay as
		// they are until then.
		if (!GuildDayData.activity) return;
		const { level, points, need, next, tasks } = GuildDayData.activity;
		this.com.level.string = `Lv.${level}`;
		// Points can exceed the need, so the bar is capped while the text isn't: 60 of 50 points
		// give a full bar and "60/50".
		this.com.points.progress = Math.min(1, points / need);
		this.com.points.node.get("count", Label).string = `${points}/${need}`;
		this.com.prize.show(next.reward, (cell) => (cell.grey = goalOf(next.status).isClaimed));
		// `toSorted` makes a copy, so the order in the store stays as the server sent it. Tasks of
		// equal status keep their order.
		this.com.list.setRows(
			tasks.toSorted((a, b) => a.status - b.status),
			drawTask,
		);
	}
}

export class GuildTaskRewardPanel extends ListPanel<GoalRow> {
	override preUrl = "Prefab/Guild/GuildTaskRewardPre";
	override changed = GuildDayData.changed;
	draw = GoalRowCom;

	/**
	 * The result is undefined until the rewards have arrived. Progress is capped at the level of
	 * the reward: at guild activity level 3, the reward for level 5 shows 3 of 5 and the one for
	 * level 2 shows 2 of 2.
	 */
	rows = () =>
		GuildDayData.rewards?.map(({ lv, reward, status }) => ({
			...goalOf(status),
			text: LangManager.getLangArg("活跃等级达到{1}级", [lv]),
			progress: Math.min(lv, GuildDayData.activity?.level ?? 0),
			need: lv,
			items: reward,
			claim: () => Msg.CG_UNION_LIVENESS_REWARD_GET(lv),
		}));
}
