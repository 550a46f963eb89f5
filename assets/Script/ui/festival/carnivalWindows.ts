/*
 * Lists the carnival's tasks and shows its boxes, all from the answer that `carnival` reads.
 * `rowsOf` turns tasks into rows that carry their own claim, and `PageData.changed` is the signal
 * for a redraw. Tasks and boxes are claimed through the same message, so the kind must fit the
 * list that the id comes from.
 */
import { Label, View } from "#engine";
import { CarnivalKind } from "../../configs/EventDefine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { NdTaskNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { actIdOf } from "../event/hub";
import { PageData } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { carnival } from "./festivalPages";

const claim = (kind: number, id: number) =>
	Msg.CG_ABS_ND_DRUM_GET(kind, id, actIdOf(PanelId.festival, PanelId.carnival));

/**
 * The result is undefined, not an empty list, while there are no tasks to read. `map` makes a new
 * array, so sorting it leaves the stored answer in its order.
 */
const rowsOf = (kind: number, tasks?: readonly NdTaskNet[]) =>
	tasks
		?.map(({ id, state, desc, nowCnt, needCnt, item, panelID }) => ({
			...goalOf(state, nowCnt, needCnt),
			text: desc,
			progress: nowCnt,
			need: needCnt,
			items: item,
			panelID,
			claim: () => claim(kind, id),
		}))
		.sort(claimableFirst);

/** The daily tasks of the carnival event. */
export class GuoqingTaskPrePanel extends ListPanel<GoalRow> {
	override preUrl = "Prefab/festival/GuoqingTaskPre";
	override changed = PageData.changed;
	draw = GoalRowCom;
	rows = () => rowsOf(CarnivalKind.drum, carnival().daily);
}

/**
 * The weekly tasks, in the same kind of list. The kind and the list are replaced together, because
 * a claim sends both the kind and the id.
 */
export class GuoqingTaskPerPrePanel extends GuoqingTaskPrePanel {
	override preUrl = "Prefab/festival/GuoqingTaskPerPre";
	override rows = () => rowsOf(CarnivalKind.firecracker, carnival().lasting);
}

/** Shows the contents of a box, and claims them. */
export class GuoqingGetGiftPre extends TipsPanel {
	override preUrl = "Prefab/festival/GuoqingGiftPre";
	override view = View({ need: Label, items: ItemRowCom, reward: RewardButtonCom });
	boxId = 0;

	override onShow() {
		super.onShow();
		this.watch(PageData.changed, () => {
			const { boxes, earned } = carnival();
			// Looked up again on each change, so that the state comes from the latest answer. If
			// the box isn't in it, the window keeps what it showed.
			const box = boxes.find(({ id }) => id === this.boxId);
			if (!box) return;
			const goal = goalOf(box.state, earned, box.needCnt);
			// With 12 points earned and 10 needed, the text says 10/10.
			this.com.need.string = LangManager.getLangArg("收集爆竹 {1}/{2}", [Math.min(earned, box.needCnt), box.needCnt]);
			this.com.items.show(box.item, (cell) => (cell.grey = goal.isClaimed));
			this.com.reward.show(goal, { claim: () => this.#take() });
		});
	}

	#take() {
		claim(CarnivalKind.box, this.boxId);
		this.close();
	}
}
