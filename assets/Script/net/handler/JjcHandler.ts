import { PanelDefine } from "../../configs/PanelDefine";
import { fileLeagueResult } from "../../manager/battleResults";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import type { Handlers } from "../MsgHandler";

export const JjcHandler: Handlers = {
	GC_JJC_AFTER_FIGHT(result, atkPoint, atkPointChange, atkRole, defRole, defPoint, defPointChange, items, double) {
		const points = { atkPoint, atkPointChange, defPoint, defPointChange };
		fileLeagueResult({ afterFight: { result, atkRole, defRole, ...points, items, double: !!double } });
	},

	GC_JJC_ACT_LIST([, king]) {
		if (king?.state) CountdownData.setWangZheTime(king.leftTime);
	},

	GC_JJC_MIDDLE_ACT_LIST(activities) {
		for (const { panelID, leftTime, state } of activities)
			if (panelID === PanelDefine.PANEL_ID_3402) CountdownData.setTiantiTime(leftTime, state);
	},
};
