/*
 * Requests the rewards for one number of stars when it opens, then rebuilds its cards on each
 * change of `BountyData`. Choosing a card only sends a message; the checkmark moves once
 * `BountyData.prizes` has the new reward and `changed` is emitted.
 */
import { Button, Label, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { BountyData } from "./BountyData";

/** Lets the player choose one reward for all bounties with `star` stars. */
export class RewordSelectItemPanel extends TipsPanel {
	override preUrl = "Prefab/bounty/RewordSelectItemPre";
	override view = View({ about: Label, choices: List });
	star = 1;

	override onShow() {
		super.onShow();
		const { star, com } = this;
		Msg.CG_BARTASK_REWARD_QUERY(star);
		com.choices.scrollTo(0);
		com.about.string = LangManager.getLangArg("所有{1}星悬赏都会给你选中的奖励", [star]);
		this.watch(BountyData.changed, () => {
			com.choices.setRows(BountyData.choices.get(star), (card, item) => {
				// While no reward is known for `star`, the right side is undefined, so no card is
				// marked and each one keeps its button.
				const isChosen = item.id === BountyData.prizes.get(star)?.id;
				card.get("item", ItemRowCom).show([item]);
				card.get("itemName", Label).string = LangManager.getLang(item.name);
				card.get("checkmark").active = card.get("chosen").active = isChosen;
				card.get("choose", Button).node.active = !isChosen;
				onClick(card.get("choose"), () => Msg.CG_BARTASK_CHOOSE_REWARD(item.id, star));
			});
		});
	}
}
