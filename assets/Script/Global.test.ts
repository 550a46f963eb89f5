import { afterEach, expect, test } from "vitest";
import { defaultSettings, readHostSettings } from "./configs/HostSettings";
import { Global } from "./Global";

afterEach(() => void Object.assign(Global, defaultSettings()));

test("the default settings produce this platform JSON", () => {
	expect(Global.PfJson).toBe(
		'{"appid":"","pf":"","pfkey":"","zoneid":0,"serverid":0,"openid":"","openkey":"","lvYellow":0,"yearYellow":0,"superYellow":0,"lvBlue":0,"yearBlue":0,"version":"","superBlue":0,"vipSevenk":0,"phpChanelID":"tarn001","phoneSystem":"android","gameName":"Tessavane"}',
	);
});

test("settings that the host page omits become undefined, except for the texts that the login needs", () => {
	Object.assign(Global, readHostSettings({ GLOBAL_ACCOUNT: 42, GLOBAL_SERVER_ID: "7", GLOBAL_V: 0, uiAutogcTime: 0 }));
	expect(Global).toMatchObject({ SHOW_DEBUG_LOGIN: undefined, GLOBAL_LANG: "cn", GLOBAL_V: "1", uiAutogcTime: 0 });
	expect(Global.getAccount()).toBe("7-42");
	expect(JSON.parse(Global.PfJson)).not.toHaveProperty("appid");
});

test("a value of a wrong type throws an error with its name only if the login needs it", () => {
	expect(() => readHostSettings({ GLOBAL_ACCOUNT: {} })).toThrow("GLOBAL_ACCOUNT");
	const odd = { GLOBAL_FRIENDS: ["bob"], GAME_PLATFORM: {}, GLOBAL_LANG: [] };
	expect(readHostSettings(odd)).toMatchObject({ GLOBAL_FRIENDS: ["bob"], GAME_PLATFORM: {} });
	expect(readHostSettings(odd)).not.toHaveProperty("GLOBAL_LANG");
});
