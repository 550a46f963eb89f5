// A finger that taps, drags and types at random, between developer commands and cut lines.
import { EditBox, Input, type Node, Stage } from "#engine";
import { headless } from "#engine/headless";
import { panelIds } from "../../assets/Script/configs/PanelDefine";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { pick, seeded } from "../../server/random";
import type { GameDriver } from "../game";
import { brokenTexts, isInReach, middleOf, shownBelow } from "./locate";
import type { Place, Step } from "./Scene";
import { hurry, SceneRun } from "./SceneRun";
import { describeStage, describeStep, take } from "./steps";
import { sceneNamed, sceneNames } from "./table";

const STEPS_A_ROUND = 150;
const STEPS_TOLD = 12;
/** Seconds for which a show may take no touches. */
const LONGEST_SHOW = 30;
/** Most of them are shorter than an answer or a window's entrance. */
const PAUSES = [0, 17, 17, 50, 100, 200, 400, 700];
const NUMBERS = [0, 1, 1, 2, 3, 5, 10, 30, 60, 101, 102, 118];
const TEXTS = ["", " ", "7", "-1", "99999999999", "小锡兵", "<color=#f00>a</b>", "{1}||%s", "😀é\n", "长".repeat(300)];

type Move = [told: string, step: Step];

const takesTaps = (node: Node) => node !== Stage.scene && (node.listensTo("touchend") || node.listensTo("touchstart"));
const nameOf = (node: Node) => `${Panel.getParentPanel(node)?.name}/${node.parent?.name}/${node.name}`;
const plainly = (step: Step): Move => [describeStep(step), step];

/** Each node that answers a tap, with a place at which a finger reaches it. A mask is reached at the stage's edge. */
function targets() {
	const corner = { x: 5, y: Stage.height / 2 };
	return shownBelow(Stage.scene)
		.filter(takesTaps)
		.flatMap((node) => {
			const point = [middleOf(node), corner].find((place) => Input.targetAt(place).isBelow(node));
			return point ? { node, place: [Math.round(point.x), Math.round(point.y)] as Place } : [];
		});
}

function chooseMove(game: GameDriver, reachable: ReturnType<typeof targets>, random: () => number): Move {
	const any = <Item>(choices: readonly Item[]) => pick(choices, random);
	const anywhere = (): Place => [Math.floor(random() * Stage.width), Math.floor(random() * Stage.height)];
	const { node, place } = any(reachable);
	const inputs = shownBelow(Stage.scene).filter((one) => one.getComponent(EditBox) && isInReach(one));
	const command = () => {
		const [name, [usage]] = any(game.server.features.flatMap(({ commands = {} }) => Object.entries(commands)));
		return [name, ...(usage.match(/\S+/g) ?? []).map(() => any(NUMBERS))].join(" ");
	};
	const hold = async () => {
		Input.down({ x: place[0], y: place[1] });
		await game.run(1100);
		Input.up({ x: place[0], y: place[1] });
	};
	const moves: [weight: number, move: () => Move][] = [
		[130, () => [`tap ${nameOf(node)}`, { tap: place }]],
		[15, () => plainly({ tap: anywhere() })],
		[15, () => plainly({ drag: place, to: anywhere(), ms: any([50, 200]) })],
		[4, () => [`hold ${nameOf(node)}`, hold]],
		[inputs.length > 0 ? 30 : 0, () => plainly({ type: any(TEXTS), into: any(inputs).name, submit: random() < 0.5 })],
		[10, () => plainly({ gm: command() })],
		[game.find("MainUIPanel") ? 6 : 0, () => plainly({ open: any(panelIds) })],
		[2, () => ["cut the line", () => game.server.dropAll()]],
		[2, () => ["hide the tab for a minute", () => headless.frame(60_000)]],
		[1, () => ["turn to the other width", () => (Stage.width = Stage.minWidth + Stage.maxWidth - Stage.width)]],
	];
	let lot = random() * moves.reduce((total, [weight]) => total + weight, 0);
	for (const [weight, move] of moves) {
		lot -= weight;
		if (lot < 0) return move();
	}
	return moves[0][1]();
}

async function waitForTargets(game: GameDriver) {
	for (let second = 0; second < LONGEST_SHOW; second++) {
		const reachable = targets();
		if (reachable.length > 0) return reachable;
		await (game.retryDialog?.retry() ?? hurry(1000));
	}
	throw new Error("nothing can be tapped");
}

/** Begins where a scene ends. Gives the report of its first fault. */
async function playRound(seed: number) {
	const random = seeded(seed);
	const scene = pick(sceneNames, random);
	const told = [`scene ${scene}`];
	try {
		Stage.width = Stage.minWidth;
		const run = await SceneRun.prepare(sceneNamed(scene));
		await run.walk();
		while (told.length <= STEPS_A_ROUND && SceneRun.faults.length === 0) {
			const [what, step] = chooseMove(run.game, await waitForTargets(run.game), random);
			const pause = pick(PAUSES, random);
			told.push(`${what}, ${pause} ms`);
			await take(run.game, step);
			await run.game.run(pause);
			// A player may write "{1}".
			if (!told.some((one) => one.includes("{1}"))) SceneRun.faults.push(...brokenTexts());
		}
	} catch (error) {
		SceneRun.faults.push(`${(error as Error).stack}`);
	}
	if (SceneRun.faults.length === 0) return undefined;
	const steps = told.slice(1).slice(-STEPS_TOLD).join("\n  ");
	const heading = `seed ${seed}, ${told[0]}, step ${told.length - 1}`;
	return [heading, SceneRun.faults[0], `last steps:\n  ${steps}`, `stage:\n${describeStage()}`].join("\n");
}

/** Each round has the next seed, so that one can be played again by itself. Gives the number of faulty rounds. */
export async function fuzzFinger(steps: number, seed: number, tell: (report: string) => void) {
	let faulty = 0;
	for (let round = 0; round * STEPS_A_ROUND < steps; round++) {
		const report = await playRound(seed + round);
		if (!report) continue;
		faulty++;
		tell(report);
	}
	return faulty;
}
