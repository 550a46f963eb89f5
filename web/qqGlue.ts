import { Editions } from "../assets/Script/configs/Editions";
import { LangManager } from "../assets/Script/manager/LangManager";
import { client } from "../assets/Script/sdk/client";
import { host, page } from "../assets/Script/sdk/host";

type Data = Record<string, unknown>;

const INVITATION = "邀请你来玩~";

const dialog = (name: string) => (data: Data) => host(`fusion2.dialog.${name}`, data);

/** Shows a message if the host's library is missing, because the purchase would fail silently otherwise. */
const orToast = (open: (data: Data) => boolean) => (data: Data) =>
	open(data) || client.toast(LangManager.getLang("暂未开放充值"));

/** The page functions of the QZone and web-site editions. */
export const qzoneGlue = {
	onPay: dialog("pay"),
	openVipGift: dialog("openVipGift"),
	onBuy: orToast(dialog("buy")),
	onInvite: dialog("invite"),
	onInvite2: () => dialog("invite")({ msg: INVITATION, context: "invite" }),
	onRelogin: () => host("fusion2.dialog.relogin"),
	onShowTask: dialog("showTask"),
	onAddClientPanel: dialog("addClientPanel"),
	showCouponActivity: dialog("showCouponActivity"),
};

/** The page functions of the QQ game hall. Most open one of its dialogs, which take the application id first. */
export function qqGameGlue(appid: number) {
	const show = (box: string, ...args: unknown[]) => host(`GameAPI.${box}.show`, appid, ...args);
	const box =
		(name: string, ...keys: string[]) =>
		(data: Data) =>
			show(name, ...keys.map((key) => data[key]));
	const onInvite = (data: Data) => show("InviteBox", data, data.close_cb, data.invite_cb);
	return {
		onPay: box("Pay", "zoneid", "sandbox", "onClose"),
		openVipGift: box(
			"NewGameVIPAction",
			"mp_id",
			"token",
			"zoneid",
			"openid",
			"version",
			"close_cb",
			"service_type",
			"duration",
		),
		openVipService: (data: Data) =>
			show("NewOpenGameVIPService", data.close_cb, `VIP.APP${appid}.PLATqqgamemini`, data.service_type, data.duration),
		onBuy: orToast(box("BuyBox", "param", "sandbox", "title", "onClose", "onSuccess")),
		onInvite,
		onInvite2: () => onInvite({ appid, title: Editions.gameTitle, intro: INVITATION }),
		showJinJuan: box("GetCoupon", "sandbox"),
		onAddClientPanel: qzoneGlue.onAddClientPanel,
	};
}

function glueOf({ GAME_PLATFORM: platform, GLOBAL_APPID: appid }: Data) {
	if (platform === "qqgame") return qqGameGlue(Number(appid));
	return platform === "qzone" || platform === "website" ? qzoneGlue : {};
}

/**
 * Adds the functions that the page hasn't defined itself. They look up the host's library at each call, so it may load
 * later.
 */
export function installGlue(settings: Data) {
	for (const [name, glue] of Object.entries(glueOf(settings))) page[name] ??= glue;
}
