import { appendFileSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { Bot, errands } from "./Bot";
import { judge } from "./pace";

const DIARIES = ".cache/bot";
const diaryOf = (day: number) => `${DIARIES}/day${day}.json`;

/** Each day's journal and world are kept, so that a later run can go on `after` it. Gives the number of failures. */
export async function playDays(
	{ days, after, seed }: Record<"days" | "after" | "seed", number>,
	tell: (line: string) => void,
) {
	const bot = new Bot(seed, after > 0 ? JSON.parse(readFileSync(diaryOf(after), "utf8")) : undefined);
	let failures = 0;
	mkdirSync(DIARIES, { recursive: true });
	tell("in brackets: the usual player");
	while (bot.days < days) {
		const journal = `${DIARIES}/day${bot.days + 1}.txt`;
		writeFileSync(journal, "");
		bot.journal = (line) => appendFileSync(journal, `${line}\n`);
		await bot.playDay();
		const { line, outside } = judge(bot.player, bot.days);
		const found = [...bot.faults.splice(0), ...outside];
		failures += found.length;
		tell([line, ...found].join("\n"));
		writeFileSync(diaryOf(bot.days), JSON.stringify(bot.diary));
	}
	tell(
		`used: ${Object.entries(bot.used)
			.map(([name, times]) => `${name} ${times}`)
			.join(", ")}`,
	);
	tell(
		`never used: ${
			Object.keys(errands)
				.filter((name) => !bot.used[name])
				.join(", ") || "nothing"
		}`,
	);
	return failures;
}
