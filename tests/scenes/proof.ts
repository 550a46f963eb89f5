// What every scene must hold. One feature's: npx vitest run scenes.test -t town/
import { expect, test } from "vitest";
import { Stage } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { layoutFlaws } from "../prefabs/flaws";
import { brokenTexts } from "./locate";
import type { Scene } from "./Scene";
import { hurry, panelsOverTown, SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed, sceneNames } from "./table";

/** Seconds in which what has been left must end by itself, as a battle does that goes on unseen. */
const LONGEST_ENDING = 240;

/** The census without the town, which changes with what the player has done. */
function aliveBesideTown() {
	const town = Panel.shown.filter((panel) => !panelsOverTown().includes(panel));
	const shown = town.filter((panel) => panel.active);
	for (const panel of shown) panel.active = false;
	headless.frame(0);
	const alive = headless.census();
	for (const node of town.flatMap((panel) => [...panel.walk()])) {
		alive.nodes--;
		alive.listeners -= node.listenerCount;
	}
	for (const panel of shown) panel.active = true;
	return alive;
}

async function flawsOnStage({ game, scene }: SceneRun) {
	const flaws = brokenTexts();
	for (const width of [Stage.minWidth, Stage.maxWidth]) {
		Stage.width = width;
		await game.run(50);
		const panels = panelsOverTown().length > 0 ? panelsOverTown() : Panel.shown;
		flaws.push(...panels.flatMap(layoutFlaws));
	}
	return flaws.filter((flaw) => !scene.allows?.test(flaw));
}

/** What closing leaves behind. */
async function leftOver({ game, scene }: SceneRun, before: Record<string, number>) {
	await walk(game, scene.leave ?? []);
	for (let second = 0; ; second++) {
		for (const panel of panelsOverTown().reverse()) panel.close();
		if (second > 0) PanelManager.open(1001);
		await hurry(1000);
		const grown = Object.entries(aliveBesideTown()).filter(([kind, count]) => count > before[kind]);
		const left = grown.map(([kind, count]) => `${count - before[kind]} more ${kind}`);
		if (left.length === 0 || second === LONGEST_ENDING) return [...panelsOverTown().map(({ name }) => name), ...left];
	}
}

function prepare(scene: Scene, width: number) {
	Stage.width = width;
	return SceneRun.prepare(scene);
}

async function playAndClose(scene: Scene) {
	const run = await prepare(scene, Stage.minWidth);
	const before = aliveBesideTown();
	await run.walk();
	await run.arrive();
	const flaws = await flawsOnStage(run);
	const left = run.beginsInTown ? await leftOver(run, before) : [];
	return [...flaws, ...left.map((what) => `closing leaves ${what}`)];
}

async function playAndCutLine(scene: Scene) {
	const run = await prepare(scene, Stage.maxWidth);
	const { game } = run;
	await run.walk();
	await run.arrive();
	if (!run.beginsInTown) return [];
	const open = panelsOverTown();
	await game.dropLine();
	await walk(game, ["重新连接", { gone: "DisconnectPanel", within: 3000 }]);
	await hurry(3000);
	if (scene.resumes) return game.find("LoadingPanelNode") ? ["a cut line ends in the loading screen"] : [];
	const missing = ["MainUIPanel", "DaohangPanel/btn1"].filter((path) => !game.find(path));
	const left = panelsOverTown().filter((panel) => open.includes(panel) || panel.name === "LoadingPanelNode");
	return [...missing.map((path) => `a cut line loses ${path}`), ...left.map(({ name }) => `a cut line leaves ${name}`)];
}

export async function problemsOf(scene: Scene) {
	const problems: string[] = [];
	for (const play of [playAndClose, playAndCutLine]) {
		problems.push(...(await play(scene).catch((error) => [error.message])), ...SceneRun.faults);
		if (problems.length > 0) break;
	}
	return problems;
}

/** The scenes are dealt out to several files, which run side by side. */
export function proveShare(share: number) {
	const shares = Number(process.env.SCENE_SHARES);
	for (const name of sceneNames.filter((_, at) => (at % shares) + 1 === share))
		test(name, async () => expect(await problemsOf(sceneNamed(name))).toEqual([]));
}
