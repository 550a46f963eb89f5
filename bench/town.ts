import { shown } from "../tests/browser";
import { alive } from "./engine";
import type { Result, Workbench } from "./run";
import type { Town } from "./townPage";

declare const resting: Town;
declare function gm(line: string): void;

/**
 * By how many the live objects may increase in ten minutes, because the numbers of timers, tweens and messages always
 * vary.
 */
const SLACK = 150;
/**
 * How many draw lists may be rebuilt in a frame, on average. More than 0, because a countdown in its last hour changes
 * its label once a second.
 */
const MAX_REBUILDS = 0.05;

/** Measures the frames and the memory of the town while the player does nothing. */
export async function town({ open }: Workbench): Promise<Result[]> {
	const page = await open("?account=resting");
	await shown(page, "btn4");
	await page.evaluate(() => gm("level 5"));
	await shown(page, "RoleLh");
	await page.reload();
	await shown(page, "RoleLh");
	// A tiny canvas, so that software drawing hardly affects the times.
	await page.setViewportSize({ width: 128, height: 72 });
	await page.evaluate(`import("/bench/townPage.ts")`);

	const after = async (seconds: number) => {
		await page.evaluate((time) => resting.stay(time), seconds);
		return alive(page, "Object.prototype");
	};
	// Wait three minutes before the first count. Until then, object pools still grow and old pictures are evicted.
	const first = await after(180);
	const { milliseconds, draws, rebuilds } = await page.evaluate(() => resting.frame());
	const growth = (await after(600)) - first;
	return [
		{
			name: "town/at rest",
			value: `${milliseconds.toFixed(2)} ms, ${draws} draws, ${rebuilds.toFixed(3)} lists rebuilt a frame`,
			failed: rebuilds > MAX_REBUILDS,
		},
		{ name: "town/ten minutes", value: `${growth} more live objects, of ${first}`, failed: growth > SLACK },
	];
}
