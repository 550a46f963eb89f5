import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Goal } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";

export interface DayCell extends Goal {
	/** From 1. */
	day: number;
	/** Without any, the day's reward is still a secret. */
	items: readonly ItemData[];
	claim(): void;
}

/** A day of a day grid. It is gold while it can be claimed. */
export class DayCellCom extends View({
	checkmark: Node,
	title: Label,
	items: ItemRowCom,
	secret: Node,
	reward: RewardButtonCom,
}) {
	show(cell: DayCell) {
		const { day, items, isReached, isClaimed, claim } = cell;
		this.checkmark.active = isReached && !isClaimed;
		this.title.string = LangManager.getLangArg("第{1}天", [day]);
		this.items.show(items, (item) => (item.grey = isClaimed));
		this.secret.active = items.length === 0;
		this.reward.show(cell, { claim });
	}
}
