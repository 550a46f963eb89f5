import { Label, ProgressBar, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Goal } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";

export interface GoalRow extends Goal {
	text: string;
	progress: number;
	need: number;
	items: readonly (ItemData | HeroSimple)[];
	/** The screen that the "go" button opens. */
	panelID?: number;
	/** Opens the screen in place of `PanelManager.follow`. */
	open?(panelID: number): void;
	/** Replaces the button's text "claim". */
	claimText?: string;
	/** Replaces the button's text "claimed". */
	claimedText?: string;
	/** Replaces the button's text "not yet". */
	notYetText?: string;
	claim(): void;
}

/** A goal with its progress, its rewards, and a button that claims them or opens a screen. */
export class GoalRowCom extends View({
	text: Label,
	progress: ProgressBar,
	count: Label,
	items: ItemRowCom,
	reward: RewardButtonCom,
}) {
	show(goal: GoalRow) {
		const { progress, need, panelID = 0, claim, open = PanelManager.follow } = goal;
		this.text.string = goal.text;
		this.progress.progress = need > 0 ? Math.min(1, progress / need) : 1;
		this.count.string = [progress, need].map(NumberText.numberFix).join("/");
		this.items.show(goal.items, (cell) => (cell.grey = goal.isClaimed));
		const lock = RoleSystemDefiine.lockOn(panelID);
		const go = PanelManager.canOpen(panelID) && !lock ? () => open(panelID) : undefined;
		this.reward.show(
			goal,
			{ claim, go },
			{ claim: goal.claimText, claimed: goal.claimedText, notYet: lock ?? goal.notYetText },
		);
	}
}
