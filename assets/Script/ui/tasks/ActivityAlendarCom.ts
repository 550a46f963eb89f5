import { Label, Node, Sprite, View } from "#engine";
import { fillPlaces, onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { ActGroup, WeekActGroup } from "../../net/NetData";
import { TaskData } from "./TaskData";
import { doubleDays, eventPicture, weekdayName, weekdayNow } from "./week";

function drawEvent(node: Node, { id, name }: ActGroup) {
	node.get("picture", Sprite).path = eventPicture(id);
	node.get("eventName", Label).string = LangManager.getLang(name);
	onClick(node, () => PanelManager.showOnAnswer("ActivityDetailsPanel", () => Msg.CG_ACTTIMETABLE_ACT(id)));
}

function drawDay(leaf: Node, { week, acts }: WeekActGroup) {
	leaf.get("weekday", Label).string = weekdayName(week);
	leaf.get("today").active = leaf.get("light").active = week === weekdayNow();
	leaf.get("double").active = doubleDays().some(({ doubleDay }) => doubleDay === week);
	fillPlaces(leaf.get("events").children, acts, drawEvent);
}

/** The calendar of the week's events. */
export class ActivityAlendarCom extends View({ days: Node }) {
	override onEnable() {
		for (const { changed } of [TaskData, RoleSystemDefiine]) this.watch(changed, this.#draw);
	}

	readonly #draw = () => {
		for (const [i, leaf] of this.days.children.entries()) {
			const day = TaskData.week?.find(({ week }) => week === i + 1);
			if (day) drawDay(leaf, day);
		}
	};
}
