/*
 * Tests the tower from the client's side: fights and their records, the title for the highest
 * reward, sweeps with stamina and tickets, and refusals. The `tower` command sets how many floors
 * are cleared, so a test can start next to the floor it needs. Results are read from the answers
 * and from the role's own state.
 */
import { expect, test } from "vitest";
import { adventures, looks } from "../../../catalogue";
import { DAY, MINUTE } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { awardsOf } from "../player/looks";
import { systemDots } from "../town/systems";
import { clearedBy } from "./floors";

const DIAMONDS = 102;
const FRUIT = 112;
const TICKET = 163;

test("a floor pays once, also over a restart", async () => {
	const world = new TestWorld();
	let ann = await world.join("ann", "level 60", "heroes 60", "diamonds 0", "climbers 0", "tower 9");
	// The first number is the floor, the next one after the nine that are cleared. The second
	// comes back as `param` in the result.
	await ann.request("CG_COMBAT_BEGIN", "10|3", 6);
	// The fight must outlast the restart, since it is finished only after Ann has joined again.
	await world.restart();
	ann = await world.join("ann");
	const result = await ann.request("CG_COMBAT_CLIENT_FINISH", 6);
	expect(result.last("GC_COMBAT_FINISH")).toMatchObject([{ ret: 1, param: "3", panelIDs: [1703] }]);
	expect(result.last("GC_HUANGJINGTOWER_QUERY")[0]).toBe(11);
	// Finishing the same fight again must neither raise the floor nor pay: the role stays at 10
	// floors and 60 diamonds.
	await ann.request("CG_COMBAT_CLIENT_FINISH", 6);
	expect([clearedBy(ann.player), countOf(ann.player.role, DIAMONDS)]).toEqual([10, 60]);
	const [, records] = (await ann.request("CG_HUANGJINGTOWER_QUERY_FIGHT_DATA", 10)).last(
		"GC_HUANGJINGTOWER_QUERY_FIGHT_DATA",
	);
	// The latest win is Ann's. The win of the weakest team is a computer-controlled player's, because computer-
	// controlled players fight on a floor before a real player's first win there is stored.
	expect(records.map(({ index, time }) => [index, time])).toEqual([1, 2, 3].map((kind) => [kind, world.time]));
	const winners = records.map(({ roleBase }) => roleBase.uuid);
	expect([winners[0], winners[2] === ann.player.uuid]).toEqual([ann.player.uuid, false]);
});

test("claiming the highest reward gives the title, at the floor that the title names", async () => {
	const { tower } = adventures;
	const title = looks.titles.find(({ id }) => id === tower.title);
	expect(title?.desc).toContain(`第${tower.king.floor}层`);
	const ann = await new TestWorld().join("ann", "level 60", `tower ${tower.king.floor}`);
	// Reaching the floor is not enough for the title.
	expect(awardsOf.peek(ann.player)).toEqual([]);
	// Tab 3 is the king's reward, and its only goal has the id 1.
	await ann.request("CG_HUANGJINGTOWER_REWARD_GET", 3, 1);
	expect(awardsOf.peek(ann.player)).toEqual([tower.title]);
});

test("two sweeps a day only take stamina, further ones a ticket as well; the next day brings back sweeps and daily rewards", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 20", "tower 10", `item ${TICKET} 5`);
	const sweep = () => ann.request("CG_HUANGJINGTOWER_SAODANG", 3);
	const claim = (tab: number) => ann.request("CG_HUANGJINGTOWER_REWARD_GET", tab, 1);
	for (let done = 0; done < 6; done++) await sweep();
	// Two of the six sweeps are free and four take a ticket, which leaves one of five. The seventh
	// fails for lack of stamina and must not take that last ticket.
	expect([(await sweep()).toasts, countOf(ann.player.role, TICKET)]).toEqual([["体力不足"], 1]);
	await claim(1);
	await claim(2);
	expect([(await claim(2)).toasts, systemDots.shown(ann.player, 1203)]).toEqual([["奖励已领取"], 0]);

	world.time += 13 * MINUTE;
	const page = (await ann.request("CG_HUANGJINGTOWER_QUERY")).last("GC_HUANGJINGTOWER_QUERY");
	// Six sweeps used up all 120 stamina, and a point returns every 6 minutes. After 13 minutes
	// there are 2 points, and the next is 5 minutes away.
	expect(page.slice(1, 4)).toEqual([2, 120, 5 * MINUTE]);

	world.time += DAY;
	await sweep();
	// Read after the sweep, so that the sweep's own goods do not count towards the 10 from the
	// daily reward.
	const before = countOf(ann.player.role, FRUIT);
	await claim(2);
	// The ticket is still there because the new day's first sweep is free.
	expect([countOf(ann.player.role, TICKET), countOf(ann.player.role, FRUIT) - before]).toEqual([1, 10]);
	// The rewards on tab 1 are paid once and do not come back with the day.
	expect((await claim(1)).toasts).toEqual(["奖励已领取"]);
});

test("invalid requests are refused", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", "level 20", "tower 5"), await world.join("bob", "level 8")];
	// The requests are wrapped in functions, so each is sent only when the loop below reaches it,
	// and its toast can be matched with its own reason.
	const refusals = [
		[() => ann.request("CG_COMBAT_BEGIN", "5|0", 6), "该层已通关"],
		[() => ann.request("CG_COMBAT_BEGIN", "7|0", 6), "请先通关前面的楼层"],
		[() => ann.request("CG_COMBAT_BEGIN", "6|6", 6), "请求无效"],
		[() => ann.request("CG_COMBAT_BEGIN", "x", 6), "没有这一层"],
		[() => ann.request("CG_HUANGJINGTOWER_FIGHT_QUERY", 301), "没有这一层"],
		[() => ann.request("CG_HUANGJINGTOWER_SAODANG", -1), "没有这一层"],
		[() => ann.request("CG_HUANGJINGTOWER_SAODANG", 6), "通关后可进行扫荡"],
		[() => ann.request("CG_HUANGJINGTOWER_REWARD_GET", 3, 1), "还未达成领取条件"],
		[() => ann.request("CG_HUANGJINGTOWER_REWARD_GET", 1, 99), "奖励不存在"],
		[() => ann.request("CG_HUANGJINGTOWER_READ_VIDEO", 300, 1), "尚未有通关记录！"],
		[() => bob.request("CG_COMBAT_BEGIN", "1|0", 6), "9级开启恶魔之塔"],
	] as const;
	for (const [ask, reason] of refusals) expect((await ask()).toasts).toEqual([reason]);
	// There are three tabs. For a fourth, only the fact of a refusal is checked, not its wording.
	expect((await ann.request("CG_HUANGJINGTOWER_REWARD_QUERY", 4)).toasts).toHaveLength(1);
});
