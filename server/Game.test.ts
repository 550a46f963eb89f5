/*
 * Checks the game server from the client's side: a headless player sends requests to an in-process
 * `Game`, and the tests compare the messages that come back. `play` builds a fresh game for each
 * test with a fixed clock, developer commands and a log that records its lines, and logs in a
 * first player. From there the tests drive the state with requests and developer commands and read
 * the answers by message name. Logging in again is the usual way to see what was kept, because a
 * login sends the role's state anew. Many expected numbers rest on the starting goods, such as
 * 2000 gold and 300 diamonds.
 */
import { describe, expect, test, vi } from "vitest";
import { System } from "../assets/Script/configs/SystemDefine";
import { EQUIP_CAPACITY } from "../assets/Script/configs/sharedNumbers";
import { emptyValue } from "../assets/Script/net/wire/kinds";
import { kindsOf, type RequestName } from "../assets/Script/net/wire/protocol";
import { requests } from "../assets/Script/net/wire/requests";
import { RoleAttr } from "../assets/Script/role/RoleAttr";
import { heroes, items, operations, systems } from "../catalogue";
import { DAY, HOUR } from "./calendar";
import { gain, spend } from "./features/items/goods";
import { ERROR_REPORTS, Game, type GameOptions, SILENT_REQUESTS } from "./Game";
import { type Answers, HeadlessPlayer } from "./testing/HeadlessPlayer";
import { InProcessSocket } from "./testing/InProcessSocket";
import { MONDAY_NOON } from "./testing/mondayNoon";

/**
 * Starts a game and logs in one player. `push` holds what that login sent, so tests can compare
 * later logins with it. `join` opens a further connection that has not logged in yet.
 */
async function play(options: GameOptions = {}, account = "ann") {
	const log = vi.fn();
	// `options` comes last, so a test can replace any default, such as the clock or the storage.
	const game = new Game({ developer: true, now: () => MONDAY_NOON, log, ...options });
	const join = () => new HeadlessPlayer(new InProcessSocket(game));
	const ann = join();
	return { game, log, join, ann, push: await ann.login(account) };
}

/**
 * Returns the last value sent for a role attribute, or `undefined` if none was sent. One set of
 * answers can contain several attribute messages, and the latest one holds the current value.
 */
const attr = (answers: Answers, key: number) =>
	answers
		.all("GC_ROLE_ATTR")
		.flat(2)
		.findLast((entry) => entry.key === key)?.value;

