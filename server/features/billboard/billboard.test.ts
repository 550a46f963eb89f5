/*
 * Tests the boards and milestones through a whole test world, with the same requests that a client
 * sends. Commands such as `tower 300` bring a player to a certain state, and moving `world.time`
 * decides who arrives first. The tests then compare rows, gifts, dots and refusal texts with what
 * the rules promise.
 */
import { expect, test } from "vitest";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { systemDots } from "../town/systems";
import { milestoneGifts, milestones, pioneerList } from "./milestones";

test("a board has a hundred rows, the best first, and the player's own row even if it is not among them", async () => {
	const ann = await new TestWorld().join("ann", "level 12", "stage 3", "tower 2");
	for (const kind of [BoardKind.stage, BoardKind.tower, BoardKind.power]) {
		const [, rows, own] = (await ann.request("CG_BILLBOARD_QUERY", kind)).last("GC_BILLBOARD_QUERY");
		const values = rows.map(({ value1 }) => Number(value1));
		// The board must be full although only one real player has joined. Comparing the values
		// with a sorted copy checks the order without fixed numbers.
		expect([values.length, values]).toEqual([100, values.toSorted((a, b) => b - a)]);
		expect([own.roleBase.uuid, own.rank > 100]).toEqual([ann.player.uuid, true]);
	}
});

test("on a new server, a real player can be the first to reach a milestone, and computer-controlled players reach some later", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 12", "stage 30");
	// Asks for one pioneer per milestone. Milestones that nobody has reached give an empty list,
	// which `flat` removes.
	const firsts = () => milestones.map(({ id }) => pioneerList(world.game, id, 1).map(({ roleBase }) => roleBase.uuid));
	expect(firsts().flat()).toEqual([ann.player.uuid]);
	world.time += 10 * DAY;
	await ann.received();
	// Computer-controlled players who arrive later must not displace the first one.
	expect(firsts()[0]).toEqual([ann.player.uuid]);
	expect(firsts().flat().length).toBeGreaterThan(5);
});

test("one player's milestone pays everybody once, and keeps the order of arrival", async () => {
	const world = new TestWorld();
	// Ann has exactly the level that opens the boards, and bob is one level short. Her count
	// starts at 0, so at the end it consists of gifts alone.
	const [ann, bob] = [await world.join("ann", "level 12", "diamonds 0"), await world.join("bob", "level 11")];
	const claim = (id: number) => ann.request("CG_BILLBOARD_AIM_GET", id);
	expect((await claim(205)).toasts).toEqual(["还未达成领取条件"]);
	await bob.command("tower 300");
	// The time between the two arrivals makes their order certain.
	world.time += 60;
	await ann.command("tower 300");
	const [, firsts] = (await ann.request("CG_BILLBOARD_AIM_DETAIL", 205)).last("GC_BILLBOARD_AIM_DETAIL");
	// Bob counts as a pioneer although the boards are still closed to him.
	expect(firsts.map(({ roleBase }) => roleBase.uuid)).toEqual([bob.player.uuid, ann.player.uuid]);

	expect(systemDots.shown(ann.player, 203)).toBe(1);
	const ready = milestoneGifts.list(ann.player).filter(({ state }) => state === 1);
	for (const { id } of ready) await claim(id);
	// Each gift is 20 pieces, and the dot goes out once nothing is left to claim.
	expect([countOf(ann.player.role, 102), systemDots.shown(ann.player, 203)]).toEqual([20 * ready.length, 0]);

	// The requests are wrapped in functions so that they run one by one in the loop, after the
	// gifts have been claimed.
	const refusals = [
		[() => claim(205), "奖励已领取"],
		[() => claim(-1), "奖励不存在"],
		[() => ann.request("CG_BILLBOARD_AIM_LIST", BoardKind.guilds), "奖励不存在"],
		[() => ann.request("CG_BILLBOARD_QUERY", 6), "排行榜不存在"],
		[() => bob.request("CG_BILLBOARD_AIM_GET", 205), "12级开启排行榜"],
		[() => bob.request("CG_BILLBOARD_QUERY", BoardKind.power), "12级开启排行榜"],
	] as const;
	for (const [ask, reason] of refusals) expect((await ask()).toasts).toEqual([reason]);
});
