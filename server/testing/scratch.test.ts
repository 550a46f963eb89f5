/*
 * Plays twelve seeded worlds whose machine clock is set wrong and right again at random, with
 * restarts in between. The game's time must not go back, fall behind the machine or stand still,
 * and must finally agree with the machine again. Problems are collected in one list, so a failure
 * shows them for all seeds.
 */
import { expect, test } from "vitest";
import { DAY } from "../calendar";
import { mailbox } from "../common/mail";
import { seeded } from "../random";
import { clockOf } from "../world/Calendar";
import { TestWorld } from "./TestWorld";

test("clock", async () => {
	const bad: string[] = [];
	for (let seed = 1; seed <= 12; seed++) {
		const random = seeded(seed);
		const world = new TestWorld();
		let ann = await world.join("ann", "level 60", "buy 21", "league 3000");
		let truth = world.time,
			off = 0,
			last = world.game.now;
		for (let step = 0; step < 60; step++) {
			// The cube favours short passes: 0.5 gives a quarter of a day, and the longest is just
			// under two days.
			const pass = Math.floor(random() ** 3 * 2 * DAY);
			truth += pass;
			// The error lies between 1.8 days behind and 4.2 days ahead.
			if (random() < 0.15) off = Math.floor((random() - 0.3) * 6 * DAY);
			if (random() < 0.3) off = 0;
			world.time = truth + off;
			if (random() < 0.2) {
				world.restart();
				ann = await world.join("ann");
			} else await ann.news();
			const { now } = world.game;
			if (now < last) bad.push(`${seed}/${step} back ${now - last}`);
			if (now < world.time) bad.push(`${seed}/${step} behind the machine ${now - world.time}`);
			if (pass > 20 && now === last) bad.push(`${seed}/${step} stands still`);
			last = now;
		}
		// Set right for good: it comes back.
		const lead = world.game.now - truth;
		world.time = truth;
		await ann.news();
		// Leaves ten times the lead and a minute to use it up: a lead of 3600 seconds gets 36060.
		world.time = truth + lead * 10 + 60;
		await ann.news();
		if (world.game.now !== world.time)
			bad.push(
				`${seed} never agrees: ${world.game.now - world.time} of lead ${lead}, ${JSON.stringify(clockOf.peek(world.game))}`,
			);
		const days = mailbox(ann.player).mails.filter(({ subject }) => subject === "冠军联赛日常奖励");
		// Two of these mails with the same time mean that one reward was paid twice.
		const keys = new Set(days.map(({ time }) => time));
		if (keys.size !== days.length) bad.push(`${seed} paid twice`);
		if (world.logged.some((l) => /fail/.test(l))) bad.push(world.logged.find((l) => /fail/.test(l)) ?? "");
	}
	console.log(bad.slice(0, 40).join("\n"));
	expect(bad).toEqual([]);
});
