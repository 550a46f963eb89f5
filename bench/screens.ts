import type { Director } from "../tests/scenes/page";
import type { Scene } from "../tests/scenes/Scene";
import { SCENES_PAGE } from "../tools/Studio";
import type { Result, Workbench } from "./run";
import type { Span } from "./screensPage";

declare const director: Director;

/** Milliseconds of script in one frame of an opening. */
const LONGEST_FRAME = 50;
/** In frames of the standing town. */
const MOST = { standing: 2, busy: 5 };
const TOWN: Scene = { gm: ["level 5"], shows: "RoleLh", rest: 4000 };

interface TraceEvent {
	name: string;
	pid: number;
	tid: number;
	/** The thread's own clock, which stands still while other programs have the processor; in microseconds. */
	tts: number;
	tdur?: number;
	args: { data?: { message?: string } };
}
type Stretch = [from: number, to: number];

const lengthOf = (stretches: Stretch[]) => stretches.reduce((total, [from, to]) => total + to - from, 0) / 1000;
const inside = ([from, to]: Stretch, stretches: Stretch[]) =>
	stretches.filter(([begin]) => begin >= from && begin < to);

/** Milliseconds of the page's thread, without the game server that runs in it. */
function costsIn(events: TraceEvent[]) {
	const marks = events.filter(({ name }) => name === "TimeStamp").sort((a, b) => a.tts - b.tts);
	const timesOf = (message: string) => marks.filter(({ args }) => args.data?.message === message).map(({ tts }) => tts);
	const spans = (span: Span) => {
		const ends = timesOf(`/${span}`);
		return timesOf(span).map((begin, i): Stretch => [begin, ends[i]]);
	};
	const tasks = events
		.filter(({ name, pid, tid }) => name === "RunTask" && pid === marks[0].pid && tid === marks[0].tid)
		.map(({ tts, tdur = 0 }): Stretch => [tts, tts + tdur]);
	const server = spans("server");
	const longestTask = (span: Span) => {
		const lengths = inside(spans(span)[0], tasks).map((task) => lengthOf([task]) - lengthOf(inside(task, server)));
		if (lengths.length === 0) throw new Error("the trace holds no tasks");
		return Math.max(...lengths);
	};
	const [stay] = spans("stay");
	const frames = inside(stay, spans("frame"));
	const frame = lengthOf([...frames, ...inside(stay, spans("finger"))]) / frames.length;
	const wholeOpening = lengthOf(inside(spans("second")[0], spans("frame")));
	return { first: longestTask("first"), second: longestTask("second"), wholeOpening, frame };
}

/** A page, and the function that plays a scene in it and gives its costs. */
export async function openStopwatch({ browser, open }: Workbench) {
	const page = await open(SCENES_PAGE);
	// A tiny canvas, so that software drawing does not hold the frames up.
	await page.setViewportSize({ width: 128, height: 72 });
	await page.evaluate(`import("/bench/screensPage.ts")`);
	const measure = async (scene: string | Scene) => {
		await browser.startTracing(page, { categories: ["devtools.timeline", "disabled-by-default-devtools.timeline"] });
		const isBusy = await page.evaluate<boolean>(`stopwatch.play(${JSON.stringify(scene)})`);
		return { isBusy, ...costsIn(JSON.parse(String(await browser.stopTracing())).traceEvents) };
	};
	return { page, measure };
}

/** Each scene: the longest frame of its first and second opening, and a frame once it stands. */
export async function screens(workbench: Workbench): Promise<Result[]> {
	const { page, measure } = await openStopwatch(workbench);
	// The best of some rounds: in the first, nothing is compiled yet.
	let town = Infinity;
	for (let round = 0; round < 4; round++) town = Math.min(town, (await measure(TOWN)).frame);
	const results: Result[] = [{ name: "screens/the town at rest", value: `${town.toFixed(2)} ms a frame` }];

	for (const scene of await page.evaluate((pattern) => director.scenesLike(pattern), workbench.only || "*")) {
		let { first, second, frame, isBusy } = await measure(scene);
		const most = isBusy ? MOST.busy : MOST.standing;
		// The machine may have become slower since the town was measured.
		if (frame > most * town) [town, frame] = [(await measure(TOWN)).frame, (await measure(scene)).frame];
		const share = `${(frame / town).toFixed(1)} of at most ${most} towns`;
		results.push({
			name: `screens/${scene}`,
			value: `opens in ${first.toFixed(0)} ms, again in ${second.toFixed(0)}; ${frame.toFixed(2)} ms a frame, ${share}`,
			failed: Math.max(first, second) > LONGEST_FRAME || frame > most * town,
		});
	}
	return results;
}
