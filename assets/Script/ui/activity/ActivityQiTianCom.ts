import { View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { DayCellCom } from "../event/DayCellCom";
import { dayName } from "../event/eventTexts";
import type { Answer } from "../event/PageData";
import { canClaim, goalOf } from "../kit/GoalRules";

/** The rewards of a new player's first seven login days. */
export class ActivityQiTianCom extends View({ days: [DayCellCom] }) {
	show([days]: Answer<"GC_PRESENT_OPEN_SERVER_QUERY">) {
		for (const [i, cell] of this.days.entries()) {
			cell.node.active = i < days.length;
			if (!cell.node.active) continue;
			const { day, state, item: items } = days[i];
			const claim = () => Msg.CG_PRESENT_OPEN_SERVER_GIFT_GET(day);
			const goal = goalOf(state);
			const action = canClaim(goal) ? { text: "领取", act: claim } : undefined;
			const offer = { note: dayName(day), items, action };
			const preview = () => PanelManager.show("ActivityGridPreviewPanel", { offer });
			onClick(cell.node.get("toy"), preview);
			cell.show({ ...goal, day, items, claim, preview, claimText: "点击领取" });
		}
	}
}
