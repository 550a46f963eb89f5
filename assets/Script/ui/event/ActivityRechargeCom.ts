/*
 * Turns the answer to a recharge query into rows of goals, each with its own claim request, and
 * shows the paid total and the event's dates above them. An `end` of 0 marks an event without an
 * end and switches from the `timed` node to the `lasting` one.
 */
import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { eventDates } from "./eventTexts";
import { GoalRowCom } from "./GoalRowCom";
import type { Answer } from "./PageData";

/** Rewards for the amount that the player has paid: during the event, or in total if the event has no end. */
export class ActivityRechargeCom extends View({ list: List, total: Label, dates: Label, timed: Node, lasting: Node }) {
	show([steps, yuan, , , start, end]: Answer<"GC_ABS_RECHARGE_BACK_QUERY">, entry: YunYingFuncNet) {
		this.timed.active = end > 0;
		this.lasting.active = end === 0;
		this.dates.string = eventDates(start, end);
		this.total.string = LangManager.getLangArg("已充值{1}元", [yuan]);
		// Progress stops at the goal: with 30 paid, a step that needs 20 shows 20/20, and one that
		// needs 100 shows 30/100.
		const rows = steps.map(({ id, need, state, reward }) => ({
			...goalOf(state, yuan, need),
			need,
			text: LangManager.getLangArg("累计充值{1}元", [need]),
			progress: Math.min(yuan, need),
			items: reward,
			panelID: PanelId.diamondPacks,
			claim: () => Msg.CG_ABS_RECHARGE_BACK_GET(entry.id, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
