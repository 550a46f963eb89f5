import { describe, expect, test } from "vitest";
import { EQUIP_CAPACITY } from "../../assets/Script/configs/sharedNumbers";
import { Privilege } from "../../assets/Script/ui/qq/PrivilegeDefine";
import { growth, operations, tasks } from "../../catalogue";
import { DAY, daily } from "../calendar";
import type { Feature } from "../Feature";
import { computedPlayers } from "../features/computed/computedPlayers";
import { features } from "../features/features";
import { heroesOf } from "../features/heroes/heroes";
import { countOf } from "../features/items/bag";
import { gain, spend } from "../features/items/goods";
import { Item } from "../features/items/itemData";
import { toast } from "../message";
import type { Player } from "../Player";
import { TestWorld } from "../testing/TestWorld";
import { board } from "./boards";
import { count, counted } from "./counters";
import { GoalState, goals, inSteps } from "./goals";
import { limit } from "./limits";
import { gainOrMail, mailbox, sendMail } from "./mail";
import { offerDay, offersLeft } from "./offers";
import { ever, period, thisWeek, today } from "./periods";

const firstDays = period("test opening", { days: 2 });
const chores = goals("test chores", tasks.daily, { period: today });
const boxes = goals("test boxes", tasks.boxes, { period: today, progress: chores.points });
const opening = goals("test opening", inSteps({ ...operations.cycle[0], reward: [[117, 2]] }), { period: firstDays });
const wishes = limit("test wishes", today);
const race = board("test race");

/** Removes the welcome mail that each new role gets. */
function emptyMailbox(client: Awaited<ReturnType<TestWorld["join"]>>) {
	client.player.act("emptying", () => mailbox(client.player).mails.splice(0));
	return client.received();
}

/** Adds a feature to the game and logs Ann in. `tries` runs a rule and returns her toasts. */
async function play(feature: Feature = {}, ...commands: string[]) {
	const world = new TestWorld({ features: [...features.slice(0, -1), feature, ...features.slice(-1)] });
	const ann = await world.join("ann", ...commands);
	await emptyMailbox(ann);
	async function tries(rule: (player: Player) => void) {
		ann.player.act("test", () => rule(ann.player));
		return (await ann.received()).toasts;
	}
	return { world, ann, player: ann.player, tries };
}

describe("counters", () => {
	test("count in total, for the week, for the day and for an event; a day's login counts once", async () => {
		const { world, ann, player, tries } = await play();
		const all = (counter: string) => [ever, thisWeek, today, firstDays].map((one) => counted(player, counter, one));
		for (const days of [1, 6, 0]) {
			await tries(() => spend(player, [[Item.diamonds, 10]]));
			await ann.login("ann");
			world.time += days * DAY;
		}
		expect([all("diamond"), all("login")]).toEqual([
			[30, 10, 10, 20],
			[3, 1, 1, 2],
		]);
	});

	test("that are computed from the state never fall, and a period counts by how much they rose", async () => {
		const heroes = [90, 80, 70, 60, 50, 40].map((level) => `hero 105008 ${level} 6`);
		const { player } = await play({}, "level 10", "clock 24", "level 14", "level 3", ...heroes);
		expect([counted(player, "role"), counted(player, "role", today)]).toEqual([14, 4]);
		expect(["heroLevel", "sixHeroes", "star", "book"].map((name) => counted(player, name))).toEqual([90, 40, 6, 4]);
		expect(() => count(player, "sumon")).toThrow("sumon");
	});
});

describe("goals", () => {
	test("pay once in their period, and their points open boxes", async () => {
		const { ann, player, tries } = await play();
		const claim = (id: number, list: Pick<typeof boxes, "claim"> = chores) => tries(() => list.claim(player, id));
		await tries(() => count(player, "hang", 5));
		expect(chores.list(player).slice(1, 3)).toMatchObject([
			{ progress: 2, state: GoalState.ready },
			{ progress: 0, state: GoalState.inProgress },
		]);
		const answers = [await claim(1), await claim(1), await claim(3), await claim(99), await claim(1, boxes)];
		expect(answers).toEqual([[], ["奖励已领取"], ["还未达成领取条件"], ["奖励不存在"], ["还未达成领取条件"]]);
		expect([await claim(2), await claim(1, boxes), countOf(player.role, 201)]).toEqual([[], [], 2]);
		await ann.command("clock 24");
		expect([await claim(1), await claim(2)]).toEqual([[], ["还未达成领取条件"]]);
	});

	test("are claimed together as one reward, and not after their event", async () => {
		const { ann, player, tries } = await play();
		player.act("test", () => {
			count(player, "summonHigh", 30);
			opening.claimAll(player);
			count(player, "summonHigh", 30);
		});
		expect((await ann.received()).all("GC_ITEM_GET_LIST")).toMatchObject([[0, [{ cnt: 4 }]]]);
		await ann.command("clock 48");
		expect([opening.canClaim(player), await tries(() => opening.claim(player, 103))]).toEqual([false, ["活动已结束"]]);
	});

	test("are reported once when reached, and again in the next period", async () => {
		const { ann, player, tries } = await play({
			afterChange: (one) => one.send(...chores.justReached(one).map(({ counter }) => toast(counter))),
		});
		const hang = () => tries(() => count(player, "hang"));
		expect([ann.push.toasts, await hang(), await hang(), await hang()]).toEqual([["login"], [], ["hang"], []]);
		expect((await ann.command("clock 24")).toasts).toEqual(["login"]);
	});

	test("pay the gifts of the hall privilege once", async () => {
		const { ann } = await play({}, "level 10");
		const take = async (kind: number) => (await ann.request("CG_QQ_TEQUAN_VIP_DAILY_GET", 0, kind, 0)).toasts.length;
		expect([await take(Privilege.hall), await take(Privilege.hall), await take(Privilege.member)]).toEqual([0, 1, 1]);
		const answers = await ann.request("CG_QQ_TEQUAN_VIP_LVUP_GET", 0, Privilege.hall, 0);
		expect(answers.last("GC_QQ_TEQUAN_CHECK_DOT")).toEqual([Privilege.hall, 1, 0, 0]);
	});
});

