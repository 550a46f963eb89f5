/*
 * Plays the event pages through the requests of a simulated player and checks the toasts, the page
 * contents and the goods she ends up with. Each test builds its own world, so no progress passes
 * from one to another. `start` joins a player at the level that unlocks the pages and returns her
 * with a way to count her items. Chat-like commands prepare diamonds and progress and move the
 * clock, while the requests themselves take the same rules as a client's.
 */
import { expect, test } from "vitest";
import { CarnivalKind } from "../../../assets/Script/configs/EventDefine";
import { operations } from "../../../catalogue";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";

/**
 * These numbers are sent as the entry of a request. The rules check that the entry belongs to the
 * page, so a claim for login days with the carnival's entry is refused.
 */
const DAYS = 191;
const CARNIVAL = 192;
const CUSTOM = 193;
const CYCLE_DAYS = 183;
const MERGE_DAYS = 1021;

async function start(...commands: string[]) {
	const ann = await new TestWorld().join("ann", "level 12", ...commands);
	return { ann, has: (id: number) => countOf(ann.player.role, id) };
}

test("invalid requests are refused and change nothing", async () => {
	// One diamond too few: the last purchase test pays 600 for two gifts, so one costs 300.
	const { ann, has } = await start("diamonds 299");
	const novice = await new TestWorld().join("bob");
	// All the requests run while this array is built, before the first check. The purchase at the
	// end of the list therefore also proves that the refused choices before it were not stored.
	for (const [answer, reason] of [
		[await novice.request("CG_ABS_ND_SEVEN_DAY_GET", 1, DAYS), "12级解锁"],
		[await novice.request("CG_ABS_ND_DRUM_GET", CarnivalKind.drum, 1, CARNIVAL), "12级解锁"],
		[await novice.request("CG_ABS_ND_CUSTOM_GET", CUSTOM, 1), "12级解锁"],
		[await ann.request("CG_ABS_ND_SEVEN_DAY_GET", 2, DAYS), "还未达成"],
		[await ann.request("CG_ABS_ND_SEVEN_DAY_GET", -1, DAYS), "奖励不存在"],
		[await ann.request("CG_ABS_ND_SEVEN_DAY_GET", 1, CARNIVAL), "活动不存在"],
		[await ann.request("CG_ABS_ND_DRUM_GET", 4, 1, CARNIVAL), "奖励不存在"],
		[await ann.request("CG_ABS_ND_DRUM_GET", CarnivalKind.box, 1, CARNIVAL), "还未达成"],
		[await ann.request("CG_ABS_ND_CUSTOM_CHOSE_ITEM", CUSTOM, 2, 1, 1, 1), "商品不存在"],
		[await ann.request("CG_ABS_ND_CUSTOM_CHOSE_ITEM", CUSTOM, 1, 1, -1, 1), "请先选择"],
		[await ann.request("CG_ABS_ND_CUSTOM_CHOSE_ITEM", CUSTOM, 1, 1, 1, 3), "请先选择"],
		[await ann.request("CG_ABS_ND_CUSTOM_GET", CUSTOM, 1), "请先选择"],
	] as const)
		expect(answer.toasts).toEqual([expect.stringContaining(reason)]);
	// A valid choice is needed here so that the purchase gets as far as the price.
	await ann.request("CG_ABS_ND_CUSTOM_CHOSE_ITEM", CUSTOM, 1, 1, 1, 1);
	expect((await ann.request("CG_ABS_ND_CUSTOM_GET", CUSTOM, 1)).toasts).toEqual([expect.stringContaining("不足")]);
	expect(has(102)).toBe(299);
});

