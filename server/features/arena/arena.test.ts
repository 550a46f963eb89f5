/*
 * Plays the league and the thrones through the same requests that a client sends, in a `TestWorld`
 * whose clock the tests move by hand. Commands given to `join` or `command` prepare a player; the
 * tests then check the answers, the toasts, the mails and the player's state on the server.
 * `attack` and `conquer` fight a whole league or throne fight, while tests about overlapping
 * fights send the beginning and the end themselves. Time that is added to `world.time` takes
 * effect with a later request, `received`, `tick` or restart.
 */
import { expect, test } from "vitest";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { FightResult, LeagueDot } from "../../../assets/Script/ui/arena/LeagueRules";
import { Holding, LOWEST_RANK } from "../../../assets/Script/ui/arena/ThroneRules";
import { arena, systems } from "../../../catalogue";
import { DAY, HOUR } from "../../calendar";
import { counted } from "../../common/counters";
import { mailbox } from "../../common/mail";
import { settled } from "../../testing/InProcessSocket";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { inUse, Look, owns } from "../player/looks";
import { recordsOf, scoreAfter } from "./leagueFights";
import { leagueBoard, leagueRank, leagueScore } from "./leagueRanks";

type Client = Awaited<ReturnType<TestWorld["join"]>>;

const STRONG = ["level 200", "hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100"];
const GOLD = 101;
const DIAMONDS = 102;
const COINS = 106;

/**
 * Returns the uuids on the player's current list of rivals. With `kind` 1 the server may offer
 * other rivals, but it refuses requests that follow each other too quickly.
 */
async function opponents(client: Client, kind = 0) {
	const [rows] = (await client.request("CG_JJC_TARGET_FIND", kind)).last("GC_JJC_TARGET_FIND");
	return rows.map(({ roleBase }) => roleBase.uuid);
}

/**
 * Fights the first rival on the list from beginning to end, and returns only the answers to the
 * end. The 2 stands for a league fight in both requests; throne fights end with 5.
 */
async function attack(client: Client) {
	await client.request("CG_COMBAT_BEGIN", (await opponents(client))[0], 2);
	return client.request("CG_COMBAT_CLIENT_FINISH", 2);
}

/**
 * Returns the result of the fight, whose `ret` is 1 for a win. That alone doesn't prove that the
 * throne was taken: it's also 1 if the throne got a new holder during the fight.
 */
async function conquer(client: Client, id: number, evolutions = 1) {
	await client.request("CG_THE_STARS_CHALLENGE", id, evolutions, `${id}`);
	return (await client.request("CG_COMBAT_CLIENT_FINISH", 5)).last("GC_COMBAT_FINISH")[0];
}

// Gains and losses aren't symmetric: beating a player who is 2000 points better brings 40, but
// losing to one who is 2000 points worse costs only 25. Even a win over a far weaker player brings
// 8. The last two rows show that a score stays between 0 and 32,767.
test.each([
	["an even win", 1000, 1000, true, 1020],
	["a win over a far better one", 1000, 3000, true, 1040],
	["a win over a far weaker one", 3000, 1000, true, 3008],
	["a loss to a better one", 1000, 1200, false, 993],
	["a loss to a far weaker one", 3000, 1000, false, 2975],
	["the floor", 3, 3, false, 0],
	["the ceiling", 32_760, 32_760, true, 32_767],
])("score after %s", (_, own, other, isWon, after) => expect(scoreAfter(own, other, isWon)).toBe(after));

