import type { Director } from "../tests/scenes/page";
import { SCENES_PAGE } from "../tools/Studio";
import type { Result, Workbench } from "./run";
import type { Stopwatch } from "./screensPage";

declare const director: Director;
declare const stopwatch: Stopwatch;

/** Milliseconds of script in one frame of an opening. */
const LONGEST_FRAME = 50;
/** In frames of the standing town. */
const MOST = { standing: 2, busy: 5 };

/** Each scene: the longest frame of its first and second opening, and a frame once it stands. */
export async function screens({ open, only }: Workbench): Promise<Result[]> {
	const page = await open(SCENES_PAGE);
	// A tiny canvas, so that software drawing does not disturb the clock.
	await page.setViewportSize({ width: 128, height: 72 });
	await page.evaluate(`import("/bench/screensPage.ts")`);
	const measureTown = () => page.evaluate(() => stopwatch.yardstick());
	// The first time, nothing is compiled yet.
	await measureTown();
	let town = await measureTown();
	const results: Result[] = [{ name: "screens/the town at rest", value: `${town.toFixed(2)} ms a frame` }];

	for (const scene of await page.evaluate((pattern) => director.scenesLike(pattern), only || "*")) {
		const measure = () => page.evaluate((name) => stopwatch.measure(name), scene);
		let { first, second, frame, isBusy } = await measure();
		const most = isBusy ? MOST.busy : MOST.standing;
		// The machine may have become busier since the town was measured.
		if (frame > most * town) [town, { frame }] = [await measureTown(), await measure()];
		const share = `${(frame / town).toFixed(1)} of at most ${most} towns`;
		results.push({
			name: `screens/${scene}`,
			value: `opens in ${first.toFixed(0)} ms, again in ${second.toFixed(0)}; ${frame.toFixed(2)} ms a frame, ${share}`,
			failed: Math.max(first, second) > LONGEST_FRAME || frame > most * town,
		});
	}
	return results;
}
