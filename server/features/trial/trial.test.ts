/*
 * These tests play the trial as a client does: choose a difficulty, fight stages, open chests,
 * hire and revive heroes, and move the clock on by a day. They check that wounds, rewards and
 * limits last through a restart and a new day as they should. The `trial` command jumps to a
 * stage, with the stages before it beaten. Each test has its own world, and most begin with
 * `start`, which gives ann a level and heroes that are enough for the trial.
 */
import { expect, test } from "vitest";
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { lineUpFor } from "../editor/formations";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { runOf } from "./run";

const MEDALS = 107;

/**
 * The extra commands run after the common ones, in order, so a later "level 24" replaces level 60.
 */
async function start(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 60", "heroes 60", ...commands);
	return { world, ann };
}
type Client = Awaited<ReturnType<typeof start>>["ann"];

/**
 * Begins a fight and finishes it at once. `units` comes from the opening message, so it shows the
 * life that the fighters bring into the fight.
 */
async function fight(ann: Client, stage: number) {
	const begin = await ann.request("CG_COMBAT_BEGIN", `${stage}`, CombatType.trial);
	const [finish] = (await ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.trial)).last("GC_COMBAT_FINISH");
	return { units: begin.last("GC_COMBAT_BEGIN")[3], isWon: finish.ret === 1 };
}

test("a stage pays once, wounds outlive a restart, and half of the stages are swept the next day", async () => {
	const { world, ann } = await start();
	expect((await ann.request("CG_DRILL_QUERY")).last("GC_DRILL_DIFF")[1]).toBe(1);
	await ann.request("CG_DRILL_DIFF_CHOSE", 1);
	expect((await fight(ann, 1)).isWon).toBe(true);
	// Finishes again with no new fight begun. The medals must stay at the 12 of a single win.
	await ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.trial);
	expect(countOf(ann.player.role, MEDALS)).toBe(12);

	// The restart and the new login make sure that the wounds come from stored state and not from
	// the old session.
	world.restart();
	const back = await world.join("ann");
	const [heroes] = (await back.request("CG_DRILL_HERO")).last("GC_DRILL_HERO");
	const { units } = await fight(back, 2);
	// Leaves out fallen heroes, who don't take part in the next fight, and unhurt ones, who would
	// prove nothing.
	const hurt = heroes.filter(({ hp, hpMax }) => hp > 0 && hp < hpMax);
	expect(hurt.length).toBeGreaterThan(0);
	for (const { id, hp, hpMax } of hurt) {
		const unit = units.find(({ heroID, pos }) => heroID === id && pos <= 10);
		// Compares shares of life, which is what the run keeps, and not absolute points.
		expect((unit?.hpNow ?? 0) / (unit?.hpMax ?? 1)).toBeCloseTo(hp / hpMax);
	}
	expect((await back.request("CG_DRILL_INFO", 1)).last("GC_DRILL_INFO")[4].map(({ hp }) => hp)).toEqual([
		0, 0, 0, 0, 0,
	]);
	expect((await back.request("CG_DRILL_INFO", 6)).names).toEqual([]);

	// Seven stages are beaten now. The fight for the eighth begins before midnight and still
	// counts for that day, so half of eight gives four swept stages, and the new run goes on at
	// stage 5.
	await back.command("trial 8");
	await back.request("CG_COMBAT_BEGIN", "8", CombatType.trial);
	world.time += DAY;
	const chosen = await back.request("CG_DRILL_DIFF_CHOSE", 1);
	expect([chosen.last("GC_DRILL_SAODANG_ITEM")[0], chosen.last("GC_DRILL_ID")[0]]).toEqual([4, 5]);
	// The fight that began yesterday has counted for yesterday, and doesn't change the new run.
	await back.request("CG_COMBAT_CLIENT_FINISH", CombatType.trial);
	expect(runOf(back.player.role)).toMatchObject({ beaten: 4, lives: {} });
});

test("weakening heroes before the choice of the difficulty makes the guards hardly weaker", async () => {
	const { world, ann } = await start("trial 1");
	const lastPower = () => runOf(ann.player.role).guards[14].power;
	const before = lastPower();
	// This fight stores the player's strength in the record. Without it, the next day's guards
	// would follow the weakened heroes alone.
	await fight(ann, 1);
	ann.player.act("weaken", () => {
		for (const hero of heroesOf(ann.player.role).bag) Object.assign(hero, { level: 1, grade: 1 });
	});
	world.time += DAY;
	await ann.request("CG_DRILL_DIFF_CHOSE", 1);
	// The difficulty is the same on both days, so the power of the last guard changes only with
	// the strength, which can't fall below 90 % of the recorded one.
	expect(lastPower() / before).toBeCloseTo(0.9, 2);
});

