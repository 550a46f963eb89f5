import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";

/** `scrollToChosen` scrolls to the row that is this many places before the chosen one. */
const ABOVE = 2;

/** A scrolling list of which one row is chosen. */
export class ChoiceListCom extends View({ list: List }) {
	#place = 0;

	show<Item>(items: readonly Item[], chosen: Item, textOf: (item: Item) => string, choose: (item: Item) => void) {
		this.#place = items.indexOf(chosen);
		this.list.setRows(items, (row, item) => {
			row.get("label", Label).string = textOf(item);
			row.get("checkmark").active = item === chosen;
			onClick(row, () => choose(item));
		});
	}

	scrollToChosen() {
		this.list.scrollTo(this.#place - ABOVE);
	}
}
