// Runs the engine without a page: texts are measured by a simple function, nothing is drawn, and time passes only when
// these functions are called.
import { DOMAdapter } from "pixi.js";
import { Assets } from "./assets/Assets";
import { Engine } from "./Engine";
import { Input } from "./input/Input";
import { Component } from "./scene/Component";
import { Node } from "./scene/Node";
import { Stage } from "./scene/Stage";
import { Scheduler } from "./time/Scheduler";
import { realTime, Timer } from "./time/Timer";
import { Tween } from "./time/Tween";

const FRAME = 1000 / 60;

/** A character's width as a share of the font size, in the first of these families that has it. */
export type Advance = (character: string, families: string[]) => number;

const roughly: Advance = (character) => (character < "\u2000" ? 0.5 : 1);

function canvasOf(advance: Advance, width = 1, height = 1) {
	const measuring = {
		font: "",
		measureText(text: string) {
			const [, size, families] = /([\d.]+)px (.*)/.exec(this.font) ?? ["", "10", ""];
			const names = families.split(",").map((name) => name.replaceAll('"', "").trim());
			const width = [...text].reduce((total, character) => total + advance(character, names), 0) * Number(size);
			const [actualBoundingBoxAscent, actualBoundingBoxDescent] = [Number(size), Number(size) / 4];
			return {
				width,
				actualBoundingBoxLeft: 0,
				actualBoundingBoxRight: width,
				actualBoundingBoxAscent,
				actualBoundingBoxDescent,
			};
		},
	};
	const context = new Proxy(measuring, { get: (target, key) => Reflect.get(target, key) ?? (() => {}) });
	return { width, height, style: {}, getContext: (kind: string) => (kind === "2d" ? context : null) };
}

const nextTask = () => new Promise((resolve) => (globalThis.setImmediate ?? realTime.setTimeout)(resolve));

let time = Math.round(Timer.currentTime) + 1;

export const headless = {
	start(advance = roughly) {
		DOMAdapter.set({
			...DOMAdapter.get(),
			createCanvas: (width, height) => canvasOf(advance, width, height) as unknown as HTMLCanvasElement,
			getCanvasRenderingContext2D: () => ({ prototype: {} as CanvasRenderingContext2D }),
		});
		// A failed test that has compared nodes prints their names, not the 20,000 lines of everything they belong to.
		Object.assign(Node.prototype, {
			toJSON(this: Node) {
				return this.name;
			},
		});
		headless.useManualClock();
	},

	/** From now on, time passes only through the functions below. This works on a page, too. */
	useManualClock() {
		Timer.now = () => time;
		Engine.step();
	},

	/** Runs one frame of this length. A long frame is like the first one after a tab was hidden. */
	frame(milliseconds = FRAME) {
		time += milliseconds;
		Engine.step();
	},

	/** Runs frames at 60 a second for this long. No load progresses meanwhile. */
	step(milliseconds = FRAME) {
		const end = time + milliseconds;
		while (time < end) headless.frame(Math.min(FRAME, end - time));
	},

	/**
	 * Runs frames for this long, at 60 a second by default. Before each frame, it waits until all loads have finished.
	 */
	async run(milliseconds = FRAME, frame = FRAME) {
		const end = time + milliseconds;
		do {
			await nextTask();
			// Wait for all loads, and let the code that awaits them run before the next frame.
			while (Assets.busy) await Assets.idle().then(nextTask);
			headless.frame(Math.min(frame, end - time));
		} while (time < end);
		await nextTask();
	},

	/** Taps the middle of the node, without taking cameras into account. Whatever is on top there gets the touch. */
	touch(node: Node) {
		const location = node.toWorld(node.middle);
		Input.down(location);
		Input.up(location);
	},

	/**
	 * Counts the live objects, for finding leaks. Leaves out the nodes at and below `without`, with their listeners and
	 * timers.
	 */
	liveObjects(without: readonly Node[] = []) {
		const isCounted = (node: Node) => !without.some((root) => node.isBelow(root));
		const nodes = [...Stage.scene.walk()].filter(isCounted);
		const owners = Scheduler.all
			.flatMap(({ callers }) => callers)
			.map((caller) => (caller instanceof Component ? caller.node : caller));
		return {
			nodes: nodes.length,
			listeners: nodes.reduce((total, node) => total + node.listenerCount, 0),
			timers: owners.filter((owner) => !(owner instanceof Node) || isCounted(owner)).length,
			tweens: Tween.count,
			updates: Component.updatingCount,
		};
	},
};
