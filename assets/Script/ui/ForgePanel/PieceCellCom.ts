import { Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { ItemData } from "../../net/NetData";
import { showPicture } from "../grid/Cell";
import { GridCom } from "../grid/GridCom";
import { heroHead } from "../grid/GridData";
import { GridLogic } from "../grid/GridLogic";

export interface PickablePiece {
	item: ItemData;
	isPicked: boolean;
	pick(): void;
	/** Whether to show a check box. A picked cell has a frame in any case. */
	isOneOfMany?: boolean;
	/** Whether a tap on the cell opens the item's tip. Then only a tap on the check box picks the piece. */
	opensTip?: boolean;
	hasDot?: boolean;
	/** The id of the hero who wears the piece. */
	wearer?: number;
}

/** A cell of `PieceCellPre`, for lists in which the player picks equipment or runes. */
export class PieceCellCom extends View({ cell: GridCom, toggle: Node, wearer: Node, head: Sprite }) {
	show({ item, isPicked, pick, isOneOfMany = false, opensTip, hasDot = false, wearer }: PickablePiece) {
		const { cell, toggle } = this;
		cell.gridData = GridLogic.create(item);
		cell.showHongdian = hasDot;
		cell.selectedKuang(isPicked);
		toggle.active = isOneOfMany;
		toggle.get("checkmark").active = isPicked;
		this.wearer.active = !!wearer;
		showPicture(this.head, wearer ? heroHead(wearer) : "");
		onClick(toggle, pick);
		onClick(cell.node, opensTip ? () => GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, item) : pick);
	}
}
