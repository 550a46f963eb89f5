// Imported into the page of the test scenes. Stays on the idle stage.
import { Container } from "pixi.js";
import { Timer } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { draw } from "../tests/pageStage";
import { fastForward, SceneRun } from "../tests/scenes/SceneRun";
import { sceneNamed } from "../tests/scenes/table";

const MINUTE = 60_000;
const STEP = 250;
let run: SceneRun;
let ahead = 0;

/**
 * The server's time. It stands still during `sleep`: the server runs in the page, so the objects that it creates
 * overnight would be counted, too.
 */
const now = () => Math.floor((Timer.now() - ahead) / 1000);

function fight() {
	const field = PanelManager.peek("guajiMapPanel")?.field;
	if (!field) throw new Error("the idle stage has closed");
	return field.fight;
}

/**
 * Waits until the next wave begins. The drops of the previous wave have been collected by then, so counts can be
 * compared.
 */
async function untilNextWave() {
	const { waves } = fight();
	for (let passed = 0; fight().waves === waves; passed += STEP) {
		if (passed > MINUTE) throw new Error("no wave comes");
		await fastForward(STEP);
	}
	draw();
	run.game.clearTraffic();
	if (SceneRun.faults.length > 0) throw new Error(SceneRun.faults.join("\n"));
	return { waves: fight().waves, nodes: headless.liveObjects().nodes };
}

const idling = {
	async begin() {
		ahead = Timer.now() - MONDAY_NOON * 1000;
		run = await SceneRun.prepare({ ...sceneNamed("idle/veteran"), server: { now } });
		await run.walk();
	},

	async watch(minutes: number) {
		for (let minute = 0; minute < minutes; minute++) await fastForward(MINUTE).then(draw);
		return untilNextWave();
	},

	/** Plays hours in a hidden tab: it has no frames, so the first one afterwards lasts for the whole time. */
	async sleep(hours: number) {
		const night = hours * 60 * MINUTE;
		ahead += night;
		headless.frame(night);
		await headless.run(0);
		return untilNextWave();
	},
};

export type Idling = typeof idling;
Object.assign(window, { idling, containerPrototype: Container.prototype });
