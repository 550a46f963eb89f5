import { Engine, Faults, Input, Timer } from "#engine";
import { headless } from "#engine/headless";
import { Global } from "../../assets/Script/Global";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { ScreenStack } from "../../assets/Script/ui/component/ScreenStack";
import { RoleLvUpData } from "../../assets/Script/ui/guide/RoleLvUpData";
import { TestWorld } from "../../server/testing/TestWorld";
import { type GameDriver, startGame } from "../game";
import { locate } from "./locate";
import type { Scene } from "./Scene";
import { describeStage, take, walk } from "./steps";
import { watchUnconfirmedCosts } from "./watchUnconfirmedCosts";

export const REST = 1500;
const LONG_FRAME = 250;
/** In milliseconds: for at least this time, pop-ups are closed before the scene's first step. */
const SETTLING = 2000;
const MAX_TOASTS = 60_000;
const TOWN = ["MainUIPanel", "DaohangPanel"];

const settingsAtStart = Object.entries(Global).filter(([key]) => /^(GLOBAL_|serverData|isTishen|playSpeed)/.test(key));

let current: SceneRun | undefined;
let newWorld: Map<string, string> | undefined;
const used: Panel[] = [];

export const panelsOverTown = () => Panel.shown.filter(({ name }) => !TOWN.includes(name));

/** Lets time pass in long frames, which takes less computing. */
export async function fastForward(milliseconds: number) {
	for (let passed = 0; passed < milliseconds; passed += LONG_FRAME) {
		headless.frame(LONG_FRAME);
		await headless.run(0);
	}
}

function watchPage() {
	Faults.report = (error) => SceneRun.faults.push(error instanceof Error ? `${error.stack}` : `${error}`);
	console.error = console.warn = (...parts) => parts.forEach(Faults.report);
	let second = 0;
	Engine.on("update", () => {
		if (Math.floor(Timer.now() / 1000) === second) return;
		second = Math.floor(Timer.now() / 1000);
		current?.game?.server.tick();
	});
	ScreenStack.changed.watch(() => {
		for (const panel of panelsOverTown())
			if (panel.name !== "LoadingPanelNode" && !used.includes(panel)) used.push(panel);
	});
}

/**
 * Plays a scene once, in a new world. The random numbers are the same each time, and the time starts on a Monday noon.
 */
export class SceneRun {
	/** The faults since the current scene started, such as errors, warnings and lines of the server's log. */
	static readonly faults: string[] = [];

	game!: GameDriver;
	beginsInTown = false;

	private constructor(readonly scene: Scene) {}

	/** Starts the game for a scene. If it begins in the town, also runs the scene's developer commands. */
	static async prepare(scene: Scene, keepsScreens = false) {
		// Destroy the screens of earlier scenes, because they remember their tab and scroll position.
		for (const panel of keepsScreens ? [] : used.splice(0)) panel.destroy();
		if (!current) watchPage();
		const run = new SceneRun(scene);
		current = run;
		SceneRun.faults.length = 0;
		await run.#start();
		if (run.beginsInTown) await run.#prepareRole();
		return run;
	}

	/** Takes the scene's steps. */
	walk() {
		return walk(this.game, this.scene.way ?? []);
	}

	/** Waits until all of `shows` is visible, and then for the time of `rest`. */
	async arrive() {
		const { shows, rest = REST } = this.scene;
		const paths = [shows].flat();
		await walk(this.game, [...paths.map((until) => ({ until, within: 10_000 })), rest]);
		const gone = paths.filter((path) => locate(path).length === 0);
		if (gone.length > 0) throw new Error(`"${gone}" has left within ${rest} ms\n${describeStage()}`);
	}

	async #start() {
		const { address = "account=小锡兵", settings, server, replaceMessages, frame } = this.scene;
		Input.cancel();
		Input.hover(undefined);
		Object.assign(Global, Object.fromEntries(settingsAtStart));
		newWorld ??= new TestWorld().saved;
		const saved = new Map(newWorld);
		this.game = await startGame({
			address,
			settings,
			replaceMessages,
			frame,
			server: {
				storage: { loadAll: () => saved, save() {} },
				log: (line) => SceneRun.faults.push(`server: ${line}`),
				...server,
			},
		});
		watchUnconfirmedCosts(this.game, (fault) => SceneRun.faults.push(fault));
		this.beginsInTown = !!this.game.find("MainUIPanel") && !this.game.find("CreateRolePanel");
	}

	async #prepareRole() {
		const { game } = this;
		for (const gm of this.scene.gm ?? []) {
			const toastCount = game.received.toasts.length;
			await take(game, { gm });
			await fastForward(LONG_FRAME);
			const [refusal] = game.received.toasts.slice(toastCount);
			if (refusal) throw new Error(`"${gm}": ${refusal}`);
		}
		RoleLvUpData.take();
		for (let passed = 0; passed < SETTLING || (game.find("toasts") && passed < MAX_TOASTS); passed += LONG_FRAME) {
			game.dropPopups();
			for (const panel of panelsOverTown()) panel.dismiss();
			await fastForward(LONG_FRAME);
		}
	}
}
