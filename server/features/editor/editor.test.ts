/*
 * Exercises the line-up editor through client requests in a fresh `TestWorld`, then reads the
 * stored state with `lineUpFor` and `teamOf`. `join` gives a test its player, three heroes and a
 * `save` shortcut, and the commands passed to it run before those heroes are read. The cases cover
 * refusals, bond slots, hired heroes, the end of the day, and the rule by which modes share the
 * main line-up, which is mode 1 here.
 */
import { expect, test } from "vitest";
import { combat } from "../../../catalogue";
import { TestWorld } from "../../testing/TestWorld";
import { teamOf } from "../battle/teams";
import { changeKind } from "../heroes/changes";
import { heroesOf } from "../heroes/heroes";
import { useUp } from "../heroes/materials";
import { heroesOn, lineUpFor } from "./formations";

const [bond] = combat.bonds;
const [A, B] = bond.heroes;
/**
 * Writes cells as the request's ten fields, counted from 1, with "0" for a free one: `{ 4: a }`
 * gives three zeros, the uuid of `a`, then six zeros.
 */
const slots = (cells: Record<number, string>) => Array.from({ length: 10 }, (_, i) => cells[i + 1] ?? "0").join(",");

async function join(...commands: string[]) {
	const ann = await new TestWorld().join("ann", "level 40", `hero ${A}`, `hero ${A}`, `hero ${B}`, ...commands);
	// The three `hero` commands come first, so the last three heroes in the bag are two copies of
	// A, then B. An extra command that adds a hero would shift this slice.
	const [a, twin, b] = heroesOf(ann.player.role)
		.bag.slice(-3)
		.map(({ uuid }) => uuid);
	const save = (cells: Record<number, string>, { mode = 1, formation = 1, skill = "0" } = {}) =>
		ann.request("CG_COMBAT_POS_UPDATE", mode, formation, slots(cells), skill);
	return { ann, a, twin, b, save };
}

test("a line-up that breaks a rule is refused, and the old one stays", async () => {
	const { ann, a, twin, b, save } = await join();
	await save({ 4: a });
	await ann.request("CG_JIBAN_UPDATE", 1, `${b},,,,`);
	// Kept as text because `save` changes the stored object in place, and some refusals, such as
	// the empty line-up, come only after that change. A kept reference would compare equal to
	// itself.
	const before = JSON.stringify(lineUpFor(ann.player.role, 1));
	// Each row breaks a rule that is checked before any other it breaks: `{ 2: a, 10: twin }` also
	// holds two copies, but the closed cell 10 is reported first.
	for (const [cells, options, reason] of [
		[{ 2: "stranger" }, {}, "英雄不存在"],
		[{ 2: a, 4: a }, {}, "不能上阵相同的英雄"],
		[{ 2: a, 4: twin }, {}, "不能上阵相同的英雄"],
		[{ 1: a }, {}, "该位置不能上阵"],
		[{ 2: a, 10: twin }, {}, "该位置不能上阵"],
		[{ 2: b }, {}, "羁绊英雄不能作为出战英雄"],
		[{}, {}, "至少选择1个英雄出战"],
		[{ 2: a }, { formation: 6 }, "级开启"],
		[{ 2: a }, { mode: 4 }, "角色等级不足"],
		[{ 2: a }, { skill: "1" }, "尚未解锁"],
	] as const)
		expect((await save(cells, options)).toasts).toEqual([expect.stringContaining(reason)]);
	for (const text of [twin, `${b},${b}`, `,,${b}`, "stranger"])
		expect((await ann.request("CG_JIBAN_UPDATE", 1, text)).toasts).toHaveLength(1);
	expect(JSON.stringify(lineUpFor(ann.player.role, 1))).toBe(before);
});

test("bond heroes and the dragon fight in their mode, and a hero that is used up leaves its slot", async () => {
	const { ann, a, b, save } = await join("dragon 1");
	await save({ 2: a }, { mode: 3, skill: "2" });
	await ann.request("CG_JIBAN_UPDATE", 3, `,${b},,,`);
	expect(teamOf(ann.player.role, 3)).toMatchObject({ bonds: [bond.id], dragon: { skill: 31112 } });
	expect(teamOf(ann.player.role, 1)).toMatchObject({ bonds: [], dragon: undefined });
	// `b` was added last, so `slice(-1)` uses up the hero in the bond slot. No line-up is saved
	// afterwards; the slot must empty by itself.
	ann.player.act("use up", () => useUp(ann.player, heroesOf(ann.player.role).bag.slice(-1)));
	expect(lineUpFor(ann.player.role, 3).bonds).toEqual([]);
});

