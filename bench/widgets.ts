import type { Page } from "playwright-core";
import { FRAMES } from "./meter";
import type { Bench } from "./page";
import type { Result, Workbench } from "./run";

declare const bench: Bench;

/** Seven rows of nine: those in sight, and one cut row at each end. */
const MOST_CELLS = 63;

/** The milliseconds for which the page's thread has run: other programs on the machine do not add to them. */
async function threadClock(page: Page) {
	const session = await page.context().newCDPSession(page);
	await session.send("Performance.enable", { timeDomain: "threadTicks" });
	return async () => {
		const { metrics } = await session.send("Performance.getMetrics");
		return 1000 * Number(metrics.find(({ name }) => name === "ThreadTime")?.value);
	};
}

export async function widgets({ open }: Workbench): Promise<Result[]> {
	const page = await open("bench/page.html");
	await page.waitForFunction("window.bench");
	// The first run compiles shaders and uploads the heads.
	const scroll = () => page.evaluate(() => bench.scrollHeroes());
	await scroll();
	const threadTime = await threadClock(page);
	const began = await threadTime();
	const { milliseconds, draws, rebuilds, cells } = await scroll();
	const busy = ((await threadTime()) - began) / FRAMES;
	return [
		{
			name: "widgets/1,000 hero cells, scrolled fast",
			value: `${busy.toFixed(2)} ms of the processor (${milliseconds.toFixed(2)} by the clock), ${draws} draws, ${rebuilds.toFixed(2)} lists rebuilt a frame, ${cells} cells alive`,
			failed: cells > MOST_CELLS,
		},
	];
}
