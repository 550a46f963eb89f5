/*
 * Plays the opening races, single payments and recurring events through a test world, with
 * requests and commands as the input and messages, mails and items as the result. `start` creates
 * the world and its first player, Ann. The clock moves only when a test calls `pass`, which also
 * runs what the calendar has due. The steps within a test build on each other, so their order
 * matters.
 */
import { expect, test } from "vitest";
import { DAY, HOUR } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { awardsOf } from "../player/looks";

const SUMMONS = 171;
const SINGLES = 173;
const SPENDING = 174;
const CYCLE = 181;
const CYCLE_SINGLES = 185;
const CONFETTI = 152;
/**
 * These commands add to a counter rather than set it: 99 yuan and then 1 yuan make 100.
 */
const summoned = (times: number) => `count 13 ${times}`;
const paid = (yuan: number) => `count 39 ${yuan}`;

/**
 * Ann starts at level 20 because some of the events tested here unlock only then.
 */
async function start(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 20", ...commands);
	// Moving the clock alone would not end a race or send a mail. The tick lets the calendar's
	// jobs run at the new time.
	function pass(seconds: number) {
		world.time += seconds;
		world.game.tick();
	}
	const mails = (subject: string, { player } = ann) => mailbox(player).mails.filter((mail) => mail.subject === subject);
	return { world, ann, pass, mails, has: (id: number) => countOf(ann.player.role, id) };
}

test("players get the best free place whose requirement they meet", async () => {
	const { ann } = await start(paid(99));
	const board = async () => (await ann.request("CG_OPEN_SERVER_RANK_QUERY", 2)).last("GC_OPEN_SERVER_RANK_QUERY");
	// With 99 yuan Ann is one short of the lowest requirement, so she has a value but no place,
	// which the page reports as rank 0.
	expect((await board())[2]).toMatchObject({ rank: 0, rankValue: 99, items: [] });
	await ann.command(paid(1));
	const [, rows, own] = await board();
	// The uid "-1" marks a vacant place.
	const held = rows.filter(({ uid }) => uid !== "-1");
	expect(rows.map(({ rank }) => rank)).toEqual(Array.from({ length: 50 }, (_, i) => i + 1));
	// The first place is vacant because nobody meets its requirement yet. Ann's own rank must also
	// point at her row in the list.
	expect([rows[0].uid, rows[own.rank - 1].uid]).toEqual(["-1", ann.player.uuid]);
	expect(own.rank).toBeGreaterThan(10);
	expect(held.filter((row) => row.rankValue < row.rankNeedValue)).toEqual([]);
	// Vacant places may lie between the holders, but from one holder to the next the values must
	// not rise.
	expect(held.map((row) => row.rankValue)).toEqual(held.map((row) => row.rankValue).sort((a, b) => b - a));
});

test("each race pays once at its end, and only the titles of the opening races are permanent", async () => {
	const { world, ann, pass, mails } = await start(paid(2000));
	// The ids of the race titles start at 7021, so this leaves out titles from elsewhere.
	const titles = () => awardsOf(ann.player.role).filter((id) => id > 7020);
	// Twelve hours are enough to cross the end of the first day.
	pass(12 * HOUR);
	expect(mails("今日充值排行奖励").map(({ goods }) => goods)).toEqual([[[118, 6]]]);
	// The three titles go to the best 1, 3 and 10 players, so whoever holds all of them came
	// first.
	expect(titles()).toEqual([7021, 7022, 7023]);
	// Ann pays nothing more, so later daily races bring no second mail and take the daily titles
	// from her. The weekly race still counts her 2000 yuan.
	pass(6 * DAY);
	expect(["今日充值排行奖励", "跨服充值排行奖励"].map((subject) => mails(subject).length)).toEqual([1, 1]);
	expect(titles()).toEqual([7031, 7032, 7033]);
	// Bob's first days end later than Ann's. She is still in the ranking then, so he only gets the second place.
	const bob = await world.join("bob", paid(1500));
	pass(8 * DAY);
	// The second part of the body is the rank.
	expect(mails("累计充值排行奖励").map(({ body }) => body.split("||")[1])).toEqual(["1"]);
	// The weekly titles are gone by now, while those of the opening races stay.
	expect(titles()).toEqual([7027, 7030]);
	pass(6 * DAY);
	expect(mails("累计充值排行奖励", bob).map(({ body }) => body.split("||")[1])).toEqual(["2"]);
	expect(mails("累计充值排行奖励")).toHaveLength(1);
	expect((await ann.request("CG_OPEN_SERVER_RANK_QUERY", 2)).toasts).toEqual(["活动已结束"]);
	// A job that fails is only logged, so the log has to be checked as well.
	expect(world.logged.filter((line) => line.includes("failed"))).toEqual([]);
});

