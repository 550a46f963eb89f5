import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { linkButton } from "../comPrefab/linkButton";
import { NoticePanel } from "../component/NoticePanel";
import { TipsPanel } from "../component/TipsPanel";
import { TaskData } from "./TaskData";
import { eventPicture, weekdayName } from "./week";

/** Tells the player which daily task he has just finished. */
export class TaskCompletionTipsPanel extends NoticePanel {
	override preUrl = "Prefab/tasks/TaskCompletionTipsPre";
}

/** Shows the contents of a box that can't be claimed now. */
export class ActiveRewardPreviewPanel extends TipsPanel {
	override preUrl = "Prefab/tasks/ActiveRewardPreviewPre";
	override view = View({ items: ItemRowCom, received: Node, notYet: Node });
	itemList: readonly ItemData[] = [];
	receiveStatu = false;

	override onShow() {
		super.onShow();
		this.com.items.show(this.itemList);
		this.com.received.active = this.receiveStatu;
		this.com.notYet.active = !this.receiveStatu;
	}
}

/** The details of an event in the calendar. */
export class ActivityDetailsPanel extends TipsPanel {
	override preUrl = "Prefab/tasks/ActivityDetailsPre";
	override view = View({
		title: Label,
		picture: Sprite,
		days: Label,
		time: Label,
		about: Label,
		items: ItemRowCom,
		btnGo: Node,
	});
	#panelID = 0;

	override onShow() {
		super.onShow();
		const { com } = this;
		const { details, week = [] } = TaskData;
		if (!details) return this.close();
		const { id, time, about, items, panelID } = details;
		const days = week.flatMap((day) => day.acts.filter((act) => act.id === id).map(({ name }) => ({ ...day, name })));
		this.#panelID = panelID;
		com.title.string = LangManager.getLang(days.at(0)?.name ?? "");
		com.picture.path = eventPicture(id);
		com.days.string = days.map((day) => weekdayName(day.week)).join(" ");
		com.time.string = time;
		com.about.string = about;
		com.items.show(items, (cell) => (cell.isShowCount = false));
		this.watch(RoleSystemDefiine.changed, () => linkButton(com.btnGo, panelID));
	}

	go() {
		if (!PanelManager.mayOpen(this.#panelID)) return;
		this.close();
		PanelManager.open(this.#panelID);
	}
}
