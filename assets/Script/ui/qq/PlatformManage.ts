import { Global } from "../../Global";

/** The state of the QQ platforms. */
export const PlatformManage = {
	/** 1 if the game runs in the QQ game hall. */
	QQ_PLATFROM_ZUAN: 0,
	/** The arguments for the VIP dialogs of the game hall. */
	QQ_DATA: { appid: "" as string | undefined, close_cb() {}, service_type: 0, duration: "" },
	/** Whether the host page has enabled the VIP service. Only the platform "9377" uses this. */
	get isShowsuperVipBtn() {
		return !!Global.GLOBAL_SUPER_VIP;
	},

	enterGameHall(appid?: string) {
		PlatformManage.QQ_PLATFROM_ZUAN = 1;
		Object.assign(PlatformManage.QQ_DATA, { appid, service_type: 3 });
	},
};