test("a won attack ranks the player, pays once and is recorded; the free fights on the league's day pay double", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG);
	expect(leagueRank(ann.player)).toBe(0);
	const { names } = await attack(ann);
	expect(names.filter((name) => /AFTER_FIGHT|FINISH/.test(name))).toEqual(["GC_JJC_AFTER_FIGHT", "GC_COMBAT_FINISH"]);
	// There is no fight left to end, so this second request must neither pay again nor count as
	// another win.
	await ann.request("CG_COMBAT_CLIENT_FINISH", 2);
	expect([countOf(ann.player.role, COINS), counted(ann.player, "arenaWin")]).toEqual([20, 1]);
	const [[record]] = (await ann.request("CG_JJC_RECORD_QUERY")).last("GC_JJC_RECORD_QUERY");
	// A player's first score is 1000, so the difference is what this one fight has brought.
	expect(record).toMatchObject({ result: FightResult.attackWon, jifenChange: leagueScore(ann.player) - 1000 });

	world.time += 3 * DAY;
	await ann.command("item 115 1");
	for (let fight = 0; fight < 6; fight++) await attack(ann);
	// The first fight paid 20. Of the six later ones, five are free and pay 40 each, and the sixth
	// uses up the only item 115 and pays 20. That makes 240, and the next attack is refused.
	expect([countOf(ann.player.role, COINS), countOf(ann.player.role, 115)]).toEqual([20 + 5 * 40 + 20, 0]);
	expect((await ann.request("CG_COMBAT_BEGIN", (await opponents(ann))[0], 2)).toasts).toEqual(["竞技券不足"]);

	// The record is from the first fight, so its video must still be there after 13 days and six
	// more fights.
	world.time += 10 * DAY;
	expect((await ann.request("CG_COMBAT_LOOK_VIDEO", record.identity, 0)).names).toContain("GC_COMBAT_BEGIN");
});

test("newcomers to league and tower only meet players to whom these are open, and leave the last rank with their first win", async () => {
	const ann = await new TestWorld().join("ann", "level 10");
	const [rivals] = (await ann.request("CG_JJC_TARGET_FIND", 0)).last("GC_JJC_TARGET_FIND");
	const winners = (await ann.request("CG_HUANGJINGTOWER_QUERY_FIGHT_DATA", 1)).last(
		"GC_HUANGJINGTOWER_QUERY_FIGHT_DATA",
	)[1];
	const weakest = (cards: { roleBase: { lv: number } }[]) => Math.min(...cards.map(({ roleBase }) => roleBase.lv));
	expect(weakest(rivals)).toBeGreaterThanOrEqual(systems.get(System.league).lv);
	expect(weakest(winners)).toBeGreaterThanOrEqual(systems.get(System.tower).lv);
	// The board is sorted with the best first, so `at(-1)` is the last rank. A newcomer's first
	// win must bring more than its score, not just the same.
	const last = leagueBoard(ann.player.world).top().at(-1)?.value ?? 0;
	expect(scoreAfter(arena.league.start, last, true)).toBeGreaterThan(last);
});

test("newcomers to the league can beat its weakest players, also late in a season", () => {
	const world = new TestWorld();
	// The power that the last eight players of the board must stay below on average, both on the
	// first day and 20 days later.
	const diligent = 4200;
	for (const days of [0, 20]) {
		world.time += days * DAY;
		// Nobody is online to make the world catch up with its clock, so the test does it.
		world.game.tick();
		const foot = leagueBoard(world.game).top().slice(-8);
		const powers = foot.map(({ id }) => world.game.players.get(id)?.readonlyRole.power ?? 0);
		// Without a start value, `reduce` throws on an empty list, so the test can't pass with an
		// empty board.
		expect(powers.reduce((sum, power) => sum + power) / powers.length).toBeLessThan(diligent);
	}
});

test("if two players attack each other at once, both fights count: one loses what the other wins, and nobody leaves the board", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG, "league 1500");
	const bob = await world.join("bob", "level 20", "league 1500");
	const members = leagueBoard(world.game).top().length;
	for (const [client, other] of [
		[ann, bob],
		[bob, ann],
	]) {
		// Asks for new rivals until the other player is among them. The clock moves on between two
		// attempts because the server refuses to refresh too often.
		while (!(await opponents(client, 1)).includes(other.player.uuid)) world.time += 3;
		await client.request("CG_COMBAT_BEGIN", other.player.uuid, 2);
	}
	// Both fights have begun before the first one ends, so the second result meets scores that the
	// first has already changed.
	await ann.request("CG_COMBAT_CLIENT_FINISH", 2);
	expect((await bob.request("CG_COMBAT_CLIENT_FINISH", 2)).names).toContain("GC_JJC_CHAMPION_BE_CHALLENGE");
	// Over both fights, 31 points move from bob to ann: 1500 + 31 and 1500 - 31. The sum stays
	// 3000.
	expect([leagueScore(ann.player), leagueScore(bob.player)]).toEqual([1531, 1469]);
	const ids = leagueBoard(world.game)
		.top()
		.map(({ id }) => id);
	// The first number shows that nobody was lost, the second that nobody is on the board twice.
	expect([ids.length, new Set(ids).size]).toEqual([members, members]);

	const recordDot = async () => (await bob.request("CG_JJC_QUERY")).last("GC_JJC_QUERY")[5][LeagueDot.records];
	expect(await recordDot()).toBe(1);
	const [records] = (await bob.request("CG_JJC_RECORD_QUERY")).last("GC_JJC_RECORD_QUERY");
	// The newest record comes first: bob's own attack ended after ann's attack on him.
	expect(records.map(({ result }) => result)).toEqual([FightResult.attackLost, FightResult.defenceLost]);
	// Asking for the league's page left the dot at 1; it's reading the records that clears it.
	expect(await recordDot()).toBe(0);
});

