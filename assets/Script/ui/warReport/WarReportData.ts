import { PagedAnswer } from "../../core/PagedAnswer";
import { store } from "../../core/Store";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ReportData } from "../../net/NetData";
import { ALL_KINDS, LIKES_A_DAY, ReportAction, ReportFilter, sortData } from "./WarReportRules";

const keyOf = (kind: number, filter: number) => `${kind} ${filter}`;

export const WarReportData = store(() => ({
	/**
	 * Keyed by the kind and the filter of the request. A report can be in several lists, as a separate object in each.
	 */
	lists: new Map<string, ReportData[]>(),
	pages: new PagedAnswer<ReportData>(),
	/** The likes that are left today. */
	admireCnt: LIKES_A_DAY,
	/** The report whose statistics were requested last. */
	inspected: undefined as ReportData | undefined,

	listOf(kind: number, filter: number): ReportData[] | undefined {
		return this.lists.get(keyOf(kind, filter));
	},

	get collected(): ReportData[] | undefined {
		return this.listOf(ALL_KINDS, ReportFilter.collected)?.filter(({ isCollect }) => isCollect);
	},

	replay: ({ type, id }: ReportData) =>
		PanelManager.showOnAnswer("BattleMap", () => Msg.CG_WAR_REPORT_PLAY_BACK(type, id)),

	GC_WAR_REPORT_QUERY(page: ReportData[], last: number, likesLeft: number, kind: number, filter: number) {
		const reports = this.pages.add(page, { last: last === 1 });
		if (!reports) return;
		this.lists.set(keyOf(kind, filter), reports.sort(sortData));
		this.admireCnt = likesLeft;
		this.changed.emit();
	},

	/**
	 * After a like, `count` is the number of likes that the player has left. Otherwise, it is the number of players who
	 * have collected the report.
	 */
	GC_WAR_REPORT_OP_RESULT(action: number, id: string, count: number) {
		const isLike = action === ReportAction.liked;
		if (isLike) this.admireCnt = count;
		for (const report of [...this.lists.values()].flat().filter((one) => one.id === id)) {
			if (isLike) Object.assign(report, { isAdmire: 1, admire: report.admire + 1 });
			else Object.assign(report, { isCollect: Number(action === ReportAction.collected), collect: count });
		}
		this.changed.emit();
	},
}));
