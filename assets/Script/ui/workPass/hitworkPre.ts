import { WorkTaskKind } from "../../configs/ActivityType";
import { ItemId } from "../../configs/ItemId";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { hitworkCom } from "./hitworkCom";
import { WorkData } from "./WorkData";

const ALL_LEVELS = 0;

const tabs = () =>
	Object.values(WorkTaskKind).map((id, i) => ({
		id,
		dot: WorkData.taskReds[i] > 0,
		request: () => Msg.CG_HERO_GROWUP_TASK_QUERY(id),
	}));

/** The work pass: tasks give points, points raise the level, and each level has a free and a paid reward. */
export class hitworkPre extends Panel {
	override preUrl = "Prefab/workPass/hitworkPre";
	override view = hitworkCom;
	override hides: Fixture[] = ["head", "bar", "money"];

	override onShow() {
		super.onShow();
		const { com } = this;
		com.tabs.open(this, { tabs, changed: [WorkData.changed], draw: ({ id }) => com.drawTasks(id) });
		this.watch(WorkData.changed, () => com.drawLevels());
		com.bringWageIntoSight();
	}

	claimAll() {
		Msg.CG_HERO_GROWUP_LV_GET(ALL_LEVELS);
	}

	buyPoints() {
		PanelManager.showOnAnswer("itembuyPre", () => Msg.CG_ITEM_BUY_QUERY(ItemId.workPoints));
	}

	openContract() {
		PanelManager.showOnAnswer("buyworkpre", Msg.CG_HERO_GROWUP_KING_QUERY);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_41);
	}
}
