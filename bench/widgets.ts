import type { Bench } from "./page";
import type { Result, Workbench } from "./run";

declare const bench: Bench;

/** Seven rows of nine: those in sight, and one cut row at each end. */
const MOST_CELLS = 63;

export async function widgets({ open }: Workbench): Promise<Result[]> {
	const page = await open("bench/page.html");
	await page.waitForFunction("window.bench");
	const { milliseconds, draws, rebuilds, cells } = await page.evaluate(() => bench.scrollHeroes());
	return [
		{
			name: "widgets/1,000 hero cells, scrolled fast",
			value: `${milliseconds.toFixed(2)} ms, ${draws} draws, ${rebuilds.toFixed(2)} lists rebuilt a frame, ${cells} cells alive`,
			failed: cells > MOST_CELLS,
		},
	];
}
