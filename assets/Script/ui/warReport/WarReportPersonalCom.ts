import { Node, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import type { ReportData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { listReports } from "./WarReportItemCom";
import { isVictoryOf } from "./WarReportRules";

export class WarReportPersonalCom extends View({ winToggle: Toggle, loseToggle: Toggle, list: List, mao: Node }) {
	showData(reports: ReportData[] | undefined) {
		const isTicked = (report: ReportData) =>
			(isVictoryOf(Hero.uuid, report) ? this.winToggle : this.loseToggle).isChecked;
		listReports(this.list, reports?.filter(isTicked), true);
		this.mao.active = reports?.length === 0;
	}
}
