import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HfUseDiamondNet, YunYingFuncNet } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { goalOf } from "../kit/GoalRules";

/** Rewards for spending diamonds, with a grand prize for the highest goal. */
export class HefuXiaofeiCom extends View({ grand: GoalRowCom, rows: List }) {
	show([grand, rows]: Answer<"GC_ABS_HF_USE_DIAMOND_QUERY">, entry: YunYingFuncNet) {
		const goal = ({ id, state, desc, nowUse, needUse, item }: HfUseDiamondNet) => ({
			id,
			...goalOf(state, nowUse, needUse),
			text: LangManager.getLang(desc),
			progress: nowUse,
			need: needUse,
			items: item,
			panelID: PanelId.randomShop,
			claim: () => Msg.CG_ABS_HF_USE_DIAMOND_GET(entry.id, id),
		});
		this.grand.show({ ...goal(grand), text: LangManager.getLang("返利大奖：") });
		this.rows.setRows(rows.map(goal), GoalRowCom, ({ id }) => id);
	}
}
