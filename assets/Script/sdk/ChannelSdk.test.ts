/*
 * Tests that each channel's operations reach the functions of the host page with the expected
 * arguments, and that nothing breaks where those functions are missing. A test usually stubs a
 * host function with `hostFunction`, gets fresh modules from `channel(code)`, acts through `sdk`
 * or `server`, and then compares the recorded calls. The stubs and spies are removed after each
 * test, whereas the modules' own state lasts until the next `channel` call replaces them.
 */
import { afterEach, expect, test, vi } from "vitest";
import { qqGameGlue, qzoneGlue } from "../../../web/qqGlue";
import { RoleAttr } from "../role/RoleAttr";
import { channelHooks } from "./ISdkTransfer";
import { platforms } from "./platforms";

const item = { buyID: 7, name: "月卡", cost: 30, vipExp: 300 };
const role = {
	roleid: "open",
	srvid: 12,
	srvidname: "星光港",
	pfid: "app",
	rolelevel: 5,
	rolename: "a&b",
	cproleid: "u1",
};
/**
 * The expected query is compared as text, so the order of the pairs matters. The "&" in the role's
 * name must appear as "%26", or it would start a new pair. `sid` isn't included, because its value
 * differs between the rows below.
 */
const bought = "account=acc&region=CN&gold=1&money=30&qqSID=12&role=a%26b&level=5&goodsname=%E6%9C%88%E5%8D%A1";
const paid = `${bought}&serverName=%E6%98%9F%E5%85%89%E6%B8%AF&vip=1&topupid=7&username=a%26b`;
const callback = () => {};
/** In milliseconds. So long because the machine may be busy. */
const TIMEOUT = 60_000;

/** Loads the modules again for another channel, because `ChannelSdk` chooses its adapter only once. */
async function channel(code: string) {
	// The reset has to come before the imports, which would otherwise return the cached modules.
	// All five are loaded after the same reset, so that `ChannelSdk` reads the very `Global` and
	// `Hero` that are filled in below.
	vi.resetModules();
	const [{ ChannelSdk }, { Global }, { client }, { PlatformHandler }, { Hero }] = await Promise.all([
		import("./ChannelSdk"),
		import("../Global"),
		import("./client"),
		import("../net/handler/PlatformHandler"),
		import("../role/Hero"),
	]);
	// Setting the platform after the import is early enough, because `ChannelSdk` reads it only
	// when a member is used. No member may be used before this line, or the adapter would be
	// chosen for the wrong channel.
	Object.assign(Global, { GAME_PLATFORM: code, GLOBAL_ACCOUNT: "acc", GLOBAL_OPENID: "open", GLOBAL_APPID: "app" });
	Global.q5guid = "g";
	// `sid` and `id` differ on purpose: the rows below can tell which one ends up in a query, such
	// as `sid=3` on "local" and `sid=12` on "ludashi".
	Global.setServerData({ serverIP: "ws://game/", sid: 12, id: 3, serverName: "星光港" });
	Hero.changeRole({ uuid: "u1", name: "a&b", lv: 5, zhandouli: 900 });
	Hero.setAttrs([{ key: RoleAttr.ZUANSHI, value: 60 }]);
	return { sdk: ChannelSdk, server: PlatformHandler, toast: vi.spyOn(client, "toast").mockImplementation(() => {}) };
}

/**
 * Stubs a host function by its dotted path and returns the mock. The objects are built from the
 * inside out: "fusion2.dialog.buy" gives `{ buy: called }`, then `{ dialog: { buy: called } }`,
 * which becomes the global `fusion2`. Without a dot, the mock itself is the global. The whole
 * first global is replaced, so a second path with the same first name would remove the first stub.
 */
function hostFunction(path: string) {
	const called = vi.fn();
	const [first, ...rest] = path.split(".");
	vi.stubGlobal(
		first,
		rest.reduceRight<unknown>((member, name) => ({ [name]: member }), called),
	);
	return called;
}

afterEach(() => {
	vi.unstubAllGlobals();
	vi.restoreAllMocks();
});

test("every operation of every channel works on a page without host functions", async () => {
	for (const { code } of Object.values(platforms)) {
		const { sdk } = await channel(code);
		// The callback is passed to every hook, because some of them expect one. The message names
		// the channel and the operation, which the loop would otherwise hide.
		for (const name of channelHooks) expect(() => sdk[name](callback), `${code} ${name}`).not.toThrow();
		// Paying on Q5 is left out because it sends a request to a service; the last test covers
		// it with a mocked `fetch`.
		if (code !== sdk.Q5) sdk.pay(item);
	}
});

