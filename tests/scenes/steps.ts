import { EditBox, Input, type Point, Stage } from "#engine";
import { commandLine } from "../../assets/Script/configs/developerCommand";
import { Queries } from "../../assets/Script/core/Queries";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import { Msg } from "../../assets/Script/net/Msg";
import { ChatType } from "../../assets/Script/ui/chat/ChatData";
import { Panel } from "../../assets/Script/ui/component/Panel";
import type { GameDriver } from "../game";
import { isInReach, locate, middleOf, scrollIntoView, shownBelow, textOf } from "./locate";
import type { Path, Place, Step } from "./Scene";

const FRAME = 1000 / 60;
const GLANCE = 100;
const TIMEOUT = 5000;
/** In milliseconds: enough to wait for the end of a battle. */
const LONG_TIMEOUT = 120_000;
const DRAG_TIME = 300;

/** Returns the texts of each panel, the front one first. */
export function describeStage() {
	const texts = (panel: Panel) => shownBelow(panel).flatMap((node) => textOf(node) || []);
	const lines = Panel.shown.reverse().map((panel) => `  ${panel.name}: ${texts(panel).join(" | ").slice(0, 600)}`);
	return lines.join("\n");
}

export const describeStep = (step: Step) => (typeof step === "function" ? String(step) : JSON.stringify(step));

async function waitFor<Found>(game: GameDriver, look: () => Found, within = TIMEOUT) {
	for (let waited = 0; ; waited += GLANCE) {
		const found = look();
		if (found || waited >= within) return found;
		await game.run(GLANCE);
	}
}

async function reach(game: GameDriver, path: Path) {
	const node = await waitFor(game, () => {
		const nodes = locate(path);
		if (nodes.length > 0 && !nodes.some(isInReach)) scrollIntoView(nodes[0]);
		return nodes.find(isInReach);
	});
	if (node) return node;
	const [covered] = locate(path);
	if (!covered) throw new Error(`"${path}" is not on the stage`);
	const over = Input.targetAt(middleOf(covered));
	if (over === Stage.scene) throw new Error(`"${path}" is out of reach`);
	throw new Error(`"${over.name}" of ${Panel.getParentPanel(over)?.name} lies over "${path}"`);
}

const pointOf = async (game: GameDriver, where: Path | Place): Promise<Point> =>
	typeof where === "string" ? middleOf(await reach(game, where)) : { x: where[0], y: where[1] };

async function press(game: GameDriver, where: Path | Place, milliseconds = 0) {
	if (typeof where === "string") await game.lookAt(await reach(game, where));
	const point = await pointOf(game, where);
	Input.down(point);
	if (milliseconds > 0) await game.run(milliseconds);
	Input.up(point);
}

async function drag(game: GameDriver, step: Extract<Step, { drag: unknown }>) {
	const from = await pointOf(game, step.drag);
	const to = "to" in step ? await pointOf(game, step.to) : { x: from.x + step.by[0], y: from.y + step.by[1] };
	const frames = Math.ceil((step.ms ?? DRAG_TIME) / FRAME);
	Input.down(from);
	for (let frame = 1; frame <= frames; frame++) {
		await game.run(FRAME);
		Input.move({ x: from.x + ((to.x - from.x) * frame) / frames, y: from.y + ((to.y - from.y) * frame) / frames });
	}
	Input.up(to);
}

async function type(game: GameDriver, step: Extract<Step, { type: string }>) {
	const [input] = (await reach(game, step.into)).getComponentsInChildren(EditBox);
	if (!input) throw new Error(`"${step.into}" is no input`);
	input.type(step.type);
	if (step.submit) input.submit();
	else input.blur();
}

function command(game: GameDriver, line: string) {
	const [name] = line.split(" ");
	if (!game.server.features.some(({ commands }) => commands?.[name])) throw new Error(`no command "${name}"`);
	Msg.CG_CHAT(ChatType.WORLD, "", "", commandLine(line), 0);
	Queries.refetchAll();
}

/** Takes a step, without a pause after it. */
export async function take(game: GameDriver, step: Step) {
	if (typeof step === "string") await press(game, step);
	else if (typeof step === "number") await game.run(step);
	else if (typeof step === "function") await step(game);
	else if ("tap" in step) await press(game, step.tap);
	else if ("hold" in step) await press(game, step.hold, step.ms);
	else if ("hover" in step) Input.hover(await pointOf(game, step.hover));
	else if ("drag" in step) await drag(game, step);
	else if ("type" in step) await type(game, step);
	else if ("gm" in step) command(game, step.gm);
	else if ("open" in step) PanelManager.open(step.open, step.with);
	else {
		const [path, isWanted] = "until" in step ? [step.until, true] : [step.gone, false];
		const condition = await waitFor(game, () => locate(path).length > 0 === isWanted, step.within ?? LONG_TIMEOUT);
		if (!condition) throw new Error(`"${path}" ${isWanted ? "is not on" : "does not leave"} the stage`);
	}
}

const isWait = (step: Step) =>
	typeof step === "number" || (typeof step === "object" && ("until" in step || "gone" in step));

/** Takes the steps one after the other, without a pause after the last one. */
export async function walk(game: GameDriver, steps: Step[]) {
	for (const [i, step] of steps.entries()) {
		try {
			if (i > 0 && !isWait(step) && typeof steps[i - 1] !== "number") await game.run();
			await take(game, step);
		} catch (cause) {
			const reason = cause instanceof Error ? cause.message : cause;
			throw new Error(`step ${i + 1}, ${describeStep(step)}: ${reason}\n${describeStage()}`, { cause });
		}
	}
}
