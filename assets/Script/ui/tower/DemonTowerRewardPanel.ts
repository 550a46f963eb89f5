import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { canClaim, claimableFirst, goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { TowerData } from "./TowerData";

const TABS = [1, 2, 3];
const KING = 3;

const goalsOf = (tab: number) =>
	TowerData.rewards
		.get(tab)
		?.map(
			({ id, needLv, status, reward }): GoalRow => ({
				...goalOf(status),
				text: LangManager.getLangArg("通关第{1}层", [needLv]),
				progress: Math.min(TowerData.cleared, needLv),
				need: needLv,
				items: reward,
				claim: () => Msg.CG_HUANGJINGTOWER_REWARD_GET(tab, id),
			}),
		)
		.sort(claimableFirst);

const hasDot = (tab: number) => goalsOf(tab)?.some(canClaim);

export class DemonTowerRewardPanel extends TipsPanel {
	override preUrl = "Prefab/tower/DemonTowerRewardPre";
	override view = View({
		tabs: TabStripCom,
		cleared: Label,
		list: List,
		king: Node,
		kingNeed: Label,
		kingItems: ItemRowCom,
		btnKing: RewardButtonCom,
	});

	override onShow() {
		super.onShow();
		// Load all tabs at once, because each of them can have a red dot.
		for (const tab of TABS) Msg.CG_HUANGJINGTOWER_REWARD_QUERY(tab);
		this.com.tabs.open(this, {
			tabs: () => TABS.map((id) => ({ id, dot: hasDot(id) })),
			changed: [TowerData.changed],
			onChosen: () => this.com.list.scrollTo(0),
			draw: ({ id }) => this.#draw(id),
		});
	}

	#draw(tab: number) {
		const { com } = this;
		const goals = goalsOf(tab);
		const king = tab === KING ? goals?.[0] : undefined;
		com.cleared.string = LangManager.getLangArg("当前通关层数：{1}", [TowerData.cleared]);
		com.list.setRows(tab === KING ? undefined : goals, GoalRowCom);
		com.king.active = !!king;
		if (!king) return;
		com.kingNeed.string = king.text;
		com.kingItems.show(king.items, (cell) => (cell.grey = king.isClaimed));
		com.btnKing.show(king, king, { claim: "解锁冲塔王者", notYet: "解锁冲塔王者" });
	}
}
