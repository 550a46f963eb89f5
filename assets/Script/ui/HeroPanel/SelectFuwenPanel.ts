/*
 * Lists the runes from `FuwenData` as rows whose action puts the rune into one slot of the shown
 * hero. Callers go through `show`, which stores the slot before opening, because `rows` needs it
 * to find the worn rune and to address the request.
 */
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { FuwenData } from "../bag/FuwenData";
import { ListPanel } from "../component/ListPanel";
import { HeroControl, HeroRequests } from "./HeroControl";
import { type HeroEquipItem, HeroEquipItemCom } from "./HeroEquipItemCom";

/** The bag's runes, for one slot of the shown hero. The window closes once the server has confirmed the choice. */
export class SelectFuwenPanel extends ListPanel<HeroEquipItem> {
	override preUrl = "Prefab/HeroPanel/SelectFuwenPre";
	override changed = FuwenData.changed;
	draw = HeroEquipItemCom;
	slot = 1;

	override onfrist() {
		onClick(this.ui.get("btnGet"), () => PanelManager.showOnAnswer("ToobtainWayPanel", Msg.CG_FUWEN_GET_WAY_QUERY));
	}

	show(slot: number) {
		this.slot = slot;
		this.open();
	}

	rows() {
		// Undefined if the slot is empty. Each row gets the same worn rune.
		const worn = HeroControl.fuwens.find(({ pos }) => pos === this.slot)?.fuwen;
		return FuwenData.getDatasByType().map((piece) => ({
			piece,
			worn,
			act: () => HeroRequests.CG_FUWEN_PUTON(this.slot, piece.index),
		}));
	}

	override redraw() {
		super.redraw();
		// The way to obtain runes is offered only while the player has none.
		this.ui.get("btnGet").active = FuwenData.pieces.size === 0;
	}
}
