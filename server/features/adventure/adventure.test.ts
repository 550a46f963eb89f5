/*
 * Tests the adventure battles through the messages of a client: copies, the lair, the demon lord
 * and the affixes of a boss. Most tests join a new world with commands that raise the player, send
 * requests and compare the answers. Time passes only when a test moves the world's clock, and
 * several tests depend on the weekday they reach by that. The affix tests need no world and play
 * fights directly from seeds.
 */
import { expect, test } from "vitest";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { DAY, HOUR } from "../../calendar";
import { seeded } from "../../random";
import type { Answers, HeadlessPlayer } from "../../testing/HeadlessPlayer";
import { TestWorld } from "../../testing/TestWorld";
import { lastReplay } from "../battle/battles";
import type { Fight } from "../battle/Fight";
import { type Outcome, play } from "../battle/play";
import { findReplay } from "../battle/replays";
import { sampleTeam } from "../battle/samples";
import { foeOf } from "../battle/teams";
import { awardsOf } from "../player/looks";
import { damageBoard, hall } from "./lairBoss";

const STRONG = ["level 60", "heroes 100"];
/**
 * The computer-controlled players ahead of a new player in the lair, so the first fight there
 * gives rank 31.
 */
const RIVALS = 30;
const amounts = (items: { id: number; cnt: number }[]) => items.map(({ id, cnt }) => [id, cnt]);

/**
 * Plays a whole battle and returns only the answers to its finish. The parameter names the copy
 * for type 7 and is empty for the lair, 20, and the demon lord, 23.
 */
async function fight(client: HeadlessPlayer, parameter: string, type: number) {
	await client.request("CG_COMBAT_BEGIN", parameter, type);
	return client.request("CG_COMBAT_CLIENT_FINISH", type);
}

/**
 * Reads the runs that are left, and that number with the runs that can still be bought.
 */
async function runs(client: HeadlessPlayer) {
	const [, , left, withBuys] = (await client.request("CG_COPY_CHALLENGE_QUERY", 1)).last("GC_COPY_CHALLENGE_QUERY");
	return [left, withBuys];
}

test("a copy is fought once, then swept; more runs can be bought, and on some days the rewards are doubled", async () => {
	const world = new TestWorld();
	// The diamonds pay for two runs at 50 each.
	const ann = await world.join("ann", ...STRONG, "diamonds 120");
	const [won] = (await fight(ann, "101", 7)).last("GC_COMBAT_FINISH");
	expect([won.ret, won.panelIDs, amounts(won.items)]).toEqual([1, [1704], [[101, 3700]]]);
	// Finishing the same battle again brings the result once more, but no other message.
	expect((await ann.request("CG_COMBAT_CLIENT_FINISH", 7)).names).toEqual(["GC_COMBAT_FINISH"]);
	// The fight took the first of the day's two runs and this sweep takes the second, so the red
	// dots go out.
	expect((await ann.request("CG_COPY_CHALLENGE_SAODANG", 101)).last("GC_COPY_CHALLENGE_RED")).toEqual([0, 0]);
	// With no runs left, beginning a copy answers with an offer: the price of 50, the runs bought
	// so far and the most that can be bought, 2. Each pass buys one run, is refused another while
	// that one is left, and uses it up.
	for (const bought of [0, 1]) {
		const offer = (await ann.request("CG_COMBAT_BEGIN", "102", 7)).last("GC_COPY_BUY_CHALLENGE_QUERY");
		expect(offer).toEqual([1, RoleAttr.ZUANSHI, 50, bought, 2]);
		await ann.request("CG_COPY_BUY_CHALLENGE_CNT", 1, 1);
		expect((await ann.request("CG_COPY_BUY_CHALLENGE_CNT", 1, 1)).toasts).toEqual(["还有剩余次数，无需购买"]);
		await ann.request("CG_COPY_CHALLENGE_SAODANG", 101);
	}
	expect(await runs(ann)).toEqual([0, 0]);
	expect((await ann.request("CG_COPY_BUY_CHALLENGE_CNT", 1, 1)).toasts).toEqual(["本日的购买次数已用完"]);

	world.time += DAY;
	// The page comes without a request when the day changes, and it has two runs again.
	expect((await ann.received()).last("GC_COPY_CHALLENGE_QUERY")[2]).toBe(2);
	const swept = await ann.request("CG_COPY_CHALLENGE_SAODANG", 101);
	// Twice the 3700 of the first day, because the rewards are doubled on this one.
	expect(amounts(swept.last("GC_ITEM_GET_LIST")[1])).toEqual([[101, 7400]]);
});

