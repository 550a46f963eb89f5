/*
 * Plays relic runs through the requests a client would send, and checks the answers as well as the
 * run on the server. `explorer` makes a player who is strong enough to enter, and the command
 * `relic` lays out a floor with known places, which `at` translates into indexes. Where a test
 * needs a state that requests can't easily produce, it changes the run inside `player.act`. Steps
 * within a test build on each other, so their order matters.
 */
import { expect, test } from "vitest";
import { canTurn, Slab } from "../../../assets/Script/configs/RelicDefine";
import type { RequestName, RequestValues } from "../../../assets/Script/net/wire/protocol";
import { adventures } from "../../../catalogue";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { bagOf, countOf } from "../items/bag";
import { openKinds, runOf } from "./run";

type Client = Awaited<ReturnType<TestWorld["join"]>>;
/**
 * A union with one tuple per request name, so that a list of requests is checked for the right
 * values after each name.
 */
type Request = { [Name in RequestName]: [Name, ...RequestValues<Name>] }[RequestName];

const explorer = (...commands: string[]) => new TestWorld().join("ann", "level 60", "heroes 100", ...commands);
/** The index of the slab where the command `relic` puts that kind. */
const at = (kind: number) => kind - 1;
const touch = (ann: Client, index: number) => ann.request("CG_YJTREASURE_TOUCH_GRID", index);
const run = (ann: Client) => runOf(ann.player);

/**
 * Sends a team of a single hero, the one with the highest level. `toSorted` copies, so the order
 * of the role's own bag stays as it is.
 */
function setOut(ann: Client) {
	const [{ uuid }] = heroesOf(ann.player.role).bag.toSorted((a, b) => b.level - a.level);
	return ann.request("CG_COMBAT_POS_UPDATE", 10, 1, `0,${uuid},0,0,0,0,0,0,0,0`, "0");
}

/**
 * Fights a whole battle and returns its result, where `ret` is 1 for a win and 0 for a loss. The
 * index is sent as text, and `guardFight` turns it back into a number.
 */
async function fight(ann: Client, index: number) {
	await ann.request("CG_COMBAT_BEGIN", `${index}`, 10);
	return (await ann.request("CG_COMBAT_CLIENT_FINISH", 10)).last("GC_COMBAT_FINISH")[0];
}

/** Lowers the guards to level 1, so that the test's team beats them. */
function weakenGuards({ player }: Client) {
	// `setupOf` builds the guards' team when a fight starts, so it is enough to change the level
	// before that.
	player.act("weaken", () => {
		for (const { guard } of runOf(player).tiles) if (guard) guard.level = 1;
	});
}

test("a floor is played slab by slab to its key, and closed slabs don't reveal what is under them", async () => {
	const ann = await explorer();
	expect((await setOut(ann)).names).toContain("GC_YJTREASURE_SAVE_QUERY");
	const [, floor, team, fights, slabs, , , dice] = (await ann.request("CG_YJTREASURE_QUERY")).last(
		"GC_YJTREASURE_QUERY",
	);
	// A closed slab has no `gridData`, so only the kinds of open slabs end up in this list.
	const shown = slabs.flatMap(({ gridData }) => gridData.map(({ type }) => type));
	expect([floor, team.length, fights, dice, slabs.length, shown]).toEqual([1, 1, 20, 3, 30, [Slab.empty]]);
	// Looks for a closed slab that can't be reached from the open ones.
	const far = slabs.findIndex(({ index, gridData }) => !gridData[0] && !canTurn(openKinds(run(ann)), index));
	expect((await touch(ann, far)).toasts).toEqual(["还走不到这块石板"]);
	// The same request was accepted at the start of the test, before the run was under way.
	expect((await setOut(ann)).toasts).toEqual(["探险中不能更换队伍"]);

	weakenGuards(ann);
	// Counted before the loop, because a beaten guard's slab is replaced by one without a guard.
	const guards = run(ann).tiles.filter(({ guard }) => guard).length;
	// The key appears in place of the last guard. Until then, each pass turns a slab within reach
	// or, if there is none, sweeps the guards found so far.
	while (!openKinds(run(ann)).includes(Slab.key)) {
		const kinds = openKinds(run(ann));
		const next = kinds.findIndex((_, index) => canTurn(kinds, index));
		const { toasts } = await (next >= 0 ? touch(ann, next) : ann.request("CG_YJTREASURE_SAODANG"));
		// Turning a slab must give no toast, and a sweep must report beaten guards. Any refusal
		// ends the test here instead of looping forever.
		expect(toasts.join()).toMatch(/^(消灭了.*)?$/);
	}
	// Each guard costs one fight: with 4 guards, 4 kills and 16 fights are expected.
	expect([run(ann).kills, run(ann).fightsLeft]).toEqual([guards, 20 - guards]);
	await touch(ann, openKinds(run(ann)).indexOf(Slab.key));
	const [, own] = (await ann.request("CG_YJTREASURE_BILLBOARD")).last("GC_YJTREASURE_BILLBOARD");
	expect([own.layer, own.tansuo, openKinds(run(ann)).filter(Boolean)]).toEqual([2, run(ann).turned, [Slab.empty]]);
});

