// Taps, drags and types at random, mixed with developer commands and lost connections.
import { EditBox, Input, type Node, type Point, Stage } from "#engine";
import { headless } from "#engine/headless";
import { panelIds } from "../../assets/Script/configs/PanelDefine";
import { StringUtils } from "../../assets/Script/core/StringUtils";
import { GameWorld } from "../../assets/Script/GameWorld";
import { Msg } from "../../assets/Script/net/Msg";
import { DisconetCode } from "../../assets/Script/net/wire/protocol";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { WeakGuideCom } from "../../assets/Script/ui/guide/WeakGuideCom";
import { pick, seeded } from "../../server/random";
import type { GameDriver } from "../game";
import { aliveBesideTown, leftOver } from "./leftOver";
import { brokenTexts, isInReach, middleOf, shownBelow } from "./locate";
import type { Place, Scene, Step } from "./Scene";
import { fastForward, SceneRun } from "./SceneRun";
import { describeStage, describeStep, take } from "./steps";
import { sceneNamed, sceneNames } from "./table";

const STEPS_A_ROUND = 400;
const STEPS_TOLD = 12;
const ROUNDS_TOLD = 5;
/** In seconds: for this time, there may be nothing to tap, because an animation ignores touches. */
const MAX_SHOW = 30;
/** In milliseconds: the pauses after the steps, which are chosen at random. */
const PAUSES = [0, 17, 17, 50, 100, 250, 500, 750];
/**
 * In milliseconds: the delays of requests, which are chosen at random. They are shorter than the time between two
 * heartbeats. Otherwise a request would always be pending.
 */
const DELAYS = [200, 1000, 2900];
/** By how many hours the clock may jump. Most scenes start at noon, and twelve hours later it is midnight. */
const HOURS = [1, 12, 12];
const NUMBERS = [0, 1, 1, 2, 3, 5, 10, 30, 60, 101, 102, 118];
const TEXTS = ["", " ", "7", "-1", "99999999999", "小锡兵", "<color=#f00>a</b>", "{1}||%s", "😀é\n", "长".repeat(300)];

const GUIDES = ["guidePanel", "WeakGuidePanel"];
const FIRST_STEPS: Step[] = [
	"同意",
	"btnStart",
	{ until: "BattleMap" },
	3000,
	"跳过",
	{ until: "CreateRolePanel" },
	{ type: "小锡兵", into: "roleName" },
	"btnCreate",
	{ until: "guidePanel" },
];
const RICHES = ["level 100", "vip 12", "unlock", "heroes 100", "looks", "gold 999999999", "diamonds 9999999"];
/**
 * Starts of a round that aren't scenes: with a new player on the way to the guide, with a new role, or with a rich one.
 */
const BEGINNINGS: ((random: () => number) => [string, Scene])[] = [
	(random) => {
		const steps = Math.floor(random() * (FIRST_STEPS.length + 1));
		return [`${steps} steps from the bare address`, { address: "", way: FIRST_STEPS.slice(0, steps), shows: [] }];
	},
	() => ["a new role", { shows: [] }],
	() => ["a rich role", { gm: RICHES, shows: [] }],
];

type Move = [description: string, step: Step];
type Target = { node: Node; place: Place };

// Replace the function that copies a text, because Node has no clipboard.
StringUtils.webCopyString = () => true;

const takesTaps = (node: Node) => node !== Stage.scene && (node.listensTo("touchend") || node.listensTo("touchstart"));
const nameOf = (node: Node) => `${Panel.getParentPanel(node)?.name}/${node.parent?.name}/${node.name}`;
const placeOf = ({ x, y }: Point): Place => [Math.round(x), Math.round(y)];
const plainly = (step: Step): Move => [describeStep(step), step];

/**
 * Returns a random node that reacts to taps, and a place where a tap reaches it. For a full-screen overlay, that may be
 * at the stage's edge.
 */
function findTarget(random: () => number): Target | undefined {
	const corner = { x: 5, y: Stage.height / 2 };
	const nodes = shownBelow(Stage.scene).filter(takesTaps);
	while (nodes.length > 0) {
		const [node] = nodes.splice(Math.floor(random() * nodes.length), 1);
		const point = [middleOf(node), corner].find((place) => Input.targetAt(place).isBelow(node));
		if (point) return { node, place: placeOf(point) };
	}
}

/** Returns the node to which the guide's hand points, if a tap can reach it. */
function findHand(): Target | undefined {
	const [hand] = Panel.shown
		.filter(({ name }) => GUIDES.includes(name))
		.flatMap((panel) => panel.getComponentsInChildren(WeakGuideCom));
	const node = hand?.isReachable ? hand.target : undefined;
	return node && { node, place: placeOf(middleOf(node)) };
}