describe("login", () => {
	test("pushes all that the town needs, in order", async () => {
		const { push } = await play();
		// The comparison covers the whole list, so a message that is added, dropped or moved at
		// login fails here. The prefix is stripped from the names just to keep the text short.
		expect(push.names.join(" ").replaceAll("GC_", "")).toBe(
			"ZZ_HUMAN_INFO ROLE_ATTR VIP_INFO ONLINE_REWARD_DATA ROLESYSTEM_QUERY ROLESYSTEM_OPEN HERO_BAG_LIST HERO_CAP_QUERY BAG_LIST " +
				"EQUIP_BAG_LIST FUWEN_BAG_LIST COMBAT_POS_QUERY JIBAN_QUERY_ALL YUNYING_LIST BANNER_QUERY " +
				"YUNYING_FIRST_BANNER_QUERY GUIDE_STEP LEVEL_GUIDE CHAT_TIPS ROLE_HEAD_SET ROLE_HEAD_SET SETTING_SYSTEM SETTING_SOUND ENTER_CITY",
		);
		const [heroes] = push.last("GC_HERO_BAG_LIST");
		// The combat power in the first message must equal the sum over the heroes listed later,
		// so the two can't drift apart.
		const zhandouli = heroes.reduce((sum, hero) => sum + hero.zhandouli, 0);
		expect(push.last("GC_ZZ_HUMAN_INFO")[0]).toMatchObject({ name: "ann", lv: 1, unionUuid: "", zhandouli });
		expect([attr(push, RoleAttr.JINBI), attr(push, RoleAttr.ZUANSHI)]).toEqual([2000, 300]);
		expect(push.last("GC_ROLESYSTEM_QUERY")[0]).toHaveLength(systems.all.length);
		expect(push.last("GC_BAG_LIST")[0].map(({ id }) => id)).toEqual([111, 117, 241]);
		expect(
			push
				.last("GC_COMBAT_POS_QUERY")[2]
				.map((cell) => cell.bagIndex)
				.sort(),
		).toEqual([1, 2, 3]);
		// Two messages of two values each, flattened: look 1010 of kind 6, then look 105004 of
		// kind 5.
		expect(push.all("GC_ROLE_HEAD_SET").flat()).toEqual([1010, 6, 105004, 5]);
	});

	// `accountOf` turns "1-ann" into "ann", so both logins find the same role. Equal lists also
	// show that the second login has changed nothing that the client sees.
	test("a second login closes the first connection and gets the same role, with or without the server's number", async () => {
		const { ann, join, push } = await play();
		const second = join();
		expect((await second.login("1-ann")).list).toEqual(push.list);
		// Code 1 is the one for a login elsewhere. The old connection must be told before the
		// player moves to the new one, as `disconnect` uses the player's current connection.
		expect((await ann.received()).last("GC_DISCONNECT")[0]).toBe(1);
		expect([ann.isClosed, second.isClosed]).toEqual([true, false]);
		expect((await second.command("gold 5")).names).toEqual(["GC_ROLE_ATTR"]);
	});

	// "1-" leaves an empty account once the number is removed, and 65 characters are one more than
	// `ACCOUNT` allows. Both end with code 3, a refusal, while maintenance has its own code 2.
	test.each([
		["an empty account", "1-", false, 3],
		["an account name that is too long", "x".repeat(65), false, 3],
		["maintenance", "bob", true, 2],
	])("sends the reason if it is refused: %s", async (_, account, isInMaintenance, code) => {
		const { game, join } = await play();
		// Turning maintenance on dismisses every open connection, so the connection under test is
		// opened afterwards. It stays open until its login is refused.
		game.setMaintenance(isInMaintenance);
		const other = join();
		expect((await other.login(account)).last("GC_DISCONNECT")[0]).toBe(code);
		expect(other.isClosed).toBe(true);
	});

	test("must come before every request but the heart beat", async () => {
		const stranger = (await play()).join();
		// This request is one of `SILENT_REQUESTS`, which `dispatch` drops before it looks for a
		// player. The command below reaches the last branch and is told to log in first.
		expect((await stranger.request("CG_FMC_STATE", 0)).names).toEqual([]);
		expect((await stranger.command("gold 5")).toasts).toEqual(["请先登录"]);
	});

	// The number in "1-bob" makes `register` ask for a name, so the role starts with an empty one.
	// A login as plain "ann" gets its name at once.
	test("through a server list lets the player choose a name, once", async () => {
		const bob = (await play()).join();
		expect((await bob.login("1-bob")).last("GC_ZZ_HUMAN_INFO")[0].name).toBe("");
		const create = (name: string) => bob.request("CG_ROLE_CREATE_ROLE_CHANGE_MSG", name, 2, "");
		// The last but one name has eight characters, one above the limit. A refused name leaves
		// the role unnamed, so the same player can go on trying until the random name is accepted.
		for (const name of ["", "a^b", "a||b", "{a}", "<u>", "八个字的名字太长", "ann"]) {
			const reason = name === "ann" ? "这个名字已经有人用了" : "名字最多七个字，不能含有空格和特殊符号";
			expect((await create(name)).toasts).toEqual([reason]);
		}
		const [, name] = (await bob.request("CG_ROLE_RANDOM_NAME", 2)).last("GC_ROLE_RANDOM_NAME");
		expect((await create(name)).last("GC_ZZ_HUMAN_INFO")[0]).toMatchObject({ name, sex: 2 });
		expect((await create("again")).toasts).toEqual(["角色已经创建"]);
	});
});