test("a limit applies to each item separately, and resets with its period", async () => {
	const { ann, player, tries } = await play();
	const take = (id: number, times: number) => tries(() => wishes.take(player, 3, id, times));
	const answers = [await take(1, 2), await take(1, 2), await take(1, -1), await take(2, 3)];
	expect(answers).toEqual([[], ["次数已用完"], ["数量无效"], []]);
	await ann.command("clock 24");
	expect(await take(1, 3)).toEqual([]);
});

describe("dots", () => {
	const isRich = ({ role }: Player) => countOf(role, Item.gold) > 5000;
	const isOurs = ({ id }: { id: number }) => id === 201 || id === 205;

	test("of open systems are sent at the login, and later only when they change", async () => {
		const { ann } = await play({ dots: { 201: isRich, 205: isRich } });
		const sent = async (line: string) =>
			(await ann.command(line))
				.all("GC_ROLESYSTEM_QUERY")
				.flatMap(([rows]) => rows.filter(isOurs).map(({ id, dot }) => [id, dot]));
		expect([await sent("gold 6000"), await sent("gold 7000")]).toEqual([[[201, 1]], []]);
		expect((await sent("level 4")).at(-1)).toEqual([205, 1]);
		const lists = (await ann.login("ann")).all("GC_ROLESYSTEM_QUERY");
		expect(lists.map(([rows]) => rows.filter(isOurs).map(({ dot }) => dot))).toEqual([[1, 1]]);
		expect((await sent("gold 0")).flat()).toEqual([201, 0, 205, 0]);
	});

	test("of an entry also show on its icon and banner while it runs, and its banner comes first", async () => {
		const { ann } = await play({ panelDots: { 3602: isRich, 3308: isRich, 7003: isRich } });
		await ann.request("CG_PRESENT_OPEN_SERVER_GIFT_GET", 1);
		await ann.request("CG_LOGIN_SIGN_GET_REWARD", 1);
		const lit = await ann.command("gold 6000");
		expect(lit.all("GC_YUNYING_UPDATE")).toMatchObject([[{ panelID: 3601, red: 1 }]]);
		expect(lit.all("GC_YUNYING_GROUP_UPDATE")).toMatchObject([
			[3601, { panelID: 3602, red: 1 }],
			[7000, { panelID: 7003, red: 1 }],
		]);
		const [banners] = lit.last("GC_BANNER_QUERY");
		expect(banners.map(({ icon, param }) => [icon, JSON.parse(param).dot])).toEqual([
			[28, 1],
			[7, 0],
		]);
		const [icons] = (await ann.command("clock 672")).last("GC_YUNYING_LIST");
		expect(icons.filter(({ panelID }) => panelID === 3601)).toEqual([]);
	});
});