test("stages that were beaten at a lower difficulty are swept for its reward", async () => {
	// Fourteen stages are beaten at difficulty 1. The next day seven of them are swept and pay 12
	// medals each, although the player now chooses difficulty 2.
	const { world, ann } = await start("hero 104001 200 11 5", "trial 15 1");
	world.time += DAY;
	const [, diff, chests] = (await ann.request("CG_DRILL_DIFF_CHOSE", 2)).last("GC_DRILL_ID");
	expect([diff, countOf(ann.player.role, MEDALS)]).toEqual([2, 7 * 12]);
	const medals = chests.map(({ reward }) => reward.find(({ id }) => id === MEDALS)?.cnt);
	// The first two chests lie within the swept stages and pay at difficulty 1. The third lies
	// beyond stage 7, so its 80 medals are multiplied by the 1.5 of difficulty 2, which makes 120.
	expect(medals.slice(0, 3)).toEqual([40, 60, 1.5 * 80]);
});

test("guards keep the damage of a lost fight; heroes are revived once for free, then for diamonds", async () => {
	const { ann } = await start("trial 15 3", "vip 2", "item 102 50");
	const fallen = async () => {
		const [heroes] = (await ann.request("CG_DRILL_HERO")).last("GC_DRILL_HERO");
		return heroes.filter(({ hp }) => hp === 0).map(({ uuid }) => uuid);
	};
	expect((await fight(ann, 15)).isWon).toBe(false);
	const guards = (await ann.request("CG_DRILL_INFO", 15)).last("GC_DRILL_INFO")[4];
	expect(guards.some(({ hp, hpMax }) => hp < hpMax)).toBe(true);
	const [first, second, third] = await fallen();
	const diamonds = countOf(ann.player.role, Item.diamonds);
	// The first of the two identical uuids passes and the second is refused. The refusal also
	// undoes the first, since that hero can still be revived in the next request.
	expect((await ann.request("CG_DRILL_OPER_HP", 1, `${first},${first}`)).toasts).toEqual(["只能复活已阵亡的英雄"]);
	await ann.request("CG_DRILL_OPER_HP", 1, first);
	await ann.request("CG_DRILL_OPER_HP", 1, second);
	expect((await ann.request("CG_DRILL_OPER_HP", 1, third)).toasts).toEqual(["今日复活次数已用完"]);
	// Two revivals cost 50 diamonds together, because the first was free. The third hero is still
	// down.
	expect([(await fallen())[0], countOf(ann.player.role, Item.diamonds)]).toEqual([third, diamonds - 50]);
	// Only the two revived heroes enter the fight; all others have fallen.
	expect((await fight(ann, 15)).units.filter(({ pos }) => pos <= 10)).toHaveLength(2);
});

test("players can hire heroes of three friends, and only hired ones can fight", async () => {
	// Friends are added before and after ann's level changes. The test needs at least one offer
	// that is too strong and four that are free.
	const { ann } = await start("friends 3", "level 24", "friends 8", "trial 1");
	const [, offers] = (await ann.request("CG_DRILL_FRIEND_HELP_QUERY")).last("GC_DRILL_FRIEND_HELP_QUERY");
	const hire = async ({ heroSimple, uuid }: (typeof offers)[number]) =>
		(await ann.request("CG_DRILL_FRIEND_CHOSE", 1, heroSimple.index, uuid)).toasts;
	// Puts the hired hero at position 2 and none of ann's own heroes anywhere, so a fight depends
	// on the hired one alone.
	async function placeAlone(lender: string) {
		await ann.request("CG_DRILL_SET_HELP_COMBATPOS", lender, 2);
		await ann.request(
			"CG_COMBAT_POS_UPDATE",
			CombatType.trial,
			lineUpFor(ann.player.role, 1).formation,
			"0,0,0,0,0,0,0,0,0,0",
			"0",
		);
	}
	const [a, b, c, d] = offers.filter(({ state }) => state === 0);
	const [tooStrong] = offers.filter(({ state }) => state === 2);
	const answers = [];
	// Successful hires add no toast. The three answers therefore belong to the hero who is too
	// strong, the second try for `a`, and `d`, who would be the fourth.
	for (const offer of [tooStrong, a, a, b, c, d]) answers.push(...(await hire(offer)));
	expect(answers).toEqual(["超出拥有英雄120%战力的支援英雄不能选择", "已雇佣", "每天最多雇佣3名英雄"]);

	// `d` was never hired, so the line-up is accepted but the fight is refused.
	await placeAlone(d.uuid);
	expect((await ann.request("CG_COMBAT_BEGIN", "1", CombatType.trial)).toasts).toEqual(["支援英雄已失效，请重新布阵"]);
	await placeAlone(a.uuid);
	expect((await fight(ann, 1)).units[0]).toMatchObject({ pos: 2, heroID: a.heroSimple.id });
	const [, [{ heroSimple }]] = (await ann.request("CG_DRILL_HERO")).last("GC_DRILL_HERO");
	// The wounds of hired heroes are kept just like those of ann's own.
	expect(heroSimple.hp).toBeLessThan(heroSimple.hpMax);
});

