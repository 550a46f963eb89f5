/*
 * Draws one goal with its title, progress, rewards and the button that fits its state. `show`
 * keeps the goal, so that the two button handlers can later use its target screen and its claim.
 * Before the first `show`, both handlers do nothing.
 */
import { Label, Node, ProgressBar, View } from "#engine";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { linkButton } from "../comPrefab/linkButton";
import { leaveFor } from "../event/leaveFor";
import { goalOf } from "../kit/GoalRules";

interface OpeningGoal {
	state: number;
	items: ItemData[];
	title: string;
	/** The text on the progress bar. */
	count: string;
	share: number;
	/** The screen where the player can work towards the goal. */
	panelID: number;
	claim(): void;
}

export class OpeningGoalCom extends View({
	checkmark: Node,
	title: Label,
	progress: ProgressBar,
	items: ItemRowCom,
	btn_node: Node,
}) {
	#goal?: OpeningGoal;

	show(goal: OpeningGoal) {
		const { isReached, isClaimed } = goalOf(goal.state);
		this.#goal = goal;
		this.checkmark.active = isReached && !isClaimed;
		this.title.string = goal.title;
		for (const label of this.progress.node.getComponentsInChildren(Label)) label.string = goal.count;
		// The share may exceed 1: 15 of 10 gives 1.5, which is drawn as a full bar.
		this.progress.progress = Math.min(1, goal.share);
		this.items.show(goal.items, (cell) => (cell.grey = isClaimed));
		// The order of the button nodes must match the state numbers: state 0 shows the first
		// child, state 1 the second.
		for (const [state, button] of this.btn_node.children.entries()) button.active = state === goal.state;
		linkButton(this.btn_node.get("go"), goal.panelID);
	}

	onGo() {
		if (this.#goal) leaveFor("ZVkaifuPanel", this.#goal.panelID);
	}

	onClaim() {
		this.#goal?.claim();
	}
}
