/*
 * Plays requests against a test world to check how heroes and fragments are decomposed, evolved,
 * reborn, regressed, replaced and reset. Tests get their player from `owning`, send requests as
 * that player, and compare the answers with the heroes and items held afterwards. Where a request
 * has a preview, the real step must answer with the same goods. The two tables at the end share
 * small request helpers: one checks that worn pieces come back, the other that a refusal leaves
 * heroes and bag unchanged.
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
const OTHER = 205004;
const GOD = 405003;
const PUPPET = 900009;
const STONE = 132;
const HOURGLASS = 133;
const FRAGMENT = 1105004;

async function owning(...commands: string[]) {
	// The amounts matter to the tests: 8 stones pay for exactly one rebirth of a nine-star hero,
	// and 4 hourglasses leave 2 after a regression or 3 after a replacement.
	const ann = await new TestWorld().join("ann", "level 100", `item ${STONE} 8`, `item ${HOURGLASS} 4`);
	const { role } = ann.player;
	const start = heroesOf(role).bag.length;
	for (const line of commands) await ann.command(line);
	return {
		ann,
		role,
		// Reads the bag anew on each call. The heroes that the player had from the start come
		// first and are cut off, so only those from `commands` and later requests remain.
		given: () => heroesOf(role).bag.slice(start),
		held: (...ids: number[]) => ids.map((id) => countOf(role, id)),
		// Text instead of the live objects, because requests change those in place, and an object
		// compared with itself would always be equal.
		state: () => JSON.stringify([heroesOf(role), bagOf(role)]),
	};
}

/**
 * Gives ids and bag indexes as two parallel lists, the form in which requests name heroes.
 * Replacement takes the indexes alone, hence `named(copies)[1]`.
 */
const named = (heroes: OwnHero[]) => [heroes.map(({ id }) => id), heroes.map(({ index }) => index)] as const;
const kinds = (heroes: { id: number; star: number }[]) => heroes.map(({ id, star }) => `${id}/${star}`).sort();

test("evolution offers a camp's heroes, and shows a red dot for each camp with enough free heroes", async () => {
	const { ann, given } = await owning(`hero ${THREE} 1 3 8`);
	// The offers are for camp 4 alone, but the dots cover all five camps, so the eight heroes of
	// camp 1 still light the first dot. Locking one of them below leaves too few.
	const answers = await ann.request("CG_HECHENG_QUERY", 4);
	const [camp, offers] = answers.last("GC_HECHENG_QUERY");
	expect([camp, ...new Set(offers.map(({ heroSimple }) => `${heroSimple.camp}/${heroSimple.star}`))]).toEqual([
		4,
		"4/5",
		"4/4",
	]);
	expect(answers.last("GC_HECHENG_REDS")).toEqual([[1, 0, 0, 0, 0]]);
	await ann.request("CG_HERO_BAG_LOCK", 1, THREE, given()[0].index);
	expect((await ann.request("CG_HECHENG_QUERY", 1)).last("GC_HECHENG_REDS")).toEqual([[0, 0, 0, 0, 0]]);
});

test("decomposing pays what its preview showed, and only once", async () => {
	const { ann, role, given, held, state } = await owning(`hero ${THREE} 2`, `hero ${FOUR}`, "item 20101");
	await ann.request("CG_HERO_EQUIP_PUTON", THREE, given()[0].index, bagOf(role).equip[0].index);
	const chosen = named(given());
	const before = state();
	const [exp] = held(Item.heroExp);
	const [, preview] = (await ann.request("CG_FENJIE", 0, ...chosen)).last("GC_FENJIE");
	// The preview must not change anything. The second request can therefore name the same heroes
	// again.
	expect(state()).toBe(before);
	expect(preview.map(({ id }) => id)).toEqual([Item.souls, Item.heroExp, Item.gold, Item.fruit, 20101]);
	expect((await ann.request("CG_FENJIE", 1, ...chosen)).last("GC_FENJIE")).toEqual([1, preview]);
	// The hero at level 2 had paid for one level, so the first row of `growth.levels` is refunded
	// on top of the fixed yield.
	expect([given(), held(Item.souls, Item.heroExp)]).toEqual([[], [120, exp + 1900 + growth.levels[0].heroExp]]);
	expect((await ann.request("CG_FENJIE", 1, ...chosen)).toasts).toEqual(["英雄不存在"]);
});

test("fragments pay their share of souls, rounded down for the whole stack", async () => {
	const { ann, held } = await owning(`item ${FRAGMENT} 10`);
	await ann.request("CG_HERO_CHIP_FENJIE", 0, [FRAGMENT], [10]);
	await ann.request("CG_HERO_CHIP_FENJIE", 1, [FRAGMENT], [7]);
	// The preview of 10 took nothing, so 3 are left after 7 were ground. Rounding each fragment by
	// itself would give a multiple of 7, which 46 isn't.
	expect(held(FRAGMENT, Item.souls)).toEqual([3, 46]);
});