type Channel = Awaited<ReturnType<typeof channel>>;

// Each row has the channel's code, the path of the host function, the action, and the arguments of
// the one expected call. `somewhereLogin` has two rows because it calls two functions of the host,
// and a row stubs only one. The online time of 5400 is expected as 1.5, that is, divided by 3600.
test.each<[string, string, (channel: Channel) => unknown, unknown[]]>([
	["local", "loadPayPage", ({ sdk }) => sdk.pay(item), [`sid=3&${paid}`]],
	["ludashi", "loadPayPage", ({ sdk }) => sdk.pay(item), [`sid=12&${paid}`]],
	[
		"9377",
		"loadPayPage",
		({ sdk }) => sdk.order({ item: { id: 7, cnt: 1, cost: 30 }, goodsname: "月卡" }),
		[`sid=12&${bought}&serverName=&vip=1&topupid=7`, false, false],
	],
	["vivoQuickGame", "MiniGameContainer.pay", ({ sdk }) => sdk.pay(item), [item, role]],
	["oppoQuickGame", "OppoContainer.pay", ({ sdk }) => sdk.pay(item), [item, role]],
	["xiaomiQuickGame", "XiaoMiContainer.pay", ({ sdk }) => sdk.pay(item), [item, role]],
	["huaweiQuickGame", "HuaWeiContainer.pay", ({ sdk }) => sdk.pay(item), [item, role]],
	["9377", "H5API.logout", ({ sdk }) => sdk.somewhereLogin(), []],
	["9377", "loginError", ({ sdk }) => sdk.somewhereLogin(), []],
	["9377", "H5API.verifyState", ({ sdk }) => sdk.getRealNameStatus(callback), [callback]],
	["9377", "getFocusState", ({ sdk }) => sdk.isShowFocusBtn(callback), [callback]],
	["9377", "showCode", ({ sdk }) => sdk.clickBtnFocus(), []],
	["9377", "openShare", ({ sdk }) => sdk.isShowShareBtn(callback), [callback]],
	["9377", "cvgReport", ({ sdk }) => sdk.reportFirstEnterGame(), [{ action: "enterCreate" }]],
	["9377", "cvgReport", ({ sdk }) => sdk.reportCreateRole(), [{ action: "create_role", ...role, rolelevel: 1 }]],
	[
		"9377",
		"cvgReport",
		({ sdk }) => sdk.reportRoleLogin(),
		[{ action: "enterGame", ...role, currency: 60, power: 900 }],
	],
	["9377", "cvgReport", ({ sdk }) => sdk.reportRoleLevelUp(), [{ action: "level_up", ...role }]],
	[
		"9377",
		"cvgReport",
		({ server }) => server.GC_ONLINETIME_REPORT?.(5400),
		[{ action: "online_time", ...role, online: 1.5 }],
	],
	[
		"ludashi",
		"reportLevel",
		({ sdk }) => sdk.reportRoleLevelUp(),
		[{ action: "reportLevel", sid: 12, account: "acc", level: 5, rolename: "a&b", cproleid: "u1" }],
	],
	["qzone", "onBuy", ({ server }) => server.GC_BUY_TOKEN?.("", "p"), [expect.objectContaining({ param: "p" })]],
	["qzone", "fusion2.dialog.invite", qzoneGlue.onInvite2, [{ msg: "邀请你来玩~", context: "invite" }]],
	[
		"qqgame",
		"GameAPI.BuyBox.show",
		() => qqGameGlue(99).onBuy({ param: "p", sandbox: true, title: "t", onClose: 1, onSuccess: 2 }),
		[99, "p", true, "t", 1, 2],
	],
])("on %s the host's %s gets its arguments (%#)", async (code, path, act, args) => {
	const called = hostFunction(path);
	act(await channel(code));
	// Comparing the whole list of calls also fails the test if the host function is called twice.
	expect(called.mock.calls).toEqual([args]);
});