describe("mail", () => {
	test("shows a dot to its recipient, and expires a week after his next login", async () => {
		const { world, tries } = await play();
		const bob = await world.join("bob");
		await emptyMailbox(bob);
		const scrolls = () => countOf(bob.player.role, 118);
		await tries(() => sendMail(bob.player, { subject: "hello", body: "", goods: [[118, 900]] }));
		expect((await bob.received()).last("GC_ROLESYSTEM_QUERY")[0]).toMatchObject([{ id: 204, dot: 1 }]);
		bob.close();
		const seen = [];
		for (const days of [30, 6, 2]) {
			world.time += days * DAY;
			await world.join("bob");
			seen.push([mailbox(bob.player).mails.some(({ subject }) => subject === "hello"), scrolls() >= 900]);
		}
		expect(seen).toEqual([
			[true, false],
			[true, false],
			[false, true],
		]);
	});

	test.each([
		["all of it", [[118, 1]], ["已经自动为您领取。"]],
		[
			"a part",
			[
				[118, 1],
				[20102, 1],
			],
			["放得下的已经", "这些奖励放不下了"],
		],
		["nothing", [[20102, 1]], ["这些奖励放不下了"]],
	])("tells the player how much of an expired mail's goods he got: %s", async (_, goods, parts) => {
		const { world, player, tries } = await play({}, `item 20101 ${EQUIP_CAPACITY}`);
		await tries(() => sendMail(player, { subject: "hello", body: "", goods }));
		await world.join("ann");
		world.time += 8 * DAY;
		await world.join("ann");
		const letters = mailbox(player).mails.filter(({ subject }) => /过期|已满/.test(subject));
		expect(letters.map(({ body }) => body)).toEqual(parts.map((part) => expect.stringContaining(part)));
	});

	test("contains what the bags have no room for", async () => {
		const { player, tries } = await play({}, `item 20101 ${EQUIP_CAPACITY - 1}`);
		const pairs = (...counts: number[]) => [20102, 20103, 105008].map((id, at) => [id, counts[at]]);
		await tries(() => gain(player, [[105008, growth.bag.heroes - 5]]));
		await tries(() => gainOrMail(player, [...pairs(3, 1, 3), [118, 4]]));
		expect(mailbox(player).mails).toMatchObject([{ goods: pairs(2, 1, 1), isClaimed: false }]);
		expect([heroesOf(player.role).bag.length, countOf(player.role, 118)]).toEqual([growth.bag.heroes, 4]);
	});
});

describe("a board", () => {
	test("puts the earlier entry first among equal values, and keeps the replay of the best", async () => {
		const { world, tries } = await play();
		await tries(() => {
			const ranks = race(world.game, "guild 1");
			ranks.raise("a", 5, "beaten");
			ranks.set("b", 7);
			ranks.raise("a", 7, "best");
			ranks.raise("a", 6, "worse");
			ranks.set("b", 7);
			ranks.add("c", 9);
		});
		const ranks = race(world.restart(), "guild 1");
		expect(ranks.top(5).map(({ id }) => id)).toEqual(["c", "b", "a"]);
		expect(["a", "c", "stranger"].map((id) => ranks.above(id)?.id)).toEqual(["b", undefined, "a"]);
		expect([ranks.rowOf("a")?.rank, ranks.rowOf("stranger"), race(world.game).top()]).toEqual([3, undefined, []]);
		expect(ranks.rowOf("a")?.replay).toBe("best");
	});

	test("pays its tiers by mail, once, even if the server was off at the time", async () => {
		const tiers = [
			{ from: 1, to: 1, reward: [[118, 9]] },
			{ from: 2, to: 2, need: 50, reward: [[118, 5]] },
			{ from: 3, to: 0, reward: [[118, 1]] },
		];
		function close(game: Player["world"]) {
			race(game).pay(tiers, "race");
			race(game).clear();
		}
		const { world, player, tries } = await play({ calendar: [{ name: "race", when: daily(21), world: close }] });
		await tries(() => {
			race(world.game).set(computedPlayers(world.game)[0].uuid, 60);
			race(world.game).set(player.uuid, 40);
		});
		world.time += 3 * DAY;
		world.restart();
		const mails = mailbox(world.player("ann")).mails.filter(({ subject }) => subject === "race");
		expect(mails).toMatchObject([{ subject: "race", body: expect.stringMatching(/\|\|2$/), goods: [[118, 1]] }]);
	});
});

describe("offers", () => {
	test.each([
		["a daily gift", 31, 1, 1],
		["a weekly gift", 33, 2, 7],
		["a monthly gift", 35, 1, 29],
		["the week's card", 23, 1, 7],
	])("%s is sold out, and comes back on its day", async (_, id, most, days) => {
		const { world, ann, player } = await play({}, "level 5", ...Array(most).fill(`buy ${id}`));
		world.time += (days - 1) * DAY;
		for (const refused of [await ann.command(`buy ${id}`), await ann.request("CG_BUY_TOKEN", id)]) {
			expect(refused.toasts).toHaveLength(1);
		}
		world.time += DAY;
		await ann.received();
		expect(offersLeft(player, id)).toBeGreaterThanOrEqual(most);
	});

	test("double the first purchase of a pack, count the yuan and run the `start` of a feature", async () => {
		const start = (player: Player) => player.send(toast(`day ${offerDay(player, 21)}`));
		const { ann, player } = await play({ offers: { 21: { start } } }, "buy 12", "buy 12");
		expect([countOf(player.role, Item.diamonds), counted(player, "recharge")]).toEqual([300 + 600 + 330, 60]);
		expect((await ann.command("buy 21")).toasts).toEqual(["day 1"]);
	});
});
