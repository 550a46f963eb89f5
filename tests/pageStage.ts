// In a browser, `#stage` is this file; in Node, it is tests/stage.ts. Uses the real canvas, and a clock that only
// `headless` moves.
import { Assets, Engine, openPage, Prefab, Timer, webSource } from "#engine";
import { headless } from "#engine/headless";
import { redraw } from "../assets/Script/core/Changed";
import { kit } from "../assets/Script/ui/kit/kit";

export const canvas = document.getElementById("GameCanvas") as HTMLCanvasElement;
/** Draws the stage as it is now. Frames don't draw it. */
export let draw = () => {};

// Imitate `setImmediate` with messages, because `setTimeout` would wait for 4 ms between two frames.
const { port1, port2 } = new MessageChannel();
const waiting: (() => void)[] = [];
port1.onmessage = () => waiting.shift()?.();
Object.assign(window, { setImmediate: (next: () => void) => port2.postMessage(waiting.push(next)) });

export async function openStage() {
	Assets.timeout = 300_000;
	Timer.forcedFps = 60;
	await openPage(canvas, { loop: false });
	draw = Engine.draw ?? draw;
	Engine.draw = undefined;
	headless.useManualClock();
	Assets.use(await webSource("/res/"));
	Prefab.use(kit);
	Engine.on("update", redraw);
}
