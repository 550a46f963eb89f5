/*
 * Builds a cell for each day of the answer, with its reward and claim request, and counts the days
 * logged in. The same rows fill either kind of page layout.
 */
import { Label, optional, View } from "#engine";
import { List } from "../../comCom/List";
import { fillPlaces } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { goalOf } from "../kit/GoalRules";
import { DayCellCom } from "./DayCellCom";
import type { Answer } from "./PageData";

/** The rewards for the week's login days, in a list or in the `DayCellCom`s that the page already has. */
export class LoginDaysCom extends View({ loggedIn: Label, days: optional(List) }) {
	show([days]: Answer<"GC_ABS_ND_SEVEN_DAY_QUERY">, entry: YunYingFuncNet) {
		// A `state` above 0 counts as a login, whether or not the reward was claimed: states 2,1,0
		// give 2 days.
		this.loggedIn.string = LangManager.getLangArg("本周已登录{1}天", [days.filter(({ state }) => state > 0).length]);
		const rows = days.map(({ day, item, state }) => ({
			...goalOf(state),
			day,
			items: item,
			claim: () => Msg.CG_ABS_ND_SEVEN_DAY_GET(day, entry.id),
		}));
		// Without a `days` list, the rows go into the cells found below this node.
		if (this.days) this.days.setRows(rows, DayCellCom, ({ day }) => day);
		else fillPlaces(this.node.getComponentsInChildren(DayCellCom), rows, (cell, row) => cell.show(row));
	}
}
