/*
 * Draws the five pages of the opening event from the last answer in RaceData. `draw` shows one
 * page, fills its list, sets its countdown and, for a ranking, its podium and the switch between
 * today and the whole event. The row renderers turn goals and places into the shapes that
 * OpeningGoalCom and RacePlaceCom expect. Pages, lists and `OpeningTab` must share one order,
 * because the tab number indexes them all.
 */
import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { RaceType, ReachKind } from "../../configs/ActivityType";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { OpenServerSChargeList } from "../../net/NetData";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { timeLeft } from "../event/eventTexts";
import { ButtonFace } from "../kit/ButtonFace";
import { CountdownCom } from "../kit/CountdownCom";
import { OpeningGoalCom } from "./OpeningGoalCom";
import { RaceBoardCom } from "./RaceBoardCom";
import { type Board, isOfToday, OpeningTab, openingEntry, RaceData, type Step } from "./RaceData";
import { placeRow } from "./RacePlaceCom";

const idOf = (tab: number) => openingEntry(tab)?.id ?? 0;

/**
 * Builds a row renderer for one kind of goal. With 12 of 10 reached, the text is capped at
 * "10/10", while the share of 1.2 is left for OpeningGoalCom to limit.
 */
const stepRow = (tab: number, kind: number, title: string, panelID: number) => (row: Node, _: number, step: Step) => {
	const { id, needConsume: need, value } = step;
	row.getOrAddComponent(OpeningGoalCom).show({
		...step,
		panelID,
		title: LangManager.getLangArg(title, [need]),
		count: `${Math.min(value, need)}/${need}`,
		share: value / need,
		// The event's id is looked up at the moment of the claim, so it comes from the current
		// list of events. It is 0 if the tab has no event.
		claim: () => Msg.CG_OPEN_SERVER_REACH_GET(idOf(tab), kind, id),
	});
};

export class ZVkaifuCom extends View({
	toggleContainer: TabStripCom,
	display_node: Node,
	first_list: List,
	second_list: List,
	third_list: List,
	fourth_list: List,
	fifth_list: List,
}) {
	/** The visible tab and ranking. While they stay the same, the list keeps its scroll position. */
	#shown?: string;

	readonly haoli_item_render = stepRow(OpeningTab.summons, ReachKind.summons, "高级召唤{1}次", PanelId.advancedSummon);
	readonly ljxf_item_render = stepRow(OpeningTab.spending, ReachKind.diamonds, "消费钻石{1}", PanelId.randomShop);
	/**
	 * The type only chooses the wording here, so this renderer also suits today's ranking of
	 * summons. The same holds for the recharge renderer below.
	 */
	readonly zhaomu_item_render = placeRow(RaceType.summons);
	readonly cose_item_render = placeRow(RaceType.recharge);

	dbcz_item_render(row: Node, _: number, single: OpenServerSChargeList) {
		const { id, needPrice, cnt, maxCnt } = single;
		row.getOrAddComponent(OpeningGoalCom).show({
			...single,
			panelID: PanelId.recharge,
			title: LangManager.getLangArg("今日单笔充值金额{1}元", [needPrice]),
			count: LangManager.getLangArg("每日限购({1}/{2})", [Math.min(cnt, maxCnt), maxCnt]),
			share: cnt / maxCnt,
			claim: () => Msg.CG_OPEN_SERVER_SINGLE_CHARGE_GET(idOf(OpeningTab.singles), id),
		});
	}

	/** Shows the page of the last answer. Until there is one, shows the first page without rows. */
	draw() {
		const { tab = OpeningTab.summons, rows, ends, board } = RaceData.page ?? {};
		const pages = this.display_node.children;
		for (const [i, page] of pages.entries()) page.active = i === tab;
		const list = [this.first_list, this.second_list, this.third_list, this.fourth_list, this.fifth_list][tab];
		list.setRows(rows);
		// The key changes with the tab and with the ranking's type, so switching from today's
		// ranking to the whole event scrolls to the top, but a new answer for the same ranking
		// doesn't. Without an answer it is undefined, so the first answer after that scrolls too.
		const shown = RaceData.page && `${tab} ${board?.type}`;
		if (shown !== this.#shown) list.scrollTo(0, 0.1);
		this.#shown = shown;
		const time = pages[tab].get("time_label", CountdownCom);
		if (ends) time.show(ends, timeLeft);
		else time.stop(RaceData.page && "长期有效");
		// Pages with goals have no board, and their nodes aren't searched for the ranking's
		// buttons.
		if (board) drawBoard(pages[tab], board);
	}
}

function drawBoard(page: Node, board: Board) {
	const isToday = isOfToday(board.type);
	page.getOrAddComponent(RaceBoardCom).show(board);
	page.get("btn_today", ButtonFace).color = isToday ? "gold" : "blue";
	page.get("btn_all", ButtonFace).color = isToday ? "blue" : "gold";
	// The marker takes the horizontal position of the chosen button, so it follows if the buttons
	// are moved in the layout.
	page.get("zmph_tab_on").x = page.get(isToday ? "btn_today" : "btn_all").x;
	page.get("time_display_label", Label).string = LangManager.getLang(
		isToday ? "每日0点结算奖励，邮件发送奖励" : "活动结束时结算奖励，邮件发送奖励",
	);
}
