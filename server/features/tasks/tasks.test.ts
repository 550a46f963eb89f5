/*
 * Tests daily tasks, trials, bounties, sign-in, online rewards and double-reward days through a
 * client that talks to a real server in the same process. A test makes its own world, joins a
 * player with setup commands, sends requests and reads fields of the last message of a kind. Days
 * and hours pass by adding to `world.time`. The bounty tests often replace the random board with
 * known rows through `post`, then send teams with `start`. A table of refusals checks one reason
 * per row.
 */
import { expect, test } from "vitest";
import { meets, modestTeam } from "../../../assets/Script/ui/bounty/BountyRules";
import { heroes, tasks } from "../../../catalogue";
import { DAY, HOUR } from "../../calendar";
import { counted } from "../../common/counters";
import { mailbox } from "../../common/mail";
import type { Answers } from "../../testing/HeadlessPlayer";
import { settled } from "../../testing/InProcessSocket";
import { TestWorld } from "../../testing/TestWorld";
import { bringExp } from "../guild/donations";
import { demandGuild } from "../guild/state";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { panelDots } from "../town/operations";
import { systemDots } from "../town/systems";
import { boardOf } from "./bountyBoard";

type Client = Awaited<ReturnType<TestWorld["join"]>>;

const VETERAN = ["level 30", "heroes 60", "diamonds 1000"];
/**
 * Field 10 of the answer is the list of bounties. The tests read its `taskID`, `heroIndex` and
 * `leftTime`.
 */
const board = async (ann: Client) => (await ann.request("CG_BARTASK_QUERY")).last("GC_BARTASK_QUERY")[10];
const dot = (ann: Client, system: number) => systemDots.shown(ann.player, system);
const owned = (ann: Client, item: number) => countOf(ann.player.role, item);

/**
 * Builds a team that the server will accept for this bounty. Heroes listed on any bounty of the
 * board are left out, since a hero who is already away is refused. The conditions come from the
 * server's answer, and `modestTeam` then picks from the heroes that remain.
 */
async function teamFor(ann: Client, id: number) {
	const away = (await board(ann)).flatMap(({ heroIndex }) => heroIndex);
	const [star, camps] = (await ann.request("CG_BARTASK_GET_QUERY", id)).last("GC_BARTASK_GET_QUERY");
	const free = heroesOf(ann.player.role).bag.filter(({ index }) => !away.includes(index));
	// The camp is looked up in the catalogue by the hero's id, because `modestTeam` compares it
	// with the camps that the bounty asks for.
	const members = free.map((hero) => ({ ...hero, camp: heroes.get(hero.id).camp }));
	return modestTeam(members, { star, camps }).map(({ index }) => index);
}

/**
 * Returns the bounty as the server reports it after the start, so a test can read its `leftTime`.
 */
async function start(ann: Client, id: number) {
	const answers = await ann.request("CG_BARTASK_GET_DO", id, await teamFor(ann, id), []);
	return answers.last("GC_BARTASK_UPDATE")[1];
}

/** Puts bounties of these rows on the board, with the ids 100 + row, 200 + row and so on. */
async function post(ann: Client, ...rows: number[]) {
	await board(ann);
	ann.player.act("post", () => {
		// Rows count from 1, hence `row - 1`. A row above 4 asks for camp 1 in its first place and
		// has 0 elsewhere; rows up to 4 have 0 in all places. So `post(ann, 4, 1)` gives bounties
		// 104 and 201, neither of which asks for a camp.
		boardOf(ann.player.role).bounties = rows.map((row, i) => ({
			id: 100 * (i + 1) + row,
			camps: Array.from({ length: tasks.bounties[row - 1].heroes }, (_, place) => Number(place === 0 && row > 4)),
		}));
	});
}

