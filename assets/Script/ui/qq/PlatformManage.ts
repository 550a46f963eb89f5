import { Global } from "../../Global";

/** Settings of the QQ game hall and of the platform "9377". */
export const PlatformManage = {
	/** 1 if the game runs in the QQ game hall. */
	QQ_PLATFROM_ZUAN: 0,
	/** The arguments for the host page's function `openVipService`. */
	QQ_DATA: { appid: "" as string | undefined, close_cb() {}, service_type: 0, duration: "" },
	/** Whether the host page offers customer service for VIP players. Only the platform "9377" uses this. */
	get isShowsuperVipBtn() {
		return !!Global.GLOBAL_SUPER_VIP;
	},

	enterGameHall(appid?: string) {
		PlatformManage.QQ_PLATFROM_ZUAN = 1;
		Object.assign(PlatformManage.QQ_DATA, { appid, service_type: 3 });
	},
};
