/*
 * Sends forge requests as a simulated player and compares the answers with her bag, her heroes'
 * runes and the materials left. `smith` gives each test a fresh world and a player at level 50
 * with goods to spend. The tests follow crafting, attribute resets, rune merging, recasting and
 * refining, and often ask for a preview first in order to compare it with the result. The table at
 * the end covers refusals, which must leave the bag as it was.
 */
import { expect, test } from "vitest";
import { combat } from "../../../catalogue";
import { counted } from "../../common/counters";
import type { Answers, HeadlessPlayer } from "../../testing/HeadlessPlayer";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";
import type { RunePlace } from "./pieces";

async function smith(...commands: string[]) {
	const ann = await new TestWorld().join("ann", "level 50", "item 101 1000000", ...commands);
	const { role } = ann.player;
	// `bag` and `held` are functions so that each call reads the current state, not that of the
	// start.
	return { ann, role, bag: () => bagOf(role), held: (id: number) => countOf(role, id) };
}

test("the one-key order makes what its query has listed: the best pieces first, the others from what is left", async () => {
	// The amounts are chosen to leave a remainder, so the plan has to go on from the best recipe
	// to the next.
	const { ann, bag, held } = await smith("item 152 55", "item 151 9");
	const [, , promised, dots] = (await ann.request("CG_EQUIP_HECHENG_QUERY", 1)).last("GC_EQUIP_HECHENG_QUERY");
	expect([promised.itemData.map(({ id, cnt }) => `${id}x${cnt}`), dots]).toEqual([
		["20103x2", "20102x1"],
		[1, 1, 1, 1],
	]);
	const [gold, before] = [held(Item.gold), bag().equip.length];
	await ann.request("CG_EQUIP_HECHENG_ONE_KEY", 1);
	// The order uses 50 of the 55 units, charges the price of the query and adds 2 + 1 pieces.
	expect([held(152), gold - held(Item.gold), bag().equip.length - before]).toEqual([5, promised.price, 3]);
	expect(counted(ann.player, "forge")).toBe(3);

	await ann.command("item 151 1000");
	// One order more than the log keeps. The row of the one-key order must be gone as well, so all
	// 20 remaining rows cost 640, or 320 for each of the two pieces.
	for (let count = 0; count < 21; count++) await ann.request("CG_EQUIP_HECHENG_DO", 20401, 2);
	const [log] = (await ann.request("CG_EQUIP_HECHENG_LOG_QUERY")).last("GC_EUQIP_HECHENG_LOG_QUERY");
	expect(log.map(({ cost }) => cost.cnt)).toEqual(Array(20).fill(640));

	await ann.command("item 151 9000");
	await ann.request("CG_EQUIP_HECHENG_ONE_KEY", 2);
	// The materials would allow more, but the order stops when the bag holds 300 pieces.
	expect(bag().equip).toHaveLength(300);
	expect((await ann.request("CG_EQUIP_HECHENG_ONE_KEY", 2)).toasts).toEqual(["装备背包已满"]);
});

test("a reset has no effect until it is saved, and the master item makes it roll in the upper half", async () => {
	const { ann, bag, held } = await smith("item 20112", "item 143 40", "item 174 20");
	const piece = () => bag().equip.find(({ id }) => id === 20112) ?? expect.unreachable();
	// The copy keeps the attributes of the start for comparison, whatever later happens to the
	// piece.
	const { index, uuid, attrs } = structuredClone(piece());
	for (let count = 0; count < 20; count++) {
		const [, [rolled]] = (await ann.request("CG_EQUIP_RAMDOM_DO", index, uuid, 1)).last("GC_EQUIP_RAMDOM_QUERY");
		for (const { key, value } of rolled.equip[0].tzAttr) {
			// A range of 10 to 20 would require at least 15. For a key without a range the middle
			// is NaN, and the comparison fails instead of passing unnoticed.
			const [low, high] = combat.rolls.find((row) => row.key === key)?.range[3] ?? [];
			expect(value).toBeGreaterThanOrEqual((low + high) / 2);
		}
	}
	// Twenty rolls use up 40 and 20 items, two and one for each, yet the piece keeps its own
	// attributes.
	expect([piece().attrs, held(143), held(174)]).toEqual([attrs, 0, 0]);
	// The waiting roll must be read before it is saved, as nothing is left to save afterwards.
	const waiting = piece().unsaved?.attrs;
	await ann.request("CG_EQUIP_RAMDOM_SAVE", index, uuid, 0);
	expect(piece().attrs).toEqual(waiting);
	expect((await ann.request("CG_EQUIP_RAMDOM_SAVE", index, uuid, 0)).toasts).toEqual(["没有可保存的结果"]);
});

