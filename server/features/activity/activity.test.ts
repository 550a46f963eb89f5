/*
 * Plays through the activity pages as a client would, and checks what is paid, what is refused and
 * when claims open or expire. Each test calls `start` for a world of its own with one player, so
 * no state passes between tests. Developer commands then set up levels, purchases and passing
 * days, and their order matters, since the effects add up within a test. Payments are measured as
 * the difference in the player's goods around a request, and refusals by their first toast.
 */
import { expect, test } from "vitest";
import { TRIAL_HERO } from "../../../assets/Script/configs/ActivityType";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { tasks } from "../../../catalogue";
import { count } from "../../common/counters";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";

const EXCHANGE = 105;
const AUGURY = 106;
const WEEKLY_REBATE = 107;
const WEEK_CARD = 109;
const KING_CARD = 110;
const REBATE = 141;
/**
 * Turns the place in the catalogue into a number from 1, as the `count` command in the table below
 * expects it. A missing counter would give 0.
 */
const SEALS = tasks.counters.findIndex(({ id }) => id === "seal") + 1;
const [SCROLL, TOKEN] = [118, 549];

type Request = [RequestName, ...number[]];

async function start(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", ...commands);
	// The values come from a table, so the compiler can't match them to the parameters of the
	// named request. The cast turns that check off, and a wrong number of values only shows when
	// the test runs.
	const ask = ([name, ...values]: Request) => ann.request(name, ...(values as never));
	const has = (id: number) => countOf(ann.player.role, id);
	// Returns how many of the item the request added. A refused request gives 0 rather than a
	// failure, which the tests that expect a zero rely on.
	const gains = async (id: number, request: Request) => {
		const before = has(id);
		await ask(request);
		return has(id) - before;
	};
	// Also checks that the request left the bag and the diamonds as they were. If the server sends
	// no toast the result is undefined, so a request that wrongly succeeds fails the caller's
	// comparison.
	const refusal = async (request: Request) => {
		const goods = () => JSON.stringify([bagOf(ann.player.role), has(Item.diamonds)]);
		const before = goods();
		const { toasts } = await ask(request);
		expect(goods()).toBe(before);
		return toasts[0];
	};
	return { ann, has, gains, refusal };
}

// biome-ignore format: a table
test.each<[Request, string[], number]>([
	[["CG_PRESENT_KING_WORLD_GET", 1], [`count ${SEALS} 10`], 1305010],
	[["CG_PRESENT_OPEN_SERVER_GIFT_GET", 2], ["days 1"], SCROLL],
	[["CG_GET_MENGXIN_TASK", 1, 3], ["count 13 10"], 112],
	[["CG_FIRST_CHARGE_GIFT_GET", 2], ["charge 4"], 214],
	[["CG_MONTH_CARD_GET", 2], ["buy 22"], SCROLL],
	[["CG_TEQUANSHOP_BUY", 3], ["diamonds 5000"], 212],
	[["CG_OVERFLOW_FUND_GET", 2], ["buy 24", "days 1"], 112],
	[["CG_TEQUAN_ZSJIJIN_GET", 1, 3], ["buy 25"], SCROLL],
	[["CG_TEQUAN_ZSJIJIN_GET", 2, 1], ["buy 74"], SCROLL],
	[["CG_ABS_RECHARGE_BACK_GET", WEEKLY_REBATE, 2], ["charge 2"], 110],
])("%j is refused too early and for a wrong id, and pays once", async (request, commands, item) => {
	const { ann, gains, refusal } = await start("level 30");
	// Comes before the row's commands have run, so the level is sufficient but the condition for
	// the reward isn't met yet.
	expect(await refusal(request)).toBeTruthy();
	for (const command of commands) await ann.command(command);
	// Only the last value is replaced. A request with the values 1 and 3 is tried with 1 and -1, 1
	// and 0, and 1 and 99, so the first value stays valid.
	for (const id of [-1, 0, 99]) expect(await refusal(request.with(-1, id) as Request)).toMatch("不存在");
	expect(await gains(item, request)).toBeGreaterThan(0);
	expect(await refusal(request)).toBeTruthy();
});

