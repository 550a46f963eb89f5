/*
 * Tests the wheel and the divination from the outside: a player joins a test world, commands
 * prepare him, and requests are checked by their answers and by the state that they leave. `guest`
 * does the preparation and returns helpers that read the current state at each call. Time passes
 * only when a test moves `world.time`. The last test runs a table of requests that must be refused
 * without changing the bag, the luck or the cards.
 */
import { expect, test } from "vitest";
import { adventures, heroes } from "../../../catalogue";
import { DAY, HOUR } from "../../calendar";
import { counted } from "../../common/counters";
import { summed } from "../../summed";
import { TestWorld } from "../../testing/TestWorld";
import { addHero, heroesOf, heroRoom } from "../heroes/heroes";
import { bagOf, countOf } from "../items/bag";
import { Look, owns } from "../player/looks";
import { heroesOfStar } from "../summon/odds";
import { dealCards, tableOf } from "./divination";
import { luckOf } from "./wheel";

const KEY = 120;
const CLAY = 127;
const DUST = 108;
const DIAMONDS = 102;
/**
 * The `cards` command uses the same hero for its almost complete set.
 */
const [{ id: RARE }] = heroesOfStar(5);

async function guest(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", ...commands);
	const held = (id: number) => countOf(ann.player.role, id);
	const wheel = async () => {
		const [, , seconds, , , , luck, , records, slots] = (await ann.request("CG_ZHUANPAN_QUERY", 1)).last(
			"GC_ZHUANPAN_QUERY",
		);
		return { seconds, luck, records, slots };
	};
	return { world, ann, held, wheel, table: () => tableOf(ann.player.role) };
}
type Ann = Awaited<ReturnType<typeof guest>>["ann"];

// The 300 keys pay for exactly 20 rounds of 15 draws.
test("draws pay the announced prizes, the unique prize only once, and a hundred draws earn the frame", async () => {
	const { world, ann, held, wheel } = await guest("level 20", "item 120 300");
	const { slots, records } = await wheel();
	expect(records).toHaveLength(10);
	// Some prizes may be held already, so only the difference is compared with the winnings.
	const before = new Map(slots.map(({ item }) => [item.id, held(item.id)]));
	const hits: number[] = [];
	for (let draw = 0; draw < 20; draw++) {
		const answers = await ann.request("CG_ZHUANPAN_GET_REWARD", 1, 15);
		const [, ids, , rewards] = answers.last("GC_ZHUANPAN_GET_REWARD");
		expect(rewards).toEqual(ids.map((id) => slots.find((slot) => slot.id === id)?.item));
		expect(answers.names).not.toContain("GC_ITEM_GET_LIST");
		hits.push(...ids);
	}
	// Added up by item, because two places of the wheel may give the same one.
	const won = summed(slots.map(({ id, item }) => [item.id, item.cnt * hits.filter((hit) => hit === id).length]));
	expect(won.map(([id]) => [id, held(id) - (before.get(id) ?? 0)])).toEqual(won);
	expect([hits.filter((id) => id === 1).length, held(KEY), held(DUST)]).toEqual([1, 0, 3000]);
	const after = await wheel();
	// At 10 luck per draw, 300 draws bring 3000, but the answer shows at most 1000.
	expect([after.luck, after.slots[0].getCnt, after.records.length]).toEqual([1000, 1, 10]);
	expect(after.records[0].tips).toMatch(/^ann获得/);
	expect(owns(ann.player.role, Look.frame, 6006)).toBe(true);
	// On the next day the won prizes are cleared, and the wheel that was last looked at is sent
	// without a request.
	world.time += DAY;
	expect((await ann.received()).last("GC_ZHUANPAN_QUERY")[9][0].getCnt).toBe(0);
});