test("regression and rebirth return what the stars were made of, down to the materials' own materials", async () => {
	const { ann, given, held } = await owning(
		`hero ${FIVE} 200 10`,
		`hero ${FIVE}`,
		`hero ${OTHER} 1 9`,
		"item 112 6000",
	);
	const [{ index }, ...materials] = given();
	// Taken before the hero is raised, so the sums below also include what raising costs and
	// regression returns.
	const [fruit, gold] = held(Item.fruit, Item.gold);
	await ann.request("CG_HERO_JUEXING_DO", FIVE, index, ...named(materials));
	const [, , , after, price, items, heroes] = (await ann.request("CG_HERO_HUITUI_QUERY", FIVE, index)).last(
		"GC_HERO_HUITUI_QUERY",
	);
	// Raising has used up both materials, which leaves one hero. The query itself gives nothing
	// back yet.
	expect([after.star, after.lv, price.cnt, heroes.length, given().length]).toEqual([9, 180, 2, 9, 1]);

	const [, , done, gained] = (await ann.request("CG_HERO_HUITUI", FIVE, index)).last("GC_HERO_HUITUI");
	expect([done, gained, kinds(given().slice(1))]).toEqual([after, items, kinds(heroes)]);
	// Index 0 is the step from level 1 to 2, so 179 to 198 are the 20 steps from level 180 to 200.
	const levels = growth.levels.slice(179, 199).reduce((sum, row) => sum + row.gold, 0);
	expect(held(Item.fruit, Item.gold, HOURGLASS)).toEqual([fruit + 4000, gold + levels, 2]);

	const nine = given().filter(({ id }) => id === OTHER)[0].index;
	const query = (await ann.request("CG_HERO_CHONGSHENG_QUERY", OTHER, nine)).last("GC_HERO_CHONGSHENG_QUERY");
	expect(query).toMatchObject([OTHER, nine, 5, { id: STONE, cnt: 8 }, { cnt: 3000 }]);
	await ann.request("CG_HERO_CHONGSHENG_DO", OTHER, nine);
	// The nine-star hero becomes a five-star one again, and its materials are broken down to five
	// stars too, which makes 20 equal copies.
	expect(kinds(given().filter(({ id }) => id === OTHER))).toEqual(Array(20).fill(`${OTHER}/5`));
	expect(held(Item.fruit, STONE)).toEqual([fruit + 7000, 0]);
});

test("a replacement works with a full bag and isn't undone by a repeated request; a regression then returns the new copies", async () => {
	const { ann, role, given, held } = await owning(`hero ${FIVE} 150 10`, `hero ${OTHER} 1 5 3`);
	const [{ index, uuid }, ...copies] = given();
	// No place is left. The replacement still fits, because three copies leave the bag and three
	// of the old hero come in.
	ann.player.act("full", () => (heroesOf(role).places = heroesOf(role).bag.length));
	const trade = () => ann.request("CG_HERO_TEN_ZHIHUAN", index, named(copies)[1]);
	expect((await trade()).last("GC_HERO_TEN_ZHIHUAN")).toMatchObject([{ id: OTHER, uuid, star: 10, lv: 150 }]);
	// The replaced hero keeps its index, but the copies named by the repeated request are gone, so
	// it is refused instead of trading back.
	expect((await trade()).toasts).toEqual(["英雄不存在"]);
	expect([kinds(given().slice(1)), held(HOURGLASS)]).toEqual([Array(3).fill(`${FIVE}/5`), [3]]);
	const heroes = (await ann.request("CG_HERO_HUITUI_QUERY", OTHER, index)).last("GC_HERO_HUITUI_QUERY")[6];
	expect(heroes.filter(({ id }) => id === OTHER)).toHaveLength(2);
	// Regression needs room for the returned heroes, and the bag is still full.
	expect((await ann.request("CG_HERO_HUITUI", OTHER, index)).toasts).toEqual(["英雄背包已满"]);
});

type Ann = Awaited<ReturnType<typeof owning>>["ann"];
/**
 * Builds one request from the heroes that `owning` has given. The helpers take the first as the
 * hero to treat, except `decompose` and `evolve`, which use up all of them.
 */
type Send = (ann: Ann, given: OwnHero[]) => ReturnType<Ann["request"]>;
const decompose: Send = (ann, given) => ann.request("CG_FENJIE", 1, ...named(given));
const grind =
	(id: number, count: number): Send =>
	(ann) =>
		ann.request("CG_HERO_CHIP_FENJIE", 1, [id], [count]);