test("if a guard is the reason why a slab can't be turned, the server says so", async () => {
	const ann = await explorer("relic 1");
	ann.player.act("a test", () => {
		for (const tile of run(ann).tiles.slice(at(Slab.box))) tile.isOpen = false;
	});
	// Both slabs are closed, but only the first is held back by a guard.
	const answers = [await touch(ann, 7), await touch(ann, 14)];
	expect(answers.flatMap(({ toasts }) => toasts)).toEqual(["守卫挡住了去路", "还走不到这块石板"]);
});

test("life carries over on both sides and over a restart; a fight counts once", async () => {
	const world = new TestWorld();
	let ann = await world.join("ann", "level 60", "heroes 30", "relic 900", "item 161 1", "item 162 1");
	// Benches the fifth hero, who then stays out of the fight and keeps full life.
	await ann.request("CG_YJTREASURE_UPDATE_FIGHT", 5);
	await ann.request("CG_YJTREASURE_USE_YAOJI", 2, at(Slab.guard));
	await ann.request("CG_COMBAT_BEGIN", `${at(Slab.guard)}`, 10);
	expect((await ann.request("CG_YJTREASURE_USE_YAOJI", 1, 1)).toasts).toEqual(["战斗还在进行中"]);
	world.restart();
	ann = await world.join("ann");
	// Finishes the fight that began before the restart. The second request must not use up another
	// fight, so 19 of 20 are left.
	await ann.request("CG_COMBAT_CLIENT_FINISH", 10);
	await ann.request("CG_COMBAT_CLIENT_FINISH", 10);
	await ann.request("CG_YJTREASURE_USE_YAOJI", 1, 1);
	const [, , team, fights, slabs] = (await ann.request("CG_YJTREASURE_QUERY")).last("GC_YJTREASURE_QUERY");
	const shares = (heroes: typeof team) => heroes.map(({ heroSimple: { hp, hpMax } }) => Math.round((10 * hp) / hpMax));
	// Shares are in tenths of full life. The potion brought the first hero to half, the next three
	// have fallen, and the fifth was benched. As the fifth isn't at 0, the team doesn't count as
	// fallen and isn't revived.
	expect([fights, shares(team)]).toEqual([19, [5, 0, 0, 0, 10]]);
	expect(Math.min(...shares(slabs[at(Slab.guard)].gridData[0].monster))).toBeLessThan(10);
});

