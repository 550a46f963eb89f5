/*
 * Plays whole guild wars through the requests that clients send, and checks the answers, mails,
 * bags and saved data. Most wars are started by commands such as "war 3", and time passes when a
 * test moves `world.time` or gives a command, so the order of the steps decides what state a war
 * is in. `duel` sets up the war that several tests share, `attack` fights one battle in it, and
 * `hallOf` reads the result as a member sees it.
 */
import { expect, test } from "vitest";
import { CombatType } from "../../../assets/Script/configs/CombatType";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { DAY, HOUR } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { ownLineUp } from "../editor/formations";
import { guildsByPower } from "../guild/ranking";
import { guildOf } from "../guild/state";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { allWars, campaignOf, veteranOf } from "./state";

const COINS = 109;
/**
 * Two players who join with these commands are equally strong, which lets their guilds be matched.
 */
const STRONG = ["level 200", "heroes 200", "vip 2", "diamonds 1000"];
type Client = Awaited<ReturnType<TestWorld["join"]>>;

/**
 * One query is answered with all four messages that `hallPages` builds. Their values are taken by
 * position, so a change of order there must be repeated here.
 */
async function hallOf(client: Client) {
	const answers = await client.request("CG_UNION_WAR_QUERY");
	const [own, foe, best, seconds, cnt] = answers.last("GC_UNION_WAR_QUERY");
	const [state, isWon] = answers.last("GC_UNION_WAR_STATE");
	const [buff] = answers.last("GC_UNION_WAR_BUFF");
	return { own, foe, best, seconds, cnt, state, isWon, buff, dots: answers.last("GC_UNION_WAR_RED") };
}

/**
 * Begins a fight and finishes it at once. The check for toasts catches a refusal at the start,
 * where its reason can still be seen. The caller has to check whether the fight was won.
 */
async function attack(client: Client, uuid: string, difficulty: number) {
	expect((await client.request("CG_COMBAT_BEGIN", `${uuid}|${difficulty}`, 12)).toasts).toEqual([]);
	return (await client.request("CG_COMBAT_CLIENT_FINISH", 12)).last("GC_COMBAT_FINISH")[0];
}

/** Ann's guild fights a war against Bob's, which is much weaker. Cat has joined Ann's guild after the war began. */
async function duel() {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 70", "vip 2", "diamonds 1000");
	const bob = await world.join("bob", "level 70", "vip 2", "diamonds 1000");
	const cat = await world.join("cat", "level 70");
	const [id] = (await ann.request("CG_UNION_CREATE", "玩具箱", 1, "", 60, 1)).last("GC_UNION_MSG");
	await bob.request("CG_UNION_CREATE", "积木堆", 2, "", 60, 1);
	// The war must begin before Ann's heroes grow stronger: a guild that is much weaker isn't
	// chosen as an opponent, as a later test shows.
	for (const line of ["war 3", "heroes 60"]) await ann.command(line);
	// Cat joins only now, so she belongs to the guild but has no stronghold in the running war.
	await cat.request("CG_UNION_APPLY_JOIN", id);
	await ann.request("CG_UNION_AGREE_JOIN", id, cat.player.uuid, 1);
	await cat.received();
	return { world, ann, bob, cat, id };
}