test("runes merge with the chance that the query shows; a failure keeps one and adds to the smelt value", async () => {
	const { ann, bag } = await smith("item 101 9000000");
	const [chance] = (await ann.request("CG_FUWEN_HECHENG_QUERY", 80001, 4)).last("GC_FUWEN_HECHENG_QUERY");
	const of = (id: number) => bag().rune.filter((rune) => rune.id === id);
	let failures = 0;
	for (let count = 0; count < 200; count++) {
		// Fills up to four runes again: three are added after a failure, which leaves one, and
		// four after a success.
		await ann.command(`item 80001 ${4 - of(80001).length}`);
		const answers = await ann.request(
			"CG_FUWEN_HECHENG",
			of(80001).map(({ index }) => index),
		);
		const failed = answers.all("GC_FUWEN_HECHENG_FAIL").length;
		failures += failed;
		expect(of(80001)).toHaveLength(failed);
	}
	// Each merge without a failure has made exactly one better rune.
	expect([chance, of(80002).length]).toEqual([80, 200 - failures]);
	// A chance of 80% gives about 40 failures in 200 merges. The standard deviation is about 5.7,
	// so a margin of 18 is more than three times that and rarely fails by bad luck.
	expect(Math.abs(failures - 40)).toBeLessThan(18);
	expect((await ann.request("CG_FUWEN_SMELT_VAL_QUERY")).last("GC_FUWEN_SMELT_VAL_QUERY")).toEqual([5 * failures]);

	await ann.command("smelt 520");
	// The exchange takes 500 of the 520 points and gives one rune.
	expect((await ann.request("CG_FUWEN_EXCHANGE")).last("GC_FUWEN_SMELT_VAL_QUERY")).toEqual([20]);
	expect(of(80005)).toHaveLength(1);
});

test("a paid recast always gives other skills", async () => {
	const { ann, role } = await smith("item 80001", "item 134 1000000");
	const own = () => bagOf(role).rune.find(({ id }) => id === 80001);
	// `before` starts with the rune's own skills and then holds the previous roll. Each new roll
	// must differ from both, since nothing is saved in between.
	for (let before = own()?.skills, count = 0; count < 60; count++) {
		await ann.request("CG_FUWEN_REFRESH_DO", 80001, own()?.index ?? 0, 0, 0, 0);
		const rolled = own()?.unsaved?.skills;
		expect([before, own()?.skills]).not.toContainEqual(rolled);
		before = rolled;
	}
});

