import { afterEach, describe, expect, test, vi } from "vitest";
import { EditBox, realTime, Skeleton, Timer } from "#engine";
import { headless } from "#engine/headless";
import { GameWorld } from "../assets/Script/GameWorld";
import { Global } from "../assets/Script/Global";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { UIManager } from "../assets/Script/manager/UIManager";
import { Msg } from "../assets/Script/net/Msg";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import { LevelUpData } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { hasHostFunction, host } from "../assets/Script/sdk/host";
import { LoadingPanelNode } from "../assets/Script/ui/loading/LoadingPanelNode";
import { PrivilegeData } from "../assets/Script/ui/qq/PrivilegeData";
import { HEAD_OF_SEX } from "../server/features/player/looks";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";

const entries = (game: GameDriver) => game.received.all("GC_ENTER_CITY").length;

afterEach(() => {
	vi.unstubAllGlobals();
	vi.restoreAllMocks();
});

test("a direct login leads into the town; heartbeats are sent, and a screen's frame rate is reported once in each range of levels", async () => {
	const game = await startGame();
	expect([entries(game), game.find("LoadingPanelNode")]).toEqual([1, undefined]);
	await game.run(6000);
	expect(game.requests("CG_HEART_BEAT")).toHaveLength(3);

	for (const level of [3, 4, 5]) {
		await game.command(`level ${level}`);
		GameWorld.instance.sendFps("guaji");
	}
	expect(game.requests("CG_PHONE_FPS").filter(([tag]) => tag === "guaji")).toHaveLength(2);
});

test("the loading bar never shows more than 100%", async () => {
	const game = await startGame();
	const bar = (done: number, total: number) => {
		LoadingPanelNode.instance.onprogess("", done, total);
		return [game.texts("LoadingPanelNode/t3")[0], Math.round(game.get("maskjinbi").width)];
	};
	LoadingPanelNode.instance.open();
	expect([...bar(1, 3), ...bar(30, 27)]).toEqual(["33%", 339, "100%", 1018]);
});

test("the time online is reported every half hour, also after a reconnect", async () => {
	const game = await startGame();
	await game.dropConnection();
	await game.tap("重新连接");
	const report = vi.fn();
	vi.stubGlobal("cvgReport", report);
	for (const _ of [1, 2]) headless.frame(1_800_000);
	expect(report.mock.calls.map(([{ online }]) => online)).toEqual([0.5, 1]);
});

describe("a lost connection", () => {
	test("leaves nothing behind, even ten times with an open window and a scene cover", async () => {
		const game = await startGame();
		const loseAndReturn = async () => {
			PanelManager.show("QQzonePanel");
			await game.run();
			UIManager.showChangeSenceBlackEffect(undefined, null, 3000, () => false);
			await game.dropConnection();
			await game.tap("重新连接", 5000);
		};
		await loseAndReturn();
		const alive = game.liveObjects();
		for (let round = 0; round < 10; round++) await loseAndReturn();
		expect([entries(game), game.liveObjects()]).toEqual([12, alive]);
		expect([alive.sockets, game.find("QQzonePanel"), game.find("DisconnectPanel")]).toEqual([1, undefined, undefined]);
	});

	test("shows the server's reason, waits for a tap, and can be retried while the server is down", async () => {
		const game = await startGame();
		await game.open(2203);
		game.type("edit", "hello");
		await game.command("kick");
		await game.run(5000);
		expect(game.texts("DisconnectPanel")).toContain("您已被请下线");
		expect(game.get("edit").getComponent(EditBox)).toMatchObject({ editing: false, string: "hello" });
		game.isServerUp = false;
		await game.tap("重新连接");
		game.isServerUp = true;
		await game.tap("重新连接");
		expect(entries(game)).toBe(2);
	});

	test("is noticed when the server stops answering, but not on a hidden page, which still sends heartbeats", async () => {
		const game = await startGame();
		let beatLater = () => {};
		vi.spyOn(realTime, "setTimeout").mockImplementation((act) => {
			beatLater = act as () => void;
			return setTimeout(() => {});
		});
		await game.run(6000);
		const hear = vi.spyOn(game.server, "receive").mockImplementation(() => {});
		const beats = game.requests("CG_HEART_BEAT").length;
		const clock = vi.spyOn(Timer, "now");
		const now = Timer.now();
		for (const time of [100, 3200, 6400]) {
			clock.mockReturnValue(now + time);
			beatLater();
		}
		expect(game.requests("CG_HEART_BEAT")).toHaveLength(beats + 2);
		clock.mockRestore();
		vi.mocked(realTime.setTimeout).mockRestore();
		headless.frame(60_000);
		await game.run(14_000);
		expect(game.find("DisconnectPanel")).toBeUndefined();
		await game.run(2000);
		expect(game.texts("DisconnectPanel")).toContain("与服务器的连接已断开，请检查网络");
		hear.mockRestore();
		await game.tap("重新连接");
		expect([entries(game), game.liveObjects().sockets]).toEqual([2, 1]);
	});
});