test("attacks take stars, beaten ruins raise the buff, and the end pays once", async () => {
	const { world, ann, bob, cat } = await duel();
	const target = bob.player.uuid;
	expect(await hallOf(ann)).toMatchObject({ state: 3, seconds: 8 * HOUR, foe: { name: "积木堆" }, dots: { 0: 1 } });
	const [, members] = (await ann.request("CG_UNION_QUERY")).last("GC_UNION_QUERY");
	expect(members.map(({ inUnionWar }) => inUnionWar)).toEqual([1, 0]);
	expect(await attack(ann, target, 2)).toMatchObject({ ret: 1, items: [{ id: COINS, cnt: 40 }] });
	// Bob asked for nothing: the end of a fight sends the hall to both guilds. His stronghold had
	// 3 stars and lost 2.
	expect((await bob.received()).last("GC_UNION_WAR_QUERY")[0].list).toMatchObject([{ star: 1 }]);
	await attack(ann, target, 3);
	// The second attack took the last star, so this third one is against a ruin and pays 20 coins.
	expect(await attack(ann, target, 3)).toMatchObject({ items: [{ id: COINS, cnt: 20 }] });
	// Stars won are 2 + 1 + 0 = 3. The one beaten ruin has raised the buff to 1, no attacks are
	// left, and an achievement can be claimed.
	expect(await hallOf(ann)).toMatchObject({ own: { star: 3 }, cnt: 3, buff: 1, dots: { 0: 0, 3: 1 } });
	expect((await ann.request("CG_COMBAT_BEGIN", `${target}|3`, 12)).toasts).toEqual(["挑战次数已用完"]);
	const [lines] = (await bob.request("CG_UNION_WAR_ATKLOG", 2)).last("GC_UNION_WAR_ATKLOG");
	// The newest attack comes first: the ruin gave no star, the second attack got the one star
	// that was left, and the first took two.
	expect(lines.map(({ star, jifen }) => [star, jifen].join())).toEqual(["0,10", "1,35", "2,20"]);

	await ann.command("attacks 3");
	// The first fight against the ruin took place above, so the count goes on from 2.
	for (let fight = 2; fight <= 4; fight++) await attack(ann, target, 3);
	await ann.command("attacks 3");
	// The fifth fight against the ruin is still running when the war ends.
	await ann.request("CG_COMBAT_BEGIN", `${target}|3`, 12);
	const side = guildOf(bob.player)?.id ?? "";
	const [, , records] = (await bob.request("CG_UNION_WAR_DEFLOG", target, side)).last("GC_UNION_WAR_DEFLOG");
	// Three attacks before and three now. The fight that is still running isn't recorded yet.
	expect(records).toHaveLength(6);
	// The request names the defender's guild, so Bob passes the id of his own.
	expect((await bob.request("CG_UNION_WAR_VIDEO", side, records[0].videoIndex)).last("GC_COMBAT_FINISH")[0].ret).toBe(
		0,
	);
	world.time += 8 * HOUR;
	// The buff is 5 only if the fight that was running at the end has been finished and counted as
	// the fifth victory over the ruin.
	expect(await hallOf(ann)).toMatchObject({ state: 4, isWon: 1, buff: 5, dots: { 2: 1 } });
	expect([ann, bob].map(({ player }) => veteranOf.peek(player).challenge > 1)).toEqual([true, false]);
	// Only Ann, who attacked, gets the mail about the war; Bob made no attack.
	expect(
		[ann, bob].map(({ player }) =>
			mailbox(player).mails.flatMap(({ subject, goods }) => (subject.includes("公会战") ? goods.join() : [])),
		),
	).toEqual([["109,300,102,60"], []]);

	const coins = countOf(ann.player.role, COINS);
	expect((await cat.request("CG_UNION_WAR_BOX_GET", 0)).toasts).toEqual(["您没有参加本轮公会战"]);
	expect((await ann.request("CG_UNION_WAR_BOX_GET", -1)).toasts).toEqual(["宝箱不存在"]);
	// The second round repeats every claim and must pay nothing more. The last request tries to
	// finish the fight that the end of the war has already finished.
	for (const _ of [1, 2]) {
		await ann.request("CG_UNION_WAR_BOX_GET", 0);
		await ann.request("CG_UNION_WAR_CHENGJIU_GET", 1, 1);
		await ann.request("CG_COMBAT_CLIENT_FINISH", 12);
	}
	// The chest gives 500 and the achievement 100, each once.
	expect(countOf(ann.player.role, COINS) - coins).toBe(500 + 100);
	expect((await bob.request("CG_UNION_WAR_BOX")).last("GC_UNION_WAR_BOX")).toMatchObject([0, DAY, [{ isOpen: 0 }]]);
	// The chests stay open for one day after the war, so they close now.
	world.time += DAY;
	expect((await bob.request("CG_UNION_WAR_BOX_GET", 0)).toasts).toEqual(["没有可以开启的宝箱"]);
	expect((await hallOf(bob)).state).toBe(1);
	expect(world.logged).toEqual([]);
});

test("an attacker's unopened chest comes by mail", async () => {
	const { world, ann, bob } = await duel();
	await attack(ann, bob.player.uuid, 3);
	// Goes past both the end of the war and the closing of the chests in one step, without Ann
	// opening hers.
	world.time += 8 * HOUR + DAY;
	await ann.received();
	const chests = [ann, bob].map(({ player }) =>
		mailbox(player).mails.some(({ goods }) => goods.some(([id, count]) => id === COINS && count === 500)),
	);
	expect(chests).toEqual([true, false]);
});

test("an attacker gets the chest by mail even if the guild was dissolved during the war", async () => {
	const { world, ann, bob } = await duel();
	await attack(ann, bob.player.uuid, 3);
	await ann.request("CG_UNION_DISMISS");
	world.time += 8 * HOUR;
	await ann.received();
	const [{ goods }] = mailbox(ann.player).mails.filter(({ subject }) => subject.includes("公会战"));
	// Since the guild is gone, the chest comes along with the reward for the war instead of a day
	// later. 300 coins and 60 of item 102 are the usual reward, as in the first test; the rest is
	// from the chest.
	expect(Object.fromEntries(goods)).toEqual({ [COINS]: 300 + 500, 102: 60 + 80, 118: 1 });
	expect(world.logged).toEqual([]);
});

