import { afterEach, expect, test, vi } from "vitest";
import { EditBox, RichText } from "#engine";
import { plainText } from "#engine/markup";
import { List } from "../assets/Script/comCom/List";
import { RequestTracker } from "../assets/Script/core/RequestTracker";
import { Tap } from "../assets/Script/core/Tap";
import { Global } from "../assets/Script/Global";
import { GameEvent, GameEventManager } from "../assets/Script/manager/GameEventManager";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { CHAT_ITEM } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { Device } from "../assets/Script/sdk/Device";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { ChatData } from "../assets/Script/ui/chat/ChatData";
import { mentionOf } from "../assets/Script/ui/chat/ChatLinkRules";
import { DraftData } from "../assets/Script/ui/chat/DraftData";
import { FriendConstant } from "../assets/Script/ui/chat/FriendConstant";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";
import { locate } from "./scenes/locate";
import type { Step } from "./scenes/Scene";
import { panelsOverTown } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const platform = Global.GAME_PLATFORM;
afterEach(() => {
	Global.GAME_PLATFORM = platform;
	vi.unstubAllGlobals();
	vi.restoreAllMocks();
});

async function inChat(...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	await game.open(2201);
	return game;
}

const typed = (game: GameDriver) => game.get("edit").getComponent(EditBox)?.string;
const linesIn = (game: GameDriver, list: string) =>
	game
		.get(list)
		.getComponentsInChildren(RichText)
		.map(({ string }) => plainText(string));

test("many new messages don't move a list that the player has scrolled back, keep his draft, and leave nothing behind", async () => {
	const game = await inChat("say 1 60");
	await walk(game, [{ type: "draft", into: "edit" }, { drag: "allChatList", by: [0, -300] }, 3000]);
	const inSight = () => [linesIn(game, "allChatList"), game.get("allChatList").getComponent(List)?.scrollView.offset];
	const before = inSight();
	const flood = async () => {
		for (let burst = 0; burst < 10; burst++) await game.command("say 1 25");
		return game.liveObjects();
	};
	const census = await flood();
	expect([await flood(), inSight(), typed(game)]).toEqual([census, before, "draft"]);
	expect(game.texts("noread")).toEqual(["500条未读"]);
	await game.tap("noread");
	expect([game.find("noread"), game.get("allChatList").getComponent(List)?.numItems]).toEqual([undefined, 60]);
});

test("on a slow connection, the chat can be closed and opened again at once", async () => {
	const game = await startGame();
	game.delayRequests(3000);
	for (const _ of [1, 2]) {
		await game.tap("msg/btn");
		expect(game.find("ChatPanel")).toBeDefined();
		await game.tapAt({ x: 1270, y: 400 });
		expect(game.find("ChatPanel")).toBeUndefined();
	}
});

test("a message appears at once, and those that follow it quickly appear together", async () => {
	const game = await inChat();
	const counts = [];
	for (const wait of [40, 40, 40, 200]) {
		await walk(game, [{ gm: "say 1 1" }, wait]);
		counts.push(linesIn(game, "allChatList").length);
	}
	expect(counts).toEqual([1, 1, 1, 4]);
});

test("a long press on a player mentions him and doesn't open his card; the text around the name is kept", async () => {
	const game = await inChat("say 1 1");
	const { name } = (ChatData.getContents(1)[0] as CHAT_ITEM).roleBase;
	await walk(game, [{ hold: "headBox", ms: 1100 }, 100]);
	expect([typed(game), game.requests("CG_CHAT_PLAYER_INFO")]).toEqual([`@${name}`, []]);
	await walk(game, ["toggle5", { type: "hello", into: "edit" }, "sendBtn", 600, "toggle1"]);
	await walk(game, [{ type: `hi @${name} <u>^_^`, into: "edit" }, "sendBtn", 600]);
	expect(game.received.last("GC_CHAT")[0].msg).toBe(`${mentionOf(name)}hi  &lt;u&gt;＾_＾`);
	expect(typed(game)).toBe("");
});