test("a sweep leaves out fights that it would lose; a beaten team is revived at once, a single fallen hero at midnight", async () => {
	const ann = await explorer("relic 900");
	const before = JSON.stringify(run(ann));
	expect((await ann.request("CG_YJTREASURE_SAODANG")).toasts).toEqual(["守卫太强，一键挑战只打能赢的"]);
	// `setupOf` uses up a fight even for a sweep, so an equal run shows that the lost fight was
	// given back and no wounds were kept.
	expect(JSON.stringify(run(ann))).toBe(before);
	expect((await fight(ann, at(Slab.guard))).ret).toBe(0);
	const lives = () => Object.values(run(ann).lives);
	// All five fell, so `wakeFallen` ran as part of the result and gave each half their life.
	expect(lives()).toEqual([0.5, 0.5, 0.5, 0.5, 0.5]);
	// Only one hero falls here, so nothing happens until the night. The others stay at 0.5,
	// because only heroes at 0 are woken.
	ann.player.act("a fall", () => (run(ann).lives[Object.keys(run(ann).lives)[0]] = 0));
	await ann.command("clock 24");
	expect(lives()).toEqual([0.5, 0.5, 0.5, 0.5, 0.5]);
});

test("at high role levels, the guards' levels fall behind the player's", async () => {
	const ann = await explorer("level 260", "relic 1");
	expect(Math.max(...run(ann).tiles.map(({ guard }) => guard?.level ?? 0))).toBe(202);
	expect((await ann.request("CG_YJTREASURE_QUERY")).toasts).toEqual([]);
});

test.each([
	["all right", 0, 20],
	["one wrong", 1, 0],
])("riddles, %s", async (_, mistakes, diamonds) => {
	const ann = await explorer("relic 1", "diamonds 0");
	const [questions] = (await touch(ann, at(Slab.riddle))).last("GC_YJTREASURE_QUESTION");
	expect(questions.map(({ rightSelect }) => rightSelect)).toEqual([0, 0, 0]);
	for (const [nth, { questionID }] of questions.entries()) {
		// `right` counts from 0 and the request from 1, so a right answer of 2 is sent as 3. With
		// one mistake, only the first question is shifted: (2 + 1) % 3 + 1 sends 1.
		const answer = ((adventures.riddles[questionID - 1].right + Number(nth < mistakes)) % 3) + 1;
		const select = () => ann.request("CG_YJTREASURE_QUESTION_SELECT", at(Slab.riddle), questionID, answer);
		await select();
		// Answering the same question again is refused, so a wrong answer can't be corrected.
		expect((await select()).toasts).toHaveLength(1);
	}
	expect([countOf(ann.player.role, 102), run(ann).tiles[at(Slab.riddle)].kind]).toEqual([diamonds, Slab.empty]);
});

test("a dice slab gives only one die, and stays until the player has thrown the last one", async () => {
	const ann = await explorer("relic 1");
	await touch(ann, at(Slab.dice));
	// The run starts with 3 dice. The first touch adds one, and the second leaves it at 4.
	expect((await touch(ann, at(Slab.dice))).last("GC_YJTREASURE_DICE_QUERY")).toEqual([at(Slab.dice), 4]);
	const byPip = [];
	for (let left = 4; left > 0; left--) {
		const answer = await ann.request("CG_YJTREASURE_DICE_USE", at(Slab.dice), 1);
		byPip.push(answer.last("GC_YJTREASURE_GET_ITEM")[0][0].cnt / Number(answer.last("GC_YJTREASURE_DICE_USE")[0]));
	}
	// The goods must grow with the number thrown, apart from rounding: 201 for a 2 and 300 for a 3
	// make 100.5 and 100 per pip, which passes.
	expect(Math.max(...byPip) - Math.min(...byPip)).toBeLessThan(1);
	expect(run(ann).tiles[at(Slab.dice)].kind).toBe(Slab.empty);
});

test("a run ends after three days: the haul shows once, an unclaimed goal is mailed, the next starts two floors lower", async () => {
	const ann = await explorer();
	for (let kills = 0; kills < 5; kills++) {
		await ann.command("relic 5");
		weakenGuards(ann);
		expect((await fight(ann, at(Slab.guard))).ret).toBe(1);
	}
	await ann.request("CG_YJTREASURE_BOXREWARD_OPEN", at(Slab.box));
	// After two days the run is still on; the next 24 hours complete the three days.
	expect((await ann.command("clock 48")).names).not.toContain("GC_YJTREASURE_OUT");
	expect((await ann.command("clock 24")).names).toContain("GC_YJTREASURE_OUT");
	expect(mailbox(ann.player).mails.find(({ subject }) => subject === "遗迹探险")?.goods).toEqual([[112, 30]]);
	const answer = await ann.request("CG_YJTREASURE_QUERY");
	expect(answer.last("GC_YJTREASURE_GETITEMS")[0].map(({ id, cnt }) => [id, cnt])).toEqual([
		[112, 40],
		[155, 1],
	]);
	// The last run was on floor 5, so this one starts on floor 3, with no team and all 20 fights.
	expect(answer.last("GC_YJTREASURE_QUERY").slice(1, 4)).toEqual([3, [], 20]);
	expect((await ann.request("CG_YJTREASURE_QUERY")).names).not.toContain("GC_YJTREASURE_GETITEMS");
});