test("a finished daily task is reported once, its points open a box, and a new day starts afresh", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann");
	// Joining already reaches the login task, which must not be announced.
	expect(ann.push.names).not.toContain("GC_DAILYTASK_QUERY");
	// The first field is the id of the task just reached. The same command once more must stay
	// silent, because task 5 was reached before.
	expect((await ann.command("count 12 1")).last("GC_DAILYTASK_QUERY")[0]).toBe(5);
	expect((await ann.command("count 12 1")).names).not.toContain("GC_DAILYTASK_QUERY");
	await ann.request("CG_DAILYTASK_GET_REWARD", 1);
	const [, , boxes, points] = (await ann.request("CG_DAILYTASK_GET_REWARD", 5)).last("GC_DAILYTASK_QUERY");
	// Tasks 1 and 5 together give 20 points, enough for the first box alone. The dot stays lit for
	// that box although both tasks are claimed.
	expect([points, boxes.map(({ isGet }) => isGet), dot(ann, 801)]).toEqual([20, [1, 0, 0, 0, 0], 1]);
	await ann.request("CG_DAILYTASK_GET_HUOYUEBOX", 1);
	expect(dot(ann, 801)).toBe(0);
	world.time += DAY;
	const [, rows, , anew] = (await ann.request("CG_DAILYTASK_QUERY")).last("GC_DAILYTASK_QUERY");
	// On the new day the points are back at 0 and task 1 can be claimed again, although Ann has
	// not joined anew. That one task lights the dot.
	expect([anew, rows.filter(({ isGet }) => isGet).map(({ taskID }) => taskID), dot(ann, 801)]).toEqual([0, [1], 1]);
});

test("a trial shows its next step after each claim", async () => {
	const ann = await new TestWorld().join("ann", "level 25");
	const steps = [];
	// The last two indexes pick the first row of the page, which is trial 1. Claiming 101 moves it
	// on to 102, and claiming 102 moves it on to 103, which level 25 does not reach yet.
	for (const id of [101, 102]) steps.push((await ann.request("CG_LILIAN_GET", 1, id)).last("GC_LILIAN_QUERY")[1][0]);
	expect(steps).toMatchObject([
		{ id: 102, state: 1 },
		{ id: 103, state: 0, finishCnt: 25, needCnt: 30, taskName: "第3阶" },
	]);
});

test("a bounty runs on over midnight, while those that wait are replaced", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...VETERAN);
	const ids = (await board(ann)).map(({ taskID }) => taskID);
	expect(ids).toHaveLength(5);
	// Moves the start late enough for the bounty to run past midnight.
	world.time += 11 * HOUR;
	const { leftTime } = await start(ann, ids[0]);
	world.time += leftTime - 1;
	// `indexOf` gives 0 for the running bounty and -1 for an id that was not there before. So the
	// started one stays, and the four that waited make way for five new ones.
	expect((await board(ann)).map(({ taskID }) => ids.indexOf(taskID))).toEqual([0, -1, -1, -1, -1, -1]);
	// One tick before the end the dot is still dark. The next tick lights it.
	expect(dot(ann, 1104)).toBe(0);
	world.time += 1;
	expect((await ann.request("CG_BATTLE_QUERY")).last("GC_BATTLE_QUERY").slice(13, 17)).toEqual([5, 5, 1, 0]);
	expect(dot(ann, 1104)).toBe(1);
	await ann.request("CG_BARTASK_FINISH_TASK", ids[0]);
	expect([dot(ann, 1104), counted(ann.player, "bounty"), (await board(ann)).length]).toEqual([0, 1, 5]);
	await ann.command("vip 4");
	// The higher VIP level adds two bounties at once, without waiting for the next day.
	expect(await board(ann)).toHaveLength(7);
});

