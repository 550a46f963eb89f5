/*
 * Checks the VIP shop, diamond packs, daily deals, blind boxes and work contract by sending
 * requests to a test world. `start` gives each test a new world with one player, prepared by
 * commands. The first test runs a table of refusals. The others follow a purchase or claim through
 * repeated requests, and most of them then move the clock to see what starts again.
 */
import { expect, test } from "vitest";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { operations } from "../../../catalogue";
import { DAY, WEEK } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { bagOf, countOf } from "../items/bag";
import { Look, owns } from "../player/looks";

const BLIND_BOX = 151;

/**
 * Level 12 is the lowest at which blind boxes and the work contract are open. The cases with level
 * 11 override it.
 */
async function start(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 12", ...commands);
	return { world, ann, has: (id: number) => countOf(ann.player.role, id) };
}

// Each row holds the preparing commands, the request, its values and part of the expected toast.
// Several rows stop just short of what is needed, such as 9 keys for ten draws or 199 diamonds for
// a gift, so that only the tested rule can refuse.
test.each<[string[], RequestName, number[], string]>([
	[[], "CG_VIP_POWER_QUERY", [13], "贵族等级不存在"],
	[["diamonds 999"], "CG_VIP_LIBAO_BUY", [1], "VIP1才能购买"],
	[["vip 2"], "CG_VIP_LIBAO_BUY", [-1], "商品不存在"],
	[["vip 2", "diamonds 199"], "CG_VIP_LIBAO_BUY", [2], "不足"],
	[["vip 5"], "CG_VIP_YUEKAITEM_GET", [], "激活月卡后才能领取"],
	[["item 540 9"], "CG_ABS_ACT_MANGHE_DO", [10], "不足"],
	[["item 540 9"], "CG_ABS_ACT_MANGHE_DO", [-1], "数量无效"],
	[["item 540 9", "level 11"], "CG_ABS_ACT_MANGHE_DO", [1], "12级解锁"],
	[[], "CG_ABS_ACT_MANGHE_CJ_GET", [], "还未达成领取条件"],
	[[], "CG_ABS_ACT_MANGHE_MR_GET", [9], "奖励不存在"],
	[[], "CG_HERO_GROWUP_TASK_QUERY", [3], "请求无效"],
	[[], "CG_HERO_GROWUP_TASK_GET", [2], "还未达成领取条件"],
	[["level 11"], "CG_HERO_GROWUP_TASK_GET", [1], "12级解锁"],
	[["item 539 79"], "CG_HERO_GROWUP_LV_GET", [2], "没有可领取的奖励"],
	[["diamonds 99999"], "CG_HERO_GROWUP_BUY_JIFEN", [539, 2001], "数量无效"],
	[["diamonds 99999"], "CG_HERO_GROWUP_BUY_JIFEN", [539, -1], "数量无效"],
	[["diamonds 99999"], "CG_HERO_GROWUP_BUY_JIFEN", [118, 1], "商品不存在"],
	[["diamonds 99999"], "CG_ITEM_BUY_DO", [539, 1], "商品不存在"],
])("after %j, %s %j is refused and changes nothing", async (commands, request, values, reason) => {
	const { ann } = await start(...commands);
	// The bag is compared as text, because the live object would change along with the player.
	const before = JSON.stringify(bagOf(ann.player.role));
	// The values differ from request to request, which the types can't follow through a table,
	// hence the cast.
	const { toasts } = await ann.request(request, ...(values as never));
	expect(toasts).toEqual([expect.stringContaining(reason)]);
	expect(JSON.stringify(bagOf(ann.player.role))).toBe(before);
});

test("a pack is doubled once, and its page says what the next one adds", async () => {
	const { ann, has } = await start("diamonds 0");
	const first = await ann.command("buy 12");
	// The page that follows the first purchase must already announce the smaller extra of 30.
	expect(first.last("GC_TOPUP_QUERY")[0][1].buyItem).toMatchObject({ isFirst: 0, desc: "赠30" });
	expect(first.names).not.toContain("GC_VIP_POWER_QUERY");
	await ann.command("buy 12");
	// The first purchase gives 300 + 300 diamonds and the second 300 + 30.
	expect(has(102)).toBe(600 + 330);
});

test("a VIP gift is sold once; the card's extra and the free bag come once a day", async () => {
	const { world, ann, has } = await start("buy 21", "diamonds 200");
	// Joins the toasts of two equal requests. A single toast in the result means that the first
	// was accepted and the second refused.
	const twice = async (request: "CG_VIP_YUEKAITEM_GET" | "CG_DAILY_LIBAO_FREE_GET") => [
		...(await ann.request(request)).toasts,
		...(await ann.request(request)).toasts,
	];
	await ann.request("CG_VIP_LIBAO_BUY", 2);
	expect((await ann.request("CG_VIP_LIBAO_BUY", 2)).toasts).toEqual(["已售罄"]);
	for (const days of [1, 2]) {
		expect([await twice("CG_VIP_YUEKAITEM_GET"), await twice("CG_DAILY_LIBAO_FREE_GET")].flat()).toEqual([
			"奖励已领取",
			"奖励已领取",
		]);
		// The card's extra and the free bag together bring 40 diamonds a day, so the total is 140
		// on the first day and 180 on the second.
		expect(has(102)).toBe(100 + 40 * days);
		world.time += DAY;
	}
});

