/*
 * Tests the new hero's event through the requests that a client sends: prayer, summon, tasks and
 * chests. Most state is set up with developer commands, and time moves by the `clock` command or
 * by changing the world's time. The answers are then compared with toasts, page messages and item
 * counts. The expected numbers depend on the catalogue and on a world that starts on the first day
 * of a week.
 */
import { expect, test } from "vitest";
import { ChestState, PrayerAction } from "../../../assets/Script/configs/EventDefine";
import { operations } from "../../../catalogue";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { descentSource } from "./descent";

const PRAYER = 161;
const DESCENT = 162;
const TASKS = 164;
const CHESTS = 165;
const { hero: NEW_HERO, item: TICKET, prayerHeroes } = operations.newHero;

/**
 * Joins at level 12, the level that the event needs, and then runs the extra commands. `has` reads
 * the bag anew at each call, so it can be used before and after a request.
 */
async function start(...commands: string[]) {
	const ann = await new TestWorld().join("ann", "level 12", ...commands);
	return { ann, has: (id: number) => countOf(ann.player.role, id) };
}

test("below the event's level, all its requests and purchases are refused", async () => {
	// She stays below level 12 but gets a ticket, so that the summon is refused for her level and
	// not for a lack of tickets.
	const ann = await new TestWorld().join("ann", `item ${TICKET} 1`, "count 13 30");
	for (const answer of [
		await ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.pray, PRAYER, 0),
		await ann.request("CG_DRAWCARD_OP", 2, 1, 1, 19),
		await ann.request("CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK", 2, TASKS),
		await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", 1, CHESTS),
		await ann.command("buy 51"),
	])
		expect(answer.toasts).toEqual(["12级解锁"]);
});

test("invalid requests are refused, and change nothing", async () => {
	// The clock moves on 24 hours, to the second day of the week: chest 1 is now missed, chest 2
	// is today's and still lacks points, and chest 3 lies ahead.
	const { ann, has } = await start("diamonds 40", "clock 24", "item 118 10");
	const before = [has(TICKET), has(102), has(118)];
	for (const [answer, reason] of [
		[await ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", 3, PRAYER, 0), "奖励不存在"],
		[await ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.pray, TASKS, 0), "活动不存在"],
		[await ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.choose, PRAYER, prayerHeroes[0]), "还未达成"],
		[await ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.choose, PRAYER, NEW_HERO), "不在本期活动中"],
		[await ann.request("CG_DRAWCARD_OP", 2, 1, 1, 19), "不足"],
		[await ann.request("CG_DRAWCARD_OP", 1, 1, 1, 19), "活动不存在"],
		[await ann.request("CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK", -1, TASKS), "奖励不存在"],
		[await ann.request("CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK", 2, TASKS), "还未达成"],
		[await ann.request("CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX", 1, TASKS), "还未达成"],
		// A missed chest costs diamonds. The player can't pay with the diamonds that are inside it.
		[await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", 1, CHESTS), "不足"],
		[await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", 2, CHESTS), "还未达成"],
		[await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", 3, CHESTS), "还未达成"],
		[await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", -1, CHESTS), "奖励不存在"],
	] as const)
		expect(answer.toasts).toEqual([expect.stringContaining(reason)]);
	expect([has(TICKET), has(102), has(118)]).toEqual(before);
});

test("seven days in a row earn one hero, also with a forgotten prayer and over a Monday; a day without a login starts the count again", async () => {
	const world = new TestWorld();
	let ann = await world.join("ann", "level 12");
	const pray = () => ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.pray, PRAYER, 0);
	const choose = () => ann.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.choose, PRAYER, prayerHeroes[1]);
	await pray();
	expect((await pray()).toasts).toEqual(["今天已经祈福过了"]);
	ann.close();
	// Two days later there is a whole day without a login, on which the server doesn't pray for
	// her. The first prayer therefore doesn't count towards the new series.
	world.time += 2 * DAY;
	ann = await world.join("ann");
	const rows = [];
	for (let day = 1; day <= 8; day++) {
		// On days 3 and 7 she logs in but doesn't pray. The page still shows the count of the day
		// before (2 and 6), and the server prays when the day ends, so day 4 shows 4. The seventh
		// prayer earns the choice, and on day 8 the count starts again: 7 % 7 + 1 = 1, with "!"
		// for the choice.
		if (day !== 3 && day !== 7) await pray();
		const [, canChoose, , , , inARow] = (await ann.request("CG_ABS_ACT_DETAIL_QUERY", PRAYER)).last(
			"GC_ABS_ACT_EVERY_DAY_PRAY_QUERY",
		);
		rows.push(`${inARow}${canChoose ? "!" : ""}`);
		world.time += DAY;
		await ann.received();
	}
	expect(rows.join(" ")).toBe("1 2 2 4 5 6 6 1!");
	const owned = () => heroesOf(ann.player.role).bag.filter(({ id }) => id === prayerHeroes[1]).length;
	const before = owned();
	// The calls run in order: the first uses up the only choice, so the second is refused.
	expect([(await choose()).toasts, (await choose()).toasts]).toEqual([[], ["还未达成领取条件"]]);
	expect(owned()).toBe(before + 1);
});

