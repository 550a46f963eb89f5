/*
 * Tests items from the outside: players join a `TestWorld`, send requests as a client would, and
 * the tests compare the answers and the bags with the catalogue. Commands given on joining set up
 * what a player owns. The last tests need no player: they go through the catalogue and check that
 * the places where items are used, and the ways to get them, fit together. Ids and amounts in the
 * expectations are those of the catalogue, so a change there can require a change here.
 */
import { expect, test } from "vitest";
import { isPanelId } from "../../../assets/Script/configs/PanelDefine";
import { DIE_ITEM, POTION_ITEMS } from "../../../assets/Script/configs/RelicDefine";
import { adventures, arena, growth, heroes, items, operations, shops, social, summon } from "../../../catalogue";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { WORK_POINTS } from "../recharge/workPass";
import { bagOf, countOf } from "./bag";
import { Item } from "./itemData";
import { placeOfUse } from "./uses";
import { waysTo } from "./ways";

/**
 * Each call creates a world of its own, so tests can't affect each other. A test with two players
 * has to create the world itself.
 */
const join = (...commands: string[]) => new TestWorld().join("ann", ...commands);

test("every box shows its content in one pop-up; a choice box only after the choice", async () => {
	const ann = await join("wallet");
	for (const { id, name } of items.all.filter((row) => "use" in row)) {
		const before = countOf(ann.player.role, id);
		let answer = await ann.request("CG_ITEM_USE", id, 2);
		// Runs only for choice boxes, as other boxes don't send this message. The loop goes over
		// the first answer's messages, so replacing `answer` inside is harmless.
		for (const [choices] of answer.all("GC_BOX_QUERY")) {
			// The query must not take the boxes yet; only `CG_BOX_GET_ITEM` does.
			expect(countOf(ann.player.role, id)).toBe(before);
			answer = await ann.request("CG_BOX_GET_ITEM", id, choices[3].id, 2);
			expect(answer.last("GC_ITEM_GET_LIST")[1]).toMatchObject([{ id: choices[3].id, cnt: 2 }]);
		}
		const popUps = answer.all("GC_ITEM_GET_LIST").filter(([, goods]) => goods.length > 0);
		// The name is part of the comparison so that a failure tells which item it was.
		expect([name, popUps.length, countOf(ann.player.role, id)]).toEqual([name, 1, before - 2]);
	}
});

test("fragments become heroes of their star, from the pool that is shown", async () => {
	// Ten heroes for 600 fragments means 60 for each; 5 of the 605 are left over.
	const ann = await join("item 1000045 605");
	const [pool] = (await ann.request("CG_SUIPIAN_HERO_SUMMON_QUERY", 1000045)).last("GC_SUIPIAN_ITEM_SUMMON_QUERY");
	const [, made] = (await ann.request("CG_SUIPIAN_SUMMON", 1000045, 600)).last("GC_SUIPIAN_SUMMON");
	expect(pool.every(({ id }) => heroes.get(id).camp === 4 && heroes.get(id).star === 5)).toBe(true);
	// A hero from outside the pool would be filtered out and make the list shorter than 10.
	expect(made.filter(({ id }) => pool.some((one) => one.id === id))).toHaveLength(10);
	expect(countOf(ann.player.role, 1000045)).toBe(5);
});

test("a sale pays the catalogue's gold, and a sale by quality takes only pieces of that quality", async () => {
	// Starting with 0 gold makes the final amount the sum of the sales: 60 + 5520 + 288 = 5868.
	const ann = await join("gold 0", "item 152 5", "item 20101 3", "item 20102 2", "item 20410");
	await ann.request("CG_BAG_ITEM_SELL", 152, 3);
	// The request names a place in the bag, not an item id. Places start at 1, so the fallback 0
	// matches no piece.
	await ann.request("CG_BAG_EQUIP_SELL", bagOf(ann.player.role).equip.find(({ id }) => id === 20410)?.index ?? 0);
	await ann.request("CG_BAG_EQUIP_SELL_QUALITY", "1,3");
	expect(countOf(ann.player.role, Item.gold)).toBe(3 * 20 + 5520 + 3 * 96);
	expect(bagOf(ann.player.role).equip.map(({ id }) => id)).toEqual([20102, 20102]);
});

test("a chat link shows another player's piece, but not how much that player owns", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "gold 7", "item 20410");
	const bob = await world.join("bob", "gold 5");
	const [{ index }] = bagOf(ann.player.role).equip;
	// Bob asks, with Ann's uuid as the owner. For gold no piece matches the id and index, so
	// `describe` falls back to the count of the player who asks: Bob's 5, not Ann's 7.
	const shown = async (id: number) =>
		(await bob.request("CG_ITEM_GET_BY_ID", 3, index, id, ann.player.uuid)).last("GC_ITEM_GET_BY_ID")[0];
	expect((await shown(20410)).equip).toMatchObject([{ index }]);
	expect((await shown(Item.gold)).cnt).toBe(5);
});