test("a season pays each evening and at its end, even if the server was off; then scores and chests are reset", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 20", "league 3000", "fights 10");
	// Ten fights are just enough for this chest. It's taken now so that the reset of its state can
	// be seen later.
	await ann.request("CG_JJC_CHAMPION_BOX_GET", 1);
	await ann.command("clock 9");
	expect(mailbox(ann.player).mails[0]).toMatchObject({
		subject: "冠军联赛日常奖励",
		goods: [
			[102, 150],
			[106, 600],
		],
	});
	ann.close();
	// The season ends while the server is off, so its prizes can only be paid after the restart.
	world.time += 28 * DAY + HOUR;
	world.restart();
	const back = await world.join("ann");
	const seasons = mailbox(back.player).mails.filter(({ subject }) => subject === "冠军联赛赛季奖励");
	// `toMatchObject` also compares the length of arrays, so this demands exactly one season mail.
	expect(seasons).toMatchObject([
		{
			goods: [
				[118, 20],
				[102, 2000],
			],
		},
	]);
	const [rank, score, , , fights, , [chest]] = (await back.request("CG_JJC_QUERY")).last("GC_JJC_QUERY");
	// Rank 0 means unranked: the score is back at 1000, and a player returns to the board only
	// with a new fight.
	expect([rank, score, fights, chest.state]).toEqual([0, 1000, 0, 0]);
	// The other scores shrink as well, so that the top can be reached again in the new season.
	expect(leagueBoard(world.game).at(1)?.value).toBeLessThan(2300);
	await back.command("league 3000");
	await back.command("season");
	expect(leagueRank(back.player)).toBe(0);
});

test("a season's mail contains the rank of its last second", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 20", "league 1500");
	const [, , left] = (await ann.request("CG_JJC_QUERY")).last("GC_JJC_QUERY");
	// Stops one second before the season ends. The rank read now is the one that the mail must
	// name, although the board is reset a second later.
	world.time += left - 1;
	const [rank] = (await ann.request("CG_JJC_QUERY")).last("GC_JJC_QUERY");
	world.time += 1;
	await ann.received();
	const letter = mailbox(ann.player).mails.find(({ subject }) => subject === "冠军联赛赛季奖励");
	// The body's parts are separated by "||". Comparing whole parts keeps a rank such as 1 from
	// being found inside 12.
	expect(letter?.body.split("||")).toContain(`${rank}`);
});

test("computer-controlled players attack active players and the top ranks, but not players who stay away", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 60", "heroes 20", "league 1500");
	const top = () =>
		leagueBoard(world.game)
			.top(10)
			.map(({ id }) => id)
			.join();
	const before = top();
	world.time += DAY;
	await ann.received();
	const attacks = recordsOf.peek(ann.player).list.length;
	// One day online brings exactly four attacks on ann, and the top ten have changed among
	// themselves.
	expect([attacks, top() === before]).toEqual([4, false]);
	ann.close();
	await settled();
	for (let day = 0; day < 3; day++) {
		// Three steps of 23 hours make 69 hours, each tick an hour earlier in the day than the
		// last. At the pace of the first day, ann would get far more than the four further attacks
		// allowed below.
		world.time += DAY - HOUR;
		world.game.tick();
	}
	expect(recordsOf.peek(ann.player).list.length).toBeLessThanOrEqual(attacks + 4);
	expect(world.logged).toEqual([]);
});

