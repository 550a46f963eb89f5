/*
 * Sends star requests to a test world, and checks the answers, the goods and the bag afterwards.
 * `owning` runs commands for a new role and returns the heroes that they added, in the order of
 * the commands; the tests pick heroes from `given` by that position. `raise` then offers some of
 * them as materials. Refusals come before the successful raise within a test, since that one uses
 * the materials up.
 */
import { expect, test } from "vitest";
import { growth } from "../../../catalogue";
import { TestWorld } from "../../testing/TestWorld";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { heroesOf, type OwnHero } from "./heroes";

const THREE = 103001;
const FOUR = 104001;
const FIVE = 105004;
const OTHER_CAMP = 204001;
const GOD = 405003;
const PUPPET = 900005;

/** A role that has run these commands. `given` are the heroes that it got from them. */
async function owning(...commands: string[]) {
	const ann = await new TestWorld().join("ann", "level 15", "item 112 99999");
	const { role } = ann.player;
	// Reads the bag anew at each call, whereas `given` is a copy of the list that keeps used-up
	// heroes.
	const bag = () => heroesOf(role).bag;
	// The role already owns heroes when it joins, and `given` must leave them out.
	const start = bag().length;
	for (const line of commands) await ann.command(line);
	// The request carries ids and indexes as two parallel lists. The first parameter needs no
	// owned hero, so that a test can also ask for an evolution.
	const raise = ({ id, index }: { id: number; index: number }, offered: OwnHero[]) =>
		ann.request(
			"CG_HERO_JUEXING_DO",
			id,
			index,
			offered.map((hero) => hero.id),
			offered.map((hero) => hero.index),
		);
	return { ann, role, bag, raise, given: bag().slice(start) };
}

test("each star raises the attack by the announced percentage", async () => {
	const { ann, bag, raise, given } = await owning(`hero ${FIVE} 100`, "item 20112");
	const [hero] = given;
	for (const [raised, promised] of [12, 11, 6, 6].entries()) {
		// The last two stars are raised with equipment on, so that the percentages are also
		// checked with its share in both values.
		if (raised === 2) await ann.request("CG_HERO_EQUIP_PUTON", FIVE, hero.index, 1);
		// Counted before the command, so that the slice below offers exactly the heroes that it
		// adds.
		const others = bag().length;
		await ann.command(`materials ${hero.index}`);
		const [step] = (await ann.request("CG_HERO_JUEXING_QUERY", FIVE, hero.index)).last("GC_HERO_JUEXING_QUERY");
		const [, , before, after] = (await raise(hero, bag().slice(others))).last("GC_HERO_JUEXING_DO");
		// Checks the announcement and the real effect separately: an attack that grows by a factor
		// of 1.12 must give 12.
		expect([step.atkUpRate, Math.round(100 * (after.atk / before.atk - 1))]).toEqual([promised, promised]);
	}
});

test("a star uses up its materials and fruits, and returns the materials' equipment and what their levels had cost", async () => {
	// The materials are four heroes of level 3 with four stars.
	const { ann, role, bag, raise, given } = await owning(`hero ${FIVE}`, `hero ${FOUR} 3 4 4`, "item 20101");
	const [hero, ...materials] = given;
	await ann.request("CG_HERO_EQUIP_PUTON", FOUR, materials[0].index, bagOf(role).equip[0].index);
	const held = () => [Item.fruit, Item.gold].map((id) => countOf(role, id));
	const [fruit, gold] = held();
	const answers = await raise(hero, materials);

	// Level 3 has cost the prices of levels 1 and 2, and four materials return them four times.
	expect(held()).toEqual([fruit - 100, gold + 4 * (growth.levels[0].gold + growth.levels[1].gold)]);
	// Only the materials stood behind the hero in the bag, so it is last once they are gone. It
	// remembers each of them as id and stars.
	expect(bag().at(-1)).toMatchObject({ id: FIVE, star: 6, materials: { 6: Array(4).fill([FOUR, 4]) } });
	const [, , before, after, , skills, returned, ...caps] = answers.last("GC_HERO_JUEXING_DO");
	expect([before.simpleData.star, after.simpleData.star, skills.map(({ lv }) => lv), caps]).toEqual([
		5,
		6,
		[2],
		[100, 120],
	]);
	expect(returned.map(({ id }) => id)).toEqual([Item.gold, Item.heroExp, 20101]);
	// The next step comes along with the answer, without a new query.
	expect(answers.last("GC_HERO_JUEXING_QUERY")[0].nextStar).toBe(7);
	expect((await raise(hero, materials)).toasts).toEqual(["英雄不存在"]);
});

