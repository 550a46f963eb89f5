/*
 * Checks how online time is counted, by moving the clock of a `TestWorld` and reading what a
 * headless client receives. The tests cover leaving and coming back, midnight, and how often the
 * counting saves.
 */
import { expect, test } from "vitest";
import { DAY, HOUR } from "../../calendar";
import { counted } from "../../common/counters";
import type { HeadlessPlayer } from "../../testing/HeadlessPlayer";
import { TestWorld } from "../../testing/TestWorld";

/**
 * Returns the statuses joined into one string, a digit for each reward, and the seconds left until
 * the next reward.
 */
async function rewardStates(client: HeadlessPlayer) {
	const [, rows, left] = (await client.request("CG_ONLINE_REWARD_QUERY")).last("GC_ONLINE_REWARD_DATA");
	return [rows.map(({ status }) => status).join(""), left];
}

test("only the time online counts, and a new day starts afresh", async () => {
	const world = new TestWorld();
	const first = await world.join("ann");
	expect(first.push.last("GC_ONLINE_REWARD_DATA")).toMatchObject([{ id: 102, cnt: 20 }, { length: 6 }, 300]);
	world.time += 120;
	await first.received();
	first.close();
	world.time += HOUR;
	const ann = await world.join("ann");
	// The 120 seconds before the break and these 179 make 299 of 300. The hour offline adds
	// nothing.
	world.time += 179;
	expect(await rewardStates(ann)).toEqual(["000000", 1]);
	world.time += 1;
	// A reward that is ready but unclaimed is still the next one, so 0 seconds are left.
	expect(await rewardStates(ann)).toEqual(["100000", 0]);
	expect(counted(ann.player, "online")).toBe(5);
	world.time += DAY;
	expect((await ann.received()).last("GC_ONLINE_REWARD_DATA")[2]).toBe(300);
});

test("whatever else happens at midnight, a day begins with no time online", async () => {
	const ann = await new TestWorld().join("ann", "level 60", "buy 23");
	for (let day = 0; day < 7; day++) {
		await ann.command("clock 24");
		expect(await rewardStates(ann)).toEqual(["000000", 300]);
	}
});

test("heartbeats save the time online once a minute", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann");
	const before = world.saves;
	// 36 beats of 5 seconds make 180 seconds, which are three whole minutes and so three saves.
	for (let beat = 0; beat < 36; beat++) {
		world.time += 5;
		await ann.received();
	}
	expect(world.saves - before).toBe(3);
});
