import { LangManager } from "../../manager/LangManager";
import { client } from "../client";
import { host } from "../host";
import { roleFields } from "../roleReport";
import { sdkTransfer } from "./BaseSdkTransfer";

/**
 * The adapter for a mini-game or quick-game container. Its launcher adds a global object of this name with the function
 * `pay(purchase, role)`.
 */
const container = (name: string) =>
	sdkTransfer({
		order(purchase) {
			if (!host(`${name}.pay`, purchase, roleFields())) client.toast(LangManager.getLang("暂未开放充值"));
		},
	});

export const WechatSdkTransfer = container("MiniGameContainer");
export const OppoMiniSdkTransfer = container("OppoContainer");
export const XiaoMiQuickSdkTransfer = container("XiaoMiContainer");
export const HuaWeiQuickSdkTransfer = container("HuaWeiContainer");
