// A comment passes the channel's word filter, where there is one, and then the content filter.
import { Global } from "../../Global";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Device } from "../../sdk/Device";
import { host, hostOffers } from "../../sdk/host";
import { type Filtered, Q5SdkTransfer } from "../../sdk/sdkTransfer/Q5SdkTransfer";
import { HttpUtils, isRecord } from "../../utils/HttpUtils";

const FREE_TEXT = 2;

/** Where the channel has a filter that its page does not offer, nothing passes. */
export function channelFilter(text: string, passed: (text: string) => void) {
	const { PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE, Q5 } = ChannelSdk;
	const done = ({ msg }: Filtered) => passed(msg);
	const channel = Global.GAME_PLATFORM;
	if ([PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE].some((code) => code === channel)) {
		host("uicFilter", FREE_TEXT, text, done);
	} else if (channel !== Q5) passed(text);
	else if (hostOffers("uicFilter") && !Device.isNative) Q5SdkTransfer.uicFilter(FREE_TEXT, text, done);
	else Q5SdkTransfer.nativeuicFilter(FREE_TEXT, text, done);
}

const isCleaned = (answer: unknown): answer is { data: { msg: string } } =>
	isRecord(answer) && isRecord(answer.data) && typeof answer.data.msg === "string";

export async function contentFilter(text: string) {
	const query = {
		accounttype: 1,
		account: Global.GLOBAL_ACCOUNT,
		gameid: Global.GLOBAL_FILTER_GAME_ID,
		platid: 2,
		world: 1,
		busi_sign: Global.GLOBAL_FILTER_SIGN,
		cmd: 2,
		callbackdata: "test",
		textcategory: 4,
		text,
	};
	return (await HttpUtils.getJson(Global.GLOBAL_FILTER_URL, query, isCleaned)).data.msg;
}
