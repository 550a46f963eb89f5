import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { MengxinTask } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { BoxBarCom } from "../event/BoxBarCom";
import { GoalRowCom } from "../event/GoalRowCom";
import { showEnd } from "../event/hub";
import type { Answer } from "../event/PageData";
import { CountdownCom } from "../kit/CountdownCom";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import type { EventEntry } from "../mainpanel/YunyingData";

/** The requests contain a page number. All tasks are on the first page. */
const PAGE = 1;

export class MengXinFuLiCom extends View({ boxes: BoxBarCom, list: List, time: CountdownCom, advice: Node }) {
	show([, tasks, boxes, , points]: Answer<"GC_OA_MENGXIN_QUERY">, entry: EventEntry) {
		showEnd(this.time, entry, { format: TimeText.toDateTwo });
		this.boxes.show(
			points,
			boxes.map(({ id, state, jifen, item }) => ({
				...goalOf(state),
				need: jifen,
				items: item,
				claim: () => Msg.CG_GET_MENGXIN_REACH(PAGE, id),
			})),
		);
		const rows = tasks.map(({ id, state, name, desc, nowCnt, needCnt, item, panelID }) => ({
			...goalOf(state, nowCnt, needCnt),
			text: [desc, name].map((words) => LangManager.getLang(words)).join("  "),
			progress: nowCnt,
			need: needCnt,
			items: item,
			panelID,
			claim: () => Msg.CG_GET_MENGXIN_TASK(PAGE, id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
		const isOpen = ({ state, nowCnt, needCnt, panelID }: MengxinTask) =>
			!goalOf(state, nowCnt, needCnt).isReached && PanelManager.canOpen(panelID);
		this.#advise(tasks.find(isOpen));
	}

	/** Shows an unfinished task, with a button that leads to its screen. Hides the advice if there is no task. */
	#advise(task?: MengxinTask) {
		this.advice.active = !!task;
		if (!task) return;
		this.advice.get("next", Label).string = LangManager.getLang(task.desc);
		onClick(this.advice.get("go"), () => PanelManager.follow(task.panelID));
	}
}
