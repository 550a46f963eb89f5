// Runs in the page. Measures the JavaScript time, the draw calls and the rebuilt draw lists of a frame.
import type { BatcherPipe } from "pixi.js";

export interface Cost {
	milliseconds: number;
	draws: number;
	rebuilds: number;
}

export const FRAMES = 900;
export const WARM_UP = 180;
/** In frames. The times of this many frames are added up, so that work which is done only once a second counts, too. */
const SECOND = 60;
export const counts = { draws: 0, rebuilds: 0 };

function counting<Host extends object>(host: Host, name: keyof Host, count: keyof typeof counts) {
	const original = host[name] as (...args: unknown[]) => unknown;
	Reflect.set(host, name, function (this: unknown, ...args: unknown[]) {
		counts[count]++;
		return original.apply(this, args);
	});
}

export type Span = "first" | "second" | "stay" | "frame" | "finger" | "server";

/** Marks each call in a trace. */
export function markCalls<Host extends object>(host: Host, method: keyof Host, span: Span) {
	const original = host[method] as (...values: unknown[]) => unknown;
	Reflect.set(host, method, (...values: unknown[]) => {
		console.timeStamp(span);
		original.apply(host, values);
		console.timeStamp(`/${span}`);
	});
}

export function watchDrawing(batcher?: BatcherPipe) {
	for (const name of ["drawElements", "drawArrays", "drawElementsInstanced", "drawArraysInstanced"] as const)
		counting(WebGL2RenderingContext.prototype, name, "draws");
	if (batcher) counting(batcher, "buildStart", "rebuilds");
}

/** Calls each of these functions once a frame, in changing order. Returns what a frame of each function costs. */
export async function race(contestants: ((frame: number) => void)[]): Promise<Cost[]> {
	const tallies = contestants.map(() => ({ seconds: [] as number[], draws: 0, rebuilds: 0 }));
	for (let frame = 0; frame < FRAMES; frame++) {
		// Give the GPU time to work off its queue.
		if (frame % 10 === 0) await new Promise(requestAnimationFrame);
		for (let turn = 0; turn < contestants.length; turn++) {
			const i = (turn + frame + Math.floor(frame / SECOND)) % contestants.length;
			counts.draws = counts.rebuilds = 0;
			const began = performance.now();
			contestants[i](frame);
			const took = performance.now() - began;
			if (frame < WARM_UP) continue;
			const second = Math.floor((frame - WARM_UP) / SECOND);
			tallies[i].seconds[second] = (tallies[i].seconds[second] ?? 0) + took;
			tallies[i].draws = Math.max(tallies[i].draws, counts.draws);
			tallies[i].rebuilds += counts.rebuilds;
		}
	}
	return tallies.map(({ seconds, draws, rebuilds }) => ({
		milliseconds: seconds.sort((a, b) => a - b)[seconds.length >> 1] / SECOND,
		draws,
		rebuilds: rebuilds / (FRAMES - WARM_UP),
	}));
}
