/*
 * These tests drive the seals and the dragon through client requests and check the answers, the
 * items and the attack of a hero. Each test builds its own world, so none depends on another.
 * Developer commands set up the level, items and goals, and the requests under test follow in the
 * order in which a player would send them. Bonuses are measured with `attack`, which leaves out
 * what the hero has on its own.
 */
import { expect, test } from "vitest";
import { growth } from "../../../catalogue";
import { TestWorld } from "../../testing/TestWorld";
import { heroAttrs } from "../heroes/attributes";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { systemDots } from "../town/systems";
import { isChapterComplete } from "./seals";

type Client = Awaited<ReturnType<TestWorld["join"]>>;

const DRAGON = growth.dragon.id;
/**
 * Computes attribute 101 of the first hero with and without the role. The difference is what the
 * role adds, so the hero's own level doesn't matter.
 */
const attack = ({ player: { role } }: Client) => {
	const [hero] = heroesOf(role).bag;
	return Math.round((heroAttrs(hero, role)[101] ?? 0) - (heroAttrs(hero)[101] ?? 0));
};

test("a seal is reported once and pays once; the last of a chapter adds the badge", async () => {
	// Starting with 0 diamonds means that the 30 counted below come from the claim alone.
	const ann = await new TestWorld().join("ann", "level 28", "diamonds 0");
	const claim = (task: number) => ann.request("CG_CHENGJIU_GET", task);
	expect((await claim(102)).toasts).toEqual(["还未达成领取条件"]);
	expect((await ann.command("seal 102")).last("GC_CHENGJIU_SET").slice(0, 2)).toEqual([1, 102]);
	expect(systemDots.shown(ann.player, 2001)).toBe(1);

	const before = ann.player.role.power;
	expect((await claim(101)).last("GC_HERO_UPDATE_ZDL")[0]).toHaveLength(heroesOf(ann.player.role).bag.length);
	expect((await claim(101)).toasts).toEqual(["奖励已领取"]);
	expect([attack(ann), countOf(ann.player.role, 102)]).toEqual([5, 30]);
	expect(ann.player.role.power).toBeGreaterThan(before);

	for (const task of [102, 103, 104]) {
		// Runs before each of the three remaining claims, which proves that only the fourth
		// completes the chapter.
		expect(isChapterComplete(ann.player.role, 1)).toBe(false);
		await ann.command(`seal ${task}`);
		await claim(task);
	}
	expect([attack(ann), isChapterComplete(ann.player.role, 1), systemDots.shown(ann.player, 2001)]).toEqual([
		15,
		true,
		0,
	]);
	const [, chapters, , shown] = (await ann.request("CG_CHENGJIU_QUERY", 0, 1)).last("GC_CHENGJIU_QUERY");
	// State 2 is complete, 1 open and 0 locked. Group 0 leaves the choice to the server, which
	// skips the finished chapter 1.
	expect([shown, chapters.slice(0, 5).map(({ state }) => state)]).toEqual([2, [2, 1, 1, 1, 0]]);
});

test("a goal of a locked chapter, and a sealed dragon, give nothing", async () => {
	// The items for a level step are in the bag, so the refusal below comes from the sleeping
	// dragon and not from the price.
	const ann = await new TestWorld().join("ann", "level 28", "heroes 1", "item 116 99");
	expect((await ann.request("CG_CHENGJIU_GET", 501)).toasts).toEqual(["还未达成领取条件"]);
	expect((await ann.request("CG_MOSHOU_LVUP_UP", 0)).toasts).toEqual(["守护之龙尚未解封"]);
	const [skills] = (await ann.request("CG_MOSHOU_COMBAT_SKILL_QUERY", 1)).last("GC_MOSHOU_COMBAT_SKILL_QUERY");
	expect([skills.map(({ state }) => state), attack(ann)]).toEqual([[0, 0, 0, 0, 0, 0], 0]);
});

test("the dragon's dot shows that it can be woken", async () => {
	const ann = await new TestWorld().join("ann", "level 28");
	const dot = () => systemDots.shown(ann.player, 2002);
	const before = dot();
	await ann.command("seal 402");
	const ready = dot();
	await ann.request("CG_CHENGJIU_GET", 402);
	// Two features feed this dot. It goes out after the claim because the dragon is awake and the
	// player can't pay for an upgrade.
	expect([before, ready, dot()]).toEqual([0, 1, 0]);
});

test("ten steps make a level, and skills and finery need a certain level", async () => {
	const ann = await new TestWorld().join("ann", "dragon 1", "gold 7000", "item 116 20");
	expect(systemDots.shown(ann.player, 2002)).toBe(1);
	// Nine steps leave the dragon at level 1 with its attack of 6. The tenth, below, makes level
	// 2, sets the progress back to 0 and uses up the gold.
	for (let step = 1; step < 10; step++) await ann.request("CG_MOSHOU_LVUP_UP", 0);
	expect(attack(ann)).toBe(6);
	expect((await ann.request("CG_MOSHOU_LVUP_UP", 0)).last("GC_MOSHOU_LVUP_UP")).toMatchObject([
		2,
		{},
		[{ nowJinDu: 0 }],
	]);
	expect([attack(ann), countOf(ann.player.role, 101), systemDots.shown(ann.player, 2002)]).toEqual([12, 0, 0]);

	// With plenty of material for skills and finery, only the dragon's level can stand in the way.
	for (const id of [141, 142, 113]) await ann.command(`item ${id} 99`);
	expect((await ann.request("CG_MOSHOU_SKILL_UP", DRAGON)).toasts).toEqual(["守护之龙10级可继续提升"]);
	expect((await ann.request("CG_MOSHOU_JINGLIAN_DO")).last("GC_MOSHOU_JINGLIAN_QUERY")[1][0].lv).toBe(1);
	expect((await ann.request("CG_MOSHOU_JINGLIAN_DO")).toasts).toEqual(["守护之龙3级可继续提升"]);
	await ann.command("dragon 200");
	expect((await ann.request("CG_MOSHOU_SKILL_UP", DRAGON)).last("GC_MOSHOU_SKILL_QUERY")[1][0].lv).toBe(2);
	expect((await ann.request("CG_MOSHOU_LVUP_UP", 0)).toasts).toEqual(["已达到最高等级"]);
});

test("a baptism counts only once it is saved", async () => {
	const ann = await new TestWorld().join("ann", "dragon 1", "diamonds 30");
	const baptise = (act: number, part: number, way: number) => ann.request("CG_MOSHOU_XILIAN_OP", act, part, way);
	// Part 2 is still locked. The refusal costs nothing: the 30 diamonds are still there for the
	// next roll.
	expect((await baptise(1, 2, 2)).toasts).toEqual(["守护之龙15级解锁"]);
	const [[{ nextAttr }]] = (await baptise(1, 1, 2)).last("GC_MOSHOU_XILIAN_QUERY");
	// The roll is paid for, yet the attack stays at the 6 of level 1.
	expect([attack(ann), countOf(ann.player.role, 102)]).toEqual([6, 0]);
	// Only one part has a value, so the page's sum must equal the roll that was just saved.
	expect((await baptise(2, 1, 0)).last("GC_MOSHOU_XILIAN_QUERY")[1]).toEqual(nextAttr);
	expect(attack(ann)).toBe(6 + nextAttr[0].value);
	expect((await baptise(2, 1, 0)).toasts).toEqual(["没有可保存的结果"]);
});
