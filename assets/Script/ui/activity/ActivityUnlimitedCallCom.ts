import { View } from "#engine";
import { List } from "../../comCom/List";
import { FundKind } from "../../configs/ActivityType";
import { Msg } from "../../net/Msg";
import { DayCellCom } from "../event/DayCellCom";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { goalOf } from "../kit/GoalRules";

/** The player pays once, and can then claim a summon scroll for each day in the list. */
export class ActivityUnlimitedCallCom extends View({ list: List, buy: PayButtonCom }) {
	show([{ buyItem, fundFlag, lvRewardMsg }]: Answer<"GC_TEQUAN_ZSJIJIN_QUERY">) {
		this.buy.show(buyItem, fundFlag > 0);
		const days = lvRewardMsg.map(({ id, lv, lvReward, state }) => ({
			...goalOf(state),
			day: lv,
			items: lvReward,
			notYetText: fundFlag > 0 ? "未到期" : "待激活",
			claim: () => Msg.CG_TEQUAN_ZSJIJIN_GET(FundKind.scrolls, id),
		}));
		this.list.setRows(days, DayCellCom, ({ day }) => day);
	}
}
