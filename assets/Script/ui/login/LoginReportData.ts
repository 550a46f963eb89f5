import { store } from "../../core/Store";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { ServerListData } from "./ServerListData";

/** Reports a role's login only once, however often the client reconnects. */
export const LoginReportData = store(() => ({
	hasEntered: false,
	isRoleReported: false,

	/**
	 * Call this at each entry into the town, and again when a new role has got its name: a role without a name isn't
	 * reported to the platform.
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