describe("requests", () => {
	test("each gets an answer, except for reports", async () => {
		const { ann, log } = await play();
		const unanswered = [];
		for (const name of Object.keys(requests) as RequestName[]) {
			// An empty account would be refused and the connection closed, which would spoil the
			// requests that follow.
			if (name === "CG_ASK_LOGIN" || name === "CG_HEART_BEAT") continue;
			// Each argument gets the empty value of its kind, so that every request can be sent
			// without a hand-written example.
			const answers = await ann.request(name, ...(kindsOf(requests[name]).map(emptyValue) as []));
			if (answers.list.length === 0) unanswered.push(name);
		}
		expect(unanswered.sort()).toEqual(
			[
				...SILENT_REQUESTS,
				...ERROR_REPORTS,
				"CG_CHAT_REPORT",
				"CG_HERO_LIKE",
				"CG_DRAWCARD_SKIP_SET",
				"CG_GUIDE_STEP_FINISH",
				"CG_COMBAT_CLIENT_PASS_TIME",
			].sort(),
		);
		// The error reports write to the log on purpose, so the test looks for lines about
		// failures instead of expecting an empty log.
		expect(log.mock.calls.filter(([line]) => line.includes("failed"))).toEqual([]);
	});

	test("a request without a rule is refused", async () => {
		const { ann, log } = await play();
		for (const request of ["CG_MONTHACT_HZZ_QUERY", "CG_TENCENT_REFRESH"] as const)
			expect((await ann.request(request)).toasts).toEqual(["请求无效"]);
		// One line for each of the two requests, so starting the game and logging in must log
		// nothing.
		expect(log).toHaveBeenCalledTimes(2);
	});

	// `receive` measures the frame before decoding it, and answers with this reason without
	// closing the connection.
	test("a request with a text that is too long is refused", async () => {
		expect((await (await play()).ann.command("长".repeat(200))).toasts).toEqual(["内容太长了"]);
	});

	test.each([
		["too expensive", [[102, 301]], "钻石不足"],
		["a negative price", [[102, -1]], "数量无效"],
	])("a refused request changes nothing and sends only the reason: %s", async (_, price, reason) => {
		const { game, ann, push } = await play();
		for (const player of game.accounts.values()) {
			player.act("trade", () => {
				// The gain comes first and succeeds, so the refused payment has to roll it back.
				// The price of 301 is one more than the 300 diamonds of a new role.
				gain(player, [[118, 1]]);
				spend(player, price);
			});
		}
		expect(await ann.received()).toMatchObject({ names: ["GC_BROADCAST"], toasts: [reason] });
		expect((await ann.login("ann")).list).toEqual(push.list);
	});

	test("a change that cannot be saved is undone", async () => {
		const save = vi.fn();
		const { ann } = await play({ storage: { loadAll: () => [], save } });
		// Set after the login, so that the login itself is saved. The text isn't JSON, so parsing
		// it throws an ordinary error instead of a `Refusal`, and the player gets a general
		// reason.
		save.mockImplementationOnce(() => JSON.parse("disk full"));
		expect((await ann.command("gold 5")).toasts).toEqual(["服务器出了点问题，请稍后再试"]);
		expect(attr(await ann.login("ann"), RoleAttr.JINBI)).toBe(2000);
	});

	// Separators and backslashes become full-width characters and angle brackets are escaped, but
	// the coloured mention keeps its markup. The last row shows that a line sent as plain chat
	// isn't run as a command, even with developer commands on.
	test.each([
		["a^b||c", "a＾b｜｜c"],
		["<u>x\\n", "&lt;u&gt;x＼n"],
		["<color=#1B478F><u>@bob</u></clolor> <b>", "<color=#1B478F><u>@bob</u></clolor> &lt;b&gt;"],
		["level 9", "level 9"],
	])("the chat line %j reaches others as %j", async (typed, received) => {
		const { ann, join } = await play();
		const bob = join();
		await bob.login("bob");
		await ann.request("CG_CHAT", 1, "", "", typed, 0);
		expect((await bob.received()).last("GC_CHAT")[0]).toMatchObject({ msg: received, roleBase: { name: "ann" } });
	});
});