test("a refresh is free, then takes a card, then diamonds; finishing early costs diamonds for each hour begun", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...VETERAN, "item 122 1");
	await post(ann, 4, 1);
	await start(ann, 104);
	const purses = [];
	for (let i = 0; i < 3; i++) {
		await ann.request("CG_BARTASK_REFRESH");
		purses.push([owned(ann, 122), owned(ann, 102)]);
	}
	// Each pair is cards, then diamonds. The first refresh takes nothing, the second takes the
	// only card, and the third takes 60 diamonds.
	expect(purses.join(" ")).toBe("1,1000 0,1000 0,940");
	world.time += 1.5 * HOUR;
	await ann.request("CG_BARTASK_QUICK_FINISH", 104);
	// Finishing early takes 20 of the 940 diamonds. A finished bounty has 0 time left, while one
	// that has not started shows -1. Bounty 104 also has to survive the three refreshes for this
	// to work.
	expect([owned(ann, 102), (await board(ann)).map(({ leftTime }) => leftTime)]).toEqual([920, [0, -1]]);
});

test("a bounty whose heroes have left the bag still counts as started", async () => {
	const ann = await new TestWorld().join("ann", ...VETERAN);
	await post(ann, 1);
	await start(ann, 101);
	ann.player.act("leave", () => (heroesOf(ann.player.role).bag = []));
	// The hero can no longer be found in the bag, so 0 stands in his place. The list must keep its
	// entry.
	expect((await board(ann))[0].heroIndex).toEqual([0]);
});

test("the chosen reward is paid; on the bounty day, three bounties with four or more stars pay double", async () => {
	const ann = await new TestWorld().join("ann", ...VETERAN);
	// The ids become 108, 208, 308, 408 and 502.
	await post(ann, 8, 8, 8, 8, 2);
	for (const { taskID } of await board(ann)) await start(ann, taskID);
	await ann.request("CG_BARTASK_CHOOSE_REWARD", 203, 1);
	await ann.command("bounties");
	const one = (await ann.request("CG_BARTASK_FINISH_TASK", 108)).last("GC_BARTASK_FINISH_TASK");
	// The first of the three doubled bounties pays 40 instead of 20.
	expect(one).toMatchObject([108, [{ id: 102, cnt: 2 * 20 }], 1]);
	const paid = (await ann.request("CG_BARTASK_FINISH_ALL")).last("GC_BARTASK_FINISH_ALL");
	// Of the three bounties of row 8 that are left, two are still doubled and one is not: 40 + 40
	// + 20 = 100. The chosen item 203 comes only once. With the 40 from before, the 1000 diamonds
	// grow to 1140.
	expect(paid).toMatchObject([
		[
			{ id: 102, cnt: 5 * 20 },
			{ id: 203, cnt: 1 },
		],
		1,
	]);
	expect([owned(ann, 102), counted(ann.player, "bounty")]).toEqual([1140, 5]);
});

test("an offline player's bounty is doubled, but the player gets no other rewards of that day", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...VETERAN, "guild");
	// A new world starts on a Monday, the bounty day. Six days later it is Sunday, so the bounty
	// is started the day before and the next `DAY` brings the bounty day while Ann is away.
	world.time += 6 * DAY;
	await post(ann, 9);
	await start(ann, 109);
	ann.close();
	// The close has to take effect before the clock moves, or Ann would not count as offline.
	await settled();
	world.time += DAY;
	world.game.change("the others donate", () => bringExp(world.game, demandGuild(ann.player), 1000));
	// Finds the mail with unclaimed rewards. It is compared before and after the bounty day, to
	// show that the others' donations add nothing for a player who stayed away.
	const gifts = () => mailbox(ann.player).mails.find(({ subject }) => subject === "未领取的奖励")?.goods;
	const before = gifts();
	world.time += DAY;
	const back = await world.join("ann");
	expect(gifts()).toEqual(before);
	expect((await back.request("CG_BARTASK_FINISH_ALL")).last("GC_BARTASK_FINISH_ALL")).toMatchObject([
		[{ cnt: 2 * 35 }],
		1,
	]);
});

