/*
 * Lists `BagData.boxItems` in one of two modes. If `opened` is set, the player selects one item
 * and takes it; otherwise the window only informs. Each selection goes through `#choose`, which
 * updates the button, the text and all rows together.
 */
import { Button, Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { Grid, GridType } from "../grid/Grid";
import { BagData, type Price } from "./BagData";

/** Shows what the player can get from a box, or for fragments. From a choice box, he chooses one of the items. */
export class GridBoxPanel extends TipsPanel {
	override preUrl = "Prefab/BagPanel/GridBoxPre";
	override noRefetch = true;
	override view = View({ title: Label, list: List, txtChosen: Label, btnTake: Button });
	/** The choice boxes that are being opened. Null if the window only shows the contents. */
	opened: Price | null = null;
	#chosen?: ItemData;

	override onShow() {
		super.onShow();
		const { title, list, txtChosen, btnTake } = this.com;
		// `opened` must be set before this point, because the title and the button aren't updated
		// when it changes later.
		title.string = this.opened ? LangManager.getLang("自选奖励") : LangManager.getLang("可能获得");
		btnTake.node.active = txtChosen.node.active = !!this.opened;
		// Drops the choice of an earlier opening and draws the rows for the first time.
		this.#choose();
		list.scrollTo(0);
	}

	take() {
		// One choice counts for all opened boxes: with 3 boxes, the count sent is 3.
		if (this.opened && this.#chosen) Msg.CG_BOX_GET_ITEM(this.opened.id, this.#chosen.id, this.opened.cnt);
		this.close();
	}

	#choose(item?: ItemData) {
		const { list, txtChosen, btnTake } = this.com;
		this.#chosen = item;
		btnTake.enabled = !!item;
		txtChosen.string = item
			? LangManager.getLangArg("{1}×{2}", [item.name, this.opened?.cnt ?? 1])
			: LangManager.getLang("请选择一项奖励");
		// Draw all rows, so that the previously chosen one loses its frame and its tick.
		list.setRows(BagData.boxItems, (row, one) => this.#drawRow(row, one));
	}

	#drawRow(row: Node, item: ItemData) {
		const holder = row.get("holder");
		// Reuse the cell of an earlier drawing, or each redraw would add another one to the
		// holder.
		const cell = (holder.children[0] as Grid | undefined) ?? holder.addChild(new Grid().setType(GridType.GRID_TYPE0));
		cell.setData(item).gridCom.selectedKuang(item === this.#chosen);
		row.get("itemName", Label).string = item.name;
		row.get("tick").active = item === this.#chosen;
		onClick(row, () => {
			// In a choice box, the first tap chooses an item and another tap on it opens its
			// details. Without a choice, the first tap opens them.
			if (this.opened && item !== this.#chosen) this.#choose(item);
			else GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, item);
		});
	}
}
