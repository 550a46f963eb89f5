// Loaded into the page of the scenes: plays one with every frame drawn, and times its script.
import { Assets, Engine } from "#engine";
import { headless } from "#engine/headless";
import type { GameDriver } from "../tests/game";
import { draw } from "../tests/pageStage";
import type { Scene, Step } from "../tests/scenes/Scene";
import { SceneRun } from "../tests/scenes/SceneRun";
import { walk } from "../tests/scenes/steps";
import { sceneNamed } from "../tests/scenes/table";

const FRAME = 1000 / 60;
/** A turn of the event loop that takes longer has run some script. */
const IDLE_TURN = 0.3;
const STAY = 3000;
/** Frames are added up by the half second, so that what happens now and then counts. */
const BATCH = 30;

const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);

/** The script time of each frame, and of each piece of work between two, without the server's. */
async function timed(game: GameDriver, play: () => Promise<unknown>) {
	const times: number[] = [];
	const { server } = game;
	const { receive } = server;
	draw();
	let last = performance.now();
	const lap = () => {
		const before = last;
		last = performance.now();
		return last - before;
	};
	server.receive = (...values) => {
		const began = performance.now();
		receive.apply(server, values);
		last += performance.now() - began;
	};
	const turn = async () => {
		await new Promise((next) => setImmediate(next));
		const took = lap();
		return took > IDLE_TURN ? took : 0;
	};
	game.run = async (milliseconds = 600) => {
		for (let passed = 0; passed < milliseconds; passed += FRAME) {
			let took = lap() + (await turn());
			while (Assets.busy) {
				if (took > 0) times.push(took);
				took = await turn();
			}
			headless.frame();
			times.push(took + lap());
			// Without a breath the GPU's queue piles up.
			if (times.length % 10 === 0 && !Assets.busy) await new Promise(requestAnimationFrame).then(lap);
		}
	};
	Engine.draw = draw;
	try {
		await play();
	} finally {
		Engine.draw = undefined;
		Reflect.deleteProperty(game, "run");
		Reflect.deleteProperty(server, "receive");
	}
	return times;
}

/** From the scene's last act to its picture. */
async function opening(scene: Scene, keepsScreens: boolean) {
	const { way = [] } = scene;
	const isWait = (step: Step) => typeof step === "number" || (typeof step === "object" && "until" in step);
	const lastAct = Math.max(
		0,
		way.findLastIndex((step) => !isWait(step)),
	);
	const run = await SceneRun.prepare(scene, keepsScreens);
	await walk(run.game, [...way.slice(0, lastAct), ...(typeof way[lastAct - 1] === "number" ? [] : [600])]);
	const times = await timed(run.game, () => walk(run.game, way.slice(lastAct)).then(() => run.arrive()));
	return { run, longest: Math.max(...times) };
}

async function frameOf({ game, scene: { busy } }: SceneRun) {
	const moves = Array.isArray(busy) ? [...busy, ...busy, ...busy].flatMap((step) => [step, 200]) : [STAY];
	const times = await timed(game, () => walk(game, moves));
	const batches = Array.from({ length: Math.floor(times.length / BATCH) }, (_, i) =>
		sum(times.slice(i * BATCH, (i + 1) * BATCH)),
	);
	return batches.sort((a, b) => a - b)[batches.length >> 1] / BATCH;
}

const stopwatch = {
	/** The town of a role with a portrait, left alone. */
	async yardstick() {
		const run = await SceneRun.prepare({ gm: ["level 5"], shows: "RoleLh", rest: 5000 });
		await timed(run.game, () => run.arrive());
		return frameOf(run);
	},

	async measure(name: string) {
		const scene = sceneNamed(name);
		const first = await opening(scene, false);
		const second = await opening(scene, true);
		return { first: first.longest, second: second.longest, frame: await frameOf(second.run), isBusy: !!scene.busy };
	},
};

export type Stopwatch = typeof stopwatch;
Object.assign(window, { stopwatch });