test("a VIP can buy more runs, and sees which VIP level adds the next", async () => {
	const ann = await new TestWorld().join("ann", ...STRONG, "vip 2");
	const page = (await ann.request("CG_COPY_CHALLENGE_QUERY", 1)).last("GC_COPY_CHALLENGE_QUERY");
	// Two runs are left, or five with the three that can be bought. The next costs 50, and VIP
	// level 4 adds more.
	expect(page.slice(2, 7)).toEqual([2, 5, 3, 50, 4]);
});

test("a lost copy gives its run back, also after a restart", async () => {
	const world = new TestWorld();
	// With two copies done, 103 is the next one that can be fought.
	const first = await world.join("ann", ...STRONG, "copies 2");
	await first.request("CG_COMBAT_BEGIN", "103", 7);
	const { player } = first;
	// Without any rounds the stored fight can't be won, however strong the team is.
	player.act("time runs out", () =>
		Object.assign(findReplay(player.world, lastReplay(player))?.fight ?? {}, { maxRound: 0 }),
	);
	// The run is taken when the battle begins: 2 becomes 1, and 4 with the purchases becomes 3.
	// The loss below brings back 2 and 4.
	expect(await runs(first)).toEqual([1, 3]);
	// The battle is still open here, so finishing it afterwards shows that it was saved.
	world.restart();
	const ann = await world.join("ann");
	expect((await ann.request("CG_COMBAT_CLIENT_FINISH", 7)).last("GC_COMBAT_FINISH")[0]).toMatchObject({
		ret: 0,
		items: [],
	});
	expect(await runs(ann)).toEqual([2, 4]);
});

// Each row has a part of the expected reason, the commands that prepare the player, and the
// request to be refused.
test.each<[string, string[], (client: HeadlessPlayer) => Promise<Answers>]>([
	["6级开启", [], (ann) => ann.request("CG_COPY_CHALLENGE_QUERY", 1)],
	["副本不存在", STRONG, (ann) => ann.request("CG_COPY_CHALLENGE_QUERY", -1)],
	["副本不存在", STRONG, (ann) => ann.request("CG_COMBAT_BEGIN", "116", 7)],
	["副本不存在", STRONG, (ann) => ann.request("CG_COMBAT_BEGIN", "x", 7)],
	["46级开启", ["level 45", "copies 1"], (ann) => ann.request("CG_COPY_CHALLENGE_SAODANG", 501)],
	["请先通关前置副本", STRONG, (ann) => ann.request("CG_COMBAT_BEGIN", "102", 7)],
	["该难度已通关", [...STRONG, "copies 1"], (ann) => ann.request("CG_COMBAT_BEGIN", "101", 7)],
	["等级不足", [...STRONG, "copies 9"], (ann) => ann.request("CG_COMBAT_BEGIN", "110", 7)],
	["战力3900开启", ["level 10", "copies 1"], (ann) => ann.request("CG_COMBAT_BEGIN", "102", 7)],
	["通关后才能扫荡", STRONG, (ann) => ann.request("CG_COPY_CHALLENGE_SAODANG", 101)],
	["数量无效", STRONG, (ann) => ann.request("CG_COPY_BUY_CHALLENGE_CNT", 1, -5)],
	["45级开启", ["level 44"], (ann) => ann.request("CG_COMBAT_BEGIN", "", 20)],
	["45级开启", ["level 44"], (ann) => ann.request("CG_COPY_DRAGON_QUERY")],
	["录像已过期", STRONG, (ann) => ann.request("CG_COPY_DRAGON_VIDEO_LOOK", "nobody")],
])("refused: %s", async (reason, commands, request) => {
	const answers = await request(await new TestWorld().join("ann", ...commands));
	// One message with one toast means that the refusal sent nothing else.
	expect([answers.names.length, answers.toasts]).toEqual([1, [expect.stringContaining(reason)]]);
});

