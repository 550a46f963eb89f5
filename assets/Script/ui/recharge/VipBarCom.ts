import { Label, Node, ProgressBar, RichText, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { VIPManager } from "../../manager/VIPManager";
import { colors } from "../kit/styles";
import { vipWord } from "./RechargeDefine";

const stressed = (text: string | number) => `<color=${colors.hi}>${text}</color>`;

/** The player's VIP level, and how much is missing for the next one. */
export class VipBarCom extends View({
	vipLabel: Label,
	rise: Node,
	tipLabel: RichText,
	tipLabel1: RichText,
	vipExpProgressBar: ProgressBar,
	vipExpLabel: Label,
}) {
	override onEnable() {
		this.watch(VIPManager.changed, () => this.updateVip());
	}

	updateVip() {
		const { vipLv, maxLv, curExp, nextExp } = VIPManager;
		const canRise = vipLv < maxLv;
		this.vipLabel.string = vipWord() + vipLv;
		this.rise.active = canRise;
		this.tipLabel.string = LangManager.getLangArg("再充值{1}", [stressed(nextExp - curExp)]);
		this.tipLabel1.string = LangManager.getLangArg("即可成为{1}", [stressed(vipWord() + (vipLv + 1))]);
		this.vipExpProgressBar.progress = canRise ? curExp / nextExp : 1;
		this.vipExpLabel.string = `${curExp}/${canRise ? nextExp : "MAX"}`;
	}
}