test("the new hero's summon takes its own tickets, and brings the hero by the guaranteed draw at the latest", async () => {
	const { ann, has } = await start(`item ${TICKET} 11`, "item 118 10");
	const [result, , source] = (await ann.request("CG_DRAWCARD_OP", 2, 2, 1, 19)).last("GC_DRAWCARD_OP");
	// Ten draws take 10 of the 11 event tickets, and the 10 pieces of item 118 stay untouched.
	expect([result.heros.length, source, has(TICKET), has(118)]).toEqual([10, 19, 1, 10]);
	const untilCertain = async () =>
		(await ann.request("CG_ABS_ACT_DETAIL_QUERY", DESCENT)).last("GC_ABS_ACT_HERO_COME_QUERY")[2];
	const left = await untilCertain();
	// A full week of 168 hours passes, and the countdown must not start again.
	await ann.command("clock 168");
	expect(await untilCertain()).toBe(left);
	const drawn: number[] = [];
	// Calls `settle` directly with 1, an id that isn't the hero's, so that only the countdown can
	// bring her. If 5 draws are left, the first four return 1 and the fifth returns the hero:
	// index 4, plus 1, is 5.
	ann.player.act("draws", () => drawn.push(...Array.from({ length: 70 }, () => descentSource.settle(ann.player, 1))));
	expect(drawn.indexOf(NEW_HERO) + 1).toBe(left);
});

test("today's chest needs the day's task points and is free; a missed one costs diamonds; each pays once", async () => {
	const { ann, has } = await start("diamonds 100", "count 3 3");
	const take = async (day: number) => (await ann.request("CG_ABS_SURPRISE_CHEST_BU_GET", day, CHESTS)).toasts;
	const states = async () =>
		(await ann.request("CG_ABS_ACT_DETAIL_QUERY", CHESTS))
			.last("GC_ABS_SURPRISE_CHEST_QUERY")[0]
			.slice(0, 3)
			.map(({ state }) => state);
	for (const task of [1, 3]) await ann.request("CG_DAILYTASK_GET_REWARD", task);
	expect(await states()).toEqual([ChestState.ready, ChestState.inProgress, ChestState.inProgress]);
	expect([await take(1), has(102)]).toEqual([[], 130]);
	await ann.command("clock 48");
	expect(await states()).toEqual([ChestState.claimed, ChestState.missed, ChestState.inProgress]);
	// Chest 2 is charged once: its price and its contents together take the diamonds from 130 to
	// 110. The repeated requests find a claimed chest, so they cost nothing. The count comes last
	// in the array because it must be read after the three requests.
	expect([await take(2), await take(2), await take(1), has(102)]).toEqual([[], ["奖励已领取"], ["奖励已领取"], 110]);
	await ann.command("clock 120");
	// Five more days lead into the next week, where the claims of the old one no longer count.
	expect(await states()).toEqual(Array(3).fill(ChestState.inProgress));
});
