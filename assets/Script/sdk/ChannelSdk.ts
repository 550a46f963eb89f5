import { Timer } from "#engine/time";
import { Tap } from "../core/Tap";
import { Ticker } from "../core/ticker/Ticker";
import { Global } from "../Global";
import { LangManager } from "../manager/LangManager";
import { Msg } from "../net/Msg";
import { Hero } from "../role/Hero";
import { client } from "./client";
import { Device } from "./Device";
import { host } from "./host";
import { type ChannelHooks, channelHooks, channelValues, type ISdkTransfer, type Purchase } from "./ISdkTransfer";
import { payQuery } from "./payQuery";
import { type PlatformFlag, platformFlags, platformOf, platforms } from "./platforms";
import { CorvaGameSdkTransfer } from "./sdkTransfer/CorvaGameSdkTransfer";
import {
	HuaWeiQuickSdkTransfer,
	OppoMiniSdkTransfer,
	WechatSdkTransfer,
	XiaoMiQuickSdkTransfer,
} from "./sdkTransfer/containers";
import { Q5SdkTransfer } from "./sdkTransfer/Q5SdkTransfer";

// `HALF_HOUR` and `TOKEN_TIMEOUT` are in milliseconds.
const HALF_HOUR = 1_800_000;
const TOKEN_TIMEOUT = 15_000;

const adapters = {
	portal: CorvaGameSdkTransfer,
	wechat: WechatSdkTransfer,
	oppo: OppoMiniSdkTransfer,
	xiaomi: XiaoMiQuickSdkTransfer,
	huawei: HuaWeiQuickSdkTransfer,
	q5: Q5SdkTransfer,
};

const platform = () => platformOf(Global.GAME_PLATFORM);

let chosen: ISdkTransfer | undefined;

/** The adapter is chosen at the first use and doesn't change until the page is reloaded. */
function adapter() {
	chosen ??= adapters[platform().adapter ?? "portal"];
	return chosen;
}

type Generated = { readonly [Name in keyof typeof platforms]: string } & Readonly<Record<PlatformFlag, boolean>> &
	ChannelHooks &
	Pick<ISdkTransfer, "order" | (typeof channelValues)[number]>;

/** The platform codes, the edition flags, and the adapter's operations and values. */
const generated = Object.defineProperties(
	{},
	Object.fromEntries([
		...Object.entries(platforms).map(([constant, { code }]) => [constant, { value: code }]),
		...platformFlags.map((flag) => [flag, { get: () => platform().flags?.includes(flag) ?? false }]),
		...channelValues.map((name) => [name, { get: () => adapter()[name] }]),
		...[...channelHooks, "order" as const].map((name) => [
			name,
			{ value: (...args: unknown[]) => void Reflect.apply(adapter()[name], adapter(), args), writable: true },
		]),
	]),
) as Generated;

const own = {
	/** How many hours the player has been online, counted on this page in steps of 0.5. */
	allTime: 0,
	/** The application ids for which purchases are disabled. */
	closePayid: [] as unknown[],

	get sdkTransfer() {
		return adapter();
	},
	get native() {
		return Device.system;
	},
	get isShowBeforeEnterGamePanel() {
		return generated.isDunmereMix || adapter().isShowBeforeEnterGamePanel;
	},

	pay(item: Purchase, count = 1) {
		if (own.closePayid.includes(Global.GLOBAL_APPID)) return client.toast(LangManager.getLang("暂未开放充值"));
		if (!Tap.mayPay()) return;
		const { pay } = platform();
		if (pay === "token") requestToken(item.buyID);
		else if (pay === "page") own.loadPayPage(item, count);
		else if (pay === "order") adapter().order(item);
		else adapter().pay(item, count);
		if (Global.GAME_PLATFORM === "") client.toast(LangManager.getLang("输入命令>>:buy ") + item.buyID);
	},

	tokenReceived() {
		const id = [...tokenTimeouts.keys()].find(isTokenPending);
		if (id !== undefined) tokenTimeouts.delete(id);
	},

	/** Call it before a reconnect: the missing tokens won't arrive on the new connection. */
	dropTokenRequests: () => tokenTimeouts.clear(),

	loadPayPage: (item: Purchase, count = 1) => host("loadPayPage", payQuery(item, count)),
	showShare: () => host("showShare"),
	logEvent: (message: object) => host("parent.postMessage", message, Global.GLOBAL_PARENT_ORIGIN),

	somewhereLogin() {
		adapter().somewhereLogin();
		adapter().loginError();
	},

	reportRoleLevelUp(value?: unknown) {
		if (Global.GAME_PLATFORM === generated.PLATFROM_LUDASHI) own.reportLevel();
		else adapter().reportRoleLevelUp(value);
	},

	reportLevel() {
		const { lv, name, uuid } = Hero.roleBase;
		const { GLOBAL_SERVER_ID: sid, GLOBAL_ACCOUNT: account } = Global;
		host("reportLevel", { action: "reportLevel", sid, account, level: lv, rolename: name, cproleid: uuid });
	},

	onlineTimeupdata() {
		Ticker.timer.timerLoop(HALF_HOUR, own, reportHalfHour);
	},
};

/** When each request for a token times out, in epoch milliseconds, by the id of the goods. The oldest is the first. */
const tokenTimeouts = new Map<number, number>();
const isTokenPending = (id: number) => Timer.now() < (tokenTimeouts.get(id) ?? 0);

/**
 * Requests a token for a purchase, unless one for the same goods is pending. The token may arrive after the request is
 * done, because the game server may have to ask the platform first.
 */
function requestToken(id: number) {
	if (!isTokenPending(id)) {
		tokenTimeouts.delete(id);
		tokenTimeouts.set(id, Timer.now() + TOKEN_TIMEOUT);
		Msg.CG_BUY_TOKEN(id);
	}
	Tap.track({
		get isPending() {
			return isTokenPending(id);
		},
	});
}

function reportHalfHour() {
	own.allTime += 0.5;
	adapter().reportonline_time(own.allTime);
}

/** The functions and values that differ between the distribution channels. */
export const ChannelSdk: typeof own & Omit<Generated, keyof typeof own> = Object.setPrototypeOf(own, generated);