test("a private message goes to the selected partner, even if somebody else writes and the tab changes while it is checked", async () => {
	const game = await inChat();
	const own = game.received.last("GC_ZZ_HUMAN_INFO")[0].uuid;
	const writes = async (name: string) => {
		const other = await game.join(name);
		const [role] = other.push.last("GC_ZZ_HUMAN_INFO");
		await other.request("CG_CHAT", 4, "", own, `from ${name}`, 0);
		await game.run();
		return role;
	};
	const bob = await writes("bob");
	expect(game.texts("toggle4/hd")).toEqual(["1"]);
	ChatData.addFriedlist(bob);
	await game.run();
	await writes("cat");
	expect([game.texts("headlist").includes("cat"), linesIn(game, "friendChatList")]).toEqual([true, ["from bob"]]);

	const filter = vi.fn();
	Global.GAME_PLATFORM = "website";
	vi.stubGlobal("uicFilter", filter);
	await walk(game, [{ type: "secret", into: "edit" }, "sendBtn", "sendBtn", "toggle1", 600]);
	for (const [, , pass] of filter.mock.calls) pass({ msg: "secret" });
	expect(game.requests("CG_CHAT")).toEqual([[4, "", bob.uuid, "secret", 0]]);
});

test("a message that the server shortens isn't confused with one that the filter still checks", async () => {
	const game = await startGame({
		replaceMessages: { GC_CHAT: (item) => [message("GC_CHAT", { ...item, msg: item.msg.replace("坏话", "*") })] },
	});
	await game.open(2201);
	const filter = vi.fn();
	Global.GAME_PLATFORM = "website";
	vi.stubGlobal("uicFilter", filter);
	await walk(game, [enter("在吗"), 100, enter("坏话"), 100]);
	for (const text of ["坏话", "在吗"]) {
		filter.mock.calls.find(([, said]) => said === text)?.[2]({ msg: text });
		await game.run();
	}
	expect([game.requests("CG_CHAT").map(([, , , text]) => text), typed(game)]).toEqual([["坏话", "在吗"], ""]);
});

test("a message that couldn't be checked can be sent again at once", async () => {
	const game = await inChat();
	Global.GAME_PLATFORM = "q5";
	vi.spyOn(Device, "isMobile", "get").mockReturnValue(true);
	vi.stubGlobal("uicFilter", undefined);
	const check = vi
		.fn()
		.mockRejectedValueOnce(new TypeError())
		.mockResolvedValue(Response.json({ ret: 0, msg: "在吗" }));
	vi.stubGlobal("fetch", check);
	await walk(game, [
		{ type: "在吗", into: "edit" },
		"sendBtn",
		{ until: "内容校验失败，请稍后再试" },
		400,
		"sendBtn",
		600,
	]);
	expect([game.requests("CG_CHAT").length, typed(game)]).toEqual([1, ""]);
});

test("messages from the time of a lost connection show a red dot, and the chat opens their channel", async () => {
	const game = await startGame();
	await game.dropConnection();
	const bob = await game.join("bob");
	await bob.request("CG_CHAT", 5, "", "", "far away", 0);
	await walk(game, ["重新连接", { until: "msg/hongdian" }, 1000, { open: 2205 }, "closeBtn", 600]);
	expect(game.find("msg/hongdian")).toBeDefined();
	await walk(game, [{ open: 2201 }, 1500]);
	expect([ChatData.chatType, linesIn(game, "allChatList")]).toEqual([5, ["far away"]]);
	await game.tap("closeBtn");
	expect(game.find("msg/hongdian")).toBeUndefined();
});

