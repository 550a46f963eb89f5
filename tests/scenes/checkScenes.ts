// Checks all scenes. For those of one feature: npx vitest run scenes.test -t town/
import { expect, test } from "vitest";
import { Stage } from "#engine";
import { ZIndexPanel } from "../../assets/Script/configs/PanelDefine";
import { Global } from "../../assets/Script/Global";
import { kindOf } from "../../assets/Script/net/requestKinds";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { withoutRepeatedValues } from "../changing";
import type { GameDriver } from "../game";
import { layoutFlaws } from "../prefabs/flaws";
import { SMALL, sizeOnPhone, textsInSight } from "../prefabs/phone";
import { sendOnlyAnswers } from "../sendOnlyAnswers";
import { aliveBesideTown, leftOver } from "./leftOver";
import { brokenTexts, shownBelow, textOf } from "./locate";
import type { Scene } from "./Scene";
import { fastForward, panelsOverTown, REST, SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed, sceneNames, withoutIntermediate } from "./table";

/** In milliseconds. Long frames, as on a slow phone, make the tests faster. */
const FRAME = 50;
/**
 * How many consecutive scenes go into the same share. Often one continues another, so that they can be checked in one
 * run.
 */
const BLOCK = 12;

/** The result of checking a scene. `open` contains the names of panels. */
interface Look {
	problems: string[];
	open: string[];
}

/** The results of the scenes that were checked on the way to others. */
const passed = new Map<string, Look>();
/** The panels for which a lost connection has been tested. */
const cut = new Set<string>();

const MAX_SMALL_TEXTS = 0.04;
/** In CSS pixels: the heights that the texts of this share's scenes have on a phone. */
const sizes: number[] = [];

const openPanels = () => Panel.shown.map(({ name }) => name);

async function flawsOnStage(game: GameDriver, { allows }: Scene) {
	const flaws = brokenTexts();
	if (Global.loadingLayer.getChildByName("tap spinner")) flaws.push("a tap goes on waiting for an answer");
	for (const width of [Stage.maxWidth, Stage.minWidth]) {
		Stage.width = width;
		await game.run(50);
		const panels = panelsOverTown().length > 0 ? panelsOverTown() : Panel.shown;
		flaws.push(...panels.flatMap(layoutFlaws));
	}
	sizes.push(...textsInSight(Stage.scene).map(sizeOnPhone));
	return flaws.filter((flaw) => !allows?.test(flaw));
}

/**
 * Returns a step that checks a scene on the way to another one. It skips scenes with `rest`, `leave` or `resumes`,
 * which are checked alone.
 */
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

/** Returns the texts of the screens above the town, except those on `mapLayer`. */
const textsOverTown = () =>
	panelsOverTown()
		.filter(({ zIndexPanel }) => zIndexPanel !== ZIndexPanel.mapLayer)
		.flatMap(shownBelow)
		.flatMap((node) => textOf(node) || []);

/**
 * Plays the scene with `sendOnlyAnswers`, so that the screens must refetch their data after an action. Returns a fault
 * if any of `texts` is missing then, apart from times and tips.
 */
async function playWithOnlyAnswers(scene: Scene, texts: string[]) {
	const run = await prepare(scene, Stage.minWidth);
	sendOnlyAnswers(run.game);
	await run.walk();
	await run.arrive();
	const shown = textsOverTown();
	const others = texts.filter((text) => !shown.includes(text) && !/\d:\d|贴士|\d[天时分秒]/.test(text));
	return others.length > 0 ? [`missing if the server only answers: ${others.join(" | ")}`] : [];
}

/** Plays the scene with `withoutRepeatedValues`, and closes its screens. */
async function playAndClose(scene: Scene): Promise<Look> {
	const run = await prepare({ replaceMessages: withoutRepeatedValues, ...scene }, Stage.minWidth);
	const before = aliveBesideTown();
	const { length } = run.game.sent;
	await run.walk();
	await run.arrive();
	const open = run.beginsInTown ? openPanels() : [];
	const texts = textsOverTown();
	const hasAction = run.game.sent.slice(length).some(({ name, values }) => kindOf(name, values) === "action");
	const flaws = await flawsOnStage(run.game, scene);
	if (hasAction) await run.game.run(REST);
	const lasting = textsOverTown().filter((text) => texts.includes(text));
	if (run.beginsInTown) await walk(run.game, scene.leave ? [300, ...scene.leave] : []);
	const left = run.beginsInTown ? await leftOver(before) : [];
	const problems = [...flaws, ...left.map((what) => `closing leaves ${what}`)];
	if (hasAction && problems.length + SceneRun.faults.length === 0)
		problems.push(...(await playWithOnlyAnswers(scene, lasting)));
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

/**
 * Returns the problems of a scene. If there are none so far, also tests a lost connection: in scenes that resume, and
 * in scenes with a panel for which this hasn't been tested yet.
 */
export async function problemsOf(scene: Scene, seen?: Look) {
	const failed = (error: Error) => [error.message];
	const { open, problems } =
		seen ?? (await playAndClose(scene).catch((error) => ({ open: [], problems: failed(error) })));
	if (!seen) problems.push(...SceneRun.faults);
	if (problems.length === 0 && (scene.resumes || !open.every((name) => cut.has(name))))
		problems.push(...(await playAndCutLine(scene).catch(failed)), ...SceneRun.faults);
	return problems;
}

/**
 * Checks one share of the scenes. The first share has the number 1. Each has its own test file, so that they can run at
 * the same time.
 */
export function checkShare(share: number) {
	const shares = Number(process.env.SCENE_SHARES);
	const names = sceneNames.filter((_, at) => (Math.floor(at / BLOCK) % shares) + 1 === share);
	const ends = withoutIntermediate(names);
	for (const name of [...ends, ...names.filter((name) => !ends.includes(name))])
		test(name, async () => expect(await problemsOf(sceneNamed(name, lookAround), passed.get(name))).toEqual([]));
	test("few texts are small on a phone", () =>
		expect(sizes.filter((size) => size < SMALL).length).toBeLessThanOrEqual(MAX_SMALL_TEXTS * sizes.length));
}
