import { EditBox, Node, View } from "#engine";
import { onReturn } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { toast } from "../Tips/toast";

/** Redeems a gift code. */
export class ActivationCom extends View({ input: EditBox, button: Node }) {
	override onEnable() {
		this.input.string = "";
		onReturn(this.input, this.button);
	}

	redeem() {
		const code = this.input.string.trim();
		if (!code) toast("请输入正确的激活码");
		else Msg.CG_CDK(code);
	}
}
