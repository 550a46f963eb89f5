/*
 * Draws the pop-up that `BlindBoxData.popup` describes, and redraws it whenever the store changes.
 * This view keeps no state of its own: a touch on the shade empties the pop-up in the store, and
 * the redraw that follows hides everything.
 */
import { Label, Node, ProgressBar, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import type { MangHeCjNet, MangHeItemRareNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { barFill } from "../kit/GoalRules";
import { BlindBoxData } from "./BlindBoxData";

function drawChance(cell: Node, { item, rare }: MangHeItemRareNet) {
	cell.get("prize", ItemRowCom).show([item]);
	cell.get("chance", Label).string = NumberText.toPercent(rare);
}

/** The windows with the milestones and the odds. A touch outside closes them. */
export class BlindBoxPopupsCom extends View({
	shade: Node,
	hint: Node,
	nodeRewardDetails: Node,
	progress: ProgressBar,
	stops: List,
	nodeGailvDetails: Node,
	gridList: List,
}) {
	override onEnable() {
		this.listen(this.shade, "touchend", () => BlindBoxData.showPopup());
		this.watch(BlindBoxData.changed, () => this.#draw());
	}

	/**
	 * The test is whether a list exists, not whether it has entries, so an empty list still opens
	 * its window.
	 */
	#draw() {
		const { draws = 0, milestones, odds } = BlindBoxData.popup;
		this.shade.active = this.hint.active = !!(milestones ?? odds);
		this.nodeRewardDetails.active = !!milestones;
		this.nodeGailvDetails.active = !!odds;
		if (odds) this.gridList.setRows(odds, drawChance);
		if (milestones) this.#drawMilestones(draws, milestones);
	}

	#drawMilestones(draws: number, milestones: MangHeCjNet[]) {
		const needs = milestones.map(({ need }) => need);
		this.progress.progress = barFill(draws, needs);
		this.stops.columns = milestones.length;
		this.stops.setRows(milestones, (stop, { need, item }, i) => {
			// Only the stop that the player is heading for shows the progress. With needs of 10,
			// 30 and 50 and 21 draws, the second stop reads 21/30 and the third just 50. With
			// exactly 10 draws, no stop is under way. The first stop is compared with 0.
			const isUnderWay = draws < need && draws > (needs[i - 1] ?? 0);
			stop.get("prize", ItemRowCom).show([item], (cell) => (cell.grey = need <= draws));
			stop.get("need", Label).string = isUnderWay
				? LangManager.getLangArg("{1}/{2}抽", [draws, need])
				: LangManager.getLangArg("{1}抽", [need]);
			// The last stop has no notch, because it is the end of the bar.
			stop.get("notch").active = i < milestones.length - 1;
		});
	}
}
