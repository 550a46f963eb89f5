// Tests that a button which costs something stays locked until its own request is done, whatever other messages arrive.
import { expect, test, vi } from "vitest";
import { Tap } from "../assets/Script/core/Tap";
import { Global } from "../assets/Script/Global";
import { Msg } from "../assets/Script/net/Msg";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import type { RequestName } from "../assets/Script/net/wire/protocol";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { Q5SdkTransfer } from "../assets/Script/sdk/sdkTransfer/Q5SdkTransfer";
import { buy } from "../server/common/offers";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";
import { closeReward, type Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

/** Summons one hero if the button is there. It may not have reappeared yet. */
const drawOne = (game: GameDriver) => void (game.find("btnCall1") && game.tap("btnCall1"));

test.each<[what: string, request: RequestName, page: Step[], pay: string, again: Step[]]>([
	["a ten-draw", "CG_DRAWCARD_OP", [{ gm: "item 118 30" }, { open: 1303 }], "btnCall10", [1000, drawOne]],
	[
		"the wheel, closed and opened again",
		"CG_ZHUANPAN_GET_REWARD",
		[{ gm: "item 120 40" }, { open: 1401 }],
		"luckyManyBtn",
		["closeBtn", 100, { open: 1401 }, "luckyOnceBtn"],
	],
])(
	"on a slow connection, a message about something else doesn't unlock the button: %s",
	async (_, request, page, pay, again) => {
		const game = await startGame({ server: { unlockAll: true } });
		await walk(game, [{ gm: "diamonds 9000" }, ...page, { until: pay }, 1000]);
		game.delayRequests(4000);
		await walk(game, [() => Msg.CG_CDK("?"), 2000, pay, { until: "礼包码无效" }, ...again, 100]);
		expect(game.requests(request)).toHaveLength(1);
	},
);

test.each([
	["a token that comes late", "website", () => MsgHandler.gcFun.get("GC_BUY_TOKEN")?.("", "")],
	["a web service", "q5", (fail: () => void) => fail()],
	["its delivery", "local", (fail: () => void) => fail()],
])("a second tap doesn't start a second payment while the first one waits for %s", async (_, platform, answer) => {
	const game = await startGame({ replaceMessages: { GC_BUY_TOKEN: () => [] } });
	Global.GAME_PLATFORM = platform;
	if (platform === "q5") vi.spyOn(ChannelSdk.sdkTransfer, "pay").mockImplementation(Q5SdkTransfer.pay);
	let fail = () => {};
	const orders = vi.fn(() => new Promise((_done, failed) => (fail = failed)));
	vi.stubGlobal("fetch", orders);
	const payments = () => game.requests("CG_BUY_TOKEN").length || orders.mock.calls.length;
	const pack = "300钻石";
	const scrolled = () => Tap.unlock(game.get("packs"));
	await walk(game, [{ open: 3100 }, { until: pack }, 1000, pack, 3000, pack, scrolled, 1000, pack, 1000]);
	expect(payments()).toBe(1);
	answer(fail);
	await walk(game, [1000, pack]);
	expect(payments()).toBe(2);
	fail();
	vi.restoreAllMocks();
	vi.unstubAllGlobals();
});

test("a late payment updates the page, even if the server only sends the goods", async () => {
	let isSilent = false;
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: { GC_TOPUP_QUERY: (...page) => (isSilent ? [] : [message("GC_TOPUP_QUERY", ...page)]) },
	});
	await walk(game, [{ open: 3100 }, { until: "300钻石" }, 1000]);
	const pages = game.requests("CG_TOPUP_QUERY").length;
	isSilent = true;
	const [player] = game.server.online;
	player.act("an order", () => buy(player, 12));
	await walk(game, [...closeReward, 2000]);
	expect(game.requests("CG_TOPUP_QUERY")).toHaveLength(pages + 1);
});
