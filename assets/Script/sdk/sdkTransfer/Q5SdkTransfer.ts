import { Editions } from "../../configs/Editions";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { HttpUtils, isRecord, type Query } from "../../utils/HttpUtils";
import { client } from "../client";
import { Device } from "../Device";
import { host } from "../host";
import type { Purchase } from "../ISdkTransfer";
import { orderOnce } from "../orderOnce";
import { roleFields, roleReports } from "../roleReport";
import { sdkTransfer } from "./BaseSdkTransfer";

export interface Filtered {
	/** 0 if the text may be used, 1 if it contains forbidden words. */
	ret: number;
	msg: string;
}

/**
 * 1 for guild names, 2 for other texts, such as chat messages. A guild's notice is 1 for `uicFilter`, and 2 for
 * `nativeuicFilter`.
 */
type TextKind = 1 | 2;

export const requestQ5 = <Answer>(service: string, query: Query, isAnswer: (answer: unknown) => answer is Answer) =>
	HttpUtils.getJson(`${Editions.q5.services}/zorv7/${service}.php`, query, isAnswer);

const isFiltered = (answer: unknown): answer is Filtered => isRecord(answer) && typeof answer.msg === "string";
const isOrder = (answer: unknown): answer is Record<string, unknown> => isRecord(answer) && "game_orderid" in answer;

const showError = (text: string) => (error: unknown) => {
	console.warn(error);
	client.toast(text);
};

async function placeOrder(item: Purchase) {
	const role = Hero.roleBase;
	const query = {
		game_area: Global.GLOBAL_SERVER_ID,
		game_level: role.lv,
		game_price: item.cost,
		game_role_id: role.uuid,
		game_role_name: role.name,
		game_guid: Global.q5guid,
		subject: item.name,
		extends_info_data: `${Device.system}|${item.buyID}`,
	};
	const order = await requestQ5("orderInfo", query, isOrder);
	const payment = {
		action: "pay",
		order_id: order.game_orderid,
		zorvane_sign: order.game_sign,
		...roleFields(),
		srvid: String(Global.GLOBAL_SERVER_ID),
		goods_id: item.buyID,
		subject: item.name,
		guid: Global.q5guid,
		price: item.cost,
		notify_id: String(order.notify_id),
		extends_info_data: String(order.extends_info_data),
	};
	Device.callShell("pay", JSON.stringify(payment));
}

const logout = () => Device.callShell("logout");

/**
 * The adapter for the Q5 platform. Its native shell handles login and payment, and its services sign orders and filter
 * texts.
 */
export const Q5SdkTransfer = sdkTransfer({
	logout,
	somewhereLogin: logout,
	...roleReports((record) => Device.callShell("uploadRole", JSON.stringify({ ...record, guid: Global.q5guid }))),
	pay(item) {
		const failed = showError(LangManager.getLang("订单创建失败，请稍后再试"));
		orderOnce(item.buyID, () => placeOrder(item).catch(failed));
	},

	sendSdkShop: () => Device.callShell("showMail"),

	uicFilter(kind: TextKind, text: string, callback: (result: Filtered) => void) {
		if (!Device.isNative) host("uicFilter", kind, text, Device.system, callback);
	},

	/** If the service fails, calls `callback` without a result, so that the player can try again at once. */
	nativeuicFilter(kind: TextKind, text: string, callback?: (result?: Filtered) => void) {
		if (!Device.isMobile) return callback?.({ ret: 0, msg: text });
		const query = { openId: Global.q5guid, type: kind, text, platform: Device.system };
		const failed = showError(LangManager.getLang("内容校验失败，请稍后再试"));
		requestQ5("filterMessage", query, isFiltered)
			.catch(failed)
			.then((result) => callback?.(result || undefined));
	},
});
