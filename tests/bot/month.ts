import { appendFileSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { Bot, tasks } from "./Bot";
import { judge } from "./pace";
import { describeUses } from "./uses";

/** So many days are enough for a task to succeed. */
const PATIENCE = 3;
/**
 * The dragon wakes late, and chaos runes come late. Only the league's best may fight on the ladder and for a throne,
 * others have to hand out the red packets, and the daily forging leaves nothing for a single piece.
 */
const MAY_WAIT = ["dragon", "ladder", "thrones", "red packets", "single piece", "rune refining"];

/** Each day's journal and world are kept, so that a later run can go on `after` it. Gives the number of failures. */
export async function playDays(
	{ days, after, seed }: Record<"days" | "after" | "seed", number>,
	tell: (line: string) => void,
) {
	const diaries = `.cache/bot/${seed}`;
	const diaryOf = (day: number) => `${diaries}/day${day}.json`;
	const bot = new Bot(seed, after > 0 ? JSON.parse(readFileSync(diaryOf(after), "utf8")) : undefined);
	let [failures, dull] = [0, 0];
	mkdirSync(diaries, { recursive: true });
	tell("in brackets: the usual player; a visit brings stages/levels/power/things done for the first time");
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
		tell([`${line}, visits ${visits.map((gains) => gains.join("/")).join(" ")}`, ...found].join("\n"));
		writeFileSync(diaryOf(bot.notes.days), JSON.stringify(bot.diary));
	}
	tell(describeUses(bot.notes.uses));
	const { used, dueDays } = bot.notes;
	const unused = Object.keys(tasks).filter((name) => !used[name]);
	if (unused.length > 0) tell(`errands without a success: ${unused.join(", ")}`);
	const inVain = unused.filter((name) => (dueDays[name] ?? 0) >= PATIENCE && !MAY_WAIT.includes(name));
	for (const name of inVain) tell(`"${name}" was due on ${dueDays[name]} days and never came about`);
	failures += inVain.length;
	tell(`visits that brought nothing new: ${dull}`);
	return failures;
}
