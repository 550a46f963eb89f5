/*
 * Connects server messages with the platform's SDK: it reports online time, opens the purchase
 * dialog and logs analytics records.
 */
import { Editions } from "../../configs/Editions";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { analyticsRecords } from "../../sdk/analytics";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { client } from "../../sdk/client";
import { host } from "../../sdk/host";
import type { Handlers } from "../MsgHandler";

// Ignores the result of a purchase, because the goods arrive in messages of the game server.
const ignore = () => {};

export const PlatformHandler: Handlers = {
	// The value arrives in seconds. For 7200, the log shows 120 minutes and the SDK receives 2
	// hours.
	GC_ONLINETIME_REPORT(seconds) {
		Hero.onlineTime = seconds;
		console.log(`在线时长(分钟):${seconds / 60}`);
		ChannelSdk.reportonline_time(seconds / 3600);
	},

	GC_BUY_TOKEN(_, param) {
		ChannelSdk.tokenReceived();
		const box = { sandbox: Global.GLOBAL_SANDBOX, param, title: Editions.gameTitle };
		// If the host doesn't open the purchase, the player is told that recharging isn't
		// available yet.
		const opened = host("onBuy", { ...box, onSuccess: ignore, onError: ignore, onClose: ignore });
		if (!opened) client.toast(LangManager.getLang("暂未开放充值"));
	},

	GC_DUDI_REPORT(...report) {
		// One report can yield several records, which are logged one by one.
		for (const record of analyticsRecords(...report)) ChannelSdk.logEvent(record);
	},
};
