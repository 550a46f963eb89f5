/*
 * Checks the shops through requests such as a client sends, against the catalogue and a test
 * world. `customer` joins one player, runs the given commands and returns helpers that share this
 * player: `page` reads a shop, `buy` reads it again and then buys by position, and `held` counts
 * an item in the bag. Tests of restocking and daily limits move `world.time` forward in seconds.
 */
import { expect, test } from "vitest";
import { shops } from "../../../catalogue";
import { DAY, HOUR, WEEK } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { idleMinutes } from "../story/income";
import { systemDots } from "../town/systems";

async function customer(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 30", "wallet", ...commands);
	const page = async (type: number) => (await ann.request("CG_SHOP_QUERY", type)).last("GC_SHOP_QUERY");
	const buy = async (type: number, place: number, count = 1) => {
		// A purchase names a ware by its index and item id, so the page is read anew; after a
		// restock the same position may hold another ware.
		const { itemIndex, itemData } = (await page(type))[2][place];
		return ann.request("CG_SHOP_BUY", type, itemIndex, itemData.id, count);
	};
	return { world, ann, page, buy, held: (id: number) => countOf(ann.player.role, id) };
}

test.each(shops.shops)("$name sells all that it shows, at its price and up to its limit", async (shop) => {
	const { page, buy, held } = await customer("item 150 99999");
	const [siblings, , goods] = await page(shop.type);
	expect(siblings.every(({ mainType }) => mainType === shop.mainType)).toBe(true);
	// With 0 slots a shop shows all its wares. The size of the set also falls short if a draw puts
	// one ware on the shelf twice.
	expect(new Set(goods.map(({ itemIndex }) => itemIndex)).size).toBe(shop.slots || goods.length);
	for (const [place, { needItem, itemData, maxCanBuy }] of goods.entries()) {
		const before = held(needItem.id);
		// The refusal must leave the count as it was, or the next purchase, of exactly the limit,
		// would be refused too.
		expect((await buy(shop.type, place, maxCanBuy + 1)).toasts).toEqual(["超过限购数量"]);
		const [, bought] = (await buy(shop.type, place, maxCanBuy)).last("GC_SHOP_BUY");
		expect([bought.cnt, before - held(needItem.id)]).toEqual([itemData.cnt * maxCanBuy, needItem.cnt * maxCanBuy]);
	}
	// These shops restock once everything is bought, which sets the counts back to 0. In the
	// others the counts stay at their limits.
	const startsAnew = [2, 3, 6, 10, 11].includes(shop.type);
	expect((await page(shop.type))[2].every(({ nowBuy }) => nowBuy === 0)).toBe(startsAnew);
});

test("a refused purchase changes nothing", async () => {
	const { ann, page, buy } = await customer("gold 5999");
	// A deep copy, so that a later change to the bag can't also change the value it is compared
	// with.
	const before = structuredClone(bagOf(ann.player.role));
	const answers = [
		await buy(2, 0),
		await buy(2, 1, -1),
		await ann.request("CG_SHOP_BUY", 2, 16, 118, 1),
		await ann.request("CG_SHOP_BUY", 2, 1, 111, 1),
		await ann.request("CG_SHOP_BUY", 99, 16, 115, 1),
		await ann.request("CG_SHOP_REFRESH", 2),
	];
	expect(answers.map(({ toasts }) => toasts.length)).toEqual(answers.map(() => 1));
	expect(bagOf(ann.player.role)).toEqual(before);
	expect((await page(2))[2].some(({ nowBuy }) => nowBuy)).toBe(false);
});

test("refreshes are free, then paid, then over until the next day", async () => {
	const { world, ann, page, held } = await customer("diamonds 1000");
	for (let done = 0; done < 12; done++) await ann.request("CG_SHOP_REFRESH", 1);
	expect((await ann.request("CG_SHOP_REFRESH", 1)).toasts).toEqual(["今日刷新次数已用完"]);
	// Two free and ten paid refreshes cost 1000 - 800 = 200 diamonds, 20 for each paid one. The
	// other numbers are free ones left, free ones a day, paid ones used and paid ones a day.
	expect([held(Item.diamonds), ...(await page(1)).slice(5)]).toEqual([800, 0, 2, 10, 10]);
	world.time += DAY;
	expect((await page(1)).slice(5)).toEqual([2, 2, 0, 10]);
});

test.each([
	[1, 6 * HOUR, 0],
	[12, 6.5 * DAY, 0],
	[13, 0, 1],
])("shop %i gets new goods after %i seconds", async (type, seconds, boughtAfter) => {
	const { world, page, buy } = await customer();
	await buy(type, 0);
	expect((await page(type))[4]).toBe(seconds);
	// Shop 13 has no restocking time, so its row says 0 and the test waits a week instead. One
	// second early, the old goods must still stand.
	world.time += (seconds || WEEK) - 1;
	expect((await page(type))[2][0].nowBuy).toBe(1);
	world.time += 1;
	expect((await page(type))[2][0].nowBuy).toBe(boughtAfter);
});

test("gold is free once a day, and its dot shows that", async () => {
	const { world, ann, held } = await customer("gold 0", "diamonds 59");
	const take = async (offer: number) => (await ann.request("CG_JINBI_EXCHANGE_DO", offer)).toasts;
	expect(systemDots.shown(ann.player, 103)).toBe(1);
	// Successful requests bring no toast, so five requests leave three. The second offer costs 59
	// - 29 = 30 diamonds, which is why its repetition fails with 29 left.
	expect([await take(1), await take(1), await take(2), await take(2), await take(4)].flat()).toEqual([
		"今日次数已用完",
		"钻石不足",
		"商品不存在",
	]);
	const gold = idleMinutes(ann.player.role, Item.gold, 60) + idleMinutes(ann.player.role, Item.gold, 180);
	expect([held(Item.gold), held(Item.diamonds), systemDots.shown(ann.player, 103)]).toEqual([gold, 29, 0]);
	world.time += DAY;
	expect((await ann.request("CG_JINBI_EXCHANGE_QUERY")).last("GC_JINBI_EXCHANGE_QUERY")[1]).toEqual([1, 5, 5]);
});
