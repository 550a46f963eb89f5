import { alive } from "./engine";
import type { Idling } from "./idlePage";
import type { Result, Workbench } from "./run";
import { openMeasuredPage } from "./screens";

declare const idling: Idling;

/**
 * By how much the counts may increase (`objects`: by what share), because the pools of drops and effects grow until
 * they have enough for the fullest moment.
 */
const SLACK = { nodes: 20, drawn: 150, objects: 0.02 };

/** Measures what a long time on the idle stage leaves in memory. `screens/idle` measures its frames. */
export async function idle(workbench: Workbench): Promise<Result[]> {
	const { page } = await openMeasuredPage(workbench);
	await page.evaluate(`import("/bench/idlePage.ts")`);
	await page.evaluate(() => idling.begin());
	const counted = async (state: Promise<{ waves: number; nodes: number }>) => ({
		...(await state),
		drawn: await alive(page, "containerPrototype"),
		objects: await alive(page, "Object.prototype"),
	});
	const early = await counted(page.evaluate(() => idling.watch(5)));
	const hour = await counted(page.evaluate(() => idling.watch(55)));
	const night = await counted(page.evaluate(() => idling.sleep(8)));
	const growth = (name: string, late: typeof early): Result => ({
		name: `idle/from five minutes to ${name}`,
		value: `${late.waves - early.waves} more waves; ${late.nodes - early.nodes} more nodes, of ${early.nodes}; ${late.drawn - early.drawn} more display objects; ${late.objects - early.objects} more live objects, of ${early.objects}`,
		failed:
			late.nodes > early.nodes + SLACK.nodes ||
			late.drawn > early.drawn + SLACK.drawn ||
			late.objects > (1 + SLACK.objects) * early.objects,
	});
	return [growth("an hour", hour), growth("a hidden night after it", night)];
}