function chooseMove(game: GameDriver, { node, place }: Target, random: () => number): Move {
	const any = <Item>(choices: readonly Item[]) => pick(choices, random);
	const anywhere = (): Place => [Math.floor(random() * Stage.width), Math.floor(random() * Stage.height)];
	const hand = findHand();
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
		[hand ? 100 : 0, () => [`follow the hand to ${nameOf((hand as Target).node)}`, { tap: (hand as Target).place }]],
		[15, () => plainly({ tap: anywhere() })],
		[15, () => plainly({ drag: place, to: anywhere(), ms: any([50, 200]) })],
		[4, () => [`hold ${nameOf(node)}`, hold]],
		[inputs.length > 0 ? 30 : 0, () => plainly({ type: any(TEXTS), into: any(inputs).name, submit: random() < 0.5 })],
		[10, () => plainly({ gm: command() })],
		[game.find("MainUIPanel") ? 6 : 0, () => plainly({ open: any(panelIds) })],
		[1, () => plainly({ gm: `clock ${any(HOURS)}` })],
		[2, () => ["cut the line", () => game.server.dropConnections()]],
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

async function waitForTarget(game: GameDriver, random: () => number) {
	for (let second = 0; second < MAX_SHOW; second++) {
		const target = findTarget(random);
		if (target) return target;
		await (game.retryDialog?.retry() ?? fastForward(1000));
	}
	throw new Error("nothing can be tapped");
}

function sceneAtRandom(random: () => number): [string, Scene] {
	const name = pick(sceneNames, random);
	return [`scene ${name}`, sceneNamed(name)];
}

/**
 * Errors that no screen should cause: the request is invalid, or what it names doesn't exist. Wrong referral codes are
 * allowed, because players do type them.
 */
const SENSELESS = /请求无效|(?<!推荐码)不存在|数量无效/;

function watchRefusals({ server }: GameDriver) {
	const refused: string[] = [];
	const change = server.change.bind(server);
	server.change = (what, run, actor) =>
		change(
			what,
			() => {
				try {
					run();
				} catch (error) {
					const { message } = error as Error;
					if (SENSELESS.test(message) && what !== "CG_CHAT") refused.push(`${what}: ${message}`);
					throw error;
				}
			},
			actor,
		);
	return refused;
}

/** Notes a line of the server's log as a fault. Skips feedback from players, which begins with their uuid. */
function noteFault(line: string) {
	if (!/^r\d+ \| /.test(line)) SceneRun.faults.push(`server: ${line}`);
}

/** Plays one round. Returns a report if it finds a fault. */
async function playRound(seed: number) {
	const random = seeded(seed);
	const [name, scene] = random() < 0.3 ? pick(BEGINNINGS, random)(random) : sceneAtRandom(random);
	const history = [name];
	try {
		Stage.width = Stage.minWidth;
		const run = await SceneRun.prepare({ ...scene, server: { ...scene.server, log: noteFault } });
		const { receive } = run.game.server;
		const before = aliveBesideTown();
		const refused = watchRefusals(run.game);
		await run.walk();
		if (random() < 0.3) run.game.delayRequests(pick(DELAYS, random));
		while (history.length <= STEPS_A_ROUND && SceneRun.faults.length === 0) {
			const [what, step] = chooseMove(run.game, await waitForTarget(run.game, random), random);
			const pause = pick(PAUSES, random);
			history.push(`${what}, ${pause} ms`);
			await take(run.game, step);
			await (pause > 100 ? fastForward(pause) : run.game.run(pause));
			SceneRun.faults.push(...refused.splice(0).map((what) => `refused: ${what}`));
			// Don't look for placeholders if the player may have typed "{1}" himself.
			if (!history.some((one) => one.includes("{1}"))) SceneRun.faults.push(...brokenTexts());
		}
		// Stop the delay, because each delayed request would count as a timer that is left.
		run.game.server.receive = receive;
		// Reconnect, because a fight would wait for its result forever without a connection.
		if (run.beginsInTown && !Msg.isConnect) GameWorld.instance.reconnect(DisconetCode.DISCONNECT_NORMAL);
		if (run.beginsInTown && SceneRun.faults.length === 0)
			SceneRun.faults.push(...(await leftOver(before)).map((what) => `closing leaves ${what}`));
	} catch (error) {
		SceneRun.faults.push(`${(error as Error).stack}`);
	}
	if (SceneRun.faults.length === 0) return undefined;
	const steps = history.slice(1).slice(-STEPS_TOLD).join("\n  ");
	const heading = `seed ${seed}, ${history[0]}, step ${history.length - 1}`;
	return [heading, SceneRun.faults[0], `last steps:\n  ${steps}`, `stage:\n${describeStage()}`].join("\n");
}

/**
 * Plays rounds with consecutive seeds, so that each of them can be repeated alone. Returns the number of faulty rounds.
 */
export async function fuzzFinger(steps: number, seed: number, log: (report: string) => void) {
	let faulty = 0;
	for (let round = 0; round * STEPS_A_ROUND < steps; round++) {
		if (round > 0 && round % ROUNDS_TOLD === 0) log(`${round * STEPS_A_ROUND} steps`);
		const report = await playRound(seed + round);
		if (!report) continue;
		faulty++;
		log(report);
	}
	return faulty;
}
