import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { TipsPanel } from "../component/TipsPanel";

/** Tells the player how to reach the platform's customer service, and shows the role id that it needs. */
export class PlatformVipKefuPanel extends TipsPanel {
	override preUrl = "Prefab/qq/VipKefuPre";
	override view = View({ text: Label, identity: Label });
	protected readonly text = LangManager.getLang("请在平台的客服中心联系您的专属客服，并告知下面的角色ID。");

	override onShow() {
		super.onShow();
		this.com.text.string = this.text;
		this.com.identity.string = LangManager.getLangArg("ID:{1}", [Hero.identity]);
	}
}

export class PlatformQQVipKefuPanel extends PlatformVipKefuPanel {
	protected override readonly text = LangManager.getLang("请在QQ小游戏的菜单中联系客服，并告知下面的角色ID。");
}
