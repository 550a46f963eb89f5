import { callAbove, EditBox, View } from "#engine";

export class GiftPackExchangePanelCom extends View({ input: EditBox }) {
	get code() {
		return this.input.string.trim();
	}

	override onEnable() {
		this.input.string = "";
		this.listen(this.input.node, "editing-return", () => callAbove(this.node, "confirm"));
	}
}