test("on Fridays a stage pays twice", async () => {
	const { world, ann } = await start();
	// The test world starts on a Monday, so four days later it is Friday.
	world.time += 4 * DAY;
	await ann.request("CG_DRILL_DIFF_CHOSE", 1);
	expect((await ann.request("CG_DRILL_INFO", 1)).last("GC_DRILL_INFO")[5]).toBe(1);
	await fight(ann, 1);
	// Twice the 12 medals that the same stage pays on other days.
	expect(countOf(ann.player.role, MEDALS)).toBe(24);
});

test("a chest that comes back pays exactly once more", async () => {
	// The fixed random number makes the chest come back after the first claim.
	const world = new TestWorld({ random: () => 0.99 });
	const ann = await world.join("ann", "level 60", "trial 4");
	const kinds = [];
	for (let tries = 0; tries < 3; tries++)
		kinds.push(...(await ann.request("CG_DRILL_BOX_GET", 1)).all("GC_DRILL_BOX_GET"));
	// The first claim answers with 2, the second with 0, and the third gets no such message. Two
	// payments of 40 medals make 80.
	expect([kinds.map(([kind]) => kind), countOf(ann.player.role, MEDALS)]).toEqual([[2, 0], 80]);
});

test("invalid requests are refused", async () => {
	const { world, ann } = await start("trial 4");
	// Bob's level opens the trial but he has chosen no difficulty, while cid's level is too low.
	// Each stands for a different refusal.
	const [bob, cid] = [await world.join("bob", "level 30"), await world.join("cid")];
	const [{ uuid }] = heroesOf(ann.player.role).bag;
	// A copy as text, so that the comparison at the end notices a change anywhere in the run.
	const before = JSON.stringify(runOf(ann.player.role));
	// An empty reason accepts any wording, but there must still be exactly one toast.
	for (const [asks, reason] of [
		[() => cid.request("CG_DRILL_QUERY"), "级开启"],
		[() => cid.request("CG_DRILL_DIFF_CHOSE", 1), "级开启"],
		[() => bob.request("CG_COMBAT_BEGIN", "1", CombatType.trial), "请先选择"],
		[() => bob.request("CG_DRILL_DIFF_CHOSE", 3), "战力达到100000"],
		[() => bob.request("CG_DRILL_DIFF_CHOSE", -1), ""],
		[() => ann.request("CG_DRILL_DIFF_CHOSE", 1), "无法更改难度"],
		[() => ann.request("CG_COMBAT_BEGIN", "3", CombatType.trial), "已通关"],
		[() => ann.request("CG_COMBAT_BEGIN", "5", CombatType.trial), "前置关卡"],
		[() => ann.request("CG_COMBAT_BEGIN", "x", CombatType.trial), ""],
		[() => ann.request("CG_DRILL_BOX_GET", 2), "前置关卡"],
		[() => ann.request("CG_DRILL_BOX_GET", 99), ""],
		[() => ann.request("CG_DRILL_OPER_HP", 1, uuid), "已阵亡"],
		[() => ann.request("CG_DRILL_OPER_HP", 1, "a,b,c,d,e,f,g"), "最多"],
		[() => ann.request("CG_DRILL_FRIEND_CHOSE", 1, 1, bob.player.uuid), "没有支援英雄"],
		[() => ann.request("CG_DRILL_FRIEND_CHOSE", 2, -5, ""), "英雄不存在"],
	] as const)
		expect((await asks()).toasts, `${asks}`).toEqual([expect.stringContaining(reason)]);
	// No refused request may leave a trace in ann's run, and the world must have logged nothing.
	expect([JSON.stringify(runOf(ann.player.role)), world.logged]).toEqual([before, []]);
});
