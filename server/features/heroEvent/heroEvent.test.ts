/*
 * Plays the hero event as a client would, by requests and commands in a test world, and compares
 * the toasts, the last page received and the bag counts. Time moves through the `clock` command or
 * `world.time`, which lets the tests cross days and weeks. Some expected values build on earlier
 * steps of the same test, so the order of requests matters.
 */
import { expect, test } from "vitest";
import { DAY, WEEK } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { chosenHero, countEliteDraw, featuredHeroes } from "./eliteSummon";

/**
 * Entry ids that the requests carry. An entry that belongs to another tab is refused, as the box
 * test shows with GIFTS.
 */
const ELITE = 154;
const LOG = 155;
const GIFTS = 156;
const LINK = 157;

/**
 * Joins at level 12, the level named in the refusals of the first test. `has` counts anew on each
 * call, so values before and after a step can be compared.
 */
async function start(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 12", ...commands);
	return { world, ann, has: (id: number) => countOf(ann.player.role, id) };
}

test("below the event's level, all its requests and purchases are refused", async () => {
	const ann = await new TestWorld().join("ann");
	for (const answer of [
		await ann.request("CG_YUNYING_GROUP_LIST", 3704),
		await ann.request("CG_ABS_ACT_DETAIL_QUERY", LOG),
		await ann.request("CG_OA_LIMIT_PERPLEHERO_QUERY", 501),
		await ann.command("buy 62"),
	])
		expect(answer.toasts).toEqual(["12级解锁"]);
});

test("tab and window share the chosen hero, who comes at the 60th draw at the latest, also across the end of a week", async () => {
	const { ann } = await start();
	const { player } = ann;
	const wanted = featuredHeroes(player)[2];
	expect((await ann.request("CG_ABS_ACT_PERPLE_HERO_SET", ELITE, 104001)).toasts).toHaveLength(1);
	await ann.request("CG_OA_LIMIT_PERPLE_HERO_SET", 501, wanted);
	// Simulates draws that yield `hero`. With the default the wanted hero is never drawn by luck,
	// so it can only come from the counter.
	const draw = (count: number, hero = 104001) => {
		const drawn: number[] = [];
		player.act("draws", () => drawn.push(...Array.from({ length: count }, () => countEliteDraw(player, hero))));
		return drawn;
	};
	// The counter starts at 60. After 59 draws it is 1, and the 60th (index 59) gives the chosen
	// hero and sets it back to 60. The other 10 draws leave 50.
	expect(draw(70).indexOf(wanted)).toBe(59);
	const state = async () => {
		const [ids, , left] = (await ann.request("CG_ABS_ACT_DETAIL_QUERY", ELITE)).last("GC_ABS_ACT_PERPLE_HERO_QUERY");
		return [...ids, left];
	};
	expect(await state()).toEqual([wanted, 50]);
	// A week of 168 hours resets the choice to the first featured hero, but keeps the 50 draws.
	await ann.command("clock 168");
	expect(await state()).toEqual([featuredHeroes(player)[0], 50]);
	// Drawing the chosen hero by luck also restarts the count at 60.
	draw(1, featuredHeroes(player)[0]);
	expect((await state())[1]).toBe(60);
});

test("boxes open with the number of claimed goals, and each pays once", async () => {
	const { ann, has } = await start("count 5 20", "count 13 10");
	const box = async () => (await ann.request("CG_ABS_ACT_GET_HERO_LOG_BOX", LOG, 2)).toasts;
	const before = has(118);
	const [, entries] = (await ann.request("CG_YUNYING_GROUP_LIST", 3704)).last("GC_YUNYING_GROUP_LIST");
	// LOG has goals to claim, and LINK is red because no hero is chosen yet.
	expect(entries.filter(({ red }) => red).map(({ id }) => id)).toEqual([LOG, LINK]);
	await ann.request("CG_ABS_ACT_GET_HERO_LOG_TASK", LOG, 2);
	// Only goal 2 is claimed so far, and box 2 needs two claimed goals.
	expect(await box()).toEqual(["还未达成领取条件"]);
	expect((await ann.request("CG_ABS_ACT_GET_HERO_LOG_TASK", GIFTS, 3)).toasts).toEqual(["活动不存在"]);
	await ann.request("CG_ABS_ACT_GET_HERO_LOG_TASK", LOG, 3);
	expect([await box(), await box()]).toEqual([[], ["奖励已领取"]]);
	expect(has(118) - before).toBe(1);
});

test("a gift at its limit charges nothing, for diamonds or for money", async () => {
	const { ann, has } = await start("diamonds 2000", "buy 62", "buy 62");
	const buy = (id: number) => ann.request("CG_ABS_ACT_PREMIUM_GIFT_BUY", GIFTS, id);
	for (let left = 5; left > 0; left--) await buy(2);
	expect((await buy(2)).toasts).toEqual(["已达到购买上限"]);
	expect((await buy(3)).toasts).toEqual(["商品不存在"]);
	expect(has(102)).toBe(1200);
	// `start` made two of the three paid purchases. This one fills the limit, so the next is
	// refused.
	const [gifts] = (await ann.command("buy 62")).last("GC_ABS_ACT_PREMIUM_GIFT_QUERY");
	expect(gifts.map(({ cnt, maxCnt }) => `${cnt}/${maxCnt}`)).toEqual(["0/6", "5/5", "3/3"]);
	expect((await ann.command("buy 62")).toasts).toEqual(["已达到购买上限"]);
});

test("each week the player links one of the new heroes, and gets its fragments for each login day", async () => {
	const { world, ann, has } = await start();
	const pick = async (action: number, place: number) =>
		(await ann.request("CG__ABS_ACT_HERO_LOGIN_PICK", action, LINK, place)).toasts;
	const seen = new Set<number>();
	for (let week = 0; week < 3; week++) {
		expect(await pick(2, 1)).toEqual(["请先选择英雄"]);
		expect(await pick(1, 5)).toEqual(["这名英雄不在本期活动中"]);
		const featured = featuredHeroes(ann.player);
		for (const id of featured) seen.add(id);
		// Linking and the elite summon keep separate choices: place 4 is linked below, while the
		// summon stays at the first hero.
		expect(chosenHero(ann.player)).toBe(featured[0]);
		expect([await pick(1, 4), await pick(1, 1)]).toEqual([[], ["本周已经选择过英雄"]]);
		expect([await pick(2, 1), await pick(2, 2)]).toEqual([[], ["还未达成领取条件"]]);
		world.time += DAY;
		expect(await pick(2, 2)).toEqual([]);
		// Two claimed days give 8 fragments. The count is the same in each round because the
		// linked hero is new every week.
		expect(has(1_000_000 + featured[3])).toBe(8);
		world.time += WEEK - DAY;
	}
	// Three weeks of four featured heroes, without a repetition.
	expect(seen.size).toBe(12);
});
