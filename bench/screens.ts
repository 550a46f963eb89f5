import type { Director } from "../tests/scenes/page";
import type { Scene } from "../tests/scenes/Scene";
import { SCENES_PAGE } from "../tools/Studio";
import type { Span } from "./meter";
import type { Result, Workbench } from "./run";
import { inside, lengthOf, type Trace, traced } from "./trace";

declare const director: Director;

/** In milliseconds: how long a frame may take while a screen opens, and during a fight. */
export const MAX_FRAME = 50;
/**
 * On an open screen, a frame may take this many times as long as in the town: `standing` is for ordinary scenes, `busy`
 * for those that are marked so.
 */
const MOST = { standing: 2, busy: 5 };
const TOWN: Scene = { gm: ["level 5"], shows: "RoleLh", rest: 4000 };

function costsIn({ spans, tasksIn }: Trace) {
	const longestTask = (span: Span) => Math.max(...tasksIn(span));
	const [stay] = spans("stay");
	const frames = inside(stay, spans("frame"));
	const frame = lengthOf([...frames, ...inside(stay, spans("finger"))]) / frames.length;
	const wholeOpening = lengthOf(inside(spans("second")[0], spans("frame")));
	return { first: longestTask("first"), second: longestTask("second"), wholeOpening, frame };
}

/** Returns a page, and a function that plays a scene in it and returns its costs. */
export async function openMeasuredPage({ browser, open }: Workbench) {
	const page = await open(SCENES_PAGE);
	// A tiny canvas, so that software drawing doesn't delay the frames.
	await page.setViewportSize({ width: 128, height: 72 });
	await page.evaluate(`import("/bench/screensPage.ts")`);
	const measure = async (scene: string | Scene) => {
		const play = () => page.evaluate<boolean>(`stopwatch.play(${JSON.stringify(scene)})`);
		const trace = await traced(browser, page, play);
		return { isBusy: trace.value, ...costsIn(trace) };
	};
	return { page, measure };
}

/** Measures for each scene the longest frame of its first and second opening, and an average frame afterwards. */
export async function* screens(workbench: Workbench): AsyncGenerator<Result> {
	const { page, measure } = await openMeasuredPage(workbench);
	// Take the best of several rounds, because in the first nothing is compiled yet.
	let town = Infinity;
	for (let round = 0; round < 4; round++) town = Math.min(town, (await measure(TOWN)).frame);
	yield { name: "screens/the town at rest", value: `${town.toFixed(2)} ms a frame` };

	for (const scene of await page.evaluate((pattern) => director.scenesLike(pattern), workbench.only || "*")) {
		let { first, second, frame, isBusy } = await measure(scene);
		const most = isBusy ? MOST.busy : MOST.standing;
		// Measure the town and the scene again, because the machine may have become slower since the town was measured.
		if (frame > most * town) [town, frame] = [(await measure(TOWN)).frame, (await measure(scene)).frame];
		const share = `${(frame / town).toFixed(1)} of at most ${most} towns`;
		yield {
			name: `screens/${scene}`,
			value: `opens in ${first.toFixed(0)} ms, again in ${second.toFixed(0)}; ${frame.toFixed(2)} ms a frame, ${share}`,
			failed: Math.max(first, second) > MAX_FRAME || frame > most * town,
		};
	}
}
