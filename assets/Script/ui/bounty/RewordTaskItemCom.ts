/*
 * Draws one row of the bounty list and connects its buttons. `ends` decides the state: undefined
 * means not started, time left means in progress, and none left means done. Each state shows its
 * own button: send, hurry or claim. The description is left to `BountyNoteCom`.
 */
import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { heroHead } from "../grid/GridData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { CountdownCom } from "../kit/CountdownCom";
import { type Bounty, BountyData, isDone } from "./BountyData";
import { BountyNoteCom } from "./BountyNoteCom";

/** One bounty in the list: not started, in progress or done. */
export class RewordTaskItemCom extends View({
	note: BountyNoteCom,
	team: Node,
	hint: Label,
	time: CountdownCom,
	stamp: Node,
	send: Node,
	hurry: PriceCom,
	claim: Node,
}) {
	show(bounty: Bounty) {
		const { taskID, ends, heroIndex, zuanshiNeed } = bounty;
		const isUnderWay = !!ends && !isDone(bounty);
		this.note.show(bounty);
		this.send.active = this.hint.node.active = !ends;
		this.claim.active = this.stamp.active = isDone(bounty);
		this.hurry.node.active = this.time.node.active = isUnderWay;
		this.note.duration.active = !ends;
		if (ends) this.time.show(ends);

		// The heads follow the order of `dataArr`, not of `heroIndex`, and a hero missing from
		// `dataArr` gets no head.
		const team = HeroListControl.dataArr.filter(({ index }) => heroIndex.includes(index));
		for (const [i, head] of this.team.children.entries()) {
			head.active = i < team.length;
			// Only active heads have a hero at `i`; beyond the team's length, `team[i]` would be
			// undefined.
			if (head.active) head.get("face", Sprite).path = heroHead(team[i].icon);
		}

		const price = { id: ItemId.diamonds, cnt: zuanshiNeed };
		this.hurry.price = price;
		// The check runs at the tap, not when the row is drawn, so it also catches a refresh that
		// was sent since.
		onClick(this.send, () => BountyData.refreshRequest?.isPending || PanelManager.show("ActivetePanel", { taskID }));
		onClick(this.claim, () => Msg.CG_BARTASK_FINISH_TASK(taskID));
		onClick(this.hurry.node, () =>
			spend(price, () => Msg.CG_BARTASK_QUICK_FINISH(taskID), "是否花费{1}钻石立即完成？"),
		);
	}
}
