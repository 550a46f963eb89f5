import { Label, ToggleGroup, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Panel } from "../component/Panel";
import { WarReportData } from "./WarReportData";
import { listReports } from "./WarReportItemCom";
import { DUELS, LIKES_A_DAY, REPORT_KINDS, ReportFilter } from "./WarReportRules";

/** Lists the latest fights between players, with a tab for each mode and a filter by rank. */
export class WarReportPanel extends Panel {
	static readonly WAR_REPORT_1 = 1;
	override preUrl = "Prefab/WarReport/WarReportPre";
	override view = View({ tabs: TabStripCom, ranks: ToggleGroup, likes: Label, list: List });
	override hides: Panel["hides"] = ["head", "money", "bar"];
	#wanted?: number;
	#kind = WarReportPanel.WAR_REPORT_1;

	/** Opens this tab after a replay. The list keeps its scroll position if the same tab was open before. */
	openByType(type: number) {
		this.#wanted = type;
		this.open();
	}

	override onShow() {
		super.onShow();
		if (this.#wanted === undefined) {
			this.com.ranks.index = ReportFilter.all;
			this.com.list.scrollTo(0);
		}
		this.com.tabs.open(this, {
			tabs: () => REPORT_KINDS.map((_, at) => ({ id: at + 1, request: () => this.updateData() })),
			changed: [WarReportData.changed],
			first: this.#wanted,
			onChosen: ({ id }) => {
				if (id !== this.#kind) this.com.list.scrollTo(0);
				this.#kind = id;
				this.com.ranks.node.active = id !== DUELS;
			},
			draw: () => this.#draw(),
		});
		this.#wanted = undefined;
	}

	updateData() {
		if (this.isOpened) Msg.CG_WAR_REPORT_QUERY(this.#kind, this.#filter);
	}

	chooseRanks() {
		this.updateData();
		this.#draw();
		this.com.list.scrollTo(0);
	}

	openPersonal() {
		PanelManager.show("WarReportPersonalPanel");
	}

	openCollected() {
		PanelManager.show("WarReportCollectPanel");
	}

	/** The chosen range of ranks. Always `all` for duels, because they have no ranks. */
	get #filter() {
		return this.#kind === DUELS ? ReportFilter.all : this.com.ranks.index;
	}

	#draw() {
		this.com.likes.string = LangManager.getLangArg("点赞数:{1}/{2}", [WarReportData.admireCnt, LIKES_A_DAY]);
		listReports(this.com.list, WarReportData.listOf(this.#kind, this.#filter));
	}
}
