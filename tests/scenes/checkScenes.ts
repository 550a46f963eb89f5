// What every scene must hold. One feature's: npx vitest run scenes.test -t town/
import { expect, test } from "vitest";
import { Stage } from "#engine";
import { ZIndexPanel } from "../../assets/Script/configs/PanelDefine";
import { Global } from "../../assets/Script/Global";
import { kindOf } from "../../assets/Script/net/requestKinds";
import { Panel } from "../../assets/Script/ui/component/Panel";
import type { GameDriver } from "../game";
import { layoutFlaws } from "../prefabs/flaws";
import { SMALL, sizeOnPhone, textsInSight } from "../prefabs/phone";
import { sendOnlyAnswers } from "../sendOnlyAnswers";
import { aliveBesideTown, leftOver } from "./leftOver";
import { brokenTexts, shownBelow, textOf } from "./locate";
import type { Scene } from "./Scene";
import { fastForward, panelsOverTown, REST, SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed, sceneNames, withoutWaystations } from "./table";

/** A slow phone's: most of a scene's time is waiting, and what must hold holds at any pace. */
const FRAME = 50;
/** Neighbours share panels and ways, and so do not play them twice. */
const BLOCK = 12;

/** What a scene has shown, and the panels that stood open. */
interface Look {
	problems: string[];
	open: string[];
}

/** The scenes of this share that others have gone on from: they need not be played for themselves. */
const passed = new Map<string, Look>();
/** The panels that a cut line has closed. */
const cut = new Set<string>();

const MAX_SMALL_TEXTS = 0.04;
/** The sizes of all texts that the scenes of this share have shown, on a phone. */
const sizes: number[] = [];

const openPanels = () => Panel.shown.map(({ name }) => name);

async function flawsOnStage(game: GameDriver, { allows }: Scene) {
	const flaws = brokenTexts();
	if (Global.loadingLayer.getChildByName("under way")) flaws.push("a tap goes on waiting for an answer");
	for (const width of [Stage.maxWidth, Stage.minWidth]) {
		Stage.width = width;
		await game.run(50);
		const panels = panelsOverTown().length > 0 ? panelsOverTown() : Panel.shown;
		flaws.push(...panels.flatMap(layoutFlaws));
	}
	sizes.push(...textsInSight(Stage.scene).map(sizeOnPhone));
	return flaws.filter((flaw) => !allows?.test(flaw));
}

/** Looks at a scene on the way to another, unless it has to be caught at its moment. */
const lookAround = (station: string) => async (game: GameDriver) => {
	const { rest, leave, resumes, ...scene } = sceneNamed(station);
	if (passed.has(station) || rest !== undefined || leave || resumes) return;
	await game.run(REST);
	const look = { open: openPanels(), problems: await flawsOnStage(game, scene) };
	if (SceneRun.faults.length === 0) passed.set(station, look);
};

function prepare(scene: Scene, width: number) {
	Stage.width = width;
	return SceneRun.prepare({ frame: FRAME, ...scene });
}

/** Without those of a fight, which fly. */
const textsOverTown = () =>
	panelsOverTown()
		.filter(({ zIndexPanel }) => zIndexPanel !== ZIndexPanel.mapLayer)
		.flatMap(shownBelow)
		.flatMap((node) => textOf(node) || []);

/** Where the player does something, a server that only says what it must has to lead to the same texts. */
async function playFrugally(scene: Scene, texts: string[]) {
	const run = await prepare(scene, Stage.minWidth);
	sendOnlyAnswers(run.game);
	await run.walk();
	await run.arrive();
	const shown = textsOverTown();
	const others = texts.filter((text) => !shown.includes(text) && !/\d:\d|贴士|\d[天时分秒]/.test(text));
	return others.length > 0 ? [`a frugal server leaves out ${others.join(" | ")}`] : [];
}

async function playAndClose(scene: Scene): Promise<Look> {
	const run = await prepare(scene, Stage.minWidth);
	const before = aliveBesideTown();
	const { length } = run.game.sent;
	await run.walk();
	await run.arrive();
	const open = run.beginsInTown ? openPanels() : [];
	const texts = textsOverTown();
	const hasDeed = run.game.sent.slice(length).some(({ name, values }) => kindOf(name, values) === "action");
	const flaws = await flawsOnStage(run.game, scene);
	if (hasDeed) await run.game.run(REST);
	const lasting = textsOverTown().filter((text) => texts.includes(text));
	if (run.beginsInTown) await walk(run.game, scene.leave ? [300, ...scene.leave] : []);
	const left = run.beginsInTown ? await leftOver(before) : [];
	const problems = [...flaws, ...left.map((what) => `closing leaves ${what}`)];
	if (hasDeed && problems.length + SceneRun.faults.length === 0) problems.push(...(await playFrugally(scene, lasting)));
	return { open, problems };
}

async function playAndCutLine(scene: Scene) {
	const run = await prepare(scene, Stage.maxWidth);
	const { game } = run;
	await run.walk();
	await run.arrive();
	if (!run.beginsInTown) return [];
	const open = panelsOverTown();
	for (const name of openPanels()) cut.add(name);
	await game.dropConnection();
	await walk(game, ["重新连接", { gone: "DisconnectPanel", within: 3000 }]);
	await fastForward(3000);
	if (scene.resumes) return game.find("LoadingPanelNode") ? ["a cut line ends in the loading screen"] : [];
	const missing = ["MainUIPanel", "DaohangPanel/btn1"].filter((path) => !game.find(path));
	const left = panelsOverTown().filter((panel) => open.includes(panel) || panel.name === "LoadingPanelNode");
	return [...missing.map((path) => `a cut line loses ${path}`), ...left.map(({ name }) => `a cut line leaves ${name}`)];
}

/** A line is cut once for each panel, and where the game resumes. */
export async function problemsOf(scene: Scene, seen?: Look) {
	const failed = (error: Error) => [error.message];
	const { open, problems } =
		seen ?? (await playAndClose(scene).catch((error) => ({ open: [], problems: failed(error) })));
	if (!seen) problems.push(...SceneRun.faults);
	if (problems.length === 0 && (scene.resumes || !open.every((name) => cut.has(name))))
		problems.push(...(await playAndCutLine(scene).catch(failed)), ...SceneRun.faults);
	return problems;
}

/** The scenes are dealt out to several files, which run side by side. */
export function checkShare(share: number) {
	const shares = Number(process.env.SCENE_SHARES);
	const names = sceneNames.filter((_, at) => (Math.floor(at / BLOCK) % shares) + 1 === share);
	const ends = withoutWaystations(names);
	for (const name of [...ends, ...names.filter((name) => !ends.includes(name))])
		test(name, async () => expect(await problemsOf(sceneNamed(name, lookAround), passed.get(name))).toEqual([]));
	test("few texts are small on a phone", () =>
		expect(sizes.filter((size) => size < SMALL).length).toBeLessThanOrEqual(MAX_SMALL_TEXTS * sizes.length));
}
