/*
 * Plays the abyss through the requests a client would send and checks prizes, blessings, records
 * and lent heroes. A climb is a chain of fights: after a win it waits until the player chooses a
 * blessing, which begins the next fight, and it ends by a loss or on request. The tests set up a
 * record and a number of wins by the `abyss` command, then finish single fights and move
 * `world.time` across midnight or restart the world in between.
 */
import { expect, test } from "vitest";
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { DAY, WEEK } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { lineUpFor, strongestOf } from "../editor/formations";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { Look, owns } from "../player/looks";
import { abyssOf } from "./record";

async function start(...commands: string[]) {
	const world = new TestWorld();
	return { world, ann: await world.join("ann", "level 60", "heroes 60", ...commands) };
}

// The command leaves Ann with four wins, so the next finished fight is the fifth and earns the
// prize.
test("a climb pays for each fifth floor once, still waits for its blessing after a restart, and lists its rewards at the end", async () => {
	const { world, ann } = await start("abyss 55 4");
	const fruits = countOf(ann.player.role, Item.fruit);
	const won = await ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	// Other messages, such as changes to the bag, are filtered out. The exact list also proves
	// that no new fight begins before a blessing is chosen.
	expect(won.names.filter((name) => /COMBAT|LIANYU/.test(name))).toEqual([
		"GC_COMBAT_FINISH",
		"GC_LIANYU_BUFFER_SELECT_LIST",
	]);
	// No fight is running now, so this repeated request must not count as another win. The totals
	// checked further down would show it. A climb that waits for its blessing still blocks a new
	// one.
	await ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	expect((await ann.request("CG_COMBAT_BEGIN", "", CombatType.abyss)).toasts).toEqual(["深渊挑战正在进行中"]);

	world.restart();
	const back = await world.join("ann");
	const [floor, , , , team] = back.push.last("GC_LIANYU_BUFFER_SELECT_LIST");
	const next = await back.request("CG_LIANYU_BUFFER_SELECT", 3);
	const own = next.last("GC_COMBAT_BEGIN")[3].filter(({ pos }) => pos <= 10);
	const living = team.filter(({ hp }) => hp > 0);
	expect([floor, next.last("GC_LIANYU_FIGHT_INFO")[0].buffer.id, own.length]).toEqual([40, 193, living.length]);
	// The third blessing heals 30% of the maximum, but not beyond it: a hero at 0.5 begins the
	// next fight at 0.8, one at 0.9 at 1. A hero absent from the fight counts as 0 and fails,
	// since a living one has more than 0.3.
	for (const { id, hp, hpMax } of living) {
		const unit = own.find(({ heroID }) => heroID === id);
		expect((unit?.hpNow ?? 0) / (unit?.hpMax ?? 1)).toBeCloseTo(Math.min(1, hp / hpMax + 0.3));
	}

	const [items, results] = (await back.request("CG_LIANYU_FIGHT_FINISH")).last("GC_LIANYU_FIGHT_FINISH");
	// The climb reports 15 fruits and the bag has grown by 15 in all, so neither the repeated
	// request nor the end of the climb paid the prize again.
	expect([items[0].cnt, results.length, countOf(back.player.role, Item.fruit)]).toEqual([15, 1, fruits + 15]);
	expect((await back.request("CG_LIANYU_QUERY")).last("GC_LIANYU_QUERY")[0]).toMatchObject({
		status: 1,
		todayWinLv: 5,
	});
	// Even after some seconds and a new login no fight may begin, because the climb was ended
	// while its next fight was already running.
	world.time += 5;
	await back.received();
	expect((await world.join("ann")).push.names).not.toContain("GC_COMBAT_BEGIN");
});

test("the day's prizes end at their limit; a loss ends the climb; the next day starts below the new record", async () => {
	const { world, ann } = await start("abyss 200 37");
	const lost = await ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	// 37 wins contain seven steps of five floors, but only six prizes are paid: four of 15 and two
	// of 60, together 180.
	expect([lost.last("GC_LIANYU_FIGHT_FINISH")[0][0].cnt, abyssOf(ann.player.role).climb]).toEqual([
		4 * 15 + 2 * 60,
		undefined,
	]);
	const state = async () => (await ann.request("CG_LIANYU_QUERY")).last("GC_LIANYU_QUERY")[0];
	// The climb began at floor 180, so 37 wins cover the floors 180 to 216, and 216 becomes the
	// record. The next day starts 20 below it, at 196.
	expect(await state()).toMatchObject({ status: 2, maxLv: 216, todayStartLv: 180 });
	world.time += DAY;
	expect(await state()).toMatchObject({ status: 0, todayStartLv: 196, todayWinLv: 0 });
	expect(owns(ann.player.role, Look.frame, 6008)).toBe(true);
	world.time += WEEK;
	// The answer doesn't matter here; the request gives the server the occasion to catch up with
	// the week before the mailbox is read.
	await state();
	expect(mailbox(ann.player).mails.filter(({ subject }) => subject === "绝望深渊排行奖励")).toHaveLength(1);
});

// With 4 wins, the fight finished after midnight is the fifth and pays. With 3, the fourth win
// comes before midnight and the blessing after it, so the last fight is again the fifth. With 34
// it is the 35th, a seventh step, for which there is no prize. In each case just one win falls on
// the new day, so `todayWinLv` is 1.
test.each([
	["that is running", 4, true],
	["that waits for its blessing", 3, true],
	["that has won all prizes of the day", 34, false],
])("a climb %s continues after midnight with its progress towards a prize", async (_, wins, pays) => {
	const { world, ann } = await start(`abyss 20 ${wins}`);
	const finish = () => ann.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	if (wins === 3) await finish();
	world.time += DAY;
	if (wins === 3) await ann.request("CG_LIANYU_BUFFER_SELECT", 3);
	expect((await finish()).last("GC_COMBAT_FINISH")[0].items.length > 0).toBe(pays);
	expect((await ann.request("CG_LIANYU_QUERY")).last("GC_LIANYU_QUERY")[0].todayWinLv).toBe(1);
});