describe("the town", () => {
	// Giving the hero 105008 unlocks the look with the same number. The login at the end shows
	// that the choice was stored with the role.
	test("only an owned look can be chosen, and it is kept", async () => {
		const { ann } = await play();
		expect((await ann.request("CG_ROLE_HEAD_SET", 105008, 5)).toasts).toEqual(["尚未解锁"]);
		expect((await ann.request("CG_ROLE_HEAD_SET", 204003, 6)).toasts).toEqual(["请求无效"]);
		await ann.command("hero 105008");
		await ann.request("CG_ROLE_HEAD_SET", 105008, 5);
		expect((await ann.login("ann")).last("GC_ROLE_HEAD_SET")).toEqual([105008, 5]);
	});

	test("entries, icons and banners appear at their level, and those for newcomers end on time", async () => {
		const { ann } = await play();
		const login = await ann.login("ann");
		const onShow = (answers: typeof login) =>
			[...answers.last("GC_YUNYING_LIST")[0], ...answers.last("GC_BANNER_QUERY")[0]].map(({ panelID }) => panelID);
		const hub = async () => (await ann.request("CG_YUNYING_GROUP_LIST", 3301)).last("GC_YUNYING_GROUP_LIST")[1];
		const [events, newcomers] = [
			[3610, 7010, 3702, 3707, 5000, 5010],
			[3601, 7000],
		];
		// The filter keeps just the panels under test, so other entries can be added without
		// breaking this. At level 1 the newcomers' panels are there and the events are not.
		expect(onShow(login).filter((panel) => [...events, ...newcomers].includes(panel))).toEqual(newcomers);
		expect(await hub()).toHaveLength(3);
		expect((await ann.request("CG_YUNYING_OPEN_LV", 3503)).toasts).toEqual(["10级解锁"]);

		const raised = await ann.command("level 12");
		expect(onShow(raised)).toEqual(expect.arrayContaining(events));
		expect(raised.all("GC_YUNYING_GROUP_UPDATE").map(([, { panelID }]) => panelID)).toContain(3307);
		expect(await hub()).toHaveLength(operations.entries.filter(({ group }) => group === 3301).length - 1);

		// After the jump in time the newcomers' panels are gone from the lists, and requests that
		// still name them are refused as ended.
		expect(onShow(await ann.command("clock 672")).filter((panel) => newcomers.includes(panel))).toEqual([]);
		expect((await ann.request("CG_YUNYING_GROUP_LIST", 3601)).toasts).toEqual(["活动已结束"]);
		expect((await ann.request("CG_YUNYING_OPEN_LV", 3602)).toasts).toEqual(["活动已结束"]);
	});

	test("the countdowns follow the week, and a new state of the ladder is pushed", async () => {
		// The game reads the clock through a function, so raising this variable moves the time of
		// the running game.
		let now = MONDAY_NOON;
		const { ann } = await play({ now: () => now });
		expect((await ann.request("CG_UNION_WAR_TIME")).last("GC_UNION_WAR_TIME")).toEqual([1, 8 * HOUR]);
		const [arenas] = (await ann.request("CG_JJC_ACT_LIST")).last("GC_JJC_ACT_LIST");
		expect(arenas).toMatchObject([{ panelID: 1802 }, { state: 3, leftTime: 32 * HOUR }, { panelID: 1804 }]);
		const ladder = (answers: Answers) => answers.all("GC_JJC_MIDDLE_ACT_LIST").flat(2);
		// From Monday noon, 4.5 days lead to the midnight before Saturday. Five days later it is
		// Saturday noon, and 1.5 days remain until the midnight before Monday.
		expect(ladder(await ann.request("CG_JJC_MIDDLE_ACT_LIST"))).toMatchObject([{ state: 3, leftTime: 4.5 * DAY }]);
		now += 5 * DAY;
		expect(ladder(await ann.received())).toMatchObject([{ panelID: 3402, state: 2, leftTime: 1.5 * DAY }]);
		// The new state is pushed once, not again each time the player looks for messages.
		expect(ladder(await ann.received())).toEqual([]);
	});
});

