import { TipsPanel } from "../component/TipsPanel";
import { type About, UserInfoTipsPanelCom } from "./UserInfoTipsPanelCom";

/** Describes the title or the guild of another player. */
export class UserInfoTipsPanel extends TipsPanel {
	override preUrl = "Prefab/UserInfo/UserInfoTipsPre";
	override view = UserInfoTipsPanelCom;
	about: About = {};

	override onShow() {
		super.onShow();
		this.com.show(this.about, () => this.close());
	}
}