test("at the start of a season, the rank of the last one still opens the thrones", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG, "league 3000", "season");
	expect(leagueRank(ann.player)).toBe(0);
	expect((await conquer(ann, 1)).ret).toBe(1);
	// The old rank is only a substitute for a while: 11 days into the season, a player without a
	// new rank is refused.
	world.time += 11 * DAY;
	expect((await ann.request("CG_THE_STARS_CHALLENGE", 2, 1, "2")).toasts).toEqual(["您的排名不足以挑战"]);
});

test("only the first three likes of a day pay", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 20", "gold 0");
	const best = leagueBoard(world.game).top(4);
	// All four likes are accepted, but the fourth one brings no gold.
	for (const { id } of best) await ann.request("CG_JJC_CHAMPION_WORSHIP", id);
	world.time += DAY;
	// The new day starts again with three paid likes, and this one leaves 2. In all, three likes
	// of the first day and one of the second have paid 5000 each.
	expect((await ann.request("CG_JJC_CHAMPION_WORSHIP", best[3].id)).last("GC_JJC_CHAMPION_WORSHIP")[0]).toBe(2);
	expect(countOf(ann.player.role, GOLD)).toBe(4 * 5000);
});

test("a throne gives its bonus and title to one holder, keeps its evolutions and pays once a day", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG, "league 1902", "diamonds 0");
	const plain = ann.player.readonlyRole.power;
	expect((await conquer(ann, 8, 5)).ret).toBe(1);
	// Taking throne 2 gives up throne 8, since a player holds one throne at a time.
	await conquer(ann, 2);
	await ann.request("CG_ROLE_HEAD_SET", 7002, Look.title);
	const [thrones] = (await ann.request("CG_THE_STARS_QUERY")).last("GC_THE_STARS_QUERY");
	expect(thrones.filter(({ name }) => name).map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 6]);
	const [holders, holding, , , , evolved, rank] = (await ann.request("CG_THE_STARS_THRONE_QUERY", 8, "8")).last(
		"GC_THE_STARS_THRONE_QUERY",
	);
	// Throne 8 is empty again, but it still remembers the five evolutions with which ann won it.
	expect([holders, holding, evolved, rank]).toEqual([[], Holding.another, 5, 42]);
	// Two thrones were won on the same day, but only one win paid the 100 diamonds.
	expect([countOf(ann.player.role, DIAMONDS), owns(ann.player.role, Look.title, 7003)]).toEqual([100, false]);
	expect(ann.player.readonlyRole.power).toBeGreaterThan(plain);

	await conquer(await world.join("bob", ...STRONG, "league 3000"), 2);
	// With the throne, ann loses exactly its bonus, and the title that she was wearing is taken
	// off.
	expect([ann.player.readonlyRole.power, inUse(ann.player.role, Look.title)]).toEqual([plain, 0]);
	// Ann didn't ask for this list; the server sends it when she loses her throne.
	expect((await ann.received()).last("GC_THE_STARS_QUERY")[0]).toMatchObject({ 1: { id: 2, name: "bob" } });
	const [wins] = (await ann.request("CG_THE_STARS_RECORD_QUERY", "2")).last("GC_THE_STARS_RECORD_QUERY");
	expect(wins.map(({ atkData }) => atkData.uuid)).toEqual([world.player("bob").uuid, ann.player.uuid]);
});

/**
 * Sends the same request twice, one after the other, and returns only the second answers, for
 * refusals that depend on the first request.
 */
const twice = (ask: (client: Client) => ReturnType<Client["request"]>) => async (client: Client) => {
	await ask(client);
	return ask(client);
};