const reborn: Send = (ann, [{ id, index }]) => ann.request("CG_HERO_CHONGSHENG_DO", id, index);
const regress: Send = (ann, [{ id, index }]) => ann.request("CG_HERO_HUITUI", id, index);
const trade: Send = (ann, [hero, ...copies]) => ann.request("CG_HERO_TEN_ZHIHUAN", hero.index, named(copies)[1]);
const reset: Send = (ann, [{ id, index }]) => ann.request("CG_HERO_RESET", id, index);
const evolve: Send = (ann, given) => ann.request("CG_HERO_JUEXING_DO", FOUR, 0, ...named(given));
const TEN = `hero ${FIVE} 1 10`;
const [SWORD, RUNE] = [20101, 80001];

test.each<["GC_HERO_RESET" | "GC_HERO_CHONGSHENG_DO" | "GC_ITEM_GET_LIST", number, string[], Send]>([
	["GC_HERO_RESET", RUNE, [`hero ${FIVE} 100 7`], reset],
	["GC_HERO_CHONGSHENG_DO", RUNE, [`hero ${FIVE} 100 7`], reborn],
	["GC_ITEM_GET_LIST", SWORD, [`hero ${THREE} 1 3 8`], evolve],
	["GC_ITEM_GET_LIST", SWORD, [TEN, `hero ${OTHER} 1 5 3`], trade],
])("%s lists the pieces that a hero can no longer wear", async (name, piece, commands, ask) => {
	const { ann, role, given } = await owning(...commands, `item ${SWORD}`, `item ${RUNE} 2`);
	// The last hero wears the pieces. For evolution and replacement that is a material that gets
	// used up, and for reset and rebirth it is the treated hero itself.
	const { id, index } = given().slice(-1)[0];
	await ann.request("CG_HERO_EQUIP_PUTON", id, index, 1);
	for (const slot of [1, 2]) await ann.request("CG_FUWEN_PUTON", id, index, slot, slot);
	const pieces = () => [...bagOf(role).equip, ...bagOf(role).rune].map((own) => own.id);
	// The bag is read after dressing, so only what the tested request puts back counts. The reset
	// preview must also be asked for now, while the hero still has its level.
	const [before, preview] = [pieces(), await ann.request("CG_HERO_RESET_QUERY", id, index)];
	const listed = (await ask(ann, given())).last(name).at(-1);
	expect(listed).toMatchObject(expect.arrayContaining([expect.objectContaining({ id: piece, cnt: 1 })]));
	expect(pieces().sort()).toEqual([...before, piece].sort());
	if (name === "GC_HERO_RESET") expect(preview.last("GC_HERO_RESET_QUERY").at(-1)).toEqual(listed);
});

// Each row has a part of the expected refusal, the commands that set up the case, and the request.
test.each<[string, string[], Send]>([
	["只能分解1至5星的英雄", [`hero ${THREE}`, `hero ${FIVE} 1 6`], decompose],
	["一次最多分解", [`hero ${THREE} 1 3 21`], decompose],
	["不能重复选择", [`hero ${THREE}`], (ann, [hero]) => decompose(ann, [hero, hero])],
	["开启", [`hero ${THREE}`, "lock 602"], decompose],
	["不足", [`item ${FRAGMENT} 5`], grind(FRAGMENT, 6)],
	["数量无效", [`item ${FRAGMENT} 5`], grind(FRAGMENT, -1)],
	["只能分解英雄碎片", [], grind(Item.gold, 1)],
	["开启", [`item ${FRAGMENT} 5`, "lock 603"], grind(FRAGMENT, 5)],
	["只有7至9星", [`hero ${FIVE} 1 6`], reborn],
	["只有7至9星", [`hero ${PUPPET}`], reborn],
	["开启", [`hero ${FIVE} 1 7`, "lock 604"], reborn],
	["只有10至13星", [`hero ${FIVE} 1 9`], regress],
	["英雄正在出战", [TEN, "heroes"], regress],
	["开启", [TEN, "lock 605"], regress],
	["所需材料不足", [TEN, `hero ${OTHER} 1 5 2`], trade],
	["选择英雄不同", [TEN, `hero ${OTHER} 1 5 2`, "hero 205005"], trade],
	["同一名英雄", [TEN, `hero ${FIVE} 1 5 3`], trade],
	["必须是5星", [TEN, `hero ${FOUR} 1 5 3`], trade],
	["不能与其他阵营", [TEN, `hero ${GOD} 1 5 3`], trade],
	["开启", [TEN, `hero ${OTHER} 1 5 3`, "lock 606"], trade],
])("refused with %s after %j, and nothing changes", async (reason, commands, ask) => {
	const { ann, given, state } = await owning(...commands);
	const before = state();
	// Elements are evaluated from left to right, so `state()` runs after the request has been
	// answered.
	expect([(await ask(ann, given())).toasts, state()]).toEqual([[expect.stringContaining(reason)], before]);
});
