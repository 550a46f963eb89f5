/*
 * Plays the story through a headless client: main line fights, idle claims, sweeps, announcements
 * and replays. Developer commands passed to `join` put a player at the wanted stage or level, and
 * `world.time` is moved by hand, so hours of idling take no real time. The expected amounts depend
 * on the catalogue, so a change of its numbers can break these tests without a change in the code.
 */
import { expect, test } from "vitest";
import { EQUIP_CAPACITY } from "../../../assets/Script/configs/sharedNumbers";
import { items, stages } from "../../../catalogue";
import { DAY, HOUR } from "../../calendar";
import { counted } from "../../common/counters";
import type { HeadlessPlayer } from "../../testing/HeadlessPlayer";
import { TestWorld } from "../../testing/TestWorld";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { WORK_POINTS } from "../recharge/workPass";

/**
 * Plays one fight from start to finish. `foeLife` is the full life of the last fighter in the
 * opening message, which lets a test compare the strength of the foes between two fights.
 */
async function fight(client: HeadlessPlayer) {
	const begin = await client.request("CG_COMBAT_BEGIN", "", 1);
	const [finish] = (await client.request("CG_COMBAT_CLIENT_FINISH", 1)).last("GC_COMBAT_FINISH");
	return { ...finish, foeLife: begin.last("GC_COMBAT_BEGIN")[3].at(-1)?.hpMax };
}

test("a newcomer's heroes win until the first goal, which pays once", async () => {
	const ann = await new TestWorld().join("ann");
	const first = await fight(ann);
	// After one win, the next goal is two stages away, and the final 1 says that the next stage is
	// open.
	expect([first.ret, first.param, first.panelIDs]).toEqual([1, "2|高级召唤券|1", [1002]]);
	expect(first.items.map(({ cnt }) => cnt)).toEqual([128, 54, 8 + 78]);
	expect([(await fight(ann)).ret, (await fight(ann)).ret]).toEqual([1, 1]);
	// The claimed goal drops out of the list, so goal 2 is now first. The second claim must be
	// refused and leave the count below at 10.
	expect((await ann.request("CG_BATTLE_TONGGUAN_REWARD_GET", 1)).last("GC_BATTLE_QUERY")[17][0].index).toBe(2);
	expect((await ann.request("CG_BATTLE_TONGGUAN_REWARD_GET", 1)).toasts).toEqual(["奖励已领取"]);
	expect(countOf(ann.player.role, 118)).toBe(10);
});

test("a stage needs its role level, and gets easier with each loss; losses pay nothing", async () => {
	const ann = await new TestWorld().join("ann", "stage 200");
	// With 200 stages won, the next fight is stage 201, so its level is the one in the refusal.
	expect((await ann.request("CG_COMBAT_BEGIN", "", 1)).toasts).toEqual([`${stages.get(201).need}级可挑战`]);
	await ann.command("level 200");
	const [first, second] = [await fight(ann), await fight(ann)];
	expect([first.ret, first.items]).toEqual([0, []]);
	// Same stage, one loss later: the foes have 2 percent less life. The tolerance allows for
	// rounded life.
	expect(Number(second.foeLife) / Number(first.foeLife)).toBeCloseTo(0.98, 3);
});

test("many small claims pay as much as one large one, and idle income stops at its limit", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", "stage 100", "vip 1"), await world.join("bob", "stage 100", "vip 1")];
	expect((await ann.request("CG_BATTLE_HANG_GET")).toasts).toEqual(["需要累积一定收益才能领取哦!"]);
	// Ann claims 36 times, 20 minutes apart, which makes 12 hours. Bob waits for those 12 hours
	// and the day after, but gets paid for 12. Equal goods show that no fraction is lost between
	// claims.
	for (let claim = 0; claim < 36; claim++) {
		world.time += HOUR / 3;
		await ann.request("CG_BATTLE_HANG_GET");
	}
	world.time += DAY;
	const [seconds, , offered] = (await bob.request("CG_BATTLE_HANG_QUERY")).last("GC_BATTLE_HANG_QUERY");
	await bob.request("CG_BATTLE_HANG_GET");
	// Leave out the work points, which players also get for tasks at the end of a day.
	const owned = ({ player: { role } }: typeof ann) => [
		{ ...bagOf(role).counts, [WORK_POINTS]: 0 },
		bagOf(role)
			.equip.map(({ id }) => id)
			.sort(),
		role.exp,
	];
	expect(owned(ann)).toEqual(owned(bob));
	// Bob holds 2000 gold before the claim, and the offer has to match what is added to it.
	expect([seconds, countOf(bob.player.role, Item.gold)]).toEqual([12 * HOUR, 2000 + offered[0].cnt]);
	// With the pieces Bob already has, this leaves too little room, so the next claim is refused.
	await bob.command(`item 20101 ${EQUIP_CAPACITY - 6}`);
	world.time += HOUR;
	expect((await bob.request("CG_BATTLE_HANG_GET")).toasts).toEqual(["装备背包已满"]);
});