// The raise needs two materials. The cases with a wrong camp, star or lock therefore offer two, so
// that the number can't be the reason for the refusal.
test.each<[string, string, (given: OwnHero[]) => OwnHero[]]>([
	["too few", "所需材料不足", ([, a]) => [a]],
	["too many", "选择的材料过多", ([, a, b, c]) => [a, b, c]],
	["the same one twice", "不能重复选择同一个英雄", ([, a]) => [a, a]],
	["itself", "英雄不能作为自己的材料", ([hero, a]) => [hero, a]],
	["another camp", "所需材料不足", ([, a, , , other]) => [a, other]],
	["another star", "所需材料不足", ([, a, , , , three]) => [a, three]],
	["a locked one", "英雄已锁定", ([, a, , , , , locked]) => [a, locked]],
])("%s as material is refused, and no hero is lost", async (_, reason, choose) => {
	// Positions in `given`: 0 to 3 are equal heroes, 4 is from another camp, 5 has three stars,
	// and 6 gets locked.
	const commands = [`hero ${FOUR} 1 4 4`, `hero ${OTHER_CAMP}`, `hero ${THREE}`, `hero ${FOUR}`];
	const { ann, bag, raise, given } = await owning(...commands);
	await ann.request("CG_HERO_BAG_LOCK", 1, FOUR, given[6].index);
	// A string, because a reference to the bag would change along with it. `offer` calls `useUp`
	// before it checks the conditions, so a late refusal must leave no trace either.
	const before = JSON.stringify(bag());
	const answers = await raise(given[0], choose(given));
	expect([answers.names, answers.toasts, JSON.stringify(bag())]).toEqual([["GC_BROADCAST"], [reason], before]);
});

test("a hero in a line-up can't be material, and a star needs fruits", async () => {
	const { ann, role, bag, raise, given } = await owning(`hero ${FOUR} 1 4 3`);
	const [hero, ...materials] = given;
	expect((await raise(hero, [bag()[0], materials[0]])).toasts).toEqual(["英雄正在出战"]);
	// `raiseStar` spends the fruits after it has accepted the materials, so valid materials are
	// needed to reach this refusal.
	ann.player.act("famine", () => delete bagOf(role).counts[Item.fruit]);
	expect((await raise(hero, materials)).toasts).toEqual([expect.stringContaining("不足")]);
});

test("a puppet is material only where any camp will do, and can't gain stars itself", async () => {
	const commands = [`hero ${GOD} 1 6`, `hero ${FIVE} 1 6`, `hero ${PUPPET}`, `hero ${FOUR} 1 4 4`];
	const { ann, raise, given } = await owning(...commands);
	const [god, mortal, ...materials] = given;
	expect((await ann.request("CG_HERO_JUEXING_QUERY", PUPPET, materials[0].index)).names).toEqual([
		"GC_HERO_JUEXING_QUERY_MAX",
	]);
	// The same materials are offered twice. The refusal must come first, as the god's raise uses
	// them up.
	expect((await raise(mortal, materials)).toasts).toEqual(["所需材料不足"]);
	expect((await raise(god, materials)).last("GC_HERO_BAG_ADD")[0].star).toBe(7);
});

test("the palace makes a four-star hero from eight heroes of its camp", async () => {
	const { ann, bag, raise, given } = await owning(`hero ${THREE} 1 3 8`);
	const evolve = (id: number) => raise({ id, index: 0 }, given);
	// These ids have conditions, which the eight heroes don't meet. For those in the next line,
	// `evolveConditions` returns nothing.
	for (const id of [OTHER_CAMP, 404001, FIVE]) expect((await evolve(id)).toasts).toEqual(["所需材料不足"]);
	for (const id of [THREE, PUPPET, 7]) expect((await evolve(id)).toasts).toEqual(["该英雄不能通过进化获得"]);
	// `evolve` checks the system before the materials, so even a valid offer is refused while it
	// is locked.
	await ann.command("lock 601");
	expect((await evolve(FOUR)).toasts).toEqual([expect.stringContaining("级开启")]);
	await ann.command("unlock 601");
	const count = bag().length;
	expect((await evolve(FOUR)).last("GC_ITEM_GET_LIST")[1]).toMatchObject([{ id: FOUR, cnt: 1 }]);
	// Eight heroes go and one comes.
	expect([bag().length, bag().at(-1)?.id]).toEqual([count - 7, FOUR]);
});

// The distance in stars counts before the camp, so an exact match for any camp beats a more
// distant one of the wanted camp. A wish for nine stars simply ends at the nearest there is.
test.each([
	["a hero's own", [FIVE, 1, 5], 1105004],
	["the random one of the camp", [0, 2, 4], 1000024],
	["the random one of any camp, if the camp has none of that star", [0, 2, 3], 1000003],
	["the random one with the most stars", [0, 0, 9], 1000005],
] as const)("the fragment that a player should look for is %s", async (_, [id, camp, star], fragment) => {
	const { ann } = await owning();
	const answers = await ann.request("CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID", id, camp, star);
	expect(answers.last("GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID")[0].id).toBe(fragment);
});
