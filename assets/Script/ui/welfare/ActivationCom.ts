import { EditBox, View } from "#engine";
import { DoubleTap } from "../../core/DoubleTap";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { CenterBroadcast } from "../Tips/CenterBroadcast";

/** Takes a gift code. */
export class ActivationCom extends View({ input: EditBox }) {
	readonly #doubleTap = new DoubleTap();

	override onEnable() {
		this.input.string = "";
		this.listen(this.input.node, "editing-return", () => this.redeem());
	}

	redeem() {
		const code = this.input.string.trim();
		if (!code) CenterBroadcast.show(LangManager.getLang("请输入正确的激活码"));
		else if (!this.#doubleTap.isSecond()) Msg.CG_CDK(code);
	}
}