test("the lair pays each tier once a day, three times as much the first time ever, and its ranks at midnight", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 45", "heroes 100");
	const first = await fight(ann, "", 20);
	const [rank, hurt, , , result] = first.last("GC_COPY_DRAGON_FIGHT_END");
	const [tiers] = (await ann.request("CG_COPY_DRAGON_HURT_QUERY")).last("GC_COPY_DRAGON_HURT_QUERY");
	// Adds up the first reward of each tier that the damage reaches.
	const coins = (reached: number) =>
		tiers.reduce((sum, { need, reward }) => sum + (need <= reached ? reward[0].cnt : 0), 0);
	// Three times as much is the normal reward plus two more. This applies to the first three
	// tiers, so the sum stops at the need of the third.
	const tripled = 2 * coins(tiers[2].need);
	expect([rank, result.double, result.items[0].cnt]).toEqual([RIVALS + 1, 1, coins(hurt) + tripled]);
	expect(first.last("GC_COPY_DRAGON_QUERY")[2]).toBe(1);

	const second = await fight(ann, "", 20);
	const [top, , , best, , , , gained] = second.last("GC_COPY_DRAGON_QUERY");
	// The tiers are paid once a day, so both fights together give what the better one reaches, and
	// the extra part is counted once.
	expect(gained[0].cnt).toBe(coins(best) + tripled);

	world.time += DAY;
	const [, , flag, dayHurt, , , isTripled] = (await ann.received()).last("GC_COPY_DRAGON_QUERY");
	expect([flag, dayHurt, isTripled]).toEqual([1, 0, 0]);
	// The ranking was read before midnight, so its tenth place shows who must have the title now.
	// Ann ranked too low for one.
	const tenth = ann.player.world.players.get(top[9].roleBase.uuid);
	expect([tenth, ann.player].map((one) => one && awardsOf.peek(one))).toEqual([[6007], []]);
	expect(JSON.stringify((await ann.request("CG_MAIL_QUERY", 1)).last("GC_MAIL_QUERY"))).toContain("冰龙巢穴排名奖励");
});

test("the lair pays double on Sunday", async () => {
	const world = new TestWorld();
	// The world begins on a Monday, so six days later it is Sunday.
	world.time += 6 * DAY;
	const ann = await world.join("ann", "level 45", "heroes 100");
	const [, hurt, , , { items }] = (await fight(ann, "", 20)).last("GC_COPY_DRAGON_FIGHT_END");
	const [tiers] = (await ann.request("CG_COPY_DRAGON_HURT_QUERY")).last("GC_COPY_DRAGON_HURT_QUERY");
	// The first three tiers count three times, as this is the first fight ever. Sunday then
	// doubles the whole sum, so a reached tier among them pays six times its reward.
	const coins = tiers.map(({ need, reward }, at) => (need <= hurt ? reward[0].cnt * (at < 3 ? 3 : 1) : 0));
	expect(items[0].cnt).toBe(2 * coins.reduce((sum, count) => sum + count));
});

test("a computer-controlled player's damage is the same as in its replay", async () => {
	const ann = await new TestWorld().join("ann", "level 45");
	// Ann hasn't fought, so the best place belongs to a computer-controlled player.
	const [[best]] = (await ann.request("CG_COPY_DRAGON_RANK_QUERY")).last("GC_COPY_DRAGON_RANK_QUERY");
	const [{ result }] = (await ann.request("CG_COPY_DRAGON_VIDEO_LOOK", best.roleBase.uuid)).last("GC_COMBAT_FINISH");
	// The damage on the board must equal what the boss takes in the replay.
	expect(result.find(({ heroID }) => heroID === 602101)?.beHurt).toBe(best.hurt);
});

/**
 * Enough fights that the chance in a single one hardly matters for the sum.
 */
const FIGHTS = 20;
/**
 * The boss is the only fighter of the second team, so it comes last.
 */
const bossOf = ({ units }: Outcome) => units[units.length - 1];
/**
 * Counts the frames' entries for a buff on one side. Positions above 10 belong to the second team.
 * The number is searched for in the entry's text, so it may stand in any field.
 */
const given = (buff: number, isOnBoss: boolean) => (outcome: Outcome) =>
	outcome.frames
		.flatMap(({ bufferList }) => bufferList)
		.filter((one) => one.pos > 10 === isOnBoss && JSON.stringify(one).includes(`${buff}`)).length;

