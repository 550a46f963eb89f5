// What every scene must hold. One feature's: npx vitest run scenes.test -t town/
import { expect, test } from "vitest";
import { Stage } from "#engine";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { layoutFlaws } from "../prefabs/flaws";
import { aliveBesideTown, leftOver } from "./leftOver";
import { brokenTexts } from "./locate";
import type { Scene } from "./Scene";
import { hurry, panelsOverTown, SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed, sceneNames } from "./table";

/** A slow phone's: most of a scene's time is waiting, and what must hold holds at any pace. */
const FRAME = 50;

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

function prepare(scene: Scene, width: number) {
	Stage.width = width;
	return SceneRun.prepare({ frame: FRAME, ...scene });
}

async function playAndClose(scene: Scene) {
	const run = await prepare(scene, Stage.minWidth);
	const before = aliveBesideTown();
	await run.walk();
	await run.arrive();
	const flaws = await flawsOnStage(run);
	if (run.beginsInTown) await walk(run.game, scene.leave ?? []);
	const left = run.beginsInTown ? await leftOver(before) : [];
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
