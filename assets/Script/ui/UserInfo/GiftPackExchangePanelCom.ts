import { EditBox, Node, View } from "#engine";
import { onReturn } from "../../comCom/rows";

export class GiftPackExchangePanelCom extends View({ input: EditBox, redeem: Node }) {
	get code() {
		return this.input.string.trim();
	}

	override onEnable() {
		this.input.string = "";
		onReturn(this.input, this.redeem);
	}
}
