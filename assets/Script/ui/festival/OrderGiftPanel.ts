/*
 * Keeps a draft of the player's choice and sends it when he saves. Opening fills `#places` from
 * the gift, a click on a row changes one place and redraws all slots, and `onSave` sends the three
 * places in one message. Closing without saving sends nothing, and the next opening starts from
 * the gift again.
 */
import { Button, Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { NdCustomNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { actIdOf } from "../event/hub";
import { GridType } from "../grid/Grid";
import { slotsOf } from "./customSlots";

/** Lets the player choose one item for each slot of a custom gift pack. */
export class OrderGiftPanel extends TipsPanel {
	override preUrl = "Prefab/festival/OrderGiftPre";
	override view = View({ slots: Node, save: Button });
	gift = NdCustomNet.of({});
	/** The number of the chosen item in each slot, from 1; 0 is none. */
	#places: number[] = [];

	override onShow() {
		super.onShow();
		// `findIndex` gives -1 if nothing is chosen, and adding 1 turns that into 0. The second
		// option has index 1 and becomes 2.
		this.#places = slotsOf(this.gift).map(
			({ options, chosen }) => 1 + options.findIndex(({ id }) => id === chosen?.id),
		);
		this.#draw();
	}

	onSave() {
		const [first, second, third] = this.#places;
		Msg.CG_ABS_ND_CUSTOM_CHOSE_ITEM(actIdOf(PanelId.festival, PanelId.customGift), this.gift.id, first, second, third);
		this.close();
	}

	#draw() {
		// A 0 is a slot without an item, so saving waits until each slot has one.
		this.com.save.enabled = !this.#places.includes(0);
		for (const [slot, { options }] of slotsOf(this.gift).entries()) {
			const place = this.com.slots.children[slot];
			place.get("rule", Label).string = LangManager.getLang(options.length === 2 ? "二选一" : "任选一件");
			place.get("options", List).setRows(options, (row, item, i) => {
				row.get("checkmark").active = row.get("tick").active = this.#places[slot] === i + 1;
				row.get("item", ItemRowCom).show([item], (cell) => cell.setType(GridType.GRID_TYPE0));
				row.get("itemName", Label).string = LangManager.getLang(item.name);
				onClick(row, () => {
					this.#places[slot] = i + 1;
					this.#draw();
				});
			});
		}
	}
}