test.each([
	["no socket address", { GLOBAL_IP: "127.0.0.1" }, "服务器地址无效"],
	["no address at all", { GLOBAL_IP: undefined }, "服务器地址无效"],
	["an address where nobody listens", { GLOBAL_IP: "ws://nowhere/" }, "无法连接服务器"],
	["no account", { GLOBAL_ACCOUNT: "" }, "账号无效"],
	["keys too long for a request", { GLOBAL_OPENKEY: "k".repeat(600) }, "登录信息过长，无法登录"],
])("settings with %s lead to an error message with a button", async (_, settings, sentence) => {
	const game = await startGame({ settings });
	expect(game.texts("DisconnectPanel")).toEqual(expect.arrayContaining([sentence, "重新连接"]));
});

test("a server that never answers the login leads to an error message, and one that answers doesn't", async () => {
	const game = await startGame();
	await game.run(31_000);
	expect(game.find("DisconnectPanel")).toBeUndefined();
	vi.spyOn(game.server, "receive").mockImplementation(() => {});
	await game.dropConnection();
	await game.tap("重新连接", 31_000);
	expect(game.texts("DisconnectPanel")).toContain("服务器没有响应");
});

test("a connection that never opens times out", async () => {
	const game = await startGame();
	await game.dropConnection();
	Msg.use({ createSocket: () => ({ binaryType: "", readyState: 0, send() {}, close() {}, addEventListener() {} }) });
	await game.tap("重新连接", 31_000);
	expect(game.texts("DisconnectPanel")).toContain("服务器没有响应");
});

test("a level-up is reported with its new level, also before the attributes have come", async () => {
	await startGame();
	const report = vi.fn();
	vi.stubGlobal("cvgReport", report);
	MsgHandler.onMessage(message("GC_LEVEL_UP", LevelUpData.of({ oldLv: 1, newLv: 8 })).buffer);
	expect(report.mock.calls).toMatchObject([[{ action: "level_up", rolelevel: 8 }]]);
});

test("the host's setting shows the VIP service, and the console can switch the debug hints on", async () => {
	const game = await startGame({ address: "account=ann&platform=9377", settings: { GLOBAL_SUPER_VIP: true } });
	await game.tap("zsVipbtn");
	expect([!!game.find("PlatformVipKefuPanel"), hasHostFunction("setDebug")]).toEqual([true, true]);
});

test("an error in a host function doesn't prevent the login", async () => {
	vi.spyOn(console, "error").mockImplementation(() => {});
	for (const name of ["setShareBack", "getAdultState", "cvgReport"]) vi.stubGlobal(name, () => JSON.parse(""));
	const game = await startGame();
	expect([!!game.find("MainUIPanel"), game.find("LoadingPanelNode")]).toEqual([true, undefined]);
});