test("invalid requests are refused, and change nothing", async () => {
	const ann = await explorer("relic 1", "diamonds 9999", "item 101 999999", "item 161 1");
	const [{ allShopID: bargain }] = (await ann.request("CG_YJTREASURE_YJSHOPER")).last("GC_YJTREASURE_YJSHOPER");
	// Each of these works one time, and must be refused when it is repeated.
	const once: Request[] = [
		["CG_YJTREASURE_BOXREWARD_OPEN", at(Slab.box)],
		["CG_YJTREASURE_SOUL_SELECT", at(Slab.soul), 2],
		["CG_YJTREASURE_TREASURESHOP_BUY", 1],
		["CG_YJTREASURE_ALLSHOP_BUY", 2],
		["CG_YJTREASURE_YJSHOPER_BUY", bargain],
	];
	// Values that are out of range, don't fit the slab or can't be paid for. A floor has 30 slabs,
	// so 30 is the first index past the end, and place 6 is past a team of five. "length" is a
	// property of every array, so it must not pass as an index.
	const never: Request[] = [
		["CG_YJTREASURE_TOUCH_GRID", -1],
		["CG_YJTREASURE_TOUCH_GRID", 30],
		["CG_YJTREASURE_BOXREWARD_OPEN", at(Slab.key)],
		["CG_YJTREASURE_SOUL_SELECT", at(Slab.soul), 3],
		["CG_YJTREASURE_QUESTION_SELECT", at(Slab.riddle), 999, 1],
		["CG_YJTREASURE_DICE_USE", at(Slab.dice), -1],
		["CG_YJTREASURE_DICE_USE", at(Slab.box), 1],
		["CG_YJTREASURE_ALLSHOP_BUY", 999],
		["CG_YJTREASURE_YJSHOPER_BUY", -1],
		["CG_YJTREASURE_UPDATE_FIGHT", 6],
		["CG_YJTREASURE_USE_YAOJI", 1, 1],
		["CG_YJTREASURE_USE_YAOJI", 2, at(Slab.guard)],
		["CG_YJTREASURE_USE_YAOJI", 3, 1],
		["CG_COMBAT_BEGIN", "length", 10],
		["CG_COMBAT_BEGIN", `${at(Slab.box)}`, 10],
	];
	const ask = (who: Client, [name, ...values]: Request) => who.request(name, ...(values as RequestValues<typeof name>));
	const snapshot = () => JSON.stringify([run(ann), bagOf(ann.player.role)]);
	async function refused(request: Request) {
		const before = snapshot();
		expect((await ask(ann, request)).toasts, `${request}`).toHaveLength(1);
		// The life potion is spent before the rule finds the hero at full life, so for that
		// request an equal bag shows that the payment was undone.
		expect(snapshot()).toBe(before);
	}
	// These run first, while the slabs are still unused, so that they are refused for their values
	// and not because a slab is already spent.
	for (const request of never) await refused(request);
	for (const request of once) {
		expect((await ask(ann, request)).toasts, `${request}`).toEqual([]);
		await refused(request);
	}
	// Bob joins without the command for level 60, so the feature itself is still locked for him,
	// whatever he asks for.
	const novice = await new TestWorld().join("bob");
	for (const request of [...once, ["CG_YJTREASURE_QUERY"] as Request])
		expect((await ask(novice, request)).toasts.join()).toContain("级开启");
	expect((await setOut(novice)).toasts).toHaveLength(1);
});
