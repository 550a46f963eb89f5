import { Component } from "#engine";
import { ChannelSdk } from "../../sdk/ChannelSdk";

export class AccountSwitchPanelCom extends Component {
	logOut() {
		ChannelSdk.logout();
		location.reload();
	}
}