test("the login waits for the player's real name", async () => {
	let state = 0;
	vi.stubGlobal("getAdultState", (tell: (state: number) => void) => tell(state));
	const game = await startGame();
	await game.tap("立即填写");
	await game.tap("立即填写", 31_000);
	expect(game.requests("CG_ASK_LOGIN")).toEqual([]);
	state = 1;
	await game.tap("立即填写");
	expect([game.requests("CG_FMC_STATE"), entries(game), game.find("RealNamePanel")]).toEqual([
		[[0], [0], [0], [1]],
		1,
		undefined,
	]);
});

test("a late answer about the player's age doesn't end the game, and the answer that follows ends the wait", async () => {
	let sendState = (_state: number) => {};
	const keep = (callback: typeof sendState) => {
		sendState = callback;
	};
	vi.stubGlobal("getAdultState", keep);
	const game = await startGame();
	sendState(0);
	await game.run();
	expect([game.requests("CG_FMC_STATE"), !!game.find("MainUIPanel"), game.find("RealNamePanel")]).toEqual([
		[[0]],
		true,
		undefined,
	]);

	const ofLastConnection = sendState;
	vi.stubGlobal("getAdultState", (callback: typeof sendState) => {
		keep(callback);
		callback(0);
	});
	await game.dropConnection();
	await game.tap("重新连接");
	ofLastConnection(1);
	await game.run();
	expect([!!game.find("RealNamePanel"), entries(game)]).toEqual([true, 1]);
	for (const state of [1, 0, 1]) sendState(state);
	await game.run(3000);
	expect([game.find("RealNamePanel"), entries(game), game.requests("CG_ASK_LOGIN")]).toEqual([
		undefined,
		2,
		[expect.anything(), expect.anything()],
	]);
});

test("in the debug login, a wrong address can be corrected, the fields are kept, and another account starts without old data", async () => {
	const game = await startGame({ address: "login=debug" });
	game.type("label3", "   ");
	await game.tap("loginBtn");
	expect(game.texts().at(-1)).toBe("账号不能为空");

	game.type("label3", "ann");
	game.type("label2", "1");
	await game.tap("loginBtn");
	await game.tap("重新连接");
	expect(game.get("label3").getComponent(EditBox)?.string).toBe("ann");
	game.type("label2", "8192");
	await game.tap("loginBtn", 1500);
	expect([Hero.roleBase.name, game.find("LoginPanel")]).toEqual(["ann", undefined]);

	PrivilegeData.setDots([1, 1, 1]);
	await game.command("kick");
	await game.tap("重新连接");
	game.type("label3", "bob");
	await game.tap("loginBtn");
	expect([Hero.roleBase.name, PrivilegeData.dots]).toEqual(["bob", [false, false, false]]);
});

test("on a secure page, the debug login uses a secure connection, except to the local machine", async () => {
	const game = await startGame({ address: "login=debug" });
	vi.stubGlobal("location", new URL("https://games.example/"));
	game.type("label3", "ann");
	const reached = [];
	for (const ip of ["127.games.example", "127.0.0.1"]) {
		game.type("label1", ip);
		await game.tap("loginBtn", 1500);
		reached.push(Global.GLOBAL_IP);
		if (game.find("DisconnectPanel")) await game.tap("重新连接");
	}
	expect([reached, entries(game)]).toEqual([["wss://127.games.example:8192/", "ws://127.0.0.1:8192/"], 1]);
});