test("a refresh is free every six hours and keeps the two best prizes in place; after the last milestone, the remaining luck counts for the next round", async () => {
	const { world, ann, held, wheel } = await guest("level 20", "diamonds 50", "lucky 1000", "item 120 15");
	const orders = new Set<string>();
	// Each row contains the hours that pass before the refresh and the diamonds left after it. The
	// first is free, the second comes after 1 hour and costs 50, and the third is free again,
	// because 6 hours have passed since the first. The paid one doesn't restart the wait.
	for (const [hours, diamonds] of [
		[0, 50],
		[1, 0],
		[5, 0],
	]) {
		world.time += hours * HOUR;
		const slots = (await ann.request("CG_ZHUANPAN_REFRESH", 1)).last("GC_ZHUANPAN_QUERY")[9].map(({ id }) => id);
		expect([slots.slice(0, 2), new Set(slots).size, held(DIAMONDS)]).toEqual([[1, 2], 8, diamonds]);
		orders.add(slots.join());
	}
	expect(orders.size).toBe(3);
	await ann.request("CG_ZHUANPAN_GET_REWARD", 1, 15);
	expect(await wheel()).toMatchObject({ luck: 1000 });
	for (const { id } of adventures.lucky) await ann.request("CG_ZHUANPAN_GET_LUCK", 1, id);
	// The 15 draws raised the luck from 1000 to 1150. Claiming the last milestone takes off 1000
	// and leaves 150. The wait is still the full six hours, because no time has passed since the
	// last free refresh.
	expect(await wheel()).toMatchObject({ luck: 150, seconds: 6 * HOUR });
});

test("the wheel's banner appears when its system opens", async () => {
	const { ann } = await guest();
	const hasBanner = (answers: Ann["push"]) => answers.last("GC_BANNER_QUERY")[0].some(({ icon }) => icon === 6);
	expect([ann.push, await ann.command("level 17")].map(hasBanner)).toEqual([false, true]);
});

test("the third equal card gives its hero even with a full hand, but not with a full bag", async () => {
	const { world, ann, held, table } = await guest("level 30", "cards");
	const owned = () => heroesOf(ann.player.role).bag.filter(({ id }) => id === RARE).length;
	const before = owned();
	expect((await ann.request("CG_ZHANBU_BUY_CARD", 3, RARE)).last("GC_ZHANBU_BUY_CARD")).toEqual([1]);
	// The two copies leave the hand of 7, so 5 cards remain. The first visit gave 20 clay, and the
	// card cost 6.
	expect([owned() - before, table().hand.length, held(CLAY)]).toEqual([1, 5, 14]);
	expect(counted(ann.player, "divinedFiveStar")).toBe(1);

	const [first, ...rest] = table().hand;
	// Moves the first card to the end, where it is then sold. Half its price raises the clay from
	// 14 to 16.
	await ann.request("CG_ZHANBU_CHANGE_POS", "2,3,4,5,1");
	await ann.request("CG_ZHANBU_SELL_CARD", 5, first);
	// The new order and the clay must survive a restart.
	world.restart();
	const again = await world.join("ann");
	expect([tableOf(again.player.role).hand, countOf(again.player.role, CLAY)]).toEqual([rest, 16]);

	await again.command("cards");
	again.player.act("fill", () => {
		while (heroRoom(again.player.role) > 0) addHero(again.player, RARE);
	});
	// The rule pays and takes the copies out of the hand before it adds the hero. The unchanged 7
	// cards and 16 clay therefore show that a refusal undoes the whole request.
	expect((await again.request("CG_ZHANBU_BUY_CARD", 3, RARE)).toasts).toEqual(["英雄背包已满"]);
	expect([tableOf(again.player.role).hand.length, countOf(again.player.role, CLAY)]).toEqual([7, 16]);
});

test("each day gives clay and three free deals; spending clay raises the level", async () => {
	const { world, ann, held } = await guest("level 30");
	const deal = () => ann.request("CG_ZHANBU_REFRESH_POOL");
	// Three free deals and 20 paid ones at 1 clay each use up the first day's clay.
	for (let deals = 0; deals < 23; deals++) await deal();
	expect([held(CLAY), (await deal()).toasts]).toEqual([0, ["陶土不足"]]);
	world.time += 2 * DAY;
	// Clay adds up over the two days, but unused free deals don't.
	expect([(await ann.received()).last("GC_ZHANBU_QUERY")[7], held(CLAY)]).toEqual([3, 40]);
	// Three of these are free and 39 are paid, which makes 59 clay with the 20 from before. The
	// next deal reaches 60 and level 2.
	for (let deals = 0; deals < 42; deals++) expect((await deal()).names).not.toContain("GC_ZHANBU_LVUP");
	expect((await deal()).last("GC_ZHANBU_LVUP")).toEqual([[80, 18, 2], 2]);
});

