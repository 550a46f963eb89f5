import { appendFileSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { Bot, tasks } from "./Bot";
import { judge } from "./pace";
import { describeUses } from "./uses";

/** A task that was due on at least this many days must have succeeded once, unless it is in `MAY_WAIT`. */
const MIN_DUE_DAYS = 3;
/**
 * Tasks that may need more days until they first succeed, for example because they need a high rank in the league or
 * rare materials.
 */
const MAY_WAIT = ["dragon", "ladder", "thrones", "red packets", "single piece", "rune refining"];

/**
 * Lets the bot play until `days` days are over, and returns the number of failures. Saves a journal and the state after
 * each day. With `after`, it continues an earlier run after that day.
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
