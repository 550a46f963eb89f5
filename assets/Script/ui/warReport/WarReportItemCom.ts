import { assign, Label, Node, View } from "#engine";
import type { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ReportData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TimeText } from "../../utils/TimeText";
import { colors } from "../kit/styles";
import { WarReportData } from "./WarReportData";
import { isVictoryOf, REPORT_KINDS, ReportResult } from "./WarReportRules";
import { WarReportSideCom } from "./WarReportSideCom";

function drawMark(button: Node, isSet: number, word: string, count: number) {
	assign(button.get("label", Label), {
		string: LangManager.getLang(word),
		color: isSet ? colors.hi : colors.white,
	});
	button.get("count", Label).string = count;
}

function inspect(report: ReportData) {
	WarReportData.inspected = report;
	PanelManager.showOnAnswer("BattleTongjiPane", () => Msg.CG_WAR_REPROT_HARM(report.type, report.id));
}

/** A fight between two players in a list of reports. */
export class WarReportItemCom extends View({
	attacker: WarReportSideCom,
	defender: WarReportSideCom,
	kind: Node,
	time: Label,
	rounds: Label,
	versus: Node,
	victory: Node,
	defeat: Node,
	like: Node,
	collect: Node,
	share: Node,
	data: Node,
	replay: Node,
}) {
	/** With `isPersonal`, the row shows whether the player has won. */
	init(report: ReportData, isPersonal = false) {
		const { id, type, result, isAdmire, isCollect } = report;
		this.attacker.show(report.atkRole, report.atkHeros, report.atkRank, result === ReportResult.attackerWon);
		this.defender.show(report.defRole, report.defHeros, report.defRank, result === ReportResult.defenderWon);
		this.kind.get("label", Label).string = LangManager.getLang(REPORT_KINDS[type - 1] ?? "");
		this.time.string = TimeText.toClockNYRHMS(report.time);
		this.rounds.string = `${report.round}/${report.roundMax}`;
		const outcome = isVictoryOf(Hero.uuid, report) ? this.victory : this.defeat;
		for (const word of [this.versus, this.victory, this.defeat])
			word.active = word === (isPersonal ? outcome : this.versus);

		TouchHistory.setContent(this.collect, isCollect);
		drawMark(this.like, isAdmire, isAdmire ? "已点赞" : "点赞", report.admire);
		drawMark(this.collect, isCollect, isCollect ? "已收藏" : "收藏", report.collect);
		this.like.get("hongdian").active = !isAdmire && WarReportData.admireCnt > 0;
		onClick(this.like, () => Msg.CG_WAR_REPORT_ADMIRE(type, id));
		onClick(this.collect, () => Msg.CG_WAR_REPORT_COLLECT(type, id, Number(!isCollect)));
		onClick(this.share, () => PanelManager.show("WarReportSharePanel", { report }));
		onClick(this.data, () => inspect(report));
		onClick(this.replay, () => WarReportData.replay(report));
	}
}

export function listReports(list: List, reports: ReportData[] | undefined, isPersonal = false) {
	list.setRows(
		reports,
		(row, report) => row.getOrAddComponent(WarReportItemCom).init(report, isPersonal),
		({ id }) => id,
	);
}