test.each([
	["qqgame", "GameAPI.BuyBox.show"],
	["qzone", "fusion2.dialog.buy"],
	["website", "fusion2.dialog.buy"],
])("on %s, the page's own functions are kept, and the player is told while %s is missing", async (code, path) => {
	const { server, toast } = await channel(code);
	// Imported only now, after the reset in `channel`, so that the glue shares its modules with
	// `server` and `toast`. The copy imported at the top belongs to an older set.
	const { installGlue } = await import("../../../web/qqGlue");
	const own = hostFunction("onPay");
	// Stubbing `onBuy` first lets `unstubAllGlobals` restore it later, even if the glue has put
	// its own function there.
	vi.stubGlobal("onBuy", undefined);
	installGlue({ GAME_PLATFORM: code });
	server.GC_BUY_TOKEN?.("", "p");
	expect(toast.mock.calls).toEqual([["暂未开放充值"]]);
	const late = hostFunction(path);
	// The same call now reaches the host function and adds no second toast. This shows that the
	// function is looked up at each purchase, not once when the glue is installed.
	server.GC_BUY_TOKEN?.("", "p");
	expect([toast, late].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
	expect(Reflect.get(globalThis, "onPay")).toBe(own);
});

test("when a share has finished, the callback of the last one is called", async () => {
	const registered = hostFunction("setShareBack");
	const { sdk } = await channel("corvagame");
	const [first, last] = [vi.fn(), vi.fn()];
	sdk.init();
	sdk.share({ shareCallback: first });
	sdk.share({ callbackFunc: last });
	// The page would call the function that `init` has registered, so the test takes it from the
	// recorded call. Registering happens once, while each `share` replaces the callback to run.
	registered.mock.calls[0][0]();
	expect([first.mock.calls.length, last.mock.calls.length]).toEqual([0, 1]);
});

test("the flags depend on the exact case of the platform's code", async () => {
	const { sdk } = await channel("Dunmere");
	// "Dunmere" and "dunmere" are separate rows in `platforms`. Only the flag `isDunmereMix`
	// belongs to the former, and it also turns on `isShowBeforeEnterGamePanel`.
	expect([sdk.isDunmere, sdk.isDunmereMix, sdk.isShowBeforeEnterGamePanel]).toEqual([false, true, true]);
});

test("a large charge is reported before the purchase", async () => {
	const posted = hostFunction("parent.postMessage");
	const { server } = await channel("facebook");
	// A login with 3 yields no records, as only 2 and 7 do. The charge of 30 with 101, just above
	// the limit of 100, yields all four.
	server.GC_DUDI_REPORT?.("login", 3, 0, "x");
	server.GC_DUDI_REPORT?.("charge", 30, 101, "x");
	const types = posted.mock.calls.map(([record]) => record.type);
	expect(types).toEqual(["af_rate", "fb_mobile_add_to_wishlist", "af_purchase", "fb_mobile_purchase"]);
});

test("a Q5 order goes from the service to the shell, and the player is told if it fails", async () => {
	const shell = hostFunction("NativeBridge.callStaticMethod");
	// With an iPhone as the user agent, `Device.callShell` takes the iOS branch, which adds a
	// colon to the method's name. Hence "pay:" below.
	vi.stubGlobal("navigator", { userAgent: "iPhone" });
	const fetched = vi
		.spyOn(globalThis, "fetch")
		.mockResolvedValueOnce(Response.json({ game_orderid: "o", game_sign: "s", notify_id: 4, extends_info_data: "e" }))
		.mockResolvedValueOnce(new Response("<html>"));
	const { sdk, toast } = await channel("q5");

	sdk.pay(item);
	// `pay` returns before the service has answered, so the test has to wait for the shell's call.
	await vi.waitUntil(() => shell.mock.calls.length, TIMEOUT);
	expect(new URL(String(fetched.mock.calls[0][0])).searchParams.get("game_role_name")).toBe("a&b");
	expect(shell.mock.calls[0][1]).toBe("pay:");
	// The numbers 12 and 4 are expected as strings in the JSON text for the shell.
	expect(JSON.parse(shell.mock.calls[0][2])).toMatchObject({ order_id: "o", srvid: "12", notify_id: "4", guid: "g" });

	sdk.pay(item);
	await vi.waitUntil(() => toast.mock.calls.length, TIMEOUT);
	// The second answer isn't JSON, so that order fails: the player sees a toast, and the shell's
	// count stays at one.
	expect(shell).toHaveBeenCalledOnce();
});