test("cards are dealt by the odds, and a hero that is wished for comes three times as often", async () => {
	const { ann } = await guest("level 30");
	// Only heroes that the player owns can be wished for.
	ann.player.act("hero", () => addHero(ann.player, RARE));
	await ann.request("CG_ZHANBU_HEART_HERO", String(RARE));
	let cards: number[] = [];
	ann.player.act("deal", () => {
		// Sets the spent clay directly, to reach a level at which 3% of the cards have five stars.
		tableOf(ann.player.role).spent = 500;
		cards = dealCards(ann.player, 100_000);
	});
	const best = cards.filter((id) => heroes.get(id).star === 5);
	expect(best.length / cards.length).toBeCloseTo(0.03, 2);
	// The wished hero has a weight of 3 and the others 1 each, so n heroes have n + 2 shares in
	// total. A precision of 1.5 allows a difference of about 0.016.
	expect(best.filter((id) => id === RARE).length / best.length).toBeCloseTo(3 / (heroesOfStar(5).length + 2), 1.5);
});

test.each<[string, number, (ann: Ann) => ReturnType<Ann["request"]>]>([
	["a locked wheel", 16, (ann) => ann.request("CG_ZHUANPAN_GET_REWARD", 1, 1)],
	["the advanced wheel too early", 59, (ann) => ann.request("CG_ZHUANPAN_GET_REWARD", 2, 1)],
	["no such wheel", 60, (ann) => ann.request("CG_ZHUANPAN_REFRESH", 3)],
	["a negative count", 60, (ann) => ann.request("CG_ZHUANPAN_GET_REWARD", 1, -15)],
	["the other wheel's count", 60, (ann) => ann.request("CG_ZHUANPAN_GET_REWARD", 1, 10)],
	["too few keys", 60, (ann) => ann.request("CG_ZHUANPAN_GET_REWARD", 1, 15)],
	["a milestone ahead", 60, (ann) => ann.request("CG_ZHUANPAN_GET_LUCK", 1, 400)],
	["a milestone twice", 60, (ann) => ann.request("CG_ZHUANPAN_GET_LUCK", 1, 200)],
	["no such milestone", 60, (ann) => ann.request("CG_ZHUANPAN_GET_LUCK", 1, 100)],
	["a locked table", 25, (ann) => ann.request("CG_ZHANBU_REFRESH_POOL")],
	["a card that is not at this place", 60, (ann) => ann.request("CG_ZHANBU_BUY_CARD", -1, RARE)],
	["a card for a full hand", 60, (ann) => ann.request("CG_ZHANBU_BUY_CARD", 1, tableOf(ann.player.role).offer[0])],
	["a card that is not held there", 60, (ann) => ann.request("CG_ZHANBU_SELL_CARD", 2, RARE)],
	["an order that contains a card twice", 60, (ann) => ann.request("CG_ZHANBU_CHANGE_POS", "1,1,3,4,5,6,7")],
	["wishes too early", 29, (ann) => ann.request("CG_ZHANBU_HEART_HERO", "")],
	["a wish for nobody", 60, (ann) => ann.request("CG_ZHANBU_HEART_HERO", "x")],
	["six wishes", 60, (ann) => ann.request("CG_ZHANBU_HEART_HERO", "1,2,3,4,5,6")],
])("refused, with nothing changed: %s", async (_, level, request) => {
	// Everything is prepared at level 60, and only then is the level lowered for the case. The 14
	// keys are one too few for 15 draws, and the luck of 390 lies between the milestones 200,
	// which is claimed here, and 400.
	const { ann } = await guest("level 60", "item 120 14", "item 121 5", "lucky 390", "cards");
	await ann.request("CG_ZHUANPAN_GET_LUCK", 1, 200);
	await ann.command(`level ${level}`);
	const state = () => JSON.stringify([bagOf, luckOf, tableOf].map((stateOf) => stateOf(ann.player.role)));
	const before = state();
	// The refusal's toast must be the only answer.
	expect((await request(ann)).names).toEqual(["GC_BROADCAST"]);
	expect(state()).toBe(before);
});
