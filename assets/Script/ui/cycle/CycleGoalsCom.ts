import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

/** For each page: the text for the amount that the player has reached, and the screen where he can increase it. */
const actions: Record<number, { total: string; panelID: number }> = {
	[PanelId.cycleSummons]: { total: "本周已高级召唤{1}次", panelID: PanelId.advancedSummon },
	[PanelId.cycleSpending]: { total: "本周已消耗{1}钻石", panelID: PanelId.randomShop },
	[PanelId.cycleRecharge]: { total: "本周已充值{1}元", panelID: PanelId.recharge },
	[PanelId.cycleFate]: { total: "本周已天命召唤{1}次", panelID: PanelId.fateSummon },
};

/** Rewards for reaching certain amounts, for example of summons in a week. */
export class CycleGoalsCom extends View({ list: List, total: Label }) {
	show([amount, steps]: Answer<"GC_ABS_XS_REACH_QUERY">, entry: YunYingFuncNet) {
		const { total, panelID } = actions[entry.panelID];
		this.total.string = LangManager.getLangArg(total, [amount]);
		const rows = steps.map(({ id, needCnt: need, state, desc: text, item: items }) => ({
			...goalOf(state),
			text,
			need,
			items,
			panelID,
			progress: Math.min(amount, need),
			claim: () => Msg.CG_ABS_XS_REACH_GET(entry.id, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
