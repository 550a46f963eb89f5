/*
 * Plays one day with a bot, then joins its faults and the values judged outside the pace into one
 * list, so a failure shows them together.
 */
import { expect, test } from "vitest";
import { Bot } from "./Bot";
import { judge } from "./pace";

test("on a new player's first day, there are no errors or dead ends, and his progress fits the pacing table", async () => {
	const bot = new Bot(1);
	await bot.playDay();
	expect([...bot.faults, ...judge(bot.player, 1).outside]).toEqual([]);
	expect(Object.keys(bot.notes.used)).toEqual(
		expect.arrayContaining(["story", "summon", "training", "equipment", "idle income", "tower", "league", "guild"]),
	);
}, 1_800_000);