test("each refining stage gives what its preview has shown, to that rune only, and no recast is allowed between stages", async () => {
	const { ann, role, held } = await smith("chaos", "item 134 1000", "item 135 190", "item 136 650");
	const [[, { heroID, heroIndex }]] = (await ann.request("CG_FUWEN_REFINE_LIST_QUERY")).last("GC_FUWEN_ALL_LIST");
	// Collects the rune in the same slot of every hero who wears one. Two are expected: the second
	// is refined, and the first shows whether others are affected.
	const worn = () => heroesOf(role).bag.flatMap((hero) => hero.worn?.[5] ?? []);
	const [other, plain] = structuredClone(worn());
	// The position is above 0, so the rune is found by its hero, and the index 0 plays no part.
	const place: RunePlace = [80005, 0, 1, heroID, heroIndex];
	// This request has the position last, unlike `RunePlace`, where it is third.
	const recast = async (id: number) => (await ann.request("CG_FUWEN_REFRESH_DO", id, 0, heroID, heroIndex, 1)).toasts;

	// A recast before the first stage is allowed. Its unsaved result must be gone after the
	// refining, as checked below.
	expect(await recast(80005)).toEqual([]);
	for (const stage of [1, 2, 3]) {
		const [preview] = (await ann.request("CG_FUWEN_REFINE_QUERY", ...place)).last("GC_FUWEN_REFINE_QUERY");
		const [made] = (await ann.request("CG_FUWEN_REFINE_DO", ...place)).last("GC_FUWEN_REFINE_DO");
		expect([made.fuwen, made.fuwen[0].refine, preview.opflag]).toEqual([preview.fuwen, stage, 0]);
		// The third stage completes the refining and changes the rune's id, so the recast is tried
		// with the new id after the loop.
		if (stage < 3) expect(await recast(80005)).toEqual(["精炼完成后才可继续重铸"]);
	}
	const [untouched, { id, attrs, skills, unsaved }] = worn();
	// The materials given at the start are exactly what the three stages cost.
	expect([untouched, id, unsaved, held(135), held(136)]).toEqual([other, 80006, undefined, 0, 0]);
	// The three old attributes are doubled. The fourth is new, and its key must differ from
	// theirs.
	expect(attrs.slice(0, 3)).toEqual(plain.attrs.map(([key, value]) => [key, value * 2]));
	expect([new Set(attrs.map(([key]) => key)).size, new Set(skills).size]).toEqual([4, 4]);
	expect(await recast(80006)).toEqual([]);
	// Read before the save, to compare with the skills that the hero's page then shows.
	const rolled = worn()[1].unsaved?.skills;
	const saved = await ann.request("CG_FUWEN_REFRESH_SAVE", 80006, 0, 1, heroID, heroIndex);
	const [, , , , [{ fuwen }]] = saved.last("GC_HERO_EQUIP_QUERY");
	expect(fuwen.fuwen[0].skills.map(({ skillID }) => skillID)).toEqual(rolled);
});

// Each row has the expected toast, the request and, if needed, another level. The requests count
// on the order in which the items are added below: runes 1 to 3 are alike and rune 4 is of another
// kind.
test.each<[string, (ann: HeadlessPlayer) => Promise<Answers>, string?]>([
	["数量无效", (ann) => ann.request("CG_EQUIP_HECHENG_DO", 20101, -1)],
	["背包空间不足", (ann) => ann.request("CG_EQUIP_HECHENG_DO", 20101, 2 ** 31 - 1)],
	["原木不足", (ann) => ann.request("CG_EQUIP_HECHENG_DO", 20101, 200)],
	["道具不存在", (ann) => ann.request("CG_EQUIP_HECHENG_DO", 80005, 1)],
	["请求无效", (ann) => ann.request("CG_EQUIP_FEN_JIE_DO", [1, 1])],
	["道具不存在", (ann) => ann.request("CG_EQUIP_FEN_JIE_DO", [1, 99])],
	["道具不存在", (ann) => ann.request("CG_EQUIP_RAMDOM_DO", 1, "another", 0)],
	["至少放入3个同类符文", (ann) => ann.request("CG_FUWEN_HECHENG", [1, 2])],
	["请求无效", (ann) => ann.request("CG_FUWEN_HECHENG", [1, 2, 1])],
	["请选择同类型符文", (ann) => ann.request("CG_FUWEN_HECHENG", [1, 2, 4])],
	["熔炼值不足", (ann) => ann.request("CG_FUWEN_EXCHANGE")],
	["只有英雄佩戴的混沌符文才可以精炼", (ann) => ann.request("CG_FUWEN_REFINE_DO", 80005, 4, -1, 0, 0)],
	["46级开启符文合成", (ann) => ann.request("CG_FUWEN_HECHENG", [1, 2, 3]), "level 45"],
])("refused, and nothing changes: %s (%#)", async (reason, ask, level = "level 50") => {
	// The level comes last, so that it replaces the 50 of `smith`.
	const { ann, bag } = await smith("item 20112", "item 80001 3", "item 80005", level);
	const before = structuredClone(bag());
	// The toast and the bag are compared together, so a refusal that still took something fails
	// the test.
	expect([(await ask(ann)).toasts, bag()]).toEqual([[reason], before]);
});