// Each row has an affix, the direction in which it must move a value, and how to measure that
// value. The sleeper's row counts the boss's actions in round 1: position 15 is cell 5 of the
// second team.
test.each<[string, number, "more" | "less", (outcome: Outcome) => number]>([
	["thick ice keeps damage off", 1, "less", (outcome) => bossOf(outcome).taken],
	["the cold slows", 2, "more", given(511, false)],
	["rage strengthens", 3, "more", (outcome) => bossOf(outcome).dealt],
	["the mirror strikes back", 4, "more", (outcome) => bossOf(outcome).dealt],
	["a slow pulse is never stunned", 5, "less", given(501, true)],
	["cracked scales break", 6, "more", given(510, true)],
	[
		"a sleeper begins late",
		7,
		"less",
		({ frames }) => frames.filter(({ round, skillList }) => round === 1 && skillList[0]?.attackPos === 15).length,
	],
	["the avalanche adds damage", 8, "more", (outcome) => bossOf(outcome).dealt],
	["pride spares a small team", 9, "less", (outcome) => bossOf(outcome).dealt],
])("affix: %s", (_, affix, trend, measure) => {
	const total = (affixes: number[]) =>
		Array.from({ length: FIGHTS }, (_, seed) => {
			// Both sums use the same seeds, so the fights differ only in the affix.
			const team = sampleTeam(seeded(seed));
			const boss = { ...foeOf(602101, 5, 100, 0.3), isUndying: true, affixes };
			// The team is cut to three fighters, as the affix for small teams has no effect
			// otherwise.
			const teams: Fight["teams"] = [
				{ ...team, fighters: team.fighters.slice(0, 3) },
				{ formation: 1, fighters: [boss] },
			];
			return measure(play({ teams, maxRound: 8, seed }));
		}).reduce((sum, value) => sum + value);
	const [plain, changed] = [total([]), total([affix])];
	// The larger sum is divided by the smaller for both directions, so either way the difference
	// must be more than 8 percent.
	expect(trend === "more" ? changed / plain : plain / changed).toBeGreaterThan(1.08);
});

test("the demon lord is fought on two evenings a week, and each begins with new ranks and gifts", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG);
	const own = async () => (await ann.request("CG_BILLBOARD_QUERY", BoardKind.demonLord)).last("GC_BILLBOARD_QUERY")[2];
	// A claim that succeeds gives an empty list.
	const claim = async (id: number) => (await ann.request("CG_BILLBOARD_AIM_GET", id)).toasts;
	expect((await ann.request("CG_COMBAT_BEGIN", "", 23)).toasts).toEqual(["每周四、六18：00开启"]);
	// From Monday to Thursday evening, when the fight is open.
	world.time += 3 * DAY + 7 * HOUR;
	const [rank, hurt, best] = (await fight(ann, "", 23)).last("GC_COPY_DRAGON_FIGHT_END");
	// After a first fight, the best damage is the damage just done.
	expect([hurt > 0, best, await own()]).toEqual([true, hurt, expect.objectContaining({ rank, value1: `${hurt}` })]);
	// The first gift can be claimed once, and the damage isn't enough for the fifth.
	expect([await claim(801), await claim(801), await claim(805)]).toEqual([[], ["奖励已领取"], ["还未达成领取条件"]]);
	// Saturday evening starts a new ranking, so Ann has no rank and the gift she claimed on
	// Thursday is out of reach again.
	world.time += 2 * DAY;
	expect([(await own()).rank, await claim(801)]).toEqual([0, ["还未达成领取条件"]]);
});

test("the demon lord's titles change their owners at midnight, and a player who loses the one in use is notified", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...STRONG, "vip 2", "diamonds 100"), await world.join("bob", ...STRONG)];
	await ann.request("CG_UNION_CREATE", "玩具箱", 2, "", 20, 1);
	/**
	 * Records damage to the demon lord. Call it before anybody opens the board: computer-controlled players join a
	 * board that is empty then.
	 */
	const hurt = ({ player }: typeof bob, amount: number) =>
		player.act("hits the demon lord", () => damageBoard(world.game, hall).raise(player.uuid, amount));
	// The titles are sorted because the order in which they were given doesn't matter.
	const titles = () => [ann, bob].map(({ player }) => awardsOf.peek(player).toSorted());
	world.time += 3 * DAY + 7 * HOUR;
	// Bob's single point keeps the board from being empty, so no computer-controlled players join
	// and Ann only has to beat 1.
	hurt(bob, 1);
	// Ann never sends the finish. Her damage already counts when the battle begins.
	await ann.request("CG_COMBAT_BEGIN", "", 23);
	world.time += 6 * HOUR;
	// Puts the title in use, which the notice at the end depends on.
	await ann.request("CG_ROLE_HEAD_SET", 7013, 4);
	expect(titles()).toEqual([[7012, 7013], []]);

	// Passes Saturday's evening, on which nobody fights. The titles stay with their owner then.
	world.time += 2 * DAY;
	await ann.received();
	expect(titles()).toEqual([[7012, 7013], []]);

	// Reaches the next Thursday evening, exactly a week after the first fight.
	world.time += 4 * DAY + 18 * HOUR;
	hurt(bob, 1);
	// Crosses midnight again. Only Bob fought this time, so title 7013 goes to him, while Ann
	// keeps 7012.
	world.time += 6 * HOUR;
	expect((await ann.received()).toasts).toEqual(["称号猎魔人不再属于您，它的属性加成也已失效"]);
	expect(titles()).toEqual([[7012], [7013]]);
});
