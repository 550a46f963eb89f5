import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

/** Rewards for single payments. The progress bar of a row shows how many of today's rewards have been claimed. */
export class CycleSinglesCom extends View({ list: List }) {
	show([amounts]: Answer<"GC_ABS_XS_SINGLE_REACH_QUERY">, entry: YunYingFuncNet) {
		const rows = amounts.map(({ id, state, desc: text, nowCnt: progress, limitCnt: need, item: items }) => ({
			...goalOf(state),
			text,
			progress,
			need,
			items,
			panelID: PanelId.recharge,
			claim: () => Msg.CG_ABS_XS_SINGLE_REACH_GET(entry.id, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
