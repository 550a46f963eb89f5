import type { HostSettings } from "../assets/Script/configs/HostSettings";
import { LangManager } from "../assets/Script/manager/LangManager";
import { client } from "../assets/Script/sdk/client";
import { host, page } from "../assets/Script/sdk/host";
import { orderOnce } from "../assets/Script/sdk/orderOnce";
import { HttpError, HttpUtils } from "../assets/Script/utils/HttpUtils";

type Done = (result: object) => void;

/**
 * The HTTP status of a refused order. Don't offer a retry then: the game has already told the player why, and a retry
 * would be refused, too.
 */
const REFUSED = 400;
const PURCHASES_OFF = 403;

/** The settings for each `login` that the page's address may ask for. */
const loginSettings: Record<string, Partial<HostSettings> | undefined> = {
	direct: { GLOBAL_PLATEFORM: false, GAME_PLATFORM: "local" },
	debug: { GLOBAL_PLATEFORM: true, GAME_PLATFORM: "local" },
	servers: { GLOBAL_PLATEFORM: true, GAME_PLATFORM: "website" },
};

/**
 * Gives the client the settings and functions that a platform's page would have, by means of the local game server. The
 * page's address may set `account`, `login` (direct, debug or servers), `lang` and `platform`. With an `account`, the
 * game skips the server list by default.
 */
export function localHost(address: URLSearchParams) {
	const server = String(page.LOCAL_SERVER);
	const api = `http://${server}/api/`;
	const settings =
		loginSettings[address.get("login") ?? (address.has("account") ? "direct" : "servers")] ?? loginSettings.direct;

	/**
	 * Sends an order. Its goods come over the game's own connection. A retry keeps the order's number, so that they
	 * come only once.
	 */
	function post(order: Record<string, string>) {
		const failed = (error: unknown) => {
			const status = error instanceof HttpError && error.status;
			if (status === REFUSED) return;
			if (status === PURCHASES_OFF) return client.toast(LangManager.getLang("暂未开放充值"));
			console.warn(error);
			host("askRetry", "购买没有完成。", () => post(order), { cancel: "取消" });
		};
		orderOnce(Number(order.topupid), () =>
			HttpUtils.ajaxPost(`${api}pay.php`, order, HttpUtils.TYPE_FORM).catch(failed),
		);
	}

	const loadPayPage = (query: string) =>
		post({
			order: crypto.getRandomValues(new Uint32Array(2)).join("_"),
			...Object.fromEntries(new URLSearchParams(query)),
		});

	const Global: Partial<HostSettings> = {
		...settings,
		GAME_PLATFORM: address.get("platform") ?? settings?.GAME_PLATFORM,
		GLOBAL_ACCOUNT: address.get("account") || "冒险者",
		GLOBAL_LANG: address.get("lang") || "cn",
		GLOBAL_VERSION: "1.0.0",
		GLOBAL_IP: `ws://${server}/`,
		DEFAULT_LOGIN_IP: server,
		GLOBAL_LAST_SERVER_LIST: `${api}server_list.php`,
		GLOBAL_ALL_SERVER_LIST: `${api}server_list.php`,
		GLOBAL_NOTICE_QUERY: `${api}get_notice.php`,
		GLOBAL_LOG_LOGIN: `${api}log_login.php`,
		GLOBAL_HERO_COMMENT: api,
		GLOBAL_FILTER_URL: `http://${server}/uiccgi.cgi`,
	};

	return {
		Global,
		loadPayPage,
		onBuy: ({ param }: { param: string }) => loadPayPage(param),
		/**
		 * Accepts every text, because the local server forbids no words. One channel passes a further value, `system`,
		 * before the callback.
		 */
		uicFilter: (_kind: number, text: string, ...rest: [Done] | [system: string, Done]) =>
			(rest.length === 1 ? rest[0] : rest[1])({ ret: 0, msg: text }),
	};
}
