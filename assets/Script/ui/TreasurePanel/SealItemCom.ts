/*
 * Converts a goal record from the server into the form that `GoalRowCom` draws, and lists its
 * bonus beside it. The row component is added to the node once and then reused, so `show` can be
 * called repeatedly.
 */
import { View } from "#engine";
import { Msg } from "../../net/Msg";
import type { ChengjiuNet } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import { goalOf } from "../kit/GoalRules";
import { AttrListCom } from "./AttrListCom";

/** A goal row with the bonus that it gives. */
export class SealItemCom extends View({ bonus: AttrListCom }) {
	show({ taskID, state, desc, curCnt, maxCnt, items, panelID, privilege }: ChengjiuNet) {
		const claim = () => Msg.CG_CHENGJIU_GET(taskID);
		const goal = { ...goalOf(state), text: desc, progress: curCnt, need: maxCnt, items, panelID, claim };
		this.node.getOrAddComponent(GoalRowCom).show(goal);
		this.bonus.show(privilege);
	}
}