// After 24 wins the next prize is the fifth, due at 25. If the running fight took its prize from
// the new day's count, it would announce the first one instead.
test("the prize that a fight announces stays the same after midnight, although a new day begins with smaller prizes", async () => {
	const { world } = await start("abyss 200 24");
	// Joining again makes the server push the state of the running fight, so each call reads what
	// a returning player would see.
	const announced = async () => (await world.join("ann")).push.last("GC_LIANYU_FIGHT_INFO")[0];
	const { items, needLv } = await announced();
	world.time += DAY;
	expect(await announced()).toMatchObject({ items, needLv });
});

test("a hero that a friend lends fights along", async () => {
	const { world, ann } = await start();
	const bob = await world.join("bob", "level 40");
	await ann.request("CG_FRIEND_ADD", bob.player.uuid);
	await bob.request("CG_FRIEND_AGREE", ann.player.uuid);
	const [[offered]] = (await bob.request("CG_LIANYU_HELP_MY_SELECT", 1)).last("GC_LIANYU_HELP_MY_QUERY");
	await ann.request("CG_LIANYU_HELP_FRIEND_SELECT", bob.player.uuid);
	await ann.request("CG_LIANYU_SET_HELP_COMBATPOS", 2);
	await ann.request(
		"CG_COMBAT_POS_UPDATE",
		CombatType.abyss,
		lineUpFor(ann.player.role, 1).formation,
		"0,0,0,0,0,0,0,0,0,0",
		"0",
	);
	const [first] = (await ann.request("CG_COMBAT_BEGIN", "", CombatType.abyss)).last("GC_COMBAT_BEGIN")[3];
	// The lent hero stands at the place chosen by the request above, not at one from the line-up.
	expect(first).toMatchObject({ pos: 2, heroID: offered.id });

	// Once Bob lends another hero, Ann can't fight with the old one and must change her line-up.
	await ann.request("CG_LIANYU_FIGHT_FINISH");
	// Ann's climb had to end first, because during a climb the request would be refused for that
	// reason and never get to the check of the lent hero.
	await bob.request("CG_LIANYU_HELP_MY_SELECT", 2);
	expect((await ann.request("CG_COMBAT_BEGIN", "", CombatType.abyss)).toasts).toEqual(["支援英雄已失效，请重新布阵"]);

	// A hero that is much stronger than the player's own is refused.
	await bob.command("hero 405006 200 12");
	// The hero just added is the strongest Bob has, so it comes first in the list.
	const strongest = strongestOf(bob.player.role)[0].hero.index;
	await bob.request("CG_LIANYU_HELP_MY_SELECT", strongest);
	expect((await ann.request("CG_LIANYU_HELP_FRIEND_SELECT", bob.player.uuid)).toasts[0]).toContain("超出拥有英雄");
});

test("invalid requests are refused", async () => {
	const { world, ann } = await start("abyss 15");
	// Bob's level is too low for the abyss. Cid wins one fight so that a blessing is waiting for
	// him; only then can his choice of a fourth one be refused for its number. Ann has no climb
	// and therefore nothing to choose.
	const [bob, cid] = [await world.join("bob"), await world.join("cid", "level 60", "heroes 60", "abyss 0 0")];
	await cid.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	// Her record of 15 covers the reward for floor 10 but not the one for 20. Claiming the first
	// here lets the table below ask for it a second time.
	const [claimed] = (await ann.request("CG_LIANYU_FIRST_REWARD_GET", 10, 0)).last("GC_LIANYU_QUERY");
	expect(claimed).toMatchObject({ firstNeedLv: 20, firstLeftCnt: 5 });
	// The requests run one after another, and each must produce exactly one toast containing the
	// given text; an empty text accepts whatever the toast says. The source of the function serves
	// as the message when a row fails.
	for (const [asks, reason] of [
		[() => bob.request("CG_LIANYU_QUERY"), "级开启"],
		[() => bob.request("CG_COMBAT_BEGIN", "", CombatType.abyss), "级开启"],
		[() => ann.request("CG_LIANYU_FIRST_REWARD_GET", 10, 0), "已领取"],
		[() => ann.request("CG_LIANYU_FIRST_REWARD_GET", 20, 0), "通关第20关"],
		[() => ann.request("CG_LIANYU_FIRST_REWARD_GET", -1, 0), "不存在"],
		[() => ann.request("CG_LIANYU_BUFFER_SELECT", 1), "没有可选择"],
		[() => cid.request("CG_LIANYU_BUFFER_SELECT", 4), ""],
		[() => ann.request("CG_LIANYU_FIGHT_FINISH"), "战斗不存在"],
		[() => ann.request("CG_LIANYU_HELP_FRIEND_SELECT", cid.player.uuid), "没有支援英雄"],
		[() => ann.request("CG_LIANYU_HELP_MY_SELECT", 99_999), "英雄不存在"],
	] as const)
		expect((await asks()).toasts, `${asks}`).toEqual([expect.stringContaining(reason)]);
	// A refusal is an answer to the player, not an error, so none of these requests may leave an
	// entry in the log.
	expect(world.logged).toEqual([]);
});