test("the first recharge gives the hero that its page shows", async () => {
	const { ann } = await start("charge 1");
	await ann.request("CG_FIRST_CHARGE_GIFT_GET", 1);
	expect(heroesOf(ann.player.role).bag.map(({ id }) => id)).toContain(TRIAL_HERO);
});

test("below its level a page neither answers nor sells, and the pages for the first days expire", async () => {
	// No level is set here, but diamonds and points are plentiful. A refusal therefore comes from
	// the level and not from the price.
	const { ann, refusal } = await start("diamonds 5000", "score 5000");
	for (const request of [
		["CG_TEQUANSHOP_BUY", 1],
		["CG_ABS_365CARD_DRAW", KING_CARD],
		["CG_ABS_ZHAN_BU_LUA_PAN_GET", AUGURY],
		["CG_ABS_ACT_JIFEN_DRAW_BUY", 1, EXCHANGE],
	] as Request[])
		expect(await refusal(request)).toMatch("级解锁");
	for (const offer of [23, 24, 26, 41, 74]) expect((await ann.command(`buy ${offer}`)).toasts[0]).toMatch("级解锁");
	expect(await refusal(["CG_ABS_ACT_HERO_COME_COMBAT", 105010])).toBe("这名英雄不在本期活动中");
	await ann.command("newcomer 0");
	expect(await refusal(["CG_PRESENT_OPEN_SERVER_GIFT_GET", 1])).toBe("活动已结束");
});

test("the first recharge's second row pays on seven days, and the weekly card sends seven mails", async () => {
	const { ann, gains } = await start("level 5", "buy 23");
	const [paid, letters] = [[] as number[], new Set<string>()];
	for (let day = 0; day < 9; day++) {
		// The claim comes before the day advances, so the first entry belongs to the day of the
		// purchase. Seven days pay, and the last two of the nine give 0.
		paid.push(await gains(202, ["CG_FIRST_CHARGE_GIFT_GET", 1]));
		await ann.command("days 1");
		// Mails can stay in the box for several days and would be seen again in each round. The
		// set keeps each text once, so the count below is right only if the seven letters differ
		// in their text.
		for (const { subject, body } of mailbox(ann.player).mails) if (subject === "铂金周卡") letters.add(body);
	}
	expect(paid).toEqual([1, 1, 1, 1, 1, 1, 1, 0, 0]);
	expect(letters.size).toBe(7);
	expect((await ann.request("CG_ABS_ACT_DETAIL_QUERY", WEEK_CARD)).last("GC_ABS_WEEK_LYCARD_QUERY")[3]).toBe(0);
});

test("the hub's rebate restarts on Monday, the store's doesn't", async () => {
	const { ann, gains, refusal } = await start("charge 1", "days 7");
	// The recharge was made seven days ago. The weekly rebate no longer counts it, while the other
	// one still pays for it in the next line.
	expect(await refusal(["CG_ABS_RECHARGE_BACK_GET", WEEKLY_REBATE, 1])).toBe("还未达成领取条件");
	expect(await gains(SCROLL, ["CG_ABS_RECHARGE_BACK_GET", REBATE, 1])).toBe(1);
	// A recharge in the new week is enough to open the weekly row again.
	await ann.command("charge 1");
	expect(await gains(SCROLL, ["CG_ABS_RECHARGE_BACK_GET", WEEKLY_REBATE, 1])).toBe(1);
});