describe("the server selection", () => {
	const address = "login=servers&account=newcomer";

	test("a new player accepts the terms, starts, and names the role; the platform gets the name", async () => {
		const report = vi.fn();
		vi.stubGlobal("cvgReport", report);
		const game = await startGame({ address });
		await game.tap("拒绝");
		await game.tap("btnStart");
		expect(game.texts().at(-1)).toBe("请仔细阅读用户协议和隐私政策并同意才能进入游戏");
		await game.tap("ysTxt");
		await game.tap("同意");
		await game.tap("btnStart", 4000);
		await game.tap("跳过", 6000);

		await game.tap("女");
		const figures = ["male", "female"].map((name) => game.get(name).getComponent(Skeleton)?.path.split("/").at(-1));
		expect(Object.values(HEAD_OF_SEX).map(String)).toEqual(figures);
		game.type("roleName", "a{b}");
		await game.tap("btnCreate");
		expect(game.texts().at(-1)).toContain("特殊符号");
		await game.tap("btnRandom");
		const name = game.get("roleName").getComponent(EditBox)?.string;
		game.delayRequests(1000);
		await game.tap("btnCreate");
		await game.tap("btnCreate", 2000);
		expect(game.texts()).not.toContain("角色已经创建");
		expect(report.mock.calls.map(([{ action, rolename }]) => [action, rolename])).toEqual([
			["enterCreate", undefined],
			["create_role", name],
			["enterGame", name],
		]);
		expect([Hero.roleBase.name, Hero.roleBase.sex, game.find("CreateRolePanel")]).toEqual([name, 2, undefined]);
		expect(String(game.received.last("GC_ZZ_HUMAN_INFO")[0].head)).toBe(figures[1]);
	});

	test("the selected server decides the look, and one in maintenance can't be entered until that is over", async () => {
		const inMaintenance = new Set([101]);
		const server = (sid: number) => ({
			name: `服${sid}`,
			sid,
			id: sid,
			status: inMaintenance.has(sid) ? 3 : 2,
			server: "ws://x/",
		});
		const game = await startGame({ address });
		vi.stubGlobal("fetch", async (url: string) => {
			const query = new URL(url).searchParams;
			const [min, max] = [Number(query.get("min")), Number(query.get("max"))];
			const all = Array.from({ length: max - min + 1 }, (_, i) => server(min + i));
			return Response.json(query.get("lst") === "all" ? all : [{ ...server(1999), minSid: 1, maxSid: "120" }]);
		});
		GameWorld.instance.reconnect(3);
		await game.run();
		expect([Global.isTishen, game.find("role")]).toEqual([true, undefined]);

		await game.tap("btnSelect");
		expect(game.texts("listTab").sort()).toEqual(["1-50区", "101-120区", "51-100区", "最近登录"]);
		vi.spyOn(console, "warn").mockImplementation(() => {});
		vi.spyOn(globalThis, "fetch").mockResolvedValueOnce(new Response("<html>"));
		await game.tap("101-120区");
		expect(game.texts("noServers")).toEqual(["获取服务器列表失败，请再点一次"]);
		await game.tap("101-120区");
		await game.tap("服101");
		await game.tap("btnStart");
		expect([Global.isTishen, game.get("role").active, game.texts().at(-1)]).toEqual([false, true, "服务器正在维护"]);
		inMaintenance.clear();
		await game.run(10_000);
		expect([game.find("iconweihu"), !!game.find("iconHot")]).toEqual([undefined, true]);
	});

	test("a server list that couldn't be loaded can be retried", async () => {
		vi.spyOn(console, "warn").mockImplementation(() => {});
		const game = await startGame({ address });
		game.isServerUp = false;
		GameWorld.instance.reconnect(3);
		await game.run();
		expect([game.retryDialog?.text, game.get("LoadingPanelNode").active]).toEqual([
			expect.stringContaining("服务器列表"),
			true,
		]);
		game.isServerUp = true;
		await game.retryDialog?.retry();
		expect(game.texts()).toContain("进入游戏");
	});

	test("another login of a native shell ends the game, and its token completes the settings for the server list", async () => {
		const game = await startGame();
		const login = { guid: "g7", all_server_list: "", last_server_list: "http://own/" };
		const servers = [{ name: "一区", sid: 1, id: 1, status: 2, server: "ws://127.0.0.1:8192/" }];
		vi.stubGlobal("fetch", async (url: string) => Response.json(url.includes("tokenAuth") ? login : servers));
		vi.spyOn(console, "warn").mockImplementation(() => {});
		host("enterGame", "no record");
		expect(game.retryDialog?.text).toContain("登录验证失败");
		host("enterGame", '{ "channel_num": 3, "token": "t" }');
		await game.run();
		expect([game.liveObjects().sockets, game.find("MainUIPanel")]).toEqual([0, undefined]);
		await game.tap("btnStart");
		expect(game.requests("CG_ASK_LOGIN").at(-1)?.[0]).toBe("1-g7");
		expect(Global).toMatchObject({
			GAME_PLATFORM: "q5",
			GLOBAL_ACCOUNT: "g7",
			GLOBAL_LAST_SERVER_LIST: "http://own/",
			GLOBAL_ALL_SERVER_LIST: expect.stringContaining("/game/getServerList.php"),
		});
	});
});