describe("goods", () => {
	/**
	 * Gives Ann a hero with two stars who wears a sword. `who` contains the hero's id and index. `place` adds an item
	 * to her bag and returns its index there.
	 */
	async function armed() {
		const { ann } = await play();
		const [hero] = (await ann.command(`hero ${heroes.all.find((row) => row.star === 2)?.id}`)).last("GC_HERO_BAG_ADD");
		const place = async (id: number) => (await ann.command(`item ${id}`)).list[0].values[1] as number;
		await ann.request("CG_HERO_EQUIP_PUTON", hero.id, hero.index, await place(20101));
		return { ann, place, who: [hero.id, hero.index] as const };
	}

	test("a hero wears only what its stars and its open slots allow, all of a set or none", async () => {
		const { ann, place, who } = await armed();
		const coat = await place(20201);
		const boots = await place(20410);
		const rune = await place(80001);
		const refusals = [
			await ann.request("CG_HERO_EQUIP_PUTON_QUICK", ...who, 0, coat, 0, boots, 0),
			await ann.request("CG_FUWEN_PUTON", ...who, 1, rune),
			await ann.request("CG_FUWEN_PUTOFF", ...who, -3),
		];
		// The boots need more stars than the hero has, and the coat in the same request must then
		// stay off as well. The query below confirms that just the sword is worn.
		expect(refusals.flatMap(({ toasts }) => toasts)).toEqual(["英雄星级不足", "符文槽尚未解锁", "请求无效"]);
		const [, , worn, open, , dots] = (await ann.request("CG_HERO_EQUIP_QUERY", ...who)).last("GC_HERO_EQUIP_QUERY");
		expect([worn.map(({ id }) => id), open, dots]).toEqual([[20101], [0, 0], [0, 1, 0, 0]]);
	});

	test("with a full bag a piece can be swapped, but not taken off", async () => {
		const { ann, place, who } = await armed();
		const other = await place(20102);
		await ann.request("CG_HERO_EQUIP_PUTON", ...who, await place(20201));
		// With the spare sword this leaves one free place, too few for the two worn pieces. One
		// more item fills the bag, so a single piece can't come off either. A swap still works,
		// because the new sword frees the place that the old one takes.
		await ann.command(`item 20201 ${EQUIP_CAPACITY - 2}`);
		expect((await ann.request("CG_HERO_EQUIP_PUTOFF_QUICK", ...who)).toasts).toEqual(["背包空间不足"]);
		await ann.command("item 20201");
		expect((await ann.request("CG_HERO_EQUIP_PUTOFF", ...who, 1)).toasts).toEqual(["装备背包已满"]);
		const swap = await ann.request("CG_HERO_EQUIP_PUTON", ...who, other);
		expect([swap.last("GC_HERO_EQUIP_PUTON")[2].id, swap.last("GC_EQUIP_BAG_CHANGE")[0]]).toEqual([20102, 20101]);
	});

	test("arena tickets cost what the query has said", async () => {
		const { ann, push } = await play();
		const [price] = (await ann.request("CG_ITEM_BUY_QUERY", 115)).last("GC_ITEM_BUY_QUERY");
		const left = attr(await ann.request("CG_ITEM_BUY_DO", 115, 2), RoleAttr.ZUANSHI);
		// Two tickets must cost exactly twice the queried price, whatever the catalogue says.
		expect(Number(left) + 2 * price.cnt).toBe(attr(push, RoleAttr.ZUANSHI));
		expect((await ann.request("CG_ITEM_BUY_DO", 115, 1000)).toasts).toEqual(["钻石不足"]);
		expect((await ann.request("CG_ITEM_BUY_DO", 118, 1)).toasts).toEqual(["商品不存在"]);
	});
});