test("the deals are bought all at once or one by one, never both", async () => {
	const { world, ann } = await start("buy 31");
	// Returns the number of toasts for each purchase: 0 if it went through, 1 if it was refused.
	const refusals = async (...offers: number[]) => {
		const counts = [];
		for (const offer of offers) counts.push((await ann.command(`buy ${offer}`)).toasts.length);
		return counts;
	};
	// Deal 31 is already sold, which rules out the set 92 and a second 31, but not the deal 32.
	expect(await refusals(92, 31, 32, 90)).toEqual([1, 1, 0, 0]);
	world.time += DAY;
	// On the next day the set goes first, and then neither the set nor its single deals can be
	// bought.
	expect(await refusals(92, 92, 31, 32)).toEqual([0, 1, 1, 1]);
});

test("blind boxes give red gear at least every 60 draws; milestones pay in order, and only they start again on Monday", async () => {
	const { world, ann, has } = await start("item 540 200");
	const drawn: number[] = [];
	for (let i = 0; i < 20; i++) {
		const answer = await ann.request("CG_ABS_ACT_MANGHE_DO", 10);
		// The prizes come in the answer to the draw, so they must not be shown a second time in a
		// general list.
		expect(answer.names).not.toContain("GC_ITEM_GET_LIST");
		drawn.push(...answer.last("GC_ABS_ACT_MANGHE_DO")[0].map(({ id }) => id));
	}
	// Writes each draw as a character, "|" for red gear and "." for anything else. A run of 60
	// dots would mean that the guarantee failed.
	const gaps = drawn.map((id) => (operations.blindBox.red.gear.includes(id) ? "|" : "."));
	expect([drawn.length, has(540)]).toEqual([200, 0]);
	expect(gaps.join("")).not.toMatch(/\.{60}/);
	const page = async () => (await ann.request("CG_ABS_ACT_DETAIL_QUERY", BLIND_BOX)).last("GC_ABS_ACT_MANGHE_QUERY");
	// These four values are the week's draws, the next milestone's requirement, the number of
	// claimed milestones and the next one's id.
	const milestone = async () => (await page()).slice(3, 7);
	const untilRed = (await page()).at(-1);
	await ann.request("CG_ABS_ACT_MANGHE_CJ_GET");
	expect(await milestone()).toEqual([200, 10, 1, 2]);
	for (let i = 0; i < 5; i++) await ann.request("CG_ABS_ACT_MANGHE_CJ_GET");
	// With all six claimed, the page stays at the last milestone.
	expect(await milestone()).toEqual([200, 50, 6, 6]);
	expect((await ann.request("CG_ABS_ACT_MANGHE_CJ_GET")).toasts).toEqual(["奖励已领取"]);
	world.time += WEEK;
	expect(await milestone()).toEqual([0, 5, 0, 1]);
	// The countdown to red gear must survive the new week, unlike the draws.
	expect((await page()).at(-1)).toBe(untilRed);
});

test("the work contract pays for levels already reached, and all but the title ends with the season", async () => {
	// The 40 points are enough for the first level, and the diamonds pay for the points bought
	// later.
	const { world, ann, has } = await start("item 539 40", "diamonds 20000");
	const claim = async (lv: number) =>
		(await ann.request("CG_HERO_GROWUP_LV_GET", lv))
			.all("GC_ITEM_GET_LIST")
			.map(([, items]) => items.map(({ id }) => id));
	expect([await claim(1), await claim(1)]).toEqual([[[201]], []]);
	expect((await ann.command("buy 27")).last("GC_HERO_GROWUP_BUY_OK")[0]).toMatchObject({ lv: 6, isBuyKing: 1 });
	expect((await ann.command("buy 27")).toasts).toEqual(["已达到购买上限"]);
	// The contract adds a second reward to each level, so level 1 can be claimed once more,
	// although its free reward is gone.
	expect(await claim(1)).toEqual([[102]]);
	expect((await ann.request("CG_HERO_GROWUP_BUY_JIFEN", 539, 1760)).last("GC_HERO_GROWUP_BUY_JIFEN")).toEqual([
		50, 40, 40,
	]);
	// The 1760 points cost 10 diamonds each, 17,600 in all.
	expect(has(102)).toBe(20_020 - 17_600);
	// Level 0 stands for all levels at once. The rewards arrive in one list, and a second request
	// finds nothing left.
	expect([(await claim(0)).length, await claim(0)]).toEqual([1, []]);

	world.time += operations.workPass.days * DAY;
	const [standing, levels] = (await ann.request("CG_HERO_GROWUP_REWARD_QUERY")).last("GC_HERO_GROWUP_REWARD_QUERY");
	// After the season, level, contract and claims are back at 0. The title checked next is what
	// remains.
	expect([standing.lv, standing.isBuyKing, levels[0].state]).toEqual([0, 0, 0]);
	expect(owns(ann.player.role, Look.title, 7011)).toBe(true);
});