test("when a native shell logs in again, the older login is ignored, whether it fails or is slow", async () => {
	const game = await startGame();
	vi.spyOn(console, "warn").mockImplementation(() => {});
	const answers = new Map<string, (answer: Response) => void>();
	vi.stubGlobal("fetch", (url: string) => {
		const query = new URL(url).searchParams;
		return new Promise((answer) => answers.set(query.get("token") ?? query.get("ac") ?? "", answer));
	});
	const answer = async (asked: string, json: unknown) => {
		answers.get(asked)?.(Response.json(json));
		await game.run();
	};
	const logIn = (token: string) => host("enterGame", JSON.stringify({ channel_num: 3, token }));
	const server = { name: "一区", sid: 1, id: 1, status: 2, server: "ws://127.0.0.1:8192/" };

	logIn("failing");
	await answer("failing", "no record");
	expect(game.retryDialog?.text).toContain("登录验证失败");
	logIn("slow");
	expect(game.retryDialog).toBeUndefined();
	logIn("ann");
	await answer("ann", { guid: "ann" });
	// Ann's server list is still pending when Bob logs in.
	const answerAnn = answers.get("ann");
	logIn("bob");
	await answer("bob", { guid: "bob" });
	await answer("slow", { guid: "slow" });
	answerAnn?.(Response.json([]));
	await game.run();
	expect([game.retryDialog, game.find("btnStart")]).toEqual([undefined, undefined]);
	await answer("bob", [server]);
	await game.tap("btnStart", 3000);
	expect(game.requests("CG_ASK_LOGIN").map(([account]) => account)).toEqual([
		expect.stringContaining("tester"),
		"1-bob",
	]);
});

test.each(["local", "website"])("a purchase on %s brings its goods", async (platform) => {
	const game = await startGame({ address: `account=ann&platform=${platform}` });
	const before = Hero.zuanshi;
	ChannelSdk.pay({ buyID: 11, name: "钻石", cost: 6, vipExp: 60 });
	await game.run();
	expect(Hero.zuanshi).toBeGreaterThan(before);
});

test("a gift of the game hall can be claimed once, and a member's gift only by members", async () => {
	const game = await startGame({ address: "account=ann&platform=qqgame" });
	await game.command("level 20");
	const before = Hero.zuanshi;
	const levelGifts: number[][] = [];
	for (const kind of [1, 2]) {
		PrivilegeData.query(kind);
		await game.run();
		levelGifts.push(PrivilegeData.pages[2].map(({ state }) => state));
		for (const _ of [1, 2]) PrivilegeData.pages[0][0].take();
		await game.run();
	}
	expect(Hero.zuanshi).toBe(before + 100);
	expect(levelGifts).toEqual([
		[1, 1, 0, 0, 0],
		[0, 0, 0, 0, 0],
	]);
	PanelManager.show("QQzonePanel");
	await game.run();
	expect(game.texts("QQzonePanel/list")).toContain("已领取");
});
