/*
 * Shows the fund's pay button and a row for each level reward, with the claimable rows sorted by
 * `claimableFirst`. A `fundFlag` above 0 marks the fund as bought, which also drops the "not
 * activated" text from the rows.
 */
import { View } from "#engine";
import { List } from "../../comCom/List";
import { FundKind } from "../../configs/ActivityType";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { GoalRowCom } from "./GoalRowCom";
import type { Answer } from "./PageData";
import { PayButtonCom } from "./PayButtonCom";

/** A fund that pays when the player reaches certain levels. */
export class LevelFundCom extends View({ list: List, buy: PayButtonCom }) {
	show([{ buyItem, fundFlag, lvRewardMsg }]: Answer<"GC_TEQUAN_ZSJIJIN_QUERY">) {
		this.buy.show(buyItem, fundFlag > 0);
		// The player's level is capped at the goal: at level 45, the row for level 50 shows 45/50,
		// and the row for level 40 shows 40/40.
		const rows = lvRewardMsg.map(({ id, lv, lvReward, state }) => ({
			...goalOf(state),
			text: LangManager.getLangArg("达到{1}级", [lv]),
			progress: Math.min(Hero.roleBase.lv, lv),
			need: lv,
			items: lvReward,
			notYetText: fundFlag > 0 ? undefined : "待激活",
			claim: () => Msg.CG_TEQUAN_ZSJIJIN_GET(FundKind.level, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
