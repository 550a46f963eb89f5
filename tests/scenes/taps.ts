// Taps buttons twice on a slow connection. This must send and cost the same as one tap.
import { Button, Input, type Node, ScrollView, Stage, Toggle } from "#engine";
import { isReport } from "../../assets/Script/net/requestKinds";
import { Hero } from "../../assets/Script/role/Hero";
import { BagData } from "../../assets/Script/ui/bag/BagData";
import { Panel } from "../../assets/Script/ui/component/Panel";
import type { GameDriver } from "../game";
import { isInReach, middleOf, shownBelow } from "./locate";
import type { Place } from "./Scene";
import { fastForward, panelsOverTown, SceneRun } from "./SceneRun";
import { sceneNamed, sceneNames } from "./table";

// In milliseconds: the delay of each request (`LINE`), the time between two taps, the length of a frame, and the time
// until a request has surely been answered (`ANSWERED`).
const LINE = 1000;
const BETWEEN_TAPS = 120;
const FRAME = 60;
const ANSWERED = 2500;

/** Requests that are sent regularly, not by a tap. */
const PERIODIC = /HEART_BEAT|PASS_TIME/;

const keyOf = (node: Node) => `${Panel.getParentPanel(node)?.name}/${node.parent?.name}/${node.name}`;
const isQuick = (node: Node) => node.getComponent(Toggle) || node.getComponent(Button)?.quick;

/**
 * Returns the place of each button that must ignore a second tap. Of the same button in several rows of a list, it
 * returns only one.
 */
function targets() {
	const takesTaps = (node: Node) =>
		node !== Stage.scene &&
		!(node instanceof Panel) &&
		!node.getComponent(ScrollView) &&
		!isQuick(node) &&
		(node.listensTo("touchend") || node.listensTo("touchstart"));
	const found = new Map<string, Place>();
	for (const node of shownBelow(Stage.scene).filter(takesTaps)) {
		const { x, y } = middleOf(node);
		if (!found.has(keyOf(node)) && isInReach(node)) found.set(keyOf(node), [x, y]);
	}
	return found;
}

async function enter(name: string) {
	Stage.width = Stage.minWidth;
	const run = await SceneRun.prepare({ frame: FRAME, ...sceneNamed(name) });
	await run.walk();
	await run.arrive();
	run.game.delayRequests(LINE);
	return run;
}

function touch([x, y]: Place) {
	Input.down({ x, y });
	Input.up({ x, y });
}

const requestsSince = (game: GameDriver, since: number) =>
	game.sent
		.slice(since)
		.filter(({ name }) => !isReport(name) && !PERIODIC.test(name))
		.map(({ name, values }) => `${name} ${values}`);

/** Returns whether the second tap has sent anything, or something was sent twice. */
async function tapTwice(game: GameDriver, place: Place) {
	const start = game.sent.length;
	touch(place);
	await game.run(BETWEEN_TAPS);
	const between = game.sent.length;
	touch(place);
	const isAsking = requestsSince(game, between).length > 0;
	await fastForward(ANSWERED);
	const sent = requestsSince(game, start);
	return isAsking || new Set(sent).size < sent.length;
}

const possessions = () =>
	[...[...Hero.attrs].map(([key, value]) => `attribute ${key}: ${value}`)].concat(
		[...BagData.stacks.values()].map(({ name, cnt }) => `${name}: ${cnt}`),
	);

/**
 * Plays the scene again and taps the place once or twice. Returns what this has sent, and what the player has
 * afterwards.
 */
async function outcome(name: string, place: Place, taps: number) {
	const { game } = await enter(name);
	const start = game.sent.length;
	for (let tap = 0; tap < 2; tap++) {
		if (tap < taps) touch(place);
		await game.run(BETWEEN_TAPS);
	}
	await fastForward(ANSWERED);
	return [...requestsSince(game, start), ...possessions()].sort();
}

async function difference(name: string, place: Place) {
	const once = await outcome(name, place, 1);
	const twice = await outcome(name, place, 2);
	for (const one of once) {
		const at = twice.indexOf(one);
		if (at >= 0) twice.splice(at, 1);
	}
	return twice;
}

/**
 * Taps the buttons of a scene twice, except toggles and those made for quick taps. Returns those for which the second
 * tap has an effect.
 */
export async function tapAllTwice(name: string) {
	const faults: string[] = [];
	const done = new Set<string>();
	for (;;) {
		const { game, beginsInTown } = await enter(name);
		if (!beginsInTown) return faults;
		const before = panelsOverTown();
		const sizeBefore = done.size;
		while (panelsOverTown().length === before.length && before.every((panel) => panel.isOpened)) {
			const next = [...targets()].find(([key]) => !done.has(key));
			if (!next) return faults;
			const [key, place] = next;
			done.add(key);
			if (await tapTwice(game, place)) {
				const more = await difference(name, place);
				if (more.length > 0) faults.push(`${name}, ${key}: a second tap leads to ${more.slice(0, 4).join(", ")}`);
				break;
			}
			for (const panel of panelsOverTown()) if (!before.includes(panel)) panel.dismiss();
		}
		if (done.size === sizeBefore) return faults;
	}
}

/** Tests every n-th scene, and returns the number of faults. */
export async function fuzzTaps(first: number, every: number, log: (line: string) => void) {
	let faulty = 0;
	for (const name of sceneNames.filter((_, at) => (at - first) % every === 0)) {
		const faults = await tapAllTwice(name).catch((error) => [`${name}: ${error.message}`]);
		for (const fault of faults) log(fault);
		faulty += faults.length;
	}
	return faulty;
}