// Level 70 unlocks the war, so the two cases lie on either side of that limit.
test.each([
	[69, []],
	[70, [[118, 2]]],
])("leaving a guild with five victories at level %i pays %j for them", async (level, prize) => {
	const world = new TestWorld();
	const ann = await world.join("ann", `level ${level}`, "guild");
	const guild = guildOf(ann.player);
	// Writes the five victories straight into the guild's campaign, which saves fighting five
	// wars.
	ann.player.act("the guild has won", () => guild && Object.assign(campaignOf(world.game, guild), { win: 5 }));
	await ann.request("CG_UNION_LEAVE");
	const [{ goods }] = mailbox(ann.player).mails;
	expect(goods.filter(([id]) => id === 118)).toEqual(prize);
});

test("what is not allowed is refused with a reason, and changes nothing", async () => {
	const { world, ann, bob, cat, id } = await duel();
	// Eve has a guild but is below level 70, while Fay has the level but no guild.
	const [young, alone] = [await world.join("eve", "guild"), await world.join("fay", "level 70")];
	// Gus gets his guild after the war has begun, so it takes no part in it.
	const bye = await world.join("gus", "level 70", "guild");
	const [own, foe] = [ann.player.uuid, bob.player.uuid];
	// The ruin has now been beaten too often to be attacked again, and 300 coins are enough for
	// some wares but not for all purchases below.
	for (const line of ["ruin 5", "item 109 300"]) await ann.command(line);
	const cases: [Client, string, RequestName, ...unknown[]][] = [
		[young, "70级开启", "CG_UNION_WAR_QUERY"],
		[young, "70级开启", "CG_COMBAT_BEGIN", `${foe}|1`, 12],
		[alone, "未加入", "CG_UNION_WAR_SHOP_QUERY", 1],
		[bye, "没有进行中", "CG_COMBAT_BEGIN", `${foe}|1`, 12],
		[bye, "不存在", "CG_UNION_WAR_INFO", own, id],
		[cat, "观战", "CG_COMBAT_BEGIN", `${foe}|1`, 12],
		[ann, "废墟已不可挑战了", "CG_COMBAT_BEGIN", `${foe}|1`, 12],
		[ann, "不存在", "CG_COMBAT_BEGIN", `${own}|1`, 12],
		[bob, "无效", "CG_COMBAT_BEGIN", `${own}|4`, 12],
		[ann, "不存在", "CG_UNION_WAR_DEFLOG", foe, id],
		[ann, "过期", "CG_UNION_WAR_VIDEO", id, "v1"],
		[ann, "无效", "CG_UNION_WAR_ATKLOG", 3],
		[ann, "没有可以开启", "CG_UNION_WAR_BOX_GET", 0],
		[ann, "无效", "CG_UNION_WAR_CHENGJIU", 0],
		[ann, "未达成", "CG_UNION_WAR_CHENGJIU_GET", 2, 5],
		[ann, "无效", "CG_UNION_WAR_SHOP_BUY", 2, 1, 1],
		[ann, "不存在", "CG_UNION_WAR_SHOP_BUY", 1, 7, 1],
		[ann, "数量", "CG_UNION_WAR_SHOP_BUY", 1, 1, -1],
		[ann, "限购", "CG_UNION_WAR_SHOP_BUY", 1, 1, 30_000],
		[ann, "不足", "CG_UNION_WAR_SHOP_BUY", 1, 1, 2],
		[ann, "公会5级", "CG_UNION_WAR_SHOP_BUY", 1, 5, 1],
	];
	for (const [client, reason, name, ...values] of cases) {
		await client.received();
		const { saves } = world;
		const { toasts } = await client.request(name, ...(values as never));
		// Comparing the name as well shows which request failed. An unchanged count of saves
		// proves that the refusal stored nothing.
		expect([name, toasts.join(), world.saves]).toEqual([name, expect.stringContaining(reason), saves]);
	}
	// A purchase that is allowed, for contrast: two of ware 4 cost 220 of the 300 coins and bring
	// 6 of item 206.
	const [, coins, , , wares] = (await ann.request("CG_UNION_WAR_SHOP_BUY", 1, 4, 2)).last("GC_UNION_WAR_SHOP_QUERY");
	expect([coins, wares[3].cnt, countOf(ann.player.role, 206)]).toEqual([80, 2, 6]);
});