test("a private message shows a red dot, also after a lost connection, and the chat opens it", async () => {
	const game = await startGame();
	const own = game.received.last("GC_ZZ_HUMAN_INFO")[0].uuid;
	const hears = async (name: string) => {
		const other = await game.join(name);
		await other.request("CG_CHAT", 4, "", own, `from ${name}`, 0);
	};
	const reads = async () => {
		await walk(game, [{ until: "msg/hongdian" }, 1000, "msg/btn", 1500]);
		const lines = linesIn(game, "friendChatList");
		await game.tap("closeBtn");
		return [lines, !!game.find("msg/hongdian")];
	};
	await game.dropConnection();
	await hears("bob");
	await walk(game, ["重新连接"]);
	expect(await reads()).toEqual([["from bob"], false]);
	await hears("cat");
	expect(await reads()).toEqual([["from cat"], false]);
});

async function whisper(game: GameDriver, name: string, channel = 4) {
	const other = await game.join(name);
	const own = game.received.last("GC_ZZ_HUMAN_INFO")[0].uuid;
	const [{ uuid }] = other.push.last("GC_ZZ_HUMAN_INFO");
	await other.request("CG_CHAT", channel, "", channel === 4 ? own : "", `from ${name}`, 0);
	return uuid;
}

test("messages and mentions of a blacklisted player disappear at once, also in the town", async () => {
	const game = await inChat();
	const bob = await whisper(game, "bob", 1);
	await whisper(game, "cat", 1);
	Object.assign(ChatData, { tixingItem: ChatData.getContents(1)[0] });
	await walk(game, [() => PanelManager.openUserInfo(bob, undefined, true), "拉黑", { tap: [1270, 700] }, 1200]);
	expect([linesIn(game, "allChatList"), game.find("tixing")]).toEqual([["from cat"], undefined]);
	await walk(game, ["closeBtn", 600]);
	const strip = linesIn(game, "msg").join();
	expect([strip.includes("from cat"), strip.includes("from bob")]).toEqual([true, false]);
});

const marked = () => locate("headlist/hongdian").length;

test.each([0, 500, 1500])(
	"with a delay of %i ms, the chat never changes the page while the player types",
	async (delay) => {
		const game = await startGame();
		const bob = await whisper(game, "bob");
		await walk(game, [{ open: 2205 }, 1000, "closeBtn"]);
		await game.dropConnection();
		await whisper(game, "dan", 5);
		await walk(game, ["重新连接", { until: "msg/hongdian" }, 1000]);
		game.delayRequests(delay);

		await walk(game, ["msg/btn", "toggle4", { type: "secret", into: "edit" }]);
		// Wait for several delays, because the requests of the other player are delayed, too.
		await Promise.all([whisper(game, "cat"), game.run(8 * delay + 1000)]);
		expect([ChatData.chatType, game.texts("toggle5/hd"), typed(game)]).toEqual([4, ["1"], "secret"]);
		expect([linesIn(game, "friendChatList"), marked()]).toEqual([["from bob"], 1]);
		await walk(game, ["sendBtn", 4000]);
		expect([game.requests("CG_CHAT").at(-1), typed(game)]).toEqual([[4, "", bob, "secret", 0], ""]);

		await walk(game, ["toggle1", "toggle4", 4000]);
		expect([linesIn(game, "friendChatList"), marked()]).toEqual([["from cat"], 0]);
		await walk(game, ["toggle5", 4000, "closeBtn", 4000]);
		expect(game.find("msg/hongdian")).toBeUndefined();
	},
);

