import { host } from "../host";
import { roleReport, roleReports } from "../roleReport";
import { sdkTransfer } from "./BaseSdkTransfer";

let afterShare: (() => void) | undefined;

const setShareCallback = (onShared: unknown) => host("setShareBack", onShared);
const getFocusState = (callback: unknown) => host("getFocusState", callback);
const showQrCode = () => host("showCode");
const report = (record: unknown) => record && host("cvgReport", record);

/** The adapter for the web portals and for every edition without its own. It calls functions of the host page. */
export const CorvaGameSdkTransfer = sdkTransfer({
	init: () => setShareCallback(() => afterShare?.()),
	loginError: () => host("loginError"),
	somewhereLogin: () => host("H5API.logout"),
	getRealNameStatus: (callback) => host("H5API.verifyState", callback),

	getFocusState,
	isShowFocusBtn: getFocusState,
	showQrCode,
	clickBtnFocus: showQrCode,

	setShareCallback,
	isShowShareBtn: (callback) => host("openShare", callback),
	share(params) {
		afterShare = params?.shareCallback ?? params?.callbackFunc;
		host("showShare");
	},

	report,
	...roleReports(report),
	reportFirstEnterGame: () => report({ action: "enterCreate" }),
	reportonline_time: (online) => report(roleReport("online_time", { online })),
});