test("computer-controlled members fight a lone player's war over its whole time, against a guild from another server", async () => {
	const world = new TestWorld();
	// The second number starts the war 14400 seconds, or 4 hours, after its beginning, which is
	// half of its 8 hours.
	const ann = await world.join("ann", ...STRONG, "guild", "war 3 14400");
	const made = () => allWars(world.game)[0].attacks.length;
	const { own, foe, best } = await hallOf(ann);
	// Each member controlled by the computer makes 3 attacks. Ann is subtracted because she makes
	// her own.
	const all = 3 * (own.list.length - 1 + foe.list.length);
	expect([foe.svrName === own.svrName, best.length]).toEqual([false, 3]);
	// A precision of 0.5 allows a difference of about 0.16, since the attacks don't fall exactly
	// evenly over the time.
	expect(made() / all).toBeCloseTo(0.5, 0.5);
	const pushed = await ann.command("clock 4");
	expect([made(), pushed.last("GC_UNION_WAR_TIME"), pushed.last("GC_UNION_WAR_STATE")[0]]).toEqual([all, [0, 0], 4]);
	const ended = await hallOf(ann);
	// Each stronghold starts with 3 stars, so every star that the foe lost must have been won by
	// Ann's side.
	expect(ended.own.star).toBe(ended.foe.list.reduce((lost, { star }) => lost + 3 - star, 0));
	expect((await ann.command("war 2")).last("GC_UNION_WAR_STATE")[0]).toBe(2);
	expect(world.logged).toEqual([]);
});

test("guilds of similar strength meet, but not again within four wars; otherwise guests come, as strong as the best heroes that have fought", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...STRONG), await world.join("bob", ...STRONG)];
	await ann.request("CG_UNION_CREATE", "玩具箱", 1, "", 60, 1);
	await bob.request("CG_UNION_CREATE", "积木堆", 2, "", 60, 1);
	// Read before the line-up is cut down, so that the opponents are compared with her full
	// strength.
	const { power } = ann.player.readonlyRole;
	ann.player.act("she hides her heroes", () => ownLineUp(ann.player.role, CombatType.mainLine).cells.splice(1));
	const foes = [];
	for (let war = 0; war < 6; war++) {
		for (const line of ["war 1", "war 3"]) await ann.command(line);
		const { name, list } = (await hallOf(ann)).foe;
		// Notes either Bob's guild or the guest's power relative to Ann's: anything from 0.5 to
		// just below 1.5 rounds to 1.
		foes.push(name === "积木堆" ? name : Math.round(list[0].zhandouli / power));
		await attack(ann, list[0].uuid, 1);
		// Weakening the heroes now doesn't bring weaker opponents, because the highest power of earlier fights is
		// stored.
		for (const { player } of [ann, bob])
			player.act("resets all heroes", () => {
				for (const hero of heroesOf(player.role).bag) hero.level = 1;
			});
	}
	// Bob's guild comes first, then guests fill four wars, and in the sixth war Bob's guild is
	// allowed again.
	expect(foes).toEqual(["积木堆", 1, 1, 1, 1, "积木堆"]);
});

test("a guild meets guests rather than a guild half as strong", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG);
	const bob = await world.join("bob", "level 200", "heroes 66", "vip 2", "diamonds 1000");
	await ann.request("CG_UNION_CREATE", "玩具箱", 1, "", 60, 1);
	await bob.request("CG_UNION_CREATE", "积木堆", 2, "", 60, 1);
	// Makes sure that the commands really give half the power; otherwise the check below would
	// prove nothing.
	expect(bob.player.readonlyRole.power / ann.player.readonlyRole.power).toBeCloseTo(0.5, 1);
	for (const line of ["war 1", "war 3"]) await ann.command(line);
	expect((await hallOf(ann)).foe.name).not.toBe("积木堆");
});

test("four wars in a row have four different opponents, even for the weakest guild", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 200");
	// The weakest guild is the last by power, so the reversed list starts with it.
	const [{ id }] = guildsByPower(world.game).toReversed();
	await ann.request("CG_UNION_APPLY_JOIN", id);
	const foes = new Set<string>();
	for (let war = 0; war < 4; war++) {
		await ann.command("war 1");
		await ann.command("war 3");
		foes.add((await hallOf(ann)).foe.name);
	}
	expect(foes.size).toBe(4);
});

test("wars that took place while the server was off are not fought", async () => {
	const world = new TestWorld();
	(await world.join("ann", "level 70", "guild")).close();
	// Restart on a Sunday. The last war was on Friday, and its chests are closed by now.
	world.time += 27 * DAY;
	world.restart().tick();
	expect([...world.saved.keys()].filter((key) => key.includes("guild wars/"))).toEqual([]);
	expect(allWars(world.game)).toEqual([]);
	// Type 12 is the guild war's, the number with which the other tests begin their fights.
	expect([...world.saved].filter(([key, json]) => key.includes("replays/") && JSON.parse(json).type === 12)).toEqual(
		[],
	);
});
