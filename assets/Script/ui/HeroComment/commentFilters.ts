// The content filter for comments. Before it, comments go through the channel's word filter, `sdk/channelFilter.ts`.
import { Global } from "../../Global";
import { HttpUtils, isRecord } from "../../utils/HttpUtils";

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
