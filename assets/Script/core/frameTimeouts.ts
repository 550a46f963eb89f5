import { realTime, TimerLite } from "#engine/time";
import { Ticker } from "./ticker/Ticker";

/** Makes `setTimeout` without a delay run in the next frame, together with the game's own timers. */
export function installFrameTimeouts() {
	Object.assign(globalThis, {
		setTimeout: (fn: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
			delay ? realTime.setTimeout(fn, delay, ...args) : Ticker.timer.frameOnce(0, null, fn, args, false),
		clearTimeout: (handle?: number | TimerLite) =>
			handle instanceof TimerLite ? handle.stop() : realTime.clearTimeout(handle),
	});
}