test("a bond hero that becomes another leaves the slots of teams in which that one fights", async () => {
	const { ann, a, b, save } = await join();
	await save({ 4: a });
	await save({ 4: b }, { mode: 3 });
	// The bag ends with the second A and then B, so the first of the last two is the copy of A
	// that doesn't fight.
	const [twin] = heroesOf(ann.player.role).bag.slice(-2);
	for (const mode of [1, 3]) await ann.request("CG_JIBAN_UPDATE", mode, mode === 1 ? "" : `${twin.uuid},,,,`);
	const { player } = ann;
	// Turns the bond hero of mode 3 into B, which already fights there in cell 4.
	player.act("become", () => changeKind(player, twin, B));
	const news = await ann.received();
	expect([news.names.filter((name) => name === "GC_JIBAN_QUERY_ALL"), news.toasts]).toEqual([
		["GC_JIBAN_QUERY_ALL"],
		[expect.stringContaining("已离开羁绊位")],
	]);
	expect((await save({ 4: b }, { mode: 3 })).toasts).toEqual([]);
});

test("a hired hero can fight alone, and leaves when a line-up is saved without it", async () => {
	const { ann, a, save } = await join();
	await ann.request("CG_DRILL_SET_HELP_COMBATPOS", "bob", 4);
	// No cell is filled, yet this is accepted, since the announced hero counts as a fighter. The
	// announcement is used up here, so the next save has no hired hero.
	await save({}, { mode: 9 });
	expect(lineUpFor(ann.player.role, 9)).toMatchObject({ cells: [], hired: { pos: 4, lender: "bob" } });
	await save({ 2: a }, { mode: 9 });
	expect(lineUpFor(ann.player.role, 9).hired).toBeUndefined();
});

test("when a hired hero's day ends, the main line-up's hero takes its place, or else the player's best one", async () => {
	const { ann, a, b, save } = await join();
	const { role } = ann.player;
	ann.player.act("raise", () => {
		for (const hero of heroesOf(role).bag) hero.level = hero.uuid === a ? 30 : 1;
	});
	const [{ uuid: weak }] = heroesOf(role).bag;
	// In the first round `weak` must win although `a` is stronger, because it stands in cell 4 of
	// the main line-up. In the second that cell is free, so `a`, at level 30, comes in.
	for (const [mainLine, next] of [
		[{ 2: b, 4: weak }, weak],
		[{ 2: b }, a],
	] as const) {
		await save(mainLine);
		await ann.request("CG_LIANYU_SET_HELP_COMBATPOS", 4);
		await save({ 2: b }, { mode: 8 });
		await ann.command("clock 24");
		const { cells, hired } = lineUpFor(role, 8);
		expect([hired, heroesOn(role, cells).map(({ uuid }) => uuid)]).toEqual([undefined, [b, next]]);
	}
});

test("a mode uses the main line-up as long as its own team is the same; defences keep their own", async () => {
	const { ann, a, b, save } = await join("level 70");
	const { role } = ann.player;
	// Compares identity, not content: a mode without its own line-up gets the very object of the
	// main one.
	const follows = (mode: number) => lineUpFor(role, mode) === lineUpFor(role, 1);
	const [attacks, defences] = [
		[2, 5, 6, 8, 9, 11, 20, 23],
		[3, 16],
	];
	const stores = async (cells: Record<number, string>, mode: number) =>
		(await save(cells, { mode })).last("GC_COMBAT_POS_UPDATE")[1];
	await save({ 2: a });
	// The array is evaluated in order: the first save equals the main line-up and is stored as 1,
	// the second differs and is stored under the mode, and only then is `follows` read.
	for (const mode of attacks)
		expect([await stores({ 2: a }, mode), await stores({ 4: a }, mode), follows(mode)]).toEqual([1, mode, false]);
	for (const mode of defences) expect([await stores({ 2: a }, mode), follows(mode)]).toEqual([mode, false]);
	// This makes the main line-up equal to what the attack modes hold, so their copies are
	// dropped. The next save then changes the main one, and only the defences stay behind.
	await save({ 4: a });
	await save({ 2: b });
	expect([...attacks, ...defences].filter(follows)).toEqual(attacks);
});

test("each day's trial begins with the main line-up", async () => {
	const { ann, b, save } = await join();
	await save({ 2: b }, { mode: 9 });
	await ann.command("clock 24");
	expect(lineUpFor(ann.player.role, 9)).toBe(lineUpFor(ann.player.role, 1));
	await save({ 2: b }, { mode: 9 });
	await ann.request("CG_DRILL_DIFF_CHOSE", 1);
	expect(lineUpFor(ann.player.role, 9)).toBe(lineUpFor(ann.player.role, 1));
});

test("the editor offers dragon skills only once the dragon is awake", async () => {
	const { ann } = await join("level 60");
	const isLocked = async () => (await ann.request("CG_COMBAT_POS_QUERY", 1, 1, "")).last("GC_COMBAT_POS_QUERY")[10];
	const sealed = await isLocked();
	await ann.command("dragon 1");
	expect([sealed, await isLocked()]).toEqual([1, 0]);
});