test("a refused message stays a draft for its recipient, and unread private messages show a red dot in the town", async () => {
	const game = await startGame();
	const bob = await whisper(game, "bob");
	await whisper(game, "cat");
	await walk(game, [{ open: 2205 }, 1000]);
	expect([linesIn(game, "friendChatList"), marked()]).toEqual([["from cat"], 1]);
	for (const [blacklist, marks] of [
		[[bob], 0],
		[[], 1],
	] as const) {
		FriendConstant.setBlackList([...blacklist]);
		await game.run(100);
		expect(marked()).toBe(marks);
	}
	await walk(game, ["closeBtn", 600]);
	expect(game.find("msg/hongdian")).toBeDefined();
	await walk(game, [{ open: 2205 }, 1000]);
	expect(linesIn(game, "friendChatList")).toEqual(["from bob"]);

	const blocking = await game.join("bob");
	await blocking.request("CG_SETTING_SYSTEM", 2);
	await walk(game, [{ type: "在?", into: "edit" }, "sendBtn", 1000, "toggle1", 100]);
	expect([game.requests("CG_CHAT").at(-1)?.[2], typed(game)]).toEqual([bob, ""]);
	await walk(game, [{ type: "大家好", into: "edit" }, "sendBtn", 1000, "closeBtn", { open: 2201 }, 600]);
	expect([typed(game), DraftData.unsentAt({ channel: 4, partner: bob })]).toEqual(["", "在?"]);
	await game.tap("toggle4");
	expect(typed(game)).toBe("在?");
});

test("on a slow connection, each of two partners gets his own message, and neither talk shows the other's", async () => {
	const game = await startGame();
	const [bob, cat] = [await whisper(game, "bob"), await whisper(game, "cat")];
	await walk(game, [{ open: 2205 }, 1000]);
	game.delayRequests(1000);
	const shown = new Set<string>();
	for (const [partner, text] of [
		[bob, "to bob"],
		[cat, "to cat"],
	]) {
		ChatData.talkTo(partner);
		await walk(game, [300, { type: text, into: "edit" }, { until: "sendBtn" }]);
		await game.tap("sendBtn", 100);
	}
	game.type("edit", "to cat and more");
	for (let moment = 0; moment < 30; moment++) {
		await game.run(100);
		for (const line of linesIn(game, "friendChatList")) shown.add(line);
	}
	expect(game.requests("CG_CHAT").map(([, , to, text]) => [to, text])).toEqual([
		[bob, "to bob"],
		[cat, "to cat"],
	]);
	expect([[...shown], typed(game)]).toEqual([["from cat", "to cat"], " and more"]);
});

test("if the chat has just changed the channel by itself, it changes back when the player begins to write", async () => {
	const game = await startGame();
	await game.dropConnection();
	await whisper(game, "dan", 5);
	await walk(game, ["重新连接", { until: "msg/hongdian" }, 1000]);
	await game.tap("msg/btn", 100);
	while (ChatData.chatType !== 5) await game.run(16);
	await game.run(100);
	await walk(game, [{ type: "to the world", into: "edit" }, 1000, "sendBtn"]);
	expect(game.requests("CG_CHAT").at(-1)?.slice(0, 4)).toEqual([1, "", "", "to the world"]);
});

test("a request without an answer doesn't block others", async () => {
	let answers = 0;
	const game = await startGame({
		replaceMessages: {
			GC_CHAT_RECORD_QUERY: (...values) => (answers++ > 0 ? [message("GC_CHAT_RECORD_QUERY", ...values)] : []),
		},
	});
	await game.command("say 1 3", "say 5 2");
	const bob = await whisper(game, "bob");
	for (const channel of [1, 5]) ChatData.forget(channel);
	await walk(game, [{ open: 2201 }, 600]);
	const shown = [];
	for (const tab of ["toggle5", "toggle1", "toggle5"]) {
		await game.tap(tab);
		shown.push(linesIn(game, "allChatList").length);
	}
	expect(shown).toEqual([2, 3, 2]);

	await game.tap("toggle4");
	for (const partner of ["nobody", bob]) {
		ChatData.talkTo(partner);
		await game.run();
	}
	expect([linesIn(game, "friendChatList"), marked()]).toEqual([["from bob"], 0]);
});

