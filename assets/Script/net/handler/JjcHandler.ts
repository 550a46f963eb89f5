import { PanelDefine } from "../../configs/PanelDefine";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import type { Handlers } from "../MsgHandler";

export const JjcHandler: Handlers = {
	GC_JJC_ACT_LIST([, king]) {
		if (king?.state) CountdownData.setWangZheTime(king.leftTime);
	},

	GC_JJC_MIDDLE_ACT_LIST(activities) {
		for (const { panelID, leftTime, state } of activities)
			if (panelID === PanelDefine.PANEL_ID_3402) CountdownData.setTiantiTime(leftTime, state);
	},
};
