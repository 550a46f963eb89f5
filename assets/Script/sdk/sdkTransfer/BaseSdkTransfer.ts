import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { Debug } from "../../utils/Debug";
import { client } from "../client";
import { Device } from "../Device";
import { host } from "../host";
import { type ChannelHooks, channelHooks, type ISdkTransfer } from "../ISdkTransfer";
import { payQuery } from "../payQuery";

const idleHooks = Object.fromEntries(channelHooks.map((name) => [name, () => {}])) as unknown as ChannelHooks;
const loadedScripts = new Set<string>();

/** The base of all adapters. Each adapter overrides parts of it. */
const BaseSdkTransfer: ISdkTransfer = {
	...idleHooks,
	isShowBeforeEnterGamePanel: false,
	isShowSwitchAccountBtn: false,
	isHidePay: false,
	loadingBgUrl: "res/assets/ui/loading/bg.jpg",

	get isIos() {
		return Device.isIos;
	},
	get isIphoneX() {
		return Device.isIos && screen.width === 375 && screen.height === 812;
	},
	get isMobile() {
		return Device.isMobile;
	},
	get isNativeIos() {
		return Device.isNative && Device.isIos;
	},
	get isNativeAndroid() {
		return Device.isNative && Device.isAndroid;
	},

	checkHasLoadJavaScript: (address) => loadedScripts.has(address),

	loadJavaScript(address, callback, thisArg) {
		const script = document.createElement("script");
		script.type = "text/javascript";
		script.src = `${address}?r=${Date.now()}`;
		script.onload = () => {
			loadedScripts.add(address);
			callback.call(thisArg);
		};
		document.body.append(script);
	},

	order(order) {
		if (!order || !("item" in order)) return;
		const { id, cnt, cost } = order.item;
		if (Global.GLOBAL_IP?.includes("127.0.0.1")) {
			client.toast(`Please use GM: ${id > 10 ? "buy" : "charge"} ${id}`);
			return;
		}
		const query = payQuery({ buyID: id, name: order.goodsname, cost }, cnt, { serverName: "", username: undefined });
		host("loadPayPage", query, false, false);
	},

	pay(item, count = 1) {
		const opened = host("loadPayPage", payQuery(item, count, { sid: Global.GLOBAL_SERVER_INDEX }));
		if (!opened && Debug.isDebug) client.toast(LangManager.getLang("请使用gm指令充值 buy ") + item.buyID);
	},
};

/** Creates an adapter from a channel's own operations. `BaseSdkTransfer` provides all others. */
export const sdkTransfer = <Own extends Partial<ISdkTransfer>>(own: Own): ISdkTransfer & Own =>
	Object.setPrototypeOf(own, BaseSdkTransfer);
