import { Editions } from "../configs/Editions";
import { retryUntilDone } from "../core/retryDialog";
import { Global } from "../Global";
import { LangManager } from "../manager/LangManager";
import { isRecord } from "../utils/HttpUtils";
import { Device } from "./Device";
import { page } from "./host";
import { requestQ5 } from "./sdkTransfer/Q5SdkTransfer";

const isLogin = (answer: unknown): answer is Record<string, unknown> =>
	isRecord(answer) && !!answer.guid && typeof answer.guid !== "object";

/**
 * Creates `page.Global`, the settings, from the JSON text of a native shell's login. In a browser, the host page sets
 * them. Returns the login token.
 */
export function takeShellLogin(text: string) {
	const { channel_num, token } = JSON.parse(text);
	page.Global = {
		GLOBAL_REGION: "CN",
		GLOBAL_LANG: "cn",
		GLOBAL_PF: "q5",
		GAME_PLATFORM: "q5",
		channel_num,
		GLOBAL_PLATEFORM: true,
		GLOBAL_ALL_SERVER_LIST: Editions.q5.serverList,
		GLOBAL_LAST_SERVER_LIST: Editions.q5.serverList,
		GLOBAL_NOTICE_QUERY: Editions.q5.notice,
	};
	Global.token = token;
	return String(token);
}

/**
 * Asks the platform which player the token belongs to, and completes the settings with the answer, unless `login`
 * aborts before.
 */
export async function checkToken(token: string, login: AbortSignal) {
	const ask = () => requestQ5("tokenAuth", { token, platform: Device.system, v: 0 }, isLogin);
	const answer = await retryUntilDone(LangManager.getLang("登录验证失败，请检查网络后重试。"), ask, login);
	const settings = isRecord(page.Global) ? page.Global : {};
	page.Global = Object.assign(settings, {
		GLOBAL_RESOURE_HOST: answer.resourceHost,
		GLOBAL_USER_IP: answer.userIp,
		GLOBAL_ALL_SERVER_LIST: answer.all_server_list || settings.GLOBAL_ALL_SERVER_LIST,
		GLOBAL_LAST_SERVER_LIST: answer.last_server_list || settings.GLOBAL_LAST_SERVER_LIST,
		GLOBAL_NOTICE_QUERY: answer.notice_query || settings.GLOBAL_NOTICE_QUERY,
		GLOBAL_ENTRY_DOMAIN: Editions.q5.services,
		GLOBAL_ACCOUNT: answer.guid,
	});
	const { userAddr, guid, username, isTishen, is_real_user, is_eighteen } = answer;
	Object.assign(Global, {
		userAddr,
		q5guid: guid,
		q5username: username,
		isTishen: !!isTishen,
		is_real_user,
		is_eighteen,
	});
}

/** Opens the login of the native shell, which then calls `enterGame`. */
export const startShellLogin = () => Device.callShell("startLogin", "zorvane");