test("the suggested team meets the conditions with the least stars", () => {
	const free = [
		[6, 1],
		[5, 3],
		[5, 2],
		[3, 1],
		[3, 3],
		[4, 3],
	].map(([star, camp]) => ({ star, camp }));
	// Only the hero `[5, 2]` has camp 2, and he also meets the demand for five stars. Camp 1 is
	// then filled by `[3, 1]` rather than `[6, 1]`, and the open place, 0, by `[3, 3]`. That makes
	// 11 stars in all.
	const conditions = { star: 5, camps: [1, 2, 0] };
	const team = modestTeam(free, conditions);
	expect([meets(team, conditions), team.map(({ star }) => star)]).toEqual([true, [5, 3, 3]]);
});

test("a missed day skips no sign-in reward, and after the last one they start again", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann");
	for (let day = 1; day <= 30; day++) {
		await ann.received();
		expect(panelDots.shown(ann.player, 3502)).toBe(1);
		const [days] = (await ann.request("CG_LOGIN_SIGN_GET_REWARD", day)).last("GC_LOGIN_SIGN_QUERY");
		// Right after signing, no reward is waiting, so the rewards with a state other than 0 are
		// exactly those claimed: one per signing, whatever days were missed.
		expect([days.filter(({ state }) => state).length, panelDots.shown(ann.player, 3502)]).toEqual([day, 0]);
		// After the third signing a whole day goes by without one.
		world.time += day === 3 ? 2 * DAY : DAY;
	}
	const [days] = (await ann.request("CG_LOGIN_SIGN_QUERY")).last("GC_LOGIN_SIGN_QUERY");
	// All thirty are claimed, so the count wraps round: the first reward is ready again and the
	// second is not.
	expect(days.slice(0, 2).map(({ state }) => state)).toEqual([1, 0]);
});

test("an online reward lights its dot until it is taken", async () => {
	const ann = await new TestWorld().join("ann", "online 310");
	// The diamonds are read before the claim and raised by the 20 it should pay. The expected side
	// below reads them after the claim, so both must agree.
	const before = [dot(ann, 1102), dot(ann, 1101), owned(ann, 102) + 20];
	const [next, , left] = (await ann.request("CG_ONLINE_GET_REWARD", 1)).last("GC_ONLINE_REWARD_DATA");
	expect([before, next.id, left]).toEqual([[1, 1, owned(ann, 102)], 201, 290]);
	expect([dot(ann, 1102), dot(ann, 1101)]).toEqual([0, 0]);
});

type Action = (ann: Client) => ReturnType<Client["request"]>;
/**
 * These three wrap an action with a step that has to come first. Only the answers to the last
 * request are returned, so the table judges that one alone and not the preparation.
 */
const twice =
	(action: Action): Action =>
	(ann) =>
		action(ann).then(() => action(ann));
const after =
	(command: string, action: Action): Action =>
	(ann) =>
		ann.command(command).then(() => action(ann));
/**
 * Bounty 101 is on the board because the test below posts it before it runs the action.
 */
const running =
	(action: Action): Action =>
	(ann) =>
		start(ann, 101).then(() => action(ann));

