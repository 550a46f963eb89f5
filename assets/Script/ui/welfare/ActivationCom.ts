import { EditBox, View } from "#engine";
import { Msg } from "../../net/Msg";
import { toast } from "../Tips/toast";

/** Takes a gift code. */
export class ActivationCom extends View({ input: EditBox }) {
	override onEnable() {
		this.input.string = "";
		this.listen(this.input.node, "editing-return", () => this.redeem());
	}

	redeem() {
		const code = this.input.string.trim();
		if (!code) toast("请输入正确的激活码");
		else Msg.CG_CDK(code);
	}
}
