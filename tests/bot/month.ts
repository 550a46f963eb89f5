import { appendFileSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { Bot, tasks } from "./Bot";
import { judge } from "./pace";
import { describeUses } from "./uses";

/** If a task was due on this number of days, it must have succeeded at least once. */
const MIN_DUE_DAYS = 3;
/**
 * Tasks that may need more days until they first succeed. The dragon and chaos runes are unlocked late. Ladder and
 * thrones need a high rank in the league, and red packets need other players. The daily forging uses up the materials
 * for single pieces.
 */
const MAY_WAIT = ["dragon", "ladder", "thrones", "red packets", "single piece", "rune refining"];

/**
 * Lets the bot play, and returns the number of failures. The journal and the world of each day are saved, so that a
 * later run can continue `after` it.
 */
export async function playDays(
	{ days, after, seed }: Record<"days" | "after" | "seed", number>,
	log: (line: string) => void,
) {
	const diaries = `.cache/bot/${seed}`;
	const diaryOf = (day: number) => `${diaries}/day${day}.json`;
	const bot = new Bot(seed, after > 0 ? JSON.parse(readFileSync(diaryOf(after), "utf8")) : undefined);
	let [failures, dull] = [0, 0];
	mkdirSync(diaries, { recursive: true });
	log("in brackets: the usual player; a visit brings stages/levels/power/things done for the first time");
	while (bot.notes.days < days) {
		const journal = `${diaries}/day${bot.notes.days + 1}.txt`;
		writeFileSync(journal, "");
		bot.journal = (line) => appendFileSync(journal, `${line}\n`);
		await bot.playDay();
		const { line, outside } = judge(bot.player, bot.notes.days);
		const visits = bot.visits.splice(0);
		dull += visits.filter((gains) => gains.every((gain) => gain === 0)).length;
		const found = [...bot.faults.splice(0), ...outside];
		failures += found.length;
		log([`${line}, visits ${visits.map((gains) => gains.join("/")).join(" ")}`, ...found].join("\n"));
		writeFileSync(diaryOf(bot.notes.days), JSON.stringify(bot.diary));
	}
	log(describeUses(bot.notes.uses));
	const { used, dueDays } = bot.notes;
	const unused = Object.keys(tasks).filter((name) => !used[name]);
	if (unused.length > 0) log(`tasks that never succeeded: ${unused.join(", ")}`);
	const inVain = unused.filter((name) => (dueDays[name] ?? 0) >= MIN_DUE_DAYS && !MAY_WAIT.includes(name));
	for (const name of inVain) log(`"${name}" was due on ${dueDays[name]} days and never came about`);
	failures += inVain.length;
	log(`visits that brought nothing new: ${dull}`);
	return failures;
}