test("a fund's missed days can be claimed later, and only then can it be bought again", async () => {
	// Twenty days are more than the fund's fifteen, so every day has come due without being
	// claimed.
	const { ann, gains, refusal } = await start("level 10", "buy 74", "days 20");
	expect((await ann.command("buy 74")).toasts).toEqual(["请先领取剩余的奖励"]);
	for (let day = 1; day <= 15; day++) expect(await gains(SCROLL, ["CG_TEQUAN_ZSJIJIN_GET", 2, day])).toBe(1);
	await ann.command("buy 74");
	// The second purchase starts over at day 1. Day 2 is refused, which shows that the days of the
	// first purchase don't count for it.
	expect(await gains(SCROLL, ["CG_TEQUAN_ZSJIJIN_GET", 2, 1])).toBe(1);
	expect(await refusal(["CG_TEQUAN_ZSJIJIN_GET", 2, 2])).toBe("还未达成领取条件");
});

test("king cards are collected one a day, and paid once the card is bought", async () => {
	const { ann, has, gains, refusal } = await start("level 5");
	for (let day = 0; day < 7; day++) {
		await ann.request("CG_ABS_365CARD_DRAW", KING_CARD);
		// The second draw on the same day must fail, so the seven rounds collect exactly one card
		// a day.
		expect(await refusal(["CG_ABS_365CARD_DRAW", KING_CARD])).toBe("今天已经收集过了");
		await ann.command("days 1");
	}
	expect(await refusal(["CG_ABS_365CARD_GET", KING_CARD])).toBe("购买后才能领取");
	await ann.command("buy 26");
	const scrolls = has(SCROLL);
	// `gains` measures only the diamonds, so the scrolls are compared with the count taken above.
	// The array is evaluated from left to right, so the second count is read after the claim has
	// been answered.
	expect([await gains(Item.diamonds, ["CG_ABS_365CARD_GET", KING_CARD]), has(SCROLL) - scrolls]).toEqual([120, 1]);
	expect(await refusal(["CG_ABS_365CARD_GET", KING_CARD])).toBe("没有可领取的奖励");
});

test("the wheel gives a token a week, and three for a divined five-star hero", async () => {
	const { ann, has, refusal } = await start("level 30");
	const spin = await ann.request("CG_ABS_ZHAN_BU_LUA_PAN_GET", AUGURY);
	const [, prizes, , won] = spin.last("GC_ABS_ZHAN_BU_LUA_PAN_QUERY");
	// The wheel answers with a place from 1, so place 3 means `prizes[2]`. The page sent with it
	// must already list that prize as won.
	expect(won).toEqual([prizes[spin.last("GC_ABS_ZHAN_BU_LUA_PAN_GET")[0] - 1]]);
	expect(await refusal(["CG_ABS_ZHAN_BU_LUA_PAN_GET", AUGURY])).toMatch("不足");
	ann.player.act("divine", () => count(ann.player, "divinedFiveStar"));
	// The first command leaves the week as it is, so opening the page hands over the three tokens
	// for the five-star hero. The second moves on to the next week, whose free token follows. The
	// first free token has been spent on the spin, which leaves 3 + 1 = 4.
	for (const command of ["gold 1", "days 7"]) {
		await ann.command(command);
		await ann.request("CG_ABS_ACT_DETAIL_QUERY", AUGURY);
	}
	expect(has(TOKEN)).toBe(4);
});

test("the exchange costs points, has a limit and answers like a summon", async () => {
	const { ann, refusal } = await start("level 10", "score 1600");
	// Each exchange costs 500 points: 1600 becomes 1100, then 600.
	for (const left of [1100, 600]) {
		const [result, , source] = (await ann.request("CG_ABS_ACT_JIFEN_DRAW_BUY", 1, EXCHANGE)).last("GC_DRAWCARD_OP");
		expect([result.heros[0].body, result.jifen, source]).toEqual([105010, left, 7]);
	}
	// The 600 points left would pay for a third exchange, so this refusal can only come from the
	// limit. The next line tries a row that costs more than that.
	expect(await refusal(["CG_ABS_ACT_JIFEN_DRAW_BUY", 1, EXCHANGE])).toBe("已达到兑换上限");
	expect(await refusal(["CG_ABS_ACT_JIFEN_DRAW_BUY", 5, EXCHANGE])).toBe("召唤积分不足");
});
