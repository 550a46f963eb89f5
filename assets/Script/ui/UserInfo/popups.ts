// Pop-ups that open from a player's profile or from the settings.
import { Msg } from "../../net/Msg";
import { CONFIRMED, spend } from "../bag/spend";
import { AccountSwitchPanelCom } from "./AccountSwitchPanelCom";
import { GiftPackExchangePanelCom } from "./GiftPackExchangePanelCom";
import { PlaceData } from "./PlaceData";
import { SettingPopup } from "./SettingPopup";
import { UserInfoChangeBirthdayPanelCom } from "./UserInfoChangeBirthdayPanelCom";
import { UserInfoChangeLocationPanelCom } from "./UserInfoChangeLocationPanelCom";
import { UserInfoChangeNamePanelCom } from "./UserInfoChangeNamePanelCom";
import { UserInfoChangeSexPanelCom } from "./UserInfoChangeSexPanelCom";
import { UserInfoChangeSignaturePanelCom } from "./UserInfoChangeSignaturePanelCom";
import { Field, UserInfoControl } from "./UserInfoControl";
import { UserInfoFeedbackPanelCom } from "./UserInfoFeedbackPanelCom";
import { UserInfoJuBaoPanelCom } from "./UserInfoJuBaoPanelCom";
import { UserInfoSystemSettingPanelCom } from "./UserInfoSystemSettingPanelCom";

export class UserInfoChangeNamePanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoChangeNamePre";
	override view = UserInfoChangeNamePanelCom;
	override flaw = () => !this.com.getName() && "请输入新的名字（限7字）";
	override request = () =>
		this.com.price && spend(this.com.price, () => UserInfoControl.rename(this.com.getName()), CONFIRMED);
}

export class UserInfoChangeSexPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoChangeSexPre";
	override view = UserInfoChangeSexPanelCom;
	override request = () => {
		const { sex } = this.com;
		UserInfoControl.change(Field.sex, `${sex}`, { sex });
	};
}

export class UserInfoChangeBirthdayPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoChangeBirthdayPre";
	override view = UserInfoChangeBirthdayPanelCom;
	override noRefetch = true;
	override request = () => {
		const { price, selectYear: year, selectMonth: month, selectDay: day } = this.com;
		const change = () =>
			UserInfoControl.change(Field.birthday, `${year}-${month}-${day}`, { birthday: { year, month, day } });
		spend(price, change);
	};
}

export class UserInfoChangeLocationPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoChangeLocationPre";
	override view = UserInfoChangeLocationPanelCom;
	override request = () => {
		PlaceData.choose(this.com.province.name, this.com.city);
		this.close();
	};
}

export class UserInfoChangeSignaturePanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoChangeSignaturePre";
	override view = UserInfoChangeSignaturePanelCom;
	override request = () => {
		const { signature } = this.com;
		UserInfoControl.change(Field.signature, signature, { signature });
	};
}

export class UserInfoFeedbackPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoFeedbackPre";
	override view = UserInfoFeedbackPanelCom;
	override flaw = () => [this.com.subject, this.com.text].some((box) => !box.string.trim()) && "请填写标题和内容";
	override request = () => Msg.CG_BUG_REPORT(this.com.kinds.index + 1, this.com.subject.string, this.com.text.string);
}

export class UserInfoJuBaoPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoJuBaoPre";
	override view = UserInfoJuBaoPanelCom;
	override flaw = () => this.com.ticked.length === 0 && "请选择举报原因";
	override request = () => Msg.CG_PLAYER_JUBAO(this.roleuuid, this.userName, this.com.ticked.join());
	roleuuid = "";
	userName = "";

	override onShow() {
		super.onShow();
		this.com.nick.string = this.userName;
	}
}

export class GiftPackExchangePanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/GiftPackExchangePre";
	override view = GiftPackExchangePanelCom;
	override flaw = () => !this.com.code && "请输入正确的激活码";
	override request = () => Msg.CG_CDK(this.com.code);
}

export class AccountSwitchPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/AccountSwitchPre";
	override view = AccountSwitchPanelCom;
	override request = () => this.com.logOut();
}

export class UserInfoSystemSettingPanel extends SettingPopup {
	override preUrl = "Prefab/UserInfo/UserInfoSystemSettingPre";
	override view = UserInfoSystemSettingPanelCom;
}
