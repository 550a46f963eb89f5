// Imported into the page of the test scenes. Plays them with every frame drawn, and marks in a trace what is to be
// measured.
import { Engine, FrameBudget, Input } from "#engine";
import { headless } from "#engine/headless";
import { draw } from "../tests/pageStage";
import type { Scene, Step } from "../tests/scenes/Scene";
import { SceneRun } from "../tests/scenes/SceneRun";
import { walk } from "../tests/scenes/steps";
import { sceneNamed } from "../tests/scenes/table";
import { markCalls, type Span } from "./meter";

const FRAME = 1000 / 60;
const STAY = 2000;
/** In milliseconds, before the last action. After a shorter pause, the game may ignore a tap on a new screen. */
const PAUSE = 800;

markCalls(Engine, "step", "frame");
markCalls(Input, "move", "finger");

/** Gives the GPU time to work off its queue. */
const letGpuCatchUp = () => new Promise(requestAnimationFrame);

export async function playWithDrawing({ game }: SceneRun, span: Span, play: () => Promise<unknown>) {
	let frames = 0;
	game.run = async (milliseconds = 600) => {
		for (let passed = 0; passed < milliseconds; passed += FRAME) {
			await headless.run(FRAME - 0.01);
			if (++frames % 10 === 0) await letGpuCatchUp();
		}
	};
	Engine.draw = draw;
	draw();
	await letGpuCatchUp();
	// Limit the work of each frame, as in the game's own loop.
	FrameBudget.enabled = true;
	console.timeStamp(span);
	await new Promise((next) => setImmediate(next));
	await play();
	console.timeStamp(`/${span}`);
	FrameBudget.enabled = false;
	Engine.draw = undefined;
	await letGpuCatchUp();
}

/** Plays a scene to its end. In the trace, marks only the part from the scene's last action on. */
async function open(scene: Scene, span: "first" | "second") {
	const { way = [] } = scene;
	const isWait = (step: Step) => typeof step === "number" || (typeof step === "object" && "until" in step);
	const lastAct = Math.max(
		0,
		way.findLastIndex((step) => !isWait(step)),
	);
	const run = await SceneRun.prepare(scene, span === "second");
	markCalls(run.game.server, "receive", "server");
	await walk(run.game, [...way.slice(0, lastAct), ...(typeof way[lastAct - 1] === "number" ? [] : [PAUSE])]);
	await playWithDrawing(run, span, () => walk(run.game, way.slice(lastAct)).then(() => run.arrive()));
	return run;
}

const stopwatch = {
	/** Opens a scene twice, then plays on in the open screen. Returns whether the scene is marked as `busy`. */
	async play(which: string | Scene) {
		const scene = typeof which === "string" ? sceneNamed(which) : which;
		await open(scene, "first");
		const run = await open(scene, "second");
		const { busy } = scene;
		const moves = Array.isArray(busy) ? [...busy, ...busy].flatMap((step) => [step, 200]) : [STAY];
		await playWithDrawing(run, "stay", () => walk(run.game, moves));
		return !!busy;
	},
};

Object.assign(window, { stopwatch });
