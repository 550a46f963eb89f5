import { Assets, clamp, Faults, Node, RichText, View } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { Global } from "../../Global";

/** The speed of the text, in pixels per second. */
const SPEED = 150;
/** In seconds: how long the bar takes to fade in or out. */
const FADE = 0.2;
const MAX_WAITING = 20;
/** In seconds: the longest step of one frame. After the browser tab was hidden, the text continues where it was. */
const MAX_STEP = 0.1;

const waiting: string[] = [];
let bar: Node | undefined;

class Marquee extends View({ track: Node, runner: Node, text: RichText }) {
	#isRunning = false;

	override onEnable() {
		this.node.opacity = 0;
	}

	/** Drops all announcements, because they would be out of date after a reconnect. */
	override onDisable() {
		this.#isRunning = false;
		waiting.length = 0;
	}

	override update(seconds: number) {
		const { node, runner, text, track } = this;
		const isNeeded = this.#isRunning || waiting.length > 0;
		node.opacity = clamp(node.opacity + ((isNeeded ? 255 : -255) * seconds) / FADE, 0, 255);
		if (this.#isRunning) {
			runner.x -= SPEED * Math.min(seconds, MAX_STEP);
			this.#isRunning = runner.x > -(track.width + text.naturalWidth) / 2;
			return;
		}
		const next = waiting.shift();
		if (next === undefined) {
			if (node.opacity === 0) node.removeFromParent();
			return;
		}
		text.string = next;
		runner.x = (track.width + text.naturalWidth) / 2;
		this.#isRunning = true;
	}
}

export const HorceBroadcast = {
	/** Shows an announcement that runs across the top of the screen, after the previous ones. `text` is rich text. */
	show(text: string) {
		if (waiting.push(text) > MAX_WAITING) waiting.shift();
		Assets.load("Prefab/comPrefab/HorceBroadcastPre", "prefab")
			.then((prefab) => {
				bar ??= prefab.instantiate(Marquee);
				bar.zIndex = PanelOrder.toast;
				bar.parent = Global.loadingLayer;
			})
			.catch(Faults.report);
	},
};
