import { Label, Node, View } from "#engine";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Goal } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { dayName } from "./eventTexts";

export interface DayCell extends Goal {
	/** The number of the day, from 1. */
	day: number;
	/** Empty while the day's reward isn't known yet. */
	items: readonly ItemData[];
	claim(): void;
	/** Replaces the button's text "claim". */
	claimText?: string;
	/** Replaces the button's text "not yet". */
	notYetText?: string;
	/** Shows the reward of a day that is still to come. */
	preview?(): void;
}

/** A day and its reward. The background is golden while the reward can be claimed. */
export class DayCellCom extends View({
	checkmark: Node,
	title: Label,
	items: ItemRowCom,
	secret: Node,
	reward: RewardButtonCom,
}) {
	show(cell: DayCell) {
		const { day, items, isReached, isClaimed } = cell;
		this.checkmark.active = isReached && !isClaimed;
		this.title.string = dayName(day);
		this.items.show(items, (item) => (item.grey = isClaimed));
		this.secret.active = items.length === 0;
		this.reward.show(cell, cell, { claim: cell.claimText, notYet: cell.notYetText });
	}
}