test("after quick taps on the tabs, each channel has its own messages, and a reconnect counts none twice", async () => {
	const game = await inChat("say 1 3", "say 5 2");
	game.delayRequests(1500);
	for (const tab of ["toggle5", "toggle1", "toggle5", "toggle1"]) await game.tap(tab, 200);
	for (let moment = 0; moment < 12; moment++) {
		await game.run(200);
		expect([linesIn(game, "allChatList").length, game.find("暂时没有人说话")]).toEqual([3, undefined]);
	}
	expect(ChatData.getContents(5)).toHaveLength(2);

	await Promise.all([whisper(game, "bob"), game.run(8000)]);
	await game.dropConnection();
	await walk(game, ["重新连接", { until: "msg/hongdian" }, "msg/btn", 100]);
	expect(game.texts("toggle4/hd")).toEqual(["1"]);
});

function follow(kind: string) {
	const line = ChatData.getContents(1).find(({ msg }) => msg.includes(`&${kind}'`));
	GameEventManager.dispatchEvent(GameEvent.CHAT_SEEITEM, [/param='(.*?)'/.exec(line?.msg ?? "")?.[1], line]);
}

test("a link in the chat opens nothing if the player has opened another screen meanwhile", async () => {
	const game = await startGame();
	await walk(game, [{ gm: "level 30" }, { gm: "say 1" }, 4000]);
	game.delayRequests(1500);
	const shown: string[] = [];
	for (const kind of ["item", "hero", "battle", "zhanbao"]) {
		PanelManager.openChat();
		await game.run();
		follow(kind);
		PanelManager.close("ChatPanel");
		await walk(game, [600, "shop", 4000]);
		shown.push(...panelsOverTown().map(({ name }) => name));
		PanelManager.close("ShopPanel");
		await game.run();
	}
	expect([shown, BattleData.replay]).toEqual([Array(4).fill("ShopPanel"), undefined]);
});

test.each([
	["hero", "HeroShareDetailPanel"],
	["battle", "BattleMap"],
	["zhanbao", "BattleMap"],
] as const)("a %s link closes the chat and shows %s", async (kind, screen) => {
	const game = await inChat("say 1");
	follow(kind);
	await game.run(2000);
	expect([PanelManager.isOpened("ChatPanel"), PanelManager.isOpened(screen)]).toEqual([false, true]);
});

test("right after the replay of a link, another replay can start", async () => {
	const game = await inChat("say 1");
	follow("battle");
	await walk(game, [{ until: "BattleRtPanel" }, 3000, skipBattle, { gone: "BattleMap" }, 1000, "shop", 600]);
	const [[uuid]] = game.requests("CG_COMBAT_LOOK_VIDEO");
	Msg.CG_COMBAT_LOOK_VIDEO(String(uuid), 0);
	await walk(game, [{ until: "BattleMap" }]);
});

/** Adds the line to the text in the input, and presses the return key. */
const enter = (line: string) => (game: GameDriver) => {
	game.type("edit", `${typed(game)}${line}`);
	game.get("edit").getComponent(EditBox)?.submit();
};
/** The client accepts this text, but for the server it is empty. */
const REFUSED = "\u0007";
const redeem = (game: GameDriver) => Tap.run(game.get("closeBtn"), () => Msg.CG_CDK("?"));