test("each event has its own login days, which restart on Monday", async () => {
	const { ann } = await start("clock 24");
	const states = async (entry: number) =>
		(await ann.request("CG_ABS_ACT_DETAIL_QUERY", entry))
			.last("GC_ABS_ND_SEVEN_DAY_QUERY")[0]
			.map(({ state }) => state)
			.join("");
	await ann.request("CG_ABS_ND_SEVEN_DAY_GET", 2, DAYS);
	await ann.request("CG_ABS_ND_SEVEN_DAY_GET", 1, MERGE_DAYS);
	expect((await ann.request("CG_ABS_ND_SEVEN_DAY_GET", 2, DAYS)).toasts).toEqual(["奖励已领取"]);
	// In these strings 1 is a reward ready to claim, 2 a claimed one and 0 a day not yet reached.
	// Two login days count for all three pages, but each claim marks its own page only.
	expect([await states(DAYS), await states(MERGE_DAYS), await states(CYCLE_DAYS)]).toEqual([
		"1200000",
		"2100000",
		"1100000",
	]);
	await ann.command("clock 144");
	// In the new week the claims are gone and the count starts again with one login day.
	expect(await states(DAYS)).toBe("1000000");
});

test("the drum pays each day, a firecracker task once, and their firecrackers open a box", async () => {
	const { ann, has } = await start("count 13 10");
	const claim = async (kind: number) => (await ann.request("CG_ABS_ND_DRUM_GET", kind, 1, CARNIVAL)).toasts;
	const scrolls = has(118);
	await claim(CarnivalKind.drum);
	await claim(CarnivalKind.firecracker);
	// The first two claims do not earn enough for the box. The drum of the next day does, and the
	// total is then 3.
	expect([await claim(CarnivalKind.drum), await claim(CarnivalKind.box)]).toEqual([
		["奖励已领取"],
		["还未达成领取条件"],
	]);
	await ann.command("clock 24");
	// An empty list of toasts means that the claim succeeded.
	expect([await claim(CarnivalKind.firecracker), await claim(CarnivalKind.drum)]).toEqual([["奖励已领取"], []]);
	await claim(CarnivalKind.box);
	const [, , , earned] = (await ann.request("CG_ABS_ACT_DETAIL_QUERY", CARNIVAL)).last("GC_ABS_ND_TASK_QUERY");
	expect([earned, has(118) - scrolls]).toEqual([3, 1]);
});

test("the custom gift contains what was chosen, and can be bought twice", async () => {
	const { ann, has } = await start("diamonds 1000");
	const buy = () => ann.request("CG_ABS_ND_CUSTOM_GET", CUSTOM, 1);
	await ann.request("CG_ABS_ND_CUSTOM_CHOSE_ITEM", CUSTOM, 1, 2, 1, 2);
	const [, goods] = (await buy()).last("GC_ITEM_GET_LIST");
	// The fixed item comes first, then the second, first and second item of the three slots.
	expect(goods.map(({ id, cnt }) => `${cnt} of ${id}`)).toEqual(["1 of 118", "2 of 203", "50 of 112", "3 of 122"]);
	await buy();
	// Two purchases leave 1000 - 2 × 300 = 400, and the refused third one costs nothing.
	expect([(await buy()).toasts, has(102)]).toEqual([["已达到购买上限"], 400]);
});

test("a merged server's deals are sold one by one or together, and its wish cup mails one wish a week", async () => {
	const { ann } = await start();
	const [SALE, WISH] = [1022, 1025];
	await ann.command("buy 101");
	const [deals, [all]] = (await ann.request("CG_ABS_ACT_DETAIL_QUERY", SALE)).last("GC_ABS_HF_SECKILL_GIFT_QUERY");
	// State 1 means no longer for sale. One deal bought alone also closes the offer for all of
	// them.
	expect([deals.map(({ state }) => state).join(""), all.state]).toEqual(["100000", 1]);

	// The repeated 1 leaves only two different wishes for three places.
	expect((await ann.request("CG_ABS_HF_WISH_CUP_SELECT", WISH, 1, 1, 2)).toasts).toEqual(["请先选择3个道具"]);
	await ann.request("CG_ABS_HF_WISH_CUP_SELECT", WISH, 1, 2, 4);
	expect((await ann.request("CG_ABS_HF_WISH_CUP_SELECT", WISH, 1, 2, 3)).toasts).toEqual(["本期已经许过愿了"]);
	await ann.command("clock 48");
	const granted = mailbox(ann.player).mails.filter(({ subject }) => subject === "许愿圣杯");
	// Exactly one mail is expected, although two days have passed since the wish.
	expect(granted.map(({ goods }) => goods)).toEqual([[1, 2, 4].map((place) => operations.merge.wishes[place - 1])]);
});
