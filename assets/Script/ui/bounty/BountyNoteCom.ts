/*
 * Fills the part of a bounty's row that describes it. The bounty supplies the texts, while the
 * reward and the double mark come from `BountyData` at the moment of the call, so they stay
 * current only if the row is shown again after a change.
 */
import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { GridType } from "../grid/Grid";
import { type Bounty, BountyData } from "./BountyData";
import { jobOf } from "./BountyRules";

/** The description of a bounty. A tap on its reward lets the player choose another reward. */
export class BountyNoteCom extends View({
	picture: Sprite,
	stars: Node,
	title: Label,
	duration: Node,
	hours: Label,
	swap: Node,
	prize: ItemRowCom,
	double: Node,
}) {
	show({ taskID, name, star, needTime }: Bounty) {
		const prize = BountyData.prizes.get(star);
		this.picture.path = `image/com/bounty/job${jobOf(taskID)}`;
		// With `star` 3, the marks 0 to 2 are active and the rest are hidden.
		for (const [i, mark] of this.stars.children.entries()) mark.active = i < star;
		this.title.string = LangManager.getLang(name);
		this.hours.string = LangManager.getLangArg("{1}小时", [needTime / 3600]);
		// Until the reward for this number of stars is known, an empty row is shown.
		this.prize.show(prize ? [prize] : [], (cell) => cell.setType(GridType.GRID_TYPE0));
		this.double.active = BountyData.doubled.includes(taskID);
		onClick(this.swap, () => PanelManager.show("RewordSelectItemPanel", { star }));
	}
}