// biome-ignore format: a table
test("a win doesn't take a throne that got a new holder during the fight, and a running league fight counts before the season pays", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...STRONG, "league 3000"), await world.join("bob", ...STRONG, "league 3000")];
	// Bob's fight is left open while ann wins the same throne and three days pass.
	await bob.request("CG_THE_STARS_CHALLENGE", 8, 1, "8");
	await conquer(ann, 8);
	world.time += 3 * DAY;
	const late = await bob.request("CG_COMBAT_CLIENT_FINISH", 5);
	// Bob has won his fight, so `ret` is 1, but the toast tells him that the throne has changed
	// hands.
	expect([late.toasts, late.last("GC_COMBAT_FINISH")[0].ret]).toEqual([[expect.stringContaining("换了主人")], 1]);
	const [[{ uuid }]] = (await ann.request("CG_THE_STARS_THRONE_QUERY", 8, "8")).last("GC_THE_STARS_THRONE_QUERY");
	expect(uuid).toBe(ann.player.uuid);

	await bob.request("CG_COMBAT_BEGIN", (await opponents(bob))[0], 2);
	await ann.command("season");
	expect(mailbox(bob.player).mails[0].subject).toBe("冠军联赛赛季奖励");
	const { names } = await bob.request("CG_COMBAT_CLIENT_FINISH", 2);
	// Bob still gets both messages about his fight, but it no longer gives him a rank in the new
	// season.
	expect([names.filter((name) => /AFTER_FIGHT|COMBAT_FINISH/.test(name)), leagueRank(bob.player)]).toEqual([["GC_JJC_AFTER_FIGHT", "GC_COMBAT_FINISH"], 0]);
});

test.each<[string, string[], (client: Client) => ReturnType<Client["request"]>]>([
	["10级开启冠军联赛", ["level 9"], (ann) => ann.request("CG_JJC_QUERY")],
	["36级开启战神殿", ["level 35", "league 3000"], (ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, 1, "8")],
	["对手已经更换，请重新选择", [], (ann) => ann.request("CG_COMBAT_BEGIN", "r0099200", 2)],
	[
		"对手已经更换，请重新选择",
		[],
		async (ann) => {
			// The uuid is read once, so both requests name the same rival. Only the second one is
			// refused.
			const [uuid] = await opponents(ann);
			return twice(() => ann.request("CG_COMBAT_BEGIN", uuid, 2))(ann);
		},
	],
	["刷新太频繁，请稍后再试", [], twice((ann) => ann.request("CG_JJC_TARGET_FIND", 1))],
	["奖励不存在", [], (ann) => ann.request("CG_JJC_REWARD_QUERY", 3)],
	["奖励不存在", [], (ann) => ann.request("CG_JJC_CHAMPION_BOX_GET", -1)],
	["还未达成领取条件", ["fights 9"], (ann) => ann.request("CG_JJC_CHAMPION_BOX_GET", 1)],
	["奖励已领取", ["fights 10"], twice((ann) => ann.request("CG_JJC_CHAMPION_BOX_GET", 1))],
	["没有对象膜拜", [], (ann) => ann.request("CG_JJC_CHAMPION_WORSHIP", "nobody")],
	["不能对自己膜拜", ["league 3000"], (ann) => ann.request("CG_JJC_CHAMPION_WORSHIP", ann.player.uuid)],
	["今日已膜拜", [], twice((ann) => ann.request("CG_JJC_CHAMPION_WORSHIP", "r0099200"))],
	["王座不存在", [], (ann) => ann.request("CG_THE_STARS_THRONE_QUERY", 9, "9")],
	["进化次数无效", ["league 3000"], (ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, -10, "8")],
	["您的排名不足以挑战", [], (ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, 1, "8")],
	["您的排名不足以挑战", ["league 1476"], (ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, 1, "8")],
	["您已占有该王座了", ["league 3000", "throne 8"], (ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, 1, "8")],
	["上一场挑战还没有结束", ["league 1901"], twice((ann) => ann.request("CG_THE_STARS_CHALLENGE", 8, 1, "8"))],
	["该玩法暂时不能挑战", ["league 3000"], (ann) => ann.request("CG_COMBAT_BEGIN", "", 5)],
])("refused: %s %j", async (reason, commands, request) => {
	// Level 40 opens both the league (10) and the thrones (36). A row's own commands come later,
	// so "level 9" or "level 35" replaces it.
	const ann = await new TestWorld().join("ann", "level 40", ...commands);
	expect((await request(ann)).toasts).toEqual([reason]);
});

test("the hub shows the rank that the lowest thrones require", () => {
	// A larger number is a worse rank, so the maximum is the easiest requirement. The client has
	// it as a constant, which must follow the catalogue.
	expect(Math.max(...arena.thrones.map(({ needRank }) => needRank))).toBe(LOWEST_RANK);
});
