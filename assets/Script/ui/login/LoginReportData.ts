import { store } from "../../core/Store";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { ServerListData } from "./ServerListData";

/** Reports an account's login only once, however often the client reconnects. */
export const LoginReportData = store(() => ({
	hasEntered: false,
	isRoleReported: false,

	/**
	 * Call it at each entry into the town, and when a new role has got its name, because the platform must not get a
	 * role without one.
	 */
	report() {
		if (!this.isRoleReported && Hero.roleBase.name) {
			this.isRoleReported = true;
			ChannelSdk.reportRoleLogin();
		}
		if (this.hasEntered) return;
		this.hasEntered = true;
		ChannelSdk.onlineTimeupdata();
		ServerListData.reportLogin();
	},
}));