test("invalid requests are refused with a reason, and change nothing", async () => {
	const ann = await join("wallet", "cabinet 99");
	// The copy is essential: the bag is changed in place, so without it `before` would be the same
	// objects as the later state, and the comparison would always pass.
	const owned = () => structuredClone([bagOf(ann.player.role), heroesOf(ann.player.role).bag]);
	const before = owned();
	// Some of these requests fail late. Item 213 and the 40 fragments are spent before the room
	// for heroes is checked, so the unchanged bag at the end also proves that a refusal undoes the
	// payment. 30 fragments fail earlier, because they don't make a whole number of heroes.
	const refusals = [
		[await ann.request("CG_BAG_ITEM_SELL", 118, 1), "该道具不能出售"],
		[await ann.request("CG_BAG_ITEM_SELL", 152, -1), "数量无效"],
		[await ann.request("CG_BAG_ITEM_SELL", 152, 9999), "精铁不足"],
		[await ann.request("CG_BAG_EQUIP_SELL_QUALITY", "x,6"), "没有可出售的装备"],
		[await ann.request("CG_ITEM_USE", 152, 1), "该道具不能使用"],
		[await ann.request("CG_ITEM_USE", 201, 101), "请输入 1 到 100 之间的数"],
		[await ann.request("CG_ITEM_USE", 213, 2), "英雄背包空间不足"],
		[await ann.request("CG_BOX_GET_ITEM", 215, 105004, 1), "请选择一项奖励"],
		[await ann.request("CG_SUIPIAN_SUMMON", 1000003, 30), "数量无效"],
		[await ann.request("CG_SUIPIAN_SUMMON", 1000003, 40), "英雄背包空间不足"],
	] as const;
	for (const [answer, reason] of refusals) expect(answer.toasts).toEqual([reason]);
	expect(owned()).toEqual(before);
});

test("items that are used on a screen of their own link to it, and can't be sold", () => {
	expect([117, 118, 106, 537].map(placeOfUse)).toEqual([1301, 1303, 2008, 3707]);
	// `placeOfUse` gives 0 or less for items without a screen of their own.
	const led = items.all.filter(({ id }) => placeOfUse(id) > 0);
	expect(led.filter(({ id, sell }) => !isPanelId(placeOfUse(id)) || sell > 0)).toEqual([]);
});

const { wheels, divination, tower } = adventures;
const { dragon, equipReset, rebirth, refine, regress } = growth;
const { augury, blindBox, newHero, relicShop } = operations;
const BOUNTY_CARD = 122;
/**
 * The ids of items that players need for something: first those in the catalogue's prices and recipes, then those that
 * the code names.
 */
const taken = new Set(
	[
		...shops.shops.map(({ currency }) => currency),
		...shops.goods.map(({ price: [currency] }) => currency),
		...summon.types.map(({ item }) => item),
		...[...wheels.map(({ key }) => key), tower.ticket, arena.king.comment].map(([item]) => item),
		...[...rebirth, ...regress].map(({ price: [item] }) => item),
		...[dragon.level, dragon.skillUp, dragon.finery, dragon.baptism, equipReset, ...refine].flatMap(({ need }) =>
			need.map(([item]) => item),
		),
		...[augury, blindBox, newHero, relicShop].map(({ item }) => item),
		divination.clay,
		arena.league.ticket,
		equipReset.master,
		social.card.nameCard,
		BOUNTY_CARD,
		Item.exp,
		Item.heroExp,
		Item.fruit,
		Item.vipExp,
		WORK_POINTS,
		DIE_ITEM,
		...Object.values(POTION_ITEMS),
	].map(Number),
);

// Looks only at items that have a way to get them. Pieces and fragments count as useful by their
// kind; others need a `use`, a selling price or a place in `taken`. If a new feature takes an item
// in a price that `taken` doesn't collect, add it there.
test("every item that players can buy or win has a use", () => {
	const isUseful = (row: (typeof items.all)[number]) =>
		["equip", "rune", "fragment"].includes(row.kind) || "use" in row || row.sell > 0 || taken.has(row.id);
	expect(items.all.filter((row) => waysTo(row.id).length > 0 && !isUseful(row)).map(({ name }) => name)).toEqual([]);
});

// The first value of each row only fills the `%s` in the title. `toEqual` also checks the order of
// the ways.
test.each([
	["an item that a mode pays and shops sell", 1000045, [2003, 2009, 2010, 1306]],
	["a currency, leaving out the shops that take it", 106, [1901, 1802]],
	["a hero's fragments", 1105007, [2008]],
	["equipment that drops or may be in a shop's box", 20104, [1002, 2002]],
	["an item that only an event gives", 549, [3308]],
])("where players get %s", (_, id, ways) => expect(waysTo(id)).toEqual(ways));