describe("developer commands", () => {
	test("a level-up opens its systems, which are new until touched", async () => {
		const { ann } = await play();
		const { lv, name } = systems.get(System.forge);
		const answers = await ann.command(`level ${lv}`);
		expect(answers.last("GC_LEVEL_UP")[0]).toMatchObject({ oldLv: 1, newLv: lv, noticeLv: lv, dialogName: name });
		// Systems of level 1 are open from the start, so they aren't reported. Matching an array
		// also compares its length, so no further system may be in the message.
		const opened = systems.all.filter((system) => system.lv > 1 && system.lv <= lv);
		const fresh = opened.map(({ id }) => ({ id, isOpen: 1, touch: 1 }));
		expect(answers.last("GC_ROLESYSTEM_QUERY")[0]).toMatchObject(fresh);
		const touched = await ann.request("CG_ROLESYSTEM_TOUCH", System.forge);
		expect(touched.last("GC_ROLESYSTEM_QUERY")[0]).toMatchObject([{ touch: 0 }]);
	});

	test("a purchase sends the changes, then one pop-up", async () => {
		const answers = await (await play()).ann.command("charge 1");
		// The starting 300 diamonds and two amounts of 60 make 420.
		expect(attr(answers, RoleAttr.ZUANSHI)).toBe(300 + 60 + 60);
		expect(answers.last("GC_VIP_INFO").slice(0, 4)).toEqual([1, 12, 60, 300]);
		const goods = answers.names.filter((name) => !/YUNYING|BANNER|ROLESYSTEM|_QUERY/.test(name));
		// `indexOf` finds the first pop-up, so being at the last index proves that there is just
		// one and that it follows the changes. Updates of entries, banners and systems are left
		// out of the order.
		expect(goods.indexOf("GC_ITEM_GET_LIST")).toBe(goods.length - 1);
	});

	test("every item, hero and offer can be given, and survives a login", async () => {
		const { ann } = await play();
		// Leave out the offers that sell all deals of a day together, because they can't be bought after a single deal.
		const bundles = [operations.dailyDeals.all, operations.merge.sale.all];
		const onSale = operations.offers.filter(({ id }) => !bundles.includes(id));
		const lines = [...items.all.map(({ id }) => `reward ${id}`), ...onSale.map(({ id }) => `buy ${id}`)];
		// The level and the guild come before the purchases. The huge experience at the end must
		// stop at level 260, which is checked after the login.
		for (const line of ["level 12", "guild", ...lines, "heroes 260", "exp 999999999"])
			expect((await ann.command(line)).toasts).toEqual([]);
		const push = await ann.login("ann");
		expect(push.last("GC_EQUIP_BAG_LIST")[0]).toHaveLength(56);
		expect(push.last("GC_FUWEN_BAG_LIST")[0].map((item) => item.fuwen[0].skills.length)).toEqual([1, 2, 2, 2, 3, 4]);
		expect(push.last("GC_COMBAT_POS_QUERY")[2]).toHaveLength(5);
		expect(attr(push, RoleAttr.LEVEL)).toBe(260);
	});

	// The values are matched in part, so a row names just what matters. Adding two of item 117
	// gives seven, because a new role has five.
	test.each([
		["unlock 1302", "GC_ROLESYSTEM_QUERY", [[{ id: 1302, isOpen: 1 }]]],
		["dot 201", "GC_ROLESYSTEM_QUERY", [[{ id: 201, dot: 1 }]]],
		["item 117 2", "GC_ITEM_BAG_CHANGE", [117, 7, [{ cnt: 7 }]]],
		["red 3505", "GC_YUNYING_GROUP_UPDATE", [3501, { panelID: 3505, red: 1 }]],
		["icon 3610 0", "GC_YUNYING_DEL", [4]],
		["clock 24", "GC_UNION_WAR_TIME", [0, 0]],
		["kick", "GC_DISCONNECT", [3, "您已被请下线"]],
	] as const)("%s pushes %s", async (line, name, values) => {
		expect((await (await play()).ann.command(line)).last(name)).toMatchObject(values);
	});

	test.each([
		"levle 30",
		"level",
		"level ten",
		"level 0",
		"gold -1",
		"item 117 -1",
		"item 7",
		"item 20101 999999999",
		"hero 602001",
		"buy 1",
	])("%s is refused", async (line) => {
		const { ann, log } = await play();
		expect((await ann.command(line)).names).toEqual(["GC_BROADCAST"]);
		// A mistyped or impossible command is the developer's error, so it gets a reason but
		// leaves no line in the log, unlike a request without a rule.
		expect(log).not.toHaveBeenCalled();
	});

	// The single chat message shows that the line was passed on as text and that nothing was
	// bought.
	test("are ordinary chat lines when switched off", async () => {
		expect((await (await play({ developer: false })).ann.command("buy 17")).names).toEqual(["GC_CHAT"]);
	});
});
