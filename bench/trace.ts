// Measures how long the page's thread works between the marks that the page sets.
import type { Browser, Page } from "playwright-core";
import type { Span } from "./meter";

interface TraceEvent {
	name: string;
	pid: number;
	tid: number;
	/** The thread's own clock in microseconds. It stands still while other programs use the processor. */
	tts: number;
	tdur?: number;
	args: { data?: { message?: string } };
}
type Stretch = [from: number, to: number];

export const lengthOf = (stretches: Stretch[]) => stretches.reduce((total, [from, to]) => total + to - from, 0) / 1000;
export const inside = ([from, to]: Stretch, stretches: Stretch[]) =>
	stretches.filter(([begin]) => begin >= from && begin < to);

export async function traced<Value>(browser: Browser, page: Page, play: () => Promise<Value>) {
	await browser.startTracing(page, { categories: ["devtools.timeline", "disabled-by-default-devtools.timeline"] });
	const value = await play();
	const events: TraceEvent[] = JSON.parse(String(await browser.stopTracing())).traceEvents;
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
	/** Returns the milliseconds of each task that begins in the span, without the work of the game server in the page. */
	const tasksIn = (span: Span) => {
		const lengths = inside(spans(span)[0], tasks).map((task) => lengthOf([task]) - lengthOf(inside(task, server)));
		if (lengths.length === 0) throw new Error("the trace holds no tasks");
		return lengths;
	};
	return { value, spans, tasks, tasksIn };
}

export type Trace = Awaited<ReturnType<typeof traced>>;