test("a payment only counts for the reward of exactly its amount, and unclaimed rewards come by mail", async () => {
	const { ann, pass, mails } = await start("buy 13", ...Array(4).fill("buy 11"));
	const states = async () =>
		(await ann.request("CG_OPEN_SERVER_SINGLE_CHARGE_QUERY"))
			.last("GC_OPEN_SERVER_SINGLE_CHARGE_QUERY")[0]
			.map(({ state }) => state);
	// Two different offers were bought, yet one row is ready, because no row adds up payments or
	// accepts a larger one.
	expect(await states()).toEqual([1, 0, 0, 0, 0]);
	// By the third request the row's daily limit is used up, so its state becomes 2 although there
	// were four payments.
	for (let i = 0; i < 3; i++) await ann.request("CG_OPEN_SERVER_SINGLE_CHARGE_GET", SINGLES, 1);
	// One claim in the other event leaves rewards there unclaimed, and these are what the mail
	// below has to bring.
	await ann.request("CG_ABS_XS_SINGLE_REACH_GET", CYCLE_SINGLES, 1);
	expect(await states()).toEqual([2, 0, 0, 0, 0]);
	pass(DAY);
	// Payments and claims are counted by day, so every row starts again.
	expect(await states()).toEqual([0, 0, 0, 0, 0]);
	// One of the three scrolls is a reward for the time online.
	expect(mails("未领取的奖励")[0].goods).toContainEqual([118, 3]);
});

test("fights drop confetti up to a weekly limit, and players can buy several wares at once", async () => {
	const { ann, has, pass } = await start("count 3 500");
	const scrolls = has(118);
	await ann.request("CG_ABS_ACT_DROP_SHOP_BUY", 1, 3);
	// The 20 confetti are what remains after paying for the three wares.
	expect([has(537), has(118) - scrolls]).toEqual([20, 3]);
	pass(7 * DAY);
	await ann.command("count 3 1");
	// A single fight in the new week brings 2 more, which shows that the limit has started again.
	expect(has(537)).toBe(22);
});

test("invalid requests are refused, and change nothing", async () => {
	const { world, ann, has } = await start(summoned(10), "item 537 100", "diamonds 0");
	const newcomer = await world.join("bob");
	// These two claims are valid. They come before the snapshot of Ann's wealth, so that repeating
	// them below must be refused and must not add anything.
	await ann.request("CG_OPEN_SERVER_REACH_GET", SUMMONS, 2, 1);
	await ann.request("CG_ABS_XS_REACH_GET", CYCLE, 701101);
	const wealth = () => [102, 118, 537].map(has);
	const before = wealth();
	// All requests are sent, in this order, while the array is being built, and the answers are
	// checked afterwards. Each must show exactly one toast with the given reason.
	for (const [answer, reason] of [
		[await ann.request("CG_OPEN_SERVER_REACH_GET", SUMMONS, 2, 1), "奖励已领取"],
		[await ann.request("CG_OPEN_SERVER_REACH_GET", SUMMONS, 2, 2), "还未达成领取条件"],
		[await ann.request("CG_OPEN_SERVER_REACH_GET", SPENDING, 2, 1), "活动不存在"],
		[await ann.request("CG_OPEN_SERVER_REACH_QUERY", 3), "活动不存在"],
		[await ann.request("CG_OPEN_SERVER_SINGLE_CHARGE_GET", SINGLES, 1), "还未达成领取条件"],
		[await ann.request("CG_OPEN_SERVER_SINGLE_CHARGE_GET", SINGLES, -1), "奖励不存在"],
		[await ann.request("CG_OPEN_SERVER_RANK_QUERY", 5), "排行榜不存在"],
		[await ann.request("CG_OPEN_SERVER_RANK_REWARD_QUERY", 0), "排行榜不存在"],
		[await ann.request("CG_ABS_XS_REACH_GET", CYCLE, 701101), "奖励已领取"],
		[await ann.request("CG_ABS_XS_REACH_GET", CYCLE_SINGLES, 1), "活动不存在"],
		[await ann.request("CG_ABS_ACT_DROP_SHOP_BUY", 1, -1), "数量无效"],
		[await ann.request("CG_ABS_ACT_DROP_SHOP_BUY", 1, 2 ** 31 - 1), "已达到购买上限"],
		[await ann.request("CG_ABS_ACT_DROP_SHOP_BUY", 1, 2), "不足"],
		[await ann.request("CG_ABS_ACT_DROP_SHOP_BUY", 99, 1), "商品不存在"],
		[await ann.request("CG_ABS_ACT_PREMIUM_GIFT_BUY", CONFETTI, 2), "不足"],
		[await newcomer.request("CG_ABS_ACT_DROP_SHOP_BUY", 1, 1), "12级解锁"],
		[await newcomer.request("CG_ABS_ACT_DETAIL_QUERY", 721), "20级解锁"],
	] as const)
		expect(answer.toasts).toEqual([expect.stringContaining(reason)]);
	expect(wealth()).toEqual(before);
});
