import type { Page } from "playwright-core";
import { alive } from "./engine";
import { FRAMES } from "./meter";
import type { Bench } from "./page";
import type { Result, Workbench } from "./run";

declare const bench: Bench;

/** The most cells that a scrolled list may keep: seven rows of nine. */
const MAX_CELLS = 63;

/**
 * Returns a function that measures how many milliseconds the page's thread has worked so far. Other programs on the
 * machine don't count.
 */
async function threadClock(page: Page) {
	const session = await page.context().newCDPSession(page);
	await session.send("Performance.enable", { timeDomain: "threadTicks" });
	return async () => {
		const { metrics } = await session.send("Performance.getMetrics");
		return 1000 * Number(metrics.find(({ name }) => name === "ThreadTime")?.value);
	};
}

/**
 * Opens a window twice, then 100 times more, and returns what has increased in between. Objects are counted in the heap,
 * so that those which have left the stage count, too. Some objects are only created at the second opening.
 */
async function reopened(page: Page, name: string): Promise<Result> {
	const after = async (times: number): Promise<Record<string, number>> => {
		const { open, closed } = await page.evaluate((visit) => bench.visitWindow(...visit), [name, times] as const);
		if (open.nodes <= closed.nodes) throw new Error(`"${name}" did not open`);
		const whileOpen = Object.entries(open).map(([kind, count]) => [`${kind} while open`, count]);
		return { ...closed, ...Object.fromEntries(whileOpen), objects: await alive(page, "containerPrototype") };
	};
	const [first, last] = [await after(2), await after(100)];
	const grown = Object.keys(last).filter((kind) => last[kind] > first[kind]);
	return {
		name: `widgets/${name}, opened 100 times more`,
		value:
			grown.map((kind) => `${last[kind] - first[kind]} more ${kind}`).join(", ") || "no node, timer or listener more",
		failed: grown.length > 0,
	};
}

export async function widgets({ open }: Workbench): Promise<Result[]> {
	const page = await open("bench/page.html");
	await page.waitForFunction("window.bench");
	// Scroll once before measuring, because the first run compiles shaders and uploads the heads.
	const scroll = () => page.evaluate(() => bench.scrollHeroes());
	await scroll();
	const threadTime = await threadClock(page);
	const began = await threadTime();
	const { milliseconds, draws, rebuilds, cells } = await scroll();
	const busy = ((await threadTime()) - began) / FRAMES;
	const windows = [];
	for (const name of await page.evaluate(() => bench.windows)) windows.push(await reopened(page, name));
	return [
		{
			name: "widgets/1,000 hero cells, scrolled fast",
			value: `${busy.toFixed(2)} ms of the processor (${milliseconds.toFixed(2)} by the clock), ${draws} draws, ${rebuilds.toFixed(2)} lists rebuilt a frame, ${cells} cells alive`,
			failed: cells > MAX_CELLS,
		},
		...windows,
	];
}
