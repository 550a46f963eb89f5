/*
 * Lets the player tick qualities, shows the number of pieces of each quality and the gold for the
 * ticked ones, and sells them after `partWith` has let the sale through. Everything is computed
 * from the checkboxes and `EquipData.pieces` when needed, so no separate selection has to be kept
 * up to date.
 */
import { Button, Label, Toggle, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { TipsPanel } from "../component/TipsPanel";
import { EquipData } from "./EquipData";
import { partWith } from "./partWith";

const WHITE = 1;

/** Sells all equipment in the bag that has one of the chosen qualities. */
export class BagSellEquipPanel extends TipsPanel {
	override preUrl = "Prefab/BagPanel/BagSellEquipPre";
	override view = View({ qualities: [Toggle], txtGold: Label, btnSell: Button });

	override onShow() {
		super.onShow();
		// The quality is the place of the box plus 1, so only the first box is ticked at each
		// opening.
		for (const [place, box] of this.com.qualities.entries()) box.isChecked = place + 1 === WHITE;
		this.watch(EquipData.changed, () => this.showTotal());
	}

	/**
	 * With the first and the third box ticked, this is [1, 3].
	 */
	get #rares() {
		return this.com.qualities.flatMap((box, place) => (box.isChecked ? place + 1 : []));
	}

	get #chosen() {
		const rares = this.#rares;
		return [...EquipData.pieces.values()].filter(({ rare }) => rares.includes(rare));
	}

	showTotal() {
		const { qualities, txtGold, btnSell } = this.com;
		const pieces = [...EquipData.pieces.values()];
		for (const [place, { node }] of qualities.entries()) {
			const { length } = pieces.filter(({ rare }) => rare === place + 1);
			node.get("pieces", Label).string = LangManager.getLangArg("{1}件", [length]);
		}
		const sold = this.#chosen;
		txtGold.string = NumberText.numberFix(sold.reduce((sum, { price }) => sum + price, 0));
		btnSell.enabled = sold.length > 0;
	}

	sell() {
		// Read the qualities once, so that the message names those that were ticked when the sale
		// began. It contains qualities, not single pieces.
		const rares = this.#rares;
		partWith(this.#chosen, "其中有{1}件紫色或更高品质的装备，确定出售吗？", () => {
			Msg.CG_BAG_EQUIP_SELL_QUALITY(rares.join(","));
			this.close();
		});
	}
}
