import { EditBox, Label, Node, View } from "#engine";
import { TypedText } from "../../utils/TypedText";
import { MAX_COMMENT } from "../king/KingRules";

const [GREY, RED] = ["#a4a5a9", "#e04a4a"];

export class danmucom extends View({ editbox: EditBox, label_tips: Label, sendBtn: Node }) {
	get isTooLong() {
		return TypedText.stringLength(this.editbox.string) > MAX_COMMENT;
	}

	override onEnable() {
		this.editbox.string = "";
		this.listen(this.editbox.node, "text-changed", this.change_editbox);
		this.change_editbox();
	}

	change_editbox() {
		this.label_tips.string = `${TypedText.stringLength(this.editbox.string)}/${MAX_COMMENT}`;
		this.label_tips.color = this.isTooLong ? RED : GREY;
	}
}
