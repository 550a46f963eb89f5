import type { Fights } from "./battlePage";
import { alive } from "./engine";
import { WARM_UP } from "./meter";
import type { Bench } from "./page";
import type { Result, Workbench } from "./run";
import { MAX_FRAME, openMeasuredPage } from "./screens";
import { lengthOf, type Trace, traced } from "./trace";

declare const bench: Bench;
declare const fights: Fights;

const BARE = "20 figurines in a fight";
const MOST = { times: 3, draws: 30, seconds: 75 };
const FIGHTS = 9;
/**
 * How many fights are played between the first two counts of objects. The number of destroyed objects in memory must
 * grow by less than this. It may grow a little, because the renderer may still list some.
 */
const MORE_FIGHTS = 18;
/**
 * By what share the live objects may increase, because the server runs in the page and keeps some data of each fight.
 */
const SLACK = 0.02;

async function bareFrame({ browser, open }: Workbench) {
	const page = await open("bench/page.html");
	await page.waitForFunction("window.bench");
	await page.evaluate(() => bench.markFrames());
	const { spans } = await traced(browser, page, () => page.evaluate((name) => bench.race(name), BARE));
	const frames = spans("frame").slice(WARM_UP);
	await page.close();
	return lengthOf(frames) / frames.length;
}

/**
 * Returns how many milliseconds a frame takes on average. A frame counts until the end of its task, because scripts go
 * on after the engine's step.
 */
function fightFrame({ spans, tasks }: Trace) {
	const [[from, to]] = spans("stay");
	const frames = spans("frame").filter(([begin]) => begin >= from && begin < to);
	const endOf = (time: number) => tasks.find(([begin, end]) => begin <= time && time <= end)?.[1] ?? time;
	return lengthOf(frames.map(([begin, end]) => [begin, endOf(end)])) / frames.length;
}

/**
 * Measures fights of six against six at double speed, with the HUD: the first one of a page, a later one, and what many
 * leave in memory. Also measures how long fights of five against five last.
 */
export async function battle(workbench: Workbench): Promise<Result[]> {
	const bare = await bareFrame(workbench);
	const { page } = await openMeasuredPage(workbench);
	await page.evaluate(`import("/bench/battlePage.ts")`);
	await page.evaluate(() => fights.begin());
	const results: Result[] = [];
	for (const which of ["first", "second"]) {
		const trace = await traced(workbench.browser, page, () => page.evaluate(() => fights.watch()));
		const frame = fightFrame(trace);
		const [entry, fight] = [Math.max(...trace.tasksIn("first")), Math.max(...trace.tasksIn("stay"))];
		const draws = trace.value.sort((a, b) => b - a);
		results.push(
			{
				name: `battle/${which} fight: a frame`,
				value: `${frame.toFixed(2)} ms against ${bare.toFixed(2)} of the bare scene, ${(frame / bare).toFixed(1)} of at most ${MOST.times} times`,
				failed: frame > MOST.times * bare,
			},
			{
				name: `battle/${which} fight: the longest of ${draws.length} frames`,
				value: `${fight.toFixed(0)} of at most ${MAX_FRAME} ms; before it, while the scene loads, ${entry.toFixed(0)}`,
				failed: Math.max(entry, fight) > MAX_FRAME,
			},
			{
				name: `battle/${which} fight: draw calls`,
				value: `mostly ${draws[draws.length >> 1]}, up to ${draws[0]} of at most ${MOST.draws}`,
				failed: draws[0] > MOST.draws,
			},
		);
	}

	const after = async (count: number, meetsOthers = false) => {
		const faults = await page.evaluate((way) => fights.hurryThrough(...way), [count, meetsOthers] as const);
		if (faults.length > 0) throw new Error(faults.join("\n"));
		return {
			drawn: await alive(page, "containerPrototype", "fights.livesOutsideTown"),
			destroyed: await alive(page, "containerPrototype", "({ destroyed }) => destroyed"),
			objects: await alive(page, "Object.prototype"),
		};
	};
	// Play two fights before the first count, so that objects which later fights reuse aren't counted as growth.
	const early = await after(2);
	const late = await after(MORE_FIGHTS);
	const varied = await after(10, true);
	const growth = (from: typeof early, to: typeof early) =>
		`${to.drawn - from.drawn} more display objects, ${to.destroyed - from.destroyed} more destroyed ones, ${to.objects - from.objects} more live objects, of ${from.objects}`;
	const lengths = await page.evaluate((count) => fights.lengths(count), FIGHTS);
	const median = lengths[FIGHTS >> 1];
	return [
		...results,
		{
			name: `battle/${FIGHTS} even fights of five a side`,
			value: `${median.toFixed(0)} s of at most ${MOST.seconds} in the median, without portraits`,
			failed: median > MOST.seconds,
		},
		{
			name: "battle/from 4 fights of the same teams to 22",
			value: growth(early, late),
			failed:
				late.drawn > early.drawn ||
				late.destroyed >= early.destroyed + MORE_FIGHTS ||
				late.objects > (1 + SLACK) * early.objects,
		},
		// The next result has no limit, because the client keeps a small record of each picture and sound that is new
		// to it.
		{ name: "battle/10 more, each of other teams", value: growth(late, varied) },
	];
}
