import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

/** By the page's panel: how its amount reads, and where it grows. */
const deeds: Record<number, { total: string; panelID: number }> = {
	7011: { total: "本周已高级召唤{1}次", panelID: 1303 },
	7012: { total: "本周已消耗{1}钻石", panelID: 2001 },
	7022: { total: "本周已充值{1}元", panelID: 3100 },
	7024: { total: "本周已天命召唤{1}次", panelID: 1304 },
};

/** The steps of one amount. */
export class CycleGoalsCom extends View({ list: List, total: Label }) {
	show([amount, steps]: Answer<"GC_ABS_XS_REACH_QUERY">, entry: YunYingFuncNet) {
		const { total, panelID } = deeds[entry.panelID];
		this.total.string = LangManager.getLangArg(total, [amount]);
		const rows = steps.map(({ id, needCnt: need, state, desc: text, item: items }) => ({
			...goalOf(state),
			...{ text, need, items, panelID },
			progress: Math.min(amount, need),
			claim: () => Msg.CG_ABS_XS_REACH_GET(entry.id, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