// One sweep a day is free, and offer 21 adds another, so 4 or 3 of the five cost 30 diamonds each.
test.each([
	[[], 4],
	[["buy 21"], 3],
])("five sweeps a day; with %j, %i of them cost diamonds, and on Saturday they pay twice", async (commands, paid) => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 11", ...commands, "diamonds 1000");
	const gold = async () => (await ann.request("CG_BATTLE_MOPUP_FIGHT")).last("GC_BATTLE_MOPUP_FIGHT")[1];
	const usual = await gold();
	for (let more = 0; more < 4; more++) await gold();
	expect((await ann.request("CG_BATTLE_MOPUP_FIGHT")).toasts).toEqual(["今日扫荡次数已用完"]);
	expect(countOf(ann.player.role, Item.diamonds)).toBe(1000 - 30 * paid);
	// Five days later it is Saturday, and the new day has also reset the count of sweeps. The
	// ratio is just close to 2, because amounts are rounded down and fractions carried over.
	world.time += 5 * DAY;
	expect((await gold()) / usual).toBeCloseTo(2, 2);
});

// Stage 400 is the last one. With 399 won there is still a fight left, so the sweep counts once.
test.each([
	[399, 1],
	[400, 5],
])("with %i stages won, a sweep names all that it pays, and counts as %i fights", async (won, fights) => {
	const ann = await new TestWorld().join("ann", "level 200", `stage ${won}`);
	const [offered] = (await ann.request("CG_BATTLE_MOPUP_QUERY")).last("GC_BATTLE_MOPUP_QUERY");
	const before = { ...bagOf(ann.player.role).counts };
	const [, gold, heroExp, , goods] = (await ann.request("CG_BATTLE_MOPUP_FIGHT")).last("GC_BATTLE_MOPUP_FIGHT");
	expect(goods).toEqual(offered);
	const risen = (id: number) => countOf(ann.player.role, id) - (before[id] ?? 0);
	expect([gold, heroExp]).toEqual([Item.gold, Item.heroExp].map(risen));
	// Role experience and equipment are left out, because neither shows up in the bag's counts by
	// item.
	const named = goods.filter(({ id }) => id !== Item.exp && items.get(id).kind !== "equip");
	const paid = items.all.filter(({ id }) => risen(id) > 0);
	// Comparing whole objects finds both goods that were named but not paid and goods that were
	// paid but not named.
	expect(Object.fromEntries(named.map(({ id, cnt }) => [id, cnt]))).toEqual(
		Object.fromEntries(paid.map(({ id }) => [id, risen(id)])),
	);
	expect(counted(ann.player, "battle")).toBe(fights);
});

test("a new chapter and higher rates are sent once, and only when the idle stage opens; the stage's reports are wins", async () => {
	// With 12 stages won, stage 13 opens a new chapter. The five idle minutes are enough for a
	// claim, which must not announce it.
	const ann = await new TestWorld().join("ann", "stage 12", "idle 5");
	expect((await ann.request("CG_BATTLE_HANG_GET")).names).not.toContain("GC_BATTLE_NODE_SET");
	const names = async () => (await ann.request("CG_BATTLE_QUERY")).names.join(" ").replaceAll("GC_BATTLE_", "");
	expect([await names(), await names()]).toEqual(["REWARD_UP NODE_SET QUERY", "QUERY"]);
	const [reports] = (await ann.request("CG_BATTLE_SHARK_QUERY", 13)).last("GC_BATTLE_SHARK_QUERY");
	// Ann has not won stage 13 herself, so these three reports come from other players.
	expect(reports.map(({ type }) => type)).toEqual([1, 2, 3]);
	for (const { videoUuid } of reports) {
		expect((await ann.request("CG_COMBAT_LOOK_VIDEO", videoUuid, 1)).last("GC_COMBAT_FINISH")[0].ret).toBe(1);
	}
});

// The samples are spread over the main line, up to stages where the foes may have to be weakened
// to get a win at all.
test.each([60, 180, 300, 390])("there are replays of how stage %i was won", async (stage) => {
	const ann = await new TestWorld().join("ann");
	expect((await ann.request("CG_BATTLE_SHARK_QUERY", stage)).last("GC_BATTLE_SHARK_QUERY")[0]).toHaveLength(3);
});