// biome-ignore format: a table
test.each<[string, Action]>([
	["还未达成领取条件", (ann) => ann.request("CG_DAILYTASK_GET_REWARD", 2)],
	["奖励不存在", (ann) => ann.request("CG_DAILYTASK_GET_REWARD", -1)],
	["奖励已领取", twice((ann) => ann.request("CG_DAILYTASK_GET_REWARD", 1))],
	["还未达成领取条件", (ann) => ann.request("CG_DAILYTASK_GET_HUOYUEBOX", 1)],
	["13级开启历练", after("lock 802", (ann) => ann.request("CG_LILIAN_GET", 1, 101))],
	["请先领取前面的奖励", (ann) => ann.request("CG_LILIAN_GET", 1, 102)],
	["历练不存在", (ann) => ann.request("CG_LILIAN_GET", 2, 101)],
	["历练不存在", (ann) => ann.request("CG_LILIAN_QUERY", 9)],
	["活动不存在", (ann) => ann.request("CG_ACTTIMETABLE_ACT", 0)],
	["16级开启悬赏", after("lock 1104", (ann) => ann.request("CG_BARTASK_REFRESH"))],
	["悬赏不存在", (ann) => ann.request("CG_BARTASK_GET_DO", 7, [1], [])],
	["英雄不存在", (ann) => ann.request("CG_BARTASK_GET_DO", 101, [-1], [])],
	["还没有满足派遣条件", (ann) => ann.request("CG_BARTASK_GET_DO", 101, [1, 2], [])],
	["不能重复选择同一个英雄", (ann) => ann.request("CG_BARTASK_GET_DO", 203, [1, 1], [])],
	["悬赏已经开始了", running((ann) => ann.request("CG_BARTASK_GET_DO", 101, [1], []))],
	["英雄正在执行别的悬赏", running(async (ann) => ann.request("CG_BARTASK_GET_DO", 203, (await board(ann))[0].heroIndex, []))],
	["悬赏还没有开始", (ann) => ann.request("CG_BARTASK_QUICK_FINISH", 101)],
	["悬赏已经完成了", running(twice((ann) => ann.request("CG_BARTASK_QUICK_FINISH", 101)))],
	["钻石不足", running(after("diamonds 19", (ann) => ann.request("CG_BARTASK_QUICK_FINISH", 101)))],
	["悬赏还没有完成", running((ann) => ann.request("CG_BARTASK_FINISH_TASK", 101))],
	["悬赏不存在", running(after("bounties", twice((ann) => ann.request("CG_BARTASK_FINISH_TASK", 101))))],
	["没有可领取的奖励", running((ann) => ann.request("CG_BARTASK_FINISH_ALL"))],
	["奖励不存在", (ann) => ann.request("CG_BARTASK_CHOOSE_REWARD", 118, 1)],
	["还未达成领取条件", (ann) => ann.request("CG_ONLINE_GET_REWARD", 1)],
	["只能领取今天的签到奖励", (ann) => ann.request("CG_LOGIN_SIGN_GET_REWARD", 30)],
	["今天已经签到过了", twice((ann) => ann.request("CG_LOGIN_SIGN_GET_REWARD", 1))],
	["还未达成领取条件", (ann) => ann.request("CG_PRESENT_CHONGJI_GET", 6)],
	["奖励已领取", twice((ann) => ann.request("CG_PRESENT_CHONGJI_GET", 5))],
	["礼包不存在", (ann) => ann.request("CG_WELFARE_GIFT_BUY", 4)],
	["今日已售罄", twice((ann) => ann.request("CG_WELFARE_GIFT_BUY", 1))],
	["钻石不足", after("diamonds 49", (ann) => ann.request("CG_WELFARE_GIFT_BUY", 3))],
])("refused with %s (%#)", async (reason, action) => {
	const ann = await new TestWorld().join("ann", ...VETERAN);
	// The table counts on these ids: 101 for row 1 and 203 for row 3.
	await post(ann, 1, 3);
	const answers = await action(ann);
	// A refusal must send exactly one message, the toast with its reason. A page sent along with
	// it would fail the test.
	expect([answers.names, answers.toasts]).toEqual([["GC_BROADCAST"], [reason]]);
});

test("Saturday's double reward is shown at the sweeps, and also at the fights once sweeps are open", async () => {
	const world = new TestWorld();
	// The world starts on a Monday, so five days later it is Saturday.
	world.time += 5 * DAY;
	const ann = await world.join("ann", "level 10");
	// Lists the names of the systems that are marked as doubled.
	const doubled = (answers: Answers) =>
		answers.last("GC_ROLESYSTEM_QUERY")[0].flatMap(({ name, dobule }) => (dobule > 0 ? name : []));
	expect(doubled(await ann.request("CG_ROLESYSTEM_QUERY", 0))).toEqual(["扫荡"]);
	// Reaching level 11 sends the systems again without a request, now with the fights (出击) marked
	// as well as the sweeps (扫荡).
	expect(doubled(await ann.command("level 11"))).toEqual(["扫荡", "出击"]);
});
