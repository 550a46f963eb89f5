import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { WarReportData } from "../../ui/warReport/WarReportData";
import type { Handlers } from "../MsgHandler";

export const WarReportHandler: Handlers = {
	GC_WAR_REPORT_QUERY: (...page) => WarReportData.GC_WAR_REPORT_QUERY(...page),
	GC_WAR_REPORT_OP_RESULT: (...result) => WarReportData.GC_WAR_REPORT_OP_RESULT(...result),
	GC_WAR_REPROT_HARM(finish) {
		const { inspected } = WarReportData;
		if (!inspected || !RequestTracker.answersLast("CG_WAR_REPROT_HARM")) return;
		if (PanelManager.isSuperseded("BattleTongjiPane")) return;
		PanelManager.openTongji(finish, () => WarReportData.replay(inspected));
	},
};