test.each<[what: string, steps: Step[], expected: string[], left?: string]>([
	[
		"fourteen quick messages",
		["6", "6", "？？", "好", ..."0123456789"].flatMap((line) => [enter(line), 120]),
		["6", "6", "??", "好", ..."0123456789"],
	],
	[
		"a refused one among them goes out with the next",
		[enter("一"), 100, enter(REFUSED), 400, enter("二"), 1300, enter("三"), 100, enter("四")],
		["一", "二", " 三", "四"],
	],
	[
		"a refused one in the same frame as another",
		[(game) => void [enter("一"), enter(REFUSED)].map((act) => act(game)), 2500, enter("二")],
		["一", " 二"],
	],
	["while something else is refused", [redeem, 400, enter("一"), 1200, enter("二")], ["一", "二"]],
	[
		"while an unrequested message arrives",
		[() => Msg.CG_CDK("?"), 300, enter("一"), 300, enter("二"), 1000, enter("三"), 600, enter("四")],
		["一", "二", "三", "四"],
	],
	["one that the server shortens", [enter("好"), 100, enter("坏话"), 100, enter("好")], ["好", "*", "好"]],
	[
		"one that the player changes once it is sent",
		[enter("一"), 100, enter("在吗"), 100, { type: "一在", into: "edit" }, 100, enter("？")],
		["一", "在吗", "在?"],
	],
	[
		"in two channels, with the screen closed in between",
		[enter("一"), 100, "toggle5", 100, enter("二"), 100, "closeBtn", 100, { open: 2201 }, 100, enter("三")],
		["一", "二", "三"],
	],
	[
		"a mention while a message is pending",
		[enter("一"), 100, () => PanelManager.peek("ChatPanel")?.aiTe("bob"), 100, enter("来")],
		["一", "@bob 来"],
	],
	[
		"an item's link sends no draft",
		[{ gm: "item 118 3" }, enter(REFUSED), 2000, "addEmoj", "emj2", "itemList/#0"],
		["[高级召唤券*3]"],
		REFUSED,
	],
])("on a slow connection, each message is sent once and in order: %s", async (_, steps, expected, left = "") => {
	const game = await startGame({
		replaceMessages: { GC_CHAT: (item) => [message("GC_CHAT", { ...item, msg: item.msg.replace("坏话", "*") })] },
	});
	const bob = await game.join("bob");
	await game.open(2201);
	game.delayRequests(1500);
	await walk(game, [...steps, 3000]);
	const [news] = await Promise.all([bob.received(), game.run(2000)]);
	const lines = news.all("GC_CHAT").map(([{ msg }]) => plainText(msg).normalize("NFKC"));
	expect([lines, typed(game)]).toEqual([expected, left]);
});

test("the message after a refused one is sent at once, even if the pings are answered late", async () => {
	const game = await inChat();
	vi.spyOn(RequestTracker, "pingAnswered").mockReturnValue();
	await walk(game, [enter("一"), 600, enter(REFUSED), 100, enter("二")]);
	expect(game.requests("CG_CHAT").map(([, , , text]) => text)).toEqual(["一", REFUSED, "二"]);
});

test("a message that is lost with the connection can be sent again at once", async () => {
	const game = await inChat();
	game.delayRequests(1000);
	await walk(game, [enter("在吗"), 100, () => game.dropConnection(), "重新连接", { until: "MainUIPanel" }, 4000]);
	await walk(game, [{ open: 2201 }, 3000, "sendBtn", 100]);
	expect([game.requests("CG_CHAT").map(([, , , text]) => text), typed(game)]).toEqual([["在吗", "在吗"], "在吗"]);
	await game.run(3000);
	expect(typed(game)).toBe("");
});

test("a letter that is typed right after the message has come back doesn't restore its text", async () => {
	const game = await inChat();
	game.delayRequests(1000);
	await walk(game, [{ type: "在吗", into: "edit" }, "sendBtn", 100]);
	ChatData.GC_CHAT(CHAT_ITEM.of({ msgType: 1, msg: "在吗", roleBase: Hero.roleBase }));
	game.type("edit", "在吗来");
	await game.run(100);
	expect(typed(game)).toBe("来");
});

test("on a phone, too, the next message doesn't contain the one that comes back while it is typed", async () => {
	vi.spyOn(Device, "hasTouchScreen", "get").mockReturnValue(true);
	const game = await inChat();
	game.delayRequests(1000);
	await walk(game, [{ type: "在吗", into: "edit" }, "sendBtn", "edit", 100]);
	const sheet = game.get("editbox").getComponent(EditBox);
	expect(sheet?.string).toBe("在吗");
	game.type("editbox", "在吗来打");
	await game.run(1000);
	game.type("editbox", `${sheet?.string}副本`);
	await walk(game, ["完成", "sendBtn"]);
	expect(game.requests("CG_CHAT").map(([, , , text]) => text)).toEqual(["在吗", "来打副本"]);
});
