import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { ReportData } from "../../net/NetData";
import { ChatData, ChatType } from "../chat/ChatData";
import { TipsPanel } from "../component/TipsPanel";
import { WarReportData } from "./WarReportData";
import { listReports } from "./WarReportItemCom";
import { WarReportPersonalCom } from "./WarReportPersonalCom";
import { ALL_KINDS, MAX_COLLECTED, REPORT_KINDS, ReportFilter, ReportResult } from "./WarReportRules";

export class WarReportPersonalPanel extends TipsPanel {
	override preUrl = "Prefab/WarReport/WarReportPersonalPanel";
	override isshowblackText = false;
	override view = WarReportPersonalCom;

	override onShow() {
		super.onShow();
		this.getData();
		this.watch(WarReportData.changed, () => this.com.showData(WarReportData.listOf(ALL_KINDS, ReportFilter.own)));
	}

	getData() {
		Msg.CG_WAR_REPORT_QUERY(ALL_KINDS, ReportFilter.own);
		this.com.list.scrollTo(0);
	}

	override onClose() {
		PanelManager.peek("WarReportPanel")?.updateData();
	}
}

export class WarReportCollectPanel extends TipsPanel {
	override preUrl = "Prefab/WarReport/WarReportCollectPre";
	override isshowblackText = false;
	override view = View({ collected: Label, list: List });

	override onShow() {
		super.onShow();
		Msg.CG_WAR_REPORT_QUERY(ALL_KINDS, ReportFilter.collected);
		this.watch(WarReportData.changed, () => {
			const { collected } = WarReportData;
			this.com.collected.string = LangManager.getLangArg("收藏数：{1}/{2}", [collected?.length ?? 0, MAX_COLLECTED]);
			listReports(this.com.list, collected);
		});
		this.com.list.scrollTo(0);
	}
}

export class WarReportSharePanel extends TipsPanel {
	override preUrl = "Prefab/WarReport/WarReportSharePre";
	report = new ReportData();

	share(_touch: unknown, channel: "UNION" | "WORLD" | "MIDDLE") {
		const { type, id, result, atkRole, defRole } = this.report;
		const isWon = result === ReportResult.attackerWon;
		ChatData.zhanBaoShare(ChatType[channel], type, id, isWon, REPORT_KINDS[type - 1], atkRole.name, defRole.name);
		this.close();
	}
}
