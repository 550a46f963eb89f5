import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { goalOf } from "../kit/GoalRules";
import { DayCellCom } from "./DayCellCom";
import type { Answer } from "./PageData";

/** The rewards for the week's login days, one in each `DayCellCom` of the page. */
export class LoginDaysCom extends View({ loggedIn: Label }) {
	show([days]: Answer<"GC_ABS_ND_SEVEN_DAY_QUERY">, entry: YunYingFuncNet) {
		const cells = this.node.getComponentsInChildren(DayCellCom);
		this.loggedIn.string = LangManager.getLangArg("本周已登录{1}天", [days.filter(({ state }) => state > 0).length]);
		for (const [i, { day, item, state }] of days.slice(0, cells.length).entries())
			cells[i].show({ ...goalOf(state), day, items: item, claim: () => Msg.CG_ABS_ND_SEVEN_DAY_GET(day, entry.id) });
	}
}
